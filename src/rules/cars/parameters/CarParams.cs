using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>The complete set-up of one car for one race or one calculation.</summary>
/// <remarks>Stats and rating are kept until the levels change; whoever changes the sub parts calls <see cref="Refresh"/>.</remarks>
public sealed class CarParams
{
    public const int RandomColorId = -1;
    public const string RandomDecalId = "random";

    public string id = "1";
    public UpgradeVals upgradeLevels;
    public SubPartGroup subPartGroup = new();
    public int colorId = RandomColorId;
    public string? decalId = DecalData.NoneId;
    public int decalColorId;
    public int neonColorId;
    public string? partGroupId;

    /// <summary>The mechanic's power boost applies.</summary>
    public bool isBoosted;

    public int powerMultPercent = 100;

    /// <summary>The share of the stock power that an opponent keeps.</summary>
    public int baseEngineMultPercent = 100;

    private bool dirty = true;
    private StatGroup stats;
    private int rating;
    private int simdPlayerTime;

    /// <summary>The power that the simulated time was reached with; a boost or a handicap may come or go since.</summary>
    private (int, int)? simdPower;

    /// <summary>What the road takes of the grip. Content knows no road, and this is no part of its format.</summary>
    [NonSerialized]
    private int lostGripPercent;

    public static CarParams FromDescriptor(CarDescriptor descriptor) => new()
    {
        id = descriptor.id ?? "",
        upgradeLevels = descriptor.upgrades,
        subPartGroup = descriptor.subParts ?? new SubPartGroup(),
        colorId = descriptor.colorId,
        decalId = descriptor.decalId,
        decalColorId = descriptor.decalColorId,
        partGroupId = descriptor.partGroupId,
        isBoosted = descriptor.usesBoost,
    };

    public CarData? carData { get; private set; }

    public StatGroup Stats
    {
        get
        {
            RefreshIfDirty();
            return stats;
        }
    }

    public int Rating
    {
        get
        {
            RefreshIfDirty();
            return rating;
        }
    }

    public int TotalPowerMultPercent => WithBoost(powerMultPercent);

    public void Refresh()
    {
        var car = GetCarData();
        stats = car.GetUpgradedStats(upgradeLevels, subPartGroup);
        rating = car.GetUpgradedRating(upgradeLevels, subPartGroup);
        CheckDecal(car);
        dirty = false;
    }

    public void EnsureValidData()
    {
        if (carData?.id == id)
        {
            return;
        }

        if (GameData.instance == null)
        {
            Log.Error("Cant get carData while app isnt playing");
            return;
        }

        carData = CarCatalogue.GetCar(id);
    }

    public void SetCarData(CarData? data)
    {
        if (data != null && data.id != id)
        {
            Log.Error($"Cant set cardata with a diff id: {id} vs {data.id}");
            return;
        }

        carData = data;
    }

    public bool IsValid() => !string.IsNullOrEmpty(id);

    /// <summary>Sets the levels; a simulated time that was already asked for stays.</summary>
    public void SetUpgrades(UpgradeVals levels)
    {
        upgradeLevels = levels;
        dirty = true;
    }

    public bool IsColorRandom() => colorId == RandomColorId;

    public void SetColorId(int id) => colorId = id;

    /// <summary>The paint; a random one is drawn once and kept.</summary>
    public CarColorPreset GetColor()
    {
        if (IsColorRandom())
        {
            colorId = DrawFrom(GetCarData().colorIds);
        }

        return CarCatalogue.GetColor(colorId);
    }

    public bool IsDecalRandom() => decalId == RandomDecalId;

    /// <summary>The decal; a random one is drawn anew each time.</summary>
    public string? GetDecalId() => IsDecalRandom() ? DrawFrom(GetCarData().decals).decalId : decalId;

    public CarDecalData? GetCarDecal() => CarCatalogue.GetCar(id)?.GetCarDecal(decalId);

    public CarPartGroupData? GetCarPartGroup() =>
        string.IsNullOrEmpty(partGroupId) ? null : CarCatalogue.GetPartGroup(id, partGroupId);

    public Color GetDecalColor() => CarCatalogue.GetDecalColor(decalColorId);

    public CarEngineParams GetEngineParams() => GetEngineParams(TotalPowerMultPercent, baseEngineMultPercent);

    public CarEngineParams GetEngineParams(int powerMultPercent, int baseEngineMultPercent)
    {
        var engineStats = Stats;
        var car = GetCarData();
        engineStats.grip = engineStats.grip * (100 - lostGripPercent) / 100;
        engineStats.power -= car.stats.power * (100 - baseEngineMultPercent) / 100;
        return new CarEngineParams
        {
            stats = engineStats,
            powerMultiplier = (FInt)powerMultPercent / 100,
            engineProfile = car.GetEngineProfile(upgradeLevels.engine)
                ?? throw new InvalidOperationException($"Car {id} has no gears for engine level {upgradeLevels.engine}"),
            revPower = GetRevPower(),
        };
    }

    /// <summary>How quickly the engine revs up on the line; weakening an opponent leaves it as it is.</summary>
    public int GetRevPower() => GameVars.revPowerCompression.GetCompressedValue(Stats.power);

    /// <summary>The milliseconds that a good driver needs for the quarter mile; simulated once for each power unless forced.</summary>
    public int GetSimTime(bool force = false)
    {
        var power = (TotalPowerMultPercent, baseEngineMultPercent);
        if (simdPower != power || force)
        {
            simdPlayerTime = Simulate(RaceDistance.Quarter);
            simdPower = power;
        }

        return simdPlayerTime;
    }

    /// <summary>The same for any distance; a half mile is simulated at each call.</summary>
    public int GetSimTime(RaceDistance distance) => distance == RaceDistance.Quarter ? GetSimTime() : Simulate(distance);

    /// <summary>A copy that shares the fitted sub parts.</summary>
    public CarParams Clone() => (CarParams)MemberwiseClone();

    /// <summary>The car on a road that leaves it so much of its grip; no descriptor tells of the road.</summary>
    public CarParams OnRoad(int gripPercent)
    {
        var lostPercent = 100 - gripPercent;
        if (lostPercent == lostGripPercent)
        {
            return this;
        }
        var car = Clone();
        (car.lostGripPercent, car.simdPower) = (lostPercent, null);
        return car;
    }

    /// <summary>The lowest rarity in any socket that the player has, epic at most.</summary>
    public int GetMinRarity() => CarData.possibleUpgradeTypes
        .Select(type => subPartGroup.GetMinRarity(type, GetCarData().GetSocketCount(type)))
        .Append((int)SubPartRarity.Epic)
        .Min();

    public CarDescriptor GetDescriptor() => new()
    {
        id = id,
        upgrades = upgradeLevels,
        subParts = subPartGroup,
        colorId = colorId,
        decalId = decalId,
        decalColorId = decalColorId,
        partGroupId = partGroupId,
        usesBoost = isBoosted,
        neonColorId = neonColorId,
    };

    public override string ToString() =>
        $"[CarParams: id={id}, decalId={decalId}, upgradeLevels={upgradeLevels}, colorId={colorId}, partGroupId={partGroupId}]";

    internal int WithBoost(int percent) =>
        isBoosted ? percent * GameData.instance.mechanic.helpPowerMultiplierPercent / 100 : percent;

    private static T DrawFrom<T>(T[] offers) => offers[GameEngine.Random.Range(0, offers.Length)];

    private int Simulate(RaceDistance distance)
    {
        var simulator = new GameSimulator();
        simulator.Setup(Clone(), distance, GameSimulator.NoRaceRating);
        return simulator.SimulateCompletionTime(baseEngineMultPercent);
    }

    private void RefreshIfDirty()
    {
        if (dirty)
        {
            Refresh();
        }
    }

    private CarData GetCarData()
    {
        EnsureValidData();
        return carData ?? throw new InvalidOperationException($"The catalogue has no car {id}");
    }

    private void CheckDecal(CarData car)
    {
        if (decalId is null or "" or "0")
        {
            Log.Warning($"Decal not set for car:{id}");
            decalId = car.GetDefaultCarDecal().decalId;
        }
        else if (!IsDecalRandom() && !car.IsDecalAvailable(decalId))
        {
            Log.Warning($"Decal: {decalId} not available for car:{id}");
        }
    }
}
