using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>The window that shows the game's picture, scaled as a whole, with bars where its shape differs.</summary>
internal sealed class GameWindow : IDisposable
{
    /// <summary>The part of the screen's width and height that leaves room for the window's frame and the desktop's bars.</summary>
    private const float MostOfScreen = 0.85f;

    /// <exception cref="NoDisplayException">There is no screen to open a window on.</exception>
    public GameWindow(string title, int width, int height, bool isHidden, bool suitsScreen)
    {
        ScreenCheck.Demand();
        // Without AlwaysRunWindow the library stops the program while the window is minimised, requests included.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow | ConfigFlags.HiddenWindow);
        DriverCheck.Watch(() => Raylib.InitWindow(width, height, title));
        if (!Raylib.IsWindowReady())
        {
            throw new NoDisplayException();
        }
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(640, 360);
        if (suitsScreen)
        {
            SuitScreen(new(width, height));
        }
        if (!isHidden)
        {
            Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        }
    }

    public MousePresses Presses { get; } = new();

    public bool IsMinimized => Raylib.IsWindowMinimized();

    public bool HasFocus => Raylib.IsWindowFocused();

    public bool IsClosed => Raylib.WindowShouldClose();

    public int PixelWidth => Raylib.GetRenderWidth();

    public int PixelHeight => Raylib.GetRenderHeight();

    /// <summary>The part of the window that the picture fills, in pixels from the lower left corner.</summary>
    public Rect PictureArea
    {
        get
        {
            float scale = MathF.Min((float)PixelWidth / Screen.Width, (float)PixelHeight / Screen.Height);
            float width = MathF.Round(Screen.Width * scale), height = MathF.Round(Screen.Height * scale);
            return new(MathF.Floor((PixelWidth - width) / 2), MathF.Floor((PixelHeight - height) / 2), width, height);
        }
    }

    public static void Poll() => Raylib.PollInputEvents();

    public static void Show() => Raylib.SwapScreenBuffer();

    public unsafe void ShowIcon(IReadOnlyList<PixelImage> sizes)
    {
        var pins = new GCHandle[sizes.Count];
        var images = stackalloc Image[sizes.Count];
        for (int i = 0; i < sizes.Count; i++)
        {
            pins[i] = GCHandle.Alloc(sizes[i].Pixels, GCHandleType.Pinned);
            images[i] = new()
            {
                Data = (void*)pins[i].AddrOfPinnedObject(),
                Width = sizes[i].Width,
                Height = sizes[i].Height,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            };
        }
        Raylib.SetWindowIcons(images, sizes.Count);
        Array.ForEach(pins, pin => pin.Free());
    }

    public void Dispose()
    {
        Presses.Dispose();
        Raylib.CloseWindow();
    }

    /// <summary>Makes the window as large as the desktop's scaling wants it and the screen allows, in the middle of that.</summary>
    private static void SuitScreen(Vector2 plainSize)
    {
        int monitor = Raylib.GetCurrentMonitor();
        var screen = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        if (screen.X <= 0 || screen.Y <= 0)
        {
            return;
        }
        // macOS measures windows in points, which are scaled already.
        float scaling = OperatingSystem.IsMacOS() ? 1 : Raylib.GetWindowScaleDPI().X;
        var room = MostOfScreen * screen / plainSize;
        var size = Vector2.Round(plainSize * MathF.Min(scaling, MathF.Min(room.X, room.Y)));
        var corner = Raylib.GetMonitorPosition(monitor) + ((screen - size) / 2);
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
        // The library learns the new size from an event.
        Poll();
    }
}
