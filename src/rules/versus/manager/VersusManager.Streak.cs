using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;

namespace VortaRun.Game.Versus;

// The day's wins in a row, which end at local midnight.
public sealed partial class VersusManager
{
    /// <summary>Whole seconds until the day of the streak ends; negative when it is over.</summary>
    public int DailyStreakRemainingSeconds
    {
        get => DateTimeUtils.GetSecondsBetweenDates(DateTimeStore.Now, dailyStreakEnd);
        set => dailyStreakEnd = DateTimeStore.Now.AddSeconds(value);
    }

    /// <summary>Starts a new day of the streak when the last one is over, and comes back when the present one ends.</summary>
    public void Refresh()
    {
        if (DailyStreakRemainingSeconds < 0)
        {
            DailyStreakRemainingSeconds = DateTimeUtils.GetSecondsUntilMidnight(GameEngine.Clock.LocalNow);
            foreach (var progress in tierProgresses)
            {
                progress.streakStep = 0;
                progress.streakToRedeem = -1;
                progress.streakRewardsToRedeem.Clear();
            }
            Save();
        }
        Reinvoke(Refresh, DailyStreakRemainingSeconds);
    }

    public int GetStreakStep(int tier) => GetProgress(tier)?.streakStep ?? 0;

    public VersusStreakData? GetStreakData(int tier) => Array.Find(GameData.instance.versusStreaks, streak => streak.tier == tier);

    public int GetStreakMax(int tier) => GetStreakData(tier)?.rewards.Length ?? 1;

    /// <summary>Whether a step was won that the player has not seen on the versus screen.</summary>
    public bool HasPendingStreak(int tier) => GetPendingStreak(tier) != -1;

    public int GetPendingStreak(int tier) => GetProgress(tier)?.streakToRedeem ?? -1;

    public void MarkPendingStreakAsShown(int tier)
    {
        if (GetProgress(tier) is { } progress)
        {
            (progress.streakStep, progress.streakToRedeem) = (progress.streakToRedeem + 1, -1);
            Save();
        }
    }

    /// <summary>The steps whose rewards wait to be claimed.</summary>
    public IReadOnlyList<int> GetRewardsToClaim(int tier) => GetProgress(tier)?.streakRewardsToRedeem ?? [];

    public void MarkRewardClaimed(int tier, int index)
    {
        if (GetProgress(tier) is { } progress)
        {
            progress.streakRewardsToRedeem.Remove(index);
            Save();
        }
    }

    private void WillAppResume() => Refresh();
}
