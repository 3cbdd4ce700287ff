using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The card of one sub part; pressed, it tells the list on which it lies.</summary>
public sealed class SubPartDisplay : Component
{
    public const float UsualWidth = 150;

    /// <summary>A second press within so many seconds belongs to the first.</summary>
    private const double DoublePressTime = 0.3;

    private double pressTime = double.NegativeInfinity;

    public required Card card;

    /// <summary>The outline of the chosen card.</summary>
    public required Picture focusMark;

    /// <summary>Lies over a card that can't be taken now.</summary>
    public required Element shade;

    /// <summary>Shows what the part is sold for in place of what it does.</summary>
    public bool showsPrice;

    public SubPartPicker? control;

    /// <summary>The part that is shown.</summary>
    public SubPart? subPart { get; private set; }

    public bool isFocus => focusMark.Object.IsActive;

    public bool isShaded
    {
        get => shade.Object.IsActive;
        set => shade.Object.SetActive(value);
    }

    public static SubPartDisplay Build(bool showsPrice = false, float width = UsualWidth)
    {
        var card = Ui.Card(width, "", null, "", "");
        var mark = Ui.Picture(DrawMark(), width * 1.08f, width * 1.5f).Hidden();
        var shade = Ui.Round(10, Palette.Night.WithAlpha(0.78f)).Hidden();
        card.Add(mark);
        card.Add(shade);
        return card.Object.AddComponent(new SubPartDisplay { card = card, focusMark = mark, shade = shade, showsPrice = showsPrice });
    }

    public void Set(SubPart subPart)
    {
        this.subPart = subPart;
        card.Show(subPart);
        if (showsPrice)
        {
            card.Value.Text = FormatHelper.FormatAmount(SubPartMarket.GetPrice(subPart));
            card.Value.Color = Palette.Cash;
        }
        SetFocus(false);
        Object.SetActive(true);
    }

    public void SetFocus(bool isFocused) => focusMark.Object.SetActive(isFocused);

    public void PressedAction()
    {
        var isSecond = GameEngine.Clock.RealTime - pressTime < DoublePressTime;
        pressTime = GameEngine.Clock.RealTime;
        if (!isSecond)
        {
            control?.PointerClick(this);
        }
    }

    private static Sprite DrawMark() => Art.Drawing("chosen card", 162, 225, () => $"""
        <rect x="2.5" y="2.5" width="157" height="220" rx="13" fill="none" stroke="{Art.Hex(Palette.Act)}" stroke-width="5"/>
        """);
}
