/*
 * Assembles the delivery window from nested rows and columns and hands its changeable parts to a
 * DeliveryWindow component. The group with wait and skip and the group with show me both go into
 * one column, and the window holds each as an object of its own. Texts and picture start empty.
 * The buttons are wired last, because their actions belong to the window, and the window can only
 * be made from finished parts.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the window that follows a purchase with a delivery.</summary>
internal static class DeliveryWindowBuilder
{
    private static readonly TextStyle Description = TextStyles.Body.Sized(32);

    public static DeliveryWindow Build()
    {
        var (title, text) = (Ui.Text("", TextStyles.Title.Cut()).Wide(Length.Fill), Ui.Text("", Description).Wide(Length.Fill));
        // Both are 150 in size and laid over each other in the body; the window holds each one
        // separately.
        var (pic, car) = (Ui.Picture(null, 150, 150), Ui.Icon("delivery", 150, Palette.Soft));
        var price = Ui.Text("", TextStyles.Head.In(Palette.Gold));
        var skip = Ui.Button(ButtonColor.Delivery, "").Saying("ui_skip").Sized(Length.Fill, 76);
        skip.Content.Add(Ui.Icon(CurrencyType.Premium.Icon(), 30, Palette.Gold));
        // This label is also the window's skipPriceDisplay, so a price written there appears
        // inside the button, next to the currency icon.
        skip.Content.Add(price);
        var wait = Ui.Button(ButtonColor.Green, "").Saying("ui_wait").Sized(Length.Fill, 76);
        var showMe = Ui.Button(ButtonColor.Green, "").Saying("ui_show_me").Sized(Length.Fill, 76);
        var confirmation = Ui.Row(16, wait, skip).Wide(Length.Fill);
        var delivered = Ui.Row(16, showMe).Wide(Length.Fill);
        var body = Ui.Row(32, Ui.Over(pic, car), Ui.Column(8, title, text).Wide(Length.Fill)).Wide(Length.Fill);
        var panel = Ui.Over(
            Ui.Surface(Ui.WindowSurface), Ui.Column(32, body, confirmation, delivered).Padded(36).Sized(Length.Fill, Length.Hug));
        var window = panel.Sized(700, Length.Hug).AddWindow(new DeliveryWindow
        {
            confirmationGroup = confirmation.Object,
            deliveredGroup = delivered.Object,
            labelDisplay = title.Object.AddComponent(new TMProLocalizedLabel { localizationId = "delivery_label" }),
            descriptionDisplay = text.Object.AddComponent(new TMProLocalizedLabel { localizationId = "delivery_description" }),
            skipPriceDisplay = price,
            pic = pic,
            carPic = car.Object,
        });
        wait.Calls(window.WaitAction);
        skip.Calls(window.SkipAction);
        showMe.Calls(window.ShowMeAction);
        return window;
    }
}
