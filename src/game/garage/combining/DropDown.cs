/*
 * Stacks a button and a hidden list of rows in one pile, where choosing a row closes the list and
 * runs that row's action. Create builds both and gives each row a Choice, which remembers the list
 * and the action. It does not connect the button itself: whoever creates the drop-down makes it
 * call Toggle and sets the Caption.
 */
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>A button that opens a list of choices below it.</summary>
internal sealed class DropDown : Pile
{
    private const float InFront = -60;

    public required ButtonElement Button { get; init; }

    public required Element Options { get; init; }

    public string Caption
    {
        set => Button.Words.Text = value;
    }

    public static DropDown Create(float width, IEnumerable<(string Name, Action Choose)> choices)
    {
        var button = Ui.Button(ButtonColor.Grey, "", "down").Sized(width, 56);
        button.Words.Style = TextStyles.Label.Sized(24).In(Palette.Headlight).Cut();
        (button.Content.Padding, button.Content.Gap) = ((10, 0), 8);
        var rows = Ui.Column(4).Padded(8);
        var options = Ui.Over(Ui.Surface(Ui.WindowSurface), rows).Sized(width, Length.Hug).Hidden();
        var dropDown = new SceneObject("drop-down").AddComponent(
            new DropDown { Button = button, Options = options, Width = width, Height = 56 });
        dropDown.Add(button);
        dropDown.Add(options);
        options.Transform.LocalPosition = new(0, 0, InFront);
        foreach (var (name, choose) in choices)
        {
            // The column is padded by 8 on either side, so a row is 16 narrower than the list: 234
            // in a list of 250.
            var row = Ui.ListRow(null, name, leadsOn: false).Sized(width - 16, 56);
            (row.Content.Padding, row.Content.Gap) = ((12, 0), 0);
            rows.Add(row.Calls(row.Object.AddComponent(new Choice { list = dropDown, choose = choose }).PressedAction));
        }
        return dropDown;
    }

    public void Toggle() => Options.Object.SetActive(!Options.Object.IsActive);

    public void Close() => Options.Object.SetActive(false);

    /// <summary>The list hangs below the button, whatever its length.</summary>
    protected override void PlaceContent(System.Numerics.Vector2 size, System.Numerics.Vector2 middle)
    {
        // Both are placed by their middles, so half of each height separates them, plus a gap of
        // 4. A button of 56 over a list of 192 gives -(56 + 192) / 2 - 4 = -128.
        Options.Offset = new(0, -(size.Y + Options.Measure(size).Y) / 2 - 4);
        base.PlaceContent(size, middle);
    }

    private sealed class Choice : Component
    {
        public required DropDown list;
        public required Action choose;

        public void PressedAction()
        {
            // Closing comes first, so the action already finds the list hidden and may open
            // something else.
            list.Close();
            choose();
        }
    }
}
