/*
 * Builds the subscription window with two benefit lines above a row of three plan cards. Each card
 * carries a VipOfferPanel, and the window receives all of them as an array. Prices, badges and
 * shades stay unset until the window is shown and asks each panel to compare itself with the
 * running plan.
 */
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the window of the subscription: what it brings, and a card for each plan.</summary>
internal static class VipOfferScreen
{
    private const float Gap = 16;

    private static float Width => ScreenLayout.IsWide ? 1000 : 900;

    public static VipOfferWindow Build()
    {
        // The order matters: the clicks below are wired by position, so index 0 must be weekly, 1
        // monthly and 2 quarterly.
        SubscriptionType[] plans = [SubscriptionType.WEEKLY, SubscriptionType.MONTHLY, SubscriptionType.QUARTERLY];
        // ToArray builds the panels once; a lazy query would build new ones at each use, and the
        // clicks would go to cards that are not on screen.
        var panels = plans.Select(BuildPanel).ToArray();
        var content = Ui.Column(
            20,
            Ui.Row(36, Benefit("infinity", "shop_unlimited_fuel"), Benefit("cash", "vip_street_cash", $"{ZoneRaceData.SubscriberBonus}")),
            Ui.Row(Gap, [.. panels.Select(panel => panel.card)]));
        var frame = Ui.Window("", content).Sized(Width, 620);
        frame.Title.Localized("ui_vip");
        var window = frame.AddWindow(new VipOfferWindow { offerPanels = panels });
        panels[0].card.Calls(window.ButtonWeekly);
        panels[1].card.Calls(window.ButtonMonthly);
        panels[2].card.Calls(window.ButtonQuarterly);
        frame.CloseButton.Calls(window.Hide);
        return window;
    }

    private static Stack Benefit(string icon, string textId, params string[] parameters) => Ui.Row(
        10, Ui.Icon(icon, 34, Palette.UnlimitedFuel), Ui.Text("", TextStyles.Head.In(Palette.UnlimitedFuel)).Localized(textId, parameters));

    private static VipOfferPanel BuildPanel(SubscriptionType plan)
    {
        // Three cards and two gaps share the width less 56: on a wide screen (1000 - 56 - 32) / 3
        // = 304 each.
        var card = ShopCard.Create(Palette.Gold).Sized((Width - 56 - (2 * Gap)) / 3, 416).ForMoney();
        var price = Ui.Text("", TextStyles.Won.Sized(ScreenLayout.IsWide ? 52 : 44));
        var shade = Ui.Round(10, Palette.Window.WithAlpha(0.6f)).Hidden();
        // The plan's enum number is part of the text id and also sets the icon size, so
        // renumbering the enum changes both.
        card.Name.Localized($"vip_period_{(int)plan}");
        card.Stage.Add(Ui.Icon("vip", 60 + (24 * (int)plan), Palette.Gold));
        card.Content.Add(Ui.Column(-6, price, Ui.Text("", TextStyles.Label).Localized("vip_per_week")).Aligned(0.5f));
        // Added after the rest of the card so that it covers it; the panel switches it on for
        // plans below the running one.
        card.Add(shade);
        return card.Object.AddComponent(new VipOfferPanel { subscriptionType = plan, card = card, pricePerWeek = price, shade = shade.Object });
    }
}
