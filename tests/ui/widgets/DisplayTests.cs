/*
 * Checks the widgets that show a value: timers, bars, step marks, shortened names and the slider.
 * Each test builds its widget in code, lets time pass with Frames or Seconds where the widget
 * needs it, and compares the text, position or scale that results. Several call a setter twice or
 * go past a limit, since that is where kept state would show.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI.Tests;

public sealed class DisplayTests : MenuFixture
{
    [Fact]
    public void A_count_down_shows_one_less_at_once_and_ticks_on_at_zero()
    {
        var ends = 0;
        var timer = CreateTimer();
        timer.OnFinish = () => ends++;

        // Set takes one second off at once, so 10 shows 0:09 and nine seconds later 0:00 with no
        // call yet. The text then stays, but OnFinish runs with every further second: three
        // seconds, three calls.
        timer.Set(10);
        Assert.Equal("0:09", timer.display.Text);
        Seconds(9);
        Assert.Equal(("0:00", 0), (timer.display.Text, ends));
        Seconds(3);
        Assert.Equal(("0:00", 3), (timer.display.Text, ends));

        timer.Stop();
        // Resume does not bring a stopped timer back, so the count of calls stays at 3.
        timer.Resume();
        Seconds(2);
        Assert.Equal(3, ends);
    }

    [Fact]
    public void A_count_down_may_hide_at_its_end_or_go_below_it()
    {
        var (hiding, endless) = (CreateTimer(), CreateTimer());
        hiding.hideWhenNegative = true;
        endless.allowNegative = true;
        hiding.Set(2);
        endless.Set(2);
        // From 2 the timers show 1 at once, 0 after one second and -1 after two. At that point one
        // hides and the other keeps counting.
        Seconds(2);

        Assert.False(hiding.Object.IsActive);
        Assert.Equal(-1, endless.SecondsRemaining);
        // Setting a new time also has to show the hidden object again.
        hiding.Set(5);
        Assert.True(hiding.Object.IsActive);
    }

    [Fact]
    public void A_timer_calls_back_once()
    {
        var calls = 0;
        var label = Ui.Text("", TextStyles.Text);
        label.Object.AddComponent<TimerCallback>().Init(1.5f, () => calls++);
        Frames(2);
        // 1.5 seconds are shown rounded down. The later wait is twice that long, so a callback
        // that repeated would be counted twice.
        Assert.Equal("0:01", label.Text);
        Seconds(3);
        Assert.Equal((1, ""), (calls, label.Text));
    }

    [Fact]
    public void Parts_of_a_bar_lie_end_to_end()
    {
        var parts = Enumerable.Range(0, 3).Select(_ => new SceneObject("part").Transform).ToArray();
        // The scale of the main part is the full width of the bar and its position is the left
        // end.
        parts[0].LocalScale = new Vector3(200, 1, 1);
        parts[0].LocalPosition = new Vector3(-100, 5, 0);
        var bar = parts[0].Object.AddComponent(new ColoredBar { mainBar = parts[0], secondaryBar = parts[1], tertiaryBar = parts[2] });

        bar.Set(0.5f, 0.25f, 0.1f);
        // Repeated on purpose: the shares must be taken from the full 200, not from the 100 that
        // the first call left. Widths are 100, 50 and 20, so the parts begin at -100, 0 and 50.
        bar.Set(0.5f, 0.25f, 0.1f);

        Assert.Equal([(-100, 100), (0, 50), (50, 20)], parts.Select(part => ((int)part.LocalPosition.X, (int)part.LocalScale.X)));
    }

    [Fact]
    public void A_round_bar_hands_its_bands_to_the_shader_when_it_is_refreshed()
    {
        var picture = new SceneObject("ring").AddComponent<SpriteRenderer>();
        var bar = picture.Object.AddComponent(new CircularColoredBar { pic = picture, baseStart = 0.1f, baseEnd = 0.9f });
        bar.Set([new(0, Color.White), new(0.5f, Color.Black)]);
        // Band starts are mapped into the range from baseStart to baseEnd: 0.1 + 0.5 × 0.8 = 0.5.
        // The last value is the end itself, so two bands give three thresholds.
        Assert.Equal([0.1f, 0.5f, 0.9f], Thresholds());

        // Without a refresh the new start is not handed over. The next call asks for a refresh,
        // but its index does not exist, so it logs an error and the shader keeps the old values.
        bar.SetColorStart(1, 0.75f, refresh: false);
        bar.SetColorStart(7, 0, refresh: true);
        Assert.Equal([0.1f, 0.5f, 0.9f], Thresholds());
        Assert.True(HasLogged(LogLevel.Error, "[CircularColoredBar] Trying to set nonexistent index: 7 vs 2"));

        bar.HideAllColors();
        // The second threshold moves up to the end at 0.9, whatever start was set before.
        Assert.Equal([0.1f, 0.9f, 0.9f], Thresholds());

        // Reads what the shader would get, rounded to hide float noise, or an empty array if
        // nothing was handed over.
        float[] Thresholds() =>
            picture.PropertyBlock.TryGet("_Thresholds", out float[] values) ? [.. values.Select(value => MathF.Round(value, 3))] : [];
    }

    [Fact]
    public void Steps_stand_in_a_centred_row_and_the_next_one_can_be_ticked()
    {
        Ui.Screen("steps", Ui.Steps(4, out var steps));
        // Three steps with one done, out of four boxes. The fourth box is inactive, and the rest
        // are centred 52 apart.
        steps.Set(3, 1);
        Frames(1);

        Assert.Equal([-52, 0, 52], steps.checkboxes.Where(box => box.IsActive).Select(box => (int)box.Transform.LocalPosition.X));
        Assert.Equal([true, false, false, false], steps.checkmarks.Select(tick => tick.Enabled));

        steps.AnimateForNext(0.2f);
        Seconds(1);
        Assert.Equal([true, true, false, false], steps.checkmarks.Select(tick => tick.Enabled));
        // The new tick has to finish its animation at full size, not just be switched on.
        Assert.Equal(1, steps.checkmarks[1].Transform.LocalScale.X, 2);
    }

    [Theory]
    [InlineData("Solvaine", 1000, "Solvaine")]
    [InlineData("Solvaine", 5.2f, "Solv...")]
    [InlineData("Solvaine", 0.1f, "...")]
    public void A_name_is_cut_to_its_room(string name, float letters, string shown)
    {
        var label = Ui.Text("", TextStyles.Text);
        var letter = GameEngine.Options.Text.Advance(new('n'), label.Style);
        // The room is given in widths of the letter n, so the cases do not depend on the size of
        // the font. Where not even the dots fit, they are shown all the same.
        var box = label.Object.AddComponent(new TextMeshBox { display = label, fitInWidth = letters * letter * 0.1f });
        box.SetText(name);
        Assert.Equal(shown, label.Text);
    }

    [Fact]
    public void A_slider_follows_the_finger_between_its_ends()
    {
        var area = Ui.Slider(300, out var slider);
        Ui.Screen("slider", area);
        Frames(2);
        var changes = 0;
        slider.ChangedEvent.Add(() => changes++);
        slider.SetProgress(0);
        // Setting the progress from code raised no event; the presses below do.
        Assert.Equal(0, changes);

        var middle = PointOf(area);
        Press(middle);
        Assert.Equal(0.5f, slider.Progress, 2);
        Press(middle + new Vector2(600, 0));
        // The finger is 600 to the right of the middle, but the handle stops at 150, half the
        // slider's width.
        Assert.Equal((1, 150), (slider.Progress, slider.sliderHandle.LocalPosition.X));
        var dragged = changes;
        Press(middle + new Vector2(601, 0));
        // The handle cannot move further, yet a finger that moves on past the end still raises the
        // event.
        Assert.True(changes > dragged);
        Release(middle);

        slider.SetProgress(1.5f);
        // From code, Progress keeps a value above 1, while the handle's position stays within the
        // track.
        Assert.Equal((1.5f, 150), (slider.Progress, slider.Pos));
    }

    private static TimerDisplayTMP CreateTimer()
    {
        var label = Ui.Text("", TextStyles.Text);
        return label.Object.AddComponent(new TimerDisplayTMP { display = label });
    }
}
