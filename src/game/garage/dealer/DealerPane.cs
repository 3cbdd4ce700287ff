using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Game.Ads;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.Store;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

/// <summary>The dealer's screen: the player chooses a tier, then looks at its cars one by one and buys.</summary>
public sealed partial class DealerPane : Pane, IBuyer, IDeliverySkipper
{
    private readonly VideoRequest video;

    public DealerPane() => video = new VideoRequest(AdSlot.SKIP, RewardedVideoRewardReceive);

    /// <summary>The two faces of the dealer.</summary>
    public enum State
    {
        ChooseFilter = 0,
        ShowCar = 1,
    }

    public State currentState { get; private set; }

    /// <summary>Whether another screen opened the dealer on a car or tier of its choice.</summary>
    public bool dealerIsPreset { get; private set; }

    public bool dealerEnteredFromMain { get; private set; }

    /// <summary>Whether the one specially promoted car is shown.</summary>
    public bool isSpecialPromo { get; private set; }

    public string? currentBestNormalPromoCar { get; private set; }

    private static CarShowcase? Showcase => MenuControl.instance?.mainShowcase;

    private static CarManager Cars => CarManager.Instance;

    private static PromotionManager Promotions => PromotionManager.Instance;

    public void EnteredFromMain()
    {
        Log.Info("Entering from main");
        (dealerIsPreset, dealerEnteredFromMain) = (false, true);
        ClearSpecialPromo();
    }

    public void SetForSpecificTier(int tier) => Preset(CarFilterType.Tier, $"{TierPrefix}{tier}");

    public void SetForSpecificCar(string carId) => Preset(CarFilterType.Car, carId);

    public void SetForSpecificManufacturer(string id) => Preset(CarFilterType.Manufacturer, id);

    public void SetForSpecialPromo()
    {
        if (Promotions.GetCurrentSpecialPromoCar() is { } carId)
        {
            Preset(CarFilterType.Car, carId);
            isSpecialPromo = true;
            Promotions.ShownSpecialPromoCar();
            GameSessionInfo.isViewingPromotion = true;
        }
    }

    public void SetForBestPromo()
    {
        if (Cars.GetCar(currentBestNormalPromoCar) is { } car)
        {
            ShowFilteredCars(CarFilterType.Tier, $"{TierPrefix}{car.tier}");
        }
        else
        {
            Log.Warning("No normal promo car to show!");
        }
    }

    public override void Init()
    {
        base.Init();
        (priceButtonGroup.control, deliveryGroup.control) = (this, this);
        colorSwatches.onChange = ChangeColor;
        colorPicker.SetChangeAction(ChangeColor);
        carCycler.SetChangeAction(ChangeCar);
        colorPicker.Set(prevEnabled: true, nextEnabled: true);
        carCycler.Set(prevEnabled: true, nextEnabled: true);
        if (filterList.Count == 0)
        {
            BuildFilters();
        }
    }

    public override void Refresh()
    {
        if (currentState == State.ShowCar && currentCar != null)
        {
            ShowCar(currentCar);
        }
    }

    public override void WillShow()
    {
        base.WillShow();
        Showcase?.SetForDealer();
        if (dealerEnteredFromMain)
        {
            SetState(State.ChooseFilter, filterItemId);
            currentBestNormalPromoCar = Promotions.GetBestNormalPromoCar();
            AnnouncePromotions();
        }
        else
        {
            SetState(currentState);
        }
        if (carChangeCount == 0 && TutorialManager.Instance.ShouldBuyCar)
        {
            MenuTutorialItems.instance?.dealerCarSwitch?.SetActive(true);
        }
        CarManager.BlueprintReceivedEvent.Add(Refresh);
        StoreManager.ItemPurchasedEvent.Add(PurchaseWithRealSucceeded);
    }

    public override bool CanHide() =>
        base.CanHide() && (currentState == State.ChooseFilter || dealerIsPreset) && !isSpecialPromo;

    public override void PrepareToHide()
    {
        if (isSpecialPromo)
        {
            PopupManager.Say("seller", new Question(
                "popup_boss_hello_label",
                "popup_one_time",
                PopupButtonParams.Grey("popup_yes", ConfirmExitSpecialPromo),
                PopupButtonParams.Orange("popup_no")));
        }
        else if (currentState == State.ShowCar)
        {
            SetState(State.ChooseFilter, filterItemId);
        }
    }

    public void ConfirmExitSpecialPromo()
    {
        ClearSpecialPromo();
        if (currentCar != null)
        {
            Promotions.SpecialCarIgnored(currentCar);
        }
        MenuControl.instance?.GoBack();
    }

    public override void WillHide()
    {
        base.WillHide();
        var tutorial = TutorialManager.Instance;
        if (!tutorial.IsDone && tutorial.ShouldBuyCar && Cars.GetPlayerCarCount() > 0)
        {
            tutorial.TutorialEventCompleted(TutorialEvent.CarBought);
        }
        StoreManager.ItemPurchasedEvent.Remove(PurchaseWithRealSucceeded);
    }

    public override void HideFinished()
    {
        base.HideFinished();
        dealerEnteredFromMain = false;
        Showcase?.SetActive(Object.Name, false);
        InfoBar.instance?.ResetCar();
        CarManager.BlueprintReceivedEvent.Remove(Refresh);
    }

    public override void WillChangeScene()
    {
        base.WillChangeScene();
        CarManager.BlueprintReceivedEvent.Remove(Refresh);
        StoreManager.ItemPurchasedEvent.Remove(PurchaseWithRealSucceeded);
    }

    protected override void OnDisabled() => video.Cancel();

    private void Preset(CarFilterType filter, string value)
    {
        (dealerIsPreset, dealerEnteredFromMain) = (true, false);
        ClearSpecialPromo();
        ShowFilteredCars(filter, value);
    }

    private void ClearSpecialPromo()
    {
        isSpecialPromo = false;
        Promotions.IsViewingSpecialPromo = false;
        GameSessionInfo.isViewingPromotion = false;
    }

    private void AnnouncePromotions()
    {
        if (Promotions.NotifiedAboutNormalPromotions || !TutorialManager.Instance.IsDone || currentBestNormalPromoCar == null)
        {
            return;
        }
        Promotions.NotifiedAboutNormalPromotions = true;
        PopupManager.Say("agent", new Question(
            "popup_boss_hello_label",
            "popup_normal_promotion",
            PopupButtonParams.Refuse(),
            PopupButtonParams.Orange("popup_ok", SetForBestPromo)));
    }

    private void SetState(State state, string itemId)
    {
        currentItemId = itemId;
        SetState(state);
    }

    private void SetState(State state)
    {
        currentState = state;
        Showcase?.SetActive(Object.Name, true);
        filterGroup.SetActive(state == State.ChooseFilter);
        carGroup.SetActive(state == State.ShowCar);
        if (state == State.ShowCar)
        {
            Refresh();
            return;
        }
        InfoBar.instance?.ResetCar();
        Showcase?.ShowCurrentPlayerCar();
        Showcase?.FrameCar(aside: 0);
        CenterFilter();
        currentBestNormalPromoCar = null;
    }
}
