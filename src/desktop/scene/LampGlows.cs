/*
 * Draws two upright quads per lamp, a glow at the lamp and a faint cone below it, through a
 * painter that the caller has begun and flushes later.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Adds the glow around street lamps and the cones of light below them.</summary>
internal sealed class LampGlows(FlatPainter painter)
{
    private const int LampsAhead = 9;
    private static readonly Material Light = new(Shader.Glow, "Lamp glow");

    public void Draw(Camera camera, SceneEnvironment environment)
    {
        if (environment.IsStudio || !environment.HasStreetLamps)
        {
            return;
        }
        var eye = camera.Transform.Position;
        int direction = camera.Transform.Forward.Z < 0 ? -1 : 1;
        int nearest = (int)MathF.Floor(eye.Z / environment.LampSpacing);
        // Far lamps go first, so nearer ones blend over them. With spacing 10, eye.Z 25 and
        // direction 1, nearest is 2, so Z runs from 110 down to 10, one row beyond the nearest
        // behind.
        for (int lamp = LampsAhead; lamp >= -1; lamp--)
        {
            for (int side = -1; side <= 1; side += 2)
            {
                var place = new Vector3(
                    side * environment.LampOffset, environment.LampHeight, (nearest + lamp * direction) * environment.LampSpacing);
                float strength = MathF.Exp(-Vector3.Distance(place, eye) * 0.008f) * environment.LampPower;
                var color = side < 0 ? environment.LampLeft : environment.LampRight;
                Draw(camera, ScenePictures.Glow, place, new(3.6f, 3.6f), color.WithAlpha(strength));
                // At height 8 the middle lies at 4.1, so the cone reaches from 0.1 to 8.1 and
                // stays just above height 0.
                var middle = place - new Vector3(0, environment.LampHeight / 2 - 0.1f, 0);
                Draw(camera, ScenePictures.Cone, middle, new(6.5f, environment.LampHeight), color.WithAlpha(strength * 0.2f));
            }
        }
    }

    private void Draw(Camera camera, Texture picture, Vector3 middle, Vector2 size, Color color)
    {
        var right = camera.Transform.Right * size.X / 2;
        // World up keeps cones vertical when the camera tilts; only the sideways edge follows the
        // camera.
        var up = Vector3.UnitY * size.Y / 2;
        ReadOnlySpan<FlatPoint> points =
        [
            new(middle - right - up, Vector2.UnitY, Vector2.Zero),
            new(middle + right - up, Vector2.One, Vector2.UnitX),
            new(middle + right + up, Vector2.UnitX, Vector2.One),
            new(middle - right + up, Vector2.Zero, Vector2.UnitY),
        ];
        painter.DrawQuads(picture, points, color, Light, null);
    }
}
