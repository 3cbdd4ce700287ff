using VortaRun.Engine;
using ZLT.Ads;

namespace VortaRun.Rules;

/// <summary>The game's way to advertisements: which of its moments bring them, and who sees none.</summary>
public sealed class AdManager : AdManagerBase<AdManager>
{
    private const string FuelTriggerName = "fuel_used";
    private const string ExitCounterTriggerName = "game_exit";
    private const string ExitShowTriggerName = "game_exit";

    /// <summary>The moments that may bring an advertisement.</summary>
    public static IReadOnlyList<string> ShowTriggers { get; } = [ExitShowTriggerName];

    /// <summary>The moments that counters can count.</summary>
    public static IReadOnlyList<string> CounterTriggers { get; } = [ExitCounterTriggerName, FuelTriggerName];

    /// <summary>Paying players see no advertisements but the videos they ask for.</summary>
    protected override bool AdsEnabled => !Subscription.IsPremium() && base.AdsEnabled;

    /// <summary>The player has come back from a race, which brings the next advertisement nearer.</summary>
    public void CameBackFromGame() => IncrementCountersForTrigger(ExitCounterTriggerName, 1);

    /// <summary>Shows an advertisement between races if it is due; true when the game has to wait for it.</summary>
    public bool TryShowBetweenRaces() => ShowInGameInterstitial(ExitShowTriggerName);

    /// <summary>Whether a press on the slot's video brings one.</summary>
    public bool IsVideoReady(AdSlot slot) => IsRewardedVideoReady((int)slot);

    /// <summary>Shows the slot's video, unless nobody wants it any more once the player has told an age.</summary>
    public void TryShowVideo(AdSlot slot, Func<bool> isWanted) => ShowRewardedVideo((int)slot, isWanted);

    protected override void Init()
    {
        base.Init();
        FuelTank.FuelUsedEvent.Add(amount => IncrementCountersForTrigger(FuelTriggerName, amount));
        AdsListener.RewardedVideoReceivedRewardEvent.Add(_ => AdRewards.LastAdWatched = GameEngine.Clock.LocalNow);
    }
}
