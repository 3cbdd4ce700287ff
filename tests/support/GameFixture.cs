using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.Scenarios;
using VortaRun.Services;
using ZLT.Ads;

// One engine runs at a time in a process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace VortaRun.Tests;

/// <summary>A fresh engine on the disk of a new player, with manual clocks and a readable log.</summary>
public abstract class GameFixture : IDisposable
{
    private const int FramesPerSecond = 60;

    /// <summary>Linux keeps this folder in memory: tests save thousands of times, and each waits until the disk has it.</summary>
    private const string MemoryFolder = "/dev/shm";

    private readonly string root = Directory.CreateDirectory(Path.Combine(
        Directory.Exists(MemoryFolder) ? MemoryFolder : Path.GetTempPath(), $"vorta-game-test-{Guid.NewGuid():N}")).FullName;

    protected GameFixture()
    {
        Hand = new Robot(new HeadlessStage());
        Clock.ReadingTime = ReadingTime;
        Log.SetSink(LogLines.Add);
        StartProcess();
    }

    /// <summary>Presses what can be seen.</summary>
    protected static Robot Hand { get; private set; } = new(new HeadlessStage());

    protected static string Assets { get; } = Path.Combine(AppContext.BaseDirectory, "assets");

    protected ManualClock Clock { get; } = new(new DateTime(2026, 5, 4, 12, 0, 0));

    protected List<LogLine> LogLines { get; } = [];

    /// <summary>Ends the game as a player does and starts it again.</summary>
    protected void Restart()
    {
        GameEngine.Quit();
        StartProcess();
    }

    /// <summary>Starts the game again after the operators have changed its content.</summary>
    protected void RestartWithContent(Action<GameData> change)
    {
        Restart();
        var content = GameEngine.Resources.Load<GameData>(GameData.BuiltInPath)!;
        change(content);
        GameEngine.Resources.Register(GameData.BuiltInPath, () => content);
    }

    /// <summary>Starts the game again after its process was killed: nobody was told.</summary>
    protected void RestartAfterKill() => StartProcess();

    public virtual void Dispose()
    {
        GameEngine.Quit();
        Log.SetSink(null);
        Directory.Delete(root, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Runs the start-up as the loader does, for a player beyond the tutorial, and the first frames in which the garage looks after itself.</summary>
    protected static void StartManagers()
    {
        StartupChain.Register();
        for (var steps = Global.InitCoroutine(); steps.MoveNext();)
        {
            Frames(1);
        }

        TutorialManager.Instance.ChangeStep(TutorialStep.TutorialFinished);
        Frames(12);
    }

    /// <summary>Presses a tool's button that lies over the picture.</summary>
    protected static void PressOverlay(string label)
    {
        var area = Overlay.Items.Single(item => item.Label == label).Area;
        var point = new System.Numerics.Vector2(area.X + 5, Screen.Height - area.Y - 5);
        Input.Feed(new InputSnapshot { Pointer = point, IsPointerDown = true });
        Frames(1);
        Input.Feed(new InputSnapshot { Pointer = point });
        Frames(2);
    }

    protected static void Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            GameEngine.Frame(1f / FramesPerSecond);
        }
    }

    protected static void Seconds(float seconds) => Frames((int)MathF.Round(seconds * FramesPerSecond));

    /// <summary>Minimises the game for a while.</summary>
    protected void StayAway(TimeSpan time)
    {
        GameEngine.Pause();
        Clock.Advance(time);
        GameEngine.Resume();
    }

    /// <summary>Has advertisements served by the given rules, or else by the built-in ones, and waits until all are loaded.</summary>
    protected static void StartAds(string? rules = null)
    {
        const string Path = "/ad_rules";
        AgeTagManager.SetAge(30);
        Hosted.StandIns.StaticFiles.Serve(Path, _ => WebReply.Ok(System.Text.Encoding.UTF8.GetBytes(rules!)));
        AdManager.Instance.SetConfigUrl(rules == null ? "" : $"https://{WebAddress.StandInHost}{Path}");
        AdManager.Instance.MarkLoaderFinished();
        Seconds(10);
    }

    /// <summary>Makes a rewarded video ready, which the player watches to its end or leaves early.</summary>
    protected static void OfferVideo(AdSlot slot, bool isLeftEarly = false)
    {
        AgeTagManager.SetAge(30);
        AdManager.Instance.SetConfigUrl("");
        var network = Hosted.StandIns.AdNetwork.Control;
        network.Mode = ServiceMode.Succeed;
        for (var second = 0; !AdManager.Instance.IsVideoReady(slot); second++)
        {
            Assert.True(second < 30, "The video never came");
            Seconds(1);
        }

        network.Mode = isLeftEarly ? ServiceMode.Refuse : ServiceMode.Succeed;
    }

    protected bool HasLogged(LogLevel level, string part) =>
        LogLines.Exists(line => line.Level == level && line.Text.Contains(part));

    /// <summary>The content that the game is built with.</summary>
    protected virtual GameData CreateContent() => new();

    /// <summary>The folder whose files the operators publish; none when they publish nothing.</summary>
    protected virtual string? PublishedFolder => null;

    /// <summary>What passes whenever the game reads the clock. Tests that count whole seconds let it stand.</summary>
    protected virtual TimeSpan ReadingTime => TimeSpan.FromTicks(1);

    /// <summary>Where the game keeps its files.</summary>
    protected DataFolders Folders => DataFolders.Under(root);

    /// <summary>Makes loadable what a test needs beyond the content.</summary>
    protected virtual void RegisterResources()
    {
    }

    private void StartProcess()
    {
        GameEngine.Start(new EngineOptions { Clock = Clock, Folders = Folders, Seed = 1, StandInFolder = PublishedFolder });
        GameEngine.Resources.Register(GameData.BuiltInPath, CreateContent);
        GameSounds.Register();
        BuildTexts.Register(Path.Combine(Assets, "settings"));
        RegisterResources();
    }
}
