/*
 * Lays out the calendar pack's window and gives the finished parts to IapRetendtionWindow, which
 * fills them. The day row, the totals and the price labels are left empty here, since they depend
 * on the pack and the store and are set when the window is shown.
 */
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the window of the calendar pack: its days in a row, price and button below.</summary>
internal static class IapRetScreen
{
    public static IapRetendtionWindow Build()
    {
        var days = Ui.Row(10).Sized(Length.Fill, 264);
        var (usual, special) = (Ui.Text("", TextStyles.Text.In(Palette.Muted)), Ui.Text("", TextStyles.Title.In(Palette.Gold)));
        var warning = Ui.Text("", TextStyles.Label).Localized("calendar_pack_days").Wide(Length.Fill);
        // The thin block is laid over the usual price to strike it through, above the special
        // price.
        var price = Ui.Column(-4, Ui.Over(usual, Ui.Block(Palette.Muted, Length.Fill, 2)), special);
        var contents = Ui.Row(16);
        var countdown = Ui.Timer(out var timer);
        var claim = Ui.Action("").Sized(340, 100);
        // Price and countdown share this column because the window shows the price for a pack not
        // yet running and the timer for a running one.
        var foot = Ui.Over(Ui.Column(4, contents, price, countdown).At(Anchor.Left), claim.At(Anchor.Right)).Sized(Length.Fill, 108);
        var frame = Ui.Window("", Ui.Column(24, Ui.Column(14, days, warning).Wide(Length.Fill), foot).Wide(Length.Fill)).Sized(ScreenLayout.IsWide ? 1000 : 920, 576);
        frame.Title.Localized("calendar_pack");
        var window = frame.AddWindow(new IapRetendtionWindow
        {
            dayRow = days,
            timer = timer,
            priceGroup = price.Object,
            fullPriceText = contents,
            normalPrice = usual,
            specialPrice = special,
            claimButton = claim,
            claimText = claim.Words.Object.AddComponent<TMProLocalizedLabel>(),
        });
        claim.Calls(window.ClaimAction);
        frame.CloseButton.Calls(window.Hide);
        return window;
    }
}
