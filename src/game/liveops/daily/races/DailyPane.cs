/*
 * Creates the cards of the chain once and keeps the race button, the glow and the countdown on the
 * day to race next. WillShow creates the list, scrolls to the last raced day and refreshes; after
 * that the status event and the end of a cooldown call Refresh. Refresh redraws the cards from
 * their states first, and RefreshStatus then adjusts the one that carries the button, so their
 * order matters. List positions and the manager's days count from 0, item ids and currentDay from
 * 1.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The chain of daily races: who is wanted on which day, who was caught, and the way into today's chase.</summary>
public sealed class DailyPane : Pane
{
    /// <summary>At the end of the chain the button hangs below the last day, whose mark stays.</summary>
    private const float ButtonDropAtEnd = 70;

    private readonly List<DailyListItem> dailyItems = [];

    public required HorizontalScrollList scrollList { get; init; }

    public required DailyRaceCooldownDisplay raceCooldownDisplay { get; init; }

    public required RaceButton raceButton { get; init; }

    /// <summary>Stands on the day that can be raced next.</summary>
    public required Element raceButtonGroup { get; init; }

    /// <summary>Lies under that day.</summary>
    public required Transform glow { get; init; }

    /// <summary>The suspect of the day was caught, which the screen shows when it opens next.</summary>
    public bool animateBusted { get; private set; }

    /// <summary>
    /// The chosen day's number as text. Choose sets it together with currentDay, so the two always
    /// name the same day.
    /// </summary>
    public string currentItemId { get; private set; } = "1";

    public int currentDay { get; private set; } = 1;

    private static DailyManager Manager => DailyManager.Instance;

    /// <summary>
    /// An index, not a count: with 30 races it is 29.
    /// </summary>
    private static int LastDay => Manager.races.Length - 1;

    /// <summary>
    /// Only leaves a note. FindDayToRace starts the animation at the next refresh that finds the
    /// last raced day completed, and then takes the note away.
    /// </summary>
    public void SetForAnimation() => animateBusted = true;

    public void RaceAction() => MenuControl.instance!.GoRace(Manager.GetCurrentRace());

    public override void WillShow()
    {
        base.WillShow();
        CreateList();
        // ClearedDay is negative before the first race, which the clamp turns into the first card.
        // A ClearedDay of 4 scrolls to index 4 and chooses the id "5".
        var day = Math.Clamp(Manager.ClearedDay, 0, LastDay);
        scrollList.ForceCurrentElement(day, focus: false);
        scrollList.FocusElement(day, respectBounds: true);
        Choose($"{day + 1}");
        NewFeatureIndicatorController.DoneTrigger(NewFeatureTrigger.SpecialRacesPane);
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        for (var day = 0; day < dailyItems.Count; day++)
        {
            dailyItems[day].Refresh(Manager.races[day], Manager.GetStateForDay(day));
        }
        RefreshStatus();
    }

    protected override void OnEnabled() => DailyManager.StatusChangedEvent.Add(Refresh);

    protected override void OnDisabled() => DailyManager.StatusChangedEvent.Remove(Refresh);

    private void CreateList()
    {
        // WillShow comes here at each opening. Existing cards are kept, and the Refresh at its end
        // brings them up to date.
        if (dailyItems.Count > 0)
        {
            return;
        }
        scrollList.Init();
        foreach (var race in Manager.races)
        {
            var item = DailyListItem.CreateDaily();
            // race.day starts at 1, the manager's days at 0. Refresh pairs cards and races by
            // position instead, so the races have to stand in the order of their days.
            item.SetDaily(race, Manager.GetStateForDay(race.day - 1));
            item.element.SetAction(ButtonPressed);
            item.element.SetRoller(scrollList);
            dailyItems.Add(item);
            scrollList.AddElement(item.Transform);
        }
        scrollList.FitBoundsToLength(DailyScreen.Gap);
        // Scrolling to another card chooses it just as pressing does; both ways end in Choose.
        scrollList.onElementChange = (_, itemId) => Choose(itemId);
    }

    private void ButtonPressed(ButtonListItem.Type type, string itemId)
    {
        scrollList.ForceCurrentElement(item => item.Object.GetComponent<ButtonListItem>()?.itemId == itemId, focus: false);
        scrollList.Enabled = true;
        Choose(itemId);
    }

    private void Choose(string itemId)
    {
        currentItemId = itemId;
        currentDay = int.Parse(itemId, CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Needs CreateList to have run, since it picks a card by index.
    /// </summary>
    private void RefreshStatus()
    {
        Log.Info("Refreshing status");
        ShowCooldown(Manager.CooldownSeconds);
        var day = FindDayToRace();
        var item = dailyItems[day];
        // Only the last day has been decided and yet carries the button.
        var keepsMark = Manager.GetStateForDay(day) == DailyState.Completed;
        // Once the whole chain is won, FindDayToRace stays on the last day. Its check mark then
        // remains in the foot and the button moves 70 down to leave it free; on other days the
        // button takes the foot's place.
        raceButtonGroup.Offset = new(0, keepsMark ? -ButtonDropAtEnd : 0);
        item.card.Add(raceButtonGroup);
        item.completionSlot.SetActive(keepsMark);
        // Takes over only X, so the glow keeps its own height and depth.
        glow.LocalPosition = glow.LocalPosition with { X = item.Transform.LocalPosition.X };
    }

    private void ShowCooldown(int seconds)
    {
        var isWaiting = seconds > 0;
        raceCooldownDisplay.SetActive(isWaiting);
        raceButton.SetActive(!isWaiting);
        // Drops the refresh planned by an earlier call, so that repeated refreshes leave one
        // planned at most. That one runs when the cooldown is over and swaps the countdown for the
        // button.
        CancelInvoke(Refresh);
        if (!isWaiting)
        {
            raceButton.SetEnabled(true);
            return;
        }
        raceCooldownDisplay.Set(seconds);
        Invoke(Refresh, seconds);
        if (Manager.IsCurrentRaceRepeated)
        {
            raceCooldownDisplay.SetForRepeat();
        }
        else
        {
            raceCooldownDisplay.SetForNext();
        }
    }

    /// <summary>The day after the last one raced; a lost race is offered again.</summary>
    private int FindDayToRace()
    {
        var lastRaced = Manager.ClearedDay;
        if (lastRaced < 0)
        {
            return 0;
        }
        var state = Manager.GetStateForDay(lastRaced);
        // Starting the stamp here, after the cards were redrawn, keeps Refresh from overwriting
        // its first step. Clearing the flag stops the next refresh from starting it again.
        if (animateBusted && state == DailyState.Completed)
        {
            dailyItems[lastRaced].SetAnimatedBusted();
            animateBusted = false;
        }
        // With ten races, a won day at index 3 leads to 4, while ActiveFailed stays at 3. After
        // index 9 the result remains 9 instead of running past the list.
        return state == DailyState.ActiveFailed ? lastRaced : Math.Min(lastRaced + 1, LastDay);
    }
}
