using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A button's body: a surface in its colour with words and pictures on it.</summary>
public sealed class ButtonElement : Pressable
{
    private static readonly Func<float, Sprite> Grey = Art.Surface("grey", 8, Engine.Color.Hex("3F4D5B"), Palette.Line, 0.28f);
    private static readonly Func<float, Sprite> Green = Art.Surface("green", 8, Engine.Color.Hex("48DB8E"), Engine.Color.Hex("1FA566"), 0.4f);
    private static readonly Func<float, Sprite> Orange = Art.Leaning("orange", Engine.Color.Hex("FFA03A"), Engine.Color.Hex("F06A10"), 0.75f);
    private static readonly Func<float, Sprite> Delivery = Art.Outlined("delivery", 8, Palette.Raised, Palette.Gold, 2);
    private static readonly Func<float, Sprite> Ads = Art.Surface("ads", 8, Engine.Color.Hex("62D6F0"), Engine.Color.Hex("2BA9CB"), 0.4f);
    private static readonly Func<float, Sprite> Disabled = Art.Surface("disabled", 8, Palette.Disabled, Palette.Disabled);
    private static readonly Func<float, Sprite> DisabledLeaning = Art.Leaning("disabled-leaning", Palette.Disabled, Palette.Disabled);

    private readonly List<(ITinted Part, Color Own)> dimmed = [];
    private ButtonColor color;
    private ButtonState state;
    private bool isOutOfReach;

    public required ButtonColor Color
    {
        get => color;
        set => ChangeState(ref color, value);
    }

    /// <summary>Lies below a large orange button while it can be pressed.</summary>
    public Picture? PoolOfLight { get; set; }

    public required Surface Surface { get; init; }

    /// <summary>The words and pictures, in the colours that they have while the button can be pressed.</summary>
    public required Stack Content { get; init; }

    public required Picture Padlock { get; init; }

    public required Picture NewDot { get; init; }

    public required Label Words { get; init; }

    public ButtonState State
    {
        get => state;
        set => ChangeState(ref state, value);
    }

    /// <summary>Looks as if it couldn't be pressed, whatever its state.</summary>
    public bool IsOutOfReach
    {
        get => isOutOfReach;
        set => ChangeState(ref isOutOfReach, value);
    }

    /// <summary>A dot at the corner: there is something new behind the button.</summary>
    public bool HasNews
    {
        get => NewDot.Object.IsActive;
        set => NewDot.Object.SetActive(value);
    }

    internal override Func<float, Sprite> FocusLine => Color == ButtonColor.Orange ? Art.LeaningRing : base.FocusLine;

    /// <summary>The colour in which words can be read on a button.</summary>
    public static Color InkOn(ButtonColor color) =>
        color is ButtonColor.Grey or ButtonColor.Delivery ? Palette.Headlight : Palette.Ink;

    public override void ShowPressed(bool isPressed)
    {
        base.ShowPressed(isPressed);
        MenuButtonFlashSprite.SetBrightness(Surface.Renderer, isPressed);
    }

    protected override void ShowState(float seconds)
    {
        var isGrey = state != ButtonState.Normal || isOutOfReach;
        Surface.Art = isGrey ? (Color == ButtonColor.Orange ? DisabledLeaning : Disabled) : Color switch
        {
            ButtonColor.Green => Green,
            ButtonColor.Orange => Orange,
            ButtonColor.Delivery => Delivery,
            ButtonColor.Ads => Ads,
            _ => Grey,
        };
        Padlock.Object.SetActive(state == ButtonState.Locked);
        PoolOfLight?.Object.SetActive(!isGrey && Color == ButtonColor.Orange);
        foreach (var (part, own) in dimmed)
        {
            part.Color = own;
        }
        dimmed.Clear();
        if (isGrey)
        {
            foreach (var part in Content.Object.GetComponentsInChildren<Element>(includeInactive: true).OfType<ITinted>())
            {
                dimmed.Add((part, part.Color));
                part.Color = Palette.Muted;
            }
        }
    }
}
