/*
 * Checks that a missing, empty or unreadable font file leads to an IOException that names its full
 * path. xUnit creates the class anew for each case, so each gets its own temporary folder, which
 * Dispose deletes.
 */
namespace VortaRun.Vector.Tests;

public sealed class FontFileTests : IDisposable
{
    private readonly string assets = Directory.CreateTempSubdirectory("vorta-fonts-").FullName;

    public void Dispose() => Directory.Delete(assets, recursive: true);

    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("no font")]
    public void One_that_cannot_be_read_is_named(string? content)
    {
        var font = Path.Combine(Directory.CreateDirectory(Path.Combine(assets, "fonts")).FullName, "BarlowCondensed_500Medium.ttf");
        if (content != null)
        {
            File.WriteAllText(font, content);
        }
        var art = new VectorArt(assets);
        // Creating VectorArt must succeed even now; the error is expected only when a glyph is
        // painted.
        Assert.Contains(font, Assert.Throws<IOException>(() => art.Glyphs.Paint(font: 0, glyph: 0, size: 16)).Message);
    }
}
