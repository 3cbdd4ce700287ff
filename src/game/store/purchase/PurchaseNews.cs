using System.Collections;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Shows in the menu what has become of purchases: thanks, boxes that open, a new car, the weekend's packs.</summary>
internal sealed class PurchaseNews(MenuControl menu) : Component
{
    /// <summary>The last thanks, when they were given, and for what.</summary>
    private (long Frame, Reward Reward, Popup Popup)? thanks;

    protected override void OnCreated()
    {
        StoreManager.RewardBoughtEvent.Add(ThankForReward);
        StoreManager.TankExtendedEvent.Add(PopupManager.CreateIAPTankSuccessPopup);
        StoreManager.NoNetworkEvent.Add(TellNoNetwork);
        LootboxManager.ShowingEvent.Add(ShowLootbox);
        SpecialOfferController.SaleChangedEvent.Add(RefreshSale);
        SpecialOfferController.PackAwardedEvent.Add(ShowSuperPack);
    }

    protected override void OnDestroyed()
    {
        StoreManager.RewardBoughtEvent.Remove(ThankForReward);
        StoreManager.TankExtendedEvent.Remove(PopupManager.CreateIAPTankSuccessPopup);
        StoreManager.NoNetworkEvent.Remove(TellNoNetwork);
        LootboxManager.ShowingEvent.Remove(ShowLootbox);
        SpecialOfferController.SaleChangedEvent.Remove(RefreshSale);
        SpecialOfferController.PackAwardedEvent.Remove(ShowSuperPack);
    }

    /// <summary>Purchases that are handed over together, as after a lost saved game, are thanked for together.</summary>
    private void ThankForReward(Reward reward)
    {
        var frame = GameEngine.Time.FrameCount;
        if (thanks is { } last && last.Frame == frame)
        {
            thanks = last with { Reward = last.Reward + reward };
            PopupManager.SetBought(last.Popup, last.Reward + reward);
            return;
        }
        thanks = (frame, reward, PopupManager.CreateIAPSuccessPopup(reward, onExit: null));
    }

    private static void TellNoNetwork() => PopupManager.CreateNoNetPopup(onExit: null);

    private void ShowLootbox(UnpackedLootbox lootbox, Action? onExit) => menu.lootboxUnpackWindow?.PlayUnpackAnimation(lootbox, onExit);

    private void RefreshSale()
    {
        menu.shopPane?.RefreshSpecialOffers();
        if (!SpecialOfferController.specialOffersEnabled)
        {
            menu.specialOfferPopup?.Hide();
        }
    }

    private void ShowSuperPack(string id, SuperPackGoods goods)
    {
        if (menu.shopPane is { } shop && shop.currentWindow == shop.specialOffersWindow)
        {
            shop.specialOffersPage.Refresh();
        }
        StartCoroutine(Present(goods, id));
    }

    /// <summary>After the boxes the car, then the currency.</summary>
    private IEnumerator Present(SuperPackGoods goods, string id)
    {
        // At first the shop hears of the purchase and shows its tabs.
        yield return Wait.Frames(1);
        menu.shopPane?.tabCanvas.SetActive(false);
        yield return Wait.Until(() => !LootboxManager.isAnimationPlaying);
        if (menu.IsPreparingForSceneChange)
        {
            yield break;
        }
        // Whoever still has to buy the first car goes on to the dealer.
        if (goods.CarId is { } car && !TutorialManager.Instance.ShouldBuyCar)
        {
            menu.garagePane?.ForceCar(car);
            menu.ShowGarage();
        }
        var isThanked = goods.Currency.GetCurrencyTypeCount() > 0 && PopupIAP.CanShow(id);
        menu.shopPane?.tabCanvas.SetActive(!isThanked);
        if (isThanked)
        {
            ThankForReward(goods.Currency);
        }
    }
}
