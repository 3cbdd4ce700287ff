using System.Globalization;
using VortaRun.Engine;
using VortaRun.Game.Content;

namespace VortaRun.Game.RaceSim;

/// <summary>Questions about the cars that exist.</summary>
public sealed partial class CarManager
{
    /// <summary>Cars with higher numbers are never given away at random.</summary>
    private const int HighestPrizeCarId = 64;

    public SubPart[] subParts => GameData.instance.subParts;

    /// <summary>Decals and neons share these.</summary>
    public Color[] decalColors => GameData.instance.carDecalColors;

    public CarData? GetCar(string? id) => CarCatalogue.GetCar(id);

    public CarData? GetCarByModel(string? modelId)
    {
        var car = Array.Find(GameData.instance.cars, car => car.modelId == modelId);
        if (car == null)
        {
            Log.Error($"No car by model id: {modelId}");
        }

        return car;
    }

    public CarData[] GetCars(CarFilterType filter, string value, bool excludeOwned) => filter switch
    {
        CarFilterType.Tier => GetCarsByTier(value, excludeOwned),
        CarFilterType.Car => GetCar(value) is { } car ? [car] : [],
        _ => [],
    };

    public CarData[] GetCarsByTier(string tierId, bool excludeOwned)
    {
        var tier = int.Parse(tierId, CultureInfo.InvariantCulture);
        return GetCars(car => car.tier == tier, excludeOwned, tier);
    }

    /// <summary>The cars for sale that fit; boss cars show only in the one tier after the last, and there all of them.</summary>
    public CarData[] GetCars(Predicate<CarData> condition, bool excludeOwned, int tier)
    {
        var isBossTier = tier == GameData.instance.raceTiers.Length + 1;
        return Array.FindAll(GameData.instance.cars, car => car.bossNumber == 0
            ? car.buyable && condition(car) && !(excludeOwned && IsCarOwned(car.id))
            : isBossTier);
    }

    public int GetCarCountForTier(int tier, bool excludeOwned) =>
        GameData.instance.cars.Count(car => car.tier == tier && car.buyable && !(excludeOwned && IsCarOwned(car.id)));

    /// <summary>The cars of a tier that the player may be given as a prize.</summary>
    public List<string> GetUnownedCarsInTier(int tier) =>
    [
        .. from car in GameData.instance.cars
           where car.tier == tier && !IsCarOwned(car.id)
               && int.Parse(car.id, CultureInfo.InvariantCulture) <= HighestPrizeCarId
           select car.id,
    ];

    /// <summary>The decal; an unknown one is the decal that stands for none.</summary>
    public DecalData GetDecal(string? id)
    {
        var decals = GameData.instance.decals;
        if (Array.Find(decals, decal => decal.id == id) is { } decal)
        {
            return decal;
        }

        Log.Error($"Decal not found: {id}");
        return Array.Find(decals, decal => decal.id == DecalData.NoneId) ?? new DecalData();
    }

    public CarDecalData? GetCarDecal(string carId, string? decalId) => GetCar(carId)?.GetCarDecal(decalId);

    public CarPartGroupData? GetPartGroup(string carId, string partGroupId) => CarCatalogue.GetPartGroup(carId, partGroupId);

    public CarPartGroupData? GetPartGroupForModel(string modelId, string partGroupId) =>
        GetCarByModel(modelId) is { } car ? Array.Find(car.partGroups, group => group.id == partGroupId) : null;

    public CarColorPreset GetColor(int id) => CarCatalogue.GetColor(id);

    /// <summary>One of the paints that the car is sold in.</summary>
    public CarColorPreset GetColor(string carId, int colorIndex)
    {
        if (GetCar(carId) is { } car && colorIndex >= 0 && colorIndex < car.colorIds.Length)
        {
            return GetColor(car.colorIds[colorIndex]);
        }

        Log.Info($"Invalid color index: {colorIndex} for car: {carId}");
        return new CarColorPreset(Color.White, Color.White);
    }

    public Color GetDecalColor(int id) => CarCatalogue.GetDecalColor(id);

    public Color GetNeonColor(int id)
    {
        if (id >= 0 && id < decalColors.Length)
        {
            return decalColors[id];
        }

        Log.Warning($"No decal (for neon) color by id: {id}");
        return Color.White;
    }

    private static bool IsInCatalogue(string id) => Array.Exists(GameData.instance.cars, car => car.id == id);
}
