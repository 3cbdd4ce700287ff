/*
 * Counts shifts, launches, wins and spending, and unlocks achievements when a goal is reached or
 * another part of the game reports a milestone. Init loads the state, listens for gear changes and
 * starts a timer for the minutes played. Most counting methods raise a field of counters, let
 * UnlockReached compare it with the goals in GetProgress, and save. All unlocking ends in Unlock,
 * which ignores what the player already has. Achievements and counters are saved as two separate
 * blocks, so one can be lost without the other.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>Counts what the player does and unlocks the achievements.</summary>
public sealed class AchievementManager : MonoSingleton<AchievementManager>
{
    public const string AchievsPrefsKey = "Achievs";
    public const string AchievDataPrefsKey = "AchievData";

    private const char SaveSeparator = ';';
    private const int Million = 1_000_000;
    private const int MuchForCars = 1_000_000;
    private const int MuchForUpgrades = 500_000;
    private const float SecondsPerMinute = 60;

    /// <summary>
    /// Position 0 belongs to tier 1; UnlockForTier relies on this order in all three tables, and
    /// GetProgress does so for KingOfTier.
    /// </summary>
    private static readonly AchievID[] BossesOfTier =
    [
        AchievID.DocksBossBattlesCompleted,
        AchievID.SuburbsBossBattlesCompleted,
        AchievID.HighwayBossBattlesCompleted,
        AchievID.LittleAsiaBossBattlesCompleted,
        AchievID.DowntownBossBattlesCompleted,
    ];

    private static readonly AchievID[] AllRacesOfTier =
    [
        AchievID.DocksAllRacesCompleted,
        AchievID.SuburbsAllRacesCompleted,
        AchievID.HighwayAllRacesCompleted,
        AchievID.LittleAsiaAllRacesCompleted,
        AchievID.DowntownAllRacesCompleted,
    ];

    private static readonly AchievID[] KingOfTier =
    [
        AchievID.DocksKing,
        AchievID.SuburbsKing,
        AchievID.HighwayKing,
        AchievID.LittleAsiaKing,
        AchievID.DowntownKing,
    ];

    /// <summary>
    /// The keys are maker numbers as text, the form in which WonRaceByManufacturerCar gets them.
    /// Several of these achievements can also be unlocked by other methods; whichever comes second
    /// changes nothing.
    /// </summary>
    private static readonly Dictionary<string, AchievID> AchievementOfMaker = new()
    {
        ["1"] = AchievID.ModifiedRacer,
        ["2"] = AchievID.LoyalPlayer,
        ["3"] = AchievID.SuburbsKing,
        ["4"] = AchievID.DocksKing,
        ["5"] = AchievID.Master,
        ["6"] = AchievID.Millionare,
        ["7"] = AchievID.CarOfYourDreams,
        ["8"] = AchievID.HighwayKing,
        ["9"] = AchievID.LittleAsiaKing,
        ["10"] = AchievID.DowntownKing,
    };

    /// <summary>Achievements that only other editions of the game have, as they were saved.</summary>
    private readonly List<string> unknownAchievements = [];

    /// <summary>
    /// Load replaces the whole object, so a reference to it mustn't be kept across a load.
    /// </summary>
    private AchievementCounters counters = new();

    /// <summary>All achievements by their numbers as text, in order.</summary>
    public OrderedDictionary<string, Achievement> achievements { get; private set; } = CreateAchievements();

    /// <summary>Whole minutes until midnight on the player's clock.</summary>
    public static int MinutesUntilDayEnd
    {
        get
        {
            // The clock is read once, so both parts of the difference use the same moment. At
            // 23:58:30 the result is 1, because the cast drops the half minute; at midnight sharp
            // it is 1440.
            var now = GameEngine.Clock.LocalNow;
            return (int)(now.Date.AddDays(1) - now).TotalMinutes;
        }
    }

    /// <summary>Reads achievements and counters anew; a block that doesn't read costs only itself.</summary>
    public void Load()
    {
        // Everything starts fresh, since a saved text needn't mention every achievement and
        // LoadAchievs only adds to the unknown ones.
        achievements = CreateAchievements();
        unknownAchievements.Clear();
        counters = new AchievementCounters();
        var save = SaveManager.Instance;
        // Remembered until the end of the method, where a first start writes both blocks.
        var isNew = string.IsNullOrEmpty(save.GetString(AchievsPrefsKey));
        if (isNew)
        {
            Log.Info("No achievs to load");
        }
        else if (!save.TryLoadBlock(AchievsPrefsKey, LoadAchievs))
        {
            // Entries before the unreadable one have already been applied, so the achievements are
            // created again instead of staying half loaded.
            achievements = CreateAchievements();
        }

        if (string.IsNullOrEmpty(save.GetString(AchievDataPrefsKey)))
        {
            Log.Info("No achiev data to load");
        }
        else
        {
            // The assignment happens only when Parse returns, so a failure leaves the new counters
            // from above in place.
            save.TryLoadBlock(AchievDataPrefsKey, saved => counters = AchievementCounters.Parse(saved));
        }

        if (isNew)
        {
            Save();
        }
    }

    public void Save()
    {
        SaveAchievs();
        SaveAchievData();
    }

    /// <summary>
    /// Known achievements come first in their dictionary order, then the unknown ones exactly as
    /// they were read. An entry such as 3.1.1 means number 3, unlocked and confirmed by the
    /// service.
    /// </summary>
    public void SaveAchievs() => SaveManager.Instance.SetString(
        AchievsPrefsKey, string.Join(SaveSeparator, achievements.Values.Select(achievement => achievement.GetSaveString()).Concat(unknownAchievements)));

    /// <summary>The games service has confirmed an achievement.</summary>
    public void MarkReported(string achievBundleId)
    {
        // The service answers with its own bundle id, so each number is translated to find the
        // match.
        foreach (var achievement in achievements.Values.Where(item => GameServices.GetAchieveBundleId(item.id) == achievBundleId))
        {
            achievement.reportedToServices = true;
        }

        SaveAchievs();
    }

    /// <summary>How far the player is; none where nothing is counted.</summary>
    public (long Count, long Goal)? GetProgress(AchievID id) => id switch
    {
        AchievID.ShiftingMaster => (counters.idealShiftStreak, 10),
        AchievID.StartingMaster => (counters.idealStartStreak, 3),
        AchievID.IKnowHowToShift => (counters.idealShifts, 50),
        AchievID.IKnowHowToStart => (counters.idealStarts, 20),
        AchievID.LuckyDriver => (counters.perfectRaceCount, 10),
        AchievID.SkilledDriver => (counters.perfectRaceCount, 30),
        AchievID.MasterDriver => (counters.perfectRaceCount, 60),
        AchievID.SerialWinner => (counters.WinsOfDay, 3),
        AchievID.ThisIsYourDay => (counters.WinsOfDay, 10),
        AchievID.CarCollector => (Enumerable.Range(1, RaceTier.Count).Count(tier => CarManager.Instance.GetPlayerCarCountForTier(tier) > 0), RaceTier.Count),
        AchievID.ShoppingManiac => (counters.cashSpentOnCars, MuchForCars),
        AchievID.UpgradesManiac => (counters.cashSpentOnUpgrades, MuchForUpgrades),
        AchievID.JustOneMoreRace => (MinutesToday.Count, MinutesToday.Enough),
        AchievID.Millionare => (ProfileData.TotalCash, Million),
        _ when Array.IndexOf(KingOfTier, id) is >= 0 and var index && index < RaceManager.Instance.TierCount => GetLadderProgress(index + 1),
        _ => null,
    };

    /// <summary>A gear change of the player's car; gear 0 is the launch.</summary>
    public void PlayerGearShifted(int gear, Car.ShiftType quality)
    {
        // A shift that isn't perfect breaks only the streak of its own kind: a poor launch leaves
        // the streak of gear changes alone, and the other way round.
        var isLaunch = gear == 0;
        if (quality == Car.ShiftType.Perfect)
        {
            if (isLaunch)
            {
                AddIdealStart();
            }
            else
            {
                AddIdealShift();
            }
        }
        else if (isLaunch)
        {
            ResetStartStreak();
        }
        else
        {
            ResetShiftStreak();
        }
    }

    public void AddIdealStart()
    {
        // Both counters must rise before UnlockReached, which reads them through GetProgress. The
        // third perfect launch in a row unlocks StartingMaster, the twentieth in total
        // IKnowHowToStart.
        Add(ref counters.idealStarts);
        Add(ref counters.idealStartStreak);
        UnlockReached(AchievID.IKnowHowToStart, AchievID.StartingMaster);
        // Unlock saves only the achievements, so the counters need a save of their own, even when
        // nothing was unlocked.
        SaveAchievData();
    }

    public void AddIdealShift()
    {
        Add(ref counters.idealShifts);
        Add(ref counters.idealShiftStreak);
        // The goals are 50 perfect shifts in total and 10 in a row.
        UnlockReached(AchievID.IKnowHowToShift, AchievID.ShiftingMaster);
        SaveAchievData();
    }

    public void ResetStartStreak()
    {
        // Only the streak is lost; idealStarts goes on counting towards its own goal.
        counters.idealStartStreak = 0;
        SaveAchievData();
    }

    public void ResetShiftStreak()
    {
        counters.idealShiftStreak = 0;
        SaveAchievData();
    }

    public void AddPerfectRace()
    {
        Add(ref counters.perfectRaceCount);
        // One counter serves three goals of 10, 30 and 60 races. At the 30th, LuckyDriver is
        // reached again but already unlocked, and SkilledDriver is new.
        UnlockReached(AchievID.LuckyDriver, AchievID.SkilledDriver, AchievID.MasterDriver);
        SaveAchievData();
    }

    /// <summary>Counts a win; a day of wins begins with the first and lasts 24 hours.</summary>
    public void AddWonRace()
    {
        Add(ref counters.racesWonStreak);
        // True for the first win ever and for the first after the 24 hours. The window stays fixed
        // to that win: after wins at 10:00 and 15:00, one at 09:00 the next day is the third and
        // unlocks SerialWinner, while one at 10:00 begins a new window with 1.
        if (!counters.IsDayRunning)
        {
            counters.dayActive = true;
            counters.dayStart = GameEngine.Clock.LocalNow;
            counters.racesWonInDay = 0;
        }

        Add(ref counters.racesWonInDay);
        // Must follow the start of the window, because WinsOfDay is 0 while none is running.
        UnlockReached(AchievID.SerialWinner, AchievID.ThisIsYourDay);
        SaveAchievData();
    }

    public void ResetWonRaceStreak()
    {
        // The wins of the day stay, so a defeat doesn't spoil SerialWinner or ThisIsYourDay.
        counters.racesWonStreak = 0;
        SaveAchievData();
    }

    public void CarCashSpent(int cash)
    {
        // The amounts add up over all purchases, and the sum stops at the largest int.
        Add(ref counters.cashSpentOnCars, cash);
        if (counters.cashSpentOnCars > MuchForCars)
        {
            Unlock(AchievID.ShoppingManiac);
        }

        SaveAchievData();
    }

    public void UpgradeCashSpent(int cash)
    {
        Add(ref counters.cashSpentOnUpgrades, cash);
        Log.Info($"cashSpentOnUpgrades = {counters.cashSpentOnUpgrades}");
        if (counters.cashSpentOnUpgrades > MuchForUpgrades)
        {
            Unlock(AchievID.UpgradesManiac);
        }

        SaveAchievData();
    }

    public void CashEarned(long totalCash)
    {
        // The caller brings the total, so there is no counter to raise or save here.
        if (totalCash >= Million)
        {
            Unlock(AchievID.Millionare);
        }
    }

    /// <summary>Looks whether a tier's cars are complete and whether there is one of each tier.</summary>
    public void CarBought()
    {
        var garage = CarManager.Instance;
        var tiers = Enumerable.Range(1, RaceTier.Count).ToArray();
        // Takes at least 1 as the number to own; otherwise a tier without any cars would count as
        // complete with 0 of 0.
        if (tiers.Any(tier => garage.GetPlayerCarCountForTier(tier) >= Math.Max(garage.GetCarCountForTier(tier, excludeOwned: false), 1)))
        {
            Unlock(AchievID.LoyalCustomer);
        }

        // GetProgress counts the tiers with an owned car in the garage at this moment, so the new
        // car must already be there when this method is called.
        UnlockReached(AchievID.CarCollector);
    }

    /// <summary>
    /// A type without an achievement throws before anything is unlocked.
    /// </summary>
    public void MaxLevelUpgradeBought(UpgradeType type) => Unlock(type switch
    {
        UpgradeType.Engine => AchievID.EngineTweaker,
        UpgradeType.Turbo => AchievID.TurboTweaker,
        UpgradeType.Intake => AchievID.IntakeTweaker,
        UpgradeType.Nitro => AchievID.NitrousTweaker,
        UpgradeType.Body => AchievID.BodyTweaker,
        UpgradeType.Tires => AchievID.TiresTweaker,
        UpgradeType.Gearbox => AchievID.GearboxTweaker,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    });

    /// <summary>
    /// Tiers count from 1, here and in the next two methods.
    /// </summary>
    public void BossBattleCompleted(int tier) => UnlockForTier(BossesOfTier, tier);

    public void AllRacesCompleted(int tier) => UnlockForTier(AllRacesOfTier, tier);

    public void InfluenceRaceCompleted(int tier) => UnlockForTier(KingOfTier, tier);

    /// <summary>A race was won with the dream car.</summary>
    public void RizudureRaceWon() => Unlock(AchievID.CarOfYourDreams);

    public void AllMasterRacesWon() => Unlock(AchievID.Master);

    public void AllDailyRacesWon() => Unlock(AchievID.LoyalPlayer);

    /// <summary>A tier's sponsored races are all won; the name is older than they are.</summary>
    public void AllModifiedRacesWon() => Unlock(AchievID.ModifiedRacer);

    /// <summary>A race was won with a car of a maker, known by its number.</summary>
    public void WonRaceByManufacturerCar(string? manufacturerId)
    {
        // No maker, or one without an entry in the table, is only logged.
        if (manufacturerId != null && AchievementOfMaker.TryGetValue(manufacturerId, out var id))
        {
            Unlock(id);
        }
        else
        {
            Log.Warning("Default case");
        }
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        // Must come before the subscription, so that no shift is counted and saved on top of
        // counters not yet read, and before the check below, which needs the loaded state.
        Load();
        Race.PlayerGearShiftedEvent.Add(PlayerGearShifted);
        if (!achievements[AchievID.JustOneMoreRace.ToString("D")].unlocked)
        {
            // The first call comes after a full minute; a player who has the achievement gets no
            // timer at all.
            InvokeRepeating(CountMinute, SecondsPerMinute, SecondsPerMinute);
        }
    }

    private void CountMinute()
    {
        if (MinutesToday.Add())
        {
            Unlock(AchievID.JustOneMoreRace);
            // The timer has no further use once the achievement is unlocked.
            CancelInvoke(CountMinute);
        }
    }

    /// <summary>
    /// The keys are the enum values as decimal text, the same form that Unlock looks up and that
    /// saved entries begin with. Two names with one value in AchievID would make a duplicate key
    /// and throw.
    /// </summary>
    private static OrderedDictionary<string, Achievement> CreateAchievements() =>
        new(Enum.GetValues<AchievID>().Select(id => new Achievement(id)).Select(item => KeyValuePair.Create(item.id, item)));

    /// <summary>The saved achievements without what the games service has confirmed, which may happen long after the race.</summary>
    internal static string GetPlayedPart(string saved) => string.Join(SaveSeparator, saved.Split(SaveSeparator).Select(Achievement.GetPlayedPart));

    /// <summary>
    /// An entry has three possible fates: a known number is loaded, another number is kept as text
    /// for the next save, and anything that isn't a number rejects the block, upon which Load
    /// starts the achievements afresh.
    /// </summary>
    private void LoadAchievs(string saved)
    {
        foreach (var item in saved.Split(SaveSeparator))
        {
            if (achievements.TryGetValue(Achievement.GetId(item), out var achievement))
            {
                achievement.Load(item);
            }
            else if (int.TryParse(Achievement.GetId(item), CultureInfo.InvariantCulture, out _))
            {
                unknownAchievements.Add(item);
            }
            else
            {
                throw new FormatException($"No achievement: {item}");
            }
        }
    }

    private void SaveAchievData()
    {
        // Every change of a counter passes through here, so the totals of shifts and launches are
        // also offered to the games service each time.
        SaveManager.Instance.SetString(AchievDataPrefsKey, counters.GetSaveString());
        GameServices.TryReportPerfetShiftsAndPerfectStarts(counters.idealShifts, counters.idealStarts);
    }

    private void UnlockForTier(AchievID[] achievementOfTier, int tier)
    {
        // With five entries, tiers 1 to 5 give the indexes 0 to 4; any other number unlocks
        // nothing.
        if (tier >= 1 && tier <= achievementOfTier.Length)
        {
            Unlock(achievementOfTier[tier - 1]);
        }
        else
        {
            Log.Warning("Default case");
        }
    }

    private void UnlockReached(params ReadOnlySpan<AchievID> ids)
    {
        foreach (var id in ids)
        {
            // An achievement without counted progress gives null, which doesn't match the pattern,
            // so it is skipped. Reaching the goal exactly is enough: 10 of 10 unlocks.
            if (GetProgress(id) is var (count, goal) && count >= goal)
            {
                Unlock(id);
            }
        }
    }

    private void Unlock(AchievID id)
    {
        var achievement = achievements[id.ToString("D")];
        // Keeps a goal that is reached again and again from being reported and saved each time.
        if (!achievement.unlocked)
        {
            achievement.Unlock();
            // Saved after the change, so that the block holds the new state.
            SaveAchievs();
        }
    }

    /// <summary>
    /// Takes the tier from 1; GetProgress has checked it against TierCount, so the lookup stays
    /// within the loaded tiers.
    /// </summary>
    private static (long Count, long Goal) GetLadderProgress(int tier)
    {
        var ladder = RaceManager.Instance.GetTierData(tier).influenceRaceGroup;
        return (ladder.CurrentStep, ladder.MaxStep);
    }

    private static void Add(ref int counter, int amount = 1)
    {
        // Added as long, since an int would wrap to a negative number. For example, 2,147,483,600
        // plus 100 is caught and becomes 2,147,483,647.
        var sum = (long)counter + amount;
        if (sum > int.MaxValue)
        {
            Log.Warning("Overflow caught");
        }

        counter = (int)Math.Min(sum, int.MaxValue);
    }
}
