using System.Globalization;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>The menu with all of its screens, to which a player comes back from a race.</summary>
public abstract class ResultsFixture : CareerScreensFixture
{
    protected ResultsFixture()
    {
        Car.decalPromptCounter = 100;
        PlayerOffers.IsStarterIapBought = true; // Its offer would cover the results of every fifth race.
        LogLines.Clear();
    }

    protected static ResultsPane Pane => (ResultsPane)Menu.resultsPane!;

    /// <summary>Comes back from a race without driving it, and looks at its results for a second.</summary>
    protected static void Drive(RaceData race, bool hasWon = true)
    {
        Go(race);
        FinishRace(hasWon);
    }

    /// <summary>Presses a button of the open screen, found by what it does.</summary>
    protected static void PressButton(string action)
    {
        var screen = Menu.paneStack.Peek()!.Object;
        Tap(screen.GetComponentsInChildren<MenuButton>().First(button => button.methodToCall == action));
        Frames(2);
    }

    protected static void Skip() => PressButton(nameof(ResultsPane.SkipAction));

    protected static int AmountOf(ResultsReward row) =>
        row.Object.IsActiveInHierarchy ? int.Parse(row.rewardDisplay.Text.Replace(" ", ""), CultureInfo.InvariantCulture) : 0;
}
