/*
 * Runs the opening sequence of the menu scene as a coroutine, from the wait for global set-up to
 * the first pane on screen. StartedRoutine picks the top bar, initializes the panes, lets
 * StackFirstPanes fill paneStack from a pending race or the daily reward, and hands over to
 * ShowTopPane. The name window, the release of input and the starting offer come after that.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.Garage;
using VortaRun.Game.LiveOps;
using VortaRun.Game.RaceScene;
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
        // With versus on, newBar is switched on and oldBar off, otherwise the reverse; just the
        // one in use is initialized, while both take the Xmas flag.
        var isVersusOn = VersusManager.Instance.modeEnabled;
        newBar?.Toggle(isVersusOn);
        oldBar?.Toggle(!isVersusOn);
        (isVersusOn ? newBar : oldBar)?.Init();
        newBar?.SetXmas(GameVars.xmasEnabled);
        oldBar?.SetXmas(GameVars.xmasEnabled);
    }

    protected override IEnumerator StartedRoutine()
    {
        if (!Global.Initialized)
        {
            yield return Global.EnsureInitialized();
        }
        TutorialManager.Instance.ResetPane();
        RefreshTopBarVisibility();
        foreach (var pane in panes.Values)
        {
            pane.Init();
        }
        DeliveryWindow.instance = deliveryWindow;
        // Has to precede ShowTopPane, which shows the last entry of paneStack and does nothing
        // when the stack is empty.
        StackFirstPanes();
        PromotionManager.Instance.DecrementStarterPackCounter();
        SpecialOfferController.Instance.MenuStarted();
        EscapeButtonHandler.Register(this);
        ShowTopPane();
        mainShowcase?.ForceSetActive(false);
        specialShowcase?.ForceSetActive(false);
        GameEngine.Time.TargetFrameRate = MenuFrameRate;
        if (TutorialManager.Instance.Step == TutorialStep.ChooseName)
        {
            initialNameWindow?.Show();
        }
        // Without a Loader the block on input is lifted here after 0.25 seconds; with one, this
        // routine leaves it in place.
        if (Loader.instance == null)
        {
            Invoke(LetInputIn, LoaderGracePeriod);
        }
        // Cleared only after StackFirstPanes has read it; earlier, the daily reward would not open
        // even on the first visit.
        Process.Value.IsFirstMenuEntry = false;
        loadingSavingToGoogle?.Init();
        RemoteConfig.Instance.CheckStartingOffer();
        if (RemoteConfig.Instance.StartingOfferMilesoneVar == StartOfferShowCases.START_LOL)
        {
            ShowStartingOffer();
        }
        WillCompleteRace();
        WillCompleteRaceVipCheck();
    }

    /// <summary>The main pane lies at the bottom; above it may lie what a race led to, or on the first visit a reward of the day.</summary>
    private void StackFirstPanes()
    {
        if (mainPane != null)
        {
            paneStack.Push(mainPane);
        }
        if (Race.current is { isApplied: false } race)
        {
            StartFromRaceResults(race);
            return;
        }
        // Reached with no race or with one already applied; an unapplied race returns above and
        // skips the daily reward.
        Race.current = null;
        var rewards = DailyRewardsManager.Instance;
        if (Process.Value.IsFirstMenuEntry && dailyVevarozirediz != null && rewards.ShouldRedirectToPane())
        {
            rewards.hasRedirectedThisSession = true;
            paneStack.Push(dailyVevarozirediz);
        }
    }

    private void LetInputIn() => InputSuppressedByLoader = false;
}
