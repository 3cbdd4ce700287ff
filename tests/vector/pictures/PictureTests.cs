/*
 * Tests how the shared reader draws SVG text and refuses bytes it can't decode, and where a
 * painted glyph lies relative to its baseline. Images are judged by single pixels through
 * Art.PixelAt, refusals by the exception type and, for oversized pictures, by the message too.
 */
using VortaRun.Engine;

namespace VortaRun.Vector.Tests;

public class PictureTests
{
    private const string Halves =
        "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 20 10' fill='currentColor'>"
        + "<path d='M0 0H10V10H0Z'/><path fill='#FF0000' opacity='.5' d='M10 0H20V10H10Z'/></svg>";

    private static readonly IPictureReader Reader = Art.Vectors.Pictures;

    [Fact]
    public void Drawings_fill_their_size_and_are_white_unless_coloured()
    {
        var image = Reader.DrawSvg(Halves, 40, 20);

        Assert.Equal((255, 255, 255, 255), Art.PixelAt(image, 5, 10));
        Assert.Equal((128, 0, 0, 128), Art.PixelAt(image, 35, 10));
        // The same text and size must give the very same image object, not just an equal one.
        Assert.Same(image, Reader.DrawSvg(Halves, 40, 20));
    }

    [Fact]
    public void Every_shipped_drawing_shows_something_when_drawn_by_many_threads()
    {
        var files = Directory.GetFiles(Art.Assets, "*.svg", SearchOption.AllDirectories);

        Assert.True(files.Length > 100);
        // Collects the drawings whose every byte is zero, so a failure lists the blank files.
        // AsParallel makes several threads use the one reader.
        Assert.Empty(files.AsParallel().Where(file => Reader.DrawSvg(File.ReadAllText(file), 32, 32).Pixels.All(part => part == 0)));
    }

    [Fact]
    public void Unreadable_files_are_refused() => Assert.Throws<InvalidDataException>(() => Reader.Decode("no picture"u8));

    /// <summary>Anybody's avatar may be such a file: seven bytes of header, and no picture behind it.</summary>
    [Fact]
    public void A_small_file_that_claims_to_be_a_huge_picture_is_refused()
    {
        byte[] claim = [0, 0, .. Count(65535), .. Count(16385), 0];
        Assert.Contains("too large", Assert.Throws<InvalidDataException>(() => Reader.Decode(claim)).Message);

        // Writes a side as three groups of seven bits, highest first, with the top bit set on all
        // but the last. 16385 becomes 0x81, 0x80, 0x01. Three groups hold 21 bits, enough for both
        // sides used here.
        static byte[] Count(int side) => [(byte)(0x80 | (side >> 14)), (byte)(0x80 | ((side >> 7) & 0x7f)), (byte)(side & 0x7f)];
    }

    [Fact]
    public void A_letter_stands_on_its_baseline_as_high_as_capitals_are()
    {
        var run = Art.Layout("H", new(100)).Lines[0].Runs[0];
        var letter = Art.Vectors.Glyphs.Paint(run.Font, run.Glyphs[0].Id, 200)!;
        var rows = Enumerable.Range(0, letter.Image.Height)
            .Where(y => Enumerable.Range(0, letter.Image.Width).Any(x => Art.PixelAt(letter.Image, x, y).Alpha > 128))
            .Select(y => y + letter.Offset.Y);

        // Rows count downwards from the baseline at 0, so the top is negative: capitals are 0.7 of
        // the size, and 0.7 × 200 = 140.
        Assert.Equal(-140, rows.Min(), 2f);
        Assert.Equal(0, rows.Max(), 2f);
    }
}
