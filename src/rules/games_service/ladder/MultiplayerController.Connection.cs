using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.UI;

namespace VortaRun.Game.GamesService;

// Other players come and go with the sign-in and the connection.
public sealed partial class MultiplayerController
{
    private bool hasCheckedSavedData;
    private bool showConnectionPopup;

    private static bool IsInMenu => GameEngine.Scenes.ActiveName == SceneNames.Menu;

    /// <summary>Tells the player once in the menu that the connection has gone, and offers to go back when it has returned.</summary>
    public static void ConnectionStatePopup()
    {
        if (instance is not { showConnectionPopup: true } controller
            || !IsInMenu
            || PopupManager.HasActivePopups()
            || !TutorialManager.Instance.IsDone)
        {
            return;
        }
        controller.showConnectionPopup = false;
        if (!Connectivity.IsInternetConnected())
        {
            if (!lostConnectionInThisSession)
            {
                lostConnectionInThisSession = true;
                Ask("fork_no_internet", RefreshMenuMap, Green("popup_ok", RefreshMenuMap));
            }
        }
        else if (lostConnectionInThisSession && !declinedMultiplayer)
        {
            Ask(
                "fork_internet_back",
                DontSwitchBackToMultiplayer,
                new PopupButtonParams(PopupButtonVariant.Orange, DontSwitchBackToMultiplayer, closeOnPress: true, "popup_no"),
                Green("popup_yes", SwitchBackToMultiplayer));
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

    private static void DontSwitchBackToMultiplayer() => declinedMultiplayer = true;

    private static void Ask(string bodyId, Action closeAction, params PopupButtonParams[] buttons)
    {
        var popup = PopupManager.GetCleanPopup();
        popup.Init(closeAction);
        popup.HideLabel();
        popup.SetBody(bodyId);
        popup.SetButtons(buttons);
    }

    private static PopupButtonParams Green(string labelId, Action action) =>
        new(PopupButtonVariant.Green, action, closeOnPress: true, labelId);

    private static void RefreshMenuMap() => (MenuControl.instance?.mapPane as MapPane)?.RefreshMultiplayerStatus();

    private void ConnectionState(bool isConnected)
    {
        Log.Info($"{logTag}ConnectionState: {isConnected}");
        showConnectionPopup = true;
        if (!isConnected)
        {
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
        if (!hasCheckedSavedData)
        {
            hasCheckedSavedData = true;
            MultiplayerPlayerData.CheckSavedData();
        }
        GetAllDataForTier(forceReload: false, lockDataIncrease: false);
        RefreshMenuMap();
    }

    private void TierUnlocked(int tier)
    {
        if (CanUseMultiplayer())
        {
            GetAllDataForTier(forceReload: false, lockDataIncrease: false);
        }
    }
}
