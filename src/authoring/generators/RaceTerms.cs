namespace VortaRun.Authoring.Generators;

/// <summary>What every race sheet says about a race: who may enter, what it costs and pays, and the time to beat.</summary>
public sealed class RaceTerms(TierInput tier, int rating)
{
    public static readonly string[] Columns =
    [
        "car_tiers", "distance", "fuel", "win_cash", "win_gold", "win_versus", "win_xp", "lose_cash", "lose_gold",
        "lose_versus", "lose_xp", "perf_shift_cash", "perf_start_cash", "target_time",
    ];

    /// <summary>Tiers of the cars that may enter; a driver may always come in an older car.</summary>
    public string CarTiers { get; init; } = string.Join(';', Enumerable.Range(1, tier.Tier));

    public bool IsHalfMile { get; init; }

    public int Fuel { get; init; } = 1;

    /// <summary>Share of the tier's usual reward.</summary>
    public double Reward { get; init; } = 1;

    public int Gold { get; init; }

    public object[] Cells =>
    [
        CarTiers, IsHalfMile ? "0.5" : "0.25", Fuel,
        Prices.Round(tier.Reward * Reward), Gold, 0, tier.RaceXp,
        Prices.Round(tier.Reward * 0.15), 0, 0, tier.RaceXp / 4,
        Prices.Round(tier.Reward * 0.04), Prices.Round(tier.Reward * 0.07), Pace.Seconds(Pace.Milliseconds(rating)),
    ];
}
