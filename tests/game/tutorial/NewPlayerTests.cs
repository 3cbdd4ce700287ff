using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.Tests.Startup;
using VortaRun.Scenarios;

namespace VortaRun.Game.Tests.Tutorial;

/// <summary>Somebody who has never played finds the way to the daily races, whatever comes between.</summary>
public sealed class NewPlayerTests : StartupFixture
{
    private const float LongestStep = 600;

    private readonly Robot robot = new(new HeadlessStage());

    protected override GameData CreateContent() => BuiltInContent.Load();

    [Fact]
    public void TheProgramMayEndAtEveryStep() => PlayRoad(() =>
    {
        Restart();
        StartGame();
    });

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhateverIsPressedOnTheWayLeadsOn(int seed)
    {
        var chance = new Random(seed);
        PlayRoad(() => PressAnything(chance, times: 60));
    }

    /// <summary>Plays to the end of the tutorial and lets something happen at every new step.</summary>
    private void PlayRoad(Action interrupt)
    {
        HashSet<TutorialStep> steps = [];
        var player = new Newcomer(robot);
        StartGame();
        while (!TutorialManager.Instance.IsDone)
        {
            player.PlayUntil($"what follows {TutorialManager.Instance.Step}", () => steps.Add(TutorialManager.Instance.Step), LongestStep);
            interrupt();
        }
        Assert.Superset(new HashSet<TutorialStep> { TutorialStep.ChooseName, TutorialStep.BuyCarReceivedMoney, TutorialStep.BossRace }, steps);
    }

    private void PressAnything(Random chance, int times)
    {
        for (var i = 0; i < times; i++)
        {
            var sights = Eyes.FindButtons();
            var choice = chance.Next(sights.Count + 1);
            if (choice == sights.Count)
            {
                robot.Hold(Key.Escape);
            }
            else
            {
                robot.PressAt(sights[choice].Point);
            }
            robot.Wait(0.4f);
            if (GameEngine.QuitRequested)
            {
                Restart();
                StartGame();
            }
        }
        Assert.DoesNotContain(LogLines, line => line.Level == LogLevel.Error);
    }
}
