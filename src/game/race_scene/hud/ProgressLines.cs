/*
 * Builds one progress line for the player and one for the opponent, both through CreateLine. Each
 * consists of a bar, an arrow and a name, all handed to a RaceProgressBar. The name hangs under
 * the arrow, so it moves along with it.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;
using static VortaRun.Game.HudParts;

namespace VortaRun.Game;

/// <summary>Builds the lines that tell who is ahead.</summary>
internal static class ProgressLines
{
    /// <summary>
    /// Kept free on both sides: a visible width of 1280 leaves 1280 - 524 = 756, so the line runs
    /// from -378 to 378.
    /// </summary>
    private const float LineMargin = 262;

    public static (Element, RaceProgressBar) CreatePlayer()
    {
        var name = Text(TextStyles.Head.Sized(20).Centered(), "race_you");
        var (line, bar) = CreateLine("player line", HudArt.ArrowDown, arrowHeight: 16, name, hasTrack: true);
        name.Under(bar.indicator, 0, 20);
        return (line.At(Anchor.Top, 0, -62), bar);
    }

    /// <summary>
    /// Lies 8 below the player's line and has its arrow underneath, so the two arrows keep to
    /// opposite sides.
    /// </summary>
    public static (Element, RaceProgressBar) CreateOpponent()
    {
        var name = Text(TextStyles.Head.Sized(20).Right());
        var (line, bar) = CreateLine("opponent line", HudArt.ArrowUp, arrowHeight: -16, name, hasTrack: false);
        name.Under(bar.indicator, 0, -2);
        return (line.At(Anchor.Top, 0, -70), bar);
    }

    private static (Element, RaceProgressBar) CreateLine(string name, Sprite arrow, float arrowHeight, TextRenderer racer, bool hasTrack)
    {
        var length = ScreenLayout.VisibleSize.X - (2 * LineMargin);
        var place = Ui.Space(length, 4).Named(name);
        // Only the player's line draws the faint track and the finish sign, which both lines
        // share.
        if (hasTrack)
        {
            Picture(Art.White, default, new Vector2(length, 4)).Under(place.Transform).Color = Color.White.WithAlpha(0.22f);
            Picture(ArtFiles.Icon("finish") ?? Art.White, default, new Vector2(32)).Under(place.Transform, (length / 2) + 28);
        }
        // The pivot is at the left edge and the bar sits at the line's start, so a change of width
        // moves only its right end.
        var bar = Picture(new Sprite(Art.White.Texture, Art.White.Area, new Vector2(0, 0.5f)), default, new Vector2(length, 4)).Under(place.Transform, -length / 2);
        var indicator = Picture(arrow).Under(place.Transform, 0, arrowHeight);
        return (place, place.Object.AddComponent(new RaceProgressBar
        {
            indicator = indicator.Transform,
            bar = bar,
            start = -length / 2,
            end = length / 2,
            nameDisplay = racer,
        }));
    }
}
