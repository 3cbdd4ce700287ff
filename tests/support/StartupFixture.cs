using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Services;
using ZLT.Ads;

namespace VortaRun.Tests;

/// <summary>A game that can be started through its loader, with a folder of published files of its own.</summary>
public abstract class StartupFixture : GameFixture
{
    private const double LongestStart = 120;

    private readonly string published = Directory.CreateTempSubdirectory("vorta-published-").FullName;

    protected override string? PublishedFolder => published;

    protected static StandIns StandIns => Hosted.StandIns;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(published, recursive: true);
    }

    protected override void RegisterResources()
    {
        UiResources.Register(Assets);
        GameScenes.Register();
        AgeTagManager.SetAge(30);
    }

    protected void Publish(string name, string text) => Publish(name, System.Text.Encoding.UTF8.GetBytes(text));

    protected void Publish(string name, byte[] content)
    {
        var path = Path.Combine(published, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, content);
    }

    /// <summary>Runs the game from its first scene into the menu and gives the seconds that it took.</summary>
    protected double StartGame()
    {
        var passes = Loader.timesPassedThroughLoader;
        var begin = Clock.RealTime;
        GameEngine.Scenes.Load(0);
        while (Loader.timesPassedThroughLoader == passes && Clock.RealTime - begin < LongestStart)
        {
            Frames(1);
        }

        return Clock.RealTime - begin;
    }

    /// <summary>Presses a button as the player sees it.</summary>
    protected static void Click(Component button) => Hand.Press(button);
}
