using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The blueprints that the player collects to build cars from; the inventory holds them.</summary>
public static class Blueprints
{
    public const string BlankBlueprintId = IdPrefix + "blank";

    private const string IdPrefix = "bp_";

    public static readonly GameEvent BlueprintReceivedEvent = new();

    public static BlueprintData? GetBlueprintData(int blueprintId) => GetBlueprintData(blueprint => blueprint.id == blueprintId);

    public static BlueprintData? GetBlueprintData(Predicate<BlueprintData> condition) =>
        Array.Find(GameData.instance.blueprints, condition);

    public static void AddBlueprint(string blueprintInvId, int count)
    {
        if (GetBlueprintData(blueprint => blueprint.invId == blueprintInvId) is { } blueprint)
        {
            AddBlueprint(blueprint, count);
        }
        else
        {
            Log.Error($"No blueprint by inv id: {blueprintInvId}");
        }
    }

    public static void AddBlueprint(int blueprintId, int count)
    {
        if (GetBlueprintData(blueprintId) is { } blueprint)
        {
            AddBlueprint(blueprint, count);
        }
        else
        {
            Log.Error($"No blueprint by id: {blueprintId}");
        }
    }

    /// <summary>Gives blueprints; those that the player has no use for become blank ones, all or none of them.</summary>
    public static void AddBlueprint(BlueprintData blueprint, int count)
    {
        if (CarCatalogue.GetCar(blueprint.carId) is not { } car)
        {
            Log.Error($"Car {blueprint.carId} is not defined for blueprint: {blueprint.id}");
            return;
        }

        var id = GetGivenId(blueprint);
        Log.Info($"Adding blueprint: {id} for car: {car.id}");
        PlayerData.AddItem(id, count);
        BlueprintReceivedEvent.Fire();
    }

    /// <summary>What the player would be given now: a blank one where the car is owned, complete or built from blueprints no more.</summary>
    public static string GetGivenId(BlueprintData blueprint) =>
        !CanBeUsed(blueprint.invId) || CarManager.Instance.IsCarOwned(blueprint.carId)
            || PlayerData.HasItem(blueprint.invId!, CarCatalogue.GetCar(blueprint.carId)!.blueprintCount)
            ? BlankBlueprintId
            : blueprint.invId!;

    public static int GetOwnedBlueprintCount(string carId) =>
        GetBlueprintData(blueprint => blueprint.carId == carId) is { } blueprint
            ? PlayerData.GetItemQuantity(blueprint.invId!)
            : 0;

    public static int GetBlankBlueprintCount() => GetBlank().Aggregate(0, (sum, item) => Saturating.Add(sum, item.quantity));

    public static bool TrySpendingBlankBlueprints(int count)
    {
        if (GetBlankBlueprintCount() < count)
        {
            return false;
        }

        foreach (var item in GetBlank())
        {
            var spent = Math.Min(item.quantity, count);
            PlayerData.TryRemoveItem(item.id, spent);
            count -= spent;
        }

        return true;
    }

    /// <summary>Blank ones first, then those whose car is built from blueprints no more; they are themselves again if it returns.</summary>
    private static Item[] GetBlank() =>
        [.. PlayerData.GetItems(item => item.id.StartsWith(IdPrefix, StringComparison.Ordinal) && !CanBeUsed(item.id)).OrderBy(item => item.id != BlankBlueprintId)];

    private static bool CanBeUsed(string? id) =>
        GetBlueprintData(blueprint => blueprint.invId == id) is { } blueprint
        && CarCatalogue.GetCar(blueprint.carId) is { buyable: true } car && car.HasBlueprintPrice();
}
