/*
 * Builds one barrel mesh and one sheet of flame pictures, and sets copies of both along the track
 * up to the finish. DrawSheet writes the sheet as SVG text when the class is first used, with
 * AddTongue adding the single flames. AddTo shares one fire material among the flames, so a single
 * AnimatedTextureUV moves them all.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Puts burning barrels beside the road, as people stand around them in winter.</summary>
internal static class FireBarrels
{
    private const int Columns = 4;
    /// <summary>
    /// The sheet is square, as many rows as columns. AddTo passes this number to the animation, and
    /// AddTongue divides a full turn by it.
    /// </summary>
    private const int Cells = Columns * Columns;
    private const float Aside = 6.9f;
    private const float Radius = 0.3f;
    private const float Height = 0.9f;

    private static readonly Material Rust = new(Shader.Solid, "Barrel");
    private static readonly Sprite Sheet = new(Texture.FromSvg(DrawSheet(), "Flames"));

    public static void AddTo(SceneObject track, float finish)
    {
        // The quarter turn about Z takes the X axis to Y, which stands the barrel upright.
        var barrel = new MeshBuilder { Color = new ByteColor(74, 44, 32), Placement = Matrix4x4.CreateRotationZ(MathF.PI / 2) };
        // The outline climbs the outer wall, crosses the rim and goes halfway down inside, so the
        // barrel looks hollow from above.
        barrel.AddLathe([(Radius, 0), (Radius, Height), (Radius * 0.9f, Height), (Radius * 0.9f, Height * 0.5f)], 14);
        var mesh = barrel.Build("Barrel");
        // One sheet plays for all of them.
        var fire = new Material(Shader.Glow, "Fire");
        var barrels = new List<SceneObject>();
        // Barrels stand at 18, 80, 142 and so on, left and right in turn. A finish of 18 or less
        // gets none.
        for (var (z, side) = (18f, -1); z < finish; z += 62, side = -side)
        {
            var place = new SceneObject("Fire barrel", track.Transform);
            place.Transform.LocalPosition = new Vector3(side * Aside, 0, z);
            place.AddComponent(new MeshRenderer { Mesh = mesh, SharedMaterial = Rust });
            barrels.Add(place);
            var flame = new SceneObject("Flame", place.Transform);
            flame.Transform.LocalPosition = new Vector3(0, Height + 0.42f, 0);
            flame.AddComponent(new SpriteRenderer(Sheet) { Size = new Vector2(0.75f, 1.05f), SharedMaterial = fire });
            // True for the first barrel only, at 18. A second animation would move the same
            // material and disturb the first. At 14 cells a second a round of 16 takes about 1.14
            // seconds.
            if (z < 20)
            {
                flame.AddComponent(new AnimatedTextureUV { totalCells = Cells, fps = 14, loop = true, playOnAwake = true });
            }
        }
        track.AddComponent(new MeshCollector { go = [new(barrels)] });
    }

    private static string DrawSheet()
    {
        const int Width = 64, Tall = 90;
        var svg = new StringBuilder();
        // The invariant culture keeps decimal points in the numbers; a decimal comma would spoil
        // the path data.
        svg.Append(CultureInfo.InvariantCulture, $"<svg xmlns='http://www.w3.org/2000/svg' width='{Width * Columns}' height='{Tall * Columns}'>");
        for (var cell = 0; cell < Cells; cell++)
        {
            // Row by row from the upper left, the order in which SetFrame reads: cell 5 begins at
            // (64, 90).
            var (x, y) = (cell % Columns * Width, cell / Columns * Tall);
            svg.Append(CultureInfo.InvariantCulture, $"<g transform='translate({x} {y})'>");
            // Later tongues cover earlier ones, so the small pale one comes last. The added phases
            // keep the four from swaying in step.
            AddTongue(svg, cell, 32, 21, 66, "#ff4a10", 0.35f);
            AddTongue(svg, cell + 5, 24, 11, 44, "#ff8a1e", 0.4f);
            AddTongue(svg, cell + 10, 39, 12, 50, "#ff8a1e", 0.4f);
            AddTongue(svg, cell + 3, 32, 8, 32, "#ffe08a", 0.5f);
            svg.Append("</g>");
        }
        return svg.Append("</svg>").ToString();
    }

    /// <summary>A flame whose tip sways once round in all cells of the sheet.</summary>
    private static void AddTongue(StringBuilder svg, int phase, float x, float halfWidth, float height, string color, float strength)
    {
        // Phases beyond the last cell wrap round, 25 being the same as 9, so the last cell leads
        // into the first without a jump.
        var (sin, cos) = MathF.SinCos(phase * MathF.Tau / Cells);
        const float Foot = 86;
        // The widest tongue has its tip at (32, 12) in phase 0 and at (43.55, 20) in phase 4.
        float tipX = x + (sin * halfWidth * 0.55f), tipY = Foot - height - (cos * 8), waist = Foot - (height * 0.4f);
        svg.Append(
            CultureInfo.InvariantCulture,
            $"<path fill='{color}' fill-opacity='{strength}' d='M{x} {Foot}C{x - halfWidth} {Foot} {x - halfWidth - (cos * 3)} {waist} {tipX} {tipY}C{x + halfWidth - (cos * 3)} {waist} {x + halfWidth} {Foot} {x} {Foot}Z'/>");
    }
}
