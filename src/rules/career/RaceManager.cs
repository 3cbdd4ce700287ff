using System.Globalization;
using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>The career: its tiers, how far they are open, and what becomes of every finished race.</summary>
public sealed class RaceManager : MonoSingleton<RaceManager>
{
    public const string PrefsKey = "RM";
    public const string TotalRacesPrefsKey = "totalraces";
    public const string TotalStreetRacesPrefsKey = "totalstreetraces";
    public const string TotalModifiedRacesPrefsKey = "totalmodifiedraces";
    public const string TierDemosPrefsKey = "tierdemos";
    public const char SaveSeparator = ';';
    public const int SaveVersion = 1;

    /// <summary>Raised with the race that is about to be loaded.</summary>
    public static readonly GameEvent<RaceData> RaceWillStartEvent = new();

    /// <summary>Raised with the race and whether it was won, before the result changes anything.</summary>
    public static readonly GameEvent<RaceData, bool> RaceWillCompleteEvent = new();

    /// <summary>Raised with the race and whether it was won, when the career has taken the result.</summary>
    public static readonly GameEvent<RaceData, bool> RaceCompletedEvent = new();

    /// <summary>Raised with each tier that opens; one beyond the last when the career is won.</summary>
    public static readonly GameEvent<int> TierUnlockedEvent = new();

    private readonly SortedSet<int> pendingTierDemos = [];

    /// <summary>Progress in tiers that this version's content doesn't have; kept for one that does.</summary>
    private string[] unknownTiers = [];

    public RaceTier[] tiers { get; private set; } = [];

    /// <summary>The highest open tier; one beyond the last when the career is won.</summary>
    public int UnlockedTier { get; set; } = 1;

    public int ClampedUnlockedTier => Math.Clamp(UnlockedTier, 1, RaceTier.Count);

    public int TierCount => tiers.Length;

    /// <summary>The kind of the race that was finished or abandoned last since the program started.</summary>
    public RaceVariant lastRaceVariant { get; private set; } = RaceVariant.Debug;

    /// <summary>Races driven to their end.</summary>
    public int TotalRacesCompleted { get; set; }

    public int TotalStreetRacesCompleted { get; set; }

    /// <summary>Counts the races for one car; the name is older than they are.</summary>
    public int TotalModifiedRacesCompleted { get; set; }

    public bool IsModifiedUnlocked => UnlockedTier > 2;

    public bool IsLimitedUnlocked => UnlockedTier > 1;

    public bool IsLimitedEnabled(int tier) => !GetTierData(tier).limitedRaceGroup.IsCompleted;

    /// <summary>The tier of a number from 1.</summary>
    public RaceTier GetTierData(int tier) => tiers[tier - 1];

    /// <summary>The bosses of the tier at an index from 0.</summary>
    public BossRaceGroup GetBossGroup(int tierIndex) => tiers[tierIndex].bossRaceGroup;

    /// <summary>The daily races, which all tiers share.</summary>
    public DailyRaceGroup GetDailyRaceGroup() => tiers[0].dailyRaceGroup;

    public void MarkRaceWillStart(RaceData race) => RaceWillStartEvent.Fire(race);

    /// <summary>Applies a finished race to everything that counts races.</summary>
    public void RaceFinished(RaceData race, bool hasWon, bool doesRaceCount)
    {
        lastRaceVariant = race.Variant;
        RaceWillCompleteEvent.Fire(race, hasWon);
        TutorialManager.Instance.RaceFinished(race.Variant, hasWon);
        GameSessionInfo.RaceCompleted(race, hasWon, isForfeited: !doesRaceCount);
        PlayerData.BossStatistics.AddBossDifGameplay();
        if (doesRaceCount)
        {
            TotalRacesCompleted = Saturating.Add(TotalRacesCompleted, 1);
        }

        if (BelongsToTier(race.Variant))
        {
            GetTierData(race.Tier).RaceFinished(race, hasWon);
            CountKind(race.Variant);
        }

        if (race is VersusRaceData versus && doesRaceCount)
        {
            VersusManager.Instance.RaceFinished(versus, hasWon);
        }

        if (race is EventRaceData eventRace)
        {
            GameEventsManager.Instance.RaceFinished(eventRace, hasWon, Race.current?.playerResult?.perfectShifts ?? 0);
        }

        PlayerOffers.AddPointsToStarterIap(hasWon ? 1 : 2);
        PlayerOffers.AddPointsToVip(race.Variant == RaceVariant.Boss ? 1 : 2);
        RaceCompletedEvent.Fire(race, hasWon);
        Save();
    }

    /// <summary>An abandoned race is lost, but not counted as driven.</summary>
    public void RaceForfeited(RaceData race) => RaceFinished(race, hasWon: false, doesRaceCount: false);

    /// <summary>Opens a tier and lets the map present it; an open one stays open.</summary>
    public void UnlockTier(int tier)
    {
        Log.Info($"Unlocking tier: {tier}");
        UnlockedTier = Math.Max(UnlockedTier, tier);
        if (tier <= RaceTier.Count)
        {
            SetDemoForTier(tier);
        }

        TierUnlockedEvent.Fire(tier);
        Save();
    }

    /// <summary>Lets the map present a newly opened tier.</summary>
    public void SetDemoForTier(int tier)
    {
        if (tier < 2)
        {
            Log.Warning($"Invalid tier to show demo: {tier}");
            return;
        }

        pendingTierDemos.Add(tier);
        Log.Info($"Setting demo for tier: {tier}");
    }

    public void ShownDemoForTier(int tier)
    {
        if (tier < 2)
        {
            Log.Warning($"Invalid tier to have shown demo for: {tier}");
        }

        pendingTierDemos.Remove(tier);
        Log.Info($"Shown demo for tier: {tier}");
        Save();
    }

    public int? GetLowestPendingDemoTier() => pendingTierDemos.Count > 0 ? pendingTierDemos.Min : null;

    /// <summary>How hard a race is for a car that needs the given milliseconds.</summary>
    public RaceDifficulty CalcRelativeDifficultyByTime(int tier, int raceTime, int playerTime)
    {
        var thresholds = GameData.instance.difficultyThresholds[tier - 1];
        float margin = raceTime - playerTime;
        return margin > thresholds.easyTime ? RaceDifficulty.Easy
            : margin > thresholds.challengingTime ? RaceDifficulty.Challenging
            : margin > thresholds.hardTime ? RaceDifficulty.Difficult
            : RaceDifficulty.Impossible;
    }

    public static string GetBossAnalyticsId(int tier, int boss, int race) => $"boss_{tier}_{boss + 1}_{race}";

    /// <summary>The latest boss race won; none at the start of the career.</summary>
    public string? GetLastBossAnalyticsId()
    {
        for (var tier = ClampedUnlockedTier; tier >= 1; tier--)
        {
            var bosses = GetTierData(tier).bossRaceGroup;
            if (bosses.CurrentTotalStep > 0)
            {
                return GetBossAnalyticsId(tier, bosses.LastBoss, bosses.GetLastBossCompletion().currentStep + 1);
            }
        }

        return null;
    }

    /// <summary>Gives the rivals of all tiers their names in a language.</summary>
    public void RefreshNamesForLang(string langId)
    {
        foreach (var tier in tiers)
        {
            tier.influenceRaceGroup.RefreshNames(langId);
        }
    }

    /// <summary>Reads the career anew; one that doesn't read starts afresh.</summary>
    public void Load()
    {
        ResetProgress();
        if (SaveManager.Instance.HasValue(PrefsKey) && !SaveManager.Instance.TryLoadBlock(PrefsKey, LoadFromString))
        {
            // The counters alone would make a good copy in the player's account look older.
            ResetProgress();
            return;
        }

        TotalRacesCompleted = LoadCounter(TotalRacesPrefsKey);
        TotalStreetRacesCompleted = LoadCounter(TotalStreetRacesPrefsKey);
        TotalModifiedRacesCompleted = LoadCounter(TotalModifiedRacesPrefsKey);
        if (SaveManager.Instance.HasValue(TierDemosPrefsKey))
        {
            SaveManager.Instance.TryLoadBlock(TierDemosPrefsKey, LoadTierDemos);
        }
    }

    public void LoadFromString(string saved)
    {
        if (saved == "")
        {
            Log.Info("No data to load");
            UnlockedTier = 1;
            return;
        }

        var fields = saved.Split(SaveSeparator);
        UnlockedTier = int.Parse(fields[1], NumberStyles.None, CultureInfo.InvariantCulture);
        foreach (var (tier, text) in tiers.Zip(fields.Skip(2)))
        {
            tier.Load(text);
        }

        unknownTiers = [.. fields.Skip(2 + tiers.Length)];
    }

    public void Save()
    {
        var save = SaveManager.Instance;
        save.SetString(PrefsKey, GetSaveString());
        save.SetString(TotalRacesPrefsKey, TotalRacesCompleted.ToString(CultureInfo.InvariantCulture));
        save.SetString(TotalStreetRacesPrefsKey, TotalStreetRacesCompleted.ToString(CultureInfo.InvariantCulture));
        save.SetString(TotalModifiedRacesPrefsKey, TotalModifiedRacesCompleted.ToString(CultureInfo.InvariantCulture));
        save.SetString(TierDemosPrefsKey, string.Join(SaveSeparator, pendingTierDemos));
        Log.Info("Saved!");
    }

    public string GetSaveString() => string.Join(
        SaveSeparator, [SaveVersion.ToString(CultureInfo.InvariantCulture), UnlockedTier.ToString(CultureInfo.InvariantCulture), .. tiers.Select(tier => tier.GetSaveString()), .. unknownTiers]);

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        tiers = GameData.instance.raceTiers;
        DailyManager.Instance.Setup(GetDailyRaceGroup().races);
        Load();
    }

    /// <summary>The other kinds are taken up by those who hear of every completed race.</summary>
    private static bool BelongsToTier(RaceVariant variant) =>
        variant is not (RaceVariant.Event or RaceVariant.Versus or RaceVariant.Tutorial or RaceVariant.Minigame);

    private void CountKind(RaceVariant variant)
    {
        switch (variant)
        {
            case RaceVariant.Master when tiers.Take(RaceTier.Count).All(tier => tier.masterRaceGroup.IsCompleted):
                AchievementManager.Instance.AllMasterRacesWon();
                break;
            case RaceVariant.Daily when DailyManager.Instance.AreAllWon:
                AchievementManager.Instance.AllDailyRacesWon();
                break;
            case RaceVariant.Zone:
                TotalStreetRacesCompleted = Saturating.Add(TotalStreetRacesCompleted, 1);
                break;
            case RaceVariant.Limited:
                TotalModifiedRacesCompleted = Saturating.Add(TotalModifiedRacesCompleted, 1);
                break;
        }
    }

    private static int LoadCounter(string key) =>
        int.TryParse(SaveManager.Instance.GetString(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var count)
            ? count
            : 0;

    private void LoadTierDemos(string saved)
    {
        int[] demos = [.. saved.Split(SaveSeparator, StringSplitOptions.RemoveEmptyEntries).Select(tier => int.Parse(tier, CultureInfo.InvariantCulture))];
        if (demos.Any(tier => tier < 2 || tier > ClampedUnlockedTier))
        {
            throw new FormatException("A tier that isn't open can't be presented");
        }

        pendingTierDemos.UnionWith(demos);
    }

    private void ResetProgress()
    {
        UnlockedTier = 1;
        TotalRacesCompleted = TotalStreetRacesCompleted = TotalModifiedRacesCompleted = 0;
        unknownTiers = [];
        pendingTierDemos.Clear();
        foreach (var tier in tiers)
        {
            tier.ResetProgress();
        }
    }
}
