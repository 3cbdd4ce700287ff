using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Draws a rank of street races as one to three stars on a plate.</summary>
internal static class RankSign
{
    public const float Width = 64;
    public const float Height = 56;

    private const float StarWidth = 16;

    public static Sprite Draw(ZoneRaceData.Rank rank, bool isChosen)
    {
        var (fill, line, star) = isChosen ? (Palette.Raised, Palette.Act, Palette.Gold) : (Palette.Panel, Palette.Line, Palette.Soft);
        var count = (int)rank + 1;
        var stars = string.Concat(Enumerable.Range(0, count).Select(place => DrawStar((Width / 2) + ((place - ((count - 1) / 2f)) * StarWidth))));
        return Art.Drawing($"rank {rank} {isChosen}", Width, Height, () => $"""
            <rect x="1.5" y="1.5" width="{Width - 3}" height="{Height - 3}" rx="8" fill="{Art.Hex(fill)}" stroke="{Art.Hex(line)}" stroke-width="{(isChosen ? 3 : 1.5f)}"/>
            <g fill="{Art.Hex(star)}">{stars}</g>
            """);
    }

    private static string DrawStar(float x) =>
        $"""<path transform="translate({x} {Height / 2})" d="M0 -8L2.4 -2.7L8 -2.2L3.8 1.6L5 7.2L0 4.3L-5 7.2L-3.8 1.6L-8 -2.2L-2.4 -2.7Z"/>""";
}
