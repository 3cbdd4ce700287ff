using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Game.Backend;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.UI;
using ZLT.Localization;

namespace VortaRun.Game.Versus;

/// <summary>The screen on which the player looks for an opponent among other players, in one tier at a time.</summary>
public sealed partial class VersusPane : Pane
{
    private readonly List<VersusReplayItem> replayItems = [];

    /// <summary>The pane is shown and may put its car into the information bar.</summary>
    private bool canUpdateBarCar;

    /// <summary>The tier that is shown; set before the pane opens.</summary>
    public int tier = 1;

    public required Element mainGroup { get; init; }

    public required Element replaysLoadingGroup { get; init; }

    public required Element replayGroup { get; init; }

    public required Element replayListGroup { get; init; }

    public required Element noReplayGroup { get; init; }

    /// <summary>Carries the cards of the opponents.</summary>
    public required Stack replayItemList { get; init; }

    public required Element noCarOverlay { get; init; }

    public required TMProLocalizedLabel noCarLabel { get; init; }

    public required Element noNetOverlay { get; init; }

    /// <summary>Lies behind everything.</summary>
    public required Picture tierTown { get; init; }

    /// <summary>The plate of the tier beside the heading.</summary>
    public required Picture tierSign { get; init; }

    public required VersusBetWindow betChooseGroup { get; init; }

    public required VersusLeaderboardWindow leaderboardGroup { get; init; }

    public required VersusStreakDisplay streakDisplay { get; init; }

    /// <summary>Asks the player to connect to the social network.</summary>
    public required VersusLoginWindow fbWindow { get; init; }

    /// <summary>Stands while the player is being logged in.</summary>
    public required VersusLoginWindow loadingWindow { get; init; }

    private static VersusManager Versus => VersusManager.Instance;

    private static PlayFabManager Backend => PlayFabManager.Instance;

    private static MenuControl Menu => MenuControl.instance!;

    /// <summary>False again once a race is agreed on, while the screen changes.</summary>
    private bool IsBargaining => betChooseGroup.IsActive() && !Menu.IsPreparingForSceneChange;

    public override void WillShow()
    {
        base.WillShow();
        Log.Info($"Entering versus for tier: {tier}");
        canUpdateBarCar = true;
        loadingWindow.Hide();
        fbWindow.Hide();
        ShowMain();
        if (GetPlayerCar() == null)
        {
            SetDefaultCar();
        }
        GetNewReplays();
        Refresh();
        if (!SocialMedia.FBIsLoggedIn)
        {
            fbWindow.ShowWithReward();
        }
        else if (!Backend.IsLoggedIn || !IsFBDataConditionSatisfied())
        {
            StartCoroutine(LoginForVersus);
        }
    }

    public override void Refresh()
    {
        base.Refresh();
        if (!canUpdateBarCar)
        {
            return;
        }
        (tierTown.Sprite, tierSign.Sprite) = (MapTown.GetPicture(tier), MenuSprites.Instance.GetTierIcon(tier));
        RefreshCar();
        RefreshStreak();
        RefreshReplays();
        if (betChooseGroup.IsActive())
        {
            betChooseGroup.Refresh();
        }
        if (leaderboardGroup.IsActive())
        {
            leaderboardGroup.Refresh();
        }
        Reinvoke(Refresh, Math.Max(1, Versus.DailyStreakRemainingSeconds));
    }

    public override void WillHide()
    {
        base.WillHide();
        canUpdateBarCar = false;
        InfoBar.instance?.ResetCar();
        Versus.StopSearchingForReplays();
        Versus.ClearReplays();
        replayItems.ForEach(static item => item.StopPicture());
    }

    public override bool CanHide() =>
        base.CanHide() && !betChooseGroup.IsActive() && !leaderboardGroup.IsActive() && !loadingWindow.IsActive() && !fbWindow.IsActive();

    public override void PrepareToHide()
    {
        base.PrepareToHide();
        if (betChooseGroup.IsActive())
        {
            betChooseGroup.CancelBetting(VersusBetWindow.BetCancelReason.Other);
        }
        if (leaderboardGroup.IsActive())
        {
            ShowMain();
        }
        if (fbWindow.IsActive())
        {
            CancelFBLoginAction();
        }
    }

    public override void WillChangeScene()
    {
        base.WillChangeScene();
        Versus.StopSearchingForReplays();
        Versus.ClearReplays();
    }

    public void ShowMain()
    {
        mainGroup.Object.SetActive(true);
        betChooseGroup.Hide();
        leaderboardGroup.Hide();
    }

    public void ShowLeaderboardsAction()
    {
        mainGroup.Object.SetActive(false);
        leaderboardGroup.Show(tier);
    }

    /// <summary>Brings the opponents back when a leaderboard can't be had.</summary>
    public void GettingLeaderboardPlayersFailed()
    {
        ShowMain();
        PopupManager.CreateNoNetPopup(null);
    }

    protected override void OnEnabled()
    {
        AppStateEventDispatcher.WillResume.Add(AppWillResume);
        Connectivity.networkStateChange.Add(InternetStateChanged);
    }

    protected override void OnDisabled()
    {
        AppStateEventDispatcher.WillResume.Remove(AppWillResume);
        Connectivity.networkStateChange.Remove(InternetStateChanged);
    }

    private void RefreshStreak()
    {
        streakDisplay.RefreshForTier(tier);
        // What the search brings would cut the animation short.
        if (Versus.HasPendingStreak(tier) && !Versus.searchingForReplays)
        {
            streakDisplay.AnimateForNext(Versus.GetPendingStreak(tier), Versus.GetStreakMax(tier) - 1);
            Versus.MarkPendingStreakAsShown(tier);
        }
    }

    private void AppWillResume()
    {
        if (IsBargaining)
        {
            Log.Warning("Player came back during betting, cancelling");
            betChooseGroup.CancelBetting(VersusBetWindow.BetCancelReason.Timeout);
        }
    }

    private void InternetStateChanged(bool enabled)
    {
        if (Menu.IsPreparingForSceneChange)
        {
            return;
        }
        if (enabled)
        {
            GetNewReplays();
            Refresh();
            return;
        }
        Log.Warning("Connection lost");
        if (IsBargaining)
        {
            betChooseGroup.CancelBetting(VersusBetWindow.BetCancelReason.ConnectionLost);
        }
        else
        {
            Refresh();
        }
    }
}
