namespace VortaRun.Rules;

/// <summary>Blueprints of one car; those that it no longer needs become blank ones.</summary>
public sealed record BlueprintPrize(BlueprintData Blueprint) : Prize
{
    public int Count { get; init; } = 1;

    /// <summary>What comes into the inventory; it is to be asked before the prize is given.</summary>
    public string GivenId => Blueprints.GetGivenId(Blueprint);

    public bool IsBlank => GivenId == Blueprints.BlankBlueprintId;

    public static BlueprintPrize? Of(Predicate<BlueprintData> condition, int count = 1) =>
        Blueprints.GetBlueprintData(condition) is { } blueprint && CarCatalogue.GetCar(blueprint.carId) != null
            ? new BlueprintPrize(blueprint) { Count = count }
            : null;

    public override void Give()
    {
        // One by one: the last that is needed may be among them.
        for (var copy = 0; copy < Count; copy++)
        {
            Blueprints.AddBlueprint(Blueprint, 1);
        }
    }
}
