using VortaRun.Desktop;
using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.UI;
using VortaRun.Services;
using VortaRun.Vector;

namespace VortaRun.App;

/// <summary>The whole game in its window: puts the engine, its back end and the game's scenes together.</summary>
public sealed class GameSession : IDisposable
{
    private readonly Speakers? speakers;

    /// <exception cref="NoDisplayException">There is no screen to open a window on.</exception>
    public GameSession(SessionOptions options)
    {
        var assets = Path.Combine(AppContext.BaseDirectory, "assets");
        var art = new VectorArt(assets);
        Texture.Reader = art.Pictures;
        // Opening the window is mostly waiting; what the first picture needs for the first time is learnt meanwhile.
        Task.Run(() => VectorArt.Prepare(assets));
        Task.Run(StandIns.Prepare);
        Host = new DesktopHost(art, width: options.Width, height: options.Height);
        speakers = options.HasSound ? Speakers.Open() : null;
        GameEngine.Start(new EngineOptions
        {
            BackEnd = Host.BackEnd,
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
        UiResources.Register(assets);
        ContentRecords.RegisterBuiltIn(GameEngine.Resources);
        BuildTexts.Register(Path.Combine(assets, "settings"));
        GameScenes.Register();
        ServiceSheets.Register();
        ShowNotificationsOnDesktop();
        GameEngine.Scenes.Load(options.FirstScene);
    }

    public DesktopHost Host { get; }

    public void Dispose()
    {
        speakers?.Dispose();
        Host.Dispose();
    }

    private void ShowNotificationsOnDesktop()
    {
        var notifications = Hosted.StandIns.Notifications;
        notifications.ShowOnDesktop = notice => _ = DesktopNotice.Show(notice.Status, notice.Title, notice.Text ?? "");
        Host.WhileMinimized = notifications.ShowDue;
    }
}
