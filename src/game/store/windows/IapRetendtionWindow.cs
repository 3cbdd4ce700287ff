using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.UI;
using ZLT.Localization;

namespace VortaRun.Game.Store;

/// <summary>Sells the calendar pack and pays it out, a reward for each day on which the player comes back.</summary>
public sealed class IapRetendtionWindow : Window, IEscapeBackable
{
    private const string Tag = "IapRet: ";

    private int currentDay;

    public required IapRetItem[] items;

    /// <summary>Counts down to the next midnight of universal time.</summary>
    public required TimerDisplay timer;

    /// <summary>The price; only a pack that is not running has one.</summary>
    public required SceneObject priceGroup;

    public required SceneObject claimButton;

    /// <summary>What the button does: sell the pack or pay a day.</summary>
    public required TMProLocalizedLabel claimText;

    private static PlayerData.IapRetStat Stats => PlayerData.IapRetStats;

    private static DateTime Now => GameEngine.Clock.UtcNow;

    public override void Show()
    {
        base.Show();
        EscapeButtonHandler.Register(this);
        StoreManager.ItemPurchasedEventFromNoFundsUpgradeIap.Add(ItemPurchased);
        Refresh();
    }

    public override void Hide()
    {
        Unsubscribe();
        base.Hide();
    }

    public void EscapeButtonAction() => Hide();

    public void ClaimAction()
    {
        if (!Device.IsConnected())
        {
            PopupManager.CreateNoNetPopup(null);
        }
        else if (Stats.boughtOrPending)
        {
            CheckDay();
            GetAnotherReward();
            Refresh();
        }
        else
        {
            StoreManager.PurchaseItem(ShopData.IAP_RET);
        }
    }

    protected override void OnDestroyed() => Unsubscribe();

    private static void RewardPlayer(ShopData.IapRetData reward)
    {
        PlayerData.AddMechanicRaces(reward.boosts);
        PlayerData.AddReward(Reward.WithPremium(reward.hard), isIap: true, refresh: true);
        if (reward.hasTankRefil)
        {
            PlayerData.RefillFuel();
        }
    }

    private void Unsubscribe()
    {
        EscapeButtonHandler.Deregister(this);
        StoreManager.ItemPurchasedEventFromNoFundsUpgradeIap.Remove(ItemPurchased);
    }

    private void ItemPurchased(string id, int amount)
    {
        if (id == ShopData.IAP_RET)
        {
            Analytics.ReportRetentionIapBuy();
            Refresh();
        }
    }

    private void Refresh()
    {
        CheckDay();
        for (var day = 0; day < items.Length; day++)
        {
            items[day].Set(day + 1, PlayerData.GetIapRetState(day, currentDay));
        }
        priceGroup.SetActive(!Stats.boughtOrPending);
        timer.SetActive(Stats.boughtOrPending);
        if (Stats.boughtOrPending)
        {
            timer.Set(DateTimeUtils.GetSecondsBetweenDates(Now, Now.Date.AddDays(1)));
        }
        claimText.Refresh(Stats.boughtOrPending ? "achievements_claim" : "menu_label_buy");
        claimButton.SetActive(PlayerData.GetIapRetState(currentDay, currentDay) != RewardState.RECEIVED);
    }

    /// <summary>Days are whole days since the first reward was taken; until then the first one waits.</summary>
    private void CheckDay()
    {
        currentDay = Stats.firstUseDateTicks == 0 ? 0 : (int)(Now - new DateTime(Stats.firstUseDateTicks, DateTimeKind.Utc)).TotalDays;
        if (currentDay >= items.Length)
        {
            PlayerData.ResetIapRet();
            currentDay = 0;
        }
    }

    private void GetAnotherReward()
    {
        if (currentDay < 0)
        {
            Log.Error(Tag + "DATE IS CORRUPTED OR CHANGED BACKWARD!!!");
            return;
        }
        if (!Stats.boughtOrPending || PlayerData.GetIapRetState(currentDay, currentDay) == RewardState.RECEIVED
            || GameData.instance.shopData.GetRetIaps(currentDay) is not { } reward)
        {
            return;
        }
        if (currentDay == 0)
        {
            PlayerData.SetIapRetDate(Now.Ticks);
        }
        // Taken first: a game that ends in between must not pay the day twice.
        PlayerData.SetIapRetReward(currentDay, RewardState.RECEIVED);
        RewardPlayer(reward);
        Analytics.ReportRetentionIapReceivedEvent(currentDay);
        if (currentDay == items.Length - 1)
        {
            Log.Info(Tag + "LAST REWARD!");
            PlayerData.ResetIapRet();
        }
    }
}
