/*
 * Searches the arrays of GameData.instance from the start at each call, so the first of several
 * equal ids wins. Paints and colours are found by their index, everything else by comparing ids. A
 * miss gives null for cars, part groups, sub parts and a car's decals, but a usable fallback for
 * colours and decals. Results found are the shared catalogue objects, not copies.
 */
using VortaRun.Engine;
using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>Looks up the content's cars, paints and part groups by the ids that set-ups and saves hold.</summary>
public static class CarCatalogue
{
    /// <summary>The neon colour of a car without neons.</summary>
    public const int NoNeonColorId = 7;

    /// <summary>
    /// Log lines carry this name rather than the class's own; lookups by model, decal and neon
    /// leave it out.
    /// </summary>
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

    /// <summary>
    /// The id is the position in the array, so reordering the content's paints would repaint saved
    /// cars. Negative or too large ids give a new white paint.
    /// </summary>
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

    /// <summary>
    /// An unknown car is logged by GetCar; an unknown group on a known car gives null without a log
    /// line.
    /// </summary>
    public static CarPartGroupData? GetPartGroup(string carId, string partGroupId) =>
        GetCar(carId) is { } car ? Array.Find(car.partGroups, group => group.id == partGroupId) : null;

    public static CarData? GetCarByModel(string? modelId)
    {
        var car = Array.Find(GameData.instance.cars, car => car.modelId == modelId);
        if (car == null)
        {
            Log.Error($"No car by model id: {modelId}");
        }

        return car;
    }

    /// <summary>Players can own decals that the operators have deleted.</summary>
    public static bool HasDecal(string? id) => Array.Exists(GameData.instance.decals, decal => decal.id == id);

    /// <summary>The decal; an unknown one is the decal that stands for none.</summary>
    public static DecalData GetDecal(string? id)
    {
        var decals = GameData.instance.decals;
        if (Array.Find(decals, decal => decal.id == id) is { } decal)
        {
            return decal;
        }

        Log.Error($"Decal not found: {id}");
        // If even the decal for none is missing from the content, a new DecalData takes its place,
        // whose default id is NoneId, so the result is never null.
        return Array.Find(decals, decal => decal.id == DecalData.NoneId) ?? new DecalData();
    }

    public static CarDecalData? GetCarDecal(string carId, string? decalId) => GetCar(carId)?.GetCarDecal(decalId);

    public static CarPartGroupData? GetPartGroupForModel(string modelId, string partGroupId) =>
        GetCarByModel(modelId) is { } car ? Array.Find(car.partGroups, group => group.id == partGroupId) : null;

    /// <summary>
    /// Neons share the decal palette, so changing that changes both. NoNeonColorId gets no special
    /// treatment here: it is looked up like any other index.
    /// </summary>
    public static Color GetNeonColor(int id)
    {
        if (id >= 0 && id < GameData.instance.carDecalColors.Length)
        {
            return GameData.instance.carDecalColors[id];
        }

        Log.Warning($"No decal (for neon) color by id: {id}");
        return Color.White;
    }

    public static SubPart? GetSubPart(int id) => Array.Find(GameData.instance.subParts, part => part.id == id);

    public static SubPart? GetSubPart(string invId) => Array.Find(GameData.instance.subParts, part => part.invId == invId);

    /// <summary>
    /// Kinds without a line of their own get the engine's name, so a new kind needs its own entry
    /// here.
    /// </summary>
    public static string GetUpgradeName(UpgradeType type) => LocalizationManager.GetText(type switch
    {
        UpgradeType.Turbo => "upgrade_name_turbo",
        UpgradeType.Intake => "upgrade_name_intake",
        UpgradeType.Nitro => "upgrade_name_nitro",
        UpgradeType.Body => "upgrade_name_body",
        UpgradeType.Tires => "upgrade_name_tires",
        UpgradeType.Gearbox => "upgrade_name_gearbox",
        _ => "upgrade_name_engine",
    });
}
