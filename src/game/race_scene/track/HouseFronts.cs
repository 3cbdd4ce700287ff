/*
 * Writes pictures of lit walls as SVG text and turns them into textures, once, when the class is
 * first used. Each property hands Draw a function that adds its shapes one by one; the shop
 * pictures go through DrawShops, which draws the fronts and leaves the goods to its caller. Draw
 * supplies the black ground, the shared gradient and the random source. Other scenery picks parts
 * of a picture by fractions of its width, so the number and order of cells, bays and shops must
 * stay in step with those callers.
 */
using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Draws the lights of walls beside the road: windows, shops, halls, murals and signs. Dark stays wall.</summary>
internal static class HouseFronts
{
    /// <summary>Width and height that one picture of windows covers.</summary>
    public const float MetresAcross = 44;

    /// <summary>
    /// Sets only the width of the picture, 4 x 512; the paintings are written out by hand, so a
    /// higher count needs another group at the next multiple of 512.
    /// </summary>
    public const int MuralCount = 4;

    /// <summary>Together they are as wide as a power of two: for any other picture a driver may have to make its programs anew.</summary>
    public const int SignCount = 8;

    private const int Cells = 32;
    private const int CellSize = 32;

    /// <summary>
    /// Must stay above Windows: static initialisers run in the order they are written, and Windows
    /// draws at once, so further down this would still be null.
    /// </summary>
    private static readonly string[] Lights = ["#FFC98A", "#FFB36B", "#FFE0B8", "#B8D8FF"];

    public static Texture Windows { get; } = Draw("House windows", Cells * CellSize, Cells * CellSize, static (add, chance) =>
    {
        for (int floor = 0; floor < Cells; floor++)
        {
            // Drawn once per floor, so that lit windows gather on some floors: on a busy one a
            // draw above 0.35 lights a window, elsewhere it takes more than 0.8.
            bool isBusy = chance.Value > 0.85f;
            for (int window = 0; window < Cells; window++)
            {
                bool isLit = chance.Value > (isBusy ? 0.35f : 0.8f);
                float strength = isLit ? 0.35f + 0.65f * chance.Value : 0.12f;
                string color = isLit ? Lights[chance.Range(0, Lights.Length)] : "#5A7690";
                // Centres the window of 20 by 18 in its cell, as 6 + 20 + 6 and 7 + 18 + 7 both
                // make 32, so the pattern goes on evenly where the picture repeats.
                int x = (window * CellSize) + 6, y = (floor * CellSize) + 7;
                add($"<rect x='{x}' y='{y}' width='20' height='18' fill='{color}' fill-opacity='{strength}'/>");
                if (isLit)
                {
                    // A blind, the bar between two panes, or somebody at home.
                    add($"<rect x='{x}' y='{y}' width='20' height='{chance.Range(0, 9)}' fill-opacity='.5'/><rect x='{x + 9}' y='{y}' width='2' height='18'/>");
                }
            }
        }
    });

    /// <summary>Bottles and boxes on shelves.</summary>
    public static Texture Groceries { get; } = DrawShops("Groceries", static (add, chance, x) =>
    {
        for (int shelf = 0; shelf < 3; shelf++)
        {
            int low = 108 + (shelf * 50);
            // Steps of at least 14 keep goods, at most 14 wide, from overlapping. The last one may
            // start at x + 157 and run past the shelf, but it ends before x + 173, behind the door
            // post that DrawShops adds afterwards.
            for (int good = x + 8; good < x + 158; good += chance.Range(14, 26))
            {
                int high = chance.Range(12, 34);
                // Without a fill SVG paints black, so the goods are dark shapes before the lit
                // window. They stand on the shelf because y is the shelf less their height.
                add($"<rect x='{good}' y='{low - high}' width='{chance.Range(8, 14)}' height='{high}' rx='3' fill-opacity='{chance.Range(0.35f, 0.8f)}'/>");
            }
            add($"<rect x='{x + 4}' y='{low}' width='160' height='4' fill-opacity='.7'/>");
        }
    });

    /// <summary>Drums of washing machines, and next door the clothes on their hangers.</summary>
    public static Texture Laundries { get; } = DrawShops("Laundries", static (add, chance, x) =>
    {
        if (chance.Value > 0.5f)
        {
            for (int machine = 0; machine < 6; machine++)
            {
                // Three columns and two rows: machine 4 has remainder 1 and quotient 1, so it
                // stands at x + 60 and 142.
                int left = x + 8 + (machine % 3 * 52), top = 50 + (machine / 3 * 92);
                add($"<rect x='{left}' y='{top}' width='48' height='86' rx='3' fill-opacity='.45'/><rect x='{left + 6}' y='{top + 7}' width='18' height='6' fill='#fff' fill-opacity='.7'/>");
                add($"<circle cx='{left + 24}' cy='{top + 50}' r='17' fill-opacity='.8' stroke='#fff' stroke-opacity='.75' stroke-width='4'/>");
                add($"<path d='M{left + 11} {top + 54}q7 {chance.Range(-14, 4)} 13 -2t13 0q-3 12 -13 12t-13 -10Z' fill='#fff' fill-opacity='.4'/>");
            }
            return;
        }
        add($"<rect x='{x + 4}' y='66' width='160' height='4' fill-opacity='.8'/>");
        for (int piece = x + 14; piece < x + 140; piece += chance.Range(20, 30))
        {
            int longer = chance.Range(60, 120);
            // The path goes down by longer and back up by the same amount, so only the garment's
            // length changes and its shoulders stay level. The longest ends at about 223, above
            // the window's foot at 240.
            add($"<path transform='translate({piece} 70)' d='M10 0v6L-4 18v20l6 -4v{longer}h18v{-longer}l6 4V18L12 6V0Z' fill-opacity='{chance.Range(0.35f, 0.8f)}'/>");
        }
    });

    /// <summary>Rows of machines with bright screens.</summary>
    public static Texture Arcades { get; } = DrawShops("Arcades", static (add, chance, x) =>
    {
        for (int machine = 0; machine < 3; machine++)
        {
            int left = x + 10 + (machine * 52);
            add($"<path d='M{left} 56h44v84l6 12v88h-56v-88l6 -12Z' fill-opacity='.82'/><rect x='{left + 4}' y='62' width='36' height='12' fill='#fff' fill-opacity='.8'/>");
            add($"<rect x='{left + 5}' y='82' width='34' height='46' fill='#fff' fill-opacity='.95'/>");
            for (int block = 0; block < 5; block++)
            {
                // The blocks stay within the screen: the upper end of a whole-number range is not
                // drawn, so the furthest reaches 8 + 21 + 9 = 38, and the screen ends at 39.
                add($"<rect x='{left + 8 + chance.Range(0, 22)}' y='{86 + (block * 8)}' width='{chance.Range(4, 10)}' height='5' fill-opacity='.7'/>");
            }
            add($"<circle cx='{left + 12}' cy='146' r='4' fill='#fff'/><circle cx='{left + 28}' cy='146' r='3' fill='#fff' fill-opacity='.7'/>");
        }
    });

    /// <summary>Tall panes of a factory hall; some have light behind them.</summary>
    public static Texture Halls { get; } = Draw("Hall windows", 2048, 256, static (add, chance) =>
    {
        // Sixteen bays of 128 fill the 2048, and FactoryScenery counts in sixteenths to start a
        // front at the edge of a bay. Each holds 4 by 6 panes that end at 111, which leaves a dark
        // post before the next.
        for (int bay = 0; bay < 16; bay++)
        {
            bool isBusy = chance.Value > 0.45f;
            string color = chance.Value > 0.35f ? "#FFB566" : "#9FD4FF";
            for (int pane = 0; pane < 24; pane++)
            {
                float strength = isBusy ? chance.Range(0.3f, 0.85f) : chance.Range(0.05f, 0.16f);
                add($"<rect x='{(bay * 128) + 14 + (pane % 4 * 25)}' y='{16 + (pane / 4 * 33)}' width='22' height='30' fill='{(isBusy ? color : "#6C9AB8")}' fill-opacity='{strength}'/>");
            }
        }
    });

    /// <summary>Large paintings on bare walls, side by side.</summary>
    public static Texture Murals { get; } = Draw("Murals", 512 * MuralCount, 256, static (add, _) =>
    {
        add($"<g fill-opacity='.62'><rect width='512' height='256' fill='#1F5A3A'/><circle cx='380' cy='90' r='62' fill='#E8C23C'/><path d='M0 256L150 60L250 190L330 110L470 256Z' fill='#3F9A4A'/><path d='M0 256L150 60L170 256Z' fill='#2B7440'/><path d='M40 40H200M60 62H170' stroke='#A6E046' stroke-width='9'/></g>");
        add($"<g transform='translate(512)' fill-opacity='.62'><rect width='512' height='256' fill='#1C4C5C'/><path d='M0 170Q80 110 160 170T320 170T512 160V256H0Z' fill='#3F8FA0'/><path d='M0 206Q80 150 160 206T320 206T512 196V256H0Z' fill='#7FD0D8'/><path d='M210 40l60 60l-24 8l30 44l-58 -36l-8 26l-36 -64Z' fill='#F0F4E8'/></g>");
        add($"<g transform='translate(1024)' fill-opacity='.62'><rect width='512' height='256' fill='#7A3A16'/><path d='M0 0H210L90 256H0Z' fill='#C8641E'/><path d='M210 0H300L180 256H90Z' fill='#F0A03C'/><path d='M330 60h130v26H330zM330 104h90v26H330zM330 148h130v26H330z' fill='#FFE0A8'/></g>");
        add($"<g transform='translate(1536)' fill-opacity='.62'><rect width='512' height='256' fill='#3A3F18'/><g fill='none' stroke-width='20'><circle cx='170' cy='128' r='90' stroke='#A8C030'/><circle cx='170' cy='128' r='48' stroke='#E8E8C8'/><path d='M290 40L420 128L290 216M360 40L490 128L360 216' stroke='#E05A2A'/></g></g>");
    });

    /// <summary>Upright signs in white with made-up marks, side by side.</summary>
    public static Texture Signs { get; } = Draw("Signs", 64 * SignCount, 256, static (add, chance) =>
    {
        // Each mark is drawn in a field 64 wide and about 50 high, so that four of them, 58 apart,
        // end within the frame.
        ReadOnlySpan<string> marks =
        [
            "M32 4L52 24L32 44L12 24Z", "M12 40L32 8L52 40Z", "M12 14L32 30L52 14M12 30L32 46L52 30", "M14 10H50M14 24H50M14 38H50",
            "M32 4V44M12 24H52", "M12 24A20 20 0 1 0 52 24A20 20 0 1 0 12 24", "M12 34Q22 14 32 24T52 14",
        ];
        for (int sign = 0; sign < SignCount; sign++)
        {
            add($"<g transform='translate({sign * 64})' fill='none' stroke='#fff' stroke-width='5' stroke-linejoin='round'>");
            add($"<rect width='64' height='256' fill='#fff' fill-opacity='.16' stroke='none'/><rect x='4' y='4' width='56' height='248' rx='4'/>");
            for (int mark = 0; mark < 4; mark++)
            {
                add($"<path transform='translate(0 {14 + (mark * 58)})' d='{marks[chance.Range(0, marks.Length)]}'/>");
            }
            add($"</g>");
        }
    });

    /// <summary>A line of light along a barrier; as a picture it fades into the distance without steps.</summary>
    public static Texture Rail { get; } = Draw("Rail", 4, 64, static (add, _) => add($"<rect y='26' width='4' height='12' fill='#fff'/>"));

    /// <summary>Eight shop windows in white, each an eighth of the width, with a door at the right.</summary>
    /// <param name="addGoods">Fills the window of the shop that begins at some place along the picture.</param>
    private static Texture DrawShops(string name, Action<Action<FormattableString>, RandomSource, int> addGoods) => Draw(name, 2048, 256, (add, chance) =>
    {
        for (int shop = 0; shop < 8; shop++)
        {
            int x = (shop * 256) + 6;
            float light = 0.3f + (0.4f * chance.Value);
            // Shops 3 and 7 of the eight are shut and get no goods. FactoryScenery uses the first
            // of them as its gate, so moving it would put a shop window there.
            if (shop % 4 == 3)
            {
                // Closed: a shutter under a lamp.
                add($"<rect x='{x}' y='8' width='244' height='244' fill='url(#down)' fill-opacity='.3'/>");
                for (int slat = 20; slat < 250; slat += 12)
                {
                    add($"<rect x='{x}' y='{slat}' width='244' height='3' fill-opacity='.7'/>");
                }
                continue;
            }
            add($"<rect x='{x}' y='8' width='244' height='232' fill='url(#down)' fill-opacity='{light}'/>");
            addGoods(add, chance, x);
            // Comes after the goods on purpose: the black post at x + 168 hides whatever runs over
            // the edge of the window.
            add($"<rect x='{x + 168}' y='8' width='5' height='232'/><rect x='{x + 176}' y='30' width='62' height='210' fill-opacity='.45'/><circle cx='{x + 184}' cy='140' r='4' fill='#fff'/>");
        }
    });

    /// <param name="draw">Adds parts of the drawing one after the other.</param>
    private static Texture Draw(string name, int width, int height, Action<Action<FormattableString>, RandomSource> draw)
    {
        var svg = new System.Text.StringBuilder();
        svg.Append(CultureInfo.InvariantCulture, $"<svg xmlns='http://www.w3.org/2000/svg' width='{width}' height='{height}'>");
        svg.Append("<defs><linearGradient id='down' x2='0' y2='1'><stop stop-color='#fff'/><stop offset='1' stop-color='#fff' stop-opacity='.35'/></linearGradient></defs>");
        // Black by default, this is the wall itself; parts left bare or painted black give no
        // light.
        svg.Append("<rect width='100%' height='100%'/>");
        // Parts arrive as FormattableString and become text here with the invariant culture; a
        // culture with a decimal comma would write 0.35 as 0,35 and spoil the SVG. A new random
        // source with the same number for each picture keeps a change in one from shifting the
        // draws of another.
        draw(part => svg.Append(part.ToString(CultureInfo.InvariantCulture)), new(5));
        var texture = Texture.FromSvg(svg.Append("</svg>").ToString(), name);
        // Needed by fronts that ask for more than the picture's width, such as a long hall that
        // starts at one of the last bays.
        texture.Wrap = TextureWrap.Repeat;
        texture.HasMipmaps = true;
        return texture;
    }
}
