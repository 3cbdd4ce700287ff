using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>What a socket for a part may hold.</summary>
public enum SocketState
{
    Empty,
    Locked,

    /// <summary>To be had for gold.</summary>
    Extra,
    Fitted,
}

/// <summary>The hexagon into which a part is fitted.</summary>
public sealed class Socket : Pressable
{
    private const float Size72 = 72;

    public required Picture Frame { get; init; }

    public required Picture Sign { get; init; }

    /// <summary>Shows a socket without a part.</summary>
    public void Show(SocketState state)
    {
        var isExtra = state == SocketState.Extra;
        Frame.Sprite = Hexagon(Color.Hex("0F151B"), isExtra ? Palette.Gold : Palette.Steel, isExtra ? 3 : 2);
        Sign.Sprite = ArtFiles.Icon(state == SocketState.Locked ? "lock" : "plus");
        Sign.Color = isExtra ? Palette.Gold : Palette.Muted;
    }

    /// <summary>Shows a fitted part: the sign of its type in the light of its rarity.</summary>
    public void Show(Sprite? part, int rarity)
    {
        var color = Palette.Rarity(rarity);
        Frame.Sprite = Hexagon(Color.Lerp(Palette.Night, color, 0.15f), color, 3);
        Sign.Sprite = part;
        Sign.Color = Palette.Headlight;
    }

    private static Sprite Hexagon(Color fill, Color line, float thickness) =>
        Art.Drawing($"hexagon {fill} {line}", Size72 + 4, Size72 + 4, () => $"""
            <path d="M33.67 4.5Q38 2 42.33 4.5L64.85 17.5Q69.18 20 69.18 25V51Q69.18 56 64.85 58.5L42.33 71.5Q38 74 33.67 71.5L11.15 58.5Q6.82 56 6.82 51V25Q6.82 20 11.15 17.5Z"
              fill="{Art.Hex(fill)}" stroke="{Art.Hex(line)}" stroke-width="{thickness}"/>
            """);
}
