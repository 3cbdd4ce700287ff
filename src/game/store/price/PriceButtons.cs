/*
 * Makes four price buttons, lays them in a row and wires them to a PriceButtonGroup on the same
 * object. The group comes back without a control, so the caller has to set one before presses can
 * buy anything. Which buttons show, and in which place, is settled later by the group's SetPrice
 * or SetRealButton.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Builds the row of prices at a screen's lower right.</summary>
public static class PriceButtons
{
    /// <summary>The widths on a screen with room for them.</summary>
    public static (float Action, float Second) UsualWidths => (ScreenLayout.IsWide ? 380 : 360, 190);

    private const float Height = 108;

    public static Stack Create((float Action, float Second) widths, out PriceButtonGroup group)
    {
        var cash = CreateButton(CurrencyType.Cash, widths);
        var premium = CreateButton(CurrencyType.Premium, widths);
        var versus = CreateButton(CurrencyType.Versus, widths);
        // Cash only supplies the icon and the object's name here; SetRealPrice hides the icon and
        // writes the store's price.
        var real = CreateButton(CurrencyType.Cash, widths);
        // Just a starting order: the group's Show moves the first price to the right end and a
        // second one to the left.
        var row = Ui.Row(16, versus.look, premium.look, cash.look, real.look);
        group = new PriceButtonGroup
        {
            cashButton = cash,
            premiumButton = premium,
            versusButton = versus,
            realButton = real,
            row = row,
        };
        row.Object.AddComponent(group);
        // The actions are methods of the group, so it has to exist before they are set.
        cash.SetAction(group.BuyWithCashAction);
        premium.SetAction(group.BuyWithPremiumAction);
        versus.SetAction(group.BuyWithVersusAction);
        real.look.ForMoney();
        real.SetAction(group.BuyWithRealAction);
        return row;
    }

    private static PriceButton CreateButton(CurrencyType currency, (float Action, float Second) widths)
    {
        // The width is provisional, since PriceButton.Place picks one of the two; the height
        // stays.
        var look = Ui.Action("").Sized(widths.Action, Height).Named($"{currency} price");
        var (sprite, display) = (Ui.Icon(currency.Icon(), 44), Ui.Text("", TextStyles.Action));
        look.Content.Add(sprite);
        look.Content.Add(display);
        var button = look.Object.AddComponent(new PriceButton { currency = currency, look = look, sprite = sprite, display = display, widths = widths });
        look.Flashing();
        return button;
    }
}
