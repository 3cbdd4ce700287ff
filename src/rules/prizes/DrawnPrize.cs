namespace VortaRun.Rules;

/// <summary>Some of several things of one kind, each left to chance until it is given.</summary>
public sealed record DrawnPrize(IReadOnlyList<Prize> Candidates, int Count) : Prize
{
    public static DrawnPrize? Of(IEnumerable<Prize> candidates, int count) =>
        candidates.ToArray() is { Length: > 0 } things ? new DrawnPrize(things, count) : null;

    /// <summary>Parts of one rarity.</summary>
    public static DrawnPrize? OfParts(SubPartRarity rarity, int count) => Of(
        from part in GameData.instance.subParts
        where part.rarity == rarity && SubPartHelper.validTypes.Contains(part.type)
        select new PartPrize(part),
        count);

    /// <summary>Blueprints of some of the cars.</summary>
    public static DrawnPrize? OfBlueprints(IEnumerable<CarData> cars, int count) =>
        Of(cars.Select(car => BlueprintPrize.Of(blueprint => blueprint.carId == car.id)).OfType<BlueprintPrize>(), count);

    public override IReadOnlyList<Prize> Draw() => [.. Enumerable.Range(0, Count).Select(_ => Candidates.GetRandom()!)];

    public override void Give()
    {
        foreach (var thing in Draw())
        {
            thing.Give();
        }
    }
}
