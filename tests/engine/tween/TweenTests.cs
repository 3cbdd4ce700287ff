/*
 * Checks the life of single tweens: order within a frame, exact timing, delays, loops, restarts,
 * ownership, errors and memory. Setters usually write into steps, so its last entry is the current
 * value and its count the number of updates. Fixture frames last a sixtieth of a second, which is
 * why tests run to one frame before an end and then one more. Some tests use sequences as well,
 * since these share pausing, names and loops with tweens.
 */
using System.Numerics;

namespace VortaRun.Engine.Tests;

public sealed class TweenTests : EngineFixture
{
    private readonly List<float> steps = [];

    [Fact]
    public void Callbacks_tweens_and_hooks_keep_their_order_in_a_frame()
    {
        AddProbe("hook", probe => (probe.Frame, probe.Late) = (_ => { }, _ => { }));
        Frames(1);
        // Drops what the probe noted in its first frame, so that only the frame under test is
        // compared.
        Notes.Clear();
        Tweens.Run(0, 1, 1, _ => Notes.Add("late tween")).Late();
        Tweens.Run(0, 1, 1, _ => Notes.Add("tween"));

        Frames(1);

        Assert.Equal(["hook frame", "tween", "hook late", "late tween"], Notes);
    }

    [Fact]
    public void Sixty_frames_make_one_second_and_the_end_is_exact()
    {
        var tween = Tweens.Run(0.1f, 0.7f, 1, steps.Add).With(Ease.InOutCubic);

        Frames(59);
        Assert.False(tween.IsFinished);
        Frames(1);

        Assert.True(tween.IsFinished);
        Assert.Equal(0.7f, steps[^1]);
        // One update per frame and none on creation. The end above is compared without tolerance,
        // so it must be the given value and not one worked out from the curve.
        Assert.Equal(60, steps.Count);
    }

    [Fact]
    public void With_the_time_scale_at_zero_only_unscaled_tweens_move()
    {
        var (scaled, unscaled) = (0f, 0f);
        Tweens.Run(0, 1, 1, value => scaled = value);
        Tweens.Run(0, 1, 1, value => unscaled = value).Unscaled();
        GameEngine.Time.Scale = 0;

        Frames(60);

        Assert.Equal((0, 1), (scaled, unscaled));
    }

    [Fact]
    public void The_start_is_read_after_the_delay()
    {
        var item = new SceneObject("item").Transform;
        item.LocalMoveXBy(10, 0.5).After(0.5);
        Frames(10);
        // Ten frames into a delay of 30, the item is moved. The tween must start from 100 and end
        // at 110; a start read on creation would end at 10.
        item.LocalPosition = new Vector3(100, 3, 0);

        Frames(60);

        Assert.Equal(new Vector3(110, 3, 0), item.LocalPosition);
    }

    [Fact]
    public void Without_a_duration_the_value_is_set_at_once_and_completion_follows_in_the_next_pass()
    {
        var isComplete = false;
        var item = new SceneObject("item").Transform;

        item.LocalMoveTo(Vector3.One, 0).OnComplete(() => isComplete = true);

        // No frame has run yet: the value is there on return, but the callback waits, so code that
        // sets up more after this call isn't overtaken by it.
        Assert.Equal(Vector3.One, item.LocalPosition);
        Assert.False(isComplete);
        Frames(1);
        Assert.True(isComplete);
    }

    [Fact]
    public void An_instant_tween_in_a_sequence_or_after_a_delay_waits_for_its_moment()
    {
        var (first, second) = (new SceneObject("first").Transform, new SceneObject("second").Transform);

        first.LocalMoveXTo(5, 0).After(0.5);
        Tweens.Sequence().AppendWait(0.5).Append(second.LocalMoveXTo(5, 0));
        // Half a second is 30 frames. A tween of no length is applied on creation only when
        // nothing comes before it; a delay or a sequence holds it back.
        Frames(29);
        Assert.Equal((0, 0), (first.LocalPosition.X, second.LocalPosition.X));
        Frames(1);

        Assert.Equal((5, 5), (first.LocalPosition.X, second.LocalPosition.X));
    }

    [Theory]
    [InlineData(LoopKind.Restart, 1, 1)]
    [InlineData(LoopKind.BackAndForth, 1, 1)]
    [InlineData(LoopKind.BackAndForth, 2, 0)]
    [InlineData(LoopKind.BackAndForth, 5, 1)]
    public void Each_way_counts_as_one_loop(LoopKind kind, int loops, float end)
    {
        var tween = Tweens.Run(0, 1, 0.5, steps.Add).With(Ease.Linear).Loop(loops, kind);

        // A loop takes 30 frames whichever way it runs. Back and forth, an even count ends at the
        // start value 0 and an odd one at 1.
        Frames((30 * loops) - 1);
        Assert.False(tween.IsFinished);
        Frames(1);

        Assert.True(tween.IsFinished);
        Assert.Equal(end, steps[^1]);
    }

    [Fact]
    public void A_finished_tween_runs_again_with_a_new_start_and_duration()
    {
        var completions = 0;
        var flash = Tweens.Run(1, 0, 1, steps.Add).OnComplete(() => completions++).Paused();
        Frames(5);
        Assert.Empty(steps);

        // Restart also wakes a tween that was created paused, and takes its new start and
        // duration.
        flash.Restart(1, 0.5);
        Frames(30);
        flash.Restart(0.5f, 0.25);
        // The new start is applied by Restart itself, before a frame has run. The tween then needs
        // 15 frames for its quarter second and completes a second time.
        Assert.Equal(0.5f, steps[^1]);
        Frames(15);

        Assert.Equal(2, completions);
        Assert.Equal(0, steps[^1]);
    }

    [Fact]
    public void Rewinding_puts_the_start_back_and_pausing_stands()
    {
        var item = new SceneObject("item").Transform;
        var pulse = Tweens.Sequence().Append(item.ScaleTo(2, 1)).With(Ease.Flash).LoopForever(LoopKind.BackAndForth);
        Frames(45);
        pulse.Pause();
        var scale = item.LocalScale;
        Frames(10);
        Assert.Equal(scale, item.LocalScale);

        pulse.Rewind();
        // Rewinding takes effect without a frame. Restart is then needed to run again, because the
        // sequence was paused.
        Assert.Equal(Vector3.One, item.LocalScale);
        pulse.Restart();
        Frames(60);

        Assert.Equal(2, item.LocalScale.X, 4);
    }

    [Fact]
    public void What_belongs_to_a_screen_completes_with_it_but_endless_tweens_live_on()
    {
        var screen = new SceneObject("screen");
        var row = new SceneObject("row", screen.Transform).Transform;
        var other = new SceneObject("other").Transform;
        var endless = row.TurnBy(new Vector3(0, 0, 360), 1).LoopForever();
        row.LocalMoveXTo(10, 1);
        Tweens.Run(0, 1, 1, steps.Add).OwnedBy(row.Object.AddComponent<BoxCollider>());
        other.LocalMoveXTo(10, 1);
        Frames(1);

        // Counts the row's move and the tween owned by a component on the row, both below the
        // screen. The endless turn has no end to jump to and is left running, and the other item
        // lies outside the screen.
        Assert.Equal(2, Tweens.CompleteUnder(screen));

        Assert.Equal((10, 1), (row.LocalPosition.X, steps[^1]));
        Assert.True(endless.IsPlaying);
        Assert.True(other.LocalPosition.X < 10);
    }

    [Fact]
    public void Tweens_end_silently_with_their_target_or_owner()
    {
        var item = new SceneObject("item");
        var owner = new SceneObject("owner").AddComponent<BoxCollider>();
        var isComplete = false;
        item.Transform.LocalMoveXTo(10, 0.5).OnComplete(() => isComplete = true);
        Tweens.Run(0, 1, 0.5, steps.Add).OwnedBy(owner).OnComplete(() => isComplete = true);
        // The second part is a plain callback without a target, yet it must not run once the item
        // of the first part is gone.
        Tweens.Sequence().Append(item.Transform.ScaleTo(3, 0.1)).Append(() => isComplete = true);
        Frames(1);
        var stepsBefore = steps.Count;

        item.Destroy();
        owner.Destroy();
        Frames(60);

        Assert.False(isComplete);
        Assert.Equal(stepsBefore, steps.Count);
        // An empty log shows that the tweens were ended, and did not fail on a destroyed object.
        Assert.Empty(LogLines);
    }

    [Fact]
    public void A_name_ends_all_tweens_that_carry_it()
    {
        Tweens.Run(0, 1, 1, steps.Add).Named("fade");
        Tweens.Sequence().AppendWait(0.1).Append(() => steps.Add(9)).Named("fade");

        // A sequence counts as one, whatever its parts. Both are ended before their first frame,
        // so neither a value nor the 9 may appear.
        Assert.Equal(2, Tweens.Kill("fade"));
        Frames(30);

        Assert.Empty(steps);
    }

    [Fact]
    public void A_failing_callback_is_logged_once_and_a_failing_setter_ends_its_tween()
    {
        var others = 0;
        Tweens.Run(0, 1, 0.1, _ => { }).OnStart(() => throw new InvalidOperationException("start")).OnComplete(() => others++);
        // The 10 makes a wrong completion visible: the two tweens whose callbacks fail add 1 each,
        // so a sum of 2 means this one never completed.
        Tweens.Run(0, 1, 0.1, _ => throw new InvalidOperationException("setter")).OnComplete(() => others += 10);
        Tweens.Run(0, 1, 0.1, _ => { }).OnStep(() => throw new InvalidOperationException("step")).OnComplete(() => others++);

        Frames(30);

        Assert.Equal(2, others);
        // The step callback would fail in each of about six frames, but is logged once.
        Assert.Equal(3, LogLines.Count);
    }

    [Fact]
    public void Running_tweens_allocate_nothing()
    {
        // Lets one-time costs pass before measuring, so that the idle figure is steady.
        Frames(120);
        var idle = AllocationOf(100);
        for (var i = 0; i < 50; i++)
        {
            var item = new SceneObject("item").Transform;
            // Endless loops keep the tweens running through the measurement. The sequences last 12
            // frames a round, so the 100 frames measured also cover several restarts.
            item.LocalMoveXTo(10, 1).LoopForever(LoopKind.BackAndForth);
            Tweens.Sequence().Append(item.ScaleTo(2, 0.1)).Append(item.TurnBy(Vector3.UnitZ, 0.1)).LoopForever();
        }
        Frames(120);

        // Compared with the idle figure, not with zero, so what the engine itself allocates in a
        // frame does not count against tweens.
        Assert.Equal(idle, AllocationOf(100));
    }

    [Fact]
    public void Sprites_and_materials_change_their_own_colours_only()
    {
        var sprite = new SceneObject("sprite").AddComponent<SpriteRenderer>();
        var other = new SceneObject("other").AddComponent<SpriteRenderer>();

        sprite.FadeTo(0.25f, 0.5);
        sprite.MaterialNumberTo("_Progress", 1.5f, 0.5);
        Frames(30);

        Assert.Equal(new Color(1, 1, 1, 0.25f), sprite.Color);
        // The other sprite still shows -0.5, so the tween wrote to the first sprite's own material
        // and not to a shared one.
        Assert.Equal((1.5f, -0.5f), (sprite.Material.GetNumber("_Progress"), other.Material.GetNumber("_Progress")));
    }

    /// <summary>
    /// Counts only what the calling thread allocates, so work on other threads does not disturb the
    /// figure.
    /// </summary>
    private static long AllocationOf(int frames)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(frames);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
