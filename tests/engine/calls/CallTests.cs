/*
 * Checks how the engine times what is put off: calls with a delay, coroutines, events, and the
 * pacing of frames. Tests advance the engine by hand, a sixtieth of a second a frame, and compare
 * the notes of probes, so a delay of 1 is due on the 60th frame. Nested iterators serve as the
 * routines, and Rescheduler stands for a call that keeps putting itself off.
 */
using System.Collections;

namespace VortaRun.Engine.Tests.Kernel;

public sealed class CallTests : EngineFixture
{
    [Fact]
    public void Deactivation_ends_routines_but_not_calls()
    {
        var probe = AddProbe();
        probe.StartCoroutine(Forever(probe));
        probe.Invoke(probe.Call, 1);
        Frames(2);
        Notes.Clear();

        probe.Object.SetActive(false);
        // With the two frames before, this makes 59, one short of the call's second.
        Frames(57);
        Assert.Equal(["probe disabled"], Notes);
        Frames(1);
        Assert.Equal(["probe disabled", "probe call"], Notes);
    }

    [Fact]
    public void A_call_that_schedules_itself_runs_once_per_frame()
    {
        var again = new Rescheduler();
        new SceneObject("again").AddComponent(again);
        again.Invoke(again.Tick, 0);
        Frames(3);
        // A delay of 0 set from within a call waits for the next frame; run in the same one, it
        // would never come to an end.
        Assert.Equal(3, again.Ticks);
    }

    [Fact]
    public void With_time_standing_only_what_needs_no_time_goes_on()
    {
        var probe = AddStartedProbe();
        GameEngine.Time.Scale = 0;
        // Without a delay the call is due although time stands still, whereas the one after 0.1
        // never comes due.
        probe.Invoke(probe.Call, 0);
        probe.Invoke(() => probe.Note("late call"), 0.1f);
        probe.StartCoroutine(Waiting(Wait.Seconds(0.1f), "scaled"));
        probe.StartCoroutine(Waiting(Wait.RealSeconds(0.1f), "real"));
        Notes.Clear();

        Frames(60);

        Assert.Equal(["probe call", "probe real"], Notes);

        IEnumerator Waiting(Wait wait, string name)
        {
            yield return wait;
            probe.Note(name);
        }
    }

    [Fact]
    public void Restarting_a_timer_leaves_one_call_and_cancelling_drops_all_of_the_name()
    {
        var probe = AddStartedProbe();
        var other = new Rescheduler();
        probe.Object.AddComponent(other);
        Notes.Clear();
        probe.Reinvoke(probe.Call, 1);
        Frames(30);
        probe.Reinvoke(probe.Call, 1);
        Frames(24);
        // Set again after 54 frames, the call is due 60 frames from here. Had the first one
        // stayed, it would come after 6 and break the empty check below.
        probe.Reinvoke(probe.Call, 1);
        other.Invoke(other.Tick, 0.1f);
        // One call is set by method and one by name, and cancelling by method has to drop both.
        other.Invoke("Tick", 0.2f);
        other.CancelInvoke(other.Tick);

        Frames(59);
        Assert.Empty(Notes);
        Frames(1);
        Assert.Equal(["probe call"], Notes);
        Assert.Equal(0, other.Ticks);
    }

    [Fact]
    public void Routines_begin_inside_the_start_and_resume_in_that_order()
    {
        var probe = AddStartedProbe();
        Notes.Clear();
        probe.StartCoroutine(Steps("A"));
        probe.StartCoroutine(Steps("B"));
        // No frame has run yet: StartCoroutine itself carries each routine to its first yield.
        Assert.Equal(["probe A1", "probe B1"], Notes);
        Frames(1);
        Assert.Equal(["probe A1", "probe B1", "probe A2", "probe B2"], Notes);

        IEnumerator Steps(string name)
        {
            probe.Note(name + 1);
            yield return null;
            probe.Note(name + 2);
        }
    }

    [Fact]
    public void A_stopped_routine_finishes_its_stretch_and_frees_whoever_waits()
    {
        var stopper = AddStartedProbe("stopper");
        var waiter = AddStartedProbe("waiter");
        var stopped = stopper.StartCoroutine(Stopping());
        waiter.StartCoroutine(WaitingFor());
        Notes.Clear();

        Frames(3);

        Assert.Equal(["stopper finishes", "waiter goes on"], Notes);

        IEnumerator Stopping()
        {
            yield return null;
            // The routine stops itself here but runs on to its next yield, so finishes is still
            // noted and nothing after it.
            stopper.StopAllCoroutines();
            stopper.Note("finishes");
            yield return null;
            stopper.Note("must not follow");
        }

        IEnumerator WaitingFor()
        {
            // Waits for a routine that is stopped and never reaches its end; the stop must release
            // the wait all the same.
            yield return stopped;
            waiter.Note("goes on");
        }
    }

    [Fact]
    public void A_routine_on_an_inactive_object_is_refused_with_a_warning()
    {
        var probe = AddProbe();
        probe.Object.SetActive(false);
        // Refused means null in place of a routine, along with a single warning.
        Assert.Null(probe.StartCoroutine(Forever(probe)));
        Assert.Single(LogLines, line => line.Level == LogLevel.Warning);
    }

    [Fact]
    public void An_event_calls_a_snapshot_of_its_handlers()
    {
        var raised = new GameEvent();
        // Assigned in two steps, because the handler has to name itself to be removed.
        Action first = null!;
        first = () =>
        {
            raised.Remove(first);
            Notes.Add("first");
            // The exception must not keep second and third from being called; it ends up as the
            // one error in the log.
            throw new InvalidOperationException("boom");
        };
        raised.Add(first);
        raised.Add(() => Notes.Add("second"));
        raised.Add(() => Notes.Add("third"));

        raised.Fire();
        raised.Fire();

        // In the first round the removal does not disturb the calls under way; it shows only in
        // the second, where first is missing.
        Assert.Equal(["first", "second", "third", "second", "third"], Notes);
        Assert.Single(LogLines, line => line.Level == LogLevel.Error);
    }

    [Theory]
    [InlineData(144, 1, 60)]
    [InlineData(30, 1, 60)]
    [InlineData(0.2, 5, 20)]
    public void The_host_runs_sixty_frames_a_second_on_every_display(double picturesPerSecond, double seconds, int expected)
    {
        var pacer = new FramePacer();
        var frames = 0;
        for (var i = 0; i < Math.Round(picturesPerSecond * seconds); i++)
        {
            frames += pacer.TakeFrames(1 / picturesPerSecond, 60);
        }
        Assert.Equal(expected, frames);
    }

    [Fact]
    public void A_new_run_keeps_nothing_of_the_one_before()
    {
        var counter = new PerRun<int>(() => 7);
        counter.Value++;
        var happened = new GameEvent();
        happened.Add(() => Notes.Add("old handler"));

        GameEngine.Start(Options);
        happened.Fire();

        // The value had been raised to 8; the new start brings back what the factory gives, and
        // the old handler is gone as well.
        Assert.Equal(7, counter.Value);
        Assert.Empty(Notes);
    }

    private Probe AddStartedProbe(string name = "probe")
    {
        var probe = AddProbe(name);
        // Takes the probe past its start, so that the delays a test sets are counted from a
        // started component.
        Frames(1);
        return probe;
    }

    private static IEnumerator Forever(Probe probe)
    {
        while (true)
        {
            yield return null;
            probe.Note("routine");
        }
    }

    private sealed class Rescheduler : Component
    {
        public int Ticks { get; private set; }

        public void Tick()
        {
            Ticks++;
            Invoke(Tick, 0);
        }
    }
}
