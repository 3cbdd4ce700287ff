using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Shows where to press and says what for; its position is the target.</summary>
public sealed class Pointer : Pile
{
    public required Label Words { get; init; }

    public required Element Bubble { get; init; }

    internal static Sprite DrawTail() =>
        Art.Drawing("tail", 46, 26, () => $"""<path d="M0 0H46L23 26Z" fill="{Art.Hex(Palette.Headlight)}"/>""");
}
