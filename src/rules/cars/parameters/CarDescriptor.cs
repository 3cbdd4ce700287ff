namespace VortaRun.Rules;

/// <summary>What another device needs to rebuild a car: its model, its upgrades and its look.</summary>
public sealed class CarDescriptor
{
    public string? id;
    public UpgradeVals upgrades;
    public SubPartGroup? subParts;
    public int colorId;
    public string? decalId = DecalData.NoneId;
    public int decalColorId;
    public string? partGroupId = "";
    public bool usesBoost;
    public int neonColorId;

    public bool IsValid() => !string.IsNullOrEmpty(id);

    public bool IsSameVisually(CarDescriptor other) =>
        id == other.id
        && colorId == other.colorId
        && decalId == other.decalId
        && decalColorId == other.decalColorId
        && partGroupId == other.partGroupId;

    /// <summary>Whether nobody who stands before the cars can tell them apart: there the neons show, too.</summary>
    public bool LooksLike(CarDescriptor? other) => other != null && IsSameVisually(other) && neonColorId == other.neonColorId;
}
