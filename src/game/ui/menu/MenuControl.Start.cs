/*
 * Runs the start of the menu scene as a coroutine: it waits for the global set-up, prepares the
 * top bar and the panes, and then opens the main pane. The order matters, since the managers are
 * used right after the wait and each pane is initialised before one is shown. Taking part in
 * escape handling and letting input in come after that.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.Garage;
using VortaRun.Game.RaceSim;
using VortaRun.Game.Store;
using VortaRun.Game.Versus;

namespace VortaRun.Game.UI;

// What happens each time the menu scene opens.
public sealed partial class MenuControl
{
    private const float LoaderGracePeriod = 0.25f;
    private const int MenuFrameRate = 60;

    /// <summary>Puts the bar of the player's kind of game to use.</summary>
    public void RefreshTopBarVisibility()
    {
        var isVersusOn = VersusManager.Instance.modeEnabled;
        newBar?.Toggle(isVersusOn);
        // Only the bar in use is initialised further on, while the Christmas look is set on both.
        oldBar?.Toggle(!isVersusOn);
        (isVersusOn ? newBar : oldBar)?.Init();
        newBar?.SetXmas(GameVars.xmasEnabled);
        oldBar?.SetXmas(GameVars.xmasEnabled);
    }

    protected override IEnumerator StartedRoutine()
    {
        // Starts the set-up itself if nothing has completed it yet; everything below depends on
        // it.
        if (!Global.Initialized)
        {
            StartCoroutine(Global.InitCoroutine());
            yield return Wait.Until(() => Global.Initialized);
        }
        TutorialManager.Instance.ResetPane();
        RefreshTopBarVisibility();
        foreach (var pane in panes.Values)
        {
            pane.Init();
        }
        DeliveryWindow.instance = deliveryWindow;
        OpenFirstPanes();
        PromotionManager.Instance.DecrementStarterPackCounter();
        EscapeButtonHandler.Register(this);
        mainShowcase?.ForceSetActive(false);
        specialShowcase?.ForceSetActive(false);
        GameEngine.Time.TargetFrameRate = MenuFrameRate;
        if (TutorialManager.Instance.Step == TutorialStep.ChooseName)
        {
            initialNameWindow?.Show();
        }
        // Cleared only near the end, so the steps above still run with the earlier value.
        Process.Value.IsFirstMenuEntry = false;
        // Without a loader the suppression of input is lifted here after 0.25 seconds; with one,
        // this routine leaves the flag alone.
        if (Loader.instance == null)
        {
            Invoke(LetInputIn, LoaderGracePeriod);
        }
    }

    private void OpenFirstPanes()
    {
        if (mainPane == null)
        {
            return;
        }
        paneStack.Push(mainPane);
        ShowTopPane();
    }

    private void LetInputIn() => InputSuppressedByLoader = false;
}
