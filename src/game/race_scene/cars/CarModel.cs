using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>The car as it is seen: paint, decal, neon light and body parts that the player chooses for it, and its moving parts.</summary>
public sealed class CarModel : Component
{
    private const string Folder = "Prefabs/";
    private const string PartGroupFolder = "PartGroups/";
    private const float MenuSteering = 16;
    private const float FlashTime = 0.2f;
    private const float RepaintTime = 0.5f;
    private const float LightUpTime = 0.6f;
    private const float LampFlare = 3;

    private static readonly string[] FlashingColors = ["_Color", "_SpecColor", "_DecalColor"];

    private readonly CarAssembly assembly;
    private readonly CarDesign design;
    private readonly string modelId;
    private readonly CarWheelSpin wheels;
    private readonly CarFlares flares;
    private readonly PassingLights passingLights;
    private readonly CarDriver driver;

    private SpriteRenderer? neons;
    private SpriteRenderer? plate;
    private SceneObject? currentPartGroup;
    private CarModelAnimation? animData;
    private CarEffects? effects;
    private Tween? repainting;

    /// <summary>What tilts and bobs above the wheels.</summary>
    public Transform bodyGroup => assembly.BodyGroup.Transform;

    /// <summary>The painted parts of the body.</summary>
    public IReadOnlyList<MeshRenderer> colorableRenderers => assembly.Painted;

    /// <summary>The corner points of the body.</summary>
    public IEnumerable<Vector3> extentPoints
    {
        get
        {
            var bounds = assembly.Painted[0].LocalBounds;
            var (min, max) = (bounds.Min, bounds.Max with { Y = design.Shape.Height });
            for (var corner = 0; corner < 8; corner++)
            {
                yield return new Vector3(
                    (corner & 1) == 0 ? min.X : max.X, (corner & 2) == 0 ? min.Y : max.Y, (corner & 4) == 0 ? min.Z : max.Z);
            }
        }
    }

    /// <summary>Miles per hour, for the lights that pass by in the paint.</summary>
    public float envSpeed { get; set; }

    public bool isRace { get; private set; }

    public static void RegisterTemplates() => GameEngine.Resources.AddSource(path =>
        path.StartsWith(Folder, StringComparison.Ordinal) && CarDesigns.Find(path[Folder.Length..]) is { } design
            ? () => new Template(path[Folder.Length..], () => Build(design, path[Folder.Length..]))
            : null);

    /// <summary>The model of an id, or none when there is no such model.</summary>
    public static CarModel? Spawn(string modelId) => CreationHelper.Spawn<CarModel>(Folder + GetKnown(modelId), Vector3.Zero);

    public float GetLength() => design.Shape.Length;

    public void Setup(CarDescriptor descriptor)
    {
        SetColor(CarCatalogue.GetColor(descriptor.colorId));
        SetDecal(descriptor.decalId);
        SetDecalColor(descriptor.decalColorId);
        SetNeonColor(descriptor.neonColorId);
        SetExtraPartGroup(descriptor.partGroupId);
    }

    /// <summary>Stands still with its front wheels turned towards the viewer.</summary>
    public void SetForMenu()
    {
        assembly.Steer(MenuSteering);
        driver.Hide();
        SetShaderAtributes(assembly.Paint);
    }

    public void SetColor(CarColorPreset colorPreset)
    {
        assembly.Paint.Color = colorPreset.bodyColor;
        assembly.Paint.Set("_SpecColor", colorPreset.specColor);
    }

    /// <summary>Draws a new colour over the old one, from the nose to the tail.</summary>
    public void Repaint(CarColorPreset colorPreset)
    {
        var before = assembly.Paint.Color;
        SetColor(colorPreset);
        repainting?.Kill();
        repainting = Tweens.Run(0, 1, RepaintTime, part => assembly.Paint.Set("_PaintBefore", before.WithAlpha(part))).OwnedBy(this);
    }

    /// <summary>Gives a material what the scene wants of all cars.</summary>
    public static void SetShaderAtributes(Material material) => ShaderGlobalAttributes.instance?.ApplyTo(material);

    public void SetDecal(string? decalId)
    {
        var decal = CarCatalogue.GetDecal(decalId);
        var texture = decal.GetTexture();
        if (texture == null && decal.HasTextureDefined())
        {
            Log.Warning($"{GetTag()}No texture for decal: {decalId}");
        }
        texture?.DrawAhead();
        assembly.Paint.Set("_Decal", texture);
    }

    public void SetDecalColor(int colorId) => SetDecalColor(CarCatalogue.GetDecalColor(colorId));

    public void SetDecalColor(Color color) => assembly.Paint.Set("_DecalColor", color);

    public void SetNeonColor(int colorId) => SetNeonColor(CarCatalogue.GetDecalColor(colorId));

    public void SetNeonColor(Color color) => GetNeons().Color = UnderGlow.LightOf(color);

    /// <summary>Gives the car the neon light of an opponent.</summary>
    public void SetEnemyNeonMaterial() => GetNeons().SharedMaterial = UnderGlow.EnemyLight;

    /// <summary>Puts a set of body parts on the car in place of the one before; none takes it off.</summary>
    public void SetExtraPartGroup(string? id)
    {
        currentPartGroup?.Destroy();
        currentPartGroup = null;
        if (!string.IsNullOrEmpty(id)
            && CarCatalogue.GetPartGroupForModel(modelId, id) is { } group
            && CreationHelper.SpawnLocal<CarModelPartGroup>(PartGroupFolder + group.path, assembly.BodyGroup.Transform) is { } kit)
        {
            kit.Fit(design, assembly.Paint);
            kit.Object.SetLayerInSubtree(Object.Layer);
            currentPartGroup = kit.Object;
        }
    }

    /// <summary>Shows the car's tier on its number plate.</summary>
    public void SetPlate(int tier)
    {
        plate ??= NumberPlate.Create(assembly.BodyGroup.Transform, design.Shape);
        plate.Object.Layer = Object.Layer;
        plate.Sprite = NumberPlate.Draw(tier);
    }

    /// <summary>Lets the car be driven: its lamps glow towards the player behind it, and the lights of the map pass by in its paint.</summary>
    public void SetForRace(int mapTier)
    {
        passingLights.SetMap(mapTier);
        flares.LightRear();
        wheels.AddRimBlurs();
        EnableDriver();
        effects = CarEffects.AddTo(bodyGroup, Transform, design);
        SetShaderAtributes(assembly.Paint);
        isRace = true;
    }

    public void EnableDriver() => driver.Show();

    /// <summary>The dark lamps flare up after a while, and go on shining.</summary>
    public void LightUp(double after)
    {
        SetLamps(0);
        Tweens.Run(0, 1, LightUpTime, part => SetLamps(part + (LampFlare * MathF.Sin(part * MathF.PI)))).After(after).OwnedBy(this);

        void SetLamps(float strength) => assembly.Paint.Set("_Lights", new Vector4(strength, 0, 0, 0));
    }

    public void DisableAllFlares()
    {
        flares.Disable();
        Object.GetComponent<RoadShadow>()!.Enabled = false;
    }

    public void ForceFlaresVisible()
    {
        flares.LightRear();
        flares.LightFront();
        flares.ForceVisible();
    }

    /// <summary>Turns the wheels by degrees, or as fast as they go when they spin on the spot.</summary>
    public void RotateWheels(float rotationSpeed, bool wheelspin) => wheels.Rotate(rotationSpeed, wheelspin);

    public void SetupAnims() => animData = CarModelAnimation.Spawn(this);

    /// <param name="rpmProgress">The revs as a part of the highest ones.</param>
    public void AnimateForRevUp(float rpmProgress) => animData?.SetForRevUp(rpmProgress);

    public void AnimateForRevDown() => animData?.SetForRevDown();

    public void AnimateForStart()
    {
        animData?.SetForStart();
        animData?.EnableBobbing();
        effects?.Launch();
    }

    public void AnimateForGearShift() => animData?.SetForShift();

    public void AnimateForNitro()
    {
        animData?.SetForNitro();
        Flash();
    }

    public void EnableNitro()
    {
        AnimateForNitro();
        effects?.SetNitro(true);
    }

    public void DisableNitro() => effects?.SetNitro(false);

    public void PopExhausts() => effects?.Pop();

    /// <summary>Lets the driven tyres smoke while they spin.</summary>
    public void SetTyreSmoke(bool isOn) => effects?.SetTyreSmoke(isOn);

    /// <summary>The paint turns white for a moment.</summary>
    public void Flash()
    {
        Log.Info("Flash");
        foreach (var name in FlashingColors)
        {
            var paint = assembly.Paint;
            var before = paint.GetColor(name);
            Tweens.To(() => paint.GetColor(name), color => paint.Set(name, color), Color.White, FlashTime).OwnedBy(this);
            Tweens.To(() => paint.GetColor(name), color => paint.Set(name, color), before, FlashTime).After(FlashTime).OwnedBy(this);
        }
    }

    protected override void OnFrame()
    {
        if (isRace)
        {
            passingLights.Move(envSpeed);
        }
    }

    private CarModel(CarDesign design, string modelId)
    {
        assembly = new CarAssembly(design);
        (this.design, this.modelId) = (design, modelId);
        wheels = new CarWheelSpin(assembly, design);
        flares = new CarFlares(bodyGroup, design.Shape);
        passingLights = new PassingLights(assembly.Paint, assembly.Glass.SharedMaterial);
        driver = new CarDriver(assembly.Glass.SharedMaterial, design.Shape);
    }

    private static SceneObject Build(CarDesign design, string modelId)
    {
        var model = new CarModel(design, modelId);
        model.assembly.Root.AddComponent(model);
        return model.assembly.Root;
    }

    /// <summary>A car that came with newer content than this program drives in the body of an old one.</summary>
    private static string GetKnown(string modelId)
    {
        var isNewer = modelId.StartsWith(CarBodies.Prefix, StringComparison.Ordinal)
            && int.TryParse(modelId.AsSpan(CarBodies.Prefix.Length), out _)
            && CarDesigns.Find(modelId) == null;
        if (isNewer)
        {
            Log.Warning($"No body for {modelId}");
        }

        return isNewer ? CarDesigns.Models.First() : modelId;
    }

    private SpriteRenderer GetNeons()
    {
        neons ??= UnderGlow.Create(assembly.Root.Transform, design.Shape);
        neons.Object.Layer = Object.Layer;
        return neons;
    }

    private string GetTag() => $"[CarModel/{Object.Name}] ";
}
