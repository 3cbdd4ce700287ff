using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;
using VortaRun.Engine;
using VortaRun.Vector;

namespace VortaRun.Desktop;

/// <summary>Opens the window and lets the engine live in it: whole frames as time brings them, then one picture.</summary>
public sealed class DesktopHost : IDisposable
{
    private static readonly TimeSpan MinimizedPause = TimeSpan.FromMilliseconds(50);
    private static readonly TimeSpan LongestEnd = TimeSpan.FromSeconds(4);

    /// <summary>Frames that have taken this long are enough for one picture; the player has waited for it, and those still due are dropped.</summary>
    private static readonly TimeSpan LongestCatchUp = TimeSpan.FromMilliseconds(30);

    private readonly GameWindow window;
    private readonly DesktopBackEnd backEnd;
    private readonly FramePacer pacer = new();
    private bool hadFocus = true;
    private bool wasMinimized;

    /// <param name="art">Asked for once the window is open.</param>
    /// <exception cref="NoDisplayException">There is no screen to open a window on.</exception>
    public DesktopHost(
        Func<VectorArt> art, string title = "Vorta Run", int width = 1280, int height = 720,
        bool isHidden = false, bool suitsScreen = false, ProcessStartInfo? forerunner = null)
    {
        FreedMemory.KeepLargePiecesApart();
        window = new(title, width, height, isHidden, suitsScreen);
        backEnd = new(window, art(), forerunner);
    }

    /// <summary>What the engine must be started with to be seen in this window.</summary>
    public IBackEnd BackEnd => backEnd;

    /// <summary>A fixed quality of 3D scenes; without one it follows the speed of the machine.</summary>
    public QualityLevel? Quality
    {
        get => backEnd.Quality;
        set => backEnd.Quality = value;
    }

    /// <summary>Runs again and again while the window is minimised and no frame does.</summary>
    public Action WhileMinimized { get; set; } = static () => { };

    /// <summary>Puts a text on the system's clipboard.</summary>
    public static void Copy(string text) => Raylib.SetClipboardText(text);

    /// <summary>Gives the window its icon, in several sizes for the system to choose from.</summary>
    public void ShowIcon(IReadOnlyList<PixelImage> sizes) => window.ShowIcon(sizes);

    /// <summary>Runs the started engine until the game, the player or the system ends it.</summary>
    public void Run()
    {
        var end = new TaskCompletionSource();
        using var shutDown = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var logOut = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        RunUntilAskedToEnd();
        GameEngine.Quit();
        end.SetResult();

        // Some systems end the process as soon as this returns.
        void End(PosixSignalContext signal)
        {
            signal.Cancel = true;
            GameEngine.RequestQuit();
            end.Task.Wait(LongestEnd);
        }
    }

    private void RunUntilAskedToEnd()
    {
        long last = Stopwatch.GetTimestamp();
        while (!GameEngine.QuitRequested && !window.IsClosed)
        {
            ReadInput();
            long now = Stopwatch.GetTimestamp();
            double elapsed = Stopwatch.GetElapsedTime(last, now).TotalSeconds;
            last = now;
            TellWindowState();
            if (wasMinimized)
            {
                pacer.Reset();
                WhileMinimized();
                Thread.Sleep(MinimizedPause);
                continue;
            }
            int rate = GameEngine.Time.TargetFrameRate;
            int frames = pacer.TakeFrames(elapsed, rate);
            if (frames == 0)
            {
                Thread.Sleep(TimeSpan.FromSeconds(Math.Min(pacer.UntilNext(rate), 0.002)));
            }
            RunFrames(frames, 1f / rate, atMost: LongestCatchUp);
        }
    }

    private void ReadInput()
    {
        GameWindow.Poll();
        Input.Feed(WindowInput.Read(window));
        if (window.Presses.IsOneMissing)
        {
            // With slow pictures the next reading is far away, and another press may come before it.
            Thread.Sleep(1);
            GameWindow.Poll();
            Input.Feed(WindowInput.Read(window));
        }
    }

    /// <summary>Lets the engine live through frames of which only the last one is shown, or none.</summary>
    /// <param name="atMost">The time after which the next frame is the last.</param>
    public void RunFrames(int count, float seconds = 1f / 60, bool isShown = true, TimeSpan? atMost = null)
    {
        long start = Stopwatch.GetTimestamp();
        bool isLast = false;
        for (int i = 0; i < count && !isLast; i++)
        {
            isLast = i == count - 1 || Stopwatch.GetElapsedTime(start) > atMost;
            backEnd.IsPictureWanted = (isShown || !backEnd.IsReady) && isLast;
            GameEngine.Frame(seconds);
        }
    }

    /// <summary>Runs one frame and gives the picture that the window then shows.</summary>
    public PixelImage Capture()
    {
        PixelImage? picture = null;
        backEnd.CaptureNext(image => picture = image);
        RunFrames(1);
        return picture!;
    }

    public void Dispose()
    {
        backEnd.Dispose();
        window.Dispose();
    }

    private void TellWindowState()
    {
        if (GameEngine.Clock.HasLeapt() && !wasMinimized)
        {
            GameEngine.Pause();
            GameEngine.Resume();
            hadFocus = true;
        }
        if (window.IsMinimized != wasMinimized)
        {
            wasMinimized = !wasMinimized;
            hadFocus = !wasMinimized;
            if (wasMinimized)
            {
                GameEngine.Pause();
            }
            else
            {
                GameEngine.Resume();
            }
        }
        else if (window.HasFocus != hadFocus && !wasMinimized)
        {
            hadFocus = !hadFocus;
            if (hadFocus)
            {
                GameEngine.RegainFocus();
            }
            else
            {
                GameEngine.LoseFocus();
            }
        }
    }
}
