/*
 * Puts together the live events screen and hands its parts to a GameEventsPane, which runs it from
 * then on. Build lays out the title and cards, the busy sign and the details group; CreateDetails
 * builds that last group and connects its buttons to GameEventDetails. The details and the busy
 * sign start hidden, and the pane switches between them and the cards.
 */
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the screen of the live events.</summary>
internal static class GameEventsScreen
{
    /// <summary>
    /// Distances from the upper edge of the screen. They are negated where they are used, because
    /// offsets grow upwards from the anchor.
    /// </summary>
    private const float Top = 84;
    private const float BelowTitle = 176;
    private const float Gap = 20;

    /// <summary>
    /// Read from the layout at each use, so it follows the visible size at the time the screen is
    /// built.
    /// </summary>
    private static float Width => ScreenLayout.VisibleSize.X - (2 * Margin);

    public static GameEventsPane Build()
    {
        // The cards get the height that is left below the title and above the bottom edge.
        var cards = Ui.Row(Gap).Sized(Width, ScreenLayout.VisibleSize.Y - BelowTitle - Bottom);
        var main = Ui.Over(
            Ui.Text("", TextStyles.Title.Sized(50)).Localized("liveops_title").At(Anchor.UpperLeft, Margin, -Top),
            cards.At(Anchor.Top, 0, -BelowTitle)).Sized(Length.Fill, Length.Fill);
        var busy = Ui.Busy(80).Hidden();
        var details = CreateDetails(out var detailsGroup);
        var screen = Ui.Screen(
            "GameEvents",
            MapTown.BuildBackdrop(0.84f, tier: 2),
            main,
            busy,
            detailsGroup.Hidden());
        // The pane gets the same elements that were placed on the screen, so activating mainGroup
        // or workingGroup shows and hides them directly.
        return screen.AddPane(new GameEventsPane
        {
            type = PaneType.GameEvents,
            mainGroup = main,
            eventItemSlots = cards,
            workingGroup = busy,
            detailsGroup = details,
        });
    }

    private static GameEventDetails CreateDetails(out Element group)
    {
        var name = Ui.Text("", TextStyles.Title.Sized(50).Cut()).Wide(Length.Fill);
        var description = Ui.Text("", TextStyles.Label.Sized(24).Cut()).Wide(Length.Fill);
        var clock = DailyFrame.Countdown("liveops_timer", out var timer);
        var tiers = GameEventTierBar.Create(out var tierRow);
        var goal = GameEventPerfectShiftsCompletionReward.Create(out var goalRow);
        // The row is as wide as its races, not as wide as the screen, which gives the sideways
        // list something to scroll.
        var races = Ui.Row(10).Sized(Length.Hug, Length.Fill);
        var list = Ui.ScrollSideways(races);
        var bar = GameEventRaceInfoBar.Create(out var foot);
        var finished = Ui.Row(16, Ui.Icon("check", 44, Palette.Fine), Ui.Text("", TextStyles.Title.Sized(42)).Localized("liveops_finished"))
            .At(Anchor.Bottom, 0, (RaceInfoBarScreen.Height / 2) - 26);
        // What remains between the upper offset and the race bar, less a gap, so that the column
        // ends above the bar at the foot.
        var height = ScreenLayout.VisibleSize.Y - Top - RaceInfoBarScreen.Height - Gap;
        group = Ui.Over(
            Ui.Column(
                12,
                Ui.Row(24, Ui.Column(0, name, description).Wide(Length.Fill), clock).Wide(Length.Fill),
                tierRow,
                goalRow,
                list).Sized(Width, height).At(Anchor.Top, 0, -Top),
            foot.At(Anchor.Bottom),
            finished).Sized(Length.Fill, Length.Fill);
        var details = group.Object.AddComponent(new GameEventDetails
        {
            eventNameDisplay = name,
            eventDescDisplay = description,
            timerDisplay = timer,
            stepItemList = list,
            stepItemListParent = races,
            allTierPickerBar = tiers,
            perfectShiftsCompletionReward = goal,
            raceInfoBar = bar,
            finishedSign = finished,
        });
        // The handlers are set last because they are methods of details, which takes the bar and
        // the tiers at its own creation.
        bar.raceButton.SetAction(details.RaceAction);
        foreach (var button in tiers.tierButtons)
        {
            // The tier of the pressed button arrives as the argument, so all buttons can share one
            // handler.
            button.Chosen = details.SwitchAllTierEventSet;
        }
        return details;
    }
}
