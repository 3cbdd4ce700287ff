/*
 * Fills a shop card from a box's data and keeps its price line current. OnCreated builds the
 * picture and the labels, Set stores the box's terms and fills them in, and Refresh redraws the
 * price. OnCreated must therefore have run before Set. A press goes to the page, which reads
 * lootboxId back from the card. A box paid for with time shows a countdown, which schedules its
 * own next tick until the box can be claimed.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The card of one box in the shop: what it costs, or how long a free one still takes.</summary>
public class LootboxShopItem : Component
{
    private const float PicSize = 236;

    private LootboxDisplay pic = null!;
    private TMProFontLabel priceDisplay = null!;

    public required ShopCard card;
    public required LootboxShopPage control;

    public string lootboxId { get; private set; } = "";

    public LootboxPurchaseCurrency costCurrency { get; private set; }

    public int costQuantity { get; private set; }

    public LootboxData.ShopOfferType offerType { get; private set; }

    /// <summary>Shows a box at its usual price.</summary>
    public void Set(LootboxData lootboxData) =>
        Set(lootboxData, lootboxData.reqCurrencyType, LootboxManager.Instance.GetPrice(lootboxData));

    /// <summary>
    /// Takes the price apart from the box's data, so that a special offer can sell the same box for
    /// another amount.
    /// </summary>
    public void Set(LootboxData lootboxData, LootboxPurchaseCurrency currencyType, int currencyAmount)
    {
        (lootboxId, costCurrency, costQuantity, offerType) = (lootboxData.id, currencyType, currencyAmount, lootboxData.offerType);
        card.Name.Text = LocalizationManager.GetText("lootboxes_name_" + lootboxId);
        pic.Set(lootboxData);
        card.Content.Object.SetActive(lootboxData.guaranteedRareCount > 0);
        // The label may sit in the object that was just switched off, so inactive ones are
        // searched too; a box without guaranteed rares would otherwise find null here and throw.
        card.Content.Object.GetComponentInChildren<Label>(includeInactive: true)!.Text =
            LocalizationManager.GetText("ui_guaranteed_rare", $"{lootboxData.guaranteedRareCount}");
        Refresh();
    }

    public virtual void Refresh()
    {
        // Drops the tick that a running countdown has scheduled, as RefreshPrice draws at once and
        // schedules the next one itself.
        CancelInvoke(RefreshPrice);
        RefreshPrice();
    }

    public void ShowBadge(string? textId)
    {
        card.Badge.Object.SetActive(textId != null);
        if (textId != null)
        {
            card.Praise.Text = LocalizationManager.GetText(textId);
        }
    }

    public void PressedAction() => control.ItemPressed(this);

    protected override void OnCreated()
    {
        pic = LootboxDisplay.Create(PicSize);
        card.Stage.Add(pic);
        card.Content.Add(Ui.Text("", TextStyles.Body.Sized(24).Centered().In(Palette.Rarity((int)LootboxDropRarity.Rare))).Wide(ShopCard.CardWidth - 20));
        priceDisplay = card.Price.Object.AddComponent<TMProFontLabel>();
        card.Calls(PressedAction, ShopPane.ItemActionName);
    }

    private void RefreshPrice()
    {
        if (costCurrency == LootboxPurchaseCurrency.Time)
        {
            RefreshTime();
            return;
        }
        // Time has already returned above; of the rest, whatever is neither premium nor versus is
        // shown as cash.
        var currency = costCurrency switch
        {
            LootboxPurchaseCurrency.CurrencyPremium => CurrencyType.Premium,
            LootboxPurchaseCurrency.CurrencyVersus => CurrencyType.Versus,
            _ => CurrencyType.Cash,
        };
        priceDisplay.SetLabelText($"{MenuSprites.GetCurrencyTextTag(currency, 0)} {FormatHelper.FormatAmount(costQuantity)}");
    }

    private void RefreshTime()
    {
        // At 1 second the card still counts down; at 0 or less it offers the claim and schedules
        // no further tick.
        var seconds = LootboxManager.Instance.GetSecondsUntilLootboxClaim(lootboxId);
        var isReady = seconds <= 0;
        card.Plate.Color = isReady ? Palette.Fine : Palette.Disabled;
        card.Price.Color = isReady ? Palette.Ink : Palette.Soft;
        priceDisplay.SetLabelText(isReady ? LocalizationManager.GetText("achievements_claim") : FormatHelper.FormatSeconds(seconds));
        if (!isReady)
        {
            Reinvoke(RefreshPrice, 1);
        }
    }
}
