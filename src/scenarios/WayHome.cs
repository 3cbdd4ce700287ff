using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Scenarios;

/// <summary>Finds back to the main screen with Escape; a race, a boss after it, an open box and an ending offer want a button.</summary>
public sealed class WayHome(Robot robot)
{
    /// <summary>Whoever gets many purchases back opens all their boxes.</summary>
    private const int MostPresses = 200;

    /// <summary>How often Escape may lead nowhere before a button is tried.</summary>
    private const int Patience = 30;

    private static bool IsThere =>
        IMenu.Current is { IsOpen: true, IsAsking: false, CurrentPane: PaneType.Main } && EscapeButtonHandler.backStack is [.., MenuControl];

    public void Go()
    {
        for (var presses = 0; !IsThere; presses++)
        {
            robot.Expect($"Escape leads from {Describe()} to the main screen", presses < MostPresses);
            if (SceneObject.FindFirst<RaceControl>() is { } race && !RaceLoader.instance.IsAlive())
            {
                LeaveRace(race);
            }
            else if (SceneObject.FindFirst<BossMenuLoader>()?.continueButton is { Object.IsActiveInHierarchy: true } button)
            {
                robot.Press(button);
            }
            else if (EscapeButtonHandler.backStack is [.., LootboxUnpackWindow { isInteractable: false } lootbox] && robot.CanPress(lootbox.SkipAction))
            {
                robot.Press(lootbox.SkipAction);
            }
            else if (presses > Patience && EscapeButtonHandler.backStack is [.., Popup popup])
            {
                // Whoever always refuses to leave stays: an offer that ends asks so.
                robot.Press(popup.buttons[0]);
            }
            else
            {
                robot.Hold(Key.Escape);
            }
            robot.Wait(1);
        }
    }

    /// <summary>Does the next step towards giving a race up; one that cannot be paused is driven to its end.</summary>
    private void LeaveRace(RaceControl race)
    {
        if (!race.isPaused && !race.CanPause())
        {
            robot.Hold(Key.W, 1);
            robot.Hold(Key.Space);
        }
        else if (race.isPaused && SceneObject.FindFirst<RacePauseWindow>() is { } window
            && Array.Find([window.ConfirmQuitAction, window.QuitAction], robot.CanPress) is { } next)
        {
            robot.Press(next);
        }
        else
        {
            // It pauses the race, and leads back from whatever else is asked.
            robot.Hold(Key.Escape);
        }
    }

    private static string Describe() =>
        $"{GameEngine.Scenes.ActiveName}, {IMenu.Current.CurrentPane}, {SceneObject.FindFirst<RaceControl>()?.race?.RaceVariant}, [{string.Join(", ", EscapeButtonHandler.backStack.Select(item => item.GetType().Name))}]";
}
