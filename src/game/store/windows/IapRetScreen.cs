using System.Globalization;
using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.UI;
using ZLT.Localization;

namespace VortaRun.Game.Store;

/// <summary>Builds the window of the calendar pack: its days in a row, price and button below.</summary>
internal static class IapRetScreen
{
    private const float Gap = 10;

    /// <summary>What the same goods cost one by one, beside the pack.</summary>
    private const float NormalPriceFactor = 2.67f;

    private static float Width => ScreenLayout.IsWide ? 1000 : 920;

    public static IapRetendtionWindow Build()
    {
        var days = GameData.instance.shopData.iapsRet.OrderBy(data => data.day).ToArray();
        var dayWidth = (Width - 56 - ((days.Length - 1) * Gap)) / Math.Max(1, days.Length);
        var items = new IapRetItem[days.Length];
        var row = Ui.Row(Gap, [.. days.Select((data, i) => IapRetItem.Create(dayWidth, 264, data, out items[i]))]);
        var price = Price();
        var countdown = Ui.Timer(out var timer);
        var claim = Ui.Action("").Sized(340, 100);
        var foot = Ui.Over(
            Ui.Over(price, countdown).At(Anchor.Left),
            claim.At(Anchor.Right)).Sized(Length.Fill, 108);
        var frame = Ui.Window("", Ui.Column(28, row, foot).Wide(Length.Fill)).Sized(Width, 540);
        frame.Title.Localized("calendar_pack");
        var window = frame.AddWindow(new IapRetendtionWindow
        {
            items = items,
            timer = timer,
            priceGroup = price.Object,
            claimButton = claim.Object,
            claimText = claim.Words.Object.AddComponent<TMProLocalizedLabel>(),
        });
        claim.Calls(window.ClaimAction);
        frame.CloseButton.Calls(window.Hide);
        return window;
    }

    private static Stack Price()
    {
        var usual = (float)StoreManager.GetPriceFor(ShopData.IAP_RET) * NormalPriceFactor;
        var old = Ui.Text(
            usual.ToString("f2", CultureInfo.InvariantCulture) + StoreManager.GetCurrencyCodeFor(ShopData.IAP_RET), TextStyles.Text.In(Palette.Muted));
        return Ui.Column(
            -4,
            Ui.Over(old, Ui.Block(Palette.Muted, Length.Fill, 2)),
            Ui.Text("", TextStyles.Title.In(Palette.Gold)).Localized("iap_ret_price_special", StoreManager.GetPriceStringFor(ShopData.IAP_RET)));
    }
}
