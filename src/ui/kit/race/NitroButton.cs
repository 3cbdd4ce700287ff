/*
 * Switches four parts between two looks when IsReady changes. ChangeState in the base class calls
 * ShowState only for a differing value and only once the part is created; creation itself draws
 * the first look.
 */
using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>The nitro bottle: ready in blue, grey once it is used up.</summary>
public sealed class NitroButton : Pressable
{
    private bool isReady = true;

    /// <summary>The place of the ring that empties.</summary>
    public required Picture Ring { get; init; }

    public required Picture Face { get; init; }

    public required Picture Sign { get; init; }

    /// <summary>How long it still burns.</summary>
    public required Label Seconds { get; init; }

    public bool IsReady
    {
        get => isReady;
        set => ChangeState(ref isReady, value);
    }

    /// <summary>
    /// Ignores the time it is given, so the new look is there at once.
    /// </summary>
    protected override void ShowState(float seconds)
    {
        var light = Palette.Shift(1);
        Ring.Sprite = DrawRing(isReady ? light : Color.White.WithAlpha(0.15f));
        Face.Sprite = isReady
            ? Art.Plate(84, Color.Hex("12314A"), light, 1.75f)
            : Art.Plate(84, Palette.Disabled, Palette.Steel, 1.75f);
        Sign.Color = isReady ? Color.Hex("DDF1FF") : Palette.Muted;
        Seconds.Color = isReady ? Color.Hex("9AD4FF") : Palette.Muted;
    }

    /// <summary>
    /// The arc runs clockwise from lower left to lower right around (58, 58), leaving 60 of 360
    /// degrees open at the bottom.
    /// </summary>
    private static Sprite DrawRing(Color color) => Art.Drawing($"nitro {color}", 116, 116, () => $"""
        <path d="M31.07 104.64A53.86 53.86 0 1 1 84.93 104.64" fill="none" stroke="{Art.Hex(color)}" stroke-width="6.9" opacity="{color.A}"/>
        """);
}
