/*
 * Leads a new player from the first start through the tutorial while the program ends, saved games
 * are damaged or screens are pressed at random. PlayRoad is the common path: a Newcomer plays
 * until a new tutorial step appears, then the given action interrupts, until the tutorial is done.
 * One robot serves the newcomer and the random presser, also across restarts.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Scenarios.Tests;

/// <summary>Somebody who has never played finds the way to the daily races, whatever happens at every step.</summary>
public sealed class NewPlayerTests : StartupFixture
{
    private const float LongestStep = 600;

    private readonly Robot robot = new(new HeadlessStage());

    /// <summary>What the game is published with, live events included.</summary>
    protected override string? PublishedFolder => Path.Combine(AppContext.BaseDirectory, "published");

    protected override void RegisterResources()
    {
        base.RegisterResources();
        ContentRecords.RegisterBuiltIn(GameEngine.Resources);
    }

    [Fact]
    public void TheProgramMayEndAtEveryStep() => PlayRoad(StartAgain);

    [Fact]
    public void WhoeverHasLostASavedGameIsToldAndBeginsAnew()
    {
        // Both the saved file and its backup are damaged, so no good copy is left to fall back on.
        foreach (var copy in new[] { "", ".backup" })
        {
            File.WriteAllText(Path.Combine(Directory.CreateDirectory(Folders.Data).FullName, "preferences.json" + copy), "damaged");
        }
        RestartAfterKill();
        StartGame();
        Assert.True(GameEngine.Preferences.Has("SavingNews"));
        // Ends only when the news key is gone again and the tutorial has passed the solo race, so
        // reading the news alone is not enough.
        new Newcomer(robot).PlayUntil(
            "the news was read and the first race is over",
            () => !GameEngine.Preferences.Has("SavingNews") && TutorialManager.Instance.Step > TutorialStep.SoloRace,
            LongestStep);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(14)]
    public void WhateverIsPressedOnTheWayLeadsOn(int seed)
    {
        // Shared by all interruptions, so each continues the sequence and presses differently, yet
        // a seed repeats the whole run.
        var chance = new Random(seed);
        PlayRoad(() =>
        {
            PressAnything(chance, times: 60);
            // The tank fills up overnight.
            Clock.Advance(TimeSpan.FromHours(8));
        });
        // Without a window nobody draws the pictures of people.
        Assert.DoesNotContain(LogLines, line => line.Level == LogLevel.Error && !line.Text.StartsWith("[VersusAvatarStore]"));
    }

    [Theory]
    [InlineData(5)]
    [InlineData(8)]
    public void ClumsyHandsBeatTheFirstBossToo(int seed)
    {
        var player = new Newcomer(robot, new Random(seed));
        StartGame();
        // HasInstance comes first because the condition may be asked before a RaceManager exists.
        player.PlayUntil("the first boss is beaten", () => RaceManager.HasInstance && RaceManager.Instance.GetBossGroup(0).CurrentBoss > 0, atMost: 3600);
    }

    /// <summary>Plays to the end of the tutorial and lets something happen at every new step.</summary>
    private void PlayRoad(Action interrupt)
    {
        HashSet<TutorialStep> steps = [];
        var player = new Newcomer(robot);
        StartGame();
        while (!TutorialManager.Instance.IsDone)
        {
            // Add gives true only for a step not seen before. If an interruption leads back to an
            // earlier step, play goes on until a really new one appears.
            player.PlayUntil($"what follows {TutorialManager.Instance.Step}", () => steps.Add(TutorialManager.Instance.Step), LongestStep);
            interrupt();
        }
    }

    private void PressAnything(Random chance, int times)
    {
        var fiddler = new Fiddler(robot, chance);
        for (var press = 0; press < times; press++)
        {
            fiddler.Press();
            // A press may quit the game; it is then started again and the remaining presses go on.
            if (GameEngine.QuitRequested)
            {
                StartAgain();
            }
        }
    }

    private void StartAgain()
    {
        Restart();
        StartGame();
    }
}
