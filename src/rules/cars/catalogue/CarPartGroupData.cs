namespace VortaRun.Rules;

/// <summary>A set of body parts offered for one car: its model, its price and what it adds to a won race.</summary>
public sealed class CarPartGroupData
{
    public string? id;
    public string? path;
    public string? displayName;
    public Price price;
    public Reward winReward;
}
