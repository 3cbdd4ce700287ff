using VortaRun.Game.UI;

namespace VortaRun.Studio;

/// <summary>Every part of the interface in all its states, to be compared with the design.</summary>
internal static class KitSheet
{
    public static Element Buttons()
    {
        var column = Ui.Column(14);
        foreach (var state in new[] { "normal", "pressed", "disabled", "locked", "new" })
        {
            column.Add(Row(state));
        }
        return Ui.Screen("buttons", column.At(Anchor.UpperLeft, 40, -36));
    }

    private static Stack Row(string state)
    {
        ButtonElement[] buttons =
        [
            Ui.Button(ButtonColor.Grey, "No, thanks"), Ui.Button(ButtonColor.Green, "OK"), Ui.Button(ButtonColor.Orange, "Race"),
            Ui.Button(ButtonColor.Delivery, "Skip", "delivery"), Ui.Button(ButtonColor.Ads, "Watch", "video"),
        ];
        foreach (var button in buttons)
        {
            button.State = state switch { "disabled" => ButtonState.Disabled, "locked" => ButtonState.Locked, _ => ButtonState.Normal };
            button.HasNews = state == "new";
            button.ShowPressed(state == "pressed");
        }
        return Ui.Row(20, buttons);
    }
}
