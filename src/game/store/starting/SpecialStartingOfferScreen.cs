/*
 * Puts together the starting offer's window from its groups and returns it with its buttons wired.
 * The car and the lootbox share one place at the left, which works because the window turns on at
 * most one of them. The texts are made empty here and handed over; the window fills them when it
 * shows a pack.
 */
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the window of a new player's first pack: its largest thing at the left, what else is in it at the right.</summary>
internal static class SpecialStartingOfferScreen
{
    public static SpecialStartingOfferWindow Build()
    {
        var (car, lootbox) = (StarterPackCarGroup.Build(out var carGroup), StarterPackLootboxGroup.Build(out var lootboxGroup));
        carGroup.SetRoom(besideLootbox: true);
        var money = StarterPackCurrencyGroup.Build(out var moneyGroup);
        var (first, second) = (Bonus(out var firstText), Bonus(out var secondText));
        var buy = Ui.Action("").Sized(400, 108);
        var content = Ui.Column(
            16,
            Ui.Row(32, Ui.Over(car, lootbox).Sized(Length.Fill, Length.Fill), Ui.Column(16, first, second, money).Wide(360))
                .Sized(Length.Fill, Length.Fill),
            buy).Aligned(1).Sized(Length.Fill, Length.Fill);
        var frame = Ui.Window("", content).Sized(ScreenLayout.IsWide ? 900 : 860, 580);
        frame.Title.Localized("starting_offer_label");
        // The parts are required members, so they are built before the window, while the buttons
        // come after it, as they call its methods.
        var window = frame.AddWindow(new SpecialStartingOfferWindow
        {
            bonus1Text = firstText,
            bonus2Text = secondText,
            bonus3Text = moneyGroup,
            priceText = buy.Words.Object.AddComponent<TMProLocalizedLabel>(),
            carGroup = carGroup,
            lootboxGroup = lootboxGroup,
        });
        buy.ForMoney().Calls(window.ButtonAccept);
        frame.CloseButton.Calls(window.ButtonCancel);
        return window;
    }

    private static Stack Bonus(out TMProLocalizedLabel text)
    {
        var label = Ui.Text("", TextStyles.Head.Cut()).Wide(Length.Fill);
        // Sits on the text's own object, which lets the window set the words by key without
        // knowing the row around them.
        text = label.Object.AddComponent<TMProLocalizedLabel>();
        return Ui.Row(14, Ui.Icon("check", 30, Palette.Fine), label).Wide(Length.Fill);
    }
}
