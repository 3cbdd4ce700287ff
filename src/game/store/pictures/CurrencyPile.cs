/*
 * Turns a picture name, or a currency and a size, into vector markup on a square of 200 units.
 * Find reads the name and passes it to Draw, which picks a row of Layers, measures the pile,
 * scales it and asks one Thing for its markup at each place. Thing maps positions inside a block
 * to points of the picture and returns the faces as text. What comes later in the markup covers
 * what came before, so the order of layers, places and faces is what gives the pile its depth.
 */
using System.Globalization;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Draws what packs of currency hold: bundles of cash, bars of gold or stacks of chips, more of them the larger the pack.</summary>
public static class CurrencyPile
{
    /// <summary>
    /// Must equal the number of rows in Layers, because a clamped size less one is the index there.
    /// </summary>
    private const int Largest = 6;
    private const float Size = 200;

    /// <summary>How many things lie in each layer, from the ground up, for a pile of each size.</summary>
    private static readonly int[][] Layers = [[1], [2], [2, 1], [3, 1], [3, 2], [3, 2, 1]];

    // Where the long side, the short side and the height of a thing lead in the picture.
    private static readonly Vector2 Along = new(0.9f, 0.34f);
    /// <summary>
    /// The picture's y grows downward, so a negative y leads up: things further across lie higher
    /// and behind.
    /// </summary>
    private static readonly Vector2 Across = new(0.72f, -0.36f);
    private static readonly Vector2 Up = new(0, -1);

    /// <summary>The pile of a name such as "gold_3"; none for an unknown name.</summary>
    public static Sprite? Find(string picId)
    {
        var parts = picId.Split('_');
        // The index is cast to CurrencyType, so the order of these words must follow the values of
        // that enum.
        var type = Array.IndexOf(["cash", "gold", "chips"], parts[0]);
        // "gold_3" gives size 3 and "gold_9" is clamped to 6 in Draw, while "gold", "gold_x" and
        // "gold_3_1" give null.
        return type >= 0 && parts.Length == 2 && int.TryParse(parts[1], CultureInfo.InvariantCulture, out var size)
            ? Draw((CurrencyType)type, size)
            : null;
    }

    /// <param name="size">From 1 for the smallest to 6.</param>
    public static Sprite Draw(CurrencyType type, int size)
    {
        // Clamped before the name is made, so sizes 6 and 9 share one name and one drawing.
        size = Math.Clamp(size, 1, Largest);
        return Art.Drawing($"currency pile {type} {size}", Size, Size, () =>
        {
            var thing = new Thing(type);
            var layers = Layers[size - 1];
            // A vector of which only X is used. One bundle of cash is 78 * 0.9 + 45 * 0.72 = 102.6
            // wide.
            var width = (thing.Length * Along) + (layers[0] * thing.Pitch * Across);
            // Across.Y is negative, so subtracting it adds to the height. One bundle of cash gives
            // 26.5 + 16.2 + 20 = 62.7.
            var height = thing.Length * Along.Y - (layers[0] * thing.Pitch * Across.Y) + (layers.Length * thing.Height);
            // The longer side becomes 117 units at size 1 and 172 at size 6, which leaves a margin
            // within the 200. One bundle of cash is scaled by 117 / 102.6, about 1.14.
            var scale = (106 + (11 * size)) / MathF.Max(width.X, height);
            // The left corner of the first thing on the ground, with the pile centred on the
            // origin. Its near end lies Length * Along.Y lower, which is just the lower edge of
            // the pile.
            var corner = new Vector2(-width.X / 2, (height / 2) - (thing.Length * Along.Y));
            return $"""
                <defs><radialGradient id="g"><stop offset=".3" stop-color="{Art.Hex(type.Color())}" stop-opacity=".3"/>
                  <stop offset="1" stop-color="{Art.Hex(type.Color())}" stop-opacity="0"/></radialGradient></defs>
                <g transform="translate(100 100) scale({scale})">
                <ellipse cx="0" cy="{(height / 2) - 8}" rx="{width.X * 0.57f}" ry="24" fill="url(#g)"/>
                {string.Concat(layers.SelectMany((count, layer) => Enumerable.Range(0, count).Reverse().Select(place =>
                    thing.Draw(corner + ((place + (layer * 0.5f)) * thing.Pitch * Across) + (layer * thing.Height * Up)))))}
                </g>
                """;
        });
    }

    /// <summary>One bundle, bar or stack; all are blocks whose faces differ.</summary>
    private sealed class Thing(CurrencyType type)
    {
        private readonly Color color = type.Color();

        /// <summary>
        /// Chips take 40 by 40, a square footprint with the stack in its middle.
        /// </summary>
        public float Length => type == CurrencyType.Versus ? 40 : 78;

        /// <summary>
        /// The 5 is the gap between neighbours, so bars stand 37 apart and the others 45.
        /// </summary>
        public float Pitch => Width + 5;

        public float Height => type == CurrencyType.Cash ? 20 : type == CurrencyType.Premium ? 22 : 34;

        private float Width => type == CurrencyType.Premium ? 32 : 40;

        /// <summary>Bars are narrower at their top.</summary>
        private float Taper => type == CurrencyType.Premium ? 5 : 0;

        public string Draw(Vector2 corner)
        {
            // Takes shares from 0 to 1 of length, width and height. The inset grows with height
            // and is taken from both ends: the top of a bar runs from 5 to 73 along its 78, and
            // from 5 to 27 across its 32.
            Vector2 At(float along, float across, float up)
            {
                var inset = Taper * up;
                return corner + ((inset + (along * (Length - (2 * inset)))) * Along) + ((inset + (across * (Width - (2 * inset)))) * Across) + (up * Height * Up);
            }

            // Round chips have no block faces, so only the middle of the footprint is passed on.
            if (type == CurrencyType.Versus)
            {
                return DrawChips(At(0.5f, 0.5f, 0));
            }
            // Only the near end, the near long side and the top can be seen, so no other faces are
            // drawn. The details and bright edges follow because they lie on those faces.
            return string.Concat(
                Face(Shade(0.42f), At(1, 0, 0), At(1, 1, 0), At(1, 1, 1), At(1, 0, 1)),
                Face(Shade(0.68f), At(0, 0, 0), At(1, 0, 0), At(1, 0, 1), At(0, 0, 1)),
                Face(Shade(1), At(0, 0, 1), At(1, 0, 1), At(1, 1, 1), At(0, 1, 1)),
                type == CurrencyType.Cash ? DrawPaper(At) : DrawStamp(At),
                Line("#fff", 1.6f, 0.8f, At(0, 0, 1), At(0, 1, 1)),
                Line("#fff", 1, 0.45f, At(0, 0, 1), At(1, 0, 1)),
                Line(Art.Hex(Palette.Act), 1.6f, 0.7f, At(1, 0, 0), At(1, 1, 0)));
        }

        /// <summary>The edges of the notes, the picture on the upper one and the band that holds them.</summary>
        private string DrawPaper(Func<float, float, float, Vector2> at) => string.Concat(
        [
            .. Enumerable.Range(1, 3).Select(note => Line(Shade(0.3f), 1, 0.6f, at(0, 0, note / 4f), at(1, 0, note / 4f), at(1, 1, note / 4f))),
            Face(Shade(0.72f), at(0.1f, 0.16f, 1), at(0.9f, 0.16f, 1), at(0.9f, 0.84f, 1), at(0.1f, 0.84f, 1)),
            Face("#F3F7FA", at(0.38f, 0, 1), at(0.62f, 0, 1), at(0.62f, 1, 1), at(0.38f, 1, 1)),
            Face("#B4C0CB", at(0.38f, 0, 0), at(0.62f, 0, 0), at(0.62f, 0, 1), at(0.38f, 0, 1)),
        ]);

        /// <summary>
        /// Lies on the top face, and At narrows it along with the taper.
        /// </summary>
        private string DrawStamp(Func<float, float, float, Vector2> at) => string.Concat(
            Face(Shade(0.78f), at(0.2f, 0.25f, 1), at(0.8f, 0.25f, 1), at(0.8f, 0.75f, 1), at(0.2f, 0.75f, 1)),
            Line("#fff", 1, 0.5f, at(0.2f, 0.25f, 1), at(0.8f, 0.25f, 1)));

        private string DrawChips(Vector2 foot)
        {
            const int Chips = 4;
            // Four chips share the height of 34, so each takes 8.5. Its side is drawn 1 shorter,
            // and only the topmost chip gets the full colour on its upper face.
            var step = Height / Chips;
            return string.Concat(Enumerable.Range(0, Chips).Select(chip => $"""
                <path d="M{foot.X - 24} {foot.Y - (chip * step)}a24 12 0 0 0 48 0v{-step + 1}h-48z" fill="{Shade(0.5f)}"/>
                <path d="M{foot.X - 8} {foot.Y - (chip * step) + 11}v{-step + 1}h16v{step - 1}z" fill="#F3F7FA" opacity=".85"/>
                <ellipse cx="{foot.X}" cy="{foot.Y - ((chip + 1) * step)}" rx="24" ry="12" fill="{Shade(chip == Chips - 1 ? 1 : 0.7f)}"/>
                """)) + $"""
                <ellipse cx="{foot.X}" cy="{foot.Y - Height}" rx="15" ry="7.5" fill="none" stroke="#F3F7FA" stroke-width="2.5" stroke-dasharray="7 4"/>
                """;
        }

        /// <summary>
        /// Blends from the night colour at 0 to the currency's own at 1.
        /// </summary>
        private string Shade(float light) => Art.Hex(Color.Lerp(Palette.Night, color, light));

        private static string Face(string fill, params ReadOnlySpan<Vector2> corners) => $"""<path d="M{Join(corners)}Z" fill="{fill}"/>""";

        private static string Line(string color, float width, float opacity, params ReadOnlySpan<Vector2> points) =>
            $"""<path d="M{Join(points)}" fill="none" stroke="{color}" stroke-width="{width}" stroke-linecap="round" stroke-linejoin="round" opacity="{opacity}"/>""";

        /// <summary>
        /// Gives "x yLx y", to which the callers add the leading M; Face also closes the outline
        /// with Z, while Line leaves it open.
        /// </summary>
        private static string Join(ReadOnlySpan<Vector2> points)
        {
            var text = new List<string>();
            foreach (var point in points)
            {
                text.Add(string.Create(CultureInfo.InvariantCulture, $"{point.X:0.#} {point.Y:0.#}"));
            }
            return string.Join('L', text);
        }
    }
}
