namespace VortaRun.Engine;

/// <summary>What an overlay element shows itself as.</summary>
public enum OverlayKind
{
    Box,
    Button,
    TextField,
}

/// <summary>One element of the overlay, in pixels from the upper left corner.</summary>
public readonly record struct OverlayItem(OverlayKind Kind, Rect Area, string Label, bool IsActive);

/// <summary>
/// Boxes, buttons and text fields for tools, above everything else. They are asked for anew in each frame and
/// answer at once; their places count from the upper left corner of the picture, in pixels.
/// </summary>
public static class Overlay
{
    private static readonly PerRun<OverlayState> State = new(() => new());

    /// <summary>What was asked for in this frame.</summary>
    public static IReadOnlyList<OverlayItem> Items => State.Value.Items;

    public static void Box(Rect area, string label) => State.Value.Add(new(OverlayKind.Box, area, label, false));

    /// <summary>True in the frame in which it is pressed.</summary>
    public static bool Button(Rect area, string label)
    {
        State.Value.Add(new(OverlayKind.Button, area, label, State.Value.IsHeld(area)));
        return State.Value.IsPressed(area);
    }

    /// <summary>True as long as it is held.</summary>
    public static bool RepeatButton(Rect area, string label)
    {
        State.Value.Add(new(OverlayKind.Button, area, label, State.Value.IsHeld(area)));
        return State.Value.IsHeld(area);
    }

    /// <summary>Gives the text back as the player has changed it.</summary>
    public static string TextField(Rect area, string text)
    {
        text = State.Value.Edit(area, text);
        State.Value.Add(new(OverlayKind.TextField, area, text, State.Value.IsEdited(area)));
        return text;
    }
}
