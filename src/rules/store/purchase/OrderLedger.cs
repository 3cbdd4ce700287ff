using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Which orders the saved game has the goods of, what they have cost, whether others may be missing, and whose they are.</summary>
internal static class OrderLedger
{
    private const string GrantedOrdersPrefsKey = "iaporders";
    private const char OrderSeparator = ';';
    private const string TotalPurchasedPrefsKey = "iaptotal";
    private const string MostExpensivePurchasePrefsKey = "mostexpensiveiap";

    /// <summary>The preference that names the player whose goods, handed over here, the saved game may lack.</summary>
    private const string MissingGoodsPrefsKey = "iapmissing";

    /// <summary>The orders that were handed over. Their goods are in the same saved game, so that none of them is granted twice.</summary>
    public static string[] GrantedOrders =>
        (SaveManager.Instance.GetString(GrantedOrdersPrefsKey) ?? "").Split(OrderSeparator, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Their reference prices together and the highest of them, in dollars. If one can't be read, both begin anew.</summary>
    public static (float Total, float Highest) Spent =>
        Read(TotalPurchasedPrefsKey) is { } total && Read(MostExpensivePurchasePrefsKey) is { } highest ? (total, highest) : default;

    /// <summary>Whether the saved game came from elsewhere, and so may lack goods that were handed over here.</summary>
    public static bool MayLackGoods => Prefs.Has(MissingGoodsPrefsKey);

    /// <summary>Whether the game is that of whoever has bought here, and not of somebody who borrows the computer; one that lacks nothing is.</summary>
    public static bool IsBuyersGame => Prefs.GetText(MissingGoodsPrefsKey) is var buyer && (buyer == "" || buyer == CloudHistory.Owner);

    private static Preferences Prefs => GameEngine.Preferences;

    /// <summary>Notes an order that was handed over, and its price: a saved game that lacks the one lacks the other too.</summary>
    public static void Add(string orderId, float price)
    {
        var (total, highest) = Spent;
        Write(TotalPurchasedPrefsKey, total + price);
        Write(MostExpensivePurchasePrefsKey, Math.Max(highest, price));
        SaveManager.Instance.SetString(GrantedOrdersPrefsKey, string.Join(OrderSeparator, GrantedOrders.Append(orderId)));
    }

    /// <summary>
    /// Another saved game takes the place of this one. What was bought here is handed over again, be it after the next start, as
    /// soon as the game is one of the same player.
    /// </summary>
    public static void ExpectMissingGoods()
    {
        if (!MayLackGoods)
        {
            Prefs.SetText(MissingGoodsPrefsKey, CloudHistory.Owner);
        }
    }

    /// <summary>The saved game has everything that was ever bought here.</summary>
    public static void NoteComplete() => Prefs.Delete(MissingGoodsPrefsKey);

    private static float? Read(string key) =>
        SaveManager.Instance.HasValue(key)
        && float.TryParse(SaveManager.Instance.GetString(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var amount)
        && float.IsFinite(amount) ? amount : null;

    private static void Write(string key, float amount) =>
        SaveManager.Instance.SetString(key, amount.ToString(CultureInfo.InvariantCulture));
}
