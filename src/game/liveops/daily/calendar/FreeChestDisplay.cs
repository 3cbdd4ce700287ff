/*
 * Shows one lootbox with either a claim button or the time left until it can be claimed. Create
 * builds the element and ties the button to PressedAction; Refresh then sets what is visible from
 * the manager's data and waiting time. PressedAction does not redraw anything itself, so the owner
 * has to call Refresh when the box's status changes.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The box that is free every few hours, with the time until the next one.</summary>
public sealed class FreeChestDisplay : Pile
{
    private const float BoxSize = 210;

    private FreeChestDisplay()
    {
    }

    public required LootboxDisplay display { get; init; }

    public required TimerTag timer { get; init; }

    public required ButtonElement button { get; init; }

    private static LootboxManager Boxes => LootboxManager.Instance;

    /// <summary>
    /// Looked up anew on each read and null when the manager has no such box, which both Refresh
    /// and PressedAction check for.
    /// </summary>
    private static LootboxData? Data => Boxes.GetLootboxData(VevaroziredizController.FreeChestId);

    public static FreeChestDisplay Create()
    {
        var box = LootboxDisplay.Create(BoxSize);
        var name = Ui.Text("", TextStyles.Head.Centered().Cut()).Localized($"lootboxes_name_{VevaroziredizController.FreeChestId}").Wide(Length.Fill);
        var time = Ui.Timer(out var timer);
        var button = Ui.Button(ButtonColor.Green, "").Saying("ui_claim").Sized(Length.Fill, 72);
        var chest = new SceneObject("free chest").AddComponent(new FreeChestDisplay { display = box, timer = timer, button = button });
        chest.Add(Ui.Panel(Ui.Space(Length.Fill, Length.Fill)).Sized(Length.Fill, Length.Fill));
        chest.Add(Ui.Column(
            16,
            Ui.Over(Ui.Picture(Art.Glow(Palette.Headlight), 280, 200), box).Sized(Length.Fill, Length.Fill),
            Ui.Over(name).Sized(Length.Fill, 84),
            Ui.Over(button, time).Sized(Length.Fill, 72)).Padded(10).Sized(Length.Fill, Length.Fill));
        button.Calls(chest.PressedAction);
        return chest;
    }

    public void Refresh()
    {
        if (Data is not { } data)
        {
            Object.SetActive(false);
            return;
        }
        display.Set(data);
        var seconds = Boxes.GetSecondsUntilLootboxClaim(data.id);
        // Button and timer share one place, so exactly one of them is active: at 0 seconds the
        // button, at 1 the timer.
        button.Object.SetActive(seconds <= 0);
        timer.SetActive(seconds > 0);
        if (seconds > 0)
        {
            // The timer gets one second more than is left, so a wait of 59 is set as 60.
            timer.Set(seconds + 1);
        }
    }

    public void PressedAction()
    {
        if (Data is not { } data)
        {
            return;
        }
        // The button may still show an older state, so the wait is checked again at the moment of
        // the press.
        if (Boxes.GetSecondsUntilLootboxClaim(data.id) > 0)
        {
            Log.Warning($"[DailyVevarozirediz] Lootbox {data.id} couldnt be bought");
            return;
        }
        // The claim is recorded before the box is handed out, so the award does not run while the
        // box still counts as unclaimed.
        Boxes.MarkLootboxClaimed(data.id);
        Boxes.AwardLootboxAndPlayAnimation(data, onExit: null);
        GameAnalytics.PlayerPurchasedShopLootbox();
    }
}
