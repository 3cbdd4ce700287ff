using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>The cash of a race a second time, for a video.</summary>
internal sealed class RewardDoubling
{
    private readonly ResultsPane pane;
    private readonly VideoRequest video;
    private Race? race;
    private bool doubledReward;

    public RewardDoubling(ResultsPane pane)
    {
        this.pane = pane;
        video = new VideoRequest(AdSlot.DAILY, DoubleRewardVideoClosed);
    }

    private int Cash => pane.rewardDisplays.total.Cash;

    public void Offer(Race race)
    {
        this.race = race;
        if (race.GetTotalReward().Cash <= 0 || race.RaceVariant is RaceVariant.Boss or RaceVariant.Daily or RaceVariant.Brand or RaceVariant.Limited)
        {
            pane.raceRewardButton.SetDisabled();
            return;
        }
        doubledReward = false;
        pane.raceRewardButton.SetRaceCompleted();
        pane.raceRewardButton.SetRewardText(FormatHelper.FormatAmount(2 * Cash));
    }

    public void Start()
    {
        if (!doubledReward && AdRewards.AdDoubleRaceCount < RemoteConfig.Instance.DoubleRewardsAllowedInPeriod)
        {
            Log.Info("[ResultsPane] double race reward");
            video.Start();
        }
    }

    public void Cancel() => video.Cancel();

    private void DoubleRewardVideoClosed()
    {
        Log.Info("[ResultsPane] #### post-race double reward ad watched");
        doubledReward = true;
        AdRewards.AdDoubleRaceCount++;
        pane.raceRewardButton.SetAdWatched(2 * Cash);
        PlayerData.AddCurrency(CurrencyType.Cash, Cash, refresh: true);
        var raceType = ResultsPane.RaceTypeToString(race!);
        Log.Info($"[ResultsPane]  sending double reward ad event: double_reward_watched - race_type: {raceType}");
        Analytics.ReportDoubleRewardWatchedEvent(raceType);
    }
}
