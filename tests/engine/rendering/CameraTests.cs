/*
 * Checks how a camera maps between screen and world, and when it announces that it will draw. The
 * mapping tests fix the screen size first, because the results depend on its height and shape. The
 * announcement test runs a real frame.
 */
using System.Numerics;

namespace VortaRun.Engine.Tests.Rendering;

public class CameraTests : EngineFixture
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Places_on_the_screen_lead_back_to_the_world(bool isOrthographic)
    {
        Screen.SetSize(1280, 720);
        var camera = new SceneObject("camera").AddComponent(new Camera { IsOrthographic = isOrthographic });
        camera.Transform.Position = new(3, 2, -10);
        camera.Transform.LookAt(new(0, 1, 20));
        var point = new Vector3(1, 4, 12);

        var seen = camera.WorldToScreen(point);
        var ray = camera.ScreenToRay(new(seen.X, seen.Y));

        Assert.True(Vector3.Distance(point, camera.ScreenToWorld(seen)) < 0.001f);
        // The cross product of two unit vectors is the sine of their angle, so a length near zero
        // means the ray runs through the point.
        Assert.True(Vector3.Cross(Vector3.Normalize(point - ray.Origin), ray.Direction).Length() < 0.001f);
    }

    [Fact]
    public void The_menu_shows_its_height_and_more_width_on_wide_screens()
    {
        Screen.SetSize(1280, 720);
        var camera = new SceneObject("camera").AddComponent(new Camera { IsOrthographic = true });

        var corner = camera.ScreenToWorld(new(1280, 720, 5));

        // Half the visible height is 384 whatever the screen; half the width follows from its
        // shape: 384 * 1280 / 720 = 682.67.
        Assert.Equal(384, corner.Y, 2);
        Assert.Equal(682.67f, corner.X, 2);
    }

    [Fact]
    public void Cameras_announce_themselves_in_their_order_before_drawing()
    {
        var announced = new List<float>();
        foreach (var depth in new[] { 2f, -1f, 0f })
        {
            var camera = new SceneObject("camera").AddComponent(new Camera { Depth = depth });
            camera.WillDraw.Add(() => announced.Add(camera.Depth));
        }
        GameEngine.Frame(1 / 60f);
        Assert.Equal([-1f, 0f, 2f], announced);
    }
}
