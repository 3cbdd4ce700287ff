using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Shows cars in the paint and decal in which they are sold.</summary>
internal static class CarForSale
{
    public static CarDescriptor GetLook(CarData car) =>
        new() { id = car.id, colorId = car.colorIds.FirstOrDefault(), decalId = car.GetDefaultDecalId() };

    public static void ShowForSale(this CarPicture picture, string carId)
    {
        if (CarManager.Instance.GetCar(carId) is { } car)
        {
            picture.Show(GetLook(car));
        }
    }
}
