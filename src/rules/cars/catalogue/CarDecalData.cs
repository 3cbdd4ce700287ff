namespace VortaRun.Rules;

/// <summary>A decal offered for one car: its price and the cash that it adds to a won race.</summary>
public sealed class CarDecalData
{
    public string decalId = DecalData.NoneId;
    public Price price;
    public int cashBonus;
}
