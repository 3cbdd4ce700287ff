/*
 * Gives the player something on the spot: cash or fuel for a video, a refill for premium currency,
 * a tank extension or a pack through the store. The video actions only start a request; the reward
 * is booked in the methods that handle the closed video. OfferDoubleReward clears doubledReward to
 * open the doubling for a race, and DoubleRewardVideoClosed sets it to end it.
 */
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.Store;
using VortaRun.Game.UI;

namespace VortaRun.Game.RaceScene;

// What the player can have at once: the reward doubled, fuel, a pack.
public sealed partial class ResultsPane
{
    public void DoubleRewardAction()
    {
        // The race must not be doubled yet and the count must lie below the allowance: with 3
        // allowed, a count of 2 passes and 3 doesn't.
        if (!doubledReward && PlayerData.AdDoubleRaceCount < RemoteConfig.Instance.DoubleRewardsAllowedInPeriod)
        {
            Log.Info("double race reward");
            doubleRewardVideo.Start();
        }
    }

    public void FreeFuelAction()
    {
        GameSessionInfo.resultsOfferClicks++;
        Log.Info("Free fuel");
        fuelVideo.Start();
    }

    public void RefillAction()
    {
        GameSessionInfo.resultsOfferClicks++;
        Log.Info("Fuel refill");
        // Fuel is refilled only once the payment has gone through; otherwise the offer stays on
        // screen.
        if (PlayerData.TrySpendingCurrency(CurrencyType.Premium, GameData.instance.mechanic.fullRefillCost))
        {
            PlayerData.RefillFuel();
            buttons.HideOffer();
        }
        else
        {
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, null);
        }
    }

    public void ExtendAction()
    {
        GameSessionInfo.resultsOfferClicks++;
        if (PlayerData.FuelTankExtension || !Device.IsConnected())
        {
            PopupManager.CreateNoNetPopup(null);
        }
        else
        {
            // The offer isn't hidden here; FuelTankExtendedCallback does that.
            StoreManager.PurchaseItem(ShopData.FuelExtensionId);
        }
    }

    public void IAPAction()
    {
        GameSessionInfo.resultsOfferIAPClicked = true;
        Log.Info("IAP");
        StoreManager.TryPurchaseItem(buttons.currentIAPId);
    }

    private void OfferDoubleReward()
    {
        var cash = race!.GetTotalReward().Cash;
        // A race without cash, or of one of these four variants, leaves the button disabled.
        if (cash <= 0 || race.RaceVariant is RaceVariant.Boss or RaceVariant.Daily or RaceVariant.Brand or RaceVariant.Limited)
        {
            raceRewardButton.SetDisabled();
            return;
        }
        doubledReward = false;
        raceRewardButton.SetRaceCompleted();
        raceRewardButton.SetRewardText($"{2 * rewardDisplays.total.Cash}");
    }

    private void DoubleRewardVideoClosed()
    {
        Log.Info("#### post-race double reward ad watched");
        doubledReward = true;
        PlayerData.AdDoubleRaceCount++;
        raceRewardButton.SetAdWatched(2 * rewardDisplays.total.Cash);
        // Adds the total once, though the button shows it twice: with a total of 500 it reads
        // 1000, and 500 is added here.
        PlayerData.AddCurrency(CurrencyType.Cash, rewardDisplays.total.Cash, refresh: true);
        var raceType = RaceTypeToString(race!);
        Log.Info($" sending double reward ad event: double_reward_watched - race_type: {raceType}");
        Analytics.ReportDoubleRewardWatchedEvent(raceType);
    }

    private void FuelRewardedVideoClosed()
    {
        // Read once, so that the amount given and the banner reported below rest on the same
        // answer.
        var isImproved = PlayerData.ImprovedFreeFuelShowed;
        var amount = isImproved ? 2 : 1;
        Log.Info($"#### post-race free fuel ad watched, reward = {amount} fuel");
        PlayerData.AddFuel(amount, allowOverflow: false);
        if (isImproved)
        {
            Analytics.Banner2Watched();
        }
        else
        {
            Analytics.Banner1Watched();
        }
        buttons.HideOffer();
    }

    private void FuelTankExtendedCallback() => buttons.HideOffer();
}
