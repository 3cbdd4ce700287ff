using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>What the player is given: an amount of each currency and experience.</summary>
public record struct Reward(int Cash, int PremiumCurrency, int VersusCurrency, int Xp)
{
    private static readonly CurrencyType[] Currencies = [CurrencyType.Cash, CurrencyType.Premium, CurrencyType.Versus];

    public static Reward operator +(Reward a, Reward b) =>
        new(
            Saturating.Add(a.Cash, b.Cash),
            Saturating.Add(a.PremiumCurrency, b.PremiumCurrency),
            Saturating.Add(a.VersusCurrency, b.VersusCurrency),
            Saturating.Add(a.Xp, b.Xp));

    public static Reward WithCash(int amount) => new(amount, 0, 0, 0);

    public static Reward WithPremium(int amount) => new(0, amount, 0, 0);

    public static Reward WithCurrency(CurrencyType type, int amount)
    {
        switch (type)
        {
            case CurrencyType.Cash:
                return WithCash(amount);
            case CurrencyType.Premium:
                return WithPremium(amount);
            case CurrencyType.Versus:
                return new Reward(0, 0, amount, 0);
            default:
                Log.Info($"Unsupported currency: {type}");
                return default;
        }
    }

    public readonly int GetCurrency(CurrencyType type) =>
        type.Choose(Cash, PremiumCurrency, VersusCurrency, "[Reward] Unsupported currency: ");

    public readonly CurrencyType[] GetCurrencyTypes()
    {
        var reward = this;
        return Array.FindAll(Currencies, type => reward.GetCurrency(type) > 0);
    }

    public readonly int GetCurrencyTypeCount() => GetCurrencyTypes().Length;

    /// <summary>The first currency that the reward holds; cash when it holds none.</summary>
    public readonly CurrencyType GetDistinctCurrencyType() => GetCurrencyTypes().FirstOrDefault();

    /// <summary>The reward as the player gets it: without versus mode, chips come as the same amount of cash.</summary>
    public readonly Reward AsPaid() => VersusManager.Instance.modeEnabled
        ? this
        : this with { Cash = Saturating.Add(Cash, VersusCurrency), VersusCurrency = 0 };

    public void SetVersusCurrency(int versus) => VersusCurrency = versus;

    /// <summary>Multiplies the cash, rounded up; everything else stays.</summary>
    public void MultiplyReward(float multi) => Cash = (int)MathF.Ceiling(Cash * multi);

    public override readonly string ToString() => $"[Reward: C={Cash}, P={PremiumCurrency}, V={VersusCurrency}, X={Xp}]";
}
