using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The looks that a row takes on.</summary>
public enum RowState
{
    Normal,
    Selected,
    Disabled,
}

/// <summary>A line of a list: a sign, what it is, and its value; an arrow when it leads on.</summary>
public sealed class ListRow : Pressable
{
    private RowState state;
    private bool isPressed;

    public required Surface Background { get; init; }

    /// <summary>All that stands on the row, from left to right.</summary>
    public required Stack Content { get; init; }

    public required Label Words { get; init; }

    /// <summary>Small words below the others; hidden where there are none.</summary>
    public required Label Note { get; init; }

    public required Label Value { get; init; }

    public Picture? Sign { get; init; }

    /// <summary>Says that the row leads to another place.</summary>
    public required Picture Arrow { get; init; }

    public RowState State
    {
        get => state;
        set => ChangeState(ref state, value);
    }

    // A whole row that shrinks would pull its text away from the finger.
    public override void ShowPressed(bool isPressed)
    {
        this.isPressed = isPressed;
        RefreshState();
    }

    protected override void ShowState(float seconds)
    {
        var light = isPressed ? 0.2f : state switch
        {
            RowState.Selected => 0.16f,
            RowState.Disabled => 0.03f,
            _ => 0.06f,
        };
        Background.Renderer.FadeTo(light, seconds).With(Ease.OutCubic);
        var ink = state == RowState.Disabled ? Palette.Steel : Palette.Headlight;
        Words.Color = ink;
        Arrow.Color = ink;
        Value.Color = state == RowState.Normal && !isPressed ? Palette.Soft : ink;
        if (Sign != null)
        {
            Sign.Color = ink;
        }
    }
}
