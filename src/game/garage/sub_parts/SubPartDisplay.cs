using VortaRun.Engine;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

/// <summary>The card of one sub part; pressed, it tells the list on which it lies.</summary>
public sealed class SubPartDisplay : Component
{
    private const float Width = 150;

    public required Card card;

    /// <summary>The outline of the chosen card.</summary>
    public required Picture focusMark;

    public SubPartPicker? control;

    /// <summary>The part that is shown.</summary>
    public SubPart? subPart { get; private set; }

    public bool isFocus => focusMark.Object.IsActive;

    public static SubPartDisplay Build()
    {
        var card = Ui.Card(Width, "", null, "", "");
        var mark = Ui.Picture(DrawMark(), Width + 12, (Width * Card.Proportion) + 12).Hidden();
        card.Add(mark);
        return card.Object.AddComponent(new SubPartDisplay { card = card, focusMark = mark });
    }

    public void Set(SubPart subPart)
    {
        this.subPart = subPart;
        card.Show(subPart);
        SetFocus(false);
        Object.SetActive(true);
    }

    public void SetFocus(bool isFocused) => focusMark.Object.SetActive(isFocused);

    public void PressedAction() => control?.PointerClick(this);

    private static Sprite DrawMark() => Art.Drawing("chosen card", 162, 225, () => $"""
        <rect x="2.5" y="2.5" width="157" height="220" rx="13" fill="none" stroke="{Art.Hex(Palette.Act)}" stroke-width="5"/>
        """);
}
