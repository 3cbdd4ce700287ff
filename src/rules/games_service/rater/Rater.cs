using System.Collections;
using VortaRun.Engine;
using ZLT.ProjectPluginParameters;
using ZLT.Rater;
using ZLT.Rater.Controller;

namespace VortaRun.Rules;

/// <summary>Asks for a rating in the store: once in a run at most, and never again after an answer.</summary>
public sealed class Rater : MonoSingleton<Rater>
{
    /// <summary>The map stands there with nothing else to say.</summary>
    public const string MapTrigger = "show_apprater_1";

    /// <summary>What an answer pays where the operators thank for it.</summary>
    public const int CashForAnswer = 300;

    private const string PrefsKey = "Rater";
    private const string SkippedTimesPrefsKey = "RaterSkips";
    private const int DisabledBySkipsValue = -1;
    private const float Timeout = 5;

    private readonly Dictionary<string, Condition> conditions = [];
    private RaterConfig? config;
    private bool isDownloading;
    private bool shownInSession;

    /// <summary>Raised when the player is to be asked, with whether an unhappy one shall say what to improve.</summary>
    public static GameEvent<bool> AskedEvent { get; } = new();

    public string FeedbackMail => config?.FeedbackMail ?? "";

    private static bool rated => GameEngine.Preferences.GetInt(PrefsKey) == 1;

    private static int skips
    {
        get => GameEngine.Preferences.GetInt(SkippedTimesPrefsKey);
        set => GameEngine.Preferences.SetInt(SkippedTimesPrefsKey, value);
    }

    public bool CanShow(string trigger) => CanShowRaterForTrigger(trigger) == RaterShowResult.Ok;

    /// <summary>Whether an occasion is one to ask on; the first thing that speaks against it counts.</summary>
    public RaterShowResult CanShowRaterForTrigger(string trigger) =>
        isDownloading ? RaterShowResult.ConfigBeingDownloaded
        : shownInSession ? RaterShowResult.AlreadyShown
        : config is not { IsEnabled: true } ? RaterShowResult.IsNotEnabled
        : config.Trigger != trigger ? RaterShowResult.InactiveTrigger
        : rated ? RaterShowResult.AlreadyRated
        : skips == DisabledBySkipsValue ? RaterShowResult.SkippedTooManyTimes
        : IMenu.Current.CurrentPane == null ? RaterShowResult.WindowNotReady
        : !Connectivity.IsInternetConnected() ? RaterShowResult.NoConnection
        : conditions.All(condition => condition.Value.IsSatisfied(config.GetTarget(condition.Key))) ? RaterShowResult.Ok
        : RaterShowResult.ConditionsNotSatisfied;

    /// <summary>Lets the game ask only while a value compares like this with the one that operators have set under the name.</summary>
    public void SetCondition(string conditionName, Func<int> gameValue, ConditionOperator comparisonOperator) =>
        conditions[conditionName] = new Condition(gameValue, comparisonOperator);

    /// <summary>Asks, if this is the occasion for it.</summary>
    public void Show(string trigger)
    {
        if (!CanShow(trigger))
        {
            Log.Info($"Not asking for a rating: {CanShowRaterForTrigger(trigger)}");
            return;
        }
        shownInSession = true;
        Analytics.ReportEvent("rater_show");
        AskedEvent.Fire(config!.IsImproved);
    }

    public static void PayAnswer() => new MoneyPrize(CurrencyType.Cash, CashForAnswer).Give();

    public void RateHigh()
    {
        Analytics.ReportEvent("rater_5");
        MarkRated();
        // Whoever likes a game without a store page is thanked, not led nowhere.
        if (!WebAddress.TryRead(config?.ReviewUrl, out var page) || !WebAddress.IsStandIn(page))
        {
            GameEngine.Pages.Open(config?.ReviewUrl);
        }
    }

    public void RateLow()
    {
        Analytics.ReportEvent("rater_1");
        MarkRated();
    }

    public void RateLater()
    {
        Analytics.ReportEvent("rater_later");
        if (config is { MaxSkips: > 0 })
        {
            skips = skips + 1 >= config.MaxSkips ? DisabledBySkipsValue : skips + 1;
        }
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        SetCondition(RaterConfig.SessionKey, static () => GameSessionInfo.sessionNumber, ConditionOperator.GEqualThan);
        SetCondition(RaterConfig.GamesKey, static () => GameSessionInfo.totalGameCount, ConditionOperator.GEqualThan);
        SetCondition(RaterConfig.BalanceKey, static () => GameSessionInfo.gameBalance, ConditionOperator.GEqualThan);
        SetCondition(RaterConfig.WinsKey, static () => GameSessionInfo.gamesWonInRow, ConditionOperator.GEqualThan);
        config = RaterConfig.Read(ParameterManager.Instance.GetAll(key => key.StartsWith(RaterConfig.KeyPrefix, StringComparison.Ordinal)));
        if (config != null && !rated)
        {
            isDownloading = true;
            StartCoroutine(DownloadConfig);
        }
    }

    private static void MarkRated() => GameEngine.Preferences.SetInt(PrefsKey, 1);

    /// <summary>Lets the operators' latest word replace what the game came with, if it is complete.</summary>
    private IEnumerator DownloadConfig()
    {
        var download = new DocumentDownload<Dictionary<string, string>>(config!.Url, Timeout);
        yield return download.Run();
        foreach (var (key, value) in download.Document ?? [])
        {
            if (RaterConfig.FindProblem(key, value) is { } problem)
            {
                Log.Warning($"{key} {problem}");
            }
        }

        if (RaterConfig.Read(download.Document) is { } latest)
        {
            config = latest;
        }
        else
        {
            Log.Warning($"No valid remote config, keeping base values: {download.Error}");
        }
        isDownloading = false;
    }
}
