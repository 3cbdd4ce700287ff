/*
 * Follows the start from the log and the loader's display, once through the loader and once with
 * the menu opened directly. Both ways must run the same fourteen steps in order, but only the
 * loader has a bar and texts to watch.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Scenarios;

namespace VortaRun.Game.Tests;

public class StartupTests : StartupFixture
{
    private static readonly string[] StepLines = [.. Enumerable.Range(0, 14).Select(step => $"[Global] Step {step}:")];

    /// <summary>
    /// Cuts each line after its first colon, so that "[Global] Step 3: ..." equals its entry in
    /// StepLines. It is evaluated anew at each use and so sees lines logged since.
    /// </summary>
    private IEnumerable<string> LoggedSteps =>
        LogLines.Select(line => line.Text).Where(text => text.StartsWith("[Global] Step")).Select(text => text[..(text.IndexOf(':') + 1)]);

    [Fact]
    public void A_cold_start_goes_through_the_loader_to_a_free_menu()
    {
        GameEngine.Scenes.Load(0);
        Frames(1);
        Loader loader = Loader.instance!;
        var lengths = new List<float>();
        var texts = new List<string>();
        // Samples the loader once a frame until it is gone, for 600 frames at most. Input must be
        // blocked from the third sample on.
        for (var frame = 0; frame < 600 && Loader.instance.IsAlive(); frame++)
        {
            lengths.Add(loader.bar.mainBar.LocalScale.X);
            texts.Add(loader.waitLabel.Text);
            Assert.True(MenuControl.InputSuppressedByLoader || frame < 2);
            Frames(1);
        }

        // Apart from the first sample the bar may never shrink. It has to pass through the five
        // set lengths, and a length strictly between 0.4 and 0.6 shows that it also moves between
        // them.
        Assert.Equal(lengths.Skip(1).Order(), lengths.Skip(1));
        Assert.Subset(lengths.ToHashSet(), new HashSet<float> { 0.1f, 0.2f, 0.4f, 0.7f, 1 });
        Assert.Contains(lengths, length => length is > 0.4f and < 0.6f);
        Assert.Equal(5, texts.Where(text => text != "").Distinct().Count());

        Assert.Equal(StepLines, LoggedSteps);
        Assert.Equal("Menu", GameEngine.Scenes.ActiveName);
        Assert.True(Global.Initialized);
        Assert.False(SaveManager.SuppressSaves);
        Assert.False(MenuControl.InputSuppressedByLoader);
        Assert.DoesNotContain(LogLines, line => line.Level == LogLevel.Error);

        // Without a Restart the loader is passed a second time, but the steps must not run again,
        // so the log still holds them once.
        StartGame();
        Assert.Equal(2, Loader.timesPassedThroughLoader);
        Assert.Equal(StepLines, LoggedSteps);
    }

    [Fact]
    public void The_main_screen_knows_of_a_running_event_after_the_start()
    {
        LiveEventScenario.Publish("rain");
        StartGame();
        Assert.True(((MainPane)MenuControl.instance!.mainPane!).eventsMark.IsActive);
    }

    [Fact]
    public void The_menu_opened_first_runs_the_chain_itself_one_step_a_frame()
    {
        GameEngine.Scenes.Load("Menu");
        // One frame may run one step only, so after n frames exactly n lines are expected.
        for (var steps = 1; steps <= StepLines.Length; steps++)
        {
            Frames(1);
            Assert.Equal(steps, LoggedSteps.Count());
        }

        Assert.True(Global.Initialized);
        Seconds(0.5f);
        Assert.False(MenuControl.InputSuppressedByLoader);
    }
}
