/*
 * Goes through the overlay's items in their order and gives the painter a tinted quad for each,
 * then its label if it has one, so later items lie over earlier ones. The painter works between
 * Begin, which sets a space in pixels with y up, and Flush at the end.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Draws the boxes, buttons and text fields of tools over the finished picture.</summary>
internal sealed class OverlayView(FlatPainter painter)
{
    private static readonly Texture White = Texture.FromPixels(new(1, 1, [255, 255, 255, 255]), "White");
    private static readonly Material Plain = new(Shader.Sprite, "Overlay");
    private static readonly TextStyle Letters = new(20) { Align = TextAlign.Center, Fit = TextFit.Wrap };

    public void Draw(float pixelHeight)
    {
        if (Overlay.Items.Count == 0)
        {
            return;
        }
        painter.Begin(new(pixelHeight));
        foreach (var item in Overlay.Items)
        {
            var color = item.Kind == OverlayKind.Box ? Color.Hex("06080BB0") : Color.Hex(item.IsActive ? "FF8A1EF0" : "2C3742F0");
            // Areas count y downwards, so Top is the lower edge here. With a screen height of 720,
            // Y 10 and Top 50 give high 709 and low 671, one pixel inside each edge.
            float left = item.Area.X + 1, right = item.Area.Right - 1, high = Screen.Height - item.Area.Y - 1, low = Screen.Height - item.Area.Top + 1;
            ReadOnlySpan<FlatPoint> points =
            [
                new(new(left, low, 0), Vector2.UnitY, Vector2.Zero),
                new(new(right, low, 0), Vector2.One, Vector2.UnitX),
                new(new(right, high, 0), Vector2.UnitX, Vector2.One),
                new(new(left, high, 0), Vector2.Zero, Vector2.UnitY),
            ];
            painter.DrawQuads(White, points, color, Plain, null);
            if (item.Label.Length > 0)
            {
                var layout = GameEngine.Options.Text.Layout(item.Label, Letters with { Width = right - left });
                // Text hangs down from its anchor, so half its height is added to the middle:
                // between 671 and 709, a height of 20 starts at 700 and ends at 680.
                var middle = Matrix4x4.CreateTranslation((left + right) / 2, (low + high + layout.Height) / 2, 0);
                painter.DrawText(layout, Color.White, TextEffect.None, Plain, null, middle);
            }
        }
        painter.Flush();
    }
}
