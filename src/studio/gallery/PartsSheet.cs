/*
 * Pairs scene names with actions that build the part-merging window in a given state. Show
 * prepares the sample player, hands out parts if wanted, builds the menu and attaches a Visitor.
 * The Visitor opens the window after a delay and, after a second one, passes its pane to the
 * entry's own action, so that action runs long after the build action has returned.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.Studio;

/// <summary>The screens on which loose parts are merged and sold.</summary>
internal static class PartsSheet
{
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("parts-all", () => Show(_ => { })),
        ("parts-none", () => Show(_ => { }, ownsParts: false)),
        ("parts-filter", () => Show(pane => pane.combiningLootboxFilterAndOrder.ClickFilterByRarity())),
        ("parts-bench", () => Show(pane => PutOnBench(pane, SubPartRarity.Rare))),
        ("parts-elite", () => Show(pane => PutOnBench(pane, SubPartRarity.Elite))),
        ("parts-merged", () => Show(pane =>
        {
            PutOnBench(pane, SubPartRarity.Rare);
            pane.MergeButton();
        })),
        ("parts-market", () => Show(pane =>
        {
            pane.SellAction();
            var picker = ((SubPartMarketWindow)MenuControl.instance!.subPartMarketWindow!).subPartPicker;
            // Takes the second to fourth cards in the picker and leaves the first alone.
            foreach (var card in picker.Object.GetComponentsInChildren<SubPartDisplay>().Skip(1).Take(3))
            {
                picker.PointerClick(card);
            }
        })),
    ];

    private static void PutOnBench(CombiningLootboxPane pane, SubPartRarity rarity)
    {
        // ToArray settles the choice before the first double click, so nothing a click does to the
        // cards can change which ones follow. With fewer than three matching grips, only those
        // found are clicked.
        foreach (var card in pane.itemParent.Object.GetComponentsInChildren<SubPartDisplay>()
            .Where(card => card.subPart!.type == SubPartType.Grip && card.subPart.rarity == rarity).Take(3).ToArray())
        {
            pane.DoubleClick(card);
        }
    }

    private static void Show(Action<CombiningLootboxPane> act, bool ownsParts = true)
    {
        SamplePlayer.Create();
        if (ownsParts)
        {
            // Parts are handed out before the menu is built. Grips come in fours because
            // PutOnBench looks for three of one rarity.
            Array.ForEach(GameData.instance.subParts, part => PlayerData.AddItem(part.invId, part.type == SubPartType.Grip ? 4 : 1));
        }
        new SceneObject("visitor").AddComponent(new Visitor(MenuScene.Build(), act));
    }

    private sealed class Visitor(MenuControl menu, Action<CombiningLootboxPane> act) : Component
    {
        protected override void OnStarted() => Invoke(Open, 0.4f);

        private void Open()
        {
            menu.ShowCombiningLootboxWindow();
            // The action follows 0.8 seconds after the window was asked for, about 1.2 seconds
            // after the start, because Act reads the window from the menu and casts it without a
            // check.
            Invoke(Act, 0.8f);
        }

        private void Act() => act((CombiningLootboxPane)menu.combiningLootboxWindow!);
    }
}
