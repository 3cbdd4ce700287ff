/*
 * Opens the game's popups, fills them with text and buttons, and keeps the open ones on a shared
 * stack. Spawn creates a popup from its template and pushes it, and only then do Open, Fill or the
 * caller set title, body and buttons, so PopupUpdatedEvent fires before the content is in place.
 * Init has to run first: it ties PopupClosed to Popup.ClosedEvent, and through that a closed popup
 * leaves the stack and the one below wakes. Popups whose objects are gone may linger on the stack,
 * so the methods check IsAlive or prune before they use the top.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using static VortaRun.Rules.PopupButtonParams;

namespace VortaRun.UI;

/// <summary>Opens popups and keeps them in a stack of which only the top one is awake.</summary>
public static class PopupManager
{
    public const string NormalPopupPath = "Prefabs/Popups/Popup";
    public const string CharacterPopupPath = "Prefabs/Popups/CharacterPopup";
    public const string CharacterBigPopupPath = "Prefabs/Popups/CharacterBigPopup";
    public const string NoFundsPopupPath = "Prefabs/Popups/NoFundsPopup";
    public const string RestartEventRacePopupPath = "Prefabs/Popups/RestartEventRaceForGoldPopup";
    public const string TradeBlueprintsPath = "Prefabs/Popups/PopupTradeBlueprints";
    public const string DeliveryPath = "Prefabs/Popups/PopupDelivery";
    public const string NoNetPopupPath = "Prefabs/Popups/NoNetPopup";

    /// <summary>
    /// Finished text, not a text id, and therefore shown with SetBodyExplicit instead of SetBody.
    /// </summary>
    private const string FreeGoldText = "Earn free gold by completing quests or taking surveys";
    /// <summary>
    /// Only shown on the restart button. Nothing in this class takes the gold, so the number has to
    /// agree with what the caller's confirmAction charges.
    /// </summary>
    private const string RestartPrice = "6";

    /// <summary>Where popups open; a smaller depth is nearer to the player.</summary>
    private static readonly Vector3 popupPosition = new(0, 0, -300);

    /// <summary>
    /// The lambda supplies an empty stack. The class reaches it through the stack property, which
    /// reads Value anew on each use, so no method keeps hold of an older one.
    /// </summary>
    private static readonly PerRun<PseudoStack<Popup>> Stack = new(() => []);

    /// <summary>Raised whenever a popup comes or goes.</summary>
    public static GameEvent PopupUpdatedEvent { get; } = new();

    private static PseudoStack<Popup> stack => Stack.Value;

    public static void Init()
    {
        // Removing the handler before adding it keeps one subscription when Init runs again. With
        // two, a single close would run PopupClosed twice, and the second run would log a warning
        // about a popup that has already left the stack.
        Popup.ClosedEvent.Remove(PopupClosed);
        Popup.ClosedEvent.Add(PopupClosed);
    }

    /// <summary>
    /// Normal and Custom have no arm of their own and get the plain template, as does any value
    /// outside the enum. The no-net popup has no PopupType at all; OpenNoNetPopup spawns it by
    /// path.
    /// </summary>
    public static string GetPopupPath(PopupType type) => type switch
    {
        PopupType.Character => CharacterPopupPath,
        PopupType.CharacterBig => CharacterBigPopupPath,
        PopupType.NoFunds => NoFundsPopupPath,
        PopupType.RestartEventRace => RestartEventRacePopupPath,
        PopupType.TradeBlueprints => TradeBlueprintsPath,
        PopupType.Delivery => DeliveryPath,
        _ => NormalPopupPath,
    };

    /// <summary>Tells or asks the player something; the back key closes it.</summary>
    public static Popup Ask(Question question) => Fill(GetCleanPopup(), question);

    /// <summary>Lets one of the game's people speak, by the name of their portrait.</summary>
    public static CharacterPopup Say(string character, Question question, bool big = false)
    {
        // Both branches give a CharacterPopup, and Fill returns the type it was given, so SetPic
        // can be called without a cast.
        var popup = Fill(big ? GetCleanBigCharPopup() : GetCleanCharPopup(), question);
        popup.SetPic(character);
        return popup;
    }

    /// <summary>
    /// The popup is already on top of the stack and awake when this returns, but has no title,
    /// body, buttons or close action from this class yet. The caller has to fill it, as Open and
    /// Fill do. The same goes for the getters below.
    /// </summary>
    public static Popup GetCleanPopup() => Spawn<Popup>(PopupType.Normal);

    public static CharacterPopup GetCleanCharPopup() => Spawn<CharacterPopup>(PopupType.Character);

    public static CharacterPopup GetCleanBigCharPopup() => Spawn<CharacterPopup>(PopupType.CharacterBig);

    public static Popup GetNoFundsPopup() => Spawn<Popup>(PopupType.NoFunds);

    public static RestartEventRacePopup GetRestartEventRacePopup() => Spawn<RestartEventRacePopup>(PopupType.RestartEventRace);

    public static Popup GetTradeBlueprintsPopup() => Spawn<Popup>(PopupType.TradeBlueprints);

    public static Popup GetDeliveryPopup() => Spawn<Popup>(PopupType.Delivery);

    /// <summary>Puts a popup on top and lets the one below sleep.</summary>
    public static void PushPopup(Popup popup)
    {
        // Clears dead entries off the top first, so that the popup put to sleep next is one that
        // still exists.
        PruneStack();
        if (stack.Count > 0)
        {
            stack[^1].SetActive(false);
        }
        popup.SetActive(true);
        stack.Push(popup);
        // Fired after the push, so that a listener asking HasActivePopups already finds the new
        // popup.
        PopupUpdatedEvent.Fire();
    }

    /// <summary>
    /// Takes a closed popup off the stack and wakes the new top. With A below B, closing B leaves A
    /// awake. Closing A while B is on top logs a warning, takes A out from below and leaves B
    /// awake. If pruning leaves the stack empty, nothing more happens and no event is fired.
    /// </summary>
    public static void PopupClosed(Popup popup)
    {
        PruneStack();
        // Noted before the removal, because closing the last popup empties the stack and the event
        // must still be fired then.
        var wasTouched = stack.Count > 0;
        if (wasTouched)
        {
            if (stack[^1] != popup)
            {
                Log.Warning("Closing non-top popup");
            }
            stack.PopFirst(popup);
        }
        // Taking the popup out can uncover a dead one below it, which the first pruning couldn't
        // see since it stops at a live top. Without this second pass a dead popup could be woken.
        PruneStack();
        if (stack.Count > 0)
        {
            stack[^1].SetActive(true);
        }
        if (wasTouched)
        {
            PopupUpdatedEvent.Fire();
        }
    }

    /// <summary>Forgets popups on top that went with their scene.</summary>
    public static void PruneStack()
    {
        // Stops at the first live popup, so a dead one beneath it stays until it comes to the top.
        // This is why HasActivePopups tests the entries and doesn't rely on Count.
        while (stack.Count > 0 && !stack[^1].IsAlive())
        {
            Log.Warning("Removing null popup from stack");
            stack.Pop();
        }
    }

    /// <summary>
    /// Moves a popup up without closing anything. With A, B, C from bottom to top, bringing up A
    /// puts C to sleep, takes A out and pushes it again, which gives B, C, A with A awake.
    /// </summary>
    public static void BringToTop(Popup popup)
    {
        if (stack.Count > 0)
        {
            // Without this early return a popup that is already on top would be put to sleep and
            // woken again for nothing.
            if (stack[^1] == popup && popup.IsAlive())
            {
                return;
            }
            // This method doesn't prune, so the top may be dead, and only a live popup can be put
            // to sleep.
            if (stack[^1].IsAlive())
            {
                stack[^1].SetActive(false);
            }
        }
        // Taken out before the push below, so that the popup doesn't stand on the stack twice.
        if (stack.PopFirst(popup))
        {
            popup.SetActive(true);
        }
        stack.Push(popup);
    }

    /// <summary>Whether any popup is open; those that went with their scene don't count.</summary>
    public static bool HasActivePopups() => stack.Exists(popup => popup.IsAlive());

    /// <summary>Removes all popups without running anything they would do.</summary>
    public static void ClearAll()
    {
        // Where reads the stack while the loop runs, so the stack is emptied only after the loop
        // has ended.
        foreach (var popup in stack.Where(popup => popup.IsAlive()))
        {
            popup.Object.Destroy();
        }
        stack.Clear();
    }

    /// <summary>
    /// Depends on the menu alone; popups that are already open make no difference.
    /// </summary>
    public static bool CanShowPopups() => IMenu.Current.IsOpen;

    public static void CreateInfoPopup(Action? confirmAction, Action? closeAction, string label, string body) =>
        Open(GetCleanPopup(), label, closeAction, Grey("popup_ok", confirmAction)).SetBody(body);

    public static void CreateInsufficientFundsPopup(CurrencyType currencyType, Action? onExit) =>
        CreateInsufficientFundsPopup(currencyType, null, null, extendedGold: false, isOverriden: false, onExit);

    /// <summary>Says what is missing, and offers a pack that covers it where the operators or the caller want that.</summary>
    public static void CreateInsufficientFundsPopup(
        CurrencyType currencyType, Action? onGoShop, Action<ShopData.Item>? onBought, bool extendedGold, bool isOverriden, Action? onExit) =>
        MissingFunds.Tell(currencyType, onGoShop, onBought, extendedGold, isOverriden, onExit);

    public static void GoToShop() => IMenu.Current.Show(PaneType.Shop);

    public static void GoToShop(CurrencyType currencyType) => IMenu.Current.ShowShop(currencyType);

    public static void CreateInsufficientGoldPopup(string bodyId, Action? onGoShop) =>
        Open(GetCleanPopup(), "popup_not_enough_gold_label", null, Refuse(), Orange("popup_go_shop", () =>
        {
            // The shop is opened first, so onGoShop runs after the request to show it.
            GoToShop(CurrencyType.Premium);
            onGoShop?.Invoke();
        })).SetBody(bodyId);

    public static void CreateNoNetPopup(Action? onExit) => OpenNoNetPopup(onExit);

    /// <summary>Opens in front of other popups, at a depth of its own.</summary>
    public static void CreateNoNetPopup(float zPos, Action? onExit) => OpenNoNetPopup(onExit).Transform.SetLocalPositionZ(zPos);

    /// <summary>Asks before anything costs gold. Whoever hasn't enough is not asked: the purchase itself says what is missing.</summary>
    /// <returns>The question, if there is one.</returns>
    public static Popup? AskBeforeSpendingGold(int amount, Action buy)
    {
        // A price of zero or less needs no consent, so buy runs at once. With 30 gold and an
        // amount of 50 buy also runs at once, and it has to cope with the shortage itself. With 80
        // gold the question opens, and buy runs only from its button.
        if (amount <= 0 || !PlayerData.CanSpendCurrency(CurrencyType.Premium, amount))
        {
            buy();
            return null;
        }
        var question = AskToBuy("popup_are_you_sure", buy);
        question.SetBody("popup_pay_gold", GetCurrencyTag(CurrencyType.Premium), GetFormattedNumber(amount));
        return question;
    }

    public static void CreateBuyMechanicPopup(int premiumPrice, int races, Action? onBuyAction) =>
        AskToBuy("popup_pay_mech_label", onBuyAction).SetBody("popup_pay_mech", GetFormattedNumber(premiumPrice), $"{races}");

    /// <summary>
    /// The text depends on the amount: 300 asks with popup_pay_upgrade, 0 or less with
    /// popup_get_upgrade. Both receive the currency tag and the number, in that order.
    /// </summary>
    public static void CreateBuyUpgradePopup(CurrencyType currency, int amount, Action? onBuyAction) =>
        AskToBuy("popup_pay_upgrade_label", onBuyAction)
            .SetBody(amount > 0 ? "popup_pay_upgrade" : "popup_get_upgrade", GetCurrencyTag(currency), GetFormattedNumber(amount));

    public static void CreateBuyCarPopup(string carName, CurrencyType currency, int amount, Action? onBuyAction) =>
        AskToBuy("popup_pay_car_label", onBuyAction).SetBody("popup_pay_car", GetCurrencyTag(currency), GetFormattedNumber(amount), carName);

    public static void CreateBuyDecalPopup(Price price, Action? onBuyAction) =>
        AskToBuy("popup_are_you_sure", onBuyAction).SetBody("popup_pay_decal", Describe(price));

    public static void CreateBuyBodyKitPopup(Price price, Action? onBuyAction) =>
        AskToBuy("popup_are_you_sure", onBuyAction).SetBody("popup_pay_kit", Describe(price));

    public static void CreateBuyNeonsPopup(Price price, Action? onBuyAction) =>
        AskToBuy("popup_are_you_sure", onBuyAction).SetBody("popup_pay_neon", Describe(price));

    public static void CreateNoFuelPopup(Action? buyAction) =>
        Open(GetCleanPopup(), "popup_no_fuel_label", null, Refuse(), Orange("popup_get_fuel", buyAction)).SetBody("popup_no_fuel");

    public static void CreateSkipDeliveryPopup(Action? skipAction) =>
        Open(GetCleanPopup(), "popup_skip_delivery_label", null, Refuse(), Orange("popup_button_delivery", skipAction))
            .SetBody("popup_skip_delivery");

    /// <summary>Warns of a race that can't be won, and leads to what would help.</summary>
    public static void CreateRaceImpossiblePopup(string bodyId, string helpId, Action? helpAction, Action? raceAnywayAction)
    {
        // No close action is passed, so only the two buttons after Refuse lead to the caller's
        // actions. Open keeps the type CharacterPopup, which SetPic needs.
        var popup = Open(
            GetCleanBigCharPopup(),
            "popup_race_impossible_label",
            null,
            Refuse(),
            Grey("popup_race_impossible_race_anyway", raceAnywayAction),
            Orange(helpId, helpAction));
        popup.SetBody(bodyId);
        popup.SetPic(GameConstants.CharMechanic);
    }

    public static void CreateRaceImpossiblePopup(Action? upgradeAction, Action? raceAnywayAction) =>
        CreateRaceImpossiblePopup("popup_race_impossible_body", "popup_race_impossible_upg", upgradeAction, raceAnywayAction);

    public static void CreateLowFuelDailyPopup(Action? cancelAction, Action? confirmAction)
    {
        var popup = Open(
            GetCleanCharPopup(), "popup_race_impossible_label", cancelAction, Refuse(cancelAction), Orange("popup_sure", confirmAction));
        popup.SetBody("popup_last_fuel_daily_prompt");
        popup.SetPic(GameConstants.CharMechanic);
    }

    /// <summary>Title, text and price belong to the popup's template.</summary>
    public static void CreateRestartEventRaceForGoldPopup(Action? cancelAction, Action? confirmAction)
    {
        // Goes past Open on purpose, since Open would either set or hide the label that this
        // template brings along.
        var popup = GetRestartEventRacePopup();
        popup.Init(cancelAction);
        popup.SetButtons(Refuse(cancelAction), Orange("ok_pay_gold_for_restart", confirmAction, RestartPrice));
    }

    public static void CreateIAPTankSuccessPopup() => Thank(null).SetBody("popup_iap_extend");

    public static void CreateIAPSuccessPopup(CurrencyType currencyType, int amount) =>
        Thank(null).SetBody("popup_iap", GetCurrencyTag(currencyType), GetFormattedNumber(amount));

    public static Popup CreateIAPSuccessPopup(Reward reward, Action? onExit)
    {
        var popup = Thank(onExit);
        SetBought(popup, reward);
        return popup;
    }

    /// <summary>Says what the player is thanked for.</summary>
    public static void SetBought(Popup popup, Reward reward)
    {
        // Holds one pair of tag and formatted number for each currency in the reward; the number
        // of pairs picks the text below.
        string[][] amounts =
        [
            .. reward.GetCurrencyTypes().Select(type => new[] { GetCurrencyTag(type), GetFormattedNumber(reward.GetCurrency(type)) }),
        ];
        switch (amounts.Length)
        {
            // The text popup_iap_both takes four parameters, meant for two pairs. For three
            // currencies the first two pairs are each joined into one parameter: A 100, B 5 and C
            // 2 become "A 100,", "B 5", "C" and "2".
            case 3:
                popup.SetBody("popup_iap_both", $"{Join(amounts[0])},", Join(amounts[1]), amounts[2][0], amounts[2][1]);
                break;
            case 2:
                popup.SetBody("popup_iap_both", [.. amounts[0], .. amounts[1]]);
                break;
            // Covers a single currency, and also none or more than three, where only the one that
            // GetDistinctCurrencyType returns is named.
            default:
                var type = reward.GetDistinctCurrencyType();
                popup.SetBody("popup_iap", GetCurrencyTag(type), GetFormattedNumber(reward.GetCurrency(type)));
                break;
        }

        static string Join(string[] amount) => string.Join(' ', amount);
    }

    public static void CreateNoVideoPopup(Action? onExit) =>
        Open(GetCleanPopup(), "", onExit, Green("popup_ok", onExit)).SetBody("no_video");

    /// <summary>Says that there is no gold to be earned where the player has looked, unless the player has gone on meanwhile.</summary>
    public static void CreateNoFreeGoldPopup()
    {
        if (CanShowPopups())
        {
            CreateInfoPopup(null, null, "free_gold", "free_gold_none");
        }
    }

    public static void CreateTapJoyResearchPopup(Action? tapJoy, Action? tapResearch) =>
        Open(
            GetCleanPopup(), "free_gold", null, Refuse(), Orange("tapjoy_button", tapJoy), Orange("tapresearch_button", tapResearch))
            .SetBodyExplicit(FreeGoldText);

    /// <summary>
    /// Does for a Question what Open does for loose arguments, and sets the body too. A BodyText
    /// that isn't null wins, even when empty, and Body and its parameters are then ignored.
    /// </summary>
    private static T Fill<T>(T popup, Question question)
        where T : Popup
    {
        popup.Init(question.OnClose);
        if (question.Title == "")
        {
            popup.HideLabel();
        }
        else
        {
            popup.SetLabel(question.Title);
        }
        if (question.BodyText is { } text)
        {
            popup.SetBodyExplicit(text);
        }
        else
        {
            popup.SetBody(question.Body, question.BodyParameters);
        }
        popup.SetButtons(question.Answers);
        return popup;
    }

    private static T Spawn<T>(PopupType type)
        where T : Popup => Spawn<T>(GetPopupPath(type));

    private static T Spawn<T>(string path)
        where T : Popup
    {
        // Throws before the push when no popup of this kind comes back, so a failed spawn leaves
        // the stack as it was and the popup below awake.
        var popup = CreationHelper.Spawn<T>(path, popupPosition)
            ?? throw new InvalidOperationException($"There is no popup of the kind {typeof(T).Name} at {path}");
        // Pushing happens here, so callers of the getters must not push the popup again.
        PushPopup(popup);
        return popup;
    }

    private static string GetFormattedNumber(int number) => FormatHelper.FormatAmount(number);

    private static string GetCurrencyTag(CurrencyType currencyType) => MenuSprites.GetCurrencyTextTag(currencyType, 0);

    /// <summary>
    /// Gives the two body parameters, tag and number, for the one currency that
    /// GetDistinctCurrencyType picks.
    /// </summary>
    private static string[] Describe(Price price)
    {
        var currency = price.GetDistinctCurrencyType();
        return [GetCurrencyTag(currency), GetFormattedNumber(price.GetCurrency(currency))];
    }

    /// <summary>
    /// Refusing or closing runs no action, so callers hear only of a purchase. The body is left to
    /// them, because its text and parameters differ.
    /// </summary>
    private static Popup AskToBuy(string title, Action? onBuyAction) =>
        Open(GetCleanPopup(), title, null, Refuse(), Orange("popup_buy", onBuyAction));

    private static Popup Thank(Action? onExit) => Open(GetCleanPopup(), "popup_iap_label", null, Green("popup_ok", onExit));

    private static Popup OpenNoNetPopup(Action? onExit)
    {
        // The same onExit serves as close action and as the action of the button.
        var popup = Open(Spawn<Popup>(NoNetPopupPath), "network_conn_error_vs", onExit, Green("popup_ok", onExit));
        popup.SetBody("please_try_again_later_vs");
        return popup;
    }

    /// <summary>Fills a new popup; without a title its place stays free.</summary>
    private static T Open<T>(T popup, string title, Action? closeAction, params PopupButtonParams[] buttons)
        where T : Popup
    {
        popup.Init(closeAction);
        if (title == "")
        {
            popup.HideLabel();
        }
        else
        {
            popup.SetLabel(title);
        }
        popup.SetButtons(buttons);
        return popup;
    }
}
