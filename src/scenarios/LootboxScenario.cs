/*
 * Opens the free box in the shop, then goes to the garage and merges three equal parts on the
 * bench. Open steps through the unpacking and returns once its animation is over, which the later
 * presses rely on. The parts are added directly, so the merge doesn't depend on what the box
 * contained.
 */
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.Scenarios;

/// <summary>Opens the free box card by card, then merges three parts into a better one.</summary>
public static class LootboxScenario
{
    private const string Part = "sp_3_3";

    public static void Play(Robot robot)
    {
        Scenarios.StartBeyondLessons(robot);
        var menu = MenuControl.instance!;
        robot.Press(InfoBar.instance!.ShopAction);
        robot.Wait(1);
        robot.Press(menu.shopPane!.ShowLootboxAction);
        robot.Wait(0.5f);
        robot.Press(menu.shopPane.lootboxPage.Items[0].card);
        Open(robot, menu.lootboxUnpackWindow!);
        PlayerData.AddItem(Part, 3);
        robot.Hold(Key.Escape);
        robot.Wait(1);
        robot.Press("Garage");
        robot.Wait(1);
        robot.Press(((GaragePane)menu.garagePane!).SubpartsAction);
        robot.Wait(1);
        var parts = (CombiningLootboxPane)menu.combiningLootboxWindow!;
        // The matching cards are fixed in an array before the first press, so changes to the pane
        // while cards are pressed don't disturb the loop.
        foreach (var card in parts.Object.GetComponentsInChildren<SubPartDisplay>().Where(card => card.subPart!.invId == Part).ToArray())
        {
            robot.Press(card);
            // A first press doesn't always put the card in a slot; it is pressed once more only if
            // it isn't there, as a needless press might do something else.
            if (!parts.IsInSlot(card))
            {
                robot.Press(card);
            }
        }
        robot.Picture("bench");
        robot.Press(parts.mergeButton);
        robot.Wait(1);
        robot.Picture("merged");
        robot.Expect("the parts have become one", PlayerData.HasItem("sp_3_4", 1));
    }

    private static void Open(Robot robot, LootboxUnpackWindow window)
    {
        foreach (var moment in new[] { "falls", "trembles", "glows", "bursts", "deals" })
        {
            robot.Wait(0.5f);
            robot.Picture("box-" + moment);
        }
        // The number of cards isn't assumed: each round pictures one and presses on the screen,
        // until the window takes input itself.
        for (var card = 1; !window.isInteractable; card++)
        {
            robot.Wait(1.5f);
            robot.Picture($"card-{card}");
            robot.PressAt(new(200, 300));
            robot.Wait(0.6f);
        }
        robot.Wait(0.5f);
        robot.Picture("all");
        robot.Press(window.exitButton);
        robot.WaitUntil("the box has gone", () => !LootboxManager.isAnimationPlaying);
    }
}
