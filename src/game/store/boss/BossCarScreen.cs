/*
 * Lays out the boss car's sale and wires it to its pane. The labels are created empty and handed
 * to BossCarPane, which fills them once a tier is known. The showcase is passed in, as the car
 * itself is drawn there and the screen only adds the drag area for it.
 */
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the stage of a beaten boss's car: its name at the lower left, its price at the lower right.</summary>
internal static class BossCarScreen
{
    public static BossCarPane Build(CarShowcase showcase)
    {
        var (tierPic, tier) = (Ui.Picture(null, 40, 40), Ui.Text("", TextStyles.Title));
        var buy = Ui.Action("");
        var screen = Ui.Screen(
            "BossCar",
            Shade.Left(420),
            Shade.Bottom(320),
            Ui.Row(14, tierPic, tier).At(Anchor.UpperLeft, Margin, -88),
            Ui.Column(
                0,
                CarTitle.Build(ScreenLayout.IsWide ? 760 : 540, out var title),
                Ui.Text("", TextStyles.Text.In(Palette.Soft)).Localized("fully_upgraded_new")).At(Anchor.LowerLeft, Margin, Bottom),
            buy.At(Anchor.LowerRight, -Margin, Bottom));
        StageControls.AddDragArea(screen, showcase);
        // The price is written on the buy button itself, through its Words label.
        var pane = screen.AddPane(new BossCarPane
        {
            type = PaneType.BossCar,
            title = title,
            tierPic = tierPic,
            tierDisplay = tier.Object.AddComponent<TMProLocalizedLabel>(),
            priceDisplay = buy.Words,
        });
        // Wired last, because the button's action needs the pane that was built around the
        // button's own label.
        buy.ForMoney().Calls(pane.PurchaseAction);
        return pane;
    }
}
