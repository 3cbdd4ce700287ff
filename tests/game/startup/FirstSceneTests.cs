/*
 * Opens the game directly in one of several scenes and checks in the log that the whole chain of
 * start steps has run without an error.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

public class FirstSceneTests : StartupFixture
{
    [Theory]
    [InlineData("Loader")]
    [InlineData("Menu")]
    [InlineData("AfterBossLoader")]
    [InlineData("Game_Ghetto")]
    [InlineData("ProtoRace")]
    public void The_game_can_begin_in_any_scene(string scene)
    {
        GameEngine.Scenes.Load(scene);
        Seconds(5);

        Assert.True(Global.Initialized);
        // Compares whole sequences cut at the colon, so a missing, repeated or swapped step fails.
        Assert.Equal(
            Enumerable.Range(0, 14).Select(step => $"[Global] Step {step}"),
            LogLines.Select(line => line.Text).Where(text => text.StartsWith("[Global] Step")).Select(text => text.Split(':')[0]));
        Assert.DoesNotContain(LogLines, line => line.Level == LogLevel.Error);
    }

    protected override GameData CreateContent() => BuiltInContent.Load();
}
