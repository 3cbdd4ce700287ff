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

    public int Blueprints { get; } = row.Int("blueprints");
}
