/*
 * Shows the day's rewards and the free box, and redraws them whenever the controller or the
 * lootbox manager reports a change. WillShow brings the controller to the current day before
 * Refresh copies its rewards into the tiles. The events are followed only while the pane is
 * enabled.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Today's free rewards, each behind a video, and the free box beside them.</summary>
public sealed class DailyVevarozirediz : Pane
{
    /// <summary>The tiles of the day, in order.</summary>
    public required VevaroziredizItem[] items { get; init; }

    public required LocalizedTimerDisplay nextRewardTimer { get; init; }

    public required FreeChestDisplay chest { get; init; }

    private static VevaroziredizController Controller => VevaroziredizController.Instance;

    public override void WillShow()
    {
        base.WillShow();
        Controller.NextDay();
        Controller.EnsureNotRepeatingRewards();
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        var rewards = Controller.todaysRewards;
        for (var i = 0; i < items.Length; i++)
        {
            items[i].Object.SetActive(i < rewards.Length);
            // Tiles beyond the day's rewards are hidden: with four tiles and three rewards, the
            // last one goes. The reward is set before the state, since RefreshItem uses the text
            // colour that the first call chooses.
            if (i < rewards.Length)
            {
                items[i].SetItemRewardAndText(rewards[i]);
                items[i].RefreshItem(i, Controller.currentReward);
            }
        }
        nextRewardTimer.Set(Controller.SecondsUntilNextCycle + 1);
        chest.Refresh();
    }

    public void ClaimAction()
    {
        Log.Info($"This is claim action, claiming currentReward, currentReward: {Controller.currentReward}");
        Controller.ClaimCurrentReward();
    }

    protected override void OnEnabled()
    {
        VevaroziredizController.ChangedEvent.Add(Refresh);
        // OnFinished belongs to the timer type, not to nextRewardTimer.
        LocalizedTimerDisplay.OnFinished.Add(BeginNextDay);
        LootboxManager.TimeLootboxStatusChangedEvent.Add(Refresh);
    }

    protected override void OnDisabled()
    {
        VevaroziredizController.ChangedEvent.Remove(Refresh);
        LocalizedTimerDisplay.OnFinished.Remove(BeginNextDay);
        LootboxManager.TimeLootboxStatusChangedEvent.Remove(Refresh);
        // The controller may already be gone when the pane is disabled, as when a scene is torn
        // down, so it is asked for first.
        if (VevaroziredizController.HasInstance)
        {
            Controller.CancelVideo();
        }
    }

    private static void BeginNextDay() => Controller.NextDay();
}
