/*
 * Checks SVG drawing and text painting by reading back single pixels of the images they return.
 * The tests go through the shared Art.Vectors, so they see the shipped assets and whatever the
 * reader has kept from earlier calls. The rich-text test changes settings and therefore works on
 * its own VectorArt.
 */
using VortaRun.Engine;

namespace VortaRun.Vector.Tests;

public class PictureTests
{
    /// <summary>
    /// The left half names no colour, the right half is red at half opacity. Drawn at 40 by 20 the
    /// view doubles, so the halves meet at x = 20.
    /// </summary>
    private const string Halves =
        "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 20 10' fill='currentColor'>"
        + "<path d='M0 0H10V10H0Z'/><path fill='#FF0000' opacity='.5' d='M10 0H20V10H10Z'/></svg>";

    private static readonly IPictureReader Reader = Art.Vectors.Pictures;

    [Fact]
    public void DrawingsFillTheirSizeAndAreWhiteUnlessColoured()
    {
        var image = Reader.DrawSvg(Halves, 40, 20);

        Assert.Equal((255, 255, 255, 255), Art.PixelAt(image, 5, 10));
        // Colours come multiplied by their alpha: 255 × 0.5 rounds to 128 for red as well as for
        // alpha.
        Assert.Equal((128, 0, 0, 128), Art.PixelAt(image, 35, 10));
        Assert.Same(image, Reader.DrawSvg(Halves, 40, 20));
    }

    [Fact]
    public void EveryShippedDrawingShowsSomethingWhenDrawnByManyThreads()
    {
        string[] files = Directory.GetFiles(Art.Assets, "*.svg", SearchOption.AllDirectories);

        // Without this an empty folder would pass the next check, which only looks for blank
        // drawings.
        Assert.True(files.Length > 100);
        Assert.Empty(files.AsParallel().Where(file => Reader.DrawSvg(File.ReadAllText(file), 32, 32).Pixels.All(part => part == 0)));
    }

    [Fact]
    public void UnreadableFilesAreRefused() => Assert.Throws<InvalidDataException>(() => Reader.Decode("no picture"u8));

    [Fact]
    public void TextIsDrawnWhereItsLayoutSays()
    {
        var layout = Art.Layout("H", new(100) { Align = TextAlign.Center });
        var picture = Art.Vectors.TextPainter.Paint(layout, 2, Color.White)!;
        // Rows with a clearly covered pixel, halved because the text is painted at scale 2, which
        // brings them back to layout units.
        var rows = Enumerable.Range(0, picture.Image.Height)
            .Where(y => Enumerable.Range(0, picture.Image.Width).Any(x => Art.PixelAt(picture.Image, x, y).Alpha > 128))
            .Select(y => (y + picture.Offset.Y) / 2);

        Assert.Equal(layout.Height / 2, (rows.Min() + rows.Max()) / 2, 1.5);
        Assert.Equal(70, rows.Max() - rows.Min(), 1.5);
    }

    [Fact]
    public void RichTextKeepsTheColoursOfItsPartsAndPictures()
    {
        Texture.Reader = Reader;
        // InlinePictures is set on this instance, so the shared one stays as other tests expect
        // it.
        var art = new VectorArt(Art.Assets);
        art.Text.InlinePictures = [Texture.FromSvg(Halves)];
        var layout = art.Text.Layout("<sprite=0> <#00FF00>X", new(40) { Rich = true });
        var picture = art.TextPainter.Paint(layout, 1, Color.Hex("0000FF"))!.Image;
        var colors = Enumerable.Range(0, picture.Width * picture.Height)
            .Select(i => Art.PixelAt(picture, i % picture.Width, i / picture.Width)).ToHashSet();

        Assert.Contains((255, 255, 255, 255), colors);
        Assert.Contains((0, 255, 0, 255), colors);
        // Blue is for text without a colour of its own. Here that is only the blank, which covers
        // no pixel.
        Assert.DoesNotContain((0, 0, 255, 255), colors);
    }
}
