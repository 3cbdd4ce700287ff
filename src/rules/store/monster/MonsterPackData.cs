namespace VortaRun.Rules;

/// <summary>A pack with the monster truck of one tier, or with all of them when its tier is 0.</summary>
public sealed class MonsterPackData
{
    public string id = "";
    public int tier;
    public CurrencyPack currency = new();
    public string valueText = "";

    /// <summary>The currency that comes with the trucks.</summary>
    public sealed class CurrencyPack
    {
        public CurrencyType type;
        public int amount;

        public Reward GetReward() => Reward.WithCurrency(type, amount);
    }
}
