/*
 * Checks that halved copies are appended behind the picture's own pixels.
 */
namespace VortaRun.Engine.Tests.Rendering;

public class PixelImageTests
{
    [Fact]
    public void Smaller_copies_follow_the_picture_down_to_a_single_point()
    {
        // Only red varies; the last column of three has no partner.
        byte[] reds = [0, 100, 9, 200, 100, 9];
        var picture = new PixelImage(3, 2, [.. reds.SelectMany(red => new byte[] { red, 0, 0, 255 })]);

        var withCopies = picture.WithSmallerCopies();

        Assert.Equal((3, 2, 2), (withCopies.Width, withCopies.Height, withCopies.Levels));
        // The red 100 is (0 + 100 + 200 + 100) / 4; with the last column counted in, it would be
        // about 70.
        Assert.Equal([.. picture.Pixels, 100, 0, 0, 255], withCopies.Pixels);
    }
}
