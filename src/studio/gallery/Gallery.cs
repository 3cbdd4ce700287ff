/*
 * Renders the wanted exhibits one after another in a single host and writes each as a PNG named
 * after it. Every exhibit gets its own run of the engine: start, register and load a scene that
 * calls its build action, run frames until it has settled, capture, quit. The art and the host are
 * shared by all of them.
 */
using VortaRun.App;
using VortaRun.Desktop;
using VortaRun.Engine;
using VortaRun.Services;
using VortaRun.Vector;

namespace VortaRun.Studio;

/// <summary>Draws every exhibit into a PNG file, without a person.</summary>
internal static class Gallery
{
    /// <summary>
    /// Actions that a sheet delays, such as opening a pane and clicking in it, must be over within
    /// these frames to be in the picture.
    /// </summary>
    private const int FramesToSettle = 150;
    private const int FramesToFadeIn = 20;
    private static readonly TimeSpan LongestDrawing = TimeSpan.FromSeconds(10);

    public static void Run(GalleryOptions options)
    {
        var assets = Path.Combine(AppContext.BaseDirectory, "assets");
        var art = new VectorArt(assets);
        Texture.Reader = art.Pictures;
        Log.SetSink(line => Console.Error.WriteLine($"{line.Level}: {line.Text}"));
        using var host = new DesktopHost(() => art, "Vorta Run gallery", options.Width, options.Height) { Quality = options.Quality };
        using var players = new TemporaryFolder();
        foreach (var (name, build) in Exhibits.All.Where(item => options.Wants(item.Name)))
        {
            // A separate player folder, the same starting time and the same seed for each exhibit
            // keep one from affecting the next and make pictures comparable between runs.
            GameEngine.Start(new EngineOptions
            {
                BackEnd = host.BackEnd,
                Text = art.Text,
                Folders = DataFolders.Under(Path.Combine(players.Path, name)),
                Clock = new ManualClock(new DateTime(2026, 5, 4, 12, 0, 0)),
                Seed = 1,
                StandInFolder = Path.Combine(AppContext.BaseDirectory, "published"),
            });
            // Set before the scene loads, so that its texts are built in the wanted language.
            Hosted.StandIns.Device.Locale = options.Language;
            Screen.SetSize(options.Width, options.Height);
            GameSession.RegisterResources(assets);
            GameEngine.Scenes.Register(new Scene(name, build));
            GameEngine.Scenes.Load(name);
            host.RunFrames(FramesToSettle);
            // Towns are drawn on other threads, and may take longer on a busy machine.
            var isLate = false;
            // Runs two frames at a time until no texture is still being drawn ahead. After ten
            // seconds it gives up and the picture is taken as it is.
            SpinWait.SpinUntil(() =>
            {
                host.RunFrames(2);
                // Stays true once any check has found unfinished textures, even when the last
                // check finds none.
                isLate |= !Texture.BegunAhead.IsEmpty;
                return Texture.BegunAhead.IsEmpty;
            }, LongestDrawing);
            // Textures that came late get 20 more frames to fade in; otherwise nothing is run.
            host.RunFrames(isLate ? FramesToFadeIn : 0);
            var file = Path.Combine(options.Folder, $"{name}.png");
            PngFile.Write(host.Capture(), file);
            Console.WriteLine(file);
            GameEngine.Quit();
        }
    }
}
