using System.Numerics;
using SkiaSharp;
using VortaRun.Engine;

namespace VortaRun.Vector;

/// <summary>A drawn letter.</summary>
/// <param name="Offset">From the letter's place on the baseline to the upper left corner of the picture, in pixels; y points down.</param>
public sealed record GlyphPicture(PixelImage Image, Vector2 Offset);

/// <summary>Draws single letters in white, so that they can be kept, tinted and put together to any text.</summary>
public sealed class GlyphPainter
{
    private readonly FontShelf fonts;

    internal GlyphPainter(FontShelf fonts) => this.fonts = fonts;

    /// <param name="size">The letter's size in pixels.</param>
    /// <param name="shift">Part of a pixel by which the letter stands to the right of its place.</param>
    /// <param name="blur">Width of a soft edge in pixels, for shadows and glows.</param>
    /// <returns>None when there is nothing to see, as for a blank.</returns>
    public GlyphPicture? Paint(int font, ushort glyph, float size, float shift = 0, float blur = 0)
    {
        using var drawn = new SKFont(fonts[font].Typeface, size)
        {
            Subpixel = true,
            Edging = SKFontEdging.Antialias,
            Hinting = SKFontHinting.None,
        };
        using var outline = drawn.GetGlyphPath(glyph);
        if (outline is null || outline.IsEmpty)
        {
            return null;
        }
        var bounds = outline.TightBounds;
        bounds.Offset(shift, 0);
        bounds.Inflate(1 + (blur * 1.5f), 1 + (blur * 1.5f));
        var area = SKRectI.Ceiling(bounds, true);
        var image = new PixelImage(area.Width, area.Height);
        PixelCanvas.Draw(image, canvas =>
        {
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
            using var soft = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2) : null;
            paint.MaskFilter = soft;
            canvas.Translate(shift - area.Left, -area.Top);
            canvas.DrawPath(outline, paint);
        });
        return new(image, new(area.Left, area.Top));
    }
}
