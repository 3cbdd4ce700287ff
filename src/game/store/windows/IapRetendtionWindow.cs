using System.Globalization;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Sells the calendar pack and pays it out, a reward for each day on which the player comes back.</summary>
public sealed class IapRetendtionWindow : Window, IEscapeBackable
{
    private ShopData.IapRetData[]? shownDays;
    private int currentDay;

    /// <summary>Carries the days.</summary>
    public required Stack dayRow;

    /// <summary>Counts down to the moment that opens the next reward.</summary>
    public required TimerDisplayTMP timer;

    /// <summary>The prices; only a pack that is not running has them.</summary>
    public required SceneObject priceGroup;

    /// <summary>Holds all that the days give together.</summary>
    public required Stack fullPriceText;

    /// <summary>What the same goods cost one by one.</summary>
    public required Label normalPrice;

    public required Label specialPrice;

    public required ButtonElement claimButton;

    /// <summary>What the button does: sell the pack or pay a day.</summary>
    public required TMProLocalizedLabel claimText;

    public IapRetItem[] items { get; private set; } = [];

    private static IapRetStat Stats => PlayerOffers.IapRetStats;

    private static DateTime Now => GameEngine.Clock.UtcNow;

    public override void Show()
    {
        base.Show();
        SetPrices();
        timer.OnFinish = Refresh;
        Refresh();
    }

    public void EscapeButtonAction() => Hide();

    public void ClaimAction()
    {
        if (!Device.IsConnected())
        {
            PopupManager.CreateNoNetPopup(null);
        }
        else if (PlayerOffers.IsIapRetRunning)
        {
            CheckDay();
            GetAnotherReward();
            Refresh();
        }
        else
        {
            new PurchaseRequest(ShopData.IAP_RET, Bought) { Asker = this }.Start();
        }
    }

    /// <summary>The days have gone on without the window.</summary>
    protected override void OnPause(bool isPaused)
    {
        if (!isPaused)
        {
            Refresh();
        }
    }

    private void SetPrices()
    {
        var usual = (float)StoreManager.GetPriceFor(ShopData.IAP_RET) * ShopData.IapRetWorth;
        normalPrice.Text = $"{usual.ToString("f2", CultureInfo.InvariantCulture)} " + StoreManager.GetCurrencyCodeFor(ShopData.IAP_RET);
        specialPrice.Text = LocalizationManager.GetText("iap_ret_price_special", StoreManager.GetPriceStringFor(ShopData.IAP_RET));
    }

    private void Bought()
    {
        Analytics.ReportRetentionIapBuy();
        Refresh();
    }

    private void Refresh()
    {
        CheckDay();
        if (!PlayerOffers.IsIapRetOpen)
        {
            // The last day is over, and there is no other pack to sell.
            Hide();
            MenuControl.instance?.RefreshCurrentPane();
            return;
        }
        var isRunning = PlayerOffers.IsIapRetRunning;
        ShowDays(isRunning ? Stats.GetDays() : GameData.instance.shopData.iapsRet);
        for (var day = 0; day < items.Length; day++)
        {
            items[day].SetIap(day + 1, isRunning ? PlayerOffers.GetIapRetState(day, currentDay) : RewardState.NORMAL);
        }
        priceGroup.SetActive(!isRunning);
        claimText.Refresh(isRunning ? "achievements_claim" : "menu_label_buy");
        claimButton.Press = isRunning ? PressKind.Binds : PressKind.Pays;
        claimButton.Object.SetActive(!isRunning || PlayerOffers.IsIapRetDue);
        var hasNext = isRunning && Stats.firstUseDateTicks != 0 && currentDay < items.Length - 1;
        timer.SetActive(hasNext);
        if (hasNext)
        {
            timer.Set(DateTimeUtils.GetSecondsBetweenDates(Now, Stats.GetNextDayStart()) + 1);
        }
    }

    /// <summary>The running pack's days may differ from those that are for sale now.</summary>
    private void ShowDays(ShopData.IapRetData[] days)
    {
        if (days == shownDays)
        {
            return;
        }
        shownDays = days;
        dayRow.Clear();
        items = IapRetItem.Fill(dayRow, days);
        fullPriceText.Clear();
        fullPriceText.Add(Ui.Tag("gold", $"{days.Sum(day => day.hard)}", Palette.Gold));
        fullPriceText.Add(Ui.Tag("boost", $"{days.Sum(day => day.boosts)}", Palette.Act));
    }

    private void CheckDay()
    {
        Stats.GoOn();
        currentDay = PlayerOffers.IapRetDay;
    }

    private void GetAnotherReward()
    {
        if (!PlayerOffers.IsIapRetDue || Array.Find(Stats.GetDays(), reward => reward.day == currentDay) is not { } reward)
        {
            return;
        }
        if (currentDay == 0)
        {
            PlayerOffers.SetIapRetDate(Now.Ticks);
        }
        PlayerOffers.PayIapRet(currentDay, reward);
        Analytics.ReportRetentionIapReceivedEvent(currentDay);
    }
}
