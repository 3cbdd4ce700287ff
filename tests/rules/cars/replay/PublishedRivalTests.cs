/*
 * Checks the published races of other players against the simulation and the built-in content. The
 * texts are read from a JSON file beside the tests, parsed into replays and either driven again or
 * matched with the strongest cars. A change to the physics, the cars or the matching ranges can
 * therefore fail here although no replay was touched.
 */
using System.Text.Json;
using VortaRun.Engine;
using VortaRun.Simulation;
using VortaRun.Simulation.Tests;

namespace VortaRun.Rules.Tests;

public sealed class PublishedRivalTests : GameFixture
{
    private const int LongestReplay = 9999;

    [Fact]
    public void Every_other_players_race_ends_in_the_time_that_it_names()
    {
        var texts = ReadDrives();
        // Assert.All passes on an empty list, so the count is checked first.
        Assert.InRange(texts.Length, 190, 210);
        Assert.All(texts, text =>
        {
            Assert.InRange(text.Length, 1, LongestReplay);
            var replay = SimCarReplay.FromJson(text)!;
            // Driving the recorded inputs again must give exactly the stored time. There is no
            // tolerance, so even a small change in the physics shows.
            Assert.Equal(replay.time, Drive(replay));
        });
        Assert.DoesNotContain(LogLines, line => line.Level == LogLevel.Error);
    }

    /// <summary>
    /// Gives each regular car of tier 5 full upgrades and Elite parts in slots 0 to 2, then picks
    /// rivals by rating as the second draw range allows. Each car must find at least MinReplayCount
    /// of them.
    /// </summary>
    [Fact]
    public void Complete_cars_with_the_best_parts_meet_equals()
    {
        SimCarReplay[] people = [.. ReadDrives().Select(text => SimCarReplay.FromJson(text)!)];
        var beaten = new List<bool>();
        foreach (var entry in GameData.instance.cars.Where(car => car.tier == 5 && car.bossNumber == 0))
        {
            var car = new CarParams { id = entry.id, decalId = entry.GetDefaultDecalId(), upgradeLevels = UpgradeVals.GetMaxPossible() };
            foreach (var group in entry.upgradeGroupsRaw)
            {
                Array.ForEach([0, 1, 2], slot => car.subPartGroup.SetPartRarity(group.type, slot, (int)SubPartRarity.Elite));
            }
            var row = GameData.instance.versusSearchConditions.First(row => row.ratingRange.ContainsValue(car.Rating, inclusive: true));
            var found = people.Where(other =>
                other.rating >= car.Rating - row.secondDrawRange.min && other.rating <= car.Rating + row.secondDrawRange.max).ToArray();
            Assert.True(found.Length >= VersusManager.MinReplayCount, $"{entry.id} finds {found.Length}");
            // True where the car would win even when driven 700 slower than its simulated time. At
            // most a quarter of the pairings may be like that.
            beaten.AddRange(found.Select(other => car.GetSimTime() + 700 < other.time));
        }
        // Whoever is that far from a clean drive mostly loses, as with lesser cars.
        Assert.InRange(beaten.Count(isBeaten => isBeaten), 0, beaten.Count / 4);
    }

    protected override GameData CreateContent() => BuiltInContent.Load();

    private static string[] ReadDrives()
    {
        // Must run before any text is parsed, since a replay is refused when its car is not in the
        // loaded content.
        GameData.Init(force: false);
        using var published = JsonDocument.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "published", "versus_players.json")));
        return [.. published.RootElement.EnumerateArray().Select(rival => rival.GetProperty("game").GetString()!)];
    }

    /// <summary>
    /// Rebuilds the car from the replay's descriptor and runs the race on the recorded inputs.
    /// Replay mode is set after SetAllAI, so that car 0 ends up driven by the inputs.
    /// </summary>
    private static int Drive(SimCarReplay replay)
    {
        var race = new SimRace(ShiftRule.Race);
        race.SetupCar(0, CarParams.FromDescriptor(replay.carDescriptor!).GetEngineParams());
        race.SetAllAI();
        race.cars[0].SetReplayMode(replay.inputs!);
        race.StartRace();
        TestRace.Run(race);
        return race.GetFinishTime(0);
    }
}
