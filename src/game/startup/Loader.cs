/*
 * Runs the start of the game as one coroutine: it fetches the remote settings, prepares the global
 * services, loads the menu scene behind the progress bar, and finally removes itself. Load fixes
 * the order, and each step may rely on those before it. In the meantime saving and menu input are
 * suppressed; Autodestroy releases both, and only a start that gets that far is counted as passed.
 * The loader persists, so the coroutine survives the change to the menu scene.
 */
using System.Collections;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;
using ZLT.Ads;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Takes the game from its first scene to the menu, behind a progress bar; saving and menu input wait until then.</summary>
public sealed class Loader : Component
{
    /// <summary>
    /// One more than the highest textIndex given to Show, which is 4; a new step with a higher
    /// index needs this raised too.
    /// </summary>
    private const int ShownTexts = 5;

    private static readonly PerRun<Loader?> Live = new(() => null);
    private static readonly PerRun<int> Passes = new(() => 0);

    private static readonly SystemLanguage[] noLoadingStringLanguages =
    [
        SystemLanguage.ChineseSimplified,
        SystemLanguage.ChineseTraditional,
        SystemLanguage.Chinese,
        SystemLanguage.Japanese,
        SystemLanguage.Korean,
        SystemLanguage.Thai,
        SystemLanguage.French,
        SystemLanguage.Arabic,
    ];

    /// <summary>
    /// Picked once in InitLoader; Show reads them by index, so it must not be called before that.
    /// </summary>
    private readonly List<string> usedStrings = [];
    private DateTime startLoadTime;
    private VersusKillswitchFetcher versusKillswitchFetcher = null!;
    private GameConfigFetcher gameConfigFetcher = null!;

    /// <summary>The loader at work, or none.</summary>
    public static Loader? instance => Live.Value;

    /// <summary>How many loaders have finished: the scene is entered again after a cloud save was loaded.</summary>
    public static int timesPassedThroughLoader => Passes.Value;

    public required Label waitLabel { get; init; }

    public required ProgressBar bar { get; init; }

    /// <summary>The game's name as Koreans write it.</summary>
    public required SceneObject koreanLogo { get; init; }

    /// <summary>The game's name as Japanese write it.</summary>
    public required SceneObject japaneseLogo { get; init; }

    private static RemoteConfig Remote => RemoteConfig.Instance;

    protected override void OnCreated() => Live.Value = this;

    protected override IEnumerator StartedRoutine()
    {
        // Base of all the times written by LogWithTime, so it is set before the first step.
        startLoadTime = GameEngine.Clock.LocalNow;
        Log.Info($"Start: {startLoadTime}");
        bar.Set(0);
        yield return null;
        yield return Load();
    }

    protected override void OnDestroyed()
    {
        // Clears the entry only if it is still this loader; a newer one that has registered
        // meanwhile stays in place.
        if (Live.Value == this)
        {
            Live.Value = null;
        }
    }

    private IEnumerator Load()
    {
        LimitedWait.BeginStart();
        InitLoader();
        InitKillswitchFetchers();
        Show(0.1f, textIndex: 0);
        // Gives a frame away so that the new progress and text can appear before the next work
        // begins.
        yield return null;

        // Held until Autodestroy, so that nothing is saved while the state is only partly set up.
        SaveManager.SuppressSaves = true;
        bar.Set(0.2f);
        yield return CreateRemoteInstance();
        yield return CreateContentController();

        LogWithTime("Starting global init: ");
        // On a later pass the global services are already there and are not set up again.
        if (!Global.Initialized)
        {
            yield return Global.InitCoroutine();
        }

        LogWithTime("Finished global init: ");
        Show(0.4f, textIndex: 1);
        yield return null;

        yield return WaitForPrefs();
        yield return HandleRemoteConfig();
        // Not waited for: the login goes on while the menu loads.
        PlayFabManager.Instance.LoginSilently();
        yield return LoadMenuScene();
        yield return HandleVersusKillswitch();
        yield return HandleGameConfig();
        // Placed after HandleGameConfig, because the version rules come from the same fetcher and
        // are there only once it is ready.
        if (!HandleVersionCheck())
        {
            // The popup stays, and so do all locks: nothing but the way to a newer version is left.
            yield break;
        }

        yield return null;
        // The count is raised in Autodestroy, so the first pass sees 0 here. Later passes skip the
        // advertisement, and their bar stops at 0.6.
        if (timesPassedThroughLoader == 0)
        {
            yield return WaitForInterstitialCache();
            yield return ShowInterstitial();
            RaceManager.Instance.RefreshNamesForLang(LocalizationManager.CurrentLangId);
        }

        yield return null;
        // Gets an object of its own, since the loader's object is destroyed in the next step.
        new SceneObject(nameof(PushMessagingReceiver)).AddComponent<PushMessagingReceiver>();
        Autodestroy();
    }

    private void InitLoader()
    {
        LogWithTime("Init: ");
        // Without this the object would go away with its scene when the menu replaces it, and the
        // coroutine with it.
        Object.Persist();
        Hosted.Device.KeepsScreenOn = true;
        MenuControl.InputSuppressedByLoader = true;
        // A copy, because the texts are taken out one by one; this way no entry is picked twice
        // and the shared list stays whole.
        var strings = LoaderTexts.All.ToList();
        for (var i = 0; i < ShownTexts; i++)
        {
            usedStrings.Add(strings.PopRandom()!);
        }

        InitForLanguages();
        Log.Warning($"Is save to google enabled? : {GameServices.useGoogleDrive}");
        LogWithTime("Init finished: ");
    }

    private void InitForLanguages()
    {
        SystemLanguage language = Hosted.Device.Language;
        koreanLogo.SetActive(language == SystemLanguage.Korean);
        japaneseLogo.SetActive(language == SystemLanguage.Japanese);
        // Hides the changing texts for the languages listed above. Show still sets them, which has
        // no visible effect then.
        waitLabel.Object.SetActive(!noLoadingStringLanguages.Contains(language));
    }

    /// <summary>
    /// Only starts the fetches; HandleVersusKillswitch and HandleGameConfig collect the results
    /// after the menu has loaded.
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
        // The wait is bounded by a value from the game config fetcher, so that one has to be
        // initialised first.
        Remote.StartFetch(gameConfigFetcher.remoteTimeout);
        yield return Wait.Until(() => Remote.IsReady);
    }

    private IEnumerator CreateContentController()
    {
        LogWithTime("first CreateContentController: ");
        ContentBundleController content = ContentBundleController.Instance;
        // Relies on the remote configuration being ready when online; offline it falls back to the
        // name saved last.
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
        RemotePrices.ApplyIAPPatches();
        AdManager.Instance.SetConfigUrl(Remote.AdsConfigUrl);
        // The age question, if it applies at this point, holds up the whole start until it is
        // passed.
        if (AgeGate.AsksWhileLoading)
        {
            yield return AgeGate.Pass();
        }

        PlayerOffers.TrySetAbTestVariant(Remote.AbTestVar);
        LogWithTime("Finished waiting for remote config: ");
    }

    private IEnumerator HandleVersusKillswitch()
    {
        LogWithTime("Waiting for versus killswitch ");
        yield return Wait.Until(() => versusKillswitchFetcher.IsReady);
        // May change the switch, so it runs before the value is copied to VersusManager.
        versusKillswitchFetcher.UpdateValueIfNecessary();
        VersusManager.Instance.modeEnabled = versusKillswitchFetcher.versusEnabled;
        // The menu scene is loaded by now, so its top bar has to be brought in line with the
        // switch. The same holds for the refreshes in HandleGameConfig.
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
        GameEventsManager.Instance.RefreshConfig();
        GameEventsManager.Instance.Refresh();
        MenuControl.instance?.RefreshCurrentPane();
        LogWithTime($"Game config handled: Xmas enabled: {gameConfigFetcher.xmasEnabled} | ");
    }

    /// <summary>Stops a version that the operators have withdrawn, if the player can get a newer one; false when it was stopped.</summary>
    private bool HandleVersionCheck()
    {
        // Offline the version is not judged: this becomes false and the start goes on. Missing
        // rules, or rules that accept the version, let it go on as well.
        GameSessionInfo.wasVersionChecked = Connectivity.IsInternetConnected();
        if (!GameSessionInfo.wasVersionChecked
            || gameConfigFetcher.snuaConfig is not { } rules
            || rules.CanVersionContinue(VersionChecker.ApplicationVersion))
        {
            return true;
        }

        Log.Info("Detected invalid version, stopping loader");
        var popup = CreationHelper.SpawnLocal<ForceVersionPopup>(ForceVersionPopup.Path, Transform, new Vector3(0, 0, -10));
        // A stop without a visible popup would leave the player stuck, so a failed spawn lets the
        // start continue.
        if (popup == null)
        {
            Log.Warning("Error spawning popup, ignoring stop");
            return true;
        }

        popup.url = rules.GetStoreUrl()!;
        // The check is marked as not done again, although it was made, when its result is to stop.
        GameSessionInfo.wasVersionChecked = false;
        return false;
    }

    private IEnumerator WaitForInterstitialCache()
    {
        LogWithTime("Waiting for interstitial load ");
        Show(0.7f, textIndex: 3);
        // Waits only for the advertisements to finish their setup; whether one can be shown is
        // decided in ShowInterstitial.
        yield return LimitedWait.Until(() => AdManager.Instance.IsInitFinished);
        Show(1, textIndex: 4);
        LogWithTime("Waiting for interstitial load finished ");
    }

    private IEnumerator ShowInterstitial()
    {
        AdManager ads = AdManager.Instance;
        LogWithTime($" Int ready: {ads.IsInterstitialReady} | Can show: {ads.CanShowEntryInterstitial()} | ");
        // Shows the advertisement if it can. If it returns false there is nothing to wait for, and
        // the start moves on at once.
        if (ads.TryShowEntry())
        {
            LogWithTime("Waiting for interstitial close ");
            yield return Wait.Until(() => !ads.IsAdUnderWay);
            LogWithTime("Waiting for interstitial close finished ");
        }
    }

    private IEnumerator LoadMenuScene()
    {
        LogWithTime("Loading menu scene ");
        SceneLoad load = GameEngine.Scenes.LoadInBackground(SceneNames.Menu, LoadPriority.High);
        while (!load.IsDone)
        {
            // Maps the scene's own progress from 0 to 1 onto the bar's stretch from 0.4 to 0.6. At
            // 0.25 the bar stands at 0.45 with text 1, at 0.75 it stands at 0.55 with text 2;
            // exactly 0.5 still shows text 1.
            Show(0.4f + (0.2f * load.Progress), textIndex: load.Progress > 0.5f ? 2 : 1);
            yield return null;
        }

        // The loop can end before it has drawn the full value, so the end of the stretch is set
        // here.
        bar.Set(0.6f);
        AdManager.Instance.MarkSceneLoaded();
        LogWithTime("Finished loading scene: ");
    }

    /// <summary>
    /// Undoes what the start has locked, in one place: the counterpart of LimitedWait.BeginStart,
    /// of the suppressed saves and of the suppressed menu input. A new lock taken in Load or
    /// InitLoader must be released here.
    /// </summary>
    private void Autodestroy()
    {
        LogWithTime("Autodestroy: ");
        LimitedWait.EndStart();
        SaveManager.SuppressSaves = false;
        MenuControl.InputSuppressedByLoader = false;
        AdManager.Instance.MarkLoaderFinished();
        Object.Destroy();
        // Reached only by a completed start; a withdrawn version ends before this and is not
        // counted.
        Passes.Value++;
    }

    private void Show(float progress, int textIndex)
    {
        bar.Set(progress);
        waitLabel.Text = usedStrings[textIndex];
    }

    /// <summary>
    /// Puts the milliseconds since the start directly after the message, which is why the messages
    /// end in a space: "Init: " after 120 ms gives "Init: 120ms". The number is the total so far,
    /// not the length of the step.
    /// </summary>
    private void LogWithTime(string message)
    {
        var elapsed = DateTimeUtils.GetMillisBetweenDates(startLoadTime, GameEngine.Clock.LocalNow);
        Log.Info($"{message}{elapsed}ms");
    }
}
