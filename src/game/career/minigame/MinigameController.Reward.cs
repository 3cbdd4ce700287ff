using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;

namespace VortaRun.Game.Career;

// What the shifts of the lucky race have earned.
public static partial class MinigameController
{
    private const int PerfectValue = 30;
    private const int GoodValue = 20;
    private const int BadValue = 10;
    private const string RewardAvailableKey = "RewardAvailableKey";

    /// <summary>The race that was run last; the next one may change before its reward is claimed.</summary>
    private const string ActiveRaceKey = "ActiveMinigameRace";

    public static int activeRace
    {
        get => GameEngine.Preferences.GetInt(ActiveRaceKey);
        set => GameEngine.Preferences.SetInt(ActiveRaceKey, value);
    }

    /// <summary>How often the player can race before the next charge comes back.</summary>
    public static int MinigameCharges => GameEngine.Preferences.GetInt("MinigameCharges", RemoteConfig.Instance.MinigameCharges);

    public static int Score => (Count("P") * PerfectValue) + (Count("G") * GoodValue) + (Count("B") * BadValue);

    /// <summary>Whether a reward waits to be claimed.</summary>
    public static bool IsRewardAvailable
    {
        get => GameEngine.Preferences.GetInt(RewardAvailableKey) == 1;
        private set => GameEngine.Preferences.SetInt(RewardAvailableKey, value ? 1 : 0);
    }

    private static MinigameRewardTier[] CurrentRewards => GameData.instance.minigameRewards[activeRace].rewardTiers;

    /// <summary>The highest reward tier that the score reaches; -1 for none.</summary>
    public static int GetRewardId() => CurrentRewards.TakeWhile(tier => Score >= tier.scoreRequirement).Count() - 1;

    /// <summary>Takes the result of the race just run.</summary>
    public static void CalculateReward()
    {
        var reward = GetRewardId();
        IsRewardAvailable = reward >= 0;
        var name = reward < 0 ? "no_reward" : GetRewardStringFromMinigameReward(CurrentRewards[reward], reward);
        Analytics.ReportMinigameFinish(activeRace + 1, name, Score);
    }

    private static string GetRewardStringFromMinigameReward(MinigameRewardTier tier, int index) => tier.rewardType switch
    {
        MinigameRewardType.Car => CarManager.Instance.IsCarOwned($"{tier.rewardSubId}") ? "hard_3" : "car",
        MinigameRewardType.Soft => "soft",
        MinigameRewardType.Hard => $"hard_{index - 1}",
        _ => "crate",
    };

    private static int Count(string quality) => GameEngine.Preferences.GetInt(ScoreTypeKey + quality);
}
