/*
 * Keeps a button's look in step with its state. Setting State, or the creation of the object, runs
 * ShowState, which picks the surface art, shows or hides the padlock and tints the content. Layout
 * passes through PlaceContent, which also fits the touch area to the button. The colour is fixed
 * when the button is made, so only the state changes which art is used.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>A button's body: a surface in its colour with words on it, and the area that takes touches.</summary>
public sealed class ButtonElement : Pile
{
    private const float LeastTouchSize = 56;

    private static readonly Func<float, Sprite> Disabled = Art.Surface("disabled", 8, Palette.Disabled, Palette.Disabled);
    private static readonly Func<float, Sprite> DisabledLeaning = Art.Leaning("disabled-leaning", Palette.Disabled, Palette.Disabled);

    /// <summary>
    /// Exists from construction on, so PlaceContent can size it whether or not OnCreated has
    /// attached it yet.
    /// </summary>
    private readonly BoxCollider collider = new();
    private ButtonState state;

    public required ButtonColor Color { get; init; }

    public required Surface Surface { get; init; }

    /// <summary>The words and pictures, which take the colour that can be read on the surface.</summary>
    public required Stack Content { get; init; }

    public required Picture Padlock { get; init; }

    public required Picture NewDot { get; init; }

    public Label? Words { get; init; }

    public ButtonState State
    {
        get => state;
        set
        {
            // Repaints even when the value is the same, so setting State again also tints content
            // that was added since.
            state = value;
            ShowState();
        }
    }

    /// <summary>A dot at the corner: there is something new behind the button.</summary>
    public bool HasNews
    {
        get => NewDot.Object.IsActive;
        set => NewDot.Object.SetActive(value);
    }

    /// <summary>Brightens the button while it is held.</summary>
    public void ShowPressed(bool isPressed) => Surface.Renderer.Material.Set("_ColorAmp", isPressed ? 1.3f : 1);

    protected override void OnCreated()
    {
        Object.AddComponent(collider);
        // Paints a button whose State was never set.
        ShowState();
    }

    protected override void PlaceContent(Vector2 size, Vector2 middle)
    {
        base.PlaceContent(size, middle);
        // The touch area covers the padding too and is at least 56 in each direction: a content of
        // 100 by 40 without padding gets 100 by 56.
        collider.Size = new Vector3(Vector2.Max(size + Padding.Sum, new Vector2(LeastTouchSize)), 1);
    }

    private void ShowState()
    {
        // Orange is the leaning shape, so it needs a leaning disabled surface to keep its outline;
        // the other colours share the upright one.
        Surface.Art = state == ButtonState.Normal ? ArtOf(Color) : Color == ButtonColor.Orange ? DisabledLeaning : Disabled;
        Padlock.Object.SetActive(state == ButtonState.Locked);
        var ink = state != ButtonState.Normal ? Palette.Muted
            : Color is ButtonColor.Grey or ButtonColor.Delivery ? Palette.Headlight : Palette.Ink;
        // Inactive parts are included, so a picture or text that is hidden now has the right ink
        // when it is shown later.
        foreach (var part in Content.Object.GetComponentsInChildren<Renderer>(includeInactive: true))
        {
            if (part is ITinted tinted)
            {
                tinted.Color = ink;
            }
        }
    }

    private static Func<float, Sprite> ArtOf(ButtonColor color) => color switch
    {
        ButtonColor.Green => Green,
        ButtonColor.Orange => Orange,
        ButtonColor.Delivery => Delivery,
        ButtonColor.Ads => Ads,
        _ => Grey,
    };

    /// <summary>
    /// The property Color hides the engine's type of that name inside this class, hence the longer
    /// Engine.Color.
    /// </summary>
    private static readonly Func<float, Sprite> Grey = Art.Surface("grey", 8, Engine.Color.Hex("3F4D5B"), Palette.Line, 0.28f);
    private static readonly Func<float, Sprite> Green = Art.Surface("green", 8, Engine.Color.Hex("48DB8E"), Engine.Color.Hex("1FA566"), 0.4f);
    private static readonly Func<float, Sprite> Orange = Art.Leaning("orange", Engine.Color.Hex("FFA03A"), Engine.Color.Hex("F06A10"), 0.75f);
    private static readonly Func<float, Sprite> Delivery = Art.Outlined("delivery", 8, Palette.Raised, Palette.Gold, 2);
    private static readonly Func<float, Sprite> Ads = Art.Surface("ads", 8, Engine.Color.Hex("62D6F0"), Engine.Color.Hex("2BA9CB"), 0.4f);
}
