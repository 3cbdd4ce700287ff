using System.Collections;
using VortaRun.Engine;
using VortaRun.Game.Backend;
using VortaRun.Game.Career;
using VortaRun.Game.GamesService;
using VortaRun.Game.UI;
using VortaRun.Services;
using ZLT.Localization;

namespace VortaRun.Game.Core;

/// <summary>Takes the game from its first scene to the menu, behind a progress bar; saving and menu input wait until then.</summary>
public sealed partial class Loader : Component
{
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

    private readonly List<string> usedStrings = [];
    private DateTime startLoadTime;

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

    protected override void OnCreated() => Live.Value = this;

    protected override IEnumerator StartedRoutine()
    {
        startLoadTime = GameEngine.Clock.LocalNow;
        Log.Info($"Start: {startLoadTime}");
        yield return null;
        yield return Load();
    }

    protected override void OnDestroyed()
    {
        if (Live.Value == this)
        {
            Live.Value = null;
        }
    }

    private IEnumerator Load()
    {
        InitLoader();
        InitKillswitchFetchers();
        Show(0.1f, textIndex: 0);
        yield return null;

        SaveManager.SuppressSaves = true;
        bar.Set(0.2f);
        yield return CreateRemoteInstance();
        yield return CreateContentController();

        LogWithTime("Starting global init: ");
        if (!Global.Initialized)
        {
            yield return Global.InitCoroutine();
        }

        LogWithTime("Finished global init: ");
        Show(0.4f, textIndex: 1);
        yield return null;

        yield return WaitForPrefs();
        yield return HandleRemoteConfig();
        PlayFabManager.Instance.LoginSilently();
        yield return LoadMenuScene();
        yield return HandleVersusKillswitch();
        yield return HandleGameConfig();
        if (IsVersionTooOld())
        {
            // The popup stays, and so do all locks: nothing but the way to a newer version is left.
            yield break;
        }

        yield return null;
        if (timesPassedThroughLoader == 0)
        {
            yield return WaitForInterstitialCache();
            yield return ShowInterstitial();
            RaceManager.Instance.RefreshNamesForLang(LocalizationManager.CurrentLangId);
        }

        yield return null;
        new SceneObject(nameof(PushMessagingReceiver)).AddComponent<PushMessagingReceiver>();
        Autodestroy();
    }

    private void InitLoader()
    {
        LogWithTime("Init: ");
        Object.Persist();
        Hosted.Device.KeepsScreenOn = true;
        MenuControl.InputSuppressedByLoader = true;
        var strings = LoaderTexts.All.ToList();
        for (var i = 0; i < ShownTexts; i++)
        {
            usedStrings.Add(strings.PopRandom()!);
        }

        bar.Set(0);
        InitForLanguages();
        Log.Warning($"Is save to google enabled? : {GameServices.useGoogleDrive}");
        LogWithTime("Init finished: ");
    }

    private void InitForLanguages()
    {
        SystemLanguage language = Hosted.Device.Language;
        koreanLogo.SetActive(language == SystemLanguage.Korean);
        japaneseLogo.SetActive(language == SystemLanguage.Japanese);
        waitLabel.Object.SetActive(!noLoadingStringLanguages.Contains(language));
    }

    private IEnumerator LoadMenuScene()
    {
        LogWithTime("Loading menu scene ");
        SceneLoad load = GameEngine.Scenes.LoadInBackground(SceneNames.Menu, LoadPriority.High);
        while (!load.IsDone)
        {
            Show(0.4f + (0.2f * load.Progress), textIndex: load.Progress > 0.5f ? 2 : 1);
            yield return null;
        }

        bar.Set(0.6f);
        LogWithTime("Finished loading scene: ");
    }

    private void Autodestroy()
    {
        LogWithTime("Autodestroy: ");
        SaveManager.SuppressSaves = false;
        MenuControl.InputSuppressedByLoader = false;
        Object.Destroy();
        Passes.Value++;
    }

    private void Show(float progress, int textIndex)
    {
        bar.Set(progress);
        waitLabel.Text = usedStrings[textIndex];
    }

    private void LogWithTime(string message)
    {
        var elapsed = DateTimeUtils.GetMillisBetweenDates(startLoadTime, GameEngine.Clock.LocalNow);
        Log.Info($"{message}{elapsed}ms");
    }
}
