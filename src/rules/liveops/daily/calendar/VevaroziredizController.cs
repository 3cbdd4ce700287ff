using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The calendar of rewards that videos pay: four a day, one after the other. Its days last some hours from the moment they begin.</summary>
public sealed class VevaroziredizController : MonoSingleton<VevaroziredizController>
{
    public const int rewardsInADay = 4;

    /// <summary>The box that stands beside the calendar.</summary>
    public const string FreeChestId = "0";

    internal const string saveKey = "VEVAROZIREDIZ";
    private const char saveDelim = ';';

    /// <summary>Raised when another reward is next, or another day.</summary>
    public static readonly GameEvent ChangedEvent = new();

    private readonly VideoRequest video;
    private FreeReward[][] allRewards = [];
    private FreeReward? requestedReward;
    private int currentCycle;
    private DateTime resetDate;

    public VevaroziredizController() => video = new VideoRequest(AdSlot.FREE_REWARD, RewardedVideoRewardReceive);

    public int currentDay { get; private set; }

    /// <summary>The place of the next reward among today's; all are taken when there is none.</summary>
    public int currentReward { get; private set; }

    public FreeReward[] todaysRewards { get; private set; } = [];

    public int SecondsUntilNextCycle => DateTimeUtils.GetSecondsBetweenDates(Now, resetDate);

    /// <summary>Whether the box that is free from time to time waits.</summary>
    public static bool IsChestAvailable => LootboxManager.Instance.GetSecondsUntilLootboxClaim(FreeChestId) <= 0;

    private static DateTime Now => GameEngine.Clock.UtcNow;

    private static TimeSpan DayLength => TimeSpan.FromHours(RemoteConfig.Instance.FreeRewardsTimer);

    public bool IsAnyRewardLeftToClaim() => currentReward < todaysRewards.Length;

    /// <summary>Reads the saved game, at the start and after it was replaced.</summary>
    public void Load()
    {
        CancelVideo();
        allRewards = GetFreeRewards();
        if (!SaveManager.Instance.TryLoadBlock(saveKey, Read))
        {
            currentCycle = 0;
            StartDay(0);
        }
        NextDay();
        ChangedEvent.Fire();
    }

    /// <summary>Goes on to the next day when today is over. However long the player was away, that is one day only.</summary>
    public void NextDay()
    {
        if (SecondsUntilNextCycle <= 1)
        {
            if (currentDay + 1 >= allRewards.Length)
            {
                currentCycle++;
            }
            StartDay(currentDay + 1);
            Log.Info($"NextDay(), currentDay: {currentDay}");
            ChangedEvent.Fire();
        }
        else if (DateTimeStore.IsTooFar(resetDate, Now + DayLength))
        {
            SetNewResetDate();
        }
        Reinvoke(NextDay, SecondsUntilNextCycle);
    }

    /// <summary>Shows the video that pays the next reward.</summary>
    public void ClaimCurrentReward()
    {
        if (IsAnyRewardLeftToClaim())
        {
            EnsureNotRepeatingRewards();
            requestedReward = todaysRewards[currentReward];
            video.Start();
        }
    }

    /// <summary>Forgets the video that was asked for.</summary>
    public void CancelVideo() => video.Cancel();

    /// <summary>Puts other rewards in the place of those to come that have become useless to the player.</summary>
    public void EnsureNotRepeatingRewards()
    {
        for (var i = currentReward; i < todaysRewards.Length; i++)
        {
            todaysRewards[i] = todaysRewards[i].GetUseful();
        }
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        Load();
        AppStateEventDispatcher.WillRegainFocus.Add(NextDay);
        ChangedEvent.Add(DailyNews.ChangedEvent.Fire);
        LootboxManager.TimeLootboxStatusChangedEvent.Add(DailyNews.ChangedEvent.Fire);
    }

    /// <summary>The days of the calendar; a rest of fewer rewards than a day has is left out.</summary>
    private static FreeReward[][] GetFreeRewards() =>
        [.. GameData.instance.vevaroziredizRewards.Chunk(rewardsInADay).Where(day => day.Length == rewardsInADay)];

    private void Read(string saved)
    {
        var fields = saved.Split(saveDelim);
        var numbers = Array.ConvertAll(fields[..3], field => int.Parse(field, NumberStyles.None, CultureInfo.InvariantCulture));
        var date = new DateTime(long.Parse(fields[3], NumberStyles.None, CultureInfo.InvariantCulture));
        currentCycle = numbers[0];
        SetDay(numbers[1], Math.Min(numbers[2], rewardsInADay));
        resetDate = date;
        foreach (var (reward, known) in todaysRewards.Zip(fields.Skip(4)))
        {
            if (known != "")
            {
                reward.SetSaveString(known);
            }
        }
    }

    private void StartDay(int day)
    {
        SetDay(day, reward: 0);
        SetNewResetDate();
    }

    private void SetNewResetDate()
    {
        resetDate = Now + DayLength;
        Save();
    }

    /// <summary>Lays out the rewards of a day; the calendar may have become shorter than the saved game knows it.</summary>
    private void SetDay(int day, int reward)
    {
        currentDay = allRewards.Length > 0 ? day % allRewards.Length : 0;
        currentReward = reward;
        todaysRewards = allRewards.Length > 0 ? Array.ConvertAll(allRewards[currentDay], item => item.Copy()) : [];
        EnsureNotRepeatingRewards();
    }

    private void RewardedVideoRewardReceive()
    {
        // It may have become useless during the video.
        var reward = requestedReward!.GetUseful();
        Log.Info($"Awarding player, reward: {reward}");
        if (!reward.ClaimReward())
        {
            return;
        }
        // The day may have turned, too.
        if (Array.IndexOf(todaysRewards, requestedReward) == currentReward)
        {
            currentReward++;
        }
        if (IsAnyRewardLeftToClaim())
        {
            Analytics.ReportAdRewardCollect(reward.GetAnalyticsEventParameterString());
        }
        else
        {
            Analytics.ReportAdFinalRewardCollect(reward.GetAnalyticsEventParameterString());
        }
        Save();
        ChangedEvent.Fire();
    }

    private void Save() => SaveManager.Instance.SetString(saveKey, MakeSaveString());

    private string MakeSaveString()
    {
        string[] fields =
        [
            .. new long[] { currentCycle, currentDay, currentReward, resetDate.Ticks }.Select(number => number.ToString(CultureInfo.InvariantCulture)),
            .. todaysRewards.Select(reward => reward.GetSaveString()),
        ];
        return string.Concat(fields.Select(field => field + saveDelim));
    }
}
