/*
 * Draws small scenes in a real window and judges them by the pixels of a captured picture.
 * AddScene and AddMenu build a 3D road with a box and a flat menu above it; AddFlatCamera, AddWall
 * and AddGlass build the scenes for frosted glass. Average and BrightPixels both read the capture
 * through Pixels, in pixel coordinates that count from the top left, while the scenes are laid out
 * in units around the centre.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Vector;

// The library that opens windows knows only one at a time.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace VortaRun.Desktop.Tests;

public class PictureTests
{
    private static readonly string[] Scripts = ["Start", "Гонка", "レース", "레이스", "比赛", "แข่ง", "سباق"];

    [WindowFact]
    public void A_window_shows_a_scene_under_texts_in_all_scripts_and_a_cut_off_list()
    {
        TestDisplay.Open();
        using var game = new WindowedGame();
        game.Host.Quality = QualityLevel.Low;
        AddScene();
        AddMenu();

        game.Host.RunFrames(1);
        var picture = game.Host.Capture();

        Assert.Equal((1280, 720), (picture.Width, picture.Height));
        // The patch lies around the centre of the picture, at 640, 360, where the camera looks
        // straight at the box.
        var box = Average(picture, 600, 330, 80, 60);
        Assert.True(box.R > 3 * box.B && box.R > 40, $"The red box in the scene is {box}");
        var road = Average(picture, 500, 600, 280, 80);
        // The sum of the three averages has to show that the road is drawn, at 6 or more, yet
        // darker than a white surface, which would come to 765.
        Assert.InRange(road.R + road.G + road.B, 6, 400);
        for (int i = 0; i < Scripts.Length; i++)
        {
            // Label i stands at a height of 315 - 60 * i, which is pixel row 360 - 315 + 60 * i.
            // The first is at row 45, the middle of the strip from 20 to 70.
            Assert.True(BrightPixels(picture, 20, 20 + i * 60, 300, 50) > 150, $"{Scripts[i]} is not to be seen");
        }
        // The clip area reaches from -40 to 160 in height, so from pixel row 400 up to row 200.
        // The three checks look above, inside and below it, and leave two rows free at each edge.
        Assert.Equal(0, BrightPixels(picture, 900, 0, 380, 198));
        // Rows 0, 1 and a sliver of 2 fall inside the area, about 63,000 white pixels, so the
        // limit leaves ample room.
        Assert.True(BrightPixels(picture, 900, 202, 380, 196) > 30000);
        Assert.Equal(0, BrightPixels(picture, 900, 402, 380, 318));
    }

    [WindowFact]
    public void What_was_rehearsed_keeps_no_picture_waiting()
    {
        TestDisplay.Open();
        using var game = new WindowedGame();
        game.Host.Quality = QualityLevel.Low;
        AddScene();
        AddMenu();
        var made = new List<string>();
        FirstUses.Noted += made.Add;

        foreach (var camera in SceneObject.FindAll<Camera>())
        {
            camera.Rehearse();
        }
        Assert.NotEmpty(made);
        // Rehearsing must have noted something, or the empty list at the end would prove nothing.
        // Clearing it here leaves only what the two real frames add.
        made.Clear();
        game.Host.RunFrames(2);

        // Both uses of made.Add give equal delegates, so this removes the handler added above; the
        // event is static and would otherwise keep it after the test.
        FirstUses.Noted -= made.Add;
        Assert.Empty(made);
    }

    [WindowFact]
    public void Glass_that_comes_back_shows_what_is_behind_it_now()
    {
        TestDisplay.Open();
        using var game = new WindowedGame();
        AddFlatCamera(0);
        var wall = AddWall();
        var glass = AddGlass(new(0, 0, -1));
        // The glass is shown before the red wall first, so a picture kept from these frames would
        // turn the last check red.
        ShowFrames(game, 3);
        glass.SetActive(false);
        wall.Color = new(0, 0, 1);
        ShowFrames(game, 1);
        glass.SetActive(true);
        AssertBlue(game);
    }

    [WindowFact]
    public void Glass_before_a_camera_of_its_own_shows_the_screen_of_now_and_not_the_one_behind_an_earlier_window()
    {
        TestDisplay.Open();
        using var game = new WindowedGame();
        AddFlatCamera(0);
        var wall = AddWall();
        var window = AddGlass(new(0, 0, -1));
        ShowFrames(game, 3);
        window.SetActive(false);
        wall.Color = new(0, 0, 1);
        ShowFrames(game, 2);
        // The pane stands 20000 units up, far beyond the 360 that the first camera sees to either
        // side of its centre, so only the dialog's camera has it in view.
        var pane = AddGlass(new(0, 20000, 0));
        var dialog = AddFlatCamera(20000);
        (dialog.Background, dialog.Depth) = (CameraBackground.DepthOnly, 10);
        ShowFrames(game, 3);
        AssertBlue(game);
        // Without the pane the wall must show through the dialog's camera, which clears only depth
        // and has nothing else to draw.
        pane.SetActive(false);
        ShowFrames(game, 1);
        AssertBlue(game);
    }

    [WindowFact]
    public void Without_a_screen_the_player_is_told_so() => TestDisplay.Hide(() =>
    {
        var art = new VectorArt(Path.Combine(AppContext.BaseDirectory, "assets"));
        Assert.Contains("no screen", Assert.Throws<NoDisplayException>(() => new DesktopHost(() => art)).Message);
    });

    private static Camera AddFlatCamera(float height)
    {
        // With half a height of 360 on a window 720 pixels high, one unit is one pixel, and the
        // positions in these tests can be turned into pixels directly.
        var camera = new SceneObject("Camera").AddComponent(new Camera { IsOrthographic = true, HalfHeight = 360 });
        camera.Transform.Position = new(0, height, -100);
        return camera;
    }

    private static SpriteRenderer AddWall() =>
        new SceneObject("Wall").AddComponent(new SpriteRenderer(White()) { Size = new(2000, 2000), Color = new(1, 0, 0) });

    private static SceneObject AddGlass(Vector3 place)
    {
        var glass = new SceneObject("Glass").AddComponent(
            new SpriteRenderer(White()) { Size = new(2000, 2000), Color = new(0, 0, 0, 0.2f), SharedMaterial = new(Shader.FrostedGlass) });
        glass.Transform.Position = place;
        return glass.Object;
    }

    /// <summary>
    /// A single white pixel, so that the renderer's colour alone decides what is seen.
    /// </summary>
    private static Sprite White() => new(Texture.FromPixels(new(1, 1, [255, 255, 255, 255])));

    /// <summary>Of frames that run together only the last one is shown.</summary>
    private static void ShowFrames(WindowedGame game, int count)
    {
        for (int i = 0; i < count; i++)
        {
            game.Host.RunFrames(1);
        }
    }

    private static void AssertBlue(WindowedGame game)
    {
        var (red, _, blue) = Average(game.Host.Capture(), 600, 330, 80, 60);
        Assert.True(blue > 100 && red < 20, $"Red {red}, blue {blue}");
    }

    private static void AddScene()
    {
        new SceneObject("Night").AddComponent(new SceneEnvironment { LampPower = 1 });
        var ground = new MeshBuilder();
        ground.AddQuad(new(-50, 0, -20), new(-50, 0, 200), new(50, 0, 200), new(50, 0, -20));
        new SceneObject("Road").AddComponent(new MeshRenderer { Mesh = ground.Build(), SharedMaterial = new(Shader.Road) });
        var box = new MeshBuilder { Color = new(255, 20, 10), TexturePoint = new(0, 1) };
        box.AddBox(new(-1, 0, 8), new(1, 2, 10));
        new SceneObject("Box").AddComponent(new MeshRenderer { Mesh = box.Build() });
        // At a height of 1 the camera faces the middle of the box, which is 2 high and begins 8
        // units ahead, and the road fills the picture below it.
        new SceneObject("Camera").AddComponent(new Camera { Depth = -1 }).Transform.Position = new(0, 1, 0);
    }

    private static void AddMenu()
    {
        AddFlatCamera(0).Background = CameraBackground.DepthOnly;
        for (int i = 0; i < Scripts.Length; i++)
        {
            var label = new SceneObject(Scripts[i]).AddComponent(new TextRenderer { Text = Scripts[i], Style = new(36) });
            label.Transform.Position = new(-610, 315 - i * 60, 0);
        }
        var list = new SceneObject("List").AddComponent(new ClipArea { Area = new(260, -40, 380, 200) });
        var white = White();
        // Nine rows from -400 to 400 reach past both ends of the clip area, so that there is
        // something to cut off above and below.
        for (int row = -4; row <= 4; row++)
        {
            var item = new SceneObject("Row", list.Transform).AddComponent(new SpriteRenderer(white) { Size = new(360, 90) });
            item.Transform.Position = new(450, row * 100, 0);
        }
    }

    private static int BrightPixels(PixelImage picture, int x, int y, int width, int height) =>
        Pixels(picture, x, y, width, height).Count(pixel => pixel.R > 200 && pixel.G > 200 && pixel.B > 200);

    private static (double R, double G, double B) Average(PixelImage picture, int x, int y, int width, int height)
    {
        // Kept in an array because the three averages would otherwise walk through the picture
        // three times.
        var pixels = Pixels(picture, x, y, width, height).ToArray();
        return (pixels.Average(pixel => pixel.R), pixels.Average(pixel => pixel.G), pixels.Average(pixel => pixel.B));
    }

    private static IEnumerable<ByteColor> Pixels(PixelImage picture, int x, int y, int width, int height)
    {
        for (int row = y; row < y + height; row++)
        {
            for (int column = x; column < x + width; column++)
            {
                // Four bytes a pixel, row after row, with the fourth left out: in a picture 1280
                // wide, pixel 600, 330 begins at (330 * 1280 + 600) * 4 = 1,692,000. Nothing is
                // clamped, so the rectangle has to lie inside the picture.
                int at = (row * picture.Width + column) * 4;
                yield return new(picture.Pixels[at], picture.Pixels[at + 1], picture.Pixels[at + 2]);
            }
        }
    }
}
