/*
 * Shows three shop cards on one menu pane and keeps their prices and visibility in step with the
 * player's state. Build makes the cards first, hands them to the pane and then wires the clicks,
 * because the handlers are methods of the finished pane. Refresh works everything out anew from
 * shop data, player offers and remote config; it runs as the pane is about to show and, while the
 * pane is enabled, after a granted item or a change of player data.
 */
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Leads from the main screen to what brings something on every day: the subscription, the calendar pack, a pack to start with.</summary>
public sealed class BetweenVipPane : Pane
{
    public required ShopCard vipButton;
    public required ShopCard calendarButton;
    public required ShopCard starterPackButton;

    public static BetweenVipPane Build()
    {
        var (vip, calendar, starter) = (Card("vip", "ui_vip"), Card("calendar", "calendar_pack"), Card("gift", "starting_offer_label"));
        var pane = Ui.Screen("Daily offers", MapTown.BuildBackdrop(0.87f), Ui.Row(ShopShelf.CardGap, vip, calendar, starter)).AddPane(new BetweenVipPane
        {
            type = PaneType.BetweenVipPane,
            vipButton = vip,
            calendarButton = calendar,
            starterPackButton = starter,
        });
        vip.Calls(pane.VipAction);
        calendar.Calls(pane.IapRetAction);
        starter.Calls(pane.StarterPackAction);
        return pane;
    }

    public override void WillShow()
    {
        base.WillShow();
        Refresh();
    }

    public override void Refresh()
    {
        // An active subscription replaces the weekly price with the "vip_active" text.
        ShowPrice(vipButton, ShopData.GetSubscriptionId(SubscriptionType.WEEKLY), PlayerData.isSubscriptionActive);
        calendarButton.Object.SetActive(PlayerOffers.IsIapRetOpen);
        ShowPrice(calendarButton, ShopData.IAP_RET, PlayerOffers.IsIapRetRunning);
        var pack = GameData.instance.shopData.GetSpecialStartingOffer(RemoteConfig.Instance.StartingOfferPackNo);
        // A null pack fails the pattern too, so the card is hidden; its price is then left as it
        // was, which nobody sees.
        starterPackButton.Object.SetActive(pack is { IsForSale: true } && PromotionManager.Instance.IsAnyPackOfferActive);
        if (pack != null)
        {
            starterPackButton.Price.Text = StoreManager.GetPriceStringFor(pack.id);
        }
    }

    public void VipAction() => MenuControl.instance?.ShowVipOfferWindow();

    public void IapRetAction() => MenuControl.instance?.ShowIapRetWindow();

    public void StarterPackAction() => MenuControl.instance?.ShowStartingOffer();

    protected override void OnEnabled()
    {
        // Both handlers are taken off again in OnDisabled, so a pane that is not enabled does no
        // refreshing; WillShow catches up on what it missed.
        StoreManager.ItemGrantedEvent.Add(ItemGranted);
        PlayerData.ChangedEvent.Add(Refresh);
    }

    protected override void OnDisabled()
    {
        StoreManager.ItemGrantedEvent.Remove(ItemGranted);
        PlayerData.ChangedEvent.Remove(Refresh);
    }

    /// <summary>
    /// The id is ignored because Refresh reads all three cards' state again.
    /// </summary>
    private void ItemGranted(string id) => Refresh();

    private static void ShowPrice(ShopCard card, string productId, bool isRunning) =>
        card.Price.Text = isRunning ? LocalizationManager.GetText("vip_active") : StoreManager.GetPriceStringFor(productId);

    private static ShopCard Card(string icon, string textId)
    {
        var card = ShopCard.Create(Palette.Gold);
        card.Name.Localized(textId);
        card.Stage.Add(Ui.Icon(icon, 140, Palette.Gold));
        return card;
    }
}
