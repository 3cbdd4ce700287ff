/*
 * Builds two meshes for a car, one that takes its paint and one with colours of its own. Build
 * creates an instance, lets the tier, the tail and the style choose which Add methods run, and
 * then closes both mesh builders. Colour, texture point and placement are state of the builders
 * and hold for whatever is added next, so each part of the bare mesh is preceded by its colour,
 * and methods that move a placement set it back to identity. AddLip and AddWing take a builder
 * from outside and use the state it is in. Positive z points to the nose.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Makes what is screwed to a car's body: mirrors, bumpers, exhausts, a splitter and wings.</summary>
internal sealed class CarFittings
{
    private static readonly ByteColor Black = new(20, 22, 26), Steel = new(134, 130, 124), MirrorGlass = new(70, 76, 84);

    private readonly CarShape shape;
    private readonly CarStyle style;

    /// <summary>Parts in the car's paint.</summary>
    private readonly MeshBuilder painted = new() { TexturePoint = PaintedPart.Plain };

    /// <summary>
    /// Parts in fixed colours, which Paint has to choose before the shapes are added.
    /// </summary>
    private readonly MeshBuilder bare = new();

    private CarFittings(CarShape shape, CarStyle style) => (this.shape, this.style) = (shape, style);

    public static (Mesh Painted, Mesh Bare) Build(CarDesign design)
    {
        var (shape, style) = design;
        var fittings = new CarFittings(shape, style);
        fittings.AddMirrors();
        fittings.AddExhausts(design.ExhaustEnds);
        if (style.Tier == 1)
        {
            fittings.AddBumper(front: true);
            fittings.AddBumper(front: false);
        }
        if (style.Tier >= 4)
        {
            fittings.AddSplitter();
        }
        fittings.AddSpoiler();
        if (style.HasLightBar)
        {
            fittings.AddLightBar();
        }
        return (fittings.painted.Build("Painted fittings"), fittings.bare.Build("Fittings"));
    }

    /// <summary>
    /// Applies to what is added to the bare mesh from now on, not to what it already holds. Gloss
    /// travels as the first texture coordinate.
    /// </summary>
    private void Paint(ByteColor color, float gloss) => (bare.Color, bare.TexturePoint) = (color, new(gloss, 0));

    /// <summary>Flat wedges on the doors, each on a black foot.</summary>
    private void AddMirrors()
    {
        const float HalfWide = 0.1f, HalfHigh = 0.056f;
        // The mirrors sit just behind the foot of the windscreen, at the height the body's top
        // line has there.
        float z = shape.ZAt(shape.ScreenStart + 0.06f), belt = shape.TopLine().Evaluate(z);
        for (int side = -1; side <= 1; side += 2)
        {
            // The doors of round cars fall away earlier.
            var middle = new Vector3(side * (shape.HalfWidth + 0.05f - (0.045f * shape.Roundness)), belt + 0.012f, z);
            // Lower and further back towards its outer end.
            Vector3[] Ring(float depth, float size)
            {
                // The last point repeats the first after a full turn, which closes the ring.
                var ring = new Vector3[25];
                for (int i = 0; i < ring.Length; i++)
                {
                    // Starts at the lowest point and runs the same way round for both sides; only
                    // the slant below is mirrored, through outwards.
                    var (sin, cos) = MathF.SinCos((-i * MathF.Tau / (ring.Length - 1)) - (MathF.PI / 2));
                    // The power makes the oval fuller at its corners: 0.707 becomes about 0.81. It
                    // is taken of the absolute value and the sign put back, because a fractional
                    // power of a negative number is NaN.
                    float x = MathF.CopySign(MathF.Pow(MathF.Abs(cos), 0.6f), cos) * size, outwards = side * x;
                    // The factor falls towards 0.8 at the outer end and grows towards 1.2 at the
                    // door.
                    float y = MathF.CopySign(MathF.Pow(MathF.Abs(sin), 0.6f), sin) * size * (1 - (0.2f * outwards));
                    ring[i] = middle + new Vector3(x * HalfWide, y * HalfHigh, depth - (0.022f * outwards));
                }
                return ring;
            }
            // Size 0 draws the first ring together into a tip, which closes the shell in front. It
            // stays open behind, where the black rim starts on its last ring and the glass fills
            // the rest.
            painted.AddSurface([Ring(0.05f, 0), Ring(0.048f, 0.45f), Ring(0.04f, 0.75f), Ring(0.024f, 0.93f), Ring(0, 1), Ring(-0.03f, 0.98f)]);
            Paint(Black, 0.3f);
            bare.AddSurface([Ring(-0.03f, 0.98f), Ring(-0.034f, 0.88f)]);
            Paint(MirrorGlass, 0.9f);
            bare.AddSurface([Ring(-0.03f, 0.88f), Ring(-0.03f, 0)]);
            Paint(Black, 0);
            // On the left side the outer value is the smaller one, so the box sorts them: with
            // HalfWidth 0.9 they are -0.7 and -0.895.
            float inner = side * (shape.HalfWidth - 0.2f), outer = side * (shape.HalfWidth - 0.005f);
            // It reaches up behind the mirror, or the one beyond the hood would float.
            bare.AddBox(new(MathF.Min(inner, outer), belt - 0.08f, z - 0.02f), new(MathF.Max(inner, outer), belt + 0.005f, z + 0.025f));
        }
    }

    /// <summary>A pressed steel bar that follows the bow of the nose or the tail.</summary>
    private void AddBumper(bool front)
    {
        const int Plates = 12;
        Paint(Steel, 0.72f);
        float y = shape.Ride + 0.2f, half = shape.HalfWidth - 0.03f;
        // Rake is taken at the bar's own height, so the bar keeps its 4.5 cm distance from a
        // leaning nose or tail.
        float end = shape.Length / 2 + 0.045f - shape.Rake(front, y);
        var rows = new Vector3[Plates + 1][];
        for (int plate = 0; plate <= Plates; plate++)
        {
            // Zero except in the last 12 cm of each side. There the bar bends back with the square
            // of the distance, at the very end by 0.12 * 0.12 * 7, about 0.1 m.
            float x = half * (1 - (2f * plate / Plates)), corner = MathF.Max(MathF.Abs(x) - half + 0.12f, 0);
            float z = end - shape.Bow(front, x) - (corner * corner * 7);
            rows[plate] = [new(x, y - 0.055f, z - 0.035f), new(x, y - 0.04f, z), new(x, y + 0.03f, z + 0.004f), new(x, y + 0.05f, z - 0.012f), new(x, y + 0.05f, z - 0.09f)];
        }
        // The rear bar is shaped as if it were in front, though with the tail's bow and rake, and
        // is then turned half around. The placement must be set before the surface is added.
        if (!front)
        {
            bare.Placement = Matrix4x4.CreateRotationY(MathF.PI);
        }
        bare.AddSurface(rows);
        bare.Placement = Matrix4x4.Identity;
    }

    private void AddExhausts(IEnumerable<Vector3> ends)
    {
        // From 3.5 cm at tier 1 to 5.5 cm at tier 5. No ends means no pipes.
        float radius = 0.03f + 0.005f * style.Tier;
        foreach (var end in ends)
        {
            // Seen from behind: a bright pipe in a dark opening.
            bare.Placement = Matrix4x4.CreateRotationY(MathF.PI / 2) * Matrix4x4.CreateTranslation(end);
            Paint(Black, 0.1f);
            bare.AddLathe([(radius * 1.3f, -0.35f), (radius * 1.3f, -0.012f), (radius, -0.012f)], 18);
            Paint(Steel, 0.85f);
            bare.AddLathe([(radius, -0.3f), (radius, 0), (radius * 0.8f, 0), (radius * 0.76f, -0.1f)], 18);
            Paint(Black, 0);
            // A black disc 10 cm inside closes the pipe, so one cannot look through it.
            bare.AddLathe([(radius * 0.76f, -0.1f), (0.001f, -0.1f)], 18);
        }
        bare.Placement = Matrix4x4.Identity;
    }

    private void AddSplitter()
    {
        Paint(Black, 0.1f);
        AddLip(bare, shape, reach: 0.03f);
    }

    /// <summary>A thin blade under the nose that follows its bow.</summary>
    /// <param name="reach">How far it stands out.</param>
    public static void AddLip(MeshBuilder builder, CarShape shape, float reach)
    {
        // Does not choose a colour: the caller sets it on the builder first, as AddSplitter does.
        const int Pieces = 10;
        // The nose rises towards its tip.
        float low = shape.Ride + 0.065f, half = shape.HalfWidth - 0.08f, end = shape.ZAt(0) + reach - shape.Rake(front: true, low);
        var rows = new Vector3[Pieces + 1][];
        for (int piece = 0; piece <= Pieces; piece++)
        {
            float x = half * (1 - (2f * piece / Pieces)), z = end - shape.Bow(front: true, x);
            rows[piece] = [new(x, low - 0.012f, z - 0.3f), new(x, low - 0.012f, z), new(x, low + 0.006f, z), new(x, low + 0.012f, z - 0.3f)];
        }
        builder.AddSurface(rows);
    }

    private void AddSpoiler()
    {
        // The first match wins. A wing goes on any tail; without one, a hatch from tier 2 gets a
        // roof blade and a fast or notched tail of tier 2 or 3 a ducktail. Other cars get nothing.
        if (style.HasWing)
        {
            // In the paint of a white car it would be the brightest thing from the front.
            Paint(Black, 0.35f);
            // The wing stands higher with the tier: 0.09 m at tier 2, 0.195 m at tier 5.
            AddWing(bare, shape, rise: 0.09f + (0.035f * (style.Tier - 2)));
        }
        else if (style.Tier >= 2 && shape.Tail == CarTail.Hatch)
        {
            // Prolongs the roof over the rear window.
            float half = shape.HalfWidth - 0.34f, z = shape.ZAt(shape.RoofTo + 0.03f);
            // Tilts the blade around its own middle before moving it to the roof's end; the rear
            // edge rises by about 1.2 cm.
            painted.Placement = Matrix4x4.CreateRotationX(0.1f) * Matrix4x4.CreateTranslation(0, shape.Height - 0.035f, z);
            painted.AddBox(new(-half, -0.02f, -0.12f), new(half, 0.012f, 0.14f));
            painted.Placement = Matrix4x4.Identity;
        }
        else if (style.Tier is 2 or 3 && shape.Tail is CarTail.Fast or CarTail.Notch)
        {
            AddDucktail();
        }
    }

    /// <summary>A lip that turns up the end of the tail.</summary>
    private void AddDucktail()
    {
        const int Pieces = 10;
        // The tail lies at negative z, so adding the rake moves the lip forward, onto the body.
        float half = shape.HalfWidth - 0.1f, end = shape.ZAt(1) + 0.05f + shape.Rake(front: false, shape.Deck), bow = 0.04f + 0.11f * shape.Roundness;
        var rows = new Vector3[Pieces + 1][];
        for (int piece = 0; piece <= Pieces; piece++)
        {
            float x = half * (1 - (2f * piece / Pieces)), z = end + (bow * x * x), y = shape.Deck - (0.06f * x * x * shape.Roundness);
            // Nearly level across the middle and gone at the ends: 4.4 cm at half the way out, 3.3
            // cm at 80 percent, 0 at the edge.
            float rise = 0.045f * (1 - MathF.Pow(MathF.Abs(x) / half, 6));
            rows[piece] = [new(x, y - 0.06f, z), new(x, y + rise - 0.008f, z - 0.025f), new(x, y + rise, z - 0.012f), new(x, y - 0.03f, z + 0.2f)];
        }
        painted.AddSurface(rows);
    }

    private void AddLightBar()
    {
        const float Half = 0.52f;
        float z = shape.ZAt((shape.RoofFrom + shape.RoofTo) / 2), y = shape.Height + 0.005f;
        Paint(Black, 0.3f);
        bare.AddBox(new(-Half, y - 0.03f, z - 0.1f), new(Half, y + 0.02f, z + 0.1f));
        // Red on the negative side and blue on the other, with 16 cm left free between them. The
        // corners are chosen by side so that the lower x comes first.
        for (int side = -1; side <= 1; side += 2)
        {
            (bare.Color, bare.TexturePoint) = (side < 0 ? new(255, 40, 36) : new(50, 110, 255), new(0.2f, 4));
            bare.AddBox(new(side < 0 ? -Half : 0.08f, y + 0.02f, z - 0.09f), new(side < 0 ? -0.08f : Half, y + 0.1f, z + 0.09f));
        }
    }

    /// <summary>A blade that is bent like a bow, between two plates and on two posts.</summary>
    /// <param name="rise">Height above the tail.</param>
    public static void AddWing(MeshBuilder builder, CarShape shape, float rise)
    {
        const int Pieces = 10;
        float z = shape.ZAt(0.945f), half = shape.HalfWidth - 0.06f;
        Vector3 At(float x, float up, float along)
        {
            // 1 in the middle and 0 at both ends, so the blade's middle is 2.5 cm higher and 3 cm
            // further forward.
            float bow = 1 - (x * x / (half * half));
            return new(x, shape.Deck + rise + up + (0.025f * bow), z + along + (0.03f * bow));
        }
        var (above, below) = (new Vector3[Pieces + 1][], new Vector3[Pieces + 1][]);
        for (int piece = 0; piece <= Pieces; piece++)
        {
            float x = half * (1 - (2f * piece / Pieces));
            above[piece] = [At(x, -0.012f, 0.15f), At(x, 0.006f, 0.135f), At(x, 0.012f, 0.04f), At(x, 0.055f, -0.13f)];
            // Begins where the upper surface ends and ends where that begins, so the two enclose
            // the blade.
            below[piece] = [At(x, 0.055f, -0.13f), At(x, 0.043f, -0.13f), At(x, -0.012f, 0.03f), At(x, -0.012f, 0.15f)];
        }
        builder.AddSurface(above);
        builder.AddSurface(below);
        for (int side = -1; side <= 1; side += 2)
        {
            float end = side * half, post = side * half * 0.6f;
            builder.AddBox(At(end, -0.085f, -0.16f) - new Vector3(0.012f, 0, 0), At(end, 0.085f, 0.16f) + new Vector3(0.012f, 0, 0));
            // The foot reaches 8 cm below the deck, while the top comes from At and so follows the
            // bow, which at 60 percent of the half width still lifts by 1.6 cm.
            builder.AddBox(new(post - 0.015f, shape.Deck - 0.08f, z - 0.05f), At(post, 0, 0.06f) + new Vector3(0.015f, 0, 0));
        }
    }
}
