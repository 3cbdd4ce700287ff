using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Looks from the road at the two cars on the starting line, and at the street behind them.</summary>
public static class GridCamera
{
    private static readonly Vector3 Place = new(0, 0.85f, 7.6f);
    private static readonly Vector3 Target = new(0, 1.75f, -4);

    /// <param name="line">Where the race starts, along the track.</param>
    public static Camera Create(float line)
    {
        var camera = new SceneObject("Grid camera").AddComponent(new Camera
        {
            Enabled = false,
            LayerMask = Layers.Mask(Layers.Default),
            FieldOfView = 40,
            Near = 0.1f,
        });
        camera.Transform.Position = Place with { Z = line + Place.Z };
        camera.Transform.LookAt(Target with { Z = line + Target.Z });
        return camera;
    }
}
