/*
 * Writes the horizon of a map as SVG text and turns it into a texture that wraps around. Draw
 * keeps one texture for each scenery and makes it on first use, with a new Skyline whose text and
 * random source serve that picture alone. Write opens the document, lets one drawing method fill
 * it and closes it. Those methods build on Block, Roof, Smoke, Windows and Dot, whose text ends in
 * Add. SVG paints in order of writing, so later shapes cover earlier ones.
 */
using System.Globalization;
using System.Text;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Draws what stands at the horizon of each map, all around: the finish lies in the middle of the picture.</summary>
internal sealed class Skyline
{
    private const int Width = 2048;
    private const int Height = 256;
    private const int Middle = Width / 2;
    private const string Dark = "fill='#000' fill-opacity='.66'";

    private static readonly PerRun<Dictionary<Scenery, Texture>> Drawn = new(() => []);

    private readonly StringBuilder svg = new();
    /// <summary>
    /// The fixed seed gives a scenery the same picture each time, as long as the order and number
    /// of draws stay the same.
    /// </summary>
    private readonly RandomSource chance = new(11);

    public static Texture Draw(Scenery scenery)
    {
        if (!Drawn.Value.TryGetValue(scenery, out var texture))
        {
            texture = Drawn.Value[scenery] = Texture.FromSvg(new Skyline().Write(scenery), $"Skyline {scenery}");
            texture.Wrap = TextureWrap.Repeat;
        }
        texture.DrawAhead();
        return texture;
    }

    private string Write(Scenery scenery)
    {
        Action draw = scenery switch
        {
            Scenery.Factory => DrawWorks,
            Scenery.Blocks => DrawBlocks,
            Scenery.Highway => DrawFarCity,
            Scenery.Lanterns => DrawPagoda,
            Scenery.Towers => DrawTowers,
            _ => DrawSea,
        };
        Add($"<svg xmlns='http://www.w3.org/2000/svg' width='{Width}' height='{Height}'>");
        Add($"<defs><radialGradient id='s'><stop stop-color='#7FA0B4' stop-opacity='.3'/><stop offset='1' stop-color='#7FA0B4' stop-opacity='0'/></radialGradient>");
        Add($"<radialGradient id='c'><stop stop-color='#05090D' stop-opacity='.75'/><stop offset='1' stop-color='#05090D' stop-opacity='0'/></radialGradient></defs>");
        // Turns the y axis round, so that the drawing methods count heights upwards from 0 at the
        // lower edge; without it the skyline would hang from the top.
        Add($"<g transform='translate(0 {Height}) scale(1 -1)'>");
        draw();
        return svg.Append("</g></svg>").ToString();
    }

    private void DrawWorks()
    {
        for (int x = 0; x < Width; x += 46)
        {
            int high = chance.Range(20, 44);
            Add($"<path {Dark} d='M{x} 0V{high}L{x + 23} {high + 13}V{high}L{x + 46} {high + 13}V0Z'/>");
            Windows(x + 4, 8, 4, 2, 10, "#FFC27A", 0.4f);
        }
        foreach (int x in new[] { Middle - 250, Middle - 176, Middle + 132 })
        {
            Add($"<path {Dark} d='M{x - 44} 0Q{x - 20} 60 {x - 27} 118H{x + 27}Q{x + 20} 60 {x + 44} 0Z'/>");
            Smoke(x, 122, 34);
        }
        for (int i = 0; i < 16; i++)
        {
            // The first three chimneys stand close to the finish, at Middle + 40, + 66 and + 92;
            // the others fall anywhere.
            int x = i < 3 ? Middle + 40 + (i * 26) : chance.Range(0, Width), high = chance.Range(90, 170);
            Add($"<path {Dark} d='M{x - 6} 0L{x - 4} {high}H{x + 4}L{x + 6} 0Z'/>");
            Dot(x, high, 2.6f, "#FF4A3A");
            Dot(x, high * 0.6f, 1.8f, "#FF4A3A");
            Smoke(x, high + 4, 9);
        }
    }

    private void DrawBlocks()
    {
        for (int i = 0; i < 46; i++)
        {
            int x = i * 46, wide = chance.Range(30, 52), high = chance.Range(34, 128);
            Block(x, wide, high);
            // Whole-number division keeps the windows inside the block: 30 wide and 34 high gives
            // 3 columns and 2 rows, which end 21 from the left and 21.4 up.
            Windows(x + 4, 10, (wide - 6) / 7, (high - 14) / 8, 7, "#D8E0A0", 0.78f);
            if (chance.Value > 0.6f)
            {
                Add($"<path {Dark} d='M{x + 8} {high}v8h-3v12l9 5l9 -5v-12h-3v-8Z'/>");
            }
        }
        Block(Middle - 3, 6, 176);
        Dot(Middle, 176, 3, "#FF4A3A");
    }

    private void DrawFarCity()
    {
        // The ridge starts and ends at height 34, so that it joins where the picture repeats.
        Add($"<path {Dark} d='M0 0V34Q200 70 420 26T800 22L1250 20Q1420 20 1560 44T2048 34V0Z'/>");
        for (int x = Middle - 300; x < Middle + 300; x += 15)
        {
            // Falls from 1 at the middle to 0.09 at 300 away. Squared below, it heaps the city up
            // around the finish: the middle block gets its full draw on top of 14, while the
            // outermost stays at 14 or 15 and has no rows of windows, as 4 / 6 is 0.
            float near = 1 - (MathF.Abs(x - Middle) / 330f);
            int high = 14 + (int)(near * near * chance.Range(30, 128));
            Block(x, chance.Range(10, 17), high);
            Windows(x + 2, 8, 2, (high - 10) / 6, 5, "#FFCE8A", 0.5f);
        }
        for (int x = 10; x < Width; x += chance.Range(9, 40))
        {
            Dot(x, chance.Range(4, 16), 1.2f, "#FFB45A");
        }
    }

    private void DrawPagoda()
    {
        for (int x = 0; x < Width; x += 92)
        {
            int high = chance.Range(40, 84);
            Block(x + 8, 76, high);
            Roof(x + 46, high, 50, 20);
            Windows(x + 14, 12, 9, (high - 18) / 10, 8, "#FFB050", 0.72f);
        }
        for (int floor = 0; floor < 5; floor++)
        {
            // Floors narrow as they rise: half goes from 44 down to 16, low from 34 up to 154. The
            // light below is 2 * half - 32 wide, so a half under 16 would make its width negative.
            int half = 44 - (floor * 7), low = 34 + (floor * 30);
            Block(Middle - half + 12, (2 * half) - 24, low + 30);
            Add($"<rect x='{Middle - half + 16}' y='{low + 8}' width='{(2 * half) - 32}' height='9' fill='#FF8A3C' fill-opacity='.9'/>");
            Roof(Middle, low + 22, half, 13);
        }
        Block(Middle - 2, 4, 216);
    }

    private void DrawTowers()
    {
        string[] lights = ["#FFC45A", "#39D6E8", "#FFE2A8"];
        for (int beam = 0; beam < 5; beam++)
        {
            int x = Middle + ((beam - 2) * 150), lean = chance.Range(-130, 130);
            Add($"<path fill='#FFE8C0' fill-opacity='.07' d='M{x} 40L{x + lean - 16} 256H{x + lean + 16}Z'/>");
        }
        for (int x = 0; x < Width; x += 52)
        {
            // The blocks at x 988 and 1040 stay 24 high, which keeps the sky open behind the
            // slender tower at the finish. They get no windows either, since (24 - 20) / 7 is 0.
            int wide = chance.Range(30, 48), high = MathF.Abs(x + 20 - Middle) < 60 ? 24 : chance.Range(60, 170);
            string light = lights[chance.Range(0, lights.Length)];
            Block(x, wide, high);
            Windows(x + 4, 10, (wide - 6) / 7, (high - 20) / 7, 7, "#FFD8A0", 0.72f);
            for (int line = 0; line < 3; line++)
            {
                // Three lines of light form a stepped crown at high - 4, + 1 and + 6, each 3
                // further in at both ends.
                Add($"<rect x='{x + (line * 3)}' y='{high + (line * 5) - 4}' width='{wide - (line * 6)}' height='2' fill='{light}'/>");
            }
        }
        // A slender tower with a ring, right behind the finish.
        Add($"<path {Dark} d='M{Middle - 9} 0L{Middle - 3} 200H{Middle + 3}L{Middle + 9} 0Z'/>");
        Add($"<rect x='{Middle - 22}' y='176' width='44' height='4' rx='2' fill='#39D6E8'/><rect x='{Middle - 16}' y='184' width='32' height='3' rx='1.5' fill='#FFC45A'/>");
        Dot(Middle, 206, 3, "#FF4A3A");
    }

    private void DrawSea()
    {
        for (int cloud = 0; cloud < 26; cloud++)
        {
            int x = chance.Range(0, Width), y = chance.Range(40, 240), wide = chance.Range(80, 260);
            Add($"<ellipse cx='{x}' cy='{y}' rx='{wide}' ry='{chance.Range(6, 22)}' fill='url(#c)'/>");
            // The paler ellipse sits 6 higher and is written second, so it lights the upper part
            // of the dark cloud.
            Add($"<ellipse cx='{x}' cy='{y + 6}' rx='{wide * 0.8f}' ry='4' fill='url(#s)' fill-opacity='.5'/>");
        }
        foreach (int x in new[] { 300, 1290, 1760 })
        {
            Add($"<path {Dark} d='M{x} 0L{x - 8} 9H{x + 22}V20H{x + 34}V9H{x + 64}L{x + 56} 0Z'/>");
            Dot(x + 28, 22, 1.6f, "#FFE2B0");
            Dot(x + 4, 11, 1.2f, "#FF4A3A");
        }
    }

    private void Block(int x, int wide, int high) => Add($"<rect x='{x}' y='0' width='{wide}' height='{high}' {Dark}/>");

    /// <summary>
    /// Both tips turn up 5 above y, half away from x; the curve dips to y halfway in, and the ridge
    /// stands high above it.
    /// </summary>
    private void Roof(int x, int y, int half, int high) => Add(
        $"<path fill='#000' fill-opacity='.9' d='M{x - half} {y + 5}Q{x - (half * 0.6f)} {y - 1} {x - (half * 0.5f)} {y}H{x + (half * 0.5f)}Q{x + (half * 0.6f)} {y - 1} {x + half} {y + 5}Q{x + (half * 0.4f)} {y + (high * 0.6f)} {x} {y + high}Q{x - (half * 0.4f)} {y + (high * 0.6f)} {x - half} {y + 5}Z'/>");

    private void Smoke(int x, float y, float size)
    {
        for (int puff = 0; puff < 6; puff++)
        {
            // Puffs drift right and up as they grow and fade: the sixth is 2.75 times as wide as
            // the first, at opacity 0.35.
            float grown = size * (1 + (puff * 0.35f));
            Add($"<ellipse cx='{x + (puff * size * 0.9f)}' cy='{y + (puff * size * 0.55f)}' rx='{grown}' ry='{grown * 0.55f}' fill='url(#s)' fill-opacity='{1 - (puff * 0.13f)}'/>");
        }
    }

    /// <param name="dark">How many of the windows show no light.</param>
    private void Windows(int x, int y, int columns, int rows, int pitch, string color, float dark)
    {
        // Fills rows from the bottom up. With no columns or no rows the loop doesn't run, so the
        // division by columns is never reached with 0.
        for (int cell = 0; cell < columns * rows; cell++)
        {
            if (chance.Value > dark)
            {
                Add($"<rect x='{x + (cell % columns * pitch)}' y='{y + (cell / columns * pitch)}' width='3' height='3.4' fill='{color}' fill-opacity='{chance.Range(0.35f, 0.9f)}'/>");
            }
        }
    }

    private void Dot(float x, float y, float radius, string color) => Add($"<circle cx='{x}' cy='{y}' r='{radius}' fill='{color}'/>");

    /// <summary>
    /// Takes a FormattableString so that numbers are still unformatted here and get a decimal point
    /// in any culture; a decimal comma would split one SVG coordinate into two. Text interpolated
    /// into a plain string beforehand would lose this.
    /// </summary>
    private void Add(FormattableString part) => svg.Append(part.ToString(CultureInfo.InvariantCulture));
}
