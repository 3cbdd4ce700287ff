/*
 * Turns a sprite into quads in world space, written into the caller's buffer. Build has Cut divide
 * each axis into strips, one without borders and three with them, and pairs the strips as rows and
 * columns. Each quad is then clamped to the window that Shown gives for the renderer's fill, and
 * its texture places shrink by the same share. Strips are measured from the lower left; only Point
 * mirrors them and turns them to the texture's own count.
 */
using System.Numerics;

namespace VortaRun.Engine;

/// <summary>Cuts a sprite into the quads that show it: one, or nine when its borders keep their widths.</summary>
internal static class SpriteShape
{
    public const int MaxPoints = 9 * 4;

    /// <summary>
    /// Returns how many points were written, four per quad; the buffer needs room for MaxPoints,
    /// since a shorter one throws once it is full.
    /// </summary>
    public static int Build(SpriteRenderer renderer, Sprite sprite, Span<FlatPoint> points)
    {
        // Along each axis: places in the shape (0 to 1) and the places in the texture that lie there.
        Span<float> shapeX = stackalloc float[4], shapeY = stackalloc float[4];
        Span<float> textureX = stackalloc float[4], textureY = stackalloc float[4];
        var (size, area, border) = (renderer.ShownSize, sprite.Area, sprite.Border);
        var unit = sprite.PixelsPerUnit;
        var world = renderer.Transform.WorldMatrix;
        // Only the ratio of width to height is corrected: an object scaled (2, 1) counts its width
        // twice, so the side borders take half the share and look as wide as before.
        var columns = Cut(size.X * unit * Stretch(world), area.Width, border.Left, border.Right, shapeX, textureX);
        var rows = Cut(size.Y * unit, area.Height, border.Bottom, border.Top, shapeY, textureY);
        var (low, high) = Shown(renderer);
        var place = renderer.Area;
        var texture = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        var count = 0;
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                var from = new Vector2(shapeX[column], shapeY[row]);
                var to = new Vector2(shapeX[column + 1], shapeY[row + 1]);
                var textureFrom = new Vector2(textureX[column], textureY[row]);
                var textureTo = new Vector2(textureX[column + 1], textureY[row + 1]);
                var start = Vector2.Clamp(from, low, high);
                var end = Vector2.Clamp(to, low, high);
                // Empty strips come from the fill or from borders that meet; skipping them also
                // keeps the division below from a zero width.
                if (end.X <= start.X || end.Y <= start.Y)
                {
                    continue;
                }
                var scale = (textureTo - textureFrom) / (to - from);
                // The far end comes first because it needs textureFrom before that is moved. A
                // borderless sprite 64 wide, filled 0.25 from the left, ends at 0 + 0.25 * 64 =
                // 16.
                textureTo = textureFrom + (end - from) * scale;
                textureFrom += (start - from) * scale;
                points[count++] = Point(start.X, start.Y, textureFrom.X, textureFrom.Y);
                points[count++] = Point(end.X, start.Y, textureTo.X, textureFrom.Y);
                points[count++] = Point(end.X, end.Y, textureTo.X, textureTo.Y);
                points[count++] = Point(start.X, end.Y, textureFrom.X, textureTo.Y);
            }
        }
        return count;

        FlatPoint Point(float x, float y, float u, float v)
        {
            // Mirroring happens inside the rectangle and after the fill, so a flipped sprite
            // filled from the left grows from the right.
            var local = new Vector3(
                place.X + place.Width * (renderer.IsFlippedX ? 1 - x : x),
                place.Y + place.Height * (renderer.IsFlippedY ? 1 - y : y),
                0);
            // The texture counts from its upper edge, the shape from its lower one.
            var inTexture = new Vector2(area.X + u, area.Top - v) / texture;
            return new(Vector3.Transform(local, world), inTexture, new(x, y));
        }
    }

    /// <summary>How much wider than high an object is scaled; its borders shall not be pulled along.</summary>
    private static float Stretch(in Matrix4x4 world)
    {
        var width = new Vector3(world.M11, world.M12, world.M13).Length();
        var height = new Vector3(world.M21, world.M22, world.M23).Length();
        return height > 0 ? width / height : 1;
    }

    /// <summary>
    /// Writes the strips' limits and returns the number of strips. With 200 shown, a length of 64
    /// and borders of 16, the shape is cut at 0, 0.08, 0.92 and 1, the texture at 0, 16, 48 and 64.
    /// With 20 shown, press is 0.625 and both borders meet at 0.5.
    /// </summary>
    private static int Cut(float shown, float length, float low, float high, Span<float> shape, Span<float> texture)
    {
        if (low + high <= 0 || shown <= 0)
        {
            (shape[0], shape[1], texture[0], texture[1]) = (0, 1, 0, length);
            return 1;
        }
        // A shape narrower than its borders presses them together.
        var press = MathF.Min(1, shown / (low + high));
        (shape[0], shape[1], shape[2], shape[3]) = (0, low * press / shown, 1 - high * press / shown, 1);
        (texture[0], texture[1], texture[2], texture[3]) = (0, low, length - high, length);
        return 3;
    }

    private static (Vector2 Low, Vector2 High) Shown(SpriteRenderer renderer)
    {
        var amount = Math.Clamp(renderer.FillAmount, 0, 1);
        return renderer.Fill switch
        {
            SpriteFill.FromLeft => (Vector2.Zero, new(amount, 1)),
            SpriteFill.FromRight => (new(1 - amount, 0), Vector2.One),
            SpriteFill.FromBottom => (Vector2.Zero, new(1, amount)),
            SpriteFill.FromTop => (new(0, 1 - amount), Vector2.One),
            _ => (Vector2.Zero, Vector2.One),
        };
    }
}
