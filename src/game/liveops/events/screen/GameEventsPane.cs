using System.Collections;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The live events: a card for each, and behind it the event's races and prizes.</summary>
public sealed class GameEventsPane : Pane
{
    private readonly List<GameEventItem> eventItems = [];

    /// <summary>The event on which the next showing opens, by one of its races.</summary>
    private (string EventId, int RaceSetId)? place;

    /// <summary>Where the player left the screen.</summary>
    private (string EventId, int RaceSetId)? lastPlace;

    /// <summary>Holds the title and the cards.</summary>
    public required Element mainGroup { get; init; }

    public required UI.Stack eventItemSlots { get; init; }

    /// <summary>Shown while the races are downloaded.</summary>
    public required Element workingGroup { get; init; }

    public required GameEventDetails detailsGroup { get; init; }

    private static GameEventsManager Manager => GameEventsManager.Instance;

    private static MenuControl Menu => MenuControl.instance!;

    public override void WillResume() => place = lastPlace;

    public override void WillShow()
    {
        base.WillShow();
        ShowCards();
        if (place is { } left && Manager.GetActiveEvents().FirstOrDefault(held => held.eventId == left.EventId && held.data != null) is { } known)
        {
            ShowDetails(known, left.RaceSetId);
        }
        place = null;
        ShowCurrentEvents();
        GameAnalytics.ReportFirstLiveOpsEnter();
        GameAnalytics.ReportLiveOpsEnter();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (detailsGroup.IsActive && Manager.GetActiveEvents().Contains(detailsGroup.currentEvent))
        {
            detailsGroup.Refresh();
        }
        else
        {
            ShowCards();
        }
    }

    /// <summary>The way back leads from an event to the cards first.</summary>
    public override bool CanHide() => !detailsGroup.IsActive;

    public override void PrepareToHide()
    {
        ShowCards();
        // A prize that was taken may have made room for the next event.
        ShowMain();
    }

    public void ShowDetailsForEvent(ActiveGameEvent gameEvent) => ShowDetails(gameEvent, gameEvent.GetDefaultRaceSetId());

    /// <summary>Lets the pane open on the event of a race, or else on the cards.</summary>
    public void OpenOn(EventRaceData? race) => place = race?.parent is { } set ? (set.id, set.raceSetId) : null;

    public override void WillHide()
    {
        base.WillHide();
        lastPlace = detailsGroup.IsActive ? (detailsGroup.currentEvent!.eventId, detailsGroup.currentRaceSetId) : null;
    }

    protected override void OnPause(bool isPaused)
    {
        // A message that is open leads out of the screen, and a download under way ends with its own.
        if (!isPaused && Manager.IsDataOld && !Manager.IsRefreshingData && !PopupManager.HasActivePopups())
        {
            ShowCurrentEvents();
        }
    }

    protected override void OnEnabled()
    {
        GameEventsManager.StatusChangedEvent.Add(Refresh);
        CarManager.CarsChangedEvent.Add(Refresh);
    }

    protected override void OnDisabled()
    {
        GameEventsManager.StatusChangedEvent.Remove(Refresh);
        CarManager.CarsChangedEvent.Remove(Refresh);
        // The download goes on without the screen, which no longer hears of its end.
        workingGroup.Object.SetActive(false);
    }

    private void ShowDetails(ActiveGameEvent gameEvent, int raceSetId)
    {
        mainGroup.Object.SetActive(false);
        detailsGroup.SetActive(true);
        detailsGroup.SetEvent(gameEvent, raceSetId);
    }

    /// <summary>What is known will do without a connection, but not for days with one.</summary>
    private void ShowCurrentEvents()
    {
        if (Manager.IsDataValid && !(Manager.IsDataOld && Connectivity.IsInternetConnected()))
        {
            ShowMain();
        }
        else
        {
            StartCoroutine(DownloadEventData());
        }
    }

    private IEnumerator DownloadEventData()
    {
        if (!Connectivity.IsInternetConnected())
        {
            PopupManager.CreateNoNetPopup(Leave);
            yield break;
        }
        workingGroup.Object.SetActive(true);
        Manager.RefreshData();
        yield return Wait.Until(() => !Manager.IsRefreshingData);
        workingGroup.Object.SetActive(false);
        if (Manager.IsDataValid)
        {
            ShowMain();
        }
        else
        {
            Log.Warning("Error downloading data, stopping");
            ShowErrorPopup();
        }
    }

    private static void ShowErrorPopup() => PopupManager.CreateInfoPopup(Leave, Leave, "", "liveops_popup_error");

    private void ShowMain()
    {
        Manager.StartAllCurrentEvents();
        var events = Manager.GetActiveEvents();
        if (events.All(held => held.IsScheduled))
        {
            ShowNoEventPopup(Manager.GetNextScheduledEvent());
        }
        else if (events.All(held => held.IsScheduled || held.data == null))
        {
            ShowErrorPopup();
        }
    }

    private static void ShowNoEventPopup(ActiveGameEvent? next)
    {
        var question = new Question("liveops_title", "liveops_unavailable", PopupButtonParams.Grey("popup_ok", Leave)) { OnClose = Leave };
        if (next != null)
        {
            var seconds = DateTimeUtils.GetSecondsBetweenDates(GameEngine.Clock.UtcNow, next.startDate);
            question = question with { Body = "liveops_inactive", BodyParameters = [LocalizationHelper.FormatWait(seconds)] };
        }
        PopupManager.Ask(question);
    }

    /// <summary>Goes back once, however many buttons of a popup ask for it.</summary>
    private static void Leave()
    {
        if (Menu.GetCurrentPaneType() == PaneType.GameEvents)
        {
            Menu.GoBack();
        }
    }

    private void ShowCards()
    {
        detailsGroup.SetActive(false);
        mainGroup.Object.SetActive(true);
        var events = Manager.GetActiveEvents().Where(held => held.data != null).ToArray();
        while (eventItems.Count < events.Length)
        {
            var item = GameEventItem.Create(this);
            eventItems.Add(item);
            eventItemSlots.Add(item.card);
        }
        for (var i = 0; i < eventItems.Count; i++)
        {
            eventItems[i].card.Object.SetActive(i < events.Length);
            if (i < events.Length)
            {
                eventItems[i].SetupEvent(events[i]);
            }
        }
    }
}
