/*
 * Loads and shows the leaderboard of one tier for a chosen period. Show or a tab leads to
 * SetTimeframe, which sends a request and shows the busy sign; the answer comes back through
 * PlayersReceived to ShowPlayers, or the wait ends in WaitingForPlayersTimedOut, which tells
 * parent. The fields isWaitingForPlayers and request decide whether an answer still counts.
 * Refresh derives the visible parts from the state and must follow its changes.
 */
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The leaderboards of a tier's versus points: of all time, of the week, and of the week before.</summary>
public sealed class VersusLeaderboardWindow : Window
{
    private const float LongestWait = 5;
    private const int UsualTopCount = 3;

    /// <summary>
    /// Grows to the longest board shown so far; rows that aren't needed are hidden and reused
    /// later.
    /// </summary>
    private readonly List<VersusLeaderboardItem> leaderboardItems = [];
    private bool isWaitingForPlayers;
    /// <summary>
    /// Number of the latest request, by which answers to earlier ones are recognised.
    /// </summary>
    private int request;

    /// <summary>Told when a board can't be had.</summary>
    public VersusPane parent = null!;

    public required Tab[] timeframeButtons { get; init; }

    public required Element loadingGroup { get; init; }

    public required ScrollFrame loadedGroup { get; init; }

    public required Element emptyGroup { get; init; }

    /// <summary>Carries the rows.</summary>
    public required Stack leaderboardItemParent { get; init; }

    /// <summary>Sets the best players apart from those around the player.</summary>
    public required Element gap { get; init; }

    /// <summary>The period that a board covers.</summary>
    public enum Timeframe
    {
        /// <summary>
        /// The value before the first request; it selects no tab.
        /// </summary>
        None = 0,
        Global = 1,
        CurrentWeek = 2,
        LastWeek = 3,
    }

    public int tier { get; private set; } = 1;

    public Timeframe currentTimeframe { get; private set; }

    public IReadOnlyList<VersusLeaderboardPlayer> players { get; private set; } = [];

    /// <summary>Opens the boards of a tier on this week's.</summary>
    public void Show(int tier)
    {
        this.tier = tier;
        timeframeButtons[^1].Object.SetActive(VersusManager.Instance.previousWeekLeaderboardEnabled);
        Show();
        // Forced, because the tier may have changed while the period is the same.
        SetTimeframe(Timeframe.CurrentWeek, forceRequest: true);
    }

    public override void Hide()
    {
        base.Hide();
        // Otherwise the time limit could still report a failure to parent after the window has
        // closed.
        StopWaitingForPlayers();
    }

    public void TimeframeGlobalAction() => SetTimeframe(Timeframe.Global, forceRequest: false);

    public void TimeframeCurrentAction() => SetTimeframe(Timeframe.CurrentWeek, forceRequest: false);

    public void TimeframeLastAction() => SetTimeframe(Timeframe.LastWeek, forceRequest: false);

    public void SetTimeframe(Timeframe timeframe, bool forceRequest)
    {
        // Pressing the selected tab does nothing while its players are shown. If the list is
        // empty, which includes the time of waiting, it asks again and restarts the wait.
        if (forceRequest || timeframe != currentTimeframe || players.Count == 0)
        {
            currentTimeframe = timeframe;
            RequestPlayers();
            Refresh();
        }
    }

    /// <summary>Shows a board, whatever else was asked for.</summary>
    public void ShowPlayers(IReadOnlyList<VersusLeaderboardPlayer> received)
    {
        // Has to precede Refresh, which would show the busy sign instead of the list. It also
        // makes an answer that is still on its way count as too late.
        StopWaitingForPlayers();
        players = received;
        Refresh();
        loadedGroup.ScrollToStart();
    }

    public void Refresh()
    {
        for (var i = 0; i < timeframeButtons.Length; i++)
        {
            timeframeButtons[i].State = i + 1 == (int)currentTimeframe ? TabState.Selected : TabState.Normal;
        }
        // The three conditions exclude each other, so one of busy sign, list and empty text is
        // visible at a time.
        loadingGroup.Object.SetActive(isWaitingForPlayers);
        loadedGroup.Object.SetActive(!isWaitingForPlayers && players.Count > 0);
        emptyGroup.Object.SetActive(!isWaitingForPlayers && players.Count == 0);
        RefreshLeaderboardItems();
    }

    private void RequestPlayers()
    {
        players = [];
        isWaitingForPlayers = true;
        Reinvoke(WaitingForPlayersTimedOut, LongestWait);
        // A copy for the callback below, which must compare the number of its own request and not
        // the latest. If all time is request 1 and last week request 2, an answer to 1 that
        // arrives later is dropped. All state is set before the call, so even an immediate answer
        // finds it ready.
        var own = ++request;
        void Received(bool success, List<VersusLeaderboardPlayer> received) => PlayersReceived(own, success, received);
        if (currentTimeframe is Timeframe.CurrentWeek or Timeframe.LastWeek)
        {
            VersusManager.Instance.GetResettableLeaderboardPlayers(tier, currentTimeframe == Timeframe.CurrentWeek, Received);
        }
        else
        {
            VersusManager.Instance.GetGlobalLeaderboardPlayers(tier, Received);
        }
    }

    /// <summary>Takes the board that is waited for; every other answer has come too late.</summary>
    private void PlayersReceived(int answered, bool success, List<VersusLeaderboardPlayer> received)
    {
        // The first test drops answers after a timeout, a closing or another board; the second
        // drops those to an older request while a newer one is waited for.
        if (!isWaitingForPlayers || answered != request)
        {
            return;
        }
        if (!success)
        {
            // A failed answer ends the wait just as the time limit does.
            WaitingForPlayersTimedOut();
            return;
        }
        ShowPlayers(received);
    }

    private void StopWaitingForPlayers()
    {
        CancelInvoke(WaitingForPlayersTimedOut);
        isWaitingForPlayers = false;
    }

    private void WaitingForPlayersTimedOut()
    {
        StopWaitingForPlayers();
        parent.GettingLeaderboardPlayersFailed();
    }

    private void RefreshLeaderboardItems()
    {
        while (leaderboardItems.Count < players.Count)
        {
            leaderboardItems.Add(VersusLeaderboardItem.Create());
            leaderboardItemParent.Add(leaderboardItems[^1].GetComponent<Element>()!);
        }
        for (var i = 0; i < leaderboardItems.Count; i++)
        {
            // After a board of 20, one of 5 leaves 15 rows hidden.
            leaderboardItems[i].Object.SetActive(i < players.Count);
            if (i < players.Count)
            {
                leaderboardItems[i].Set(players[i]);
            }
        }
        // Rows and gap share one parent, so index 3 puts the gap behind the rows 0 to 2. This is
        // done after the new rows have been added, since they count as siblings too.
        gap.Transform.SiblingIndex = VersusManager.Instance.GetLeaderboardData(tier)?.displayPlayersTopCount ?? UsualTopCount;
    }
}
