/*
 * Offers body kits as loadable templates and builds their pieces to the measure of a car.
 * RegisterTemplates adds a source that answers a kit's path with a template; the object it makes
 * carries the choice of pieces but no mesh until Fit is called with a design. Fit gathers the
 * chosen pieces in two builders, one dark and one painted, and hangs the finished meshes under
 * this component's transform. The pieces of a builder share its Placement, so each method here
 * that sets it puts it back to identity, or the next piece would land in the wrong spot.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>A set of body parts for any car; it takes its measure from the car on which it is put.</summary>
public sealed class CarModelPartGroup : Component
{
    private const string Folder = "PartGroups/";

    private static readonly ByteColor Carbon = new(16, 17, 20);
    private static readonly Material Dark = new(Shader.Solid, "Body kit");

    /// <summary>
    /// The keys are what follows the folder in a resource path. A kit without flags is still a
    /// valid one: it loads, and Fit then makes no objects for it.
    /// </summary>
    private static readonly Dictionary<string, BodyParts> Kits = new()
    {
        ["kit_stock"] = BodyParts.None,
        ["kit_street"] = BodyParts.Lip | BodyParts.Skirts | BodyParts.Ducktail,
        ["kit_track"] = BodyParts.Lip | BodyParts.Skirts | BodyParts.Wing | BodyParts.Canards,
        ["kit_wide"] = BodyParts.Lip | BodyParts.Skirts | BodyParts.Wing | BodyParts.Canards | BodyParts.Arches,
    };

    private readonly BodyParts parts;

    private CarModelPartGroup(BodyParts parts) => this.parts = parts;

    public static IEnumerable<string> Names => Kits.Keys;

    /// <summary>The single pieces of a kit.</summary>
    [Flags]
    private enum BodyParts
    {
        /// <summary>
        /// Each piece has a bit of its own, so that kits can join them with | and Add can test them
        /// singly. A further piece needs an unused power of two, such as 64.
        /// </summary>
        None = 0,
        Lip = 1,
        Skirts = 2,
        Ducktail = 4,
        Wing = 8,
        Arches = 16,
        Canards = 32,
    }

    /// <summary>
    /// Gives null for a path outside the folder or with an unknown kit, and compares case by case.
    /// "PartGroups/kit_track" leads to the flags of kit_track, which the inner delegate keeps for
    /// each object made later.
    /// </summary>
    public static void RegisterTemplates() => GameEngine.Resources.AddSource(path =>
        path.StartsWith(Folder, StringComparison.Ordinal) && Kits.TryGetValue(path[Folder.Length..], out var parts)
            ? () => new Template(path[Folder.Length..], () =>
            {
                var kit = new SceneObject("Body kit");
                kit.AddComponent(new CarModelPartGroup(parts));
                return kit;
            })
            : null);

    /// <summary>Makes the parts for a car; what swells out of the body has the body's paint.</summary>
    public void Fit(CarDesign design, Material paint)
    {
        var shape = design.Shape;
        var (dark, painted) = (new MeshBuilder { Color = Carbon, TexturePoint = new Vector2(0.5f, 0) }, new MeshBuilder { TexturePoint = PaintedPart.Plain });
        Add(BodyParts.Lip, () => CarFittings.AddLip(dark, shape, reach: 0.06f));
        Add(BodyParts.Skirts, () => AddSkirts(dark, shape));
        Add(BodyParts.Canards, () => AddCanards(dark, shape));
        // A car whose style brings its own wing gets neither ducktail nor wing from the kit: there
        // kit_track comes down to lip, skirts and canards.
        if (!design.Style.HasWing)
        {
            Add(BodyParts.Ducktail, () => AddDucktail(dark, shape));
            Add(BodyParts.Wing, () => CarFittings.AddWing(dark, shape, rise: 0.24f));
        }
        Add(BodyParts.Arches, () => AddArches(painted, shape));
        Show("Dark parts", dark, Dark);
        Show("Painted parts", painted, paint);
    }

    private void Add(BodyParts part, Action build)
    {
        if (parts.HasFlag(part))
        {
            build();
        }
    }

    private void Show(string name, MeshBuilder builder, Material material)
    {
        if (builder.PointCount > 0)
        {
            // Fit adds children and removes none, so a second call on the same component would
            // double the parts.
            new SceneObject(name, Transform).AddComponent(new MeshRenderer { Mesh = builder.Build(name), SharedMaterial = material });
        }
    }

    /// <summary>Small blades on the corners of the nose, which press it down.</summary>
    private static void AddCanards(MeshBuilder builder, CarShape shape)
    {
        for (int blade = 0; blade < 4; blade++)
        {
            // The parity of the index picks the side and its half, in whole numbers, the level:
            // blades 0 and 1 sit low on the left and right, 2 and 3 sit 0.11 higher.
            int side = blade % 2 == 0 ? -1 : 1;
            builder.Placement = Matrix4x4.CreateRotationX(-0.3f)
                * Matrix4x4.CreateTranslation(side * (shape.HalfWidth - 0.03f), shape.Ride + 0.16f + (blade / 2 * 0.11f), shape.ZAt(0.07f));
            builder.AddBox(new(-0.07f, -0.006f, -0.13f), new(0.07f, 0.006f, 0.12f));
        }
        builder.Placement = Matrix4x4.Identity;
    }

    private static void AddSkirts(MeshBuilder builder, CarShape shape)
    {
        float front = shape.AxleZ(true) - shape.ArchRadius - 0.06f, rear = shape.AxleZ(false) + shape.ArchRadius + 0.06f;
        for (int side = -1; side <= 1; side += 2)
        {
            // On the left the outer edge has the smaller x, so Min and Max put the corners in
            // order. With a door at 0.8, inner is -0.6 and outer -0.81.
            float door = shape.HalfWidth - shape.Flare - shape.Line.Waist, inner = side * (door - 0.2f), outer = side * (door + 0.01f);
            builder.AddBox(new(MathF.Min(inner, outer), shape.Ride - 0.015f, rear), new(MathF.Max(inner, outer), shape.Ride + 0.085f, front));
        }
    }

    private static void AddDucktail(MeshBuilder builder, CarShape shape)
    {
        float half = shape.HalfWidth - 0.16f;
        // The turn comes before the shift, so the blade tilts about its own middle; its rear edge
        // rises and its front edge dips.
        builder.Placement = Matrix4x4.CreateRotationX(0.32f) * Matrix4x4.CreateTranslation(0, shape.Deck + 0.035f, shape.ZAt(0.975f));
        builder.AddBox(new(-half, -0.015f, -0.11f), new(half, 0.012f, 0.11f));
        builder.Placement = Matrix4x4.Identity;
    }

    private static void AddArches(MeshBuilder builder, CarShape shape)
    {
        const int Segments = 24;
        const float Width = 0.085f, Swell = 0.055f;
        foreach (bool isFront in new[] { true, false })
        {
            var rows = new Vector3[Segments + 1][];
            for (int i = 0; i <= Segments; i++)
            {
                // Sweeps a half circle over the wheel in steps of 7.5 degrees: i = 0 lies in front
                // of the axle, 12 straight above it and 24 behind it. Each row is the arch's
                // cross-section at that angle, from the inner edge over the swell back into the
                // body.
                var (sin, cos) = MathF.SinCos(MathF.PI * i / Segments);
                float inner = shape.ArchRadius + 0.004f, outer = inner + Width;
                rows[i] =
                [
                    At(shape.HalfWidth - 0.06f, inner), At(shape.HalfWidth + Swell, inner), At(shape.HalfWidth + Swell * 0.85f, inner + 0.03f),
                    At(shape.HalfWidth - 0.03f, outer),
                ];

                Vector3 At(float x, float radius) => new(x, shape.WheelRadius + sin * radius, shape.AxleZ(isFront) + cos * radius);
            }
            for (int side = -1; side <= 1; side += 2)
            {
                // The rows describe the right side; a scale of -1 in x mirrors them for the left.
                builder.Placement = Matrix4x4.CreateScale(side, 1, 1);
                builder.AddSurface(rows);
            }
        }
        builder.Placement = Matrix4x4.Identity;
    }
}
