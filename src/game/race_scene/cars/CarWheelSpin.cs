using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Turns a car's wheels; spokes melt into a disc when a wheel spins fast.</summary>
internal sealed class CarWheelSpin(CarAssembly assembly, CarDesign design)
{
    private const float WheelspinDegreesPerSecond = 2777;

    /// <summary>Degrees a frame from which the disc is as dense as it gets.</summary>
    private const float FullBlurRotation = 70;

    private readonly List<SpriteRenderer> rimBlurs = [];

    /// <param name="rotationSpeed">Degrees, unless the wheels spin on the spot.</param>
    public void Rotate(float rotationSpeed, bool wheelspin)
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

    public void AddRimBlurs()
    {
        var radius = design.IsTruck ? CarDesign.TruckWheel / 2 : design.Shape.RimRadius;
        foreach (var group in assembly.WheelGroups)
        {
            var side = group.Transform.Children[0];
            var outside = side.Object.GetComponentInChildren<MeshRenderer>()!.LocalBounds.Max.X;
            var disc = new SceneObject("Rim blur", side) { Layer = assembly.Root.Layer };
            disc.Transform.LocalPosition = new Vector3(outside, 0, 0);
            disc.Transform.LocalEulerAngles = new Vector3(0, 90, 0);
            rimBlurs.Add(disc.AddComponent(new SpriteRenderer(CarGlows.SpinningRim) { Size = new Vector2(2 * radius) }));
        }
    }

    private void BlurRims(float rotation)
    {
        var alpha = Math.Clamp(rotation, 0, FullBlurRotation) / 100;
        foreach (var blur in rimBlurs)
        {
            blur.Color = Color.White.WithAlpha(alpha);
        }
    }
}
