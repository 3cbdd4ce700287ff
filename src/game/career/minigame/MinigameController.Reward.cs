using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.LiveOps;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;
using VortaRun.Simulation;

namespace VortaRun.Game.Career;

// What the shifts of a race are worth.
public sealed partial class MinigameController
{
    /// <summary>How far from the perfect window a shift still counts as good, as a part of the dial.</summary>
    public const float GoodShiftDistance = 0.09f;

    public const float BadShiftDistance = 0.25f;

    private const int PerfectValue = 30;
    private const int GoodValue = 20;
    private const int BadValue = 10;
    private const string ScoreTypeKey = "MinigameScoreType";
    private const string RewardAvailableKey = "RewardAvailableKey";
    private const string Chest = "1";

    private static readonly string[] ShiftKinds = ["P", "G", "B", "O"];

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

    /// <summary>Gives the player the waiting reward, once.</summary>
    public static void ClaimReward()
    {
        if (!IsRewardAvailable)
        {
            return;
        }

        var reward = GetRewardId();
        // Whenever the program may be killed, the reward either still waits or is in the saved game.
        Prefs.FlushTogether(() =>
        {
            IsRewardAvailable = false;
            if (reward >= 0)
            {
                Grant(currentRewards[reward]);
                ClearShifts();
            }

            SaveManager.Instance.Save(force: false);
        });
        Pane?.FullyRefresh();
    }

    private static MinigameRewardTier[] GetRewards(int race) => GameData.instance.minigameRewards[race].rewardTiers;

    private static void Grant(MinigameRewardTier tier)
    {
        var car = $"{tier.rewardSubId}";
        if (tier.rewardType == MinigameRewardType.Car && CarManager.Instance.IsCarOwned(car))
        {
            Pay(tier.alternativeRewardType, tier.alternativeRewardId);
        }
        else if (tier.rewardType == MinigameRewardType.Car)
        {
            CarManager.Instance.AwardCar(car);
        }
        else if (tier.rewardType == MinigameRewardType.Chest)
        {
            LootboxManager.Instance.AwardLootboxAndPlayAnimation(Chest);
        }
        else
        {
            Pay(tier.rewardType, tier.rewardAmount);
        }
    }

    private static void Pay(MinigameRewardType type, int amount)
    {
        if (type is MinigameRewardType.Soft or MinigameRewardType.Hard)
        {
            var reward = type == MinigameRewardType.Soft ? new Reward(amount, 0, 0, 0) : new Reward(0, amount, 0, 0);
            PlayerData.AddReward(reward, isIap: false, refresh: true);
            PopupManager.CreateIAPSuccessPopup(reward, onExit: null);
        }
    }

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
}
