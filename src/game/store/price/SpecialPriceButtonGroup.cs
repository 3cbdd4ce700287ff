/*
 * Fills four labels from numbers the caller has worked out; the discount is shown as given and not
 * checked against the two prices.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Shows what a promoted car cost and costs now, and the cash that comes with it.</summary>
public sealed class SpecialPriceButtonGroup : Component
{
    public required Label inactivePriceDisplay;
    public required Label activePriceDisplay;
    public required Label discountDisplay;
    public required TMProFontLabel bonusDisplay;

    public void Set(int inactivePrice, int activePrice, int bonus, int discount)
    {
        inactivePriceDisplay.Text = FormatHelper.FormatAmount(inactivePrice);
        activePriceDisplay.Text = FormatHelper.FormatAmount(activePrice);
        // The tag is swapped before the amount goes in. The translated text needs {0} where the
        // bonus belongs, and a stray brace would make string.Format throw.
        var text = LocalizationManager.GetText("dealer_promo_bonus").Replace("[cabl]", "[cash]");
        bonusDisplay.SetLabelText(string.Format(text, FormatHelper.FormatAmount(bonus)));
        discountDisplay.Text = LocalizationManager.GetText("ui_discount", $"{discount}");
    }

    public void SetActive(bool active) => Object.SetActive(active);
}
