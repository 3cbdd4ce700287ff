/*
 * Pauses and resumes the race and passes the ways out of it on to the race control. The back key
 * leads to PauseAction or ResumeAction, unless a loader is present or input is off.
 */
using VortaRun.Engine;

namespace VortaRun.Game.RaceScene;

// Pausing, and what the back key does.
public sealed partial class RaceUI
{
    public void PauseAction()
    {
        if (control.CanPause())
        {
            control.Pause();
            ShowPause();
        }
        else if (control.IsMultiplayerRace() && !noPause.IsActive)
        {
            noPause.SetActive(true);
            Invoke(HideNoPause, NoPauseTime);
        }
    }

    public void ResumeAction()
    {
        if (pauseWindow.TryClose())
        {
            control.Unpause();
        }
    }

    public void QuitAction() => control.QuitToMain();

    public void QuitToShop() => control.QuitToShop();

    public void Restart() => control.RestartRace();

    public void LoadMenu() => control.LoadMenu();

    public void EscapeButtonAction()
    {
        // While a loader exists it takes the key for itself: it is hidden once loaded, and before
        // that the press does nothing.
        if (RaceLoader.instance is { } loader)
        {
            if (loader.isLoaded)
            {
                loader.Hide();
            }
            return;
        }
        if (!input.IsActive())
        {
            return;
        }
        if (control.isPaused)
        {
            ResumeAction();
        }
        else
        {
            PauseAction();
        }
    }

    public void ShowPause() => pauseWindow.SetActive(true);

    private void HideNoPause() => noPause.SetActive(false);
}
