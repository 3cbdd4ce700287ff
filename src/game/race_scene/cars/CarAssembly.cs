using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>A car put together from its design, standing on the ground with its middle at the origin and its nose towards z.</summary>
public sealed class CarAssembly
{
    /// <summary>How far the paint leans to both sides of a crease, too fine for the mesh.</summary>
    private const float CreaseStrength = 0.3f;
    private const float HoodStrength = 0.22f;

    private static readonly Material Metal = MakeMetal();

    private readonly CarDesign design;
    private float wheelPlace;

    public CarAssembly(CarDesign design, string name = "Car", Transform? parent = null)
    {
        this.design = design;
        Root = new(name, parent);
        BodyGroup = new("Body", Root.Transform);
        var body = new CarBody(design.Shape);
        Paint = MakePaint(design, body);
        var window = Paint.Copy();
        window.Shader = Shader.CarGlass;
        var (cabin, coarseCabin) = (body.BuildCabin(), body.BuildCabin(3));
        var (painted, bare) = CarFittings.Build(design);
        Painted =
        [
            Add("Painted body", BodyGroup, body.BuildBody(), body.BuildBody(3), Paint),
            Add("Cabin", BodyGroup, cabin, coarseCabin, Paint),
            Add("Painted fittings", BodyGroup, painted, painted, Paint),
        ];
        Glass = Add("Glass", BodyGroup, cabin, coarseCabin, window);
        var underside = CarUnderside.Build(design.Shape, body);
        Add("Underside", BodyGroup, underside, underside, Metal);
        Add("Fittings", BodyGroup, bare, bare, Metal);
        AddWheels();
        Root.AddComponent(new RoadShadow { HalfSize = new(design.Shape.HalfWidth - 0.2f, design.Shape.Length / 2 - 0.35f) });
    }

    public SceneObject Root { get; }

    /// <summary>What tilts and bobs above the wheels.</summary>
    public SceneObject BodyGroup { get; }

    /// <summary>The paint that all painted parts share.</summary>
    public Material Paint { get; }

    public IReadOnlyList<MeshRenderer> Painted { get; }

    public MeshRenderer Glass { get; }

    /// <summary>Groups that steer, each holding the wheel that spins: front left and right, then rear left and right.</summary>
    public IReadOnlyList<SceneObject> WheelGroups { get; private set; } = [];

    /// <summary>Turns the front wheels by degrees; a turned wheel needs more room, which it finds further in.</summary>
    public void Steer(float degrees)
    {
        float depth = MathF.Abs(MathF.Sin(degrees * MathF.PI / 180)) * 0.36f;
        foreach (var wheel in WheelGroups.Take(2))
        {
            var place = wheel.Transform.LocalPosition;
            wheel.Transform.LocalPosition = place with { X = MathF.CopySign(wheelPlace - depth, place.X) };
            wheel.Transform.LocalEulerAngles = new(0, degrees, 0);
        }
    }

    private static Material MakeMetal()
    {
        var metal = new Material(Shader.Solid, "Car metal");
        metal.Set("_IsOfCar", 1);
        return metal;
    }

    private static Material MakePaint(CarDesign design, CarBody body)
    {
        var shape = design.Shape;
        var paint = new Material(Shader.CarPaint, "Paint") { MainTexture = CarDrawing.Draw(shape, design.Style, body) };
        paint.Set("_Wheels", new Vector4(shape.AxleZ(true), shape.AxleZ(false), shape.WheelRadius, shape.ArchRadius));
        paint.Set("_BodySize", CarCanvas.AreaOf(shape));
        float side = shape.Line.CreaseDepth > 0 ? CreaseStrength : 0;
        paint.Set("_Creases", new Vector4(body.CreaseAt(shape.AxleZ(true)), body.CreaseAt(shape.AxleZ(false)), side, HoodStrength));
        paint.Set("_Lights", new Vector4(1, 0, 0, 0));
        return paint;
    }

    private static MeshRenderer Add(string name, SceneObject parent, Mesh mesh, Mesh coarse, Material material) =>
        new SceneObject(name, parent.Transform).AddComponent(
            new MeshRenderer { Mesh = mesh, CoarseMesh = coarse, SharedMaterial = material });

    private void AddWheels()
    {
        var shape = design.Shape;
        float radius = design.IsTruck ? CarDesign.TruckWheel : shape.WheelRadius;
        float rim = design.IsTruck ? CarDesign.TruckWheel * 0.5f : shape.RimRadius;
        float halfTyre = 0.1f + (0.006f * design.Style.Tier);
        // The side falls back below its crease, and the tyres must not stand out of it.
        float aside = shape.HalfWidth - 0.025f - (shape.Line.CreaseDepth * 0.4f) - halfTyre;
        if (design.IsTruck)
        {
            float height = CarDesign.TruckWheel * 1.25f;
            BodyGroup.Transform.LocalPosition = new(0, height, 0);
            (aside, halfTyre) = (aside + 0.42f, 0.3f);
            var frame = CarUnderside.BuildTruckFrame(shape, radius, height);
            Add("Frame", Root, frame, frame, Metal);
        }
        wheelPlace = aside;
        var wheel = CarWheel.Build(radius, rim, design.Style.Rim, halfTyre);
        var coarse = CarWheel.Build(radius, rim, design.Style.Rim, halfTyre, detail: 3);
        var groups = new SceneObject[4];
        for (int i = 0; i < groups.Length; i++)
        {
            bool isRight = i % 2 == 1;
            groups[i] = new SceneObject(isRight ? "Right wheel" : "Left wheel", Root.Transform);
            groups[i].Transform.LocalPosition = new(isRight ? aside : -aside, radius, shape.AxleZ(i < 2));
            var turned = new SceneObject("Side", groups[i].Transform);
            turned.Transform.LocalEulerAngles = new(0, isRight ? 0 : 180, 0);
            Add("Wheel", turned, wheel, coarse, Metal);
        }
        WheelGroups = groups;
    }
}
