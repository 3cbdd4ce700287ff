/*
 * Builds both layouts of the truck offer in one frame and hands their parts to
 * MonsterTruckOfferGroup, which later shows one of them. Texts and pictures start empty, since the
 * pack is known only when the window is opened. The buttons are wired at the end, to the window
 * that was built around them.
 */
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the window that offers monster trucks.</summary>
internal static class MonsterTruckOfferScreen
{
    public static MonsterTruckOfferWindow Build()
    {
        var (truck, tier) = (CarPicture.Create(Length.Fill, Length.Fill), Ui.Picture(null, 96, 96));
        var hindrance = Ui.Text("", TextStyles.Text.In(Palette.Soft));
        var single = Ui.Over(Ui.Picture(Art.Glow(Palette.Gold), 760, 380).At(Anchor.Center, 0, -50), truck.At(Anchor.Center, 0, 30), Ui.Row(16, tier, hindrance).At(Anchor.UpperLeft)).Sized(Length.Fill, Length.Fill);
        // One picture for each tier, in rising order; ToArray fixes them, so that the later
        // queries use these same pictures instead of creating new ones.
        var trucks = Enumerable.Range(1, RaceTier.Count).Select(_ => CarPicture.Create(260, 163)).ToArray();
        // Each text is as wide as its truck and cut there, so long words can't push the columns
        // apart.
        var hindrances = trucks.Select(truck => Ui.Text("", TextStyles.Label.Centered().Cut()).Wide(truck.Width)).ToArray();
        var places = trucks.Zip(hindrances, (truck, words) => Ui.Column(0, truck, words)).ToArray();
        // Two trucks stand in the upper row and the rest below: five give 2 and 3.
        var all = Ui.Column(12, Ui.Row(12, places[..2]), Ui.Row(12, places[2..])).Aligned(0.5f);
        var money = StarterPackCurrencyGroup.Build(out var moneyGroup);
        var buy = Ui.Action("").Sized(320, 108);
        // Both layouts share the same room, which works because SetOfferGroup keeps just one of
        // them active.
        var content = Ui.Column(
            16,
            Ui.Over(single, all).Sized(Length.Fill, Length.Fill),
            Ui.Row(16, money, Ui.Space(Length.Fill, 1), buy).Sized(Length.Fill, 108)).Sized(Length.Fill, Length.Fill);
        var frame = Ui.Window("", content).Sized(ScreenLayout.IsWide ? 900 : 860, 640);
        var window = frame.AddWindow(new MonsterTruckOfferWindow
        {
            windowOfferGroup = frame.Object.AddComponent(new MonsterTruckOfferGroup
            {
                singleOffersAnchor = single.Object,
                multiOffersAnchor = all.Object,
                label = frame.Title.Object.AddComponent<TMProLocalizedLabel>(),
                tierIconBig = tier,
                singleTruck = truck,
                allTrucks = trucks,
                singleHindrance = hindrance,
                allHindrances = hindrances,
                goldPreview = moneyGroup,
                priceLabel = buy.Words,
            }),
        });
        buy.ForMoney().Calls(window.BuyAction);
        frame.CloseButton.Calls(window.HideAction);
        return window;
    }
}
