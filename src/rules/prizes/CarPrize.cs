namespace VortaRun.Rules;

/// <summary>A car; who has it already gets nothing.</summary>
public sealed record CarPrize(CarData Car) : Prize
{
    /// <summary>Whether the player sits in it at once.</summary>
    public bool IsPutIntoUse { get; init; }

    public static CarPrize? Of(string carId, bool isPutIntoUse = false) =>
        CarCatalogue.GetCar(carId) is { } car ? new CarPrize(car) { IsPutIntoUse = isPutIntoUse } : null;

    public override void Give()
    {
        if (IsPutIntoUse)
        {
            CarManager.Instance.BuyCar(Car.id, skipDelivery: true, colorId: null, setAsUsedIfSkipped: true);
        }
        else
        {
            CarManager.Instance.AwardCar(Car.id);
        }
    }
}
