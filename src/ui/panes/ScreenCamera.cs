using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The cameras of screens that lie over whatever the game shows.</summary>
public static class ScreenCamera
{
    public const float Distance = 1000;

    /// <summary>Gives a screen a camera of its own, so that it is seen wherever the game is meanwhile.</summary>
    public static Camera Add(Transform screen, CameraBackground background = CameraBackground.Color)
    {
        var camera = new SceneObject("camera", screen).AddComponent(new Camera
        {
            IsOrthographic = true,
            HalfHeight = ScreenLayout.HalfHeight,
            Near = 1,
            Far = 2 * Distance,
            Depth = 100,
            LayerMask = Layers.Mask(Layers.RaceLoader),
            Background = background,
            BackgroundColor = Palette.Night,
        });
        camera.Transform.LocalPosition = new Vector3(0, 0, -Distance);
        screen.Object.SetLayerInSubtree(Layers.RaceLoader);
        return camera;
    }
}
