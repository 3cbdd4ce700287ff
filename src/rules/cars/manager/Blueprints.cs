using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The blueprints that the player collects to build cars from; the inventory holds them.</summary>
public static class Blueprints
{
    public const string BlankBlueprintId = "bp_blank";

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

    /// <summary>Gives blueprints; those of a car that is owned or complete become blank ones, all or none of them.</summary>
    public static void AddBlueprint(BlueprintData blueprint, int count)
    {
        if (CarCatalogue.GetCar(blueprint.carId) is not { } car)
        {
            Log.Error($"Car {blueprint.carId} is not defined for blueprint: {blueprint.id}");
            return;
        }

        if (CarManager.Instance.IsCarOwned(car.id) || PlayerData.HasItem(blueprint.invId!, car.blueprintCount))
        {
            Log.Info("Player has the car or all blueprints, awarding blank");
            PlayerData.AddItem(BlankBlueprintId, count);
        }
        else
        {
            Log.Info($"Adding blueprint: {blueprint.invId} for car: {car.id}");
            PlayerData.AddItem(blueprint.invId, count);
        }

        BlueprintReceivedEvent.Fire();
    }

    public static int GetOwnedBlueprintCount(string carId) =>
        GetBlueprintData(blueprint => blueprint.carId == carId) is { } blueprint
            ? PlayerData.GetItemQuantity(blueprint.invId!)
            : 0;

    public static int GetBlankBlueprintCount() => PlayerData.GetItemQuantity(BlankBlueprintId);

    public static bool TrySpendingBlankBlueprints(int count) => PlayerData.TryRemoveItem(BlankBlueprintId, count);
}
