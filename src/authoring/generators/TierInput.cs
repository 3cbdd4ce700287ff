namespace VortaRun.Authoring.Generators;

/// <summary>The price level and pace of one career tier.</summary>
public sealed class TierInput(InputRow row)
{
    public int Tier { get; } = row.Int("tier");

    public int PriceLow { get; } = row.Int("price_low");

    public int PriceHigh { get; } = row.Int("price_high");

    /// <summary>Cash price of an average third upgrade level.</summary>
    public int UpgradePrice { get; } = row.Int("upgrade_price");

    public int DeliveryMinutes { get; } = row.Int("delivery_minutes");

    /// <summary>Delivery of the upgrade levels 1 to 5.</summary>
    public int[] UpgradeMinutes { get; } = row.Ints("upgrade_minutes", ',');

    /// <summary>Cash that a good decal adds to a won race.</summary>
    public int DecalBonus { get; } = row.Int("decal_bonus");

    public int NeonPrice { get; } = row.Int("neon_price");

    public int Xp { get; } = row.Int("xp");

    /// <summary>Cash for a won race halfway up the tier.</summary>
    public int Reward { get; } = row.Int("reward");

    public int RaceXp { get; } = row.Int("race_xp");

    /// <summary>Ratings of the first and the last rival of the ladder.</summary>
    public int[] Ladder { get; } = row.Ints("ladder");

    /// <summary>Ratings of the first and the last boss race.</summary>
    public int[] Bosses { get; } = row.Ints("bosses");

    /// <summary>Ratings of the three street-race ranks.</summary>
    public int[] Street { get; } = row.Ints("street");
}
