// One engine runs at a time in a process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace VortaRun.Engine.Tests;

/// <summary>A fresh engine with manual clocks, an empty scene and a readable log.</summary>
public abstract class EngineFixture : IDisposable
{
    protected const float F = 1f / 60;

    private readonly DataFolders folders = DataFolders.Under(Directory.CreateTempSubdirectory("vorta-test-").FullName);

    protected EngineFixture()
    {
        // Set before the engine starts, so that what it logs while starting is caught too.
        Log.SetSink(LogLines.Add);
        GameEngine.Start(Options);
    }

    /// <summary>
    /// Built anew on each call but with the same clock, folders and seed, so a test can start a
    /// second run on the data of the first.
    /// </summary>
    protected EngineOptions Options => new() { Clock = Clock, Folders = folders, Seed = 1 };

    protected ManualClock Clock { get; } = new(new DateTime(2026, 5, 4, 12, 0, 0));

    protected List<LogLine> LogLines { get; } = [];

    /// <summary>What the probes of a test have noted, in order.</summary>
    protected List<string> Notes { get; } = [];

    public void Dispose()
    {
        // The engine quits while its log and folder are still there; only then is the sink taken
        // off and the folder removed.
        GameEngine.Quit();
        Log.SetSink(null);
        // The data folder lies inside the temporary one, so its parent is deleted and nothing
        // stays behind.
        Directory.Delete(Path.GetDirectoryName(folders.Data)!, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected static void Frames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            GameEngine.Frame(F);
        }
    }

    protected Probe AddProbe(string name = "probe", Action<Probe>? setUp = null)
    {
        var probe = new Probe(Notes, name);
        // Runs before the probe joins an object, so that a Created hook set here is in place when
        // OnCreated comes.
        setUp?.Invoke(probe);
        return new SceneObject(name).AddComponent(probe);
    }
}

/// <summary>A component that notes its hooks and does what a test hangs into them.</summary>
public sealed class Probe(List<string> notes, string name, int order = 0) : Component
{
    public override int Order => order;

    public Action<Probe>? Created { get; set; }

    public Action<Probe>? Frame { get; set; }

    public Action<Probe>? Late { get; set; }

    public void Note(string text) => notes.Add($"{name} {text}");

    protected override void OnCreated()
    {
        Note("created");
        Created?.Invoke(this);
    }

    protected override void OnEnabled() => Note("enabled");

    protected override void OnStarted() => Note("started");

    protected override void OnFrame()
    {
        // Noted only when a test has set the hook; otherwise every frame would add a line to the
        // notes that tests compare exactly.
        if (Frame != null)
        {
            Note("frame");
            Frame(this);
        }
    }

    protected override void OnLate()
    {
        if (Late != null)
        {
            Note("late");
            Late(this);
        }
    }

    protected override void OnDisabled() => Note("disabled");

    protected override void OnDestroyed() => Note("destroyed");

    protected override void OnPause(bool isPaused) => Note(isPaused ? "pause" : "resume");

    /// <summary>
    /// Animation clips find this method by its name, and tests also hand it to Invoke.
    /// </summary>
    public void Call() => Note("call");
}
