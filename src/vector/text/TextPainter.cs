/*
 * Turns a laid-out text into an image just large enough for it, and tells where that image lies
 * from the layout's anchor. Paint measures the lines and widens the box for an effect. It then
 * draws the runs, twice if there is an effect: first through a filter that leaves only the shadow,
 * then as they are, so that the text lies on top. The canvas does the scaling, so the drawing
 * methods reckon in layout units.
 */
using SkiaSharp;
using VortaRun.Engine;

namespace VortaRun.Vector;

/// <summary>Draws laid-out texts into pictures; safe to use from any thread.</summary>
public sealed class TextPainter
{
    private readonly FontShelf fonts;
    private readonly TextEngine engine;

    internal TextPainter(FontShelf fonts, TextEngine engine)
    {
        this.fonts = fonts;
        this.engine = engine;
    }

    /// <param name="scale">Pixels for one unit of the layout.</param>
    /// <param name="ink">White, to tint the picture later, unless parts of the text have colours of their own.</param>
    /// <returns>None when there is nothing to see.</returns>
    public TextPicture? Paint(TextLayout layout, float scale, Color ink, TextEffect effect = default)
    {
        var bounds = Bounds(layout);
        // The blur's sigma is half of Blur, so 1.5 times Blur is three sigmas, where a Gaussian
        // has all but faded. Blur 4 and Drop 3 give 9 units on all sides; with less, the soft edge
        // would be cut off.
        float margin = effect.Strength > 0 ? (effect.Blur * 1.5f) + effect.Drop : 0;
        bounds.Inflate(margin, margin);
        // Rounds outwards to whole pixels: from -2.3 to 10.1 becomes -3 to 11, so that no partly
        // covered pixel is lost.
        var area = SKRectI.Ceiling(new SKRect(bounds.Left * scale, bounds.Top * scale, bounds.Right * scale, bounds.Bottom * scale), true);
        if (bounds.Width <= 0 || area.Width <= 0 || area.Height <= 0)
        {
            return null;
        }

        var image = new PixelImage(area.Width, area.Height);
        PixelCanvas.Draw(image, canvas =>
        {
            // The shift stands before the scaling because it is in pixels; the other way round it
            // would be multiplied by scale.
            canvas.Translate(-area.Left, -area.Top);
            canvas.Scale(scale);
            if (effect.Strength > 0)
            {
                DrawEffect(canvas, layout, effect, scale, ink);
            }
            DrawRuns(canvas, layout, scale, ink);
        });
        return new(image, new(area.Left, area.Top));
    }

    /// <summary>Covers the glyphs generously: marks may rise above their line, leaning letters reach beyond their advance.</summary>
    private static SKRect Bounds(TextLayout layout)
    {
        var bounds = SKRect.Empty;
        foreach (var line in layout.Lines)
        {
            if (line.Runs.Count > 0)
            {
                float overhang = line.Height * 0.25f;
                float top = line.Baseline - line.Height;
                // A line of height 20 with its baseline at 16 covers -4 to 24, and 5 more on
                // either side.
                bounds.Union(new(line.X - overhang, top, line.X + line.Width + overhang, line.Baseline + (line.Height * 0.4f)));
            }
        }
        return bounds;
    }

    private void DrawEffect(SKCanvas canvas, TextLayout layout, TextEffect effect, float scale, Color ink)
    {
        using var paint = new SKPaint();
        var color = effect.Kind == TextEffectKind.Shadow ? Color.Black : ink;
        using var blur = SKImageFilter.CreateDropShadowOnly(
            0, effect.Drop, effect.Blur / 2, effect.Blur / 2, (SKColor)color.WithAlpha(effect.Strength).ToSkia());
        paint.ImageFilter = blur;
        // The filter works on the finished layer at Restore, so overlapping glyphs cast one shadow
        // together. It takes only their opacity, not the colours of the runs.
        canvas.SaveLayer(paint);
        DrawRuns(canvas, layout, scale, ink);
        canvas.Restore();
    }

    private void DrawRuns(SKCanvas canvas, TextLayout layout, float scale, Color ink)
    {
        foreach (var line in layout.Lines)
        {
            foreach (var run in line.Runs)
            {
                if (run.Picture >= 0)
                {
                    DrawPicture(canvas, run, line.Baseline, scale);
                }
                else
                {
                    DrawGlyphs(canvas, run, line.Baseline, run.Color ?? ink);
                }
            }
        }
    }

    private void DrawGlyphs(SKCanvas canvas, GlyphRun run, float baseline, Color color)
    {
        // Advances are scaled without rounding, so glyphs need places between pixels, and hinting
        // would change shapes whose widths are already settled.
        using var font = new SKFont(fonts[run.Font].Typeface, run.Size)
        {
            Subpixel = true,
            Edging = SKFontEdging.Antialias,
            Hinting = SKFontHinting.None,
        };
        var ids = new ushort[run.Glyphs.Length];
        var places = new SKPoint[run.Glyphs.Length];
        float x = run.X;
        for (int i = 0; i < ids.Length; i++)
        {
            var glyph = run.Glyphs[i];
            ids[i] = glyph.Id;
            places[i] = new(x + glyph.Offset.X, baseline + glyph.Offset.Y);
            x += glyph.Advance;
        }
        using var builder = new SKTextBlobBuilder();
        builder.AddPositionedRun(ids, font, places);
        using var blob = builder.Build();
        using var paint = new SKPaint { IsAntialias = true, ColorF = color.ToSkia() };
        canvas.DrawText(blob, 0, 0, paint);
    }

    private void DrawPicture(SKCanvas canvas, GlyphRun run, float baseline, float scale)
    {
        // An index beyond the pictures leaves its space blank instead of throwing.
        if (run.Picture >= engine.InlinePictures.Count)
        {
            return;
        }
        var texture = engine.InlinePictures[run.Picture];
        float longest = Math.Max(texture.Width, texture.Height);
        // The longer side fills the size: 64 by 32 pixels at size 20 become 20 by 10 units,
        // centred in the run's width and on the middle of the capitals.
        float width = run.Size * texture.Width / longest;
        float height = run.Size * texture.Height / longest;
        float middle = baseline - (run.Size * TextLayout.MiddleOfCapitals);
        float left = run.X + ((run.Size - width) / 2);
        // The argument is output pixels for one pixel of the texture: 20 units at scale 2 for 64
        // pixels give 0.625.
        using var picture = PixelCanvas.ToSkia(texture.GetPixels(run.Size * scale / longest));
        canvas.DrawImage(
            picture, SKRect.Create(left, middle - (height / 2), width, height), new SKSamplingOptions(SKFilterMode.Linear));
    }
}
