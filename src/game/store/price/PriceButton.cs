using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>A button with the amount of one currency on it. The first price of a row is the orange action, a second one stands back.</summary>
public sealed class PriceButton : MenuButton
{
    private const float MostShrinking = 0.55f;
    private const float Gap = 12;

    private static readonly TextStyle Leading = TextStyles.Action;
    private static readonly TextStyle Second = TextStyles.Head.Sized(40);

    public CurrencyType currency;
    public required ButtonElement look;
    public required Picture sprite;
    public required Label display;

    /// <summary>The widths as the one action and as the smaller button beside it.</summary>
    public required (float Action, float Second) widths;

    /// <summary>Whether the button says that there is nothing to pay.</summary>
    public bool isSetForFree { get; private set; }

    /// <summary>Says that nothing is to be paid, in words of its own or in the usual ones; nothing is bought then.</summary>
    public void SetFree(string? textOverride)
    {
        isSetForFree = true;
        sprite.Object.SetActive(false);
        look.Words.Object.SetActive(false);
        display.Text = string.IsNullOrEmpty(textOverride) ? LocalizationManager.GetText("price_free") : textOverride;
        Fit();
    }

    public void Set(Price price)
    {
        isSetForFree = false;
        sprite.Object.SetActive(true);
        display.Text = FormatHelper.FormatAmount(price.GetCurrency(currency));
        Fit();
    }

    public void SetRealPrice(string value)
    {
        sprite.Object.SetActive(false);
        display.Text = value;
        Fit();
    }

    /// <summary>Takes the place of the one action, or the smaller one beside it.</summary>
    public void Place(bool isFirst)
    {
        look.Color = isFirst ? ButtonColor.Orange : ButtonColor.Grey;
        look.Words.Text = LocalizationManager.GetText("menu_label_buy");
        look.Words.Object.SetActive(isFirst);
        look.Width = isFirst ? widths.Action : widths.Second;
        var ink = isFirst ? Palette.Ink : currency.Color();
        look.Words.Style = Leading.In(Palette.Ink);
        display.Style = (isFirst ? Leading : Second).In(ink);
        (look.Words.Color, display.Color, sprite.Color) = (Palette.Ink, ink, ink);
        Fit();
    }

    /// <summary>An amount is never cut off: word, sign and figures shrink together until they fit.</summary>
    private void Fit()
    {
        var style = look.Color == ButtonColor.Orange ? Leading : Second;
        display.Style = display.Style.Sized(style.Size);
        look.Words.Style = look.Words.Style.Sized(style.Size);
        var room = look.Width.Value - (look.Color == ButtonColor.Orange ? 76 : 32);
        var wanted = display.Renderer.Layout.Width
            + (look.Words.Object.IsActive ? look.Words.Renderer.Layout.Width + Gap : 0)
            + (sprite.Object.IsActive ? style.Size + Gap : 0);
        var scale = Math.Clamp(room / wanted, MostShrinking, 1);
        display.Style = display.Style.Sized(style.Size * scale);
        look.Words.Style = look.Words.Style.Sized(style.Size * scale);
        sprite.Width = sprite.Height = style.Size * scale * 0.85f;
    }
}
