using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Simulation;

namespace VortaRun.Game.RaceSim;

/// <summary>A car that the player owns: its upgrades, its look, its delivery and its best times.</summary>
public sealed partial class PlayerCar
{
    public const string BasePrefsKey = "PC_";
    public const int SaveVersion = 2;

    private const int LegacySaveVersion = 1;

    private readonly BestTimePair bestTime;
    private CarData? data;
    private int? simdQuarterTime;
    private bool hasChanges;

    /// <summary>A car as it stands in the shop.</summary>
    public PlayerCar(string id)
    {
        carId = id;
        currentDecalId = DecalData.NoneId;
        bestTime = new BestTimePair();
    }

    /// <summary>The car that a save describes; the id counts when the save has none.</summary>
    private PlayerCar(CarSave save, string id)
    {
        carId = string.IsNullOrEmpty(save.id) ? id : save.id;
        currentColorId = save.currentColor;
        currentDecalId = save.currentDecal;
        currentDecalColorId = save.currentDecalColor;
        currentNeonColorId = save.currentNeonColor;
        areNeonsBought = save.neonsBought;
        currentPartGroupId = save.currentPartGroup;
        ownedDecals = [.. save.ownedDecals];
        ownedPartGroups = [.. save.ownedPartGroups];
        deliveryDate = save.deliveryTicks is { } ticks ? new DateTime(ticks) : null;
        bestTime = new BestTimePair(save.bestTimes);
        foreach (var upgrade in save.upgrades)
        {
            if (upgradeStatuses.TryGetValue((UpgradeType)upgrade.type, out var status))
            {
                status.Load(upgrade);
            }
            else
            {
                Log.Warning($"Upgrade save has nonexistent type: {upgrade.type}");
            }
        }
    }

    public string carId { get; }

    public CarData Data =>
        data ??= CarCatalogue.GetCar(carId) ?? throw new InvalidOperationException($"The catalogue has no car {carId}");

    public BestTimePair BestTime => bestTime;

    public static string GetPrefsKey(string id) => BasePrefsKey + id;

    /// <summary>Reads the car from its block; a missing or unreadable one gives the car as new.</summary>
    public static PlayerCar Load(string id)
    {
        PlayerCar? car = null;
        SaveManager.Instance.TryLoadBlock(GetPrefsKey(id), text => car = FromSaveString(text, id));
        if (car == null)
        {
            car = new PlayerCar(id);
            Log.Error(car.GetTag() + "Trying to load but no data");
        }

        return car;
    }

    /// <summary>Reads a saved car, older forms too; throws when the text holds none.</summary>
    public static PlayerCar FromSaveString(string text, string id)
    {
        if (text is not [>= '0' and <= '9' and var version, ..])
        {
            throw new FormatException("Save has no version");
        }

        var save = version - '0' == LegacySaveVersion ? LegacySaveParser.ParseCarSave(text) : CarSave.FromJson(text[1..]);
        var car = new PlayerCar(save ?? throw new FormatException("Save holds no car"), id);
        if (CarCatalogue.GetCar(car.carId) == null)
        {
            throw new FormatException("Save holds an unknown car");
        }

        car.LoadExtraSockets(save.extraSockets);
        return car;
    }

    /// <summary>Writes the car to its block when it has changed, or in any case when forced.</summary>
    public void Save(bool force = false)
    {
        if (hasChanges || force)
        {
            Log.Info(GetTag() + "Saving");
            SaveManager.Instance.SetString(GetPrefsKey(carId), GetSaveString());
            hasChanges = false;
        }
    }

    public string GetSaveString()
    {
        var save = new CarSave
        {
            version = SaveVersion,
            id = carId,
            currentColor = currentColorId,
            currentDecalColor = currentDecalColorId,
            currentNeonColor = currentNeonColorId,
            neonsBought = areNeonsBought,
            currentDecal = currentDecalId,
            ownedDecals = ownedDecals,
            currentPartGroup = currentPartGroupId,
            ownedPartGroups = ownedPartGroups,
            deliveryTicks = deliveryDate?.Ticks,
            bestTimes = bestTime.ToSaveString(),
            extraSockets = [.. extraSockets.Select(type => (int)type)],
        };
        foreach (var (type, status) in upgradeStatuses)
        {
            var upgrade = status.GetSave();
            upgrade.type = (int)type;
            save.upgrades.Add(upgrade);
        }

        return SaveVersion + save.ToJson();
    }

    /// <summary>Takes the time when it is the car's best over the distance.</summary>
    public bool TrySettingBestTime(RaceDistance distance, int time)
    {
        var isBest = bestTime.TrySetBest(distance, time);
        if (isBest)
        {
            Save(force: true);
        }

        return isBest;
    }

    public int GetRating() => Data.GetUpgradedRating(GetUsedUpgrades(), GetUsedSubParts());

    /// <summary>The rating that the car would have with another level of one kind of upgrade.</summary>
    public int GetRating(UpgradeType type, int level)
    {
        var levels = GetUsedUpgrades();
        levels[type] = level;
        return Data.GetUpgradedRating(levels, GetUsedSubParts());
    }

    public StatGroup GetCurrentStats() => Data.GetUpgradedStats(GetUsedUpgrades(), GetUsedSubParts());

    public EngineProfile? GetCurrentEngineProfile() => Data.GetEngineProfile(GetUsedUpgradeStage(UpgradeType.Engine));

    /// <summary>The car as it goes into a race; the mechanic's boost never helps against a boss.</summary>
    public CarParams GetParams(bool withSubParts, bool isBoss) => new()
    {
        id = carId,
        colorId = currentColorId,
        decalId = currentDecalId,
        decalColorId = currentDecalColorId,
        neonColorId = currentNeonColorId,
        upgradeLevels = GetUsedUpgrades(),
        subPartGroup = withSubParts ? GetUsedSubParts() : new SubPartGroup(),
        partGroupId = currentPartGroupId,
        isBoosted = AdRewards.MechanicRaces > 0 && !isBoss,
    };

    /// <summary>The milliseconds that a good driver needs for the quarter mile, simulated once for each set-up.</summary>
    public int GetSimdQuarterTime() => simdQuarterTime ??= GetParams(withSubParts: true, isBoss: false).GetSimTime();

    public void ResetSimdQuarterTime() => simdQuarterTime = null;

    private string GetTag() => $"[PlayerCar ({carId})] ";

    private void SaveChange()
    {
        hasChanges = true;
        Save();
    }

    private void SaveNewSetup()
    {
        ResetSimdQuarterTime();
        SaveChange();
    }
}
