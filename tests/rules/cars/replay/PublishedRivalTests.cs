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
        GameData.Init(force: false);
        using var published = JsonDocument.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "published", "versus_players.json")));
        var texts = published.RootElement.EnumerateArray().Select(rival => rival.GetProperty("game").GetString()!).ToArray();
        Assert.InRange(texts.Length, 190, 210);
        Assert.All(texts, text =>
        {
            Assert.InRange(text.Length, 1, LongestReplay);
            var replay = SimCarReplay.FromJson(text)!;
            Assert.Equal(replay.time, Drive(replay));
        });
        Assert.DoesNotContain(LogLines, line => line.Level == LogLevel.Error);
    }

    protected override GameData CreateContent() => BuiltInContent.Load();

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
