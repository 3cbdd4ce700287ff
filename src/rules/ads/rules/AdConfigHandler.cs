/*
 * Picks one set of rules, currentSubConfig, out of the operators' document and answers from it
 * whether an advertisement may come. The choice depends on the player's locale and on the counters
 * in counterStatus, so Change saves the counters it alters and has RefreshSubConfig choose anew.
 * TrySetConfig brings in a document; until one is accepted, no rules apply. When the counters are
 * kept elsewhere, SetCustomPrefsMethods comes first and LoadAdPrefs after it, and nothing is
 * written in between. OnFrame adds up the playing time.
 */
using VortaRun.Engine;
using static ZLT.Ads.Internal.AdConfig;

namespace ZLT.Ads.Internal;

/// <summary>Answers from the operators' document and the player's counters which advertisements may come.</summary>
public sealed class AdConfigHandler : Component
{
    public const string defaultCountryGroupLocale = "all";
    private const string counterPrefsKey = "AdM_Counters";
    private const string SessionCounterName = "session";
    private const string SessionTimeCounterName = "session_time";
    private const double SecondsBetweenSaves = 60;

    /// <summary>How a counter can be compared with a number.</summary>
    public static readonly IReadOnlyDictionary<string, Func<int, int, bool>> Comparisons = new Dictionary<string, Func<int, int, bool>>
    {
        [">"] = (left, right) => left > right,
        [">="] = (left, right) => left >= right,
        ["<="] = (left, right) => left <= right,
        ["=="] = (left, right) => left == right,
        ["!="] = (left, right) => left != right,
        ["<"] = (left, right) => left < right,
    };

    /// <summary>The counters that count by themselves.</summary>
    public static readonly IReadOnlyList<string> OwnCounters = [SessionCounterName, SessionTimeCounterName];

    private AdCounterStatus counterStatus = new();
    private SubConfig? currentSubConfig;
    private Action<string, string> saveText = GameEngine.Preferences.SetText;
    private Func<string, string> loadText = static key => GameEngine.Preferences.GetText(key);
    /// <summary>
    /// Not saved, so each run of the program starts again with firstCounter as the threshold.
    /// </summary>
    private bool firstGameInterstitialShown;
    private double secondsPlayed;
    private double secondsSinceSave;

    public AdConfig config { get; private set; } = new();

    /// <summary>Runs whenever the rules may have changed.</summary>
    public Action SubConfigRefreshed { get; set; } = static () => { };

    /// <summary>Time counts from the first scene that can be played.</summary>
    public bool firstSceneLoaded { get; set; }

    /// <summary>Whether the counters can be read and written.</summary>
    public bool prefsReady { get; private set; } = true;

    /// <summary>Whether there are rules for this player.</summary>
    public bool IsConfigReady => currentSubConfig != null;

    public bool IsEntryInterstitialEnabled => currentSubConfig is { entryEnabled: true };

    public bool AreAnyIngameInterstitialsActive => currentSubConfig is { showTriggers.Length: > 0 };

    /// <summary>Keeps the counters elsewhere, from the moment that <see cref="LoadAdPrefs"/> reads them.</summary>
    public void SetCustomPrefsMethods(Action<string, string> save, Func<string, string> load)
    {
        (saveText, loadText) = (save, load);
        // Holds back writing until LoadAdPrefs has run, or the counters in memory would overwrite
        // those kept elsewhere.
        prefsReady = false;
    }

    /// <summary>Reads the counters; from now on they are written too.</summary>
    public void LoadAdPrefs()
    {
        // Set before the read, so that saving works again even when the text can't be read and the
        // counters start from nothing.
        prefsReady = true;
        try
        {
            counterStatus = AdCounterStatus.FromJson(loadText(counterPrefsKey)) ?? new();
            // Session counters are written with the others, so the values of the last run come
            // back and must be set to 0.
            counterStatus.ResetAllSessionCounters();
        }
        catch (Exception error)
        {
            Log.Error($"The counters don't read: {error.Message}");
            counterStatus = new();
        }
    }

    /// <summary>Counts this start among the others.</summary>
    public void IncrementSessionCounter()
    {
        // A counter that is new is created here as a lasting one, and CanCount then passes over
        // rules that declare it sessionOnly.
        counterStatus.IncrementCounter(SessionCounterName, 1);
        SaveAdPrefs();
        RefreshSubConfig();
    }

    /// <summary>Takes a document over if it has rules for this player.</summary>
    public bool TrySetConfig(AdConfig candidate)
    {
        if (!HasRules(candidate))
        {
            return false;
        }

        config = candidate;
        RefreshSubConfig();
        return true;
    }

    /// <summary>Whether a document has rules for this player.</summary>
    public bool HasRules(AdConfig candidate)
    {
        var hasRules = GetBestSubconfig(candidate) != null;
        if (!hasRules)
        {
            Log.Warning($"Config [{candidate.id}] has no rules for {LocaleGetter.GetLocale()}");
        }

        return hasRules;
    }

    /// <summary>
    /// Without any enabled counter the trigger alone decides, as All holds for an empty list.
    /// Asking changes no counter; ResetCountersOnIngameShow does that.
    /// </summary>
    public bool CanShowIngameInterstitial(string trigger) =>
        currentSubConfig is { } rules
        && rules.showTriggers.Contains(trigger)
        && rules.counters.Where(counter => counter.enabled).All(IsCounterSatisfied);

    /// <summary>Tells what stands between the player and the next advertisement.</summary>
    public string GetDebugString() =>
        $"Config [{config.id}], triggers: {string.Join(", ", currentSubConfig?.showTriggers ?? [])}"
        + string.Concat(currentSubConfig?.counters.Where(counter => counter.enabled).Select(GetCounterDebugString) ?? []);

    /// <summary>Counts a moment of the game.</summary>
    public void IncrementCountersForTrigger(string trigger, int amount) => Change(
        counter => counter.enabled && counter.triggers.Contains(trigger),
        counter => counterStatus.IncrementCounter(counter.name, amount));

    /// <summary>A video that the player asked for puts the next advertisement off.</summary>
    public void DecrementCountersOnVideoShow() => Change(
        counter => counter.decrementedByRewardedVideo,
        counter => counterStatus.IncrementCounter(counter.name, -1));

    /// <summary>
    /// Leaves firstGameInterstitialShown alone: an advertisement at the start does not count as the
    /// first between races.
    /// </summary>
    public void ResetCountersOnEntryShow() => ResetCountersOnAdShow(counter => counter.resetOnEntryShow);

    public void ResetCountersOnIngameShow()
    {
        // Set before the reset, whose SubConfigRefreshed may ask at once and must meet the later
        // threshold. With firstCounter 2 and counter 5, the first advertisement needs 2 and the
        // next needs 5.
        firstGameInterstitialShown = true;
        ResetCountersOnAdShow(counter => counter.resetOnShow);
    }

    protected override void OnFrame()
    {
        if (!firstSceneLoaded)
        {
            return;
        }

        // After a standstill, such as a sleeping machine, one second counts.
        var time = Math.Min(GameEngine.Time.UnscaledFrameTime, 1);
        secondsSinceSave += time;
        secondsPlayed += time;
        // A frame adds at most 1, so one step is enough: 0.7 and 0.6 make 1.3, which counts one
        // second and carries 0.3 over.
        if (secondsPlayed >= 1)
        {
            secondsPlayed--;
            counterStatus.IncrementCounter(SessionTimeCounterName, 1);
        }

        // Rules that depend on the playing time may come into force up to a minute late, unless
        // another change refreshes them sooner.
        if (secondsSinceSave >= SecondsBetweenSaves)
        {
            secondsSinceSave = 0;
            SaveAdPrefs();
            RefreshSubConfig();
        }
    }

    private static CountryGroup? GetBestCountryGroup(AdConfig config, string locale)
    {
        // Only the form xx-XX can be compared by country; any other locale gets the first group
        // that lists "all", or null.
        if (locale.Length != 5 || locale[2] != '-')
        {
            Logger.LogWarning($"User locale is not in a correct format: {locale} (expecting xx-XX)");
            return Array.Find(config.countryGroups, group => group.countries.Contains(defaultCountryGroupLocale));
        }

        // An exact locale wins wherever its group stands. Otherwise the first group with "all" or
        // the same country holds: for "en-GB" the ending "-GB" also fits "cy-GB", but a group with
        // "all" that stands earlier goes first.
        return Array.Find(config.countryGroups, group => group.countries.Contains(locale))
            ?? Array.Find(config.countryGroups, group => group.countries.Any(country => country == defaultCountryGroupLocale || country.EndsWith(locale[2..])));
    }

    /// <summary>
    /// An unknown or missing comparison counts as not satisfied: in a condition it rules the set
    /// out, in an enabled counter it keeps advertisements away.
    /// </summary>
    private static bool IsConditionSatisfied(int left, string? comparison, int right)
    {
        if (Comparisons.TryGetValue(comparison ?? "", out var holds))
        {
            return holds(left, right);
        }

        Logger.LogError($"Unsupported op: {comparison}");
        return false;
    }

    private SubConfig? GetBestSubconfig(AdConfig config)
    {
        var group = GetBestCountryGroup(config, LocaleGetter.GetLocale());
        // Sets are tried in order, then the default, whose own conditions are not looked at. A set
        // is also passed over when one of its counters, even a disabled one, clashes with the
        // saved ones. A counter that doesn't exist counts as 0, so a condition of >= 1 fails until
        // it is raised.
        return group?.subconfigs
            .Where(rules => rules.requiredCounters.All(required =>
                IsConditionSatisfied(counterStatus.GetCounterValue(required.counterName), required.condition, required.value)))
            .Append(group.defaultConfig)
            .FirstOrDefault(rules => rules != null && rules.counters.All(CanCount));
    }

    private bool CanCount(Counter counter)
    {
        var canCount = counterStatus.CounterExistsOrCanBeCreated(counter.name, counter.sessionOnly);
        if (!canCount)
        {
            Logger.LogWarning($"Skipping config: Defined counter ({counter.name} session: {counter.sessionOnly} ) is invalid with saved state");
        }

        return canCount;
    }

    private bool IsCounterSatisfied(Counter counter) =>
        IsConditionSatisfied(counterStatus.GetCounterValue(counter.name), counter.comparison, ThresholdOf(counter));

    private int ThresholdOf(Counter counter) => firstGameInterstitialShown ? counter.counter : counter.firstCounter;

    private string GetCounterDebugString(Counter counter) =>
        $", {counter.name} {counterStatus.GetCounterValue(counter.name)}{counter.comparison}{ThresholdOf(counter)}";

    /// <summary>Chooses the rules anew: with the counters the player grows out of some and into others.</summary>
    private void RefreshSubConfig()
    {
        currentSubConfig = GetBestSubconfig(config);
        foreach (var counter in currentSubConfig?.counters.Where(counter => counter.enabled) ?? [])
        {
            // Creates them with their own sessionOnly before they are raised, since
            // IncrementCounter would make a lasting counter.
            counterStatus.EnsureCounterCreated(counter.name, counter.sessionOnly);
        }

        SubConfigRefreshed();
    }

    private void ResetCountersOnAdShow(Func<Counter, bool> countersToReset) =>
        Change(countersToReset, counter => counterStatus.ResetCounter(counter.name));

    private void Change(Func<Counter, bool> isMeant, Action<Counter> change)
    {
        // Taken from the rules in force before the change, as RefreshSubConfig may choose others.
        // When no counter is meant, nothing is written and SubConfigRefreshed stays silent.
        var counters = currentSubConfig?.counters.Where(isMeant).ToArray() ?? [];
        if (counters.Length > 0)
        {
            Array.ForEach(counters, change);
            SaveAdPrefs();
            RefreshSubConfig();
        }
    }

    private void SaveAdPrefs()
    {
        if (prefsReady)
        {
            saveText(counterPrefsKey, counterStatus.ToJson());
        }
    }
}
