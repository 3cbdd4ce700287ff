using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>A stretch of the track being built: its solid things, its lights and its walls with pictures of lights.</summary>
internal sealed class Stretch(int number, float length, GlobalMaterials materials)
{
    private readonly Dictionary<Material, MeshBuilder> builders = [];

    public float Length { get; } = length;

    /// <summary>Place of the finish line, from where the stretch begins.</summary>
    public float Finish { get; init; }

    /// <summary>The same stretch looks the same each time.</summary>
    public RandomSource Chance { get; } = new(number * 7919 + 17);

    /// <param name="gloss">0 is rough, 1 a mirror.</param>
    /// <param name="glow">Light of its own, in parts of its colour.</param>
    public void AddBox(Vector3 low, Vector3 high, ByteColor color, float gloss = 0.1f, float glow = 0) =>
        AddSolid(Matrix4x4.Identity, color, gloss, builder => builder.AddBox(Vector3.Min(low, high), Vector3.Max(low, high)), glow);

    public void AddLight(Vector3 low, Vector3 high, Color color, float strength = 3) =>
        AddLit(Matrix4x4.Identity, color, strength, builder => builder.AddBox(Vector3.Min(low, high), Vector3.Max(low, high)));

    /// <summary>Lets a shape be added with a placement and a colour of its own.</summary>
    public void AddSolid(Matrix4x4 placement, ByteColor color, float gloss, Action<MeshBuilder> add, float glow = 0) =>
        Add(materials.Solid, placement, color, new(gloss, glow), add);

    public void AddLit(Matrix4x4 placement, Color color, float strength, Action<MeshBuilder> add) =>
        Add(materials.Light, placement, ToBytes(color), new(strength, 0), add);

    /// <summary>A round thing that stands on the ground, from pairs of radius and height.</summary>
    public void AddUpright(Vector3 foot, ByteColor color, float gloss, (float Radius, float Height)[] profile, int segments, float glow = 0) =>
        AddSolid(Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(foot), color, gloss, builder =>
            builder.AddLathe(profile, segments), glow);

    /// <summary>A house of which the side at the road and the ends show windows.</summary>
    /// <param name="road">x of the side at the road; the house goes on away from the road.</param>
    public void AddHouse(float road, float depth, float from, float to, float height, ByteColor wall)
    {
        float side = MathF.Sign(road), far = road + side * depth;
        var shift = new Vector2(Chance.Range(0, 32) / 32f, Chance.Range(0, 32) / 32f);
        AddRepeating(HouseFronts.Windows, new(road, 0, side > 0 ? to : from), new(road, 0, side > 0 ? from : to), height, shift, wall);
        AddRepeating(HouseFronts.Windows, new(MathF.Min(road, far), 0, from), new(MathF.Max(road, far), 0, from), height, shift, wall);
        AddRepeating(HouseFronts.Windows, new(MathF.Max(road, far), 0, to), new(MathF.Min(road, far), 0, to), height, shift, wall);
    }

    /// <summary>A wall along the road with one picture on it.</summary>
    /// <param name="picture">The texture, and the part of its width from the left to the right edge of the wall.</param>
    public void AddFront((Texture Texture, float Left, float Right) picture, float road, float from, float to, float low, float high, ByteColor hue)
    {
        bool isRight = road > 0;
        AddWall(
            picture.Texture, new(road, low, isRight ? to : from), new(road, low, isRight ? from : to), high - low,
            new(picture.Left, 0), new(picture.Right, 1), hue);
    }

    /// <summary>An upright wall with a picture on it, clockwise as seen from its front.</summary>
    /// <param name="topLeft">The places in the texture of the wall's upper left and lower right corner.</param>
    public void AddWall(Texture picture, Vector3 left, Vector3 right, float height, Vector2 topLeft, Vector2 lowerRight, ByteColor hue)
    {
        var builder = BuilderOf(materials.FrontOf(picture));
        builder.Color = hue;
        var normal = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, right - left));
        var top = new Vector3(0, height, 0);
        int a = builder.AddPoint(left, normal, topLeft with { Y = lowerRight.Y });
        int b = builder.AddPoint(left + top, normal, topLeft);
        int c = builder.AddPoint(right + top, normal, lowerRight with { Y = topLeft.Y });
        int d = builder.AddPoint(right, normal, lowerRight);
        builder.AddTriangle(a, b, c);
        builder.AddTriangle(a, c, d);
    }

    public void AddTo(Transform parent)
    {
        foreach (var (material, builder) in builders)
        {
            new SceneObject(material.Name, parent).AddComponent(new MeshRenderer { Mesh = builder.Build(material.Name), SharedMaterial = material });
        }
    }

    public static ByteColor ToBytes(Color color) => new((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255));

    private void AddRepeating(Texture picture, Vector3 left, Vector3 right, float height, Vector2 shift, ByteColor hue) =>
        AddWall(picture, left, right, height, shift, shift + new Vector2(Vector3.Distance(left, right), height) / HouseFronts.MetresAcross, hue);

    private void Add(Material material, Matrix4x4 placement, ByteColor color, Vector2 values, Action<MeshBuilder> add)
    {
        var builder = BuilderOf(material);
        (builder.Color, builder.TexturePoint, builder.Placement) = (color, values, placement);
        add(builder);
        builder.Placement = Matrix4x4.Identity;
    }

    private MeshBuilder BuilderOf(Material material)
    {
        if (!builders.TryGetValue(material, out var builder))
        {
            builder = new();
            builders[material] = builder;
        }
        return builder;
    }
}
