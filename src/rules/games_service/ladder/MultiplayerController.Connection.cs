/*
 * Reacts to changes of connection, sign-in and unlocked tiers by starting or stopping the
 * leaderboard downloads and by asking the player about it. ConnectionState marks a question as
 * due, and ConnectionStatePopup puts it once the menu is free. Agreeing to go back leads through
 * SwitchBackToMultiplayer to ContinueSwitchToMultiplayer, which PlayerAuthenticated also calls.
 */
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.UI;

namespace VortaRun.Game.GamesService;

// Other players come and go with the sign-in and the connection.
public sealed partial class MultiplayerController
{
    private bool hasCheckedSavedData;
    /// <summary>
    /// Set on each connection change and kept until ConnectionStatePopup can act on it, so a change
    /// during a race is dealt with by a later call in the menu.
    /// </summary>
    private bool showConnectionPopup;

    /// <summary>Raised when there may be other people to race against than before, or none any more.</summary>
    public static GameEvent RivalsChangedEvent { get; } = new();

    private static bool IsInMenu => GameEngine.Scenes.ActiveName == SceneNames.Menu;

    /// <summary>Tells the player once in the menu that the connection has gone, and offers to go back when it has returned.</summary>
    public static void ConnectionStatePopup()
    {
        if (instance is not { showConnectionPopup: true } controller
            || !IsInMenu
            || IMenu.Current.IsAsking
            || !TutorialManager.Instance.IsDone)
        {
            return;
        }
        // Cleared before the connection is looked at, so one change brings at most one question.
        // Only the present state counts: a loss that is over before the menu opens goes
        // unmentioned.
        controller.showConnectionPopup = false;
        if (!Connectivity.IsInternetConnected())
        {
            // Further losses stay silent until SwitchBackToMultiplayer resets the flag.
            if (!lostConnectionInThisSession)
            {
                lostConnectionInThisSession = true;
                Ask("fork_no_internet", RivalsChangedEvent.Fire, PopupButtonParams.Green("popup_ok", RivalsChangedEvent.Fire));
            }
        }
        else if (lostConnectionInThisSession && !declinedMultiplayer)
        {
            Ask(
                "fork_internet_back",
                DontSwitchBackToMultiplayer,
                PopupButtonParams.Orange("popup_no", DontSwitchBackToMultiplayer),
                PopupButtonParams.Green("popup_yes", SwitchBackToMultiplayer));
        }
    }

    /// <summary>Lets the player meet other people again, after a sign-in if need be.</summary>
    public static void SwitchBackToMultiplayer()
    {
        if (!Connectivity.IsInternetConnected() || !IsInMenu)
        {
            return;
        }
        lostConnectionInThisSession = false;
        if (GameServices.IsPlayerAuthenticated)
        {
            instance?.ContinueSwitchToMultiplayer();
        }
        else
        {
            GameServices.AuthenticatePlayer(silent: false);
        }
    }

    /// <summary>
    /// Serves both the no button and closing the window; while it is set, a returning connection
    /// raises no question.
    /// </summary>
    private static void DontSwitchBackToMultiplayer() => declinedMultiplayer = true;

    private static void Ask(string bodyId, Action closeAction, params PopupButtonParams[] answers) =>
        IMenu.Current.Ask(new Question("", bodyId, answers) { OnClose = closeAction });

    private void ConnectionState(bool isConnected)
    {
        Log.Info($"{logTag}ConnectionState: {isConnected}");
        showConnectionPopup = true;
        if (!isConnected)
        {
            // Also resets isForcingReload, which would otherwise make GetAllDataForTier turn down
            // the next request.
            StopLoading();
        }
        ConnectionStatePopup();
    }

    private void PlayerAuthenticated()
    {
        Log.Info(logTag + "PlayerAuthenticated");
        ContinueSwitchToMultiplayer();
    }

    private void ContinueSwitchToMultiplayer()
    {
        // Saved data is checked once per controller, ahead of the fetch, because Request skips
        // boards that have saved data.
        if (!hasCheckedSavedData)
        {
            hasCheckedSavedData = true;
            MultiplayerPlayerData.CheckSavedData();
        }
        GetAllDataForTier(forceReload: false, lockDataIncrease: false);
        RivalsChangedEvent.Fire();
    }

    private void TierUnlocked(int tier)
    {
        if (CanUseMultiplayer())
        {
            // Goes through all unlocked tiers, but without a forced reload only boards neither
            // saved nor pending are queued.
            GetAllDataForTier(forceReload: false, lockDataIncrease: false);
        }
    }
}
