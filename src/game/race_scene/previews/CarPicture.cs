using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>A place on a screen that shows a car, and nothing until it is asked for one.</summary>
public sealed class CarPicture : Element, ITinted
{
    private const float SoftEdge = 0.06f;

    /// <summary>Cars leave room around them in their pictures, which may lie over what is beside the place.</summary>
    private const float Overhang = 1.14f;

    private static readonly Material Look = CreateLook();
    private static readonly Mesh Plane = BuildPlane();

    private readonly MeshRenderer plane = new() { Mesh = Plane, SharedMaterial = Look };

    private CarPicture() => fetcher = new CarPreviewFetcher { carPreviewRenderer = plane };

    public CarPreviewFetcher fetcher { get; }

    public Color Color
    {
        get => plane.ShownMaterial.Color;
        set => plane.Material.Color = value;
    }

    public static CarPicture Create(Length width, Length height)
    {
        var picture = new SceneObject("car picture").AddComponent(new CarPicture { Width = width, Height = height });
        var place = new SceneObject("plane", picture.Transform);
        place.AddComponent(picture.plane);
        place.AddComponent(picture.fetcher);
        return picture;
    }

    /// <summary>Shows a car in the usual paint.</summary>
    public void Show(string carId) => fetcher.GenerateCarPreview(carId);

    public void Show(CarDescriptor look) => fetcher.GenerateCarPreview(look);

    protected override Vector2 MeasureContent(Vector2 room) => new(CarPreviewGenerator.UsualWidth, CarPreviewGenerator.UsualHeight);

    protected override void PlaceContent(Vector2 size, Vector2 middle)
    {
        var scale = Overhang * MathF.Min(size.X / CarPreviewGenerator.UsualWidth, size.Y / CarPreviewGenerator.UsualHeight);
        // Those that look to the left also stand right of the middle of their pictures.
        var aside = fetcher.facesRight ? 0 : CarPreviewGenerator.UsualWidth * scale * 0.04f;
        plane.Transform.LocalPosition = new Vector3(middle.X - aside, middle.Y, 0);
        plane.Transform.LocalScale = new Vector3(CarPreviewGenerator.UsualWidth * scale, CarPreviewGenerator.UsualHeight * scale, 1);
    }

    private static Material CreateLook()
    {
        // Cameras fill a texture from below, other pictures begin with their top row.
        var look = new Material(Shader.Unlit, "Car picture");
        look.SetTextureOffset("_MainTex", Vector2.UnitY);
        look.SetTextureScale("_MainTex", new Vector2(1, -1));
        return look;
    }

    /// <summary>A rectangle that fades towards its edges.</summary>
    private static Mesh BuildPlane()
    {
        ReadOnlySpan<float> steps = [0, SoftEdge, 1 - SoftEdge, 1];
        var builder = new MeshBuilder();
        for (var row = 0; row < steps.Length; row++)
        {
            for (var column = 0; column < steps.Length; column++)
            {
                builder.Color = ByteColor.White with { A = row is 0 or 3 || column is 0 or 3 ? (byte)0 : byte.MaxValue };
                builder.AddPoint(new(steps[column] - 0.5f, steps[row] - 0.5f, 0), -Vector3.UnitZ, new(steps[column], 1 - steps[row]));
            }
        }
        for (var cell = 0; cell < 9; cell++)
        {
            var (a, isTurned) = ((cell / 3 * 4) + (cell % 3), cell is 0 or 8);
            // Corner cells are cut towards the middle, so that they fade evenly.
            builder.AddTriangle(a, a + 4, isTurned ? a + 5 : a + 1);
            builder.AddTriangle(isTurned ? a : a + 4, a + 5, a + 1);
        }
        return builder.Build("Car picture");
    }
}
