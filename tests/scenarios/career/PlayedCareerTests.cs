using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Scenarios.Tests;

/// <summary>The game from its start, played by a robot through the screens and races that players see.</summary>
public sealed class PlayedCareerTests : GameFixture
{
    [Theory]
    [InlineData("lesson")]
    [InlineData("offers")]
    [InlineData("ads")]
    [InlineData("boxes")]
    [InlineData("career")]
    [InlineData("versus")]
    [InlineData("ladder")]
    [InlineData("events")]
    [InlineData("whole-career")]
    public void Can_be_played(string name)
    {
        // Everything that hundreds of races log would fill the memory.
        var errors = new List<string>();
        Log.SetSink(line => errors.AddRange(line.Level == LogLevel.Error ? [line.Text] : []));
        GameScenes.Register();
        ServiceDialogs.Register();
        GameEngine.Scenes.Load(0);
        Scenarios.All.First(scenario => scenario.Name == name).Play(new Robot(new HeadlessStage()));
        // Without a window nobody draws the pictures of people.
        Assert.DoesNotContain(errors, error => !error.StartsWith("[VersusAvatarStore]"));
    }

    /// <summary>What the game is published with, so that it is played as players get it.</summary>
    protected override string? PublishedFolder => Path.Combine(AppContext.BaseDirectory, "published");

    protected override void RegisterResources()
    {
        ContentRecords.RegisterBuiltIn(GameEngine.Resources);
        UiResources.Register(Assets);
    }
}
