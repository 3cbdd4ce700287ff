using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Authoring.Generators;

/// <summary>A car of a pretended player, with the times it reaches in perfect hands and in his.</summary>
internal sealed class TrialCar(CarData data, Hands hands)
{
    /// <summary>So many drives show what a player can expect of his car.</summary>
    private const int KnownDrives = 15;

    /// <summary>The third socket of an upgrade is bought with gold.</summary>
    private const int FreeSockets = 2;

    private readonly Dictionary<UpgradeVals, int> times = [];
    private readonly Dictionary<RaceDistance, TestDrive[]> drives = [];
    private readonly SubPartGroup parts = new();
    private TrialCar? complete;

    public CarData Data => data;

    public UpgradeVals Levels { get; private set; }

    /// <summary>The car with every upgrade, but without parts.</summary>
    public TrialCar Complete => complete ??= new TrialCar(data, hands) { Levels = UpgradeVals.GetMaxPossible() };

    public bool IsComplete => Levels == UpgradeVals.GetMaxPossible();

    /// <summary>The quarter mile in perfect hands.</summary>
    public int Time => GetTime(Levels);

    /// <summary>The time that every second drive reaches.</summary>
    public int GetUsualTime(RaceDistance distance) => GetDrives(distance).Select(drive => drive.Time).Order().ElementAt(KnownDrives / 2);

    public TestDrive Drive(RaceDistance distance, int number) => GetDrives(distance)[number % KnownDrives];

    /// <summary>The next level that brings the most time for its price, or none when the car is complete.</summary>
    public (UpgradeType Kind, Price Price)? FindBestUpgrade()
    {
        var now = Time;
        return CarData.possibleUpgradeTypes
            .Where(kind => Levels[kind] < 5)
            .Select(kind => (Kind: kind, Price: data.GetUpgrade(kind, Levels[kind] + 1).price))
            .OrderByDescending(offer => (now - GetTime(Raise(offer.Kind)) + 1) / (double)offer.Price.Cash)
            .Cast<(UpgradeType, Price)?>()
            .FirstOrDefault();
    }

    public void Fit(UpgradeType kind)
    {
        Levels = Raise(kind);
        drives.Clear();
    }

    /// <summary>Puts a part where it is better than what the socket holds, if there is such a place.</summary>
    public bool TryFit(SubPart part)
    {
        foreach (var group in data.upgradeGroupsRaw)
        {
            for (var slot = 0; slot < Math.Min(FreeSockets, group.sockets.Length); slot++)
            {
                var socket = group.sockets[slot];
                if (socket.partType == part.type && Levels[group.type] >= socket.requiredLevel
                    && parts.GetPartRarity(group.type, slot) < (int)part.rarity)
                {
                    parts.SetPartRarity(group.type, slot, (int)part.rarity);
                    times.Clear();
                    drives.Clear();
                    return true;
                }
            }
        }

        return false;
    }

    private UpgradeVals Raise(UpgradeType kind)
    {
        var raised = Levels;
        raised[kind]++;
        return raised;
    }

    private TestDrive[] GetDrives(RaceDistance distance)
    {
        if (!drives.TryGetValue(distance, out var known))
        {
            drives[distance] = known =
                [.. Enumerable.Range(0, KnownDrives).Select(number => new TestDrive(GetCar(Levels), distance, hands, number))];
        }

        return known;
    }

    private int GetTime(UpgradeVals levels)
    {
        if (!times.TryGetValue(levels, out var time))
        {
            var simulator = new GameSimulator();
            simulator.Setup(GetCar(levels), RaceDistance.Quarter, GameSimulator.NoRaceRating);
            times[levels] = time = simulator.SimulateCompletionTime(100);
        }

        return time;
    }

    private CarParams GetCar(UpgradeVals levels)
    {
        var car = new CarParams { id = data.id, decalId = data.GetDefaultDecalId(), subPartGroup = parts };
        car.SetCarData(data);
        car.SetUpgrades(levels);
        return car;
    }
}
