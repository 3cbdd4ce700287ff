namespace VortaRun.Rules;

/// <summary>Upgrade levels and the milliseconds that a car needs with them.</summary>
public sealed record UpgradeValGroup(UpgradeVals vals, int time)
{
    public override string ToString() => $"[UpgradeValGroup: vals={vals}, time={time}]";
}
