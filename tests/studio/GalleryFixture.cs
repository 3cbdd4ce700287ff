using VortaRun.App;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Studio.Tests;

/// <summary>Lets a hand go through the exhibits of the gallery, one after the other.</summary>
public abstract class GalleryFixture : GameFixture
{
    protected override string? PublishedFolder => Path.Combine(AppContext.BaseDirectory, "published");

    protected override void RegisterResources() => GameSession.RegisterResources(Assets);

    /// <summary>Opens an exhibit for a new player, and lets it stand for a while.</summary>
    protected void Show(string name, Action build, float seconds)
    {
        GameEngine.Quit();
        if (Directory.Exists(Folders.Data))
        {
            Directory.Delete(Folders.Data, recursive: true);
        }
        RestartAfterKill();
        // No window takes what was drawn for it.
        Texture.BegunAhead.Clear();
        GameEngine.Scenes.Register(new Scene(name, build));
        GameEngine.Scenes.Load(name);
        Pass(seconds);
        ServiceDialogs.Register();
    }

    /// <summary>Lets time pass in few frames, as nobody looks.</summary>
    protected static void Pass(float seconds)
    {
        const float Frame = 0.05f;
        for (var time = 0f; time < seconds; time += Frame)
        {
            GameEngine.Frame(Frame);
        }
    }
}
