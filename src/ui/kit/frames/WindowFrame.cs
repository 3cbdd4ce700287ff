namespace VortaRun.UI;

/// <summary>The body of a window: its name, what is in it, and the button that closes it.</summary>
public sealed class WindowFrame : Pile
{
    public required Label Title { get; init; }

    public required Element Content { get; init; }

    public required IconButton CloseButton { get; init; }
}
