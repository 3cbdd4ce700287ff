using VortaRun.App;
using VortaRun.Engine;
using VortaRun.UI;
using VortaRun.Vector;

namespace VortaRun.Studio;

/// <summary>The whole game on a machine without a screen.</summary>
internal static class WindowlessGame
{
    public static string PublishedFolder { get; } = Path.Combine(AppContext.BaseDirectory, "published");

    /// <summary>Brings it to where its first scene can be loaded.</summary>
    public static void Start(string folder, DateTime now, int? seed = null, string? published = null)
    {
        var assets = Path.Combine(AppContext.BaseDirectory, "assets");
        var art = new VectorArt(assets);
        Texture.Reader = art.Pictures;
        GameEngine.Start(new EngineOptions
        {
            Text = art.Text,
            Folders = DataFolders.Under(folder),
            Clock = new ManualClock(now),
            Seed = seed,
            StandInFolder = published ?? PublishedFolder,
        });
        GameSession.RegisterResources(assets);
        ServiceDialogs.Register();
    }
}
