using VortaRun.Engine;

// One engine runs at a time in a process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace VortaRun.Services.Tests;

/// <summary>A headless engine with manual clocks and fresh stand-ins; a second run finds what the first has stored.</summary>
public abstract class ServicesFixture : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("vorta-services-").FullName;

    protected ServicesFixture()
    {
        Directory.CreateDirectory(PublishedFolder);
        Restart();
    }

    protected ManualClock Clock { get; } = new(new DateTime(2026, 5, 6, 12, 0, 0));

    protected string PublishedFolder => Path.Combine(folder, "published");

    protected static StandIns StandIns => Hosted.StandIns;

    public void Dispose()
    {
        GameEngine.Quit();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected void Restart() => GameEngine.Start(new EngineOptions
    {
        Clock = Clock,
        Folders = DataFolders.Under(folder),
        StandInFolder = PublishedFolder,
        Seed = 1,
    });

    protected static void Frames(int count = 3)
    {
        for (var frame = 0; frame < count; frame++)
        {
            GameEngine.Frame(1f / 60);
        }
    }

    /// <summary>Runs frames until the call has ended and gives its result.</summary>
    protected static T Result<T>(ServiceCall<T> call)
    {
        Frames();
        return call.Value;
    }

    protected static ServiceError? Error<T>(ServiceCall<T> call)
    {
        Frames();
        Assert.True(call.IsDone);
        return call.Error;
    }

    /// <summary>Has all screens of the services closed without an agreement.</summary>
    protected static void Decline() => StandIns.Environment.Screens = new DecliningPlayer();

    private sealed class DecliningPlayer : IServiceScreens
    {
        public void Show(ServiceScreen screen, Action<ServiceScreenAnswer> closed) => closed(ServiceScreenAnswer.Closed);
    }
}
