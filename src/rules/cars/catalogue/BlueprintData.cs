namespace VortaRun.Rules;

/// <summary>The blueprint of one car and the inventory item that it is.</summary>
public sealed class BlueprintData
{
    public int id;
    public string? invId;
    public string? carId;
}
