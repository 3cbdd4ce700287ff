using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>One level of one kind of upgrade of one car.</summary>
public sealed class Upgrade
{
    public int level;
    public Price price;

    /// <summary>What this level adds to the stats of the level below.</summary>
    public StatGroup statChange;

    /// <summary>The rating that this level gives as a whole, not on top of the levels below.</summary>
    public int rankModifier;

    public string description = "upgrade_stock";

    /// <summary>Seconds from the purchase until the level is fitted.</summary>
    public int deliveryDelay;

    public int deliverySkipCost;
    public int xp;

    public bool HasDelivery() => deliveryDelay > 0;
}
