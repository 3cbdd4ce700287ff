using System.Collections;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.Simulation;
using VortaRun.UI;
using ZLT.ProjectPluginParameters;

namespace VortaRun.Game;

/// <summary>Slides in over the map and compares the best times of the player's friends in the tier shown there.</summary>
public sealed class LeaderboardsPane : Component, IEscapeBackable
{
    private const string AppPageKey = "games_service_app_url";
    private const float SlideTime = 1;

    private readonly List<LeaderboardsItemDisplay> rows = [];
    private int currentTier = 1;
    private RaceDistance raceDistance;
    private Tween? slide;

    /// <summary>Dims the map while the panel is open; a touch on it closes the panel.</summary>
    public required Element tapAnywhereToCloseButton { get; init; }

    /// <summary>The tab that stays at the screen's edge.</summary>
    public required Element OpenCloseButton { get; init; }

    /// <summary>The panel with its tab.</summary>
    public required Element body { get; init; }

    public required LeaderboardsPlayerInfo playerInfo { get; init; }

    public required Tab quarterButton { get; init; }

    public required Tab halfButton { get; init; }

    public required ScrollFrame scrollList { get; init; }

    public required Group rowParent { get; init; }

    public required Element loadingSpinner { get; init; }

    /// <summary>How far the closed panel lies beyond the screen's edge.</summary>
    public required float closedWay { get; init; }

    public bool isOpen { get; private set; }

    /// <summary>The people shown, in the order of their times.</summary>
    public IReadOnlyList<LeaderboardsUser> shown { get; private set; } = [];

    /// <summary>Follows the map to another tier; the times of a locked one are nobody's business yet.</summary>
    public void SetTier(int tier)
    {
        currentTier = tier;
        OpenCloseButton.Object.SetActive(tier <= RaceManager.Instance.UnlockedTier);
    }

    public void ButtonAction()
    {
        if (isOpen)
        {
            Close();
        }
        else
        {
            Open();
        }
    }

    public void QuorterDistanceAction() => ShowDistance(RaceDistance.Quarter);

    public void HalfDistanceAction() => ShowDistance(RaceDistance.Half);

    /// <summary>Friends are made in the games service's own app.</summary>
    public void AddFriendAction()
    {
        if (ParameterManager.Instance.Find(AppPageKey) is { } address)
        {
            GameEngine.Pages.Open(address);
        }
    }

    public void Close()
    {
        SetOpen(false);
        Slide(closedWay);
    }

    public void EscapeButtonAction() => Close();

    protected override void OnCreated()
    {
        body.Slide = new(closedWay, 0);
        Object.SetActive(RemoteConfig.Instance.CustomUILeaderboards && Connectivity.IsInternetConnected());
    }

    /// <summary>Whoever leaves the map finds it uncovered afterwards.</summary>
    protected override void OnDisabled()
    {
        if (isOpen)
        {
            SetOpen(false);
            slide?.Kill();
            body.Slide = new(closedWay, 0);
        }
    }

    private void Open()
    {
        SetOpen(true);
        Slide(0);
        Analytics.ReportEvent("tier_leaderboards_show");
        Refresh();
    }

    /// <summary>The open panel takes the back key before the map does.</summary>
    private void SetOpen(bool isOpen)
    {
        this.isOpen = isOpen;
        tapAnywhereToCloseButton.Object.SetActive(isOpen);
        if (isOpen)
        {
            EscapeButtonHandler.Register(this);
        }
        else
        {
            EscapeButtonHandler.Deregister(this);
        }
    }

    private void Slide(float target)
    {
        slide?.Kill();
        slide = Tweens.Run(body.Slide.X, target, SlideTime, way => body.Slide = new(way, 0)).With(Ease.OutCubic).OwnedBy(this);
    }

    private void ShowDistance(RaceDistance distance)
    {
        raceDistance = distance;
        Refresh();
    }

    /// <summary>Asks anew; answers to an earlier question are not waited for any more.</summary>
    private void Refresh()
    {
        playerInfo.Refresh(currentTier);
        (quarterButton.State, halfButton.State) = raceDistance == RaceDistance.Quarter
            ? (TabState.Selected, TabState.Normal)
            : (TabState.Normal, TabState.Selected);
        loadingSpinner.Object.SetActive(true);
        scrollList.Object.SetActive(false);
        RestartCoroutine(LoadGPGSData);
    }

    private IEnumerator LoadGPGSData()
    {
        // The map may turn to another tier before the answers come.
        var (tier, distance) = (currentTier, raceDistance);
        var known = LeaderboardsUsers.Load(tier, distance);
        var friends = Hosted.Games.LoadFriends();
        yield return friends;
        if (friends.IsSuccess && friends.Value.Count > 0)
        {
            if (friends.Value.Count > 1)
            {
                Analytics.ReportEvent("leaderboards_more_friends");
            }
            var board = GameServices.GetLeaderboardBasedOnTierAndDistance(tier, distance);
            var scores = Hosted.Games.LoadScores(new BoardQuery($"{board}") { FriendsOnly = true, ThisWeekOnly = true });
            yield return scores;
            if (scores.IsSuccess)
            {
                known.Update(friends.Value, scores.Value.Scores);
            }
        }
        if (tier == currentTier)
        {
            SpawnList(known.users);
        }
    }

    private void SpawnList(List<LeaderboardsUser> users)
    {
        shown = [.. users.OrderBy(user => user.score)];
        while (rows.Count < shown.Count)
        {
            rows.Add(LeaderboardsItemDisplay.Create());
            rowParent.Add(rows[^1].GetComponent<Element>()!);
        }
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].Object.SetActive(i < shown.Count);
            if (i < shown.Count)
            {
                shown[i].rank = i + 1;
                rows[i].Setup(shown[i]);
            }
        }
        loadingSpinner.Object.SetActive(false);
        scrollList.Object.SetActive(true);
        scrollList.ScrollToStart();
    }
}
