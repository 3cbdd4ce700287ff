using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.RaceScene;

// One engine runs at a time in a process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace VortaRun.Game.Tests;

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
        Log.SetSink(LogLines.Add);
        StartProcess();
    }

    protected static string Assets { get; } = Path.Combine(AppContext.BaseDirectory, "assets");

    protected ManualClock Clock { get; } = new(new DateTime(2026, 5, 4, 12, 0, 0));

    protected List<LogLine> LogLines { get; } = [];

    /// <summary>Ends the game as a player does and starts it again.</summary>
    protected void Restart()
    {
        GameEngine.Quit();
        StartProcess();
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

    protected static void Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            GameEngine.Frame(1f / FramesPerSecond);
        }
    }

    protected static void Seconds(float seconds) => Frames((int)MathF.Round(seconds * FramesPerSecond));

    protected bool HasLogged(LogLevel level, string part) =>
        LogLines.Exists(line => line.Level == level && line.Text.Contains(part));

    /// <summary>The content that the game is built with.</summary>
    protected virtual GameData CreateContent() => new();

    /// <summary>The folder whose files the operators publish; none when they publish nothing.</summary>
    protected virtual string? PublishedFolder => null;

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
