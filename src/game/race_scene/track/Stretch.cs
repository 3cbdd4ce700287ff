using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.RaceScene.Track;

/// <summary>A stretch of the track being built: its solid things, its lights and its house fronts.</summary>
internal sealed class Stretch(int number, float length)
{
    private readonly MeshBuilder solids = new(), lights = new(), fronts = new(), shops = new();

    public float Length { get; } = length;

    /// <summary>The same stretch looks the same each time.</summary>
    public RandomSource Chance { get; } = new(number * 7919 + 17);

    /// <param name="gloss">0 is rough, 1 a mirror.</param>
    public void AddBox(Vector3 low, Vector3 high, ByteColor color, float gloss = 0.1f)
    {
        (solids.Color, solids.TexturePoint) = (color, new(gloss, 0));
        solids.AddBox(Vector3.Min(low, high), Vector3.Max(low, high));
    }

    public void AddLight(Vector3 low, Vector3 high, Color color, float strength = 3)
    {
        (lights.Color, lights.TexturePoint) = (ToBytes(color), new(strength, 0));
        lights.AddBox(Vector3.Min(low, high), Vector3.Max(low, high));
    }

    /// <summary>Lets a shape be added with a placement and a colour of its own.</summary>
    public void AddSolid(Matrix4x4 placement, ByteColor color, float gloss, Action<MeshBuilder> add) => Add(solids, placement, color, gloss, add);

    public void AddLit(Matrix4x4 placement, Color color, float strength, Action<MeshBuilder> add) =>
        Add(lights, placement, ToBytes(color), strength, add);

    /// <summary>A house of which the side at the road and the ends show windows.</summary>
    /// <param name="road">x of the side at the road; the house goes on away from the road.</param>
    public void AddHouse(float road, float depth, float from, float to, float height, ByteColor wall)
    {
        float side = MathF.Sign(road), far = road + side * depth;
        var shift = new Vector2(Chance.Range(0, 32) / 32f, Chance.Range(0, 32) / 32f);
        fronts.Color = wall;
        // The wall at the road, clockwise as seen from there, then the end that faces the starting cars.
        Wall(fronts, new(road, 0, side > 0 ? to : from), new(road, 0, side > 0 ? from : to), height, HouseFronts.MetresAcross, shift);
        Wall(fronts, new(MathF.Min(road, far), 0, from), new(MathF.Max(road, far), 0, from), height, HouseFronts.MetresAcross, shift);
        Wall(fronts, new(MathF.Max(road, far), 0, to), new(MathF.Min(road, far), 0, to), height, HouseFronts.MetresAcross, shift);
    }

    /// <summary>Lit windows of shops along the foot of a house.</summary>
    public void AddShops(float road, float from, float to, float height, ByteColor tint)
    {
        float side = MathF.Sign(road);
        shops.Color = tint;
        var shift = new Vector2(Chance.Range(0, 8) / 8f, 0);
        Wall(shops, new(road, 0, side > 0 ? to : from), new(road, 0, side > 0 ? from : to), height, 24, shift, wholeHeight: true);
    }

    public void AddTo(Transform parent, TrackMaterials materials)
    {
        Add(parent, "Solid things", solids, materials.Solid);
        Add(parent, "Lights", lights, materials.Light);
        Add(parent, "House fronts", fronts, materials.Fronts);
        Add(parent, "Shops", shops, materials.Shops);
    }

    public static ByteColor ToBytes(Color color) => new((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255));

    private static void Wall(
        MeshBuilder builder, Vector3 left, Vector3 right, float height, float metresAcross, Vector2 shift, bool wholeHeight = false)
    {
        var normal = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, right - left));
        float across = Vector3.Distance(left, right) / metresAcross, up = wholeHeight ? 1 : height / metresAcross;
        var top = new Vector3(0, height, 0);
        int a = builder.AddPoint(left, normal, shift + new Vector2(0, up));
        int b = builder.AddPoint(left + top, normal, shift);
        int c = builder.AddPoint(right + top, normal, shift + new Vector2(across, 0));
        int d = builder.AddPoint(right, normal, shift + new Vector2(across, up));
        builder.AddTriangle(a, b, c);
        builder.AddTriangle(a, c, d);
    }

    private static void Add(MeshBuilder builder, Matrix4x4 placement, ByteColor color, float value, Action<MeshBuilder> add)
    {
        (builder.Color, builder.TexturePoint, builder.Placement) = (color, new(value, 0), placement);
        add(builder);
        builder.Placement = Matrix4x4.Identity;
    }

    private static void Add(Transform parent, string name, MeshBuilder builder, Material material)
    {
        if (builder.PointCount > 0)
        {
            new SceneObject(name, parent).AddComponent(new MeshRenderer { Mesh = builder.Build(name), SharedMaterial = material });
        }
    }
}
