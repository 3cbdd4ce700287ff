/*
 * Assembles the screen on which parts are merged: a bar with filters and a sell button on top, a
 * sideways list of cards in the middle, and the slots with the merge button along the lower edge.
 * Build creates the elements first and then hands them to a CombiningLootboxPane, which holds the
 * references it needs to run the screen. The filter bar and the two buttons are connected last,
 * because they call into that pane.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the screen of loose parts: the list above, the bench with its three slots below.</summary>
internal static class CombiningScreen
{
    public const float CardWidth = 124;

    private const int SlotCount = 3;
    private const int Rows = 2;
    private const float Gap = 12;
    private const float BelowBar = 86;
    /// <summary>
    /// A lower depth lies nearer to the viewer: the head is at -20, a dragged card at -40 and the
    /// merging cover at -80, so each can be drawn over the one before.
    /// </summary>
    private const float DragDepth = -40;
    private const float CoverDepth = -80;

    private static readonly float CardHeight = CardWidth * Card.Proportion;

    public static CombiningLootboxPane Build()
    {
        var filters = CombiningLootboxFilterAndOrder.Build(ScreenLayout.IsWide ? 250 : 184, out var bar);
        var sell = Ui.Button(ButtonColor.Grey, "", "market").Saying("ui_sell").Sized(ScreenLayout.IsWide ? 200 : 186, 56);
        var head = Ui.Over(
            Ui.Text("", TextStyles.Title).Localized("ui_parts").At(Anchor.Left),
            Ui.Row(Gap, filters, sell).At(Anchor.Right)).Sized(ScreenLayout.VisibleSize.X - (2 * Margin), 56);

        var grid = new SceneObject("parts").AddComponent(new CardGrid { Rows = Rows, Gap = Gap });
        // Two rows have one gap between them, so a single Gap is added; with more rows the height
        // would need Rows - 1 gaps.
        var list = Ui.ScrollSideways(grid).Sized(ScreenLayout.VisibleSize.X - (2 * Margin), (Rows * CardHeight) + Gap);
        var nothing = Ui.Nothing("");
        nothing.Object.GetComponentInChildren<Label>()!.Localized("subparts_nothing_owned");

        // ToArray matters here: both the bench and the pane read slots, and a lazy query would
        // build a second set for the pane that is not on the screen.
        var slots = Enumerable.Range(0, SlotCount).Select(_ => CombiningLootboxSlot.Build(CardWidth)).ToArray();
        var count = Ui.Text("", TextStyles.Label.Sized(24));
        var hint = Ui.Text("", TextStyles.Body.Sized(24)).Wide(ScreenLayout.IsWide ? 380 : 150);
        var bench = Ui.Row(Gap, [.. slots.Select(slot => slot.place), Ui.Column(8, hint, count).Padded((12, 0))]);
        var merge = Ui.Action("").Saying("subparts_merge_button");
        merge.Content.Insert(0, Ui.Icon("merge", 52, Palette.Ink));

        var screen = Ui.Screen(
            "Parts",
            MapTown.BuildBackdrop(0.87f),
            head.At(Anchor.Top, 0, -BelowBar),
            list.At(Anchor.Top, 0, -BelowBar - 72),
            nothing.At(Anchor.Center, 0, 60),
            bench.At(Anchor.LowerLeft, Margin, Bottom),
            merge.At(Anchor.LowerRight, -Margin, Bottom));
        // The lists of the filters open over the parts.
        head.Transform.LocalPosition = new Vector3(0, 0, DragDepth / 2);
        var dragged = new SceneObject("dragged", screen.Transform);
        dragged.Transform.LocalPosition = new Vector3(0, 0, DragDepth);
        var pane = screen.AddPane(new CombiningLootboxPane
        {
            type = PaneType.CombiningLootbox,
            itemParent = grid,
            list = list,
            dragParent = dragged.Transform,
            mergeButton = merge,
            mergeText = count,
            hint = hint,
            nothingHint = nothing.Object,
            slots = slots,
            combiningLootboxFilterAndOrder = bar,
            combiningLootboxAnimation = AddAnimation(screen.Transform),
        });
        bar.Setup(pane);
        merge.Calls(pane.MergeButton);
        sell.Calls(pane.SellAction);
        return pane;
    }

    /// <summary>
    /// Builds the cover for the merging animation and leaves it inactive, so nothing of it shows
    /// until its object is switched on.
    /// </summary>
    private static CombiningLootboxAnimation AddAnimation(Transform parent)
    {
        var root = new SceneObject("merging", parent);
        root.Transform.LocalPosition = new Vector3(0, 0, CoverDepth);
        PopupFrame.AddBackdrop(root).Transform.LocalPosition = new Vector3(0, 0, 4);
        // The box is 4000 by 1000 units and lies 20 in front of the root, at -100 overall, which
        // is ahead of the layer for dragged cards.
        root.AddComponent(new BoxCollider { Size = new Vector3(4000, 1000, 1), Center = new Vector3(0, 0, -20) });
        var animation = root.AddComponent(new CombiningLootboxAnimation { sounds = UnpackingSounds.AddTo(root) });
        root.SetActive(false);
        return animation;
    }
}
