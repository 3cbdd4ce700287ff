/*
 * Shows one starting pack, sells it, and reports taps and purchases. Show checks that the pack
 * exists and may be offered, keeps it with its number and milestone, and then fills the texts and
 * pictures. ButtonAccept starts the purchase of the kept pack, and the purchase calls back to
 * Bought, which reports it and hides the window.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Offers a new player a pack to start with.</summary>
public sealed class SpecialStartingOfferWindow : Window, IEscapeBackable
{
    private const string STARTER_COST_TEXT = "starting_offer_message";
    private const string SUBPARTS_KEY = "starting_offer_subparts";
    private const string PREMIUM_KEY = "starting_offer_premium";
    private const string DECAL_KEY = "starting_offer_decal";
    private const string CAR_KEY = "starting_offer_car";
    private const string BOOST_KEY = "starting_offer_boost";
    private const string BUY_EVENT_NAME = "starter_pack_buy";
    private const string TAP_EVENT_NAME = "starter_pack_tap";

    /// <summary>
    /// The lootbox ids for which ShowLootboxName has a text; a pack with another lootbox needs a
    /// new case there.
    /// </summary>
    private const string PremiumBox = "3";
    private const string SubPartBox = "5";
    private const float DepthBeforePopups = -450;

    public required TMProLocalizedLabel bonus1Text;
    public required TMProLocalizedLabel bonus2Text;
    public required StarterPackCurrencyGroup bonus3Text;
    public required TMProLocalizedLabel priceText;

    // The picture of a pack is what is most worth in it.
    public required StarterPackCarGroup carGroup;
    public required StarterPackLootboxGroup lootboxGroup;

    /// <summary>
    /// Null until a Show gets past its checks; ButtonAccept counts on it being set.
    /// </summary>
    private ShopData.SpecialStartIAPData? pack;

    /// <summary>The number of the offered pack.</summary>
    public int packNo { get; private set; }

    /// <summary>The moment of the early game at which the offer came.</summary>
    public StartOfferShowCases milestoneVar { get; private set; }

    /// <summary>Shows a pack unless it has been offered before; forcing shows it again.</summary>
    public void Show(int pack, StartOfferShowCases milestone, bool forceShow)
    {
        if (GameData.instance.shopData.GetSpecialStartingOffer(pack) is not { } offer)
        {
            Log.Warning($"No pack of number {pack}");
            return;
        }
        // Forcing stands in for the RemoteConfig check alone. A pack that isn't for sale, or that
        // PopupIAP refuses, stays hidden even then.
        if (!offer.IsForSale || !PopupIAP.CanShow(offer.id) || !(forceShow || RemoteConfig.Instance.CanShowStartingOffer))
        {
            return;
        }
        Log.Info("Show()");
        base.Show();
        (packNo, milestoneVar, this.pack) = (pack, milestone, offer);
        PlayerOffers.SetStarterIapVar(RemoteConfig.Instance.StarterPackMode);
        priceText.Refresh(STARTER_COST_TEXT, StoreManager.GetPriceStringFor(offer.id));
        ShowContents(offer);
        PlayerOffers.ResetStarterIapPoints();
    }

    /// <summary>
    /// Cancel, escape and a purchase all close through here, so each of them clears the flag and
    /// refreshes the offer on the main pane. Without a menu, or with another kind of pane there,
    /// the refresh is skipped.
    /// </summary>
    public override void Hide()
    {
        Log.Info("special offer Hide");
        base.Hide();
        GameSessionInfo.manuallyEnteredIntoStarter = false;
        (MenuControl.instance?.mainPane as MainPane)?.RefreshOfferStatus();
    }

    public void ButtonAccept()
    {
        Log.Info("special offer ButtonAccept");
        // A tap is reported just when a purchase is started; without a connection the player sees
        // a popup and no event is sent.
        if (Device.IsConnected())
        {
            new PurchaseRequest(pack!.id, Bought) { Asker = this }.Start();
            SendEvent(TAP_EVENT_NAME);
        }
        else
        {
            PopupManager.CreateNoNetPopup(DepthBeforePopups, null);
        }
    }

    public void ButtonCancel()
    {
        Log.Info("special offer ButtonCancel");
        Hide();
    }

    public void EscapeButtonAction()
    {
        Log.Info("special offer EscapeButtonAction");
        Hide();
    }

    private void ShowContents(ShopData.SpecialStartIAPData pack)
    {
        carGroup.SetActive(pack.HasCar());
        // The car goes before the lootbox: a pack with both shows and names the car alone.
        lootboxGroup.SetActive(!pack.HasCar() && pack.HasLootbox());
        if (pack.HasCar())
        {
            carGroup.SetCar(pack.carId);
            bonus1Text.Refresh(CAR_KEY);
        }
        else if (pack.HasLootbox() && LootboxManager.Instance.GetLootboxData(pack.lootboxId) is { } lootbox)
        {
            lootboxGroup.SpawnLootboxPic(lootbox);
            ShowLootboxName(pack.lootboxId);
        }
        // A decal goes before the mechanic, so a pack with both names just the decal.
        if (pack.HasDecal())
        {
            bonus2Text.Refresh(DECAL_KEY);
        }
        else if (pack.HasMechanic())
        {
            bonus2Text.Refresh(BOOST_KEY, $"{pack.mechanicRaces}");
        }
        var currency = pack.reward.GetDistinctCurrencyType();
        // Needs the packNo that Show has set before calling this. The pile is one above the pack's
        // number, so pack 2 asks for pile 3.
        bonus3Text.Set(CurrencyPile.Draw(currency, packNo + 1), currency, pack.reward.GetCurrency(currency));
    }

    private void ShowLootboxName(string lootboxId)
    {
        switch (lootboxId)
        {
            case PremiumBox:
                bonus1Text.Refresh(PREMIUM_KEY);
                break;
            case SubPartBox:
                bonus1Text.Refresh(SUBPARTS_KEY);
                break;
            default:
                Log.Error("WRONG LOOTBOX ID in SPECIAL STARTING OFFER !@!@#!@#!");
                break;
        }
    }

    private void Bought()
    {
        // Reported while packNo and milestoneVar still belong to the pack that was bought.
        SendEvent(BUY_EVENT_NAME);
        Hide();
    }

    /// <summary>
    /// Both events carry the same two values, taken from the last Show that got past its checks;
    /// the milestone goes out as its number.
    /// </summary>
    private void SendEvent(string eventName)
    {
        Analytics.ReportEvent(eventName, new Analytics.EventParam("mode", packNo), new Analytics.EventParam("milestone", (int)milestoneVar));
        Log.Info($"SpecialStartingOffer Event, packNo: {packNo}, milestoneVar {(int)milestoneVar}");
    }
}
