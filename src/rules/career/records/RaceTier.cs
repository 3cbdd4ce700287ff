using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>One step of the career: a map with a race group of each kind.</summary>
public sealed class RaceTier
{
    /// <summary>How many the career has; each has cars of its own.</summary>
    public const int Count = 5;

    public const char SaveSeparator = ':';

    public int tier = 1;
    public bool mechanicUnlocked = true;
    public InfluenceRaceGroup influenceRaceGroup = new();
    public ZoneRaceGroup zoneRaceGroup = new();
    public BossRaceGroup bossRaceGroup = new();
    public DailyRaceGroup dailyRaceGroup = new();
    public ModifiedRaceGroup modifiedGroup = new();
    public LimitedRaceGroup limitedRaceGroup = new();
    public MasterRaceGroup masterRaceGroup = new();
    public Vector2 mechanicPosition = new(-200, 100);
    public float mechanicScale = 1;
    public Vector2 versusPosition;
    public float versusScale;
    public Vector2 gameEventPosition;
    public float gameEventScale;

    private const int FewestSavedGroups = 3;

    private RaceGroup[] Groups =>
    [
        influenceRaceGroup,
        zoneRaceGroup,
        bossRaceGroup,
        dailyRaceGroup,
        modifiedGroup,
        limitedRaceGroup,
        masterRaceGroup,
    ];

    /// <summary>The groups in the order of the saved text; later ones were added over time.</summary>
    private RaceGroup[] SavedGroups =>
        [influenceRaceGroup, zoneRaceGroup, bossRaceGroup, modifiedGroup, limitedRaceGroup, masterRaceGroup];

    /// <summary>The master ladder opens with the career, not with the tutorial.</summary>
    private IEnumerable<RaceGroup> LockableGroups => Groups.Where(group => group != masterRaceGroup);

    /// <summary>Modified races don't count: no way leads to them.</summary>
    private bool AreAllRacesWon => influenceRaceGroup.IsCompleted && limitedRaceGroup.IsCompleted && bossRaceGroup.IsCompleted;

    /// <summary>Tells every race group which tier it belongs to.</summary>
    public void Setup(int tier)
    {
        foreach (var group in Groups)
        {
            group.Setup(tier);
        }
    }

    /// <summary>The races of a kind; none for kinds that no tier has.</summary>
    public RaceGroup? GetGroup(RaceVariant variant) => variant switch
    {
        RaceVariant.Influence => influenceRaceGroup,
        RaceVariant.Zone => zoneRaceGroup,
        RaceVariant.Boss => bossRaceGroup,
        RaceVariant.Daily => dailyRaceGroup,
        RaceVariant.Modified => modifiedGroup,
        RaceVariant.Limited => limitedRaceGroup,
        RaceVariant.Master => masterRaceGroup,
        _ => null,
    };

    /// <summary>Applies the result of one of the tier's races; only a win in a ladder's current race leads on.</summary>
    public void RaceFinished(RaceData race, bool hasWon)
    {
        if (race.Variant == RaceVariant.Daily)
        {
            dailyRaceGroup.RaceFinished(hasWon);
        }

        if (!hasWon)
        {
            return;
        }

        switch (race.Variant)
        {
            case RaceVariant.Influence:
                if (influenceRaceGroup.TryAdvance(race) && influenceRaceGroup.IsCompleted)
                {
                    AchievementManager.Instance.InfluenceRaceCompleted(tier);
                }

                break;
            case RaceVariant.Boss:
                if (bossRaceGroup.TryAdvance(race) && bossRaceGroup.IsCompleted)
                {
                    RaceManager.Instance.UnlockTier(tier + 1);
                    AchievementManager.Instance.BossBattleCompleted(tier);
                }

                PlayerData.BossStatistics.SendBossDifferenceStats(RaceManager.Instance.GetLastBossAnalyticsId());
                break;
            case RaceVariant.Modified:
                modifiedGroup.TryAdvance(race);
                break;
            case RaceVariant.Limited:
                limitedRaceGroup.TryAdvance(race);
                break;
            case RaceVariant.Master:
                masterRaceGroup.TryAdvance(race);
                break;
        }

        // Asked after every win, so that nobody misses what an older version didn't give.
        if (limitedRaceGroup.IsCompleted)
        {
            AchievementManager.Instance.AllModifiedRacesWon();
        }

        if (AreAllRacesWon)
        {
            AchievementManager.Instance.AllRacesCompleted(tier);
        }
    }

    /// <summary>The player's place in a ladder: 1 after the last win.</summary>
    public int GetPositionInRace(RaceVariant variant) => variant switch
    {
        RaceVariant.Influence => influenceRaceGroup.MaxStep - influenceRaceGroup.CurrentStep + 1,
        RaceVariant.Modified => modifiedGroup.MaxStep - modifiedGroup.CurrentStep + 1,
        RaceVariant.Limited => limitedRaceGroup.MaxStep - limitedRaceGroup.CurrentStep + 1,
        RaceVariant.Master => masterRaceGroup.MaxStep - masterRaceGroup.CurrentStep + 1,
        RaceVariant.Boss => bossRaceGroup.MaxStep - bossRaceGroup.CurrentTotalStep + 1,
        RaceVariant.Daily => dailyRaceGroup.MaxStep - dailyRaceGroup.CurrentStep + 1,
        _ => 1,
    };

    public void LockAllRaces() => SetAllUnlocked(false);

    public void UnlockAllRaces() => SetAllUnlocked(true);

    public void UnlockRace(RaceVariant variant)
    {
        Log.Info($"Unlocking race: {variant}, it shouldn't be gray anymore, (showing)");
        foreach (var group in LockableGroups.Where(group => group.Variant == variant))
        {
            group.isUnlocked = true;
        }
    }

    public void ResetProgress()
    {
        foreach (var group in Groups)
        {
            group.ResetProgress();
        }
    }

    public string GetSaveString() => string.Join(SaveSeparator, SavedGroups.Select(group => group.GetSaveString()));

    /// <summary>Reads a saved text; groups that an older one lacks stay as they are.</summary>
    public void Load(string savedString)
    {
        var fields = savedString.Split(SaveSeparator);
        if (fields.Length < FewestSavedGroups)
        {
            throw new FormatException("The tier lacks race groups");
        }

        foreach (var (group, text) in SavedGroups.Zip(fields))
        {
            group.LoadFromString(text);
        }
    }

    private void SetAllUnlocked(bool isUnlocked)
    {
        foreach (var group in LockableGroups)
        {
            group.isUnlocked = isUnlocked;
        }

        mechanicUnlocked = isUnlocked;
    }
}
