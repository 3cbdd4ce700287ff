using System.Globalization;

namespace VortaRun.Engine;

/// <summary>The running engine: one run at a time, advanced only by <see cref="Frame"/>.</summary>
public static class GameEngine
{
    private const float LongestFrame = 1f / 3;

    public static EngineOptions Options { get; private set; } = null!;

    public static WallClock Clock => Options.Clock;

    /// <summary>Small values that outlive the process.</summary>
    public static Preferences Preferences { get; private set; } = null!;

    /// <summary>The one switch that says whether the game reaches the world outside.</summary>
    public static Network Network { get; private set; } = new();

    public static WebClient Web { get; private set; } = null!;

    /// <summary>Shows web pages to the player.</summary>
    public static PageOpener Pages { get; private set; } = null!;

    /// <summary>What answers from outside, handed over at the start of a later frame.</summary>
    public static FrameAnswers Answers { get; private set; } = null!;

    public static GameTime Time { get; private set; } = new();

    public static Scenes Scenes { get; private set; } = null!;

    public static Resources Resources { get; private set; } = new();

    public static RandomSource Random { get; private set; } = new(0);

    /// <summary>Set when the game wants the process to end after this frame.</summary>
    public static bool QuitRequested { get; private set; }

    /// <summary>Whether the player's keys come to the game, and not to another window.</summary>
    public static bool HasFocus { get; private set; } = true;

    /// <summary>Counts the runs in this process; see <see cref="PerRun{T}"/>.</summary>
    internal static int Run { get; private set; }

    internal static World World { get; private set; } = new();

    internal static DelayedCalls Calls { get; private set; } = new(Time);

    internal static Routines Routines { get; private set; } = new(Time);

    /// <summary>Begins a new run with nothing left of the one before.</summary>
    public static void Start(EngineOptions options)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Run++;
        Options = options;
        Clock.BelieveDevice();
        Preferences = new Preferences(options.Folders.Data);
        QuitRequested = false;
        HasFocus = true;
        Answers = new FrameAnswers(options.Clock);
        Network = new Network();
        Web?.Dispose();
        Web = WebClient.For(options, Answers, Network);
        Pages = new PageOpener(options.Browser);
        Time = new GameTime();
        Calls = new DelayedCalls(Time);
        Routines = new Routines(Time);
        World = new World();
        Scenes = new Scenes(World);
        Resources = new Resources();
        Random = new RandomSource(options.Seed ?? Environment.TickCount);
    }

    /// <summary>Lets the game live through one frame and shows it.</summary>
    public static void Frame(float seconds)
    {
        seconds = Math.Clamp(seconds, 0, LongestFrame);
        Clock.FramePassed(seconds);
        Time.Advance(seconds);
        Audible.AdvanceAll(seconds);
        Answers.Deliver();
        Web.EndHopelessRequests();
        Input.BeginFrame();

        if (Time.FrameTime > 0)
        {
            PhysicsWorld.Step();
            Routines.RunPhysicsWaits();
        }
        World.RunFrameHooks();
        Calls.Run();
        Routines.Run();
        Tweens.Update();
        Animated.UpdateAll();
        World.RunLateHooks();
        Tweens.UpdateLate();
        World.RunDestruction();
        Scenes.Run();
        World.RunStarts();
        Draw();
        Audible.HandOnAll();
        Preferences.Advance(seconds);
    }

    /// <summary>Shows the game as it stands.</summary>
    public static void Draw() => Cameras.Draw(Options.BackEnd);

    public static void LoseFocus()
    {
        HasFocus = false;
        Input.Cancel();
        World.Tell(static component => component.OnFocus(false), nameof(Component.OnFocus));
        Preferences.Flush();
    }

    public static void RegainFocus()
    {
        HasFocus = true;
        World.Tell(static component => component.OnFocus(true), nameof(Component.OnFocus));
    }

    /// <summary>The window was minimised; no frame runs until <see cref="Resume"/>.</summary>
    public static void Pause()
    {
        Options.Sound.IsHeld = true;
        LoseFocus();
        World.Tell(static component => component.OnPause(true), nameof(Component.OnPause));
        Preferences.Flush();
    }

    public static void Resume()
    {
        Options.Sound.IsHeld = false;
        World.Tell(static component => component.OnPause(false), nameof(Component.OnPause));
        RegainFocus();
    }

    /// <summary>Asks the host to end the game after this frame.</summary>
    public static void RequestQuit() => QuitRequested = true;

    /// <summary>Ends the run: everyone hears of it, then everything is destroyed.</summary>
    public static void Quit()
    {
        World.Tell(static component => component.OnQuit(), nameof(Component.OnQuit));
        Preferences.Flush();
        World.Clear(includePersistent: true);
        Preferences.Flush();
    }
}
