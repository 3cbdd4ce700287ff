/*
 * Turns a list of cameras into one finished window picture, with sizes and quality that suit the
 * window and the machine. Draw clears the window, sends the cameras through DrawView to the scene
 * or the flat view, adds the overlay, hands out a capture if one is wanted and only then shows the
 * result. After that it may run one step of the preparations, until IsReady. The stores, the page,
 * the glass and the painter are created and disposed here and shared by the views; they need a
 * window that is already open.
 */
using System.Diagnostics;
using Raylib_cs;
using VortaRun.Engine;
using VortaRun.Vector;

namespace VortaRun.Desktop;

/// <summary>Draws the pictures that the core composes into the game's window.</summary>
internal sealed class DesktopBackEnd : IBackEnd, IDisposable
{
    // A race's pictures and letters have to find room on their page all at once.
    private const float LargeScale = 1.1f;
    private const int SmallPage = 2048;
    private const int LargePage = 4096;
    private const int SmallDetail = 1024;
    private const int LargeDetail = 2048;

    private static readonly TimeSpan LongPicture = TimeSpan.FromMilliseconds(20);

    private readonly GameWindow window;
    private readonly TextureStore textures = new();
    private readonly MeshStore meshes = new();
    private readonly SharedPage page = new();
    private readonly PictureAtlas pictures;
    private readonly FrostedGlass glass;
    private readonly FlatPainter painter;
    private readonly FlatView flat;
    private readonly SceneView scene;
    private readonly OverlayView overlay;
    private readonly QualityGovernor governor = new();
    private readonly Forerunner forerunner;

    /// <summary>What menus and streets need, one thing after each of the first pictures: all of it at once would hold one up.</summary>
    private readonly IEnumerator<Action> preparations;

    private bool hasWaited;
    private Action<PixelImage>? capture;

    public DesktopBackEnd(GameWindow window, VectorArt art, ProcessStartInfo? forerunner)
    {
        this.forerunner = new(forerunner);
        this.window = window;
        glass = new(window);
        pictures = new(page, textures);
        painter = new(page, pictures, new(page, art.Glyphs), textures, meshes, glass);
        flat = new(painter, glass);
        scene = new(textures, meshes, painter);
        overlay = new(painter);
        // Comes last, because the chain asks the glass, the painter and the scene for their steps
        // right here, though the steps themselves run later.
        preparations = Preparations().GetEnumerator();
    }

    /// <summary>Off for frames that nobody will see because a later one is due already.</summary>
    public bool IsPictureWanted { get; set; } = true;

    /// <summary>A fixed quality; without one it follows the speed of the machine.</summary>
    public QualityLevel? Quality { get; set; }

    /// <summary>
    /// Turns true one picture after the last step has run. Until then DesktopHost asks for pictures
    /// even of frames that are not to be shown, as the steps advance only in Draw.
    /// </summary>
    public bool IsReady { get; private set; }

    /// <summary>Hands over the next picture once it is drawn.</summary>
    public void CaptureNext(Action<PixelImage> receiver) => capture = receiver;

    public void Unload()
    {
        textures.Unload();
        meshes.Unload();
    }

    public void Draw(IReadOnlyList<Camera> cameras)
    {
        // A skipped picture also leaves the preparations, a pending capture and the governor
        // untouched.
        if (!IsPictureWanted)
        {
            return;
        }
        long start = Stopwatch.GetTimestamp();
        bool hasScene = false;
        scene.Quality = Quality ?? governor.Level;
        var area = window.PictureArea;
        // The picture is 768 units high: 720 pixels give a scale of 0.9375 and the small sizes,
        // 1080 give 1.40625 and the large ones.
        SetScale(area.Height / (2 * 384));
        Rlgl.Viewport(0, 0, window.PixelWidth, window.PixelHeight);
        Clear(Color.Black, area: null);
        // The last camera without a target lies on top. When it hides the others they are not
        // drawn, but cameras with targets still run, since their textures may be shown in it.
        var front = cameras.LastOrDefault(static camera => camera.Target is null);
        bool isRestHidden = front is not null && flat.HidesOthers(front);
        for (int i = 0; i < cameras.Count; i++)
        {
            if (cameras[i].Target is { } target)
            {
                Draw(cameras[i], target);
            }
            else if (!isRestHidden || cameras[i] == front)
            {
                DrawView(cameras[i], area, null);
                hasScene |= !cameras[i].IsOrthographic;
            }
        }
        // A camera that drew into a target leaves that target's viewport behind.
        Rlgl.Viewport((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        overlay.Draw(area.Height);
        // The single | matters: both stores must end their picture, even when the first has
        // already answered true.
        if (textures.EndPicture() | meshes.EndPicture())
        {
            FreedMemory.ReturnToSystem();
        }
        // Read before Show, as the back buffer's content is not dependable after the swap.
        capture?.Invoke(Capture());
        capture = null;
        GameWindow.Show();
        PrepareMore(Stopwatch.GetElapsedTime(start));
        // Menus alone say nothing about the speed of scenes, so only pictures with a perspective
        // camera in the window count.
        if (hasScene)
        {
            governor.Note(Stopwatch.GetElapsedTime(start).TotalSeconds);
        }
    }

    public void Draw(Camera camera, RenderTexture target)
    {
        if (target.IsReleased)
        {
            return;
        }
        DrawView(camera, new(0, 0, target.Width, target.Height), textures.TargetOf(target));
        RenderTarget.End();
    }

    // The next picture begins with an empty window.
    public void Rehearse(Camera camera)
    {
        var area = window.PictureArea;
        SetScale(area.Height / (2 * 384));
        SetRehearsing(true);
        DrawView(camera, area, null);
        SetRehearsing(false);
    }

    public void Dispose()
    {
        // Steps left unfinished may hold objects of their own, such as the painter's render
        // texture; they go first, while the stores still exist.
        preparations.Dispose();
        forerunner.Dispose();
        scene.Dispose();
        painter.Dispose();
        glass.Dispose();
        page.Dispose();
        meshes.Dispose();
        textures.Dispose();
    }

    /// <param name="scale">Pixels for one unit of the menus.</param>
    private void SetScale(float scale)
    {
        pictures.UnitScale = scale;
        page.FullSize = scale > LargeScale ? LargePage : SmallPage;
        Texture.MostPixelsInScene = scale > LargeScale ? LargeDetail : SmallDetail;
    }

    private IEnumerable<Action> Preparations() =>
        new Action[] { static () => _ = ScenePictures.Grain, page.Grow }
            .Concat(forerunner.Watch(glass.Preparations())).Concat(forerunner.Wait())
            .Concat(painter.Preparations()).Concat(scene.Preparations());

    /// <summary>A picture that took long itself is not held up further, but the next one is.</summary>
    private void PrepareMore(TimeSpan pictureTime)
    {
        // Long pictures in a row hold back only every other step: after the first 30 ms this turns
        // true and the step waits, after the next 30 ms it turns false and the step runs.
        hasWaited = !hasWaited && pictureTime > LongPicture;
        if (hasWaited || IsReady)
        {
            return;
        }
        IsReady = !preparations.MoveNext();
        if (!IsReady)
        {
            preparations.Current();
        }
    }

    private void SetRehearsing(bool value) => textures.IsRehearsing = meshes.IsRehearsing = flat.IsRehearsing = value;

    private void DrawView(Camera camera, Rect area, RenderTarget? target)
    {
        var environment = camera.IsOrthographic ? null : SceneEnvironment.Current;
        if (environment is not null)
        {
            scene.Prepare(camera, environment, (int)area.Width, (int)area.Height);
        }
        target?.Begin();
        Rlgl.Viewport((int)area.X, (int)area.Y, (int)area.Width, (int)area.Height);
        if (environment is not null)
        {
            scene.Show(environment);
            return;
        }
        if (camera.Background == CameraBackground.Color)
        {
            Clear(camera.BackgroundColor, area);
        }
        flat.Draw(camera, area);
    }

    private static void Clear(Color color, Rect? area)
    {
        // Clearing ignores the viewport, so a part of the window has to be marked off with the
        // scissor.
        if (area is { } part)
        {
            Rlgl.EnableScissorTest();
            Rlgl.Scissor((int)part.X, (int)part.Y, (int)part.Width, (int)part.Height);
        }
        var bytes = color * new Color(255, 255, 255, 255);
        Rlgl.ClearColor((byte)bytes.R, (byte)bytes.G, (byte)bytes.B, (byte)bytes.A);
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableScissorTest();
    }

    private unsafe PixelImage Capture()
    {
        int width = window.PixelWidth, height = window.PixelHeight;
        byte* pixels = Rlgl.ReadScreenPixels(width, height);
        var image = new PixelImage(width, height);
        // The pixels lie in native memory, which the garbage collector does not free; they are
        // copied first and then released with MemFree.
        new ReadOnlySpan<byte>(pixels, image.Pixels.Length).CopyTo(image.Pixels);
        Raylib.MemFree(pixels);
        return image;
    }
}
