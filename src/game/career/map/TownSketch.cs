/*
 * Writes a town as SVG elements, seen at a slant on a grid of columns and rows. Draw lays down the
 * ground, then the streets, then the blocks one depth after another, and last a gradient that
 * darkens the upper and lower parts. DrawBlock and DrawWindows collect their shapes in paths, and
 * FinishDepth moves these to svg before the next depth begins. Nothing resets svg or chance, so an
 * instance serves for one call of Draw.
 */
using System.Globalization;
using System.Text;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Draws a town at night from above: dark blocks between streets of light, in the colours of its tier.</summary>
internal sealed class TownSketch(int tier, float width, float height)
{
    /// <summary>Half a block's width and height as seen at the slant.</summary>
    private const float HalfWidth = 50;

    private const float HalfHeight = 25;

    /// <summary>From one street to the next, in blocks; the street takes the place of one.</summary>
    private const int StreetDistance = 4;

    private const float Inset = 0.96f;

    private readonly MapLook look = MapLook.ForTier(tier);
    /// <summary>
    /// Starts from the tier and is used up in the order of drawing, so a draw added or removed
    /// changes what comes after it.
    /// </summary>
    private readonly RandomSource chance = new(tier);
    private readonly StringBuilder svg = new();

    /// <summary>What the blocks of one depth show, by its look. They stand side by side, so that few paths can hold them all.</summary>
    private readonly Dictionary<string, StringBuilder> paths = [];

    /// <summary>Towers grow with the career.</summary>
    private float Tallest => 26 + (8 * tier);

    public string Draw()
    {
        svg.Append(CultureInfo.InvariantCulture, $"""
            <defs><linearGradient id="n" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#06080B" stop-opacity=".9"/>
              <stop offset=".3" stop-color="#06080B" stop-opacity=".25"/><stop offset=".75" stop-color="#06080B" stop-opacity=".1"/>
              <stop offset="1" stop-color="#06080B" stop-opacity=".6"/></linearGradient></defs>
            <rect width="{width}" height="{height}" fill="#0B0F14"/>
            """);
        // Enough grid lines to cover the picture, with one street distance to spare. For 1840 x
        // 768 this is (36.8 + 30.72) / 2 = 33.76, cut to 33, plus 4, so 37.
        var reach = (int)(((width / HalfWidth) + (height / HalfHeight)) / 2) + StreetDistance;
        DrawStreets(reach);
        // From the far blocks to the near ones, which hide them.
        for (var depth = -reach; depth <= 2 * reach; depth++)
        {
            for (var side = -reach; side <= reach; side++)
            {
                // Depth is column + row and side is column - row, so both are even or both odd;
                // other pairs lie between the grid places. Depth 5 and side 1 give column 3 and
                // row 2.
                if ((depth + side) % 2 == 0)
                {
                    DrawBlock((depth + side) / 2, (depth - side) / 2);
                }
            }
            FinishDepth();
        }
        svg.Append(CultureInfo.InvariantCulture, $"""<rect width="{width}" height="{height}" fill="url(#n)"/>""");
        return svg.ToString();
    }

    private static bool IsStreet(int line) => line % StreetDistance == 0;

    /// <summary>
    /// A remainder that is not negative for lines below zero: Mod(-2, 3) is 1, where -2 % 3 is -2
    /// and would miss its street colour.
    /// </summary>
    private static int Mod(int value, int divisor) => ((value % divisor) + divisor) % divisor;

    private (float X, float Y) Project(float column, float row) =>
        ((width / 2) + ((column - row) * HalfWidth), (column + row) * HalfHeight);

    private void DrawStreets(int reach)
    {
        for (var line = -reach; line <= reach; line++)
        {
            if (IsStreet(line))
            {
                var middle = line + 0.5f;
                DrawStreet(Project(middle, -2 * reach), Project(middle, 2 * reach), line / StreetDistance);
                // One higher, so that the two streets that share a line get different colours.
                DrawStreet(Project(-2 * reach, middle), Project(2 * reach, middle), (line / StreetDistance) + 1);
            }
        }
    }

    private void DrawStreet((float X, float Y) from, (float X, float Y) to, int line)
    {
        var color = Mod(line, 3) switch { 0 => look.EdgeLeft, 1 => look.EdgeRight, _ => "C9D6E2" };
        var way = string.Create(CultureInfo.InvariantCulture, $"M{from.X:F0} {from.Y:F0}L{to.X:F0} {to.Y:F0}");
        var gaps = string.Create(CultureInfo.InvariantCulture, $"{chance.Range(6f, 12f):F0} {chance.Range(90f, 220f):F0} 9 {chance.Range(60f, 160f):F0}");
        svg.Append(CultureInfo.InvariantCulture, $"""
            <g fill="none" stroke="#{color}"><path d="{way}" stroke-width="44" stroke-opacity=".07"/><path d="{way}" stroke-width="20" stroke-opacity=".13"/>
            <path d="{way}" stroke-width="3" stroke-opacity=".85"/></g>
            <path d="{way}" transform="translate(0 8)" stroke="#F3F7FA" stroke-width="3" stroke-dasharray="{gaps}" stroke-opacity=".9"/>
            <path d="{way}" transform="translate(0 -8)" stroke="#FF4A4F" stroke-width="2.5" stroke-dasharray="{gaps}" stroke-dashoffset="70" stroke-opacity=".7"/>
            """);
    }

    private void DrawBlock(int column, int row)
    {
        var (x, y) = Project(column + 0.5f, row + 0.5f);
        // A block below the lower edge is kept as long as a tower there could still reach into the
        // picture. The chance is tested last and so is drawn just for blocks that pass the rest;
        // about 8 in 100 of those stay empty.
        if (IsStreet(column) || IsStreet(row) || x < -HalfWidth || x > width + HalfWidth || y < -HalfHeight || y > height + Tallest || chance.Value < 0.08f)
        {
            return;
        }
        var (w, h) = (HalfWidth * Inset, HalfHeight * Inset);
        // About a third keep their full height, the others get 55 percent of it. At tier 1, where
        // Tallest is 34, these end at 18.7, so they cannot have the red lamp, which needs more
        // than 28.9.
        var tall = chance.Range(6, Tallest) * (chance.Value < 0.35f ? 1 : 0.55f);
        var roof = (int)chance.Range(0f, 5f);
        Fill(0x15 + roof, $"M{x - w:F0} {y - tall:F0}L{x:F0} {y + h - tall:F0}V{y + h:F0}L{x - w:F0} {y:F0}Z");
        Fill(0x0F + roof, $"M{x + w:F0} {y - tall:F0}L{x:F0} {y + h - tall:F0}V{y + h:F0}L{x + w:F0} {y:F0}Z");
        Fill(0x22 + (2 * roof), $"M{x:F0} {y - h - tall:F0}L{x + w:F0} {y - tall:F0}L{x:F0} {y + h - tall:F0}L{x - w:F0} {y - tall:F0}Z");
        DrawWindows(x, y, w, h, tall);
        if (tall > Tallest * 0.85f)
        {
            // A line of almost no length with round ends shows as a dot: a faint glow 14 wide, and
            // in it a lamp 4 wide.
            Add("fill=\"none\" stroke-linecap=\"round\" stroke=\"#FF4A4F\" stroke-width=\"14\" stroke-opacity=\".2\"", $"M{x:F0} {y - tall - 7:F0}h.01");
            Add("fill=\"none\" stroke-linecap=\"round\" stroke=\"#FF6A60\" stroke-width=\"4\"", $"M{x:F0} {y - tall - 7:F0}h.01");
        }
    }

    /// <summary>
    /// Floors are 9 apart: a tower of 34 has them at 9, 18 and 27, and a block of 9 or less has no
    /// windows. On each floor five places are tried, from the outer edge of the wall towards the
    /// front corner, and side picks the left or the right wall.
    /// </summary>
    private void DrawWindows(float x, float y, float w, float h, float tall)
    {
        // Written as the one digit behind a decimal point, so it must stay below 10.
        var brightness = (int)chance.Range(4f, 9f);
        for (var floor = 9f; floor < tall; floor += 9)
        {
            for (var place = 0.15f; place < 0.85f; place += 0.17f)
            {
                if (chance.Value < 0.16f)
                {
                    var side = chance.Value < 0.5f ? -1 : 1;
                    var (left, top) = (x + (side * w * (1 - place)), y + (h * place) - floor + 2);
                    Add($"fill=\"none\" stroke=\"#FFD9A0\" stroke-width=\"2.2\" stroke-opacity=\".{brightness}\"", $"M{left:F0} {top:F0}l{-side * 6} 3");
                }
            }
        }
    }

    private void Fill(int shade, FormattableString path) => Add($"fill=\"{Shade(shade)}\"", path);

    private void Add(string look, FormattableString path)
    {
        if (!paths.TryGetValue(look, out var shapes))
        {
            paths[look] = shapes = new StringBuilder();
        }
        shapes.Append(path.ToString(CultureInfo.InvariantCulture));
    }

    private void FinishDepth()
    {
        foreach (var (look, path) in paths)
        {
            svg.Append("<path ").Append(look).Append(" d=\"").Append(path).Append("\"/>");
        }
        // Without this the far blocks would be written again, over the nearer ones.
        paths.Clear();
    }

    /// <summary>A blue black of a brightness.</summary>
    private static string Shade(int level) => Art.Hex(new Color(level / 255f, (level + 5) / 255f, (level + 11) / 255f));
}
