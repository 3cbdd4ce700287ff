using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.RaceScene;

// Puts each car where its picture is well filled.
public sealed partial class CarPreviewGenerator
{
    private const float LeftWeight = 0.75f;
    private const float RightWeight = 1.25f;

    /// <summary>Moves the car sideways until its margins, the left one being the larger, are in their right proportion.</summary>
    public void AdjustCarToCamera()
    {
        if ((model ?? Object.GetComponentInChildren<CarModel>()) is not { } car)
        {
            Log.Warning("No car");
            return;
        }
        var (left, right) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var point in car.extentPoints)
        {
            var seen = cam.Transform.ToLocal(car.Transform.ToWorld(point));
            left = seen.X < left.X ? seen : left;
            right = seen.X > right.X ? seen : right;
        }
        var leftGap = (left.X + (WidthAt(left.Z) / 2)) * LeftWeight;
        var rightGap = ((WidthAt(right.Z) / 2) - right.X) * RightWeight;
        car.Transform.Position += cam.Transform.Right * ((rightGap - leftGap) / 2);
    }

    private float WidthAt(float depth) => 2 * depth * MathF.Tan(float.DegreesToRadians(cam.FieldOfView) / 2) * cam.Aspect;
}
