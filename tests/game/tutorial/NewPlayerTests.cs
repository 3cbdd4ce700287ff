using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.Tests.Startup;
using VortaRun.Scenarios;

namespace VortaRun.Game.Tests.Tutorial;

/// <summary>Somebody who has never played finds the way to the daily races, even when the program ends at every step.</summary>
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
    }
}
