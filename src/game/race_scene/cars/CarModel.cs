using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.RaceScene.Cars;
using VortaRun.Game.RaceSim;

namespace VortaRun.Game.RaceScene;

/// <summary>The car as it is seen: its look and its moving parts.</summary>
public sealed partial class CarModel : Component
{
    private const string Folder = "Prefabs/";
    private const float WheelspinDegreesPerSecond = 2777;

    private readonly CarAssembly assembly;
    private readonly CarDesign design;
    private readonly string modelId;

    private CarModel(CarDesign design, string modelId)
    {
        assembly = new CarAssembly(design);
        (this.design, this.modelId) = (design, modelId);
    }

    public static void RegisterTemplates() => GameEngine.Resources.AddSource(path =>
        path.StartsWith(Folder, StringComparison.Ordinal) && CarDesigns.Find(path[Folder.Length..]) is { } design
            ? () => new Template(path[Folder.Length..], () => Build(design, path[Folder.Length..]))
            : null);

    /// <summary>The model of an id, or none when there is no such model.</summary>
    public static CarModel? Spawn(string modelId) => CreationHelper.Spawn<CarModel>(Folder + modelId, Vector3.Zero);

    public float GetLength() => design.Shape.Length;

    public void SetColor(CarColorPreset colorPreset)
    {
        assembly.Paint.Color = colorPreset.bodyColor;
        assembly.Paint.Set("_SpecColor", colorPreset.specColor);
    }

    /// <summary>Turns the wheels by degrees, or as fast as they go when they spin on the spot.</summary>
    public void RotateWheels(float rotationSpeed, bool wheelspin)
    {
        var rotation = wheelspin ? GameEngine.Time.FrameTime * WheelspinDegreesPerSecond : rotationSpeed;
        BlurRims(rotation);
        for (var i = 0; i < assembly.WheelGroups.Count; i++)
        {
            // The wheels of the left side are built turned round.
            var wheel = assembly.WheelGroups[i].Transform.Children[0].Children[0];
            wheel.LocalRotation *= Transform.FromEuler(new Vector3(i % 2 == 1 ? rotation : -rotation, 0, 0));
        }
    }

    private static SceneObject Build(CarDesign design, string modelId)
    {
        var model = new CarModel(design, modelId);
        model.assembly.Root.AddComponent(model);
        return model.assembly.Root;
    }
}
