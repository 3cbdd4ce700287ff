/*
 * Compares cells of three sheets with the remote values in force, and yields a problem for each
 * cell that differs. Run reads the box prices, checks boxes 3, 5 and 8 where they are sold and
 * where they are offered, then the versus packs. Compare does the work for all of them and says
 * where the right value comes from.
 */
using VortaRun.Rules;
using VortaRun.Services;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Checks;

/// <summary>Checks that the sheets say what some boxes cost and how many versus coins a pack holds; the remote values always decide that.</summary>
internal sealed class PublishedPriceCheck(ShopData shop, ContentFiles files, IReadOnlyDictionary<string, string> remoteValues)
{
    private const string Boxes = "lootboxes_boxes";
    private const string Offers = "one_time_boxes";
    private const string Gold = "2";

    public IEnumerable<ContentProblem> Run()
    {
        var prices = GetValue(RemoteValues.BoxPrices);
        return [.. CheckBox("3", prices.Box3), .. CheckBox("5", prices.Box5), .. CheckBox("8", prices.Box8), .. CheckVersusPacks()];
    }

    private IEnumerable<ContentProblem> CheckBox(string id, int price)
    {
        // Types 1 to 3 are looked at, but only Gold passes below; a box with another type is left
        // alone. One box can get two problems, for its currency and its amount.
        var sold = files.Sheet(Boxes).Where(box => box[$"{Boxes}_id"] == id && box[$"{Boxes}_currency_type"] is "1" or "2" or "3");
        var offered = files.Sheet(Offers).Where(offer => offer["lootcrate_id"] == id);
        return
        [
            .. sold.SelectMany(box => Compare(Boxes, box, $"{Boxes}_currency_type", Gold, RemoteValues.BoxPrices)),
            .. sold.SelectMany(box => Compare(Boxes, box, $"{Boxes}_currency_amount", $"{price}", RemoteValues.BoxPrices)),
            .. offered.SelectMany(offer => Compare(Offers, offer, "cost", $"{price}", RemoteValues.BoxPrices)),
        ];
    }

    /// <summary>
    /// Packs and amounts are paired by position, so the second pack is held against the second
    /// amount, and extras on either side are ignored. An amount of 500 must stand in the sheet as
    /// "V:500".
    /// </summary>
    private IEnumerable<ContentProblem> CheckVersusPacks() =>
        from pack in shop.GetNormalItemsByType(CurrencyType.Versus, extended: false).Zip(GetValue(RemoteValues.VersusPacks))
        let row = files.Sheet("shop_iap").FindRow(row => row["shop_item_id"] == pack.First.id)
        from problem in Compare("shop_iap", row, "item_amount", $"V:{pack.Second}", RemoteValues.VersusPacks)
        select problem;

    /// <summary>
    /// A key that isn't set falls back to the built-in text. Text that can't be read throws, as
    /// there is then no value to compare with.
    /// </summary>
    private T GetValue<T>(RemoteParts<int, T> value) =>
        value.TryRead(remoteValues.GetValueOrDefault(value.Key, value.BuiltInText), out var inForce) ? inForce! : throw new FormatException(value.Key);

    /// <summary>
    /// Compares text, not numbers: "050" is not "50".
    /// </summary>
    private IEnumerable<ContentProblem> Compare(string sheet, TSVData.Row row, string column, string inForce, RemoteValue value)
    {
        if (row[column] != inForce)
        {
            var origin = remoteValues.ContainsKey(value.Key) ? "says" : "has built in, unless you set it";
            yield return new ContentProblem(
                sheet, row.Line, column, $"must be {inForce}, which {value.Key} {origin} in published/{PublishedValues.FileName}: '{row[column]}'");
        }
    }
}
