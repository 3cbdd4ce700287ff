/*
 * Reads the special offer sheet into sets, one for each run of rows with the same series and price
 * point. Each row becomes an offer with a currency reward and up to three typed rewards, and its
 * product id is registered with context.PopupIAP. Lootcrate rewards are resolved through
 * context.Data.lootboxes, which must therefore be filled before LoadSpecialOffers runs.
 */
using System.Globalization;
using Data.Utils;
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Fills the weekly super packs, in sets for a series and a price point.</summary>
internal sealed class SuperPackImporter(ImportContext context)
{
    private static readonly NumberFormatInfo PriceFormat = new() { NumberGroupSeparator = " " };

    public void LoadSpecialOffers(TSVData table)
    {
        // A set is cut where series or price point differs from the row above, so the rows of one
        // set must stand together; a pair that returns further down opens a second set.
        context.Data.specialOfferDataSets =
        [
            .. RowGroups.GetSplitRows(table, (above, row) => GetSet(above) != GetSet(row)).Select(rows => new SpecialOfferDataSet
            {
                setID = GetSet(rows[0]).Series,
                requiredHighestPricepoint = GetSet(rows[0]).PricePoint,
                datas = [.. rows.Select(GetOffer)],
            }),
        ];
        Log.Info("==== Loaded SpecialOffers");
    }

    private static (int Series, int PricePoint) GetSet(TSVData.Row row) => (row.GetInt("offer_series"), row.GetInt("player_tier"));

    /// <summary>
    /// The position counts from 0 within the set and becomes offerSubId, so moving rows renumbers
    /// offers. Reward takes cash before gold, which makes amount_3 the cash and amount_2 the gold.
    /// </summary>
    private SpecialOfferData GetOffer(TSVData.Row row, int position)
    {
        var offer = new SpecialOfferData
        {
            currencyReward = new Reward(row.GetInt("amount_3"), row.GetInt("amount_2"), 0, 0),
            offerRebuyable = row.GetInt("offer_rebuyable"),
            referencePrice = GetPrice(row),
            iapTitle = GetProductId(row),
            offerValue = GetOfferValue(row),
            offerSubId = position,
        };
        (offer.mainRewardType, offer.mainRewardId, offer.mainRewardAmount) = GetReward(row, "type_1", "id_1", "amount_1");
        (offer.miscRewardType, offer.miscRewardId, offer.miscRewardAmount) = GetReward(row, "type_4", "id_4", "amount_4");
        (offer.alternativeMainRewardType, offer.alternativeMainRewardId, offer.alternativeMainRewardAmount) =
            GetReward(row, "alt_type_1", "alt_id_1", "alt_amount_1");
        context.PopupIAP.Register(offer.iapTitle);
        return offer;
    }

    private (SpecialOfferRewardType Type, int Id, int Amount) GetReward(
        TSVData.Row row, string typeColumn, string idColumn, string amountColumn)
    {
        var id = row.GetInt(idColumn);
        // The id is needed already here because a Lootcrate uses it as an index, and one outside
        // the lootboxes throws. A missing column or unknown word gives NONE, and then id and
        // amount are 0 whatever their cells say.
        var type = GetRewardType(row.OptionalText(typeColumn), id);
        return type == SpecialOfferRewardType.NONE ? default : (type, id, row.GetInt(amountColumn));
    }

    /// <summary>A lootcrate is shown by the size of its box, which stands at the position of its id.</summary>
    private SpecialOfferRewardType GetRewardType(string word, int id) => word switch
    {
        "Car" => SpecialOfferRewardType.Car,
        "Subpart" => SpecialOfferRewardType.Subpart,
        "Power Bonus" => SpecialOfferRewardType.PowerBonus,
        "Blueprint" => SpecialOfferRewardType.Blueprint,
        "Fuel Tank Increase" => SpecialOfferRewardType.FuelExtension,
        "hard" => SpecialOfferRewardType.Hard,
        "Lootcrate" => context.Data.lootboxes[id].spriteId switch
        {
            0 => SpecialOfferRewardType.SmallChest,
            1 => SpecialOfferRewardType.MidChest,
            _ => SpecialOfferRewardType.BigChest,
        },
        _ => SpecialOfferRewardType.NONE,
    };

    /// <summary>
    /// A comma becomes the decimal point and spaces group thousands: "1 299,50" turns into "1
    /// 299.50" and gives 1299.5. A missing column gives 0, but an empty cell throws.
    /// </summary>
    private static double GetPrice(TSVData.Row row) =>
        row.TryGetValue("offer_price", out var cell) ? double.Parse(cell.Replace(',', '.'), NumberStyles.Number, PriceFormat) : 0;

    private static string GetProductId(TSVData.Row row)
    {
        if (row.TryGetValue("offer_name", out var name))
        {
            return name;
        }
        ImportContext.Fail("offer doesn't have 'offer_name' value, assuming 'super_offer_1'");
        return "super_offer_1";
    }

    /// <summary>
    /// Only a missing column falls back to 2; a cell that holds no whole number stops the import
    /// through StrictInt.
    /// </summary>
    private static int GetOfferValue(TSVData.Row row)
    {
        if (row.ContainsKey("offer_value"))
        {
            return row.StrictInt("offer_value");
        }
        ImportContext.Warn("offer doesn't have 'offer_value' value, assuming 2");
        return 2;
    }
}
