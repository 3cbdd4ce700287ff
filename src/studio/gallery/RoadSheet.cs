/*
 * Pairs two names with actions that open the lucky race, once without and once with perfect
 * shifts. The shifts and the reward are entered into MinigameController before the menu is built,
 * and a Visitor then opens the pane.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Studio;

/// <summary>The lucky race, before and after a race.</summary>
internal static class RoadSheet
{
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("lucky-race", () => ShowLuckyRace(perfectShifts: 0)),
        ("lucky-race-prize", () => ShowLuckyRace(perfectShifts: 4)),
    ];

    private static void ShowLuckyRace(int perfectShifts)
    {
        SamplePlayer.Create();
        // The index is passed along as 0, 1, 2, 3 for four shifts. With none the loop is empty,
        // but the reward is still calculated below.
        for (var i = 0; i < perfectShifts; i++)
        {
            MinigameController.IncreaseShifts(i, Car.ShiftType.Perfect);
        }
        MinigameController.CalculateReward();
        MenuScene.Build();
        new SceneObject("exhibit").AddComponent(new Visitor());
    }

    /// <summary>Opens the screen as soon as the menu stands.</summary>
    private sealed class Visitor : Component
    {
        protected override IEnumerator StartedRoutine()
        {
            // Lets one frame pass before the pane is opened.
            yield return null;
            MenuControl.instance!.ShowPane(PaneType.Minigame, canBackToPrevious: true);
        }
    }
}
