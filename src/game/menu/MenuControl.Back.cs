/*
 * Answers the back key and runs the quit question. The key is passed on to GoBack only while input
 * is enabled and the tutorial permits it; a confirmed quit saves before it asks the engine to
 * stop.
 */
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.GamesService;

namespace VortaRun.Game.UI;

// The back key and the way out of the game.
public sealed partial class MenuControl
{
    public void EscapeButtonAction()
    {
        if (InputEnabled && !TutorialManager.Instance.IsActionRestricted("escape"))
        {
            GoBack();
        }
    }

    public void QuitConfirmedAction()
    {
        GameAnalytics.AppWillQuit();
        TutorialManager.Instance.AppWillQuit();
        GoBack();
        MultiplayerController.declinedMultiplayer = false;
        MultiplayerController.lostConnectionInThisSession = false;
        SaveManager.Instance.ForceSave();
        GameEngine.RequestQuit();
    }

    public void QuitCancelledAction() => quitConfirmPopup?.SetActive(false);

    private void ToggleQuitPopup()
    {
        if (quitConfirmPopup is not { } popup)
        {
            return;
        }
        // Read before the toggle, so the camera shakes when the popup opens and not when it
        // closes.
        if (!popup.IsActive)
        {
            mainCam?.GetComponent<CameraShaker>()?.ShakeShake();
        }
        popup.SetActive(!popup.IsActive);
    }
}
