using VortaRun.Desktop;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;
using VortaRun.Vector;

namespace VortaRun.App;

/// <summary>The whole game in its window: puts the engine, its back end and the game's scenes together.</summary>
public sealed class GameSession : IDisposable
{
    /// <summary>What title bars, task bars and switchers take.</summary>
    private static readonly int[] IconSizes = [16, 32, 48, 128];

    private Speakers? speakers;

    /// <exception cref="NoDisplayException">There is no screen to open a window on.</exception>
    /// <exception cref="CannotStartException">The scene to begin in is unknown.</exception>
    public GameSession(SessionOptions options)
    {
        // Opening a window takes as long as getting the game ready, which needs none.
        var game = Task.Run(() => Start(options));
        Host = new DesktopHost(
            game.GetAwaiter().GetResult, width: options.Width, height: options.Height,
            isHidden: !options.IsSeen, suitsScreen: options.SuitsScreen, forerunner: options.IsSeen ? ShaderRun.Command : null);
        GameEngine.Options.BackEnd = Host.BackEnd;
        GameEngine.Draw();
        Task.Run(() => Finish(game.Result, options));
        Host.WhileMinimized = ShowDueNotifications;
    }

    public DesktopHost Host { get; }

    public void Dispose()
    {
        speakers?.Dispose();
        Host.Dispose();
    }

    /// <summary>Makes everything loadable that a run of the game needs: texts, pictures, content, sounds and scenes.</summary>
    public static void RegisterResources(string assets)
    {
        UiResources.Register(assets);
        ContentRecords.RegisterBuiltIn(GameEngine.Resources);
        BuildTexts.Register(Path.Combine(assets, "settings"));
        GameScenes.Register();
    }

    /// <summary>What the first picture need not wait for.</summary>
    private void Finish(VectorArt art, SessionOptions options)
    {
        art.Prepare();
        if (options.IsSeen)
        {
            var drawing = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "assets", "icons", "vorta-run.svg"));
            PixelImage[] icon = [.. IconSizes.Select(size => art.Pictures.DrawSvg(drawing, size, size))];
            GameEngine.Answers.Post(() => Host.ShowIcon(icon));
        }
    }

    private static void ShowDueNotifications()
    {
        var notifications = Hosted.StandIns.Notifications;
        notifications.ShowOnDesktop = notice => _ = DesktopNotice.Show(notice.Status, notice.Title, notice.Text ?? "");
        notifications.ShowDue();
    }

    /// <summary>Brings the game to its first picture.</summary>
    private VectorArt Start(SessionOptions options)
    {
        var assets = Path.Combine(AppContext.BaseDirectory, "assets");
        var art = new VectorArt(assets);
        Texture.Reader = art.Pictures;
        speakers = options.HasSound ? Speakers.Open() : null;
        GameEngine.Start(new EngineOptions
        {
            Sound = speakers ?? (ISoundDevice)new SilentDevice(),
            Text = art.Text,
            Folders = options.Folders,
            Clock = options.Clock,
            Seed = options.Seed,
            IsDevelopment = options.IsDevelopment,
            Browser = PageOpener.OpenInBrowser,
            Clipboard = DesktopHost.Copy,
            StandInFolder = Path.Combine(AppContext.BaseDirectory, "published"),
        });
        Screen.SetSize(options.Width, options.Height);
        RegisterResources(assets);
        if (!GameEngine.Scenes.Has(options.FirstScene))
        {
            throw new CannotStartException($"Vorta Run has no scene \"{options.FirstScene}\".");
        }
        GameEngine.Scenes.Load(options.FirstScene);
        GameEngine.Frame(0);
        // The first letter takes long, and the window is still being opened.
        art.Glyphs.Paint(font: 0, glyph: 0, size: 16);
        // The services take long to start, and the first picture needs none.
        var services = Task.Run(static () => Hosted.StandIns);
        GameEngine.Answers.Post(() =>
        {
            services.Wait();
            ServiceDialogs.Register();
        });
        return art;
    }
}
