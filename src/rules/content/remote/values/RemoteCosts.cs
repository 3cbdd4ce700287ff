namespace VortaRun.Rules;

/// <summary>What taking a fitted part out costs for each rarity, such as "0!100" for 100 cash, joined by ";".</summary>
public sealed class RemoteCosts(string key, string meaning) : RemoteValue(key, "", meaning)
{
    private static readonly int Rarities = Enum.GetValues<SubPartRarity>().Count(rarity => rarity >= SubPartRarity.Common);
    private static readonly NumberLimits Currencies = new((int)CurrencyType.Cash, (int)CurrencyType.Versus);
    private static readonly NumberLimits Amounts = new(0, 1_000_000_000);

    public override string Expected => $"{Rarities} costs such as 0!100 joined by ;, each cost from {Amounts}";

    /// <summary>The cost for a rarity; nothing when the operators set none that can be read.</summary>
    public SubpartsRemovalCost? Find(SubPartRarity rarity) =>
        Text.Split(';').ElementAtOrDefault(rarity - SubPartRarity.Common) is { } text && Read(text) is var (currency, amount)
            ? new SubpartsRemovalCost { rarity = rarity, currencyType = currency, cost = amount }
            : null;

    protected override bool IsRight(string text) =>
        text.Length == 0 || (text.Split(';') is var costs && costs.Length == Rarities && costs.All(cost => Read(cost) != null));

    private static (CurrencyType Currency, int Amount)? Read(string text) =>
        text.Split('!') is [var currency, var amount]
        && Currencies.Read<int>(currency) is { } type
        && Amounts.Read<int>(amount) is { } cost
            ? ((CurrencyType)type, cost)
            : null;
}
