/*
 * Loads each exhibit of the gallery as a scene of its own, runs it for a second and fails if an
 * error was logged. Test data holds only names, so the exhibit's build method is looked up again
 * inside the test.
 */
using VortaRun.App;
using VortaRun.Engine;
using VortaRun.Vector;

namespace VortaRun.Studio.Tests;

/// <summary>Everything that the gallery shows can be built and lives on without a fault.</summary>
public sealed class ExhibitTests : GameFixture
{
    /// <summary>
    /// Runs before the first instance is made, and so before the fixture's constructor, which means
    /// textures have their reader by then.
    /// </summary>
    static ExhibitTests() => Texture.Reader = new VectorArt(Assets).Pictures;

    public static TheoryData<string> Names => [.. Exhibits.All.Select(exhibit => exhibit.Name)];

    protected override string? PublishedFolder => Path.Combine(AppContext.BaseDirectory, "published");

    [Theory]
    [MemberData(nameof(Names))]
    public void Stands_without_a_fault(string name)
    {
        GameEngine.Scenes.Register(new Scene(name, Exhibits.All.First(exhibit => exhibit.Name == name).Build));
        GameEngine.Scenes.Load(name);
        Seconds(1);
        Assert.Empty(LogLines.Where(line => line.Level == LogLevel.Error).Select(line => line.Text));
    }

    protected override void RegisterResources() => GameSession.RegisterResources(Assets);
}
