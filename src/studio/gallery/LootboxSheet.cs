/*
 * Draws the lootboxes at rising stages of openness, and stops the unpacking of one box at chosen
 * moments. Apart from the pictures, entries go through ShowOpening, which builds the menu and adds
 * a Visitor. The Visitor gives the box, hurries the game clock to the wanted second and halts it
 * there, pressing cards away or running an extra step before that if asked. It steers
 * GameEngine.Time.Scale, which is shared with everything else in the scene and stays at 0 once the
 * moment is reached.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Studio;

/// <summary>Boxes, the moment in which they open, and what lies in them.</summary>
internal static class LootboxSheet
{
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("lootbox-pictures", ShowPictures),
        ("lootbox-falls", () => ShowOpening(0.95f)),
        ("lootbox-bursts", () => ShowOpening(1.85f)),
        ("lootbox-cards-fly", () => ShowOpening(2.35f)),
        ("lootbox-card-lights", () => ShowOpening(4.05f)),
        ("lootbox-card", () => ShowOpening(9)),
        ("lootbox-third-card", () => ShowOpening(10, cardsSeen: 2)),
        ("lootbox-open", () => ShowOpening(15, cardsSeen: 5)),
        ("lootbox-skipped", () => ShowOpening(3, window => window.SkipAction())),
        ("lootbox-improved", () => ShowOpening(3, window =>
        {
            var box = CreateBox();
            LootboxManager.Instance.ImproveLootbox(box);
            // The first box is skipped and its window hidden before the improved one is played in
            // that same window.
            window.SkipAction();
            window.Hide();
            LootboxManager.Instance.PlayAnimation(box, null);
            window.SkipAction();
        })),
    ];

    private static void ShowPictures()
    {
        SamplePlayer.Create();
        MenuCamera.Create(Palette.Asphalt);
        // Puts six boxes in a row, opened by 0, 0.2, 0.4, 0.6, 0.8 and 1 from left to right. A
        // shorter last row simply ends before it reaches 1.
        var rows = GameData.instance.lootboxes.Chunk(6).Select(row => Ui.Row(12, [.. row.Select((box, i) => Draw(box, i / 5f))]));
        Ui.Screen("boxes", Ui.Column(20, [.. rows]));
    }

    private static LootboxDisplay Draw(LootboxData lootbox, float openness)
    {
        var display = LootboxDisplay.Create(200);
        display.Set(lootbox);
        display.Openness = openness;
        return display;
    }

    private static void ShowOpening(float seconds, Action<LootboxUnpackWindow> act) => ShowOpening(seconds, 0, act);

    /// <summary>Lets time stand still so many seconds after the box was given.</summary>
    private static void ShowOpening(float seconds, int cardsSeen = 0, Action<LootboxUnpackWindow>? act = null)
    {
        SamplePlayer.Create();
        var menu = MenuScene.Build();
        new SceneObject("visitor").AddComponent(new Visitor(menu, seconds, cardsSeen, act));
    }

    private static UnpackedLootbox CreateBox()
    {
        // Fails at once if the game data has no box with this id, or more than one.
        var data = GameData.instance.lootboxes.Single(box => box.id == "3");
        var box = new UnpackedLootbox
        {
            lootboxId = data.id,
            data = data,
            playerTier = 3,
            baseDrops =
            [
                new() { type = LootboxDropType.CurrencyCash, quantity = 8400, rarity = LootboxDropRarity.Common },
                Part(SubPartType.Grip, LootboxDropRarity.Rare),
                Part(SubPartType.Power, LootboxDropRarity.Legendary),
                new() { type = LootboxDropType.Blueprint, id = GameData.instance.blueprints[6].invId!, quantity = 1 },
                new() { type = LootboxDropType.Blueprint, id = Blueprints.BlankBlueprintId, quantity = 2 },
            ],
        };
        box.RefreshAllDrops();
        return box;
    }

    /// <summary>
    /// The D format writes the number of an enum value, not its name: type number 2 with rarity
    /// number 3 would give sp_2_3.
    /// </summary>
    private static LootboxDrop Part(SubPartType type, LootboxDropRarity rarity) => new()
    {
        type = LootboxDropType.SubPart,
        id = $"sp_{type:D}_{rarity:D}",
        quantity = 1,
        rarity = rarity,
    };

    private sealed class Visitor(MenuControl menu, float seconds, int cardsSeen, Action<LootboxUnpackWindow>? act) : Component
    {
        private const float Haste = 8;

        /// <summary>
        /// Zero means that the box has not been given yet, and OnFrame leaves the clock alone until
        /// Open sets it.
        /// </summary>
        private float begin;

        protected override void OnStarted() => Invoke(Open, 0.4f);

        protected override void OnFrame()
        {
            if (begin == 0)
            {
                return;
            }
            var passed = (float)GameEngine.Time.Now - begin;
            // Presses only while a card that was to be seen is open. With cardsSeen at 2 it
            // presses at cards 1 and 2 and leaves the third standing.
            if (cardsSeen > 0 && menu.lootboxUnpackWindow!.CardsOpen is var open && open > 0 && open <= cardsSeen)
            {
                menu.lootboxUnpackWindow.PressedAction();
            }
            // For a moment at 9 seconds the clock runs eightfold until 8.8, at normal speed up to
            // 9, and then stands still. Without the slow last stretch one long frame at speed 8
            // could overshoot the moment noticeably.
            GameEngine.Time.Scale = passed >= seconds ? 0 : seconds - passed > 0.2f ? Haste : 1;
        }

        private void Open()
        {
            LootboxManager.Instance.PlayAnimation(CreateBox(), null);
            begin = (float)GameEngine.Time.Now;
            if (act != null)
            {
                // Leaves half a second for the step to take effect before time stops: at 3 seconds
                // it runs at 2.5. So an entry with a step needs more than 0.5 seconds.
                Invoke(() => act(menu.lootboxUnpackWindow!), seconds - 0.5f);
            }
        }
    }
}
