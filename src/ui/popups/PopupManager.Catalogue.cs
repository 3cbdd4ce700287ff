/*
 * Opens the game's ready-made popups, each with its texts, buttons and actions. Except for the
 * restart popup, they go through Open, directly or by way of AskToBuy, Thank or OpenNoNetPopup; it
 * prepares the popup, sets the title and lays out the buttons. The body is set afterwards on the
 * popup that Open returns, often with a currency tag and a formatted number as parameters. Strings
 * such as "popup_ok" are localization ids, not texts to show.
 */
using VortaRun.Game.Core;
using VortaRun.Game.Store;
using static VortaRun.Game.UI.PopupButtonParams;

namespace VortaRun.Game.UI;

// The ready-made popups of the whole game.
public static partial class PopupManager
{
    /// <summary>
    /// A finished text and no localization id, which is why it is shown through SetBodyExplicit.
    /// </summary>
    private const string FreeGoldText = "Earn free gold by completing quests or taking surveys";
    private const string RestartPrice = "6";

    public static void CreateInfoPopup(Action? confirmAction, Action? closeAction, string label, string body) =>
        Open(GetCleanPopup(), label, closeAction, Grey("popup_ok", confirmAction)).SetBody(body);

    /// <summary>
    /// The shop opens before onGoShop runs, so the callback finds the move to the shop already
    /// asked for.
    /// </summary>
    public static void CreateInsufficientGoldPopup(string bodyId, Action? onGoShop) =>
        Open(GetCleanPopup(), "popup_not_enough_gold_label", null, Refuse(), Orange("popup_go_shop", () =>
        {
            GoToShop(CurrencyType.Premium);
            onGoShop?.Invoke();
        })).SetBody(bodyId);

    /// <summary>
    /// Leaves the popup at the depth it was spawned with; the overload below moves it after
    /// opening, which the slide does not disturb because it changes only the height of the body.
    /// </summary>
    public static void CreateNoNetPopup(Action? onExit) => OpenNoNetPopup(onExit);

    /// <summary>Opens in front of other popups, at a depth of its own.</summary>
    public static void CreateNoNetPopup(float zPos, Action? onExit) => OpenNoNetPopup(onExit).Transform.SetLocalPositionZ(zPos);

    public static void CreateBuyMechanicPopup(int premiumPrice, int races, Action? onBuyAction) =>
        AskToBuy("popup_pay_mech_label", onBuyAction).SetBody("popup_pay_mech", GetFormattedNumber(premiumPrice), $"{races}");

    public static void CreateBuyUpgradePopup(CurrencyType currency, int amount, Action? onBuyAction)
    {
        var popup = AskToBuy("popup_pay_upgrade_label", onBuyAction);
        // A free upgrade gets a text of its own without parameters, so no price of zero is shown.
        if (amount <= 0)
        {
            popup.SetBody("popup_get_upgrade");
        }
        else
        {
            popup.SetBody("popup_pay_upgrade", GetCurrencyTag(currency), GetFormattedNumber(amount));
        }
    }

    public static void CreateBuyCarPopup(CurrencyType currency, int amount, Action? onBuyAction) =>
        AskToBuy("popup_pay_car_label", onBuyAction).SetBody("popup_pay_car", GetCurrencyTag(currency), GetFormattedNumber(amount));

    public static void CreateBuyDecalPopup(Price price, Action? onBuyAction) =>
        AskToBuy("popup_are_you_sure", onBuyAction).SetBody("popup_pay_decal", Describe(price));

    public static void CreateBuyNeonsPopup(Price price, Action? onBuyAction) =>
        AskToBuy("popup_are_you_sure", onBuyAction).SetBody("popup_pay_neon", Describe(price));

    public static void CreateNoFuelPopup(Action? buyAction) =>
        Open(GetCleanPopup(), "popup_no_fuel_label", null, Refuse(), Orange("popup_get_fuel", buyAction)).SetBody("popup_no_fuel");

    public static void CreateSkipDeliveryPopup(Action? skipAction) =>
        Open(GetCleanPopup(), "popup_skip_delivery_label", null, Refuse(), Orange("popup_button_delivery", skipAction))
            .SetBody("popup_skip_delivery");

    public static void CreateRaceImpossiblePopup(Action? upgradeAction, Action? raceAnywayAction)
    {
        // Three answers need the big character popup, whose template has narrower buttons and a
        // smaller figure. They stand from left to right in the order given here.
        var popup = Open(
            GetCleanBigCharPopup(),
            "popup_race_impossible_label",
            null,
            Refuse(),
            Orange("popup_race_impossible_race_anyway", raceAnywayAction),
            Orange("popup_race_impossible_upg", upgradeAction));
        popup.SetBody("popup_race_impossible_body");
        popup.SetPic("mechanic");
    }

    public static void CreateLowFuelDailyPopup(Action? cancelAction, Action? confirmAction)
    {
        // The cancel action is given twice, for the back key and for the refusing button, so that
        // either way out runs it.
        var popup = Open(
            GetCleanCharPopup(), "popup_race_impossible_label", cancelAction, Refuse(cancelAction), Orange("popup_sure", confirmAction));
        popup.SetBody("popup_last_fuel_daily_prompt");
        popup.SetPic("mechanic");
    }

    /// <summary>Title, text and price belong to the popup's template.</summary>
    public static void CreateRestartEventRaceForGoldPopup(Action? cancelAction, Action? confirmAction)
    {
        // Does not go through Open, which would overwrite the template's title, or hide it if
        // given an empty one. The price is only shown on the button; any payment is up to
        // confirmAction.
        var popup = GetRestartEventRacePopup();
        popup.Init(cancelAction);
        popup.SetButtons(Refuse(cancelAction), Orange("ok_pay_gold_for_restart", confirmAction, RestartPrice));
    }

    public static void CreateIAPTankSuccessPopup() => Thank(null).SetBody("popup_iap_extend");

    public static void CreateIAPSuccessPopup(CurrencyType currencyType, int amount) =>
        Thank(null).SetBody("popup_iap", GetCurrencyTag(currencyType), GetFormattedNumber(amount));

    public static void CreateIAPSuccessPopup(Reward reward, Action? onExit)
    {
        // One pair of tag and number for each currency in the reward; the number of pairs picks
        // the text below.
        string[][] amounts =
        [
            .. reward.GetCurrencyTypes().Select(type => new[] { GetCurrencyTag(type), GetFormattedNumber(reward.GetCurrency(type)) }),
        ];
        var popup = Thank(onExit);
        switch (amounts.Length)
        {
            // The text for two currencies has four places, so three are squeezed in: the first
            // place takes the whole first pair and a comma, the second the whole second pair, and
            // the last two the tag and number of the third. For 50, 20 and 5 that reads as "tag
            // 50,", "tag 20", "tag", "5".
            case 3:
                popup.SetBody("popup_iap_both", $"{Join(amounts[0])},", Join(amounts[1]), amounts[2][0], amounts[2][1]);
                break;
            case 2:
                popup.SetBody("popup_iap_both", [.. amounts[0], .. amounts[1]]);
                break;
            // Takes a single currency, and also any count other than two or three, so an empty
            // reward ends here too and relies on GetDistinctCurrencyType for its answer.
            default:
                var type = reward.GetDistinctCurrencyType();
                popup.SetBody("popup_iap", GetCurrencyTag(type), GetFormattedNumber(reward.GetCurrency(type)));
                break;
        }

        static string Join(string[] amount) => string.Join(' ', amount);
    }

    /// <summary>
    /// The empty title makes Open hide the label instead of looking up an empty id.
    /// </summary>
    public static void CreateNoVideoPopup(Action? onExit) =>
        Open(GetCleanPopup(), "", onExit, Green("popup_ok", onExit)).SetBody("no_video");

    public static void CreateTapJoyResearchPopup(Action? tapJoy, Action? tapResearch) =>
        Open(
            GetCleanPopup(), "free_gold", null, Refuse(), Orange("tapjoy_button", tapJoy), Orange("tapresearch_button", tapResearch))
            .SetBodyExplicit(FreeGoldText);

    private static string GetFormattedNumber(int number) => FormatHelper.FormatAmount(number);

    private static string GetCurrencyTag(CurrencyType currencyType) => MenuSprites.GetCurrencyTextTag(currencyType, 0);

    /// <summary>
    /// Returns tag and number in the order the texts expect. The array is passed as the whole
    /// parameter list of SetBody, so it fills two places, not one.
    /// </summary>
    private static string[] Describe(Price price)
    {
        var currency = price.GetDistinctCurrencyType();
        return [GetCurrencyTag(currency), GetFormattedNumber(price.GetCurrency(currency))];
    }

    private static Popup AskToBuy(string title, Action? onBuyAction) =>
        Open(GetCleanPopup(), title, null, Refuse(), Orange("popup_buy", onBuyAction));

    private static Popup Thank(Action? onExit) => Open(GetCleanPopup(), "popup_iap_label", null, Green("popup_ok", onExit));

    private static Popup OpenNoNetPopup(Action? onExit)
    {
        var popup = Open(Spawn<Popup>(NoNetPopupPath), "network_conn_error_vs", onExit, Green("popup_ok", onExit));
        popup.SetBody("please_try_again_later_vs");
        return popup;
    }

    /// <summary>Fills a new popup; without a title its place stays free.</summary>
    private static T Open<T>(T popup, string title, Action? closeAction, params PopupButtonParams[] buttons)
        where T : Popup
    {
        // Init with an argument, even null, lets the back key close the popup; the overload
        // without one would leave that to the buttons alone.
        popup.Init(closeAction);
        if (title == "")
        {
            popup.HideLabel();
        }
        else
        {
            popup.SetLabel(title);
        }
        // Lays the buttons out around the pivot that the template has set, as children of the
        // sliding body, so they move in with the panel.
        popup.SetButtons(buttons);
        return popup;
    }
}
