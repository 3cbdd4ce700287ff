/*
 * Fills the store's offer lists from five sheets, one loader for each, and every loader replaces
 * its whole list. Load runs them all, yet each can also be called with a table of its own. Starter
 * packs, one-time offers, lootbox offers and entry packs register their id with PopupIAP while
 * their row is being read; the calendar rows carry no id and register nothing. Cells that contain
 * "n/a" count as empty in the starter packs.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Fills the offers of the store: starter packs, one-time offers, special lootboxes and the calendar pack.</summary>
internal sealed class OfferImporter(ImportContext context)
{
    private const int SecondsPerHour = 3600;
    /// <summary>
    /// Looked for with Contains, so the marker counts anywhere in a cell, but only in lower case.
    /// </summary>
    private const string Nothing = "n/a";

    /// <summary>
    /// Read anew from the context at each use, so the loaders write to whichever shop data the
    /// context holds at that moment.
    /// </summary>
    private ShopData Shop => context.Data.shopData;

    public void Load()
    {
        LoadStarterPacks(context.GetTSVData("starter_packs"));
        LoadOneTimeOffers(context.GetTSVData("one_time_offer"));
        LoadSpecialLootboxOffers(context.GetTSVData("one_time_boxes"));
        LoadEntryPacks(context.GetTSVData("start_iap"));
        LoadIapsRet(context.GetTSVData("calendar_iap"));
    }

    public void LoadStarterPacks(TSVData table)
    {
        // Rows with an empty id are dropped before GetStarterPack, which would otherwise register
        // the empty id.
        Shop.starterPacks = [.. table.Where(row => row["id"].Length > 0).Select(GetStarterPack)];
        Log.Info(" = Loaded starter packs");
    }

    public void LoadOneTimeOffers(TSVData table)
    {
        Shop.oneTimeOffers = [.. table.Select(GetOneTimeOffer)];
        // Compares with the products already in Shop.iaps, so those must be filled by now, or each
        // offer is reported. A reported offer still stays in the list.
        foreach (var offer in Shop.oneTimeOffers.Where(offer => !Shop.iaps.Any(product => product.id == offer.id)))
        {
            ImportContext.Fail($"No iap for one time offer: {offer.id}");
        }
        Log.Info(" = Loaded one time offers");
    }

    public void LoadSpecialLootboxOffers(TSVData table)
    {
        Shop.specialLootboxOffers = [.. table.Select(GetSpecialLootboxOffer)];
        Log.Info(" = Loaded special lootbox offers");
    }

    public void LoadEntryPacks(TSVData table)
    {
        Shop.specialStartIAPs = [.. table.Select(GetEntryPack)];
        Log.Info(" = Loaded entry packs");
    }

    public void LoadIapsRet(TSVData table)
    {
        // The list keeps the order of the sheet; day is stored as a value and does not decide the
        // position.
        Shop.iapsRet =
        [
            .. table.Select(row => new ShopData.IapRetData
            {
                day = row.Int("day"),
                hard = row.Int("hard_amount"),
                boosts = row.Int("boost_amount"),
                hasTankRefil = row.Flag("tank_increase"),
            }),
        ];
        Log.Info(" = Loaded retention IAPS");
    }

    private static string TextUnlessNothing(string cell) => cell.Contains(Nothing) ? "" : cell;

    /// <summary>
    /// The prefix picks the columns: "soft" reads soft_pic_id, soft_amount and time_mod_soft_diff.
    /// The picture cell decides whether there is a pack at all; with "n/a" in it the other two
    /// columns are not read and the pack keeps its default values.
    /// </summary>
    private static StarterPackData.CurrencyPack GetCurrencyPack(TSVData.Row row, CurrencyType type, string prefix)
    {
        var picture = row[$"{prefix}_pic_id"];
        return picture.Contains(Nothing)
            ? new StarterPackData.CurrencyPack()
            : new StarterPackData.CurrencyPack
            {
                picId = picture,
                type = type,
                amount = row.Int($"{prefix}_amount"),
                betterOfferDelta = row.Int($"time_mod_{prefix}_diff"),
            };
    }

    /// <summary>
    /// The duration is kept in seconds, so 48 in duration_hours becomes 172800, while
    /// betterOfferMinutes takes its cell as it stands. Only the exact text "1" in needs_subparts
    /// turns that condition on. The car id is trimmed after "n/a" has been cleared, so surrounding
    /// spaces do not end up in it.
    /// </summary>
    private StarterPackData GetStarterPack(TSVData.Row row)
    {
        context.PopupIAP.Register(row["id"]);
        return new StarterPackData
        {
            id = row["id"],
            tier = row.Int("player_tier"),
            needsCarFromCurrentTier = row.Flag("player_needs_tier_car"),
            playerHasEndlessEnergy = row.Flag("player_has_unlim_fuel"),
            hasUnlimitedFuel = row.Flag("contains_unlim_fuel"),
            needsCashSpent = row.Flag("needs_cash_spent"),
            needsCashSpentMoreThanAmount = row.Float("needs_cash_spent_amount"),
            carId = TextUnlessNothing(row["car_id"]).Trim(),
            currency1 = GetCurrencyPack(row, CurrencyType.Cash, "soft"),
            currency2 = GetCurrencyPack(row, CurrencyType.Premium, "hard"),
            discountPercent = row.Int("discount_percent"),
            referenceCost = row.Float("reference_cost"),
            time = row.Int("duration_hours") * SecondsPerHour,
            needsSubPartsInstalled = row["needs_subparts"] == "1",
            subPartsLimit = row.Int("subparts_mod_rares_amount"),
            lootboxId = TextUnlessNothing(row["subparts_mod_loootbox_id"]),
            betterOfferMinutes = row.Int("time_mod_length"),
        };
    }

    private OneTimeOfferData GetOneTimeOffer(TSVData.Row row)
    {
        // The cell is split once, and the same parts then supply both the lootbox id and the other
        // reward.
        var rewards = CurrencyField.Split(row["item_amount"]);
        context.PopupIAP.Register(row["id"]);
        // The number in the type column becomes the Condition through a plain cast, so renumbering
        // that enum would change the meaning of existing sheets. Unlike in the starter packs,
        // _time stays in hours.
        return new OneTimeOfferData
        {
            id = row["id"],
            conditionType = (OneTimeOfferData.Condition)row.Int("type"),
            conditionValue = row.Int("type_var"),
            timeHours = row.Int("_time"),
            sessionsUntilShow = row.Int("session_counter"),
            reqGameplays = row.Int("gameplay_counter"),
            reqStreak = row.Int("gameplay_wins_counter"),
            tier = row.Int("tier"),
            lootboxId = CurrencyField.GetLootboxIdFromField(rewards),
            otherReward = CurrencyField.GetRewardFromField(rewards),
        };
    }

    private SpecialLootboxOfferData GetSpecialLootboxOffer(TSVData.Row row)
    {
        // The second argument repeats the name of the sheet that Load reads these offers from; the
        // other offers register with their id alone.
        context.PopupIAP.Register(row["id"], "one_time_boxes");
        return new SpecialLootboxOfferData
        {
            id = row["id"],
            conditionType = (SpecialLootboxOfferData.Condition)row.Int("type"),
            conditionValue = row.Int("type_var"),
            durationHours = row.Int("_time"),
            priceHard = row.Int("cost"),
            lootboxId = row["lootcrate_id"],
        };
    }

    /// <summary>
    /// The chest, the car and the decal have columns of their own here, so item_amount goes whole
    /// to the currency reader instead of being split as for one-time offers.
    /// </summary>
    private ShopData.SpecialStartIAPData GetEntryPack(TSVData.Row row)
    {
        context.PopupIAP.Register(row["id"]);
        return new ShopData.SpecialStartIAPData
        {
            id = row["id"],
            orderNo = row.Int("id_pack"),
            lootboxId = row["chest"],
            carId = row["car"],
            decalId = row["decal"],
            mechanicRaces = row.Int("boost"),
            reward = CurrencyField.GetShopCurrencyReward(row["item_amount"]),
        };
    }
}
