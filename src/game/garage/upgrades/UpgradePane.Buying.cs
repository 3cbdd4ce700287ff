/*
 * Buys the level on display with cash, gold or versus currency, and fits levels. The three buy
 * actions meet in BuyWithCurrency, which may first warn of wheelspin, then checks the balance and
 * opens a confirmation. Only BuyWithCurrencyConfirmed takes the money; it then hands over the
 * level, shows either the new rating or the delivery, and books experience and statistics. The
 * flag askedForWheelspin carries the player's answer from the warning back into BuyWithCurrency.
 */
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.RaceScene;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

// Buying and fitting a level.
public sealed partial class UpgradePane
{
    /// <summary>How many levels an engine may be ahead of the tyres.</summary>
    private const int LevelsThatSpin = 2;

    /// <summary>
    /// Kinds whose lead over the tyres is checked before buying.
    /// </summary>
    private static readonly UpgradeType[] Powerful = [UpgradeType.Engine, UpgradeType.Turbo, UpgradeType.Intake];

    public void BuyWithCashAction() => BuyWithCurrency(CurrencyType.Cash);

    public void BuyWithPremiumAction() => BuyWithCurrency(CurrencyType.Premium);

    public void BuyWithVersusAction() => BuyWithCurrency(CurrencyType.Versus);

    /// <summary>The first engine level is a present of the tutorial.</summary>
    public bool IsUpgradeFree() =>
        currentUpgradeType == UpgradeType.Engine && Tutorial.UpgradeStep is (UpgradeTutorialStep.Explained or UpgradeTutorialStep.Changed);

    public void FitAction()
    {
        // Nothing to do when the level is already fitted, so no rating animation runs.
        if (playerCar.GetUsedUpgradeStage(currentUpgradeType) == currentUpgradeStage)
        {
            return;
        }
        // Read before the change, as the animation needs the old rating to start from.
        var rating = playerCar.GetRating();
        playerCar.SetUsedUpgradeStage(currentUpgradeType, currentUpgradeStage);
        Refresh();
        statDisplay.SetRatingAnimated(rating, playerCar.GetRating());
    }

    private void BuyWithCurrency(CurrencyType currency)
    {
        // The flag is set before the warning opens, so that its buy button can call this method
        // again without being asked twice. Refusing or closing clears it, and the next try warns
        // again.
        if (!askedForWheelspin && WouldSpin())
        {
            askedForWheelspin = true;
            WarnOfWheelspin(currency);
            return;
        }
        var price = IsUpgradeFree() ? 0 : currentUpgrade.price.GetCurrency(currency);
        if (PlayerData.CanSpendCurrency(currency, price))
        {
            PopupManager.CreateBuyUpgradePopup(currency, price, () => BuyWithCurrencyConfirmed(currency, price));
        }
        else
        {
            PopupManager.CreateInsufficientFundsPopup(currency, null);
        }
    }

    /// <summary>
    /// Compares the levels before the purchase: engine 3 with tyres 1 is a lead of 2 and warns,
    /// engine 2 with tyres 1 doesn't.
    /// </summary>
    private bool WouldSpin() =>
        Powerful.Contains(currentUpgradeType)
        && playerCar.GetUpgradeLevel(currentUpgradeType) - playerCar.GetUpgradeLevel(UpgradeType.Tires) >= LevelsThatSpin;

    private void WarnOfWheelspin(CurrencyType currency) => PopupManager.Say("agent", new Question(
        "popup_are_you_sure",
        "popup_warning_wheelspin",
        PopupButtonParams.Grey("popup_no", () => askedForWheelspin = false),
        PopupButtonParams.Orange("popup_buy", () => BuyWithCurrency(currency)))
    {
        OnClose = () => askedForWheelspin = false,
    });

    private void BuyWithCurrencyConfirmed(CurrencyType currency, int price)
    {
        // The balance was only checked before the confirmation opened, so spending can still fail
        // here; nothing has been handed over by then.
        if (!PlayerData.TrySpendingCurrency(currency, price))
        {
            PopupManager.CreateInsufficientFundsPopup(currency, null);
            return;
        }
        // Taken before the level changes hands and the tutorial event is sent, since the steps
        // below can change what the screen and the tutorial report.
        var (type, bought, wasFree) = (currentUpgradeType, currentUpgrade, IsUpgradeFree());
        var rating = playerCar.GetRating();
        // Paying with gold skips the delivery even for a level that has one.
        var isAtOnce = currency == CurrencyType.Premium || !bought.HasDelivery();
        playerCar.SetOwnedUpgradeStage(type, bought.level, forceNoDelivery: isAtOnce);
        Log.Info($"Bought ({type}|{bought.level}) with {currency}");
        if (wasFree)
        {
            Tutorial.TutorialEventCompleted(TutorialEvent.UpgradeBought);
        }
        if (isAtOnce)
        {
            RefreshAnimated();
            ShowNewRating(rating, type, bought.level);
        }
        else
        {
            ShowDeliveryWindow();
            SetUpgrade(type);
        }
        PlayerData.AddExp(bought.xp);
        MenuControl.instance?.AwardPendingLevels();
        MenuAudio.instance?.PlayShopGratification();
        Report(currency, price);
        Cars.MarkPlayerCarUpgraded();
        GameAnalytics.ReportUpgradeBuy(type, bought.level);
    }

    private void ShowNewRating(int oldRating, UpgradeType type, int level)
    {
        // The highest level has no next one whose rating could be previewed, so level + 1 is only
        // asked for below it.
        if (level == CarUpgradeStatus.MaxLevel)
        {
            statDisplay.SetRatingAnimated(oldRating, playerCar.GetRating());
        }
        else
        {
            statDisplay.SetRatingAnimated(oldRating, playerCar.GetRating(), playerCar.GetRating(type, level + 1));
        }
    }

    private static void Report(CurrencyType currency, int price)
    {
        // Versus purchases are recorded in neither sum.
        if (currency == CurrencyType.Premium)
        {
            ProfileData.AddUpgradePremiumSpent(price);
            Analytics.ReportEvent("hard_upgrade");
        }
        else if (currency == CurrencyType.Cash)
        {
            ProfileData.AddUpgradeCashSpent(price);
        }
    }
}
