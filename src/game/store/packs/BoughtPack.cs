using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>A pack that has just been bought.</summary>
/// <param name="IsInGarage">The pack brought a car, and the player stands before it.</param>
internal sealed record BoughtPack(bool IsInGarage)
{
    /// <summary>Leads to the car of a bought pack; none when something else was bought.</summary>
    public static BoughtPack? Take(string id)
    {
        switch (GameData.instance.shopData.GetIAPData(id)?.type)
        {
            case ShopItemType.OneTimeOffer:
                return new BoughtPack(IsInGarage: false);
            case ShopItemType.StarterPack:
                if (PromotionManager.Instance.StarterPacks.GetStarterPackData(id) is not { } pack || !pack.HasCar())
                {
                    return new BoughtPack(IsInGarage: false);
                }
                CarManager.Instance.CurrentPlayerCarId = pack.carId;
                MenuControl.instance?.garagePane?.ForceCar(pack.carId);
                MenuControl.instance?.ShowGarage();
                return new BoughtPack(IsInGarage: true);
            case var type:
                Log.Warning($"Bought other item, ignoring: {id} {type}");
                return null;
        }
    }
}
