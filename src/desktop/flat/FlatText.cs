using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Puts the letters of a laid-out text in place, exactly on the pixels where the text stands upright and still.</summary>
internal sealed class FlatText(GlyphAtlas glyphs)
{
    // Letters of a growing text are drawn anew at every sixth of a doubling, so they never look blurred.
    private const float StepsPerDoubling = 6;

    // In pixels; larger ones are drawn this large and stretched.
    private const float LargestLetter = 400;

    private readonly List<PlacedGlyph> placed = [];
    private Matrix4x4 world;
    private FlatSpace space;
    private float pixels;
    private float blur;
    private bool isExact;

    /// <summary>The letters of the last text placed.</summary>
    public IReadOnlyList<PlacedGlyph> Placed => placed;

    /// <param name="textToWorld">Placement of the text's anchor.</param>
    /// <param name="softness">Blur in units of the text.</param>
    /// <param name="drop">The way down of a shadow, in units of the text.</param>
    public void Place(TextLayout layout, in Matrix4x4 textToWorld, in FlatSpace picture, float softness = 0, float drop = 0)
    {
        (world, space) = (textToWorld, picture);
        // By its height: a word that is drawn out by speed keeps its letters.
        float scale = new Vector3(world.M21, world.M22, world.M23).Length();
        float drawnScale = MathF.Pow(2, MathF.Ceiling(MathF.Log2(MathF.Max(scale, 0.02f)) * StepsPerDoubling - 0.02f) / StepsPerDoubling);
        isExact = space.IsUpright && MathF.Abs(world.M12) < 1e-4f && MathF.Abs(drawnScale / scale - 1) < 0.005f
            && MathF.Abs(world.M11 / scale - 1) < 0.005f;
        pixels = drawnScale * space.PixelsPerUnit;
        blur = softness * pixels;
        int version;
        do
        {
            // When the page overflows on the way, the letters placed until then have to be found again.
            version = glyphs.Version;
            placed.Clear();
            PlaceLines(layout, drop);
        }
        while (version != glyphs.Version);
    }

    // Lists are walked by number: walking them otherwise would leave garbage in each frame.
    private void PlaceLines(TextLayout layout, float drop)
    {
        for (int line = 0; line < layout.Lines.Count; line++)
        {
            var runs = layout.Lines[line].Runs;
            for (int run = 0; run < runs.Count; run++)
            {
                if (runs[run].Picture < 0)
                {
                    PlaceRun(runs[run], -layout.Lines[line].Baseline - drop);
                }
            }
        }
    }

    private void PlaceRun(GlyphRun run, float baseline)
    {
        float x = run.X, size = MathF.Min(run.Size * pixels, LargestLetter), pixel = run.Size / size;
        foreach (var glyph in run.Glyphs)
        {
            var origin = new Vector3(x + glyph.Offset.X, baseline - glyph.Offset.Y, 0);
            var key = new GlyphAtlas.Key(run.Font, glyph.Id, size, 0, blur);
            if (isExact && size < LargestLetter)
            {
                PlaceOnPixels(key, Vector3.Transform(origin, world), run.Color);
            }
            else
            {
                PlaceFreely(key, origin, pixel, run.Color);
            }
            x += glyph.Advance;
        }
    }

    private void PlaceOnPixels(GlyphAtlas.Key key, Vector3 origin, Color? color)
    {
        var place = space.ToPixels(origin);
        float column = MathF.Floor(place.X + 0.125f);
        var glyph = glyphs.Find(key with { Quarters = (int)((place.X + 0.125f - column) * 4) });
        if (glyph.Size.X > 0)
        {
            var corner = new Vector2(column + glyph.Offset.X, MathF.Round(place.Y) - glyph.Offset.Y - glyph.Size.Y);
            var low = space.ToWorld(corner, origin.Z);
            var high = space.ToWorld(corner + glyph.Size, origin.Z);
            placed.Add(new(glyph.Place, low, high with { Y = low.Y }, high, low with { Y = high.Y }, color));
        }
    }

    /// <param name="pixel">Size of a pixel of the letter's picture in units of the text.</param>
    private void PlaceFreely(in GlyphAtlas.Key key, Vector3 origin, float pixel, Color? color)
    {
        var glyph = glyphs.Find(key);
        if (glyph.Size.X > 0)
        {
            var low = origin + new Vector3(glyph.Offset.X, -glyph.Offset.Y - glyph.Size.Y, 0) * pixel;
            var high = low + new Vector3(glyph.Size, 0) * pixel;
            placed.Add(new(
                glyph.Place,
                Vector3.Transform(low, world),
                Vector3.Transform(high with { Y = low.Y }, world),
                Vector3.Transform(high, world),
                Vector3.Transform(low with { Y = high.Y }, world),
                color));
        }
    }
}

/// <summary>A letter's picture with its corners in the world, from the lower left round to the right.</summary>
internal readonly record struct PlacedGlyph(PicturePlace Picture, Vector3 A, Vector3 B, Vector3 C, Vector3 D, Color? Color);
