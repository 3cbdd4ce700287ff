/*
 * Checks the corner points a SpriteRenderer hands to its painter, without a graphics device. Add
 * places a sprite in the scene, and Draw runs the renderer against a Recorder, whose points are
 * then compared by position and by place in the texture.
 */
using System.Numerics;

namespace VortaRun.Engine.Tests.Rendering;

public class SpriteShapeTests : EngineFixture
{
    private readonly Texture texture = Texture.FromPixels(new(30, 30));

    [Fact]
    public void Borders_keep_their_widths_when_a_panel_is_stretched()
    {
        var panel = Add(new Sprite(texture, border: new(10)));
        panel.Size = new(200, 100);

        var points = Draw(panel);

        // Borders on four sides cut the panel into nine quads of four corners. Stretched to 200 by
        // 100 around its centre, it keeps cuts 10 units inside the edges.
        Assert.Equal(9 * 4, points.Length);
        Assert.Equal([-100f, -90f, 90f, 100f], points.Select(point => point.Position.X).Distinct().Order());
        Assert.Equal([-50f, -40f, 40f, 50f], points.Select(point => point.Position.Y).Distinct().Order());
        Assert.Equal(4, points.Select(point => MathF.Round(point.TexturePoint.X, 3)).Distinct().Count());
    }

    [Fact]
    public void A_half_full_bar_shows_half_of_its_picture()
    {
        var bar = Add(new Sprite(texture));
        (bar.Fill, bar.FillAmount) = (SpriteFill.FromLeft, 0.5f);

        var points = Draw(bar);

        // The picture is 30 wide and centred, so its left half runs from -15 to 0 and uses the
        // texture up to 0.5.
        Assert.Equal((-15f, 0f), (points.Min(point => point.Position.X), points.Max(point => point.Position.X)));
        Assert.Equal(0.5f, points.Max(point => point.TexturePoint.X));
    }

    private static SpriteRenderer Add(Sprite sprite) => new SceneObject("sprite").AddComponent(new SpriteRenderer(sprite));

    private static FlatPoint[] Draw(SpriteRenderer renderer)
    {
        var painter = new Recorder();
        renderer.Draw(painter);
        return painter.Points;
    }

    private sealed class Recorder : IPainter
    {
        public Quaternion Facing => Quaternion.Identity;

        public Vector3 Eye => Vector3.Zero;

        public FlatPoint[] Points { get; private set; } = [];

        public void DrawMesh(Mesh mesh, Mesh coarseMesh, Material material, MaterialValues? overrides, in Matrix4x4 world)
        {
        }

        /// <summary>
        /// The span is valid only during the call, so the points are copied. A later call replaces
        /// them, so only the last one's points are kept.
        /// </summary>
        public void DrawQuads(
            Texture texture, ReadOnlySpan<FlatPoint> points, Color tint, Material material, MaterialValues? overrides) =>
            Points = points.ToArray();

        public void DrawText(
            TextLayout layout, Color color, TextEffect effect, Material material, MaterialValues? overrides, in Matrix4x4 world)
        {
        }
    }
}
