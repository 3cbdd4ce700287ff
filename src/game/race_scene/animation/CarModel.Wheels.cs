/*
 * Lays a sprite disc over the outer side of each wheel and sets how dense it is from the wheel's
 * rotation. AddRimBlurs makes the discs and fills rimBlurs; BlurRims then recolours what is in
 * that list, and does nothing while it is empty.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.RaceScene.Cars;

namespace VortaRun.Game.RaceScene;

// Spokes melt into a disc when a wheel spins fast.
public sealed partial class CarModel
{
    /// <summary>Degrees a frame from which the disc is as dense as it gets.</summary>
    private const float FullBlurRotation = 70;

    private readonly List<SpriteRenderer> rimBlurs = [];

    private void AddRimBlurs()
    {
        var radius = design.IsTruck ? CarDesign.TruckWheel / 2 : design.Shape.RimRadius;
        foreach (var group in assembly.WheelGroups)
        {
            var side = group.Transform.Children[0];
            // The mesh's greatest X is its outer face, so the disc sits there and not inside the
            // wheel.
            var outside = side.Object.GetComponentInChildren<MeshRenderer>()!.LocalBounds.Max.X;
            var disc = new SceneObject("Rim blur", side) { Layer = Object.Layer };
            disc.Transform.LocalPosition = new Vector3(outside, 0, 0);
            // A quarter turn about Y makes the flat sprite face sideways, along the axle.
            disc.Transform.LocalEulerAngles = new Vector3(0, 90, 0);
            rimBlurs.Add(disc.AddComponent(new SpriteRenderer(CarGlows.SpinningRim) { Size = new Vector2(2 * radius) }));
        }
    }

    private void BlurRims(float rotation)
    {
        // The clamp comes before the division, so the disc stays partly clear: 35 degrees give
        // 0.35, 70 or more give 0.7, and a negative rotation gives 0.
        var alpha = Math.Clamp(rotation, 0, FullBlurRotation) / 100;
        foreach (var blur in rimBlurs)
        {
            blur.Color = Color.White.WithAlpha(alpha);
        }
    }
}
