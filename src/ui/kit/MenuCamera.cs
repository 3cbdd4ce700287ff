using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The camera through which all flat screens are seen: the middle is (0, 0), smaller z is nearer.</summary>
public static class MenuCamera
{
    private const float Distance = 1000;

    public static Camera Create(Color background)
    {
        var camera = new SceneObject("MenuCamera").AddComponent(new Camera
        {
            IsMain = true,
            IsOrthographic = true,
            HalfHeight = ScreenLayout.HalfHeight,
            LayerMask = ~Layers.Mask(Layers.Showcase),
            Near = 1,
            Far = 2 * Distance,
            BackgroundColor = background,
        });
        camera.Transform.Position = new Vector3(0, 0, -Distance);
        return camera;
    }
}
