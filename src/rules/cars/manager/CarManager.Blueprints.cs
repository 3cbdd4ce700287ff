/*
 * Turns blueprint rewards into inventory items and moves sub parts from cars back to that
 * inventory. The id lookups resolve to a BlueprintData and hand it to one overload, which picks
 * between the car's own blueprint and the blank one. Counts are read from PlayerData on each call,
 * so nothing is cached here. Separately, CheckAfterLoad starts the sub part return some frames
 * after loading, once the other managers have read their data.
 */
using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;

namespace VortaRun.Game.RaceSim;

/// <summary>Blueprints and loose sub parts; the player's inventory holds them.</summary>
public sealed partial class CarManager
{
    public const string BlankBlueprintId = "bp_blank";

    public BlueprintData? GetBlueprintData(int blueprintId) => GetBlueprintData(blueprint => blueprint.id == blueprintId);

    public BlueprintData? GetBlueprintData(Predicate<BlueprintData> condition) =>
        Array.Find(GameData.instance.blueprints, condition);

    public void AddBlueprint(string blueprintInvId, int count)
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

    public void AddBlueprint(int blueprintId, int count)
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
    public void AddBlueprint(BlueprintData blueprint, int count)
    {
        if (GetCar(blueprint.carId) is not { } car)
        {
            Log.Error($"Car {blueprint.carId} is not defined for blueprint: {blueprint.id}");
            return;
        }

        // The check looks at the stock before this gift and never splits it: with 30 needed and 29
        // held, a gift of 5 adds all 5 to the car's own blueprints, and only the next gift turns
        // blank.
        if (IsCarOwned(car.id) || PlayerData.HasItem(blueprint.invId!, car.blueprintCount))
        {
            Log.Info("Player has the car or all blueprints, awarding blank");
            PlayerData.AddItem(BlankBlueprintId, count);
        }
        else
        {
            Log.Info($"Adding blueprint: {blueprint.invId} for car: {car.id}");
            PlayerData.AddItem(blueprint.invId, count);
        }

        // Fires for blank and car blueprints alike, but not when the car is undefined, as that
        // path returns earlier.
        BlueprintReceivedEvent.Fire();
    }

    /// <summary>
    /// A car that no blueprint names counts as 0, the same as one whose blueprints the player
    /// lacks.
    /// </summary>
    public int GetOwnedBlueprintCount(string carId) =>
        GetBlueprintData(blueprint => blueprint.carId == carId) is { } blueprint
            ? PlayerData.GetItemQuantity(blueprint.invId!)
            : 0;

    public int GetBlankBlueprintCount() => PlayerData.GetItemQuantity(BlankBlueprintId);

    public bool TrySpendingBlankBlueprints(int count) => PlayerData.TryRemoveItem(BlankBlueprintId, count);

    public SubPart? GetSubPart(int id) => Array.Find(subParts, part => part.id == id);

    public SubPart? GetSubPart(string invId) => Array.Find(subParts, part => part.invId == invId);

    /// <summary>Takes the sub parts out of cars whose sockets are no longer shown and puts them into the inventory.</summary>
    private void ReturnHiddenSubParts()
    {
        foreach (var car in playerCars.Values.Where(car => !car.Data.subparts_socket_visibility))
        {
            foreach (var group in car.Data.upgradeGroupsRaw)
            {
                for (var slot = 0; slot < group.sockets.Length; slot++)
                {
                    ReturnSubPart(car, group.type, slot, group.sockets[slot].partType);
                }
            }
        }
    }

    /// <summary>
    /// The car knows only the rarity in a slot, so the socket's part type is needed to find the
    /// matching item.
    /// </summary>
    private void ReturnSubPart(PlayerCar car, UpgradeType upgradeType, int slot, SubPartType partType)
    {
        var rarity = car.GetSubPartRarity(upgradeType, slot);
        // A part with no catalogue match stays in the car, since removing it would lose it without
        // a return.
        if (rarity != SubPartRarity.None
            && Array.Find(subParts, part => part.rarity == rarity && part.type == partType) is { } part)
        {
            PlayerData.AddItem(part.invId, 1);
            car.RemoveSubPart(upgradeType, slot);
        }
    }
}
