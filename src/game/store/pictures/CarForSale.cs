using VortaRun.Rules;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Shows cars in the paint and decal in which they are sold, and says what keeps them from racing.</summary>
internal static class CarForSale
{
    public static CarDescriptor GetLook(CarData car) =>
        new() { id = car.id, colorId = car.colorIds.FirstOrDefault(), decalId = car.GetDefaultDecalId() };

    /// <summary>Says when cars of a tier that is still closed can race; empty for others.</summary>
    public static string GetHindrance(int tier) =>
        tier > RaceManager.Instance.UnlockedTier ? LocalizationManager.GetText("dealer_tier_closed", $"{tier - 1}") : "";

    public static void ShowForSale(this CarPicture picture, string carId)
    {
        if (CarManager.Instance.GetCar(carId) is { } car)
        {
            picture.Show(GetLook(car));
        }
    }
}
