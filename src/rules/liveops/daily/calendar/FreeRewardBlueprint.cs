/*
 * Writes the reward id as a car id, by which the car, its blueprint and the prize are looked up
 * afresh on each call, so the answers follow what the player holds at that moment.
 */
using System.Globalization;

namespace VortaRun.Rules;

/// <summary>Blueprints of the car whose number is the reward id.</summary>
public sealed class FreeRewardBlueprint : FreeReward
{
    public FreeRewardBlueprint()
    {
    }

    public FreeRewardBlueprint(int amount, int carId)
    {
        this.amount = amount;
        rewardId = carId;
        rewardType = FreeRewardType.BP;
    }

    public string CarId => rewardId.ToString(CultureInfo.InvariantCulture);

    private CarData? Car => CarManager.Instance.GetCar(CarId);

    private BlueprintData? Blueprint => Blueprints.GetBlueprintData(blueprint => blueprint.carId == CarId);

    /// <summary>
    /// A car or blueprint that can't be found counts as complete too, so GetUseful swaps the reward
    /// for its alternative if it has one.
    /// </summary>
    private bool IsComplete =>
        Car is not { } car || Blueprint?.invId is not { } blueprint || PlayerData.HasItem(blueprint, car.blueprintCount);

    public override Prize? ToPrize() => BlueprintPrize.Of(blueprint => blueprint.carId == CarId, amount);

    public override string GetValueRewardText() => $"{amount}× {Car?.displayName}";

    public override string GetAnalyticsEventParameterString() => "blueprint";

    public override bool ShouldBeAlterantive() => IsComplete || CarManager.Instance.IsCarOwned(CarId);
}
