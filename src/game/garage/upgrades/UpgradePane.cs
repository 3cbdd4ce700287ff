/*
 * Shows one kind of upgrade at one level for one car, and hands the player's actions to its
 * helpers: UpgradeSale for buying, UpgradeDelivery for the wait and SubPartSockets for the sub
 * parts. Changes of kind or level end in the private SetUpgrade, which stores the selection and
 * redraws the pane from the state of the car. Init has to connect the controls first, and
 * LoadPlayerCar has to supply a car before anything is drawn. A purchase comes back through
 * ShowBought, which either opens the delivery window or presents the new level.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The screen on which one car gets its upgrades and sub parts, one kind after the other.</summary>
public sealed class UpgradePane : Pane, IBuyer, IDeliverySkipper
{
    private const float CarAside = 8;

    /// <summary>The kinds in the order in which screens show them.</summary>
    public static readonly UpgradeType[] upgradeOrder =
    [
        UpgradeType.Tires, UpgradeType.Nitro, UpgradeType.Intake, UpgradeType.Engine, UpgradeType.Gearbox, UpgradeType.Turbo, UpgradeType.Body,
    ];

    public required StatDisplayGroup statDisplay;
    public required Label upgradeNameDisplay;
    public required TMProLocalizedLabel upgradeDescDisplay;

    /// <summary>The picture of the shown level.</summary>
    public required Picture pic;

    public required OptionCycler stageDisplay;
    public required PriceButtonGroup priceButtonGroup;
    public required ToggleMenuButton fitButton;
    public required DeliveryButtonGroup deliveryButtonGroup;
    public required UpgradeButtonGroup buttonGroup;

    /// <summary>Says that a level bought for cash has to be delivered.</summary>
    public required SceneObject noImportStamp;

    public required Label importTime;

    /// <summary>Opens the window that sells all remaining levels at once.</summary>
    public required SceneObject carUpgradeButton;

    public required SubPartSockets sockets;

    private readonly UpgradeDelivery delivery;
    private readonly UpgradeSale sale;

    /// <summary>Car and kind for the next showing are chosen already.</summary>
    private bool autoSetDisabled;

    /// <summary>
    /// Carries the forced car over a time when the pane is hidden: WillHide moves it here and
    /// WillResume puts it back.
    /// </summary>
    private string? lastForcedCarId;

    public UpgradePane()
    {
        delivery = new UpgradeDelivery(this);
        // The sale knows nothing of the pane; it reports a completed purchase through this
        // callback.
        sale = new UpgradeSale(ShowBought);
    }

    /// <summary>The car to show in place of the current one until the pane is left.</summary>
    public string? forcedCarId { get; private set; }

    /// <summary>
    /// Null until LoadPlayerCar has run for the first time. CarInBar allows for that; SetUpgrade
    /// and what it calls need a car.
    /// </summary>
    public PlayerCar playerCar { get; private set; } = null!;

    public UpgradeType currentUpgradeType { get; private set; }

    /// <summary>The shown level, 0 for stock.</summary>
    public int currentUpgradeStage { get; private set; }

    public Upgrade currentUpgrade { get; private set; } = new();

    public override (CarData Data, int Rating)? CarInBar => playerCar?.Rated;

    private static CarManager Cars => CarManager.Instance;

    private static CarShowcase? Showcase => MenuControl.instance?.mainShowcase;

    private static TutorialManager Tutorial => TutorialManager.Instance;

    private CarData playerCarData => playerCar.Data;

    /// <summary>
    /// A forced car goes before the current one. The result can be null, which LoadPlayerCar turns
    /// into an exception.
    /// </summary>
    private PlayerCar? ChosenCar => Cars.GetPlayerCar(forcedCarId ?? Cars.currentPlayerCarId);

    public void SetForcedCar(string carId) => forcedCarId = carId;

    public void ClearForcedCar() => forcedCarId = null;

    /// <summary>Opens the next showing on a car and a kind of upgrade.</summary>
    public void SetFor(string carId, UpgradeType upgradeType, int level)
    {
        // The current car is changed first, because LoadPlayerCar finds its car through ChosenCar.
        Cars.CurrentPlayerCarId = carId;
        LoadPlayerCar();
        SetUpgrade(upgradeType, level);
        autoSetDisabled = true;
    }

    public override void Init()
    {
        base.Init();
        (priceButtonGroup.control, deliveryButtonGroup.control, buttonGroup.control) = (this, this, this);
        sockets.Connect(this);
        stageDisplay.SetChangeAction(StageChanged);
    }

    public override void WillResume()
    {
        // Restored before the comparison, since ChosenCar depends on it. If the car is still the
        // same, WillShow keeps the kind; otherwise it loads the other car.
        forcedCarId = lastForcedCarId;
        autoSetDisabled = playerCar == ChosenCar;
    }

    public override void WillShow()
    {
        base.WillShow();
        if (!autoSetDisabled)
        {
            LoadPlayerCar();
            TurnToBuyable();
        }
        // The flag holds for one showing; the next one picks car and kind afresh unless SetFor or
        // WillResume sets it again.
        autoSetDisabled = false;
        Showcase?.SetForCustomize();
        Showcase?.SetActive(Object.Name, true);
        Showcase?.ShowPlayerCar(playerCar);
        Showcase?.FrameCar(CarAside);
        MenuAudio.instance?.SwitchToGarage();
        // A step of 0 keeps the kind but still reports the tutorial event and moves to the highest
        // level available for it.
        CycleUpgrade(0);
    }

    public override void ShowFinished()
    {
        base.ShowFinished();
        RefreshTutorial();
    }

    public override void Refresh() => SetUpgrade(currentUpgradeType, currentUpgradeStage);

    /// <summary>Shows what the max upgrade has done to the car.</summary>
    public void RefreshFromMaxUpgrade()
    {
        Refresh();
        RefreshAnimated();
    }

    /// <summary>Presents a level that has just been fitted.</summary>
    public void RefreshAnimated() => NewLevelAnimation.Play(pic, stageDisplay, () => SetUpgrade(currentUpgradeType));

    public override void WillHide()
    {
        base.WillHide();
        // Ends the choice of a part, so that the next showing does not start in the middle of one.
        sockets.StopChoosing();
        MenuAudio.instance?.SwitchFromGarage();
        MenuTutorialItems.instance?.upgradeLeave?.SetActive(false);
        (lastForcedCarId, forcedCarId) = (forcedCarId, null);
    }

    public override void HideFinished()
    {
        base.HideFinished();
        Showcase?.SetActive(Object.Name, false);
    }

    /// <summary>
    /// The pane stays while a part is being chosen or the sub part market is open; PrepareToHide
    /// deals with the first of these.
    /// </summary>
    public override bool CanHide() => !sockets.IsChoosing && MenuControl.instance?.subPartMarketWindow?.IsActive() != true;

    public override void PrepareToHide()
    {
        // Going back leaves the choice of a part first, and only without one closes the upgrade
        // window.
        if (sockets.IsChoosing)
        {
            sockets.StepBack();
        }
        else
        {
            MenuControl.instance?.CloseUpgradeWindow();
        }
    }

    public void ShowMaxUpgrade() => MenuControl.instance?.iAPUpgradeWindow?.ShowFor(playerCar);

    public void GoToCombiningLootboxWindow() => MenuControl.instance?.ShowCombiningLootboxWindow();

    public void PrevUpgradeAction() => CycleUpgrade(-1);

    public void NextUpgradeAction() => CycleUpgrade(1);

    public void CycleUpgrade(int delta)
    {
        var index = Array.IndexOf(upgradeOrder, currentUpgradeType) + delta;
        // Adding the length keeps the index from going negative. From Tires at 0, a step of -1
        // gives (-1 + 7) % 7 = 6, which is Body; from Body a step of 1 gives 14 % 7 = 0, Tires
        // again.
        ChooseUpgrade(upgradeOrder[(index + upgradeOrder.Length) % upgradeOrder.Length]);
    }

    /// <summary>The player turns to a kind, which is the first thing that the tutorial asks for.</summary>
    public void ChooseUpgrade(UpgradeType type)
    {
        // Reported before the redraw, because SetUpgrade ends in RefreshTutorial, which reads the
        // step reached by then.
        Tutorial.TutorialEventCompleted(TutorialEvent.UpgradeChanged);
        SetUpgrade(type);
    }

    /// <summary>Shows a kind at the level that the player may buy next.</summary>
    public void SetUpgrade(UpgradeType type) => SetUpgrade(type, playerCar.GetMaxAvailableUpgradeStage(type));

    /// <summary>Shows the level that is fitted.</summary>
    public void ShowFitted() => SetUpgrade(currentUpgradeType, playerCar.GetUsedUpgradeStage(currentUpgradeType));

    public void BuyWithCashAction() => BuyWithCurrency(CurrencyType.Cash);

    public void BuyWithPremiumAction() => BuyWithCurrency(CurrencyType.Premium);

    public void BuyWithVersusAction() => BuyWithCurrency(CurrencyType.Versus);

    public bool IsUpgradeFree() => UpgradeSale.IsFree(currentUpgradeType);

    public void FitAction()
    {
        if (playerCar.GetUsedUpgradeStage(currentUpgradeType) == currentUpgradeStage)
        {
            return;
        }
        // Taken before the level changes, so that the display can run from the old rating to the
        // new one.
        var rating = playerCar.GetRating();
        playerCar.SetUsedUpgradeStage(currentUpgradeType, currentUpgradeStage);
        Refresh();
        // Follows Refresh, which sets the rating without animation through RefreshStats.
        statDisplay.SetRatingAnimated(rating, playerCar.GetRating());
    }

    public void SkipDeliveryAction() => delivery.Buy();

    public void TryAdSpeedUp()
    {
        Log.Info("TryAdSpeedUp");
        delivery.WatchVideo();
    }

    public void SubPartSocketSelected(int index) => sockets.SubPartSocketSelected(index);

    public void InstallSelectedSubPartAction() => sockets.InstallSelectedSubPart();

    public void RemoveSubPart() => sockets.RemoveSubPart();

    /// <summary>
    /// Added and removed in pairs with OnDisabled, so a disabled pane does not redraw when cars
    /// change.
    /// </summary>
    protected override void OnEnabled() => CarManager.CarsChangedEvent.Add(CarsChanged);

    protected override void OnDisabled()
    {
        CarManager.CarsChangedEvent.Remove(CarsChanged);
        delivery.Cancel();
        MenuControl.instance?.CloseUpgradeWindow();
    }

    private void CarsChanged()
    {
        if (sockets.IsChoosing)
        {
            // Parts are compared on the car as it is.
            ShowFitted();
        }
        else
        {
            Refresh();
        }
    }

    /// <summary>
    /// The range is kept by ShowStage, which enables the arrows only where a step stays between
    /// stock and the highest available level.
    /// </summary>
    private void StageChanged(int change) => SetUpgrade(currentUpgradeType, currentUpgradeStage + change);

    private void LoadPlayerCar()
    {
        var car = ChosenCar ?? throw new InvalidOperationException("There is no car to upgrade");
        // The same car keeps its kind and stat bounds. Another car sets the bounds for its tier
        // and starts at the engine.
        if (car != playerCar)
        {
            playerCar = car;
            statDisplay.SetBoundsForTier(car.Data.tier);
            statDisplay.SetLabelColor(CarTextColor.Of(car.Data));
            currentUpgradeType = UpgradeType.Engine;
        }
    }

    /// <summary>Whoever comes for an upgrade is not shown one that is fitted or on its way, as long as there is another to buy.</summary>
    private void TurnToBuyable()
    {
        // Find returns the default enum value when nothing matches, which is itself a kind, so the
        // result is tested again before it is used.
        if (!IsBuyable(currentUpgradeType) && Array.Find(upgradeOrder, IsBuyable) is var buyable && IsBuyable(buyable))
        {
            currentUpgradeType = buyable;
        }
    }

    /// <summary>
    /// Levels on their way count as owned: with 3 available and 2 owned there is something to buy,
    /// but once level 3 is under way 3 &gt; 3 fails.
    /// </summary>
    private bool IsBuyable(UpgradeType type) =>
        playerCar.GetMaxAvailableUpgradeStage(type) > playerCar.GetMaxOwnedStage(type, withDelivered: true);

    private void SetUpgrade(UpgradeType type, int stage)
    {
        // Sockets belong to a kind, so turning to another ends the choice of a part; a change of
        // level alone lets it go on.
        if (type != currentUpgradeType)
        {
            sockets.StopChoosing();
        }
        (currentUpgradeType, currentUpgradeStage) = (type, stage);
        // Kind, level and upgrade are all stored before the drawing starts, since RefreshStats and
        // ShowStage read them from the properties.
        currentUpgrade = playerCarData.GetUpgrade(type, stage);
        // The picture stops at the highest owned level: looking at level 4 with 2 owned shows the
        // picture of level 2.
        pic.Sprite = MenuSprites.GetUpgradeSprite(type, Math.Min(stage, playerCar.GetMaxOwnedStage(type, withDelivered: true)));
        RefreshStats();
        sockets.RefreshSubPartSockets();
        ShowStage(type, stage);
        // With "ko" as language the stamp stays off, though importTime still gives the delay.
        noImportStamp.SetActive(currentUpgrade.HasDelivery() && LocalizationManager.CurrentLangId != "ko");
        importTime.Text = currentUpgrade.HasDelivery()
            ? LocalizationManager.GetText("delivery_only_cash", FormatHelper.FormatSeconds(currentUpgrade.deliveryDelay))
            : "";
        upgradeNameDisplay.Text = CarCatalogue.GetUpgradeName(type);
        upgradeDescDisplay.Refresh(currentUpgrade.description);
        buttonGroup.SetUpgradeActive(type);
        // Every redraw counts as a new selection, so the wheelspin warning can come again before
        // the next purchase.
        sale.SelectionChanged();
        RefreshTutorial();
    }

    private void ShowStage(UpgradeType type, int stage)
    {
        var owned = playerCar.GetMaxOwnedStage(type, withDelivered: true);
        // Only the highest owned level can be on its way. With level 3 under way, stage 3 shows
        // the delivery and blocks the next arrow, while stage 2 can still be fitted.
        var isInDelivery = playerCar.IsUpgradeBeingDelivered(type) && owned == stage;
        stageDisplay.Set(
            stage > 0 ? LocalizationManager.GetText("upgrade_stage", $"{stage}") : LocalizationManager.GetText("upgrade_stage_stock"),
            prevEnabled: playerCarData.upgradable && stage > 0,
            nextEnabled: stage < playerCar.GetMaxAvailableUpgradeStage(type) && !isInDelivery);
        // The cases exclude each other: owned below the stage is for sale, owned equal to it may
        // be in delivery, and whatever is left gets the fit button.
        var isForSale = owned < stage;
        priceButtonGroup.SetActive(isForSale);
        if (isForSale)
        {
            priceButtonGroup.SetPrice(IsUpgradeFree() ? new Price(0, 0, 0) : currentUpgrade.price);
        }
        // There is room for one of the two.
        deliveryButtonGroup.SetActive(isInDelivery);
        carUpgradeButton.SetActive(!isInDelivery && IAPUpgradeWindow.IsOfferedFor(playerCar));
        if (isInDelivery)
        {
            delivery.Show(playerCar.UpgradeDeliverySeconds(type));
        }
        else
        {
            delivery.CloseQuestion();
        }
        fitButton.Set(!isForSale && !isInDelivery, playerCar.GetUsedUpgradeStage(type) != stage);
    }

    private void RefreshTutorial()
    {
        var hints = MenuTutorialItems.instance;
        switch (Tutorial.UpgradeStep)
        {
            case UpgradeTutorialStep.NotStarted or UpgradeTutorialStep.NotStartedCompat or UpgradeTutorialStep.Started:
                // Refresh comes back here through SetUpgrade, so this relies on the event moving
                // the step on; otherwise the methods would call each other without end.
                Tutorial.TutorialEventCompleted(TutorialEvent.UpgradesEntered);
                Refresh();
                break;
            // Must stand before the plain Explained case, which would catch the free kind too. The
            // second call then shows the hints of the next step.
            case UpgradeTutorialStep.Explained when IsUpgradeFree():
                // What is to be fitted first is already shown.
                Tutorial.TutorialEventCompleted(TutorialEvent.UpgradeChanged);
                RefreshTutorial();
                break;
            case UpgradeTutorialStep.Explained:
                hints?.upgradeChange?.SetActive(true);
                break;
            case UpgradeTutorialStep.Changed:
                hints?.upgradeChange?.SetActive(false);
                // Just one of the two hints is on: buy while the free kind is shown, otherwise the
                // one for the engine.
                hints?.upgradeBuy?.SetActive(IsUpgradeFree());
                hints?.upgradeEngine?.SetActive(!IsUpgradeFree());
                break;
            case UpgradeTutorialStep.Upgraded:
                hints?.upgradeBuy?.SetActive(false);
                hints?.upgradeChange?.SetActive(false);
                hints?.upgradeLeave?.SetActive(true);
                break;
        }
    }

    private void RefreshStats()
    {
        // The present stats are computed before the shown level and the tried part go into the
        // same collections; swapping the steps would make the difference vanish.
        var (levels, parts) = (playerCar.GetUsedUpgrades(), playerCar.GetUsedSubParts());
        var before = playerCarData.GetUpgradedStats(levels, parts);
        var rating = playerCarData.GetUpgradedRating(levels, parts);
        levels[currentUpgradeType] = currentUpgradeStage;
        sockets.TryOn(parts);
        statDisplay.Set(before, playerCarData.GetUpgradedStats(levels, parts) - before);
        statDisplay.SetRating(rating, playerCarData.GetUpgradedRating(levels, parts));
    }

    private void BuyWithCurrency(CurrencyType currency) => sale.Offer(playerCar, currentUpgradeType, currentUpgrade, currency);

    private void ShowBought(Upgrade bought, bool isAtOnce, int oldRating)
    {
        // A level that has to be delivered is not presented as new; the pane opens the delivery
        // window and redraws the kind instead.
        if (!isAtOnce)
        {
            delivery.ShowDeliveryWindow();
            SetUpgrade(currentUpgradeType);
            return;
        }
        RefreshAnimated();
        // Below the top the display also gets the rating that the next level would bring: after
        // buying level 2, that of level 3. At MaxLevel there is no next one to ask for.
        if (bought.level == CarUpgradeStatus.MaxLevel)
        {
            statDisplay.SetRatingAnimated(oldRating, playerCar.GetRating());
        }
        else
        {
            statDisplay.SetRatingAnimated(oldRating, playerCar.GetRating(), playerCar.GetRating(currentUpgradeType, bought.level + 1));
        }
    }
}
