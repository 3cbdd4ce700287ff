using System.Collections;
using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>The lucky race: a few charges, a race a day, and a prize by the quality of the shifts. All of it stays on this device.</summary>
public sealed class MinigameController : Component
{
    /// <summary>How far from the perfect window a shift still counts as good, as a part of the dial.</summary>
    public const float GoodShiftDistance = 0.09f;

    public const float BadShiftDistance = 0.25f;

    private const int PerfectValue = 30;
    private const int GoodValue = 20;
    private const int BadValue = 10;

    private const string NextRaceKey = "NextMinigameRace";
    private const string ActiveRaceKey = "ActiveMinigameRace";
    private const string SetChangeKey = "MinigameSetChange";
    private const string ChargesKey = "MinigameCharges";
    private const string ResetDateKey = "MinigameResetDate";
    private const string ScoreTypeKey = "MinigameScoreType";
    private const string RewardAvailableKey = "RewardAvailableKey";

    /// <summary>Raised every second, when charges may have come back.</summary>
    public static readonly GameEvent ClockEvent = new();

    /// <summary>Raised when there are other prizes to show.</summary>
    public static readonly GameEvent PrizesChangedEvent = new();

    private static readonly string[] ShiftKinds = ["P", "G", "B", "O"];

    private static readonly PerRun<bool> IsHarder = new(() => false);

    /// <summary>Halves the perfect window of the lucky race.</summary>
    public static bool ShouldChangePerfectShiftSize
    {
        get => IsHarder.Value;
        set => IsHarder.Value = value;
    }

    /// <summary>The race of the day, and the set of its prizes.</summary>
    public static int NextRace
    {
        get => Prefs.GetInt(NextRaceKey) % RaceCount;
        private set => Prefs.SetInt(NextRaceKey, value);
    }

    /// <summary>The race that was started last; its prizes count, whatever the race of the day has become.</summary>
    public static int activeRace
    {
        get => Prefs.GetInt(ActiveRaceKey) % RaceCount;
        private set => Prefs.SetInt(ActiveRaceKey, value);
    }

    /// <summary>When the race of the day changes next; the beginning of time when nobody has ever raced.</summary>
    public static DateTime SetChangeDate
    {
        get => ReadDate(SetChangeKey) ?? DateTime.MinValue;
        private set => WriteDate(SetChangeKey, value);
    }

    /// <summary>How often the player can race before the next charge comes back.</summary>
    public static int MinigameCharges
    {
        get => Math.Min(Prefs.GetInt(ChargesKey, MostCharges), MostCharges);
        private set => Prefs.SetInt(ChargesKey, value);
    }

    /// <summary>When the next charge comes back, if any is missing.</summary>
    public static DateTime? ResetDate
    {
        get => ReadDate(ResetDateKey);
        private set => WriteDate(ResetDateKey, value);
    }

    public static bool CanRace => RemoteConfig.Instance.MinigameSwitch && MinigameCharges > 0;

    public static TimeSpan TimeUntilCharge => ResetDate is { } date && MinigameCharges < MostCharges ? date - Now : TimeSpan.Zero;

    public static int Score => (Count("P") * PerfectValue) + (Count("G") * GoodValue) + (Count("B") * BadValue);

    /// <summary>Whether a reward waits to be claimed.</summary>
    public static bool IsRewardAvailable
    {
        get => Prefs.GetInt(RewardAvailableKey) == 1;
        private set => Prefs.SetInt(RewardAvailableKey, value ? 1 : 0);
    }

    /// <summary>The prizes of the race that was run last.</summary>
    public static MinigameRewardTier[] currentRewards => GetRewards(activeRace);

    /// <summary>The prizes to show: those of a waiting reward, or of the race of the day.</summary>
    public static MinigameRewardTier[] ShownRewards => GetRewards(IsRewardAvailable ? activeRace : NextRace);

    private static int RaceCount => Math.Max(1, GameData.instance.minigameRaces.races.Length);

    private static int MostCharges => RemoteConfig.Instance.MinigameCharges;

    private static DateTime NextCharge => Now.AddHours(RemoteConfig.Instance.MinigameCooldown);

    private static Preferences Prefs => GameEngine.Preferences;

    private static DateTime Now => GameEngine.Clock.LocalNow;

    /// <summary>Turns to the race of the next day.</summary>
    public static void IncrementRace()
    {
        NextRace = (NextRace + 1) % RaceCount;
        SetChangeDate = Now.AddDays(1);
    }

    /// <summary>Takes a charge and starts the race of the day.</summary>
    public static void GoRace()
    {
        if (!TrySpendCharge())
        {
            return;
        }

        ClearShifts();
        activeRace = NextRace;
        var races = GameData.instance.minigameRaces;
        var race = races.GetCurrentRace();
        race.SetDefaultStrings(races.DefaultNameId, races.DefaultDescriptionId);
        IMenu.Current.GoRace(race);
        Analytics.ReportMinigameStart(activeRace + 1);
    }

    /// <summary>Gives all charges back at once.</summary>
    public static void ResetTimer()
    {
        MinigameCharges = MostCharges;
        ResetDate = Now;
        if (!IsRewardAvailable)
        {
            ClearShifts();
        }

        ClockEvent.Fire();
    }

    /// <summary>Counts a shift of the race; the counts outlive the program.</summary>
    public static void IncreaseShifts(int gear, Car.ShiftType quality)
    {
        var kind = quality switch
        {
            Car.ShiftType.Perfect => "P",
            Car.ShiftType.Good => "G",
            Car.ShiftType.Bad => "B",
            _ => "O",
        };
        Prefs.SetInt(ScoreTypeKey + kind, Count(kind) + 1);
    }

    /// <summary>The highest reward tier that the score reaches; -1 for none.</summary>
    public static int GetRewardId() => currentRewards.TakeWhile(tier => Score >= tier.scoreRequirement).Count() - 1;

    /// <summary>Takes the result of the race just run.</summary>
    public static void CalculateReward()
    {
        var reward = GetRewardId();
        IsRewardAvailable = reward >= 0;
        var name = reward < 0 ? "no_reward" : GetRewardStringFromMinigameReward(currentRewards[reward], reward);
        Analytics.ReportMinigameFinish(activeRace + 1, name, Score);
    }

    /// <summary>Gives the player the waiting reward, once, and tells what it was.</summary>
    public static Prize? ClaimReward()
    {
        if (!IsRewardAvailable)
        {
            return null;
        }

        var reached = GetRewardId();
        var prize = reached < 0 ? null : currentRewards[reached].ToPrize();
        if (reached >= 0 && !Prize.Exists(prize, $"prize {reached} of race {activeRace}"))
        {
            return null;
        }

        IsRewardAvailable = false;
        if (prize != null)
        {
            prize.Give();
            ClearShifts();
        }

        PrizesChangedEvent.Fire();
        return prize;
    }

    protected override IEnumerator StartedRoutine()
    {
        while (!Global.Initialized)
        {
            yield return null;
        }

        SettleLostRace();
        InvokeRepeating(LookAtClock, 0, 1);
    }

    /// <summary>The program may have ended before the line: what the shifts until then have earned is the player's.</summary>
    private static void SettleLostRace()
    {
        if (Race.current == null && !IsRewardAvailable && Score > 0 && GetRewardId() >= 0)
        {
            CalculateReward();
        }
    }

    private static void LookAtClock()
    {
        // Operators may allow more charges than the player has.
        if (MinigameCharges < MostCharges && (ResetDate is not { } date || DateTimeStore.IsTooFar(date, NextCharge)))
        {
            ResetDate = NextCharge;
        }
        ReturnCharges();
        ClockEvent.Fire();
        if (SetChangeDate < Now || DateTimeStore.IsTooFar(SetChangeDate, Now.AddDays(1)))
        {
            IncrementRace();
            PrizesChangedEvent.Fire();
        }
    }

    private static bool TrySpendCharge()
    {
        if (MinigameCharges < 1)
        {
            return false;
        }

        MinigameCharges--;
        if (ResetDate is not { } date || date < Now)
        {
            ResetDate = NextCharge;
        }

        return true;
    }

    private static void ReturnCharges()
    {
        if (MinigameCharges >= MostCharges || ResetDate is not { } date || Now < date)
        {
            return;
        }

        MinigameCharges++;
        ResetDate = MinigameCharges < MostCharges ? NextCharge : null;
        if (!IsRewardAvailable)
        {
            ClearShifts();
        }
    }

    private static MinigameRewardTier[] GetRewards(int race) => GameData.instance.minigameRewards[race].rewardTiers;

    private static string GetRewardStringFromMinigameReward(MinigameRewardTier tier, int index) => tier.rewardType switch
    {
        MinigameRewardType.Car => CarManager.Instance.IsCarOwned($"{tier.rewardSubId}") ? "hard_3" : "car",
        MinigameRewardType.Soft => "soft",
        MinigameRewardType.Hard => $"hard_{index - 1}",
        _ => "crate",
    };

    private static int Count(string kind) => Prefs.GetInt(ScoreTypeKey + kind);

    private static void ClearShifts()
    {
        foreach (var kind in ShiftKinds)
        {
            Prefs.SetInt(ScoreTypeKey + kind, 0);
        }
    }

    /// <summary>A local time as the device keeps it; none when it was never set or stands for "no date".</summary>
    private static DateTime? ReadDate(string key) =>
        long.TryParse(Prefs.GetText(key), out var saved) && saved is not (0 or -1) ? DateTime.FromBinary(saved) : null;

    private static void WriteDate(string key, DateTime? date) => Prefs.SetText(key, $"{date?.ToBinary() ?? 0}");
}
