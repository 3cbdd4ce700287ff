/*
 * Sells a car's missing upgrade levels as one purchase in gold. ShowFor sets the car and the
 * prices first, and everything later reads them, so it has to run before the buttons are used.
 * ButtonAccept asks for confirmation and Buy then takes the gold: on success PurchaseMaxUpgrade
 * hands over the levels, otherwise a popup offers more gold. When gold has been bought while the
 * window is still active, GoldBought waits for the popups to go and asks the same question again.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Sells every level that a car still lacks, delivered at once.</summary>
public sealed class IAPUpgradeWindow : Window, IEscapeBackable
{
    public required StatDisplayGroup statsCurrent;
    public required StatDisplayGroup statsUpgraded;
    public required TMProFontLabel oldPrice;
    public required Label newPrice;

    /// <summary>
    /// Null until ShowFor has run; the prices, the ratings and the purchase all read it.
    /// </summary>
    private PlayerCar car = null!;

    /// <summary>What the missing levels cost one by one: cash, and gold for not waiting.</summary>
    public int oldSoft { get; private set; }

    public int oldHard { get; private set; }

    /// <summary>What all of them cost together in gold.</summary>
    public int newHard { get; private set; }

    private static CarManager Cars => CarManager.Instance;

    /// <summary>Whether the operators sell it, the tutorial has come past upgrades, and the car lacks any.</summary>
    public static bool IsOfferedFor(PlayerCar? car) =>
        RemoteConfig.Instance.IsMaxUpgradeAvailable
        && car is { IsUpgradedToMax: false }
        && (TutorialManager.Instance.UpgradeStep == UpgradeTutorialStep.Finished || TutorialManager.Instance.IsDone);

    public void ShowFor(PlayerCar car)
    {
        this.car = car;
        Show();
        CheckPrices();
        ShowCurrentRating();
        ShowUpgradedRating();
    }

    public void EscapeButtonAction() => Hide();

    public void ButtonCancel() => Hide();

    public void OnGoToShop() => Hide();

    /// <summary>
    /// Buy charges the same newHard that is asked about here, since only CheckPrices changes it.
    /// </summary>
    public void ButtonAccept() => PopupManager.AskBeforeSpendingGold(newHard, Buy);

    private void Buy()
    {
        if (PlayerData.TrySpendingCurrency(CurrencyType.Premium, newHard))
        {
            PurchaseMaxUpgrade();
        }
        else
        {
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, OnGoToShop, GoldBought, extendedGold: true, isOverriden: true, null);
        }
    }

    private void CheckPrices()
    {
        // Must come first, and both sums must be set before GetHardPrice, which reads oldSoft and
        // oldHard from the properties.
        Upgrade[] missing = [.. GetMissingLevels().Select(level => level.Upgrade)];
        oldSoft = missing.Sum(upgrade => upgrade.price.Cash);
        oldHard = missing.Sum(upgrade => upgrade.deliverySkipCost);
        newHard = GetHardPrice(missing);
        // A part that costs nothing is left out, so the label is empty when both sums are zero.
        oldPrice.SetLabelText(
            (oldSoft > 0 ? $"[cash] {FormatHelper.FormatAmount(oldSoft)}  " : "")
            + (oldHard > 0 ? $"[gold] {FormatHelper.FormatAmount(oldHard)}" : ""));
        newPrice.Text = FormatHelper.FormatAmount(newHard);
    }

    /// <summary>
    /// The levels of a group start with stock at index 0, so a car at level 2 skips indexes 0, 1
    /// and 2 and lacks those from 3 on. The result is a finished array and doesn't change when the
    /// car does.
    /// </summary>
    private (UpgradeType Type, Upgrade Upgrade)[] GetMissingLevels() =>
    [
        .. car.Data.upgradeGroupsRaw.SelectMany(
            group => group.upgrades.Skip(car.GetUpgradeLevel(group.type) + 1),
            (group, upgrade) => (group.type, upgrade)),
    ];

    /// <summary>The price by the operators' rate, but never more than the levels cost one by one where all are sold for gold.</summary>
    private int GetHardPrice(Upgrade[] missing)
    {
        var rates = RemoteConfig.Instance.UpgradeIapDiscountValues;
        // Tiers count from 1. With five rates, tier 3 takes index 2, while tier 6 has no rate of
        // its own and falls back to index 0.
        var rate = rates[car.Data.tier <= rates.Length ? car.Data.tier - 1 : 0];
        // The rate is how much cash one gold replaces, rounded down: 10000 cash at rate 500 plus
        // 30 gold for delivery makes 50. A rate of 0 leaves the cash out instead of dividing by
        // zero. If the levels' own gold prices add up to 45, the cap below makes it 45.
        var price = oldHard + (rate == 0 ? 0 : oldSoft / rate);
        return Array.TrueForAll(missing, upgrade => upgrade.price.PremiumCurrency > 0)
            ? Math.Min(price, missing.Sum(upgrade => upgrade.price.PremiumCurrency))
            : price;
    }

    private void ShowCurrentRating()
    {
        Prepare(statsCurrent);
        statsCurrent.Set(car.GetCurrentStats());
        statsCurrent.SetRating(car.GetRating());
    }

    private void ShowUpgradedRating()
    {
        Prepare(statsUpgraded);
        var (full, parts, now) = (UpgradeVals.GetMaxPossible(), car.GetUsedSubParts(), car.GetCurrentStats());
        // The second argument is the gain over the current stats, not the upgraded total.
        statsUpgraded.Set(now, car.Data.GetUpgradedStats(full, parts) - now);
        statsUpgraded.SetRating(car.Data.GetUpgradedRating(full, parts));
    }

    private void Prepare(StatDisplayGroup group)
    {
        group.SetBoundsForTier(car.Data.tier);
        group.SetLabelColor(CarTextColor.Of(car.Data));
    }

    private void GoldBought(ShopData.Item pack)
    {
        Analytics.UpgradeHardFromIap((pack.amount + pack.freeAmount).PremiumCurrency);
        // The gold is reported in any case, but a coroutine is only started while the window is
        // still active.
        if (IsActiveAndEnabled)
        {
            StartCoroutine(AskAgain());
        }
    }

    /// <summary>Comes back to the upgrade once the player has been thanked for the gold.</summary>
    private IEnumerator AskAgain()
    {
        yield return Wait.Until(() => !PopupManager.HasActivePopups());
        ButtonAccept();
    }

    private void PurchaseMaxUpgrade()
    {
        Log.Info("Purchasing max upgrade");
        // Has to be taken before the levels are set, or nothing would be missing any more and the
        // sale would be counted as empty.
        var bought = GetMissingLevels();
        car.SetAllUpgrades(CarUpgradeStatus.MaxLevel);
        foreach (var type in CarData.possibleUpgradeTypes)
        {
            car.SkipUpgradeDelivery(type);
            AchievementManager.Instance.MaxLevelUpgradeBought(type);
        }
        Cars.Deliveries.RefreshPendingUpgradeDeliveries();
        var menu = MenuControl.instance;
        // At most one pane is refreshed, the garage first; without a menu neither is.
        if (menu?.garagePane is { IsActiveAndEnabled: true } garage)
        {
            garage.Refresh();
        }
        else if (menu?.upgradePane is { IsActiveAndEnabled: true } upgrades)
        {
            upgrades.RefreshFromMaxUpgrade();
        }
        Log.Info($"purchasing max upgrade, total amount: {newHard}");
        Analytics.UpgradeHard(car.carId, newHard);
        Hide();
        UpgradeSale.Count(CurrencyType.Premium, newHard, bought);
    }
}
