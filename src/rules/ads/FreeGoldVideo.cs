using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The video that pays a little gold twice a day.</summary>
public sealed class FreeGoldVideo
{
    private const int LeastGold = 3;

    private static readonly TimeSpan Period = TimeSpan.FromHours(12);

    /// <summary>The chances that a video pays no more than the least amount, one more, and so on.</summary>
    private static readonly float[] adRewardWeights = [0.2f, 0.5f, 0.8f, 1];

    private readonly VideoRequest video;
    private readonly Action<Reward> paid;

    public FreeGoldVideo(Action<Reward> paid) => (this.paid, video) = (paid, new VideoRequest(AdSlot.DAILY, Pay));

    /// <summary>How long the player has to wait; nothing or less when a video pays now.</summary>
    public static TimeSpan Remaining => Period - (GameEngine.Clock.LocalNow - AdRewards.LastFreeHardAdWatched);

    public void Start()
    {
        if (Remaining <= TimeSpan.Zero)
        {
            video.Start();
        }
    }

    public void Cancel() => video.Cancel();

    private void Pay()
    {
        var draw = GameEngine.Random.Value;
        var reward = Reward.WithPremium(LeastGold + Array.FindIndex(adRewardWeights, chance => chance >= draw));
        new MoneyPrize(reward).Give();
        AdRewards.LastFreeHardAdWatched = GameEngine.Clock.LocalNow;
        paid(reward);
    }
}
