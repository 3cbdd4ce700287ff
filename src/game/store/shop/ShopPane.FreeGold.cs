/*
 * Opens the ways to gold that need a connection, and pays for a watched video in FreeHardAdReward,
 * which draws the amount, credits it, notes the time and shows the result.
 */
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.UI;

namespace VortaRun.Game.Store;

// Gold that costs the player some time.
public sealed partial class ShopPane
{
    private const int LeastFreeGold = 3;

    /// <summary>The chances that a video pays no more than the least amount, one more, and so on.</summary>
    private static readonly float[] adRewardWeights = [0.2f, 0.5f, 0.8f, 1];

    public void FreeHardAdAction()
    {
        if (IsOnline() && FreeHardButtonTimer.Remaining <= TimeSpan.Zero)
        {
            freeHardVideo.Start();
        }
    }

    public void FreeGoldAction()
    {
        if (IsOnline())
        {
            TapjoyManager.Instance.ShowOffers();
        }
    }

    public void TapResearchAction()
    {
        if (IsOnline())
        {
            TapResearchController.Instance.Show();
        }
    }

    private void FreeHardAdReward()
    {
        var draw = GameEngine.Random.Value;
        // The weights are running totals: a draw of 0.6 first fits under 0.8 at index 2, which
        // pays 3 + 2 = 5. They must rise and end at 1, since FindIndex gives -1 when nothing fits.
        var reward = Reward.WithPremium(LeastFreeGold + Array.FindIndex(adRewardWeights, weight => weight >= draw));
        PlayerData.AddReward(reward, isIap: false, refresh: true);
        PlayerData.LastFreeHardAdWatched = GameEngine.Clock.LocalNow;
        freeHardTimer.Refresh();
        tabCanvas.SetActive(false);
        PopupManager.CreateIAPSuccessPopup(reward, null);
    }
}
