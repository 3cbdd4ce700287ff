using VortaRun.Engine;
using VortaRun.Game.Content;

namespace VortaRun.Game.RaceSim;

/// <summary>Looks up the content's cars, paints and part groups by the ids that set-ups and saves hold.</summary>
public static class CarCatalogue
{
    private const string Tag = "[CarManager] ";

    public static CarData? GetCar(string? id)
    {
        var car = Array.Find(GameData.instance.cars, car => car.id == id);
        if (car == null)
        {
            Log.Error($"{Tag}No car by id: {id}");
        }

        return car;
    }

    public static CarColorPreset GetColor(int id)
    {
        var colors = GameData.instance.carColors;
        if (id >= 0 && id < colors.Length)
        {
            return colors[id];
        }

        Log.Warning($"{Tag}No color by id: {id}");
        return new CarColorPreset(Color.White, Color.White);
    }

    public static Color GetDecalColor(int id)
    {
        var colors = GameData.instance.carDecalColors;
        if (id >= 0 && id < colors.Length)
        {
            return colors[id];
        }

        Log.Warning($"{Tag}No decal color by id: {id}");
        return Color.White;
    }

    public static CarPartGroupData? GetPartGroup(string carId, string partGroupId) =>
        GetCar(carId) is { } car ? Array.Find(car.partGroups, group => group.id == partGroupId) : null;
}
