using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Sells a level of an upgrade, after a warning when the tyres are too weak for it.</summary>
/// <param name="showBought">Shows the new level; told whether it is there at once, and the car's rating before.</param>
internal sealed class UpgradeSale(Action<Upgrade, bool, int> showBought)
{
    /// <summary>How many levels an engine may be ahead of the tyres.</summary>
    private const int LevelsThatSpin = 2;

    private static readonly UpgradeType[] Powerful = [UpgradeType.Engine, UpgradeType.Turbo, UpgradeType.Intake];

    /// <summary>The weak tyres were pointed out for this selection.</summary>
    private bool askedForWheelspin;

    private static TutorialManager Tutorial => TutorialManager.Instance;

    /// <summary>The first engine level is a present of the tutorial.</summary>
    public static bool IsFree(UpgradeType type) =>
        type == UpgradeType.Engine && Tutorial.UpgradeStep is (UpgradeTutorialStep.Explained or UpgradeTutorialStep.Changed);

    /// <summary>The player has turned to another level, for which the tyres may be too weak again.</summary>
    public void SelectionChanged() => askedForWheelspin = false;

    /// <summary>Lets bought levels count: for the player's own level, for tasks and in reports.</summary>
    public static void Count(CurrencyType currency, int price, params IEnumerable<(UpgradeType Type, Upgrade Upgrade)> bought)
    {
        MenuControl.instance?.AwardPendingLevels();
        Report(currency, price);
        foreach (var (type, upgrade) in bought)
        {
            CarManager.Instance.MarkPlayerCarUpgraded();
            GameAnalytics.ReportUpgradeBuy(type, upgrade.level);
        }
    }

    public void Offer(PlayerCar car, UpgradeType type, Upgrade upgrade, CurrencyType currency)
    {
        if (!askedForWheelspin && WouldSpin(car, type))
        {
            askedForWheelspin = true;
            WarnOfWheelspin(() => Offer(car, type, upgrade, currency));
            return;
        }
        var price = IsFree(type) ? 0 : upgrade.price.GetCurrency(currency);
        if (price == 0)
        {
            BuyWithCurrencyConfirmed(car, type, upgrade, currency, price);
        }
        else if (PlayerData.CanSpendCurrency(currency, price))
        {
            PopupManager.CreateBuyUpgradePopup(currency, price, () => BuyWithCurrencyConfirmed(car, type, upgrade, currency, price));
        }
        else
        {
            PopupManager.CreateInsufficientFundsPopup(currency, null);
        }
    }

    private static bool WouldSpin(PlayerCar car, UpgradeType type) =>
        Powerful.Contains(type) && car.GetUpgradeLevel(type) - car.GetUpgradeLevel(UpgradeType.Tires) >= LevelsThatSpin;

    private void WarnOfWheelspin(Action buy) => PopupManager.Say(GameConstants.CharAgent, new Question(
        "popup_are_you_sure",
        "popup_warning_wheelspin",
        PopupButtonParams.Grey("popup_no", SelectionChanged),
        PopupButtonParams.Orange("popup_buy", buy))
    {
        OnClose = SelectionChanged,
    });

    private void BuyWithCurrencyConfirmed(PlayerCar car, UpgradeType type, Upgrade upgrade, CurrencyType currency, int price)
    {
        if (!PlayerData.TrySpendingCurrency(currency, price))
        {
            PopupManager.CreateInsufficientFundsPopup(currency, null);
            return;
        }
        var (wasFree, rating) = (IsFree(type), car.GetRating());
        var isAtOnce = currency == CurrencyType.Premium || !upgrade.HasDelivery();
        car.SetOwnedUpgradeStage(type, upgrade.level, forceNoDelivery: isAtOnce);
        Log.Info($"Bought ({type}|{upgrade.level}) with {currency}");
        if (wasFree)
        {
            Tutorial.TutorialEventCompleted(TutorialEvent.UpgradeBought);
        }
        showBought(upgrade, isAtOnce, rating);
        PlayerData.AddExp(upgrade.xp);
        MenuAudio.instance?.PlayShopGratification();
        Count(currency, price, (type, upgrade));
    }

    private static void Report(CurrencyType currency, int price)
    {
        if (currency == CurrencyType.Premium)
        {
            ProfileData.AddUpgradePremiumSpent(price);
            Analytics.ReportEvent("hard_upgrade");
        }
        else if (currency == CurrencyType.Cash)
        {
            ProfileData.AddUpgradeCashSpent(price);
            AchievementManager.Instance.UpgradeCashSpent(price);
        }
    }
}
