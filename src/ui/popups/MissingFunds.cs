/*
 * Answers a purchase the player cannot pay for. Tell picks the texts and picture for the currency,
 * then takes one of two ways: a plain question that leads to the shop, or, if a pack may be
 * offered and FindPack finds one, a NoFundsPopup whose third button runs Buy. Buy hands the pack
 * to a PurchaseRequest, whose callback reports the purchase and tells the caller. The events all
 * carry the price text that Tell reads once.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using static VortaRun.Rules.PopupButtonParams;

namespace VortaRun.UI;

/// <summary>What the player sees who cannot pay: the way to the shop, or right away the pack that covers what is missing.</summary>
internal static class MissingFunds
{
    private const string MISSING_CURRENCY_POPUP_KEY = "missing_curency_popup";
    private const string MISSING_CURRENCY_PURCHASE_START_KEY = "missing_currency_purchase_start";
    private const string MISSING_CURRENCY_PURCHASE_KEY = "missing_currency_purchase";

    /// <summary>
    /// Counts from zero in the buttons given to SetButtonsWithX, so the pack's button must stay
    /// third there. With the popup's pivot at -62 and a width of 240 that button first lands at
    /// 178; the shift of 125 brings it to 303, below the pack's picture and texts.
    /// </summary>
    private const int ClaimButton = 2;
    private const float ClaimButtonShift = 125;
    private const float DepthBeforePopups = -450;

    public static void Tell(
        CurrencyType currencyType, Action? onGoShop, Action<ShopData.Item>? onBought, bool extendedGold, bool isOverriden, Action? onExit)
    {
        var (title, body, picture) = DescribeMissing(currencyType);
        var refuse = Refuse(onExit);
        var goShop = Orange("popup_go_shop", () =>
        {
            IMenu.Current.ShowShop(currencyType);
            onGoShop?.Invoke();
            onExit?.Invoke();
        });
        // An override offers the pack even while the remote setting is off. FindPack runs only if
        // an offer is allowed.
        var isPackOffered = RemoteConfig.Instance.MissingCurrency || isOverriden;
        if (!isPackOffered || FindPack(currencyType, extendedGold) is not { } pack)
        {
            PopupManager.Ask(new Question(title, body, refuse, goShop));
            return;
        }

        var price = StoreManager.GetPriceStringFor(pack.id);
        var popup = (NoFundsPopup)PopupManager.GetNoFundsPopup();
        popup.Init(null);
        if (picture is { } shown)
        {
            popup.SwitchSprite(shown);
        }
        popup.SetPack(pack);
        popup.SetLabel(title);
        popup.SetBody(body);
        popup.SetButtonsWithX(ClaimButton, ClaimButtonShift, refuse, goShop with { variant = PopupButtonVariant.Grey }, Orange("achievements_claim", () =>
        {
            Buy(pack, currencyType, price, onBought);
            onExit?.Invoke();
        }));
        // Sought by index and not by place in the list, because SetButtons leaves out a button
        // that could not be created.
        popup.buttons.Find(button => button.buttonIndex == ClaimButton)?.GetComponent<ButtonElement>()?.ForMoney();
        SendNoFundsEvent(MISSING_CURRENCY_POPUP_KEY, currencyType, price);
    }

    /// <summary>The first pack that gives as much as was missing, or the last; none for a currency that is not sold.</summary>
    private static ShopData.Item? FindPack(CurrencyType currencyType, bool extendedGold)
    {
        var packs = GameData.instance.shopData.GetNormalItemsByType(currencyType, extendedGold);
        // With packs of 100, 500 and 1200 in that order, a LastAmount of 300 gives the 500 pack
        // and one of 2000 falls back to 1200. The order of the list decides, not the closest fit.
        return packs.Find(pack => pack.GetTotal() >= PlayerData.LastAmount) ?? packs.LastOrDefault();
    }

    private static void Buy(ShopData.Item pack, CurrencyType type, string price, Action<ShopData.Item>? onBought)
    {
        // Reported before the connection is checked, so a try without a network counts as a start
        // too.
        SendNoFundsEvent(MISSING_CURRENCY_PURCHASE_START_KEY, type, price);
        if (!Hosted.Device.IsConnected)
        {
            PopupManager.CreateNoNetPopup(DepthBeforePopups, null);
            return;
        }
        new PurchaseRequest(pack.id, () =>
        {
            SendNoFundsEvent(MISSING_CURRENCY_PURCHASE_KEY, type, price);
            onBought?.Invoke(pack);
        }).Start();
    }

    private static void SendNoFundsEvent(string eventName, CurrencyType type, string price) => Analytics.ReportEvent(
        eventName,
        new Analytics.EventParam("currency_type", $"{type}"),
        new Analytics.EventParam("price_treshold", price));

    private static (string Title, string Body, NoFundsIapTypes? Picture) DescribeMissing(CurrencyType currencyType)
    {
        switch (currencyType)
        {
            case CurrencyType.Cash:
                return ("popup_not_enough_cash_label", "popup_not_enough_cash_body", NoFundsIapTypes.SOFT);
            case CurrencyType.Premium:
                return ("popup_not_enough_gold_label", "popup_not_enough_gold_body", NoFundsIapTypes.HARD);
            case CurrencyType.Versus:
                return ("popup_not_enough_vs_label", "popup_not_enough_vs_body", NoFundsIapTypes.VERSUS);
            default:
                // An unknown currency borrows the cash texts but has no picture, so Tell skips
                // SwitchSprite.
                Log.Warning($"No ids for currency: {currencyType}");
                return ("popup_not_enough_cash_label", "popup_not_enough_cash_body", null);
        }
    }
}
