/*
 * Starts the engine on a real desktop window with a temporary data folder, and takes all of it
 * down again on disposal. One VectorArt serves the texture reader, the host and the engine's text.
 */
using VortaRun.Engine;
using VortaRun.Vector;

namespace VortaRun.Desktop.Tests;

/// <summary>A game without any scene in a window, and a player's folder that goes with it.</summary>
internal sealed class WindowedGame : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vorta-desktop-");

    public WindowedGame(WallClock? clock = null)
    {
        var art = new VectorArt(Path.Combine(AppContext.BaseDirectory, "assets"));
        Texture.Reader = art.Pictures;
        Host = new DesktopHost(() => art);
        GameEngine.Start(new EngineOptions { BackEnd = Host.BackEnd, Text = art.Text, Folders = Folders, Clock = clock ?? new SystemClock() });
    }

    public DesktopHost Host { get; }

    public DataFolders Folders => DataFolders.Under(folder.FullName);

    public void Dispose()
    {
        // The engine quits first, while its host and folder still exist.
        GameEngine.Quit();
        Host.Dispose();
        folder.Delete(recursive: true);
    }
}
