/*
 * Shows one event with a row of its rewarded races, its goal, its final prize and a bar for the
 * next race. SetEvent has to come first, because refreshing, claiming and racing all read
 * currentEvent. Refresh redraws everything from that event and currentRaceSetId; the row's items
 * are built by CreateItems and filled by RefreshItems. The items and the race bar hold no progress
 * of their own, so a claim goes to the manager and is followed by Refresh.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>One live event: its races in a row with what each pays, and the next one ready to start.</summary>
public sealed class GameEventDetails : Component
{
    private readonly List<GameEventStepItem> stepItems = [];
    private GameEventCompletionRewardItem? completionRewardItem;

    public required Label eventNameDisplay { get; init; }

    public required Label eventDescDisplay { get; init; }

    public required LocalizedTimerDisplay timerDisplay { get; init; }

    public required ScrollFrame stepItemList { get; init; }

    public required Stack stepItemListParent { get; init; }

    public required GameEventTierBar allTierPickerBar { get; init; }

    public required GameEventPerfectShiftsCompletionReward perfectShiftsCompletionReward { get; init; }

    public required GameEventRaceInfoBar raceInfoBar { get; init; }

    /// <summary>Takes the place of the next race when nothing is left to race for.</summary>
    public required Element finishedSign { get; init; }

    public ActiveGameEvent? currentEvent { get; private set; }

    public int currentRaceSetId { get; private set; }

    public bool IsActive => Object.IsActive;

    private static GameEventsManager Manager => GameEventsManager.Instance;

    private static MenuControl Menu => MenuControl.instance!;

    /// <summary>
    /// Read anew at each use, so it follows a change of event or race set.
    /// </summary>
    private EventRaceData[] RewardedRaces => currentEvent!.GetRewardedRaces(currentRaceSetId);

    public void SetActive(bool active) => Object.SetActive(active);

    public void SetEvent(ActiveGameEvent gameEvent, int raceSetId)
    {
        (currentEvent, currentRaceSetId) = (gameEvent, raceSetId);
        // Builds the row even if the count of races is the same, since the old items and prize may
        // belong to another event; Refresh alone would reuse them. The list position comes after
        // Refresh, which gives the items their races.
        CreateItems();
        Refresh();
        RefreshListPosition();
        ReportReachedGoal();
    }

    /// <summary>Shows the races for another tier of cars.</summary>
    public void SwitchAllTierEventSet(int tier)
    {
        // For these events the tier serves as the id of the race set.
        currentRaceSetId = tier;
        Refresh();
        RefreshListPosition();
    }

    public void Refresh()
    {
        var shown = currentEvent!;
        eventNameDisplay.Text = LocalizationManager.GetText(LocalizationHelper.GetEventNameId(shown.eventId), $"{currentRaceSetId}");
        eventDescDisplay.Text = LocalizationManager.GetText(LocalizationHelper.GetEventDescId(shown.eventId), $"{currentRaceSetId}");
        timerDisplay.ShowTimeOf(shown);

        var isForAllTiers = shown.Kind.HasSetForEachTier;
        allTierPickerBar.Object.SetActive(isForAllTiers);
        if (isForAllTiers)
        {
            allTierPickerBar.Refresh(shown, currentRaceSetId);
        }
        perfectShiftsCompletionReward.Object.SetActive(shown.Goal != null);
        if (shown.Goal != null)
        {
            perfectShiftsCompletionReward.Refresh(shown.Goal);
        }

        // Null when this set has no race to run now. The bar then hides, and the finished sign
        // takes its place only if races can't be repeated.
        var next = shown.GetCurrentRace(currentRaceSetId);
        raceInfoBar.Object.SetActive(next != null);
        finishedSign.Object.SetActive(next == null && !shown.CanRepeatRaces);
        if (next != null)
        {
            raceInfoBar.SetRaceInfo(next, shown);
        }
        RefreshItems();
    }

    public void ClaimReward(int step)
    {
        Manager.ClaimRaceReward(currentEvent!.eventId, currentEvent.subId, currentRaceSetId, step);
        Refresh();
        // Played after Refresh, so that the item already has its claimed state; if no item has
        // this step, nothing is played.
        stepItems.Find(item => item.race?.step == step)?.PlayClaimedAnim();
        ReportReachedGoal();
    }

    public void ClaimCompletionReward()
    {
        Manager.ClaimCompletionReward(currentEvent!.eventId, currentEvent.subId);
        Refresh();
        // Read after the claim, which decides it. Gold in place of the car leaves the player here;
        // otherwise the garage opens to show the car.
        if (!currentEvent.rewardRecompenseClaimed)
        {
            Menu.ShowPane(PaneType.Garage, canBackToPrevious: true);
            GameAnalytics.ClaimEventCompletionReward();
        }
    }

    public void RaceAction()
    {
        // The race is looked up at the press, not kept from the last Refresh; with none left, the
        // press does nothing.
        if (currentEvent!.GetCurrentRace(currentRaceSetId) is { } race)
        {
            Menu.GoRace(race);
        }
    }

    /// <summary>
    /// Called when an event is set and after a race reward is claimed, and reports only while the
    /// goal's reward can be claimed.
    /// </summary>
    private void ReportReachedGoal()
    {
        if (currentEvent!.Goal is { CanClaimPerfectShiftsReward: true })
        {
            Analytics.ReportPerfectShiftsGoalMet();
        }
    }

    /// <summary>Builds the row anew for the shown race set; those of one event mostly have as many rewards.</summary>
    private void CreateItems()
    {
        stepItemListParent.Clear();
        stepItems.Clear();
        // The first race has nothing before it to compare with, so no separator stands ahead of
        // it.
        EventRaceData? previous = null;
        foreach (var race in RewardedRaces)
        {
            if (previous != null && GetNewRequirement(previous, race) is { } requirement)
            {
                stepItemListParent.Add(CreateExtraSeparator(requirement));
            }
            var item = GameEventStepItem.Create(this);
            stepItems.Add(item);
            stepItemListParent.Add(item);
            previous = race;
        }
        completionRewardItem = currentEvent!.HasCompletionReward ? GameEventCompletionRewardItem.Create(this, currentEvent) : null;
        if (completionRewardItem != null)
        {
            stepItemListParent.Add(completionRewardItem);
        }
    }

    private void RefreshItems()
    {
        var races = RewardedRaces;
        // Items are reused while the count fits, as when switching tiers. The loop below needs one
        // item for each race, so another count rebuilds the row first.
        if (races.Length != stepItems.Count)
        {
            CreateItems();
        }
        for (var i = 0; i < races.Length; i++)
        {
            stepItems[i].Set(races[i], currentEvent!, currentRaceSetId);
        }
        completionRewardItem?.SetClaimStatus(currentEvent!.rewardEarned, currentEvent.rewardClaimed);
    }

    /// <summary>Brings the next race into view, or the prize for all of them.</summary>
    private void RefreshListPosition()
    {
        if (stepItems.Count > 0)
        {
            var next = currentEvent!.GetMainScore(currentRaceSetId);
            // Finds the first rewarded race not yet passed. With rewards at steps 2, 5 and 9 and a
            // score of 3, that is step 5; with a score of 10 there is none, and the list goes to
            // the completion prize or, without one, to the last item.
            var nextItem = stepItems.Find(item => item.race!.step >= next);
            stepItemList.ScrollTo(nextItem ?? (Element?)completionRewardItem ?? stepItems[^1]);
        }
    }

    /// <summary>
    /// Gives a text only where a requirement is present and differs from the race before: part
    /// levels 2, 2, 3 give one separator, ahead of the third race. The part level is checked first,
    /// so if both change, it alone is named.
    /// </summary>
    private static string? GetNewRequirement(EventRaceData previous, EventRaceData race) =>
        race.HasRequiredPartLevel && race.reqPartsLevel != previous.reqPartsLevel
            ? LocalizationManager.GetText("upgrade_stage", $"{race.reqPartsLevel}")
        : race.HasRequiredSubPartRarity && race.reqSubPartRarity != previous.reqSubPartRarity
            ? LocalizationHelper.GetSubPartRarityName(race.GetRequiredSubPartRarity())
        : null;

    /// <summary>Stands where the races begin to ask more of the car.</summary>
    private static Stack CreateExtraSeparator(string requirement) => Ui.Column(
        10,
        Ui.Block(Palette.Line, 2, Length.Fill),
        Ui.Text(requirement, TextStyles.Text.In(Palette.Soft)),
        Ui.Block(Palette.Line, 2, Length.Fill)).Aligned(0.5f).Sized(Length.Hug, Length.Fill);
}
