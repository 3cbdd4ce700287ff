/*
 * Brings in what the start depends on from outside: remote configuration, the content check, the
 * feature switches, the version rule and the entry advertisement. The steps are coroutines that
 * wait until a fetcher reports ready and then copy its values into the game's managers.
 * InitKillswitchFetchers must come first, because the later steps read the two fetchers it
 * creates. The content check in turn needs the remote configuration, whose content version it
 * uses.
 */
using System.Collections;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.Ads;
using VortaRun.Game.Content;
using VortaRun.Game.GamesService;
using VortaRun.Game.LiveOps;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;
using VortaRun.Game.Versus;
using ZLT.Ads;

namespace VortaRun.Game.Core;

// What the start takes from outside: documents, configuration, content and advertisements. Every wait for them ends.
public sealed partial class Loader
{
    /// <summary>
    /// The two values of Remote.AgeTageValue that ask for the age here: the first during
    /// HandleRemoteConfig, the second just before the entry advertisement. With any other value
    /// neither step asks.
    /// </summary>
    private const int AskAgeWhileLoading = 1;
    private const int AskAgeBeforeAds = 2;

    private VersusKillswitchFetcher versusKillswitchFetcher = null!;
    private GameConfigFetcher gameConfigFetcher = null!;
    /// <summary>
    /// True from a successful TryShowEntry until AdClosed; ShowInterstitial waits on it.
    /// </summary>
    private bool showingAd;

    private static RemoteConfig Remote => RemoteConfig.Instance;

    /// <summary>
    /// Starts the downloads without waiting for them, so they run beside the other steps; the
    /// Handle methods wait for the results later.
    /// </summary>
    private void InitKillswitchFetchers()
    {
        versusKillswitchFetcher = CreationHelper.SpawnScriptInstance<VersusKillswitchFetcher>(Transform);
        if (versusKillswitchFetcher.CanDownload())
        {
            versusKillswitchFetcher.DownloadKillswitch();
        }

        gameConfigFetcher = CreationHelper.SpawnScriptInstance<GameConfigFetcher>(Transform);
        gameConfigFetcher.Init();
        gameConfigFetcher.Fetch();
    }

    private IEnumerator CreateRemoteInstance()
    {
        LogWithTime("First CreateRemoteInstance ");
        // Takes its time limit from the config fetcher, which must therefore exist already.
        Remote.StartFetch(gameConfigFetcher.remoteTimeout);
        yield return Wait.Until(() => Remote.IsReady);
    }

    private IEnumerator CreateContentController()
    {
        LogWithTime("first CreateContentController: ");
        ContentBundleController content = ContentBundleController.Instance;
        // Online the remote configuration names the content to check; offline the last saved name
        // is used.
        content.CheckContent(Connectivity.IsInternetConnected() ? Remote.ContentVersionValue : Remote.LastSavedContentName);
        yield return Wait.Until(() => content.isChecked);
    }

    private IEnumerator WaitForPrefs()
    {
        if (!GameServices.arePrefsReady)
        {
            LogWithTime("Waiting for prefs to be ready ");
            yield return LimitedWait.Until(() => GameServices.arePrefsReady);
        }

        LogWithTime("Prefs ready, waited: ");
    }

    private IEnumerator HandleRemoteConfig()
    {
        LogWithTime("Waiting for remote config: ");
        Remote.ApplyIAPPatches();
        // The age is asked before the delayed advertisement requests start, so those requests wait
        // for the player's answer.
        if (Remote.AgeTageValue == AskAgeWhileLoading)
        {
            yield return AgeGate.Pass();
        }

        AdManager.StartDelayedRequests();
        PlayerData.TrySetAbTestVariant(Remote.AbTestVar);
        LogWithTime("Finished waiting for remote config: ");
    }

    private IEnumerator HandleVersusKillswitch()
    {
        LogWithTime("Waiting for versus killswitch ");
        yield return Wait.Until(() => versusKillswitchFetcher.IsReady);
        // Must come before versusEnabled is read below, as it may still change the value.
        versusKillswitchFetcher.UpdateValueIfNecessary();
        VersusManager.Instance.modeEnabled = versusKillswitchFetcher.versusEnabled;
        MenuControl.instance?.RefreshTopBarVisibility();
        LogWithTime($"Versus killswitch handled: Versus enabled={versusKillswitchFetcher.versusEnabled} | ");
    }

    private IEnumerator HandleGameConfig()
    {
        LogWithTime("Waiting for game config ");
        yield return Wait.Until(() => gameConfigFetcher.IsReady);
        GameVars.xmasEnabled = gameConfigFetcher.xmasEnabled;
        MenuControl.instance?.RefreshTopBarVisibility();
        GameEventsManager.Instance.eventsEnabled = gameConfigFetcher.liveopsEnabled;
        GameEventsManager.Instance.eventsDisabledMessage = gameConfigFetcher.liveopsMessage;
        // Called once the switch and the message are set, so that the refresh works with the new
        // values.
        GameEventsManager.Instance.RefreshConfig();
        LogWithTime($"Game config handled: Xmas enabled: {gameConfigFetcher.xmasEnabled} | ");
    }

    /// <summary>Stops a version that the operators have withdrawn, if the player can get a newer one.</summary>
    private bool IsVersionTooOld()
    {
        // Records whether the check could be made at all: offline it is false and the version
        // passes.
        GameSessionInfo.wasVersionChecked = Connectivity.IsInternetConnected();
        if (!GameSessionInfo.wasVersionChecked
            || gameConfigFetcher.snuaConfig is not { } rules
            || rules.CanVersionContinue(VersionChecker.ApplicationVersion))
        {
            return false;
        }

        Log.Info("Detected invalid version, stopping loader");
        var popup = CreationHelper.SpawnLocal<ForceVersionPopup>(ForceVersionPopup.Path, Transform, new Vector3(0, 0, -10));
        // Without the popup the player would be left on a stopped loader with no way on, so the
        // start continues instead.
        if (popup == null)
        {
            Log.Warning("Error spawning popup, ignoring stop");
            return false;
        }

        popup.url = rules.GetStoreUrl()!;
        // Set back to false, so a stopped start does not count as checked.
        GameSessionInfo.wasVersionChecked = false;
        return true;
    }

    private IEnumerator WaitForInterstitialCache()
    {
        LogWithTime("Waiting for interstitial load ");
        Show(0.7f, textIndex: 3);
        yield return LimitedWait.Until(() => AdManager.IsInitFinished);
        Show(1, textIndex: 4);
        LogWithTime("Waiting for interstitial load finished ");
    }

    private IEnumerator ShowInterstitial()
    {
        LogWithTime($" Int ready: {AdManager.IsEntryReady} | Can show: {AdManager.CanShowEntryInterstitial} | ");
        // Leaves before the age question, so nobody is asked for an advertisement that cannot be
        // shown.
        if (!AdManager.CanShowEntryInterstitial)
        {
            yield break;
        }

        if (Remote.AgeTageValue == AskAgeBeforeAds)
        {
            yield return AgeGate.Pass();
        }

        // Added before the advertisement opens and removed on the way out, also when none was
        // shown, so that no handler is left behind on the event.
        AdManager.InterstitialDismissedEvent.Add(AdClosed);
        showingAd = AdManager.TryShowEntry();
        if (showingAd)
        {
            LogWithTime("Waiting for interstitial close ");
            yield return LimitedWait.Until(() => !showingAd);
            LogWithTime("Waiting for interstitial close finished ");
        }

        AdManager.InterstitialDismissedEvent.Remove(AdClosed);
    }

    private void AdClosed() => showingAd = false;
}
