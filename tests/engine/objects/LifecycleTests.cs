/*
 * Checks the order in which objects, components and scenes go through their lives. Probes write
 * each hook they receive into the fixture's Notes, and can run a test's own code inside a hook,
 * such as spawning, destroying or loading a scene. Most tests run a frame to get creation and
 * start over with, clear Notes, and compare what the following frames add. The expected lists
 * therefore spell out the order that game code may rely on.
 */
using System.Collections;

namespace VortaRun.Engine.Tests.Kernel;

public sealed class LifecycleTests : EngineFixture
{
    [Fact]
    public void One_frame_runs_its_passes_in_order()
    {
        var probe = AddProbe();
        probe.StartCoroutine(Routine());
        // The late tween is started before the ordinary one and still runs after it, so the pass
        // decides and not the order of starting.
        Tweens.Run(0, 1, 1, _ => probe.Note("late tween")).Late();
        Tweens.Run(0, 1, 1, _ => probe.Note("tween"));
        Frames(1);
        Notes.Clear();
        probe.Frame = self => self.Invoke(self.Call, 0);
        // Destroying in the late pass takes effect only at the end of the frame, so the late tween
        // still runs before the probe is disabled and destroyed.
        probe.Late = self => self.Object.Destroy();

        Frames(1);

        string[] passes = ["frame", "call", "routine", "tween", "late", "late tween", "disabled", "destroyed"];
        Assert.Equal(passes.Select(pass => $"probe {pass}"), Notes);

        IEnumerator Routine()
        {
            while (true)
            {
                yield return null;
                probe.Note("routine");
            }
        }
    }

    [Fact]
    public void A_spawned_copy_is_created_and_enabled_inside_the_call_and_starts_in_the_same_frame()
    {
        var template = new Template("copy", () => new SceneObject("x") { }.AddComponent(new Probe(Notes, "copy") { Frame = _ => { } }).Object);
        AddProbe("spawner", probe => probe.Frame = self =>
        {
            // The copy goes by the template's name and not by the x it is built with. Finding it
            // keeps the second frame from spawning another.
            if (SceneObject.Find("copy") == null)
            {
                template.Spawn();
                self.Note("returned");
            }
        });
        // This frame only starts the spawner. Its Frame hook runs from the next one on, just as
        // the copy is started in one frame and gets its first Frame in the one after.
        Frames(1);
        Notes.Clear();

        Frames(2);

        Assert.Equal(["spawner frame", "copy created", "copy enabled", "spawner returned", "copy started", "spawner frame", "copy frame"], Notes);
    }

    [Fact]
    public void An_object_switched_off_while_its_scene_is_created_keeps_its_hooks_for_later()
    {
        SceneObject pane = null!;
        GameEngine.Scenes.Register(new Scene("Menu", () =>
        {
            pane = new SceneObject("pane");
            pane.AddComponent(new Probe(Notes, "pane"));
            // Order -200 lets the menu be created before the pane, although the pane was added
            // first. The pane is thus switched off before any of its hooks has run.
            new SceneObject("menu").AddComponent(new Probe(Notes, "menu", order: -200) { Created = _ => pane.SetActive(false) });
        }));
        GameEngine.Scenes.Load("Menu");
        Frames(1);
        Assert.Equal(["menu created", "menu enabled", "menu started"], Notes);
        Notes.Clear();

        // Creation and enabling are made up for inside this call, without waiting for a frame.
        pane.SetActive(true);

        Assert.Equal(["pane created", "pane enabled"], Notes);
    }

    [Fact]
    public void A_disabled_component_still_hears_of_pauses_and_gets_its_calls()
    {
        var probe = AddProbe(setUp: probe => probe.Frame = _ => { });
        Frames(1);
        probe.Enabled = false;
        // The call is queued on a component that is already disabled, and still arrives; the Frame
        // hook stays silent.
        probe.Invoke(probe.Call, 0);
        Notes.Clear();

        GameEngine.Pause();
        GameEngine.Resume();
        Frames(1);

        Assert.Equal(["probe pause", "probe resume", "probe call"], Notes);
    }

    [Fact]
    public void A_destroyed_object_is_absent_at_once_and_leaves_its_parent_at_the_end_of_the_frame()
    {
        var parent = new SceneObject("parent");
        var old = new SceneObject("picture", parent.Transform);
        old.Destroy();
        var successor = new SceneObject("picture", parent.Transform);

        Assert.Same(successor, SceneObject.Find("picture"));
        Assert.False(old.IsAlive());
        // Both pictures still count as children here. Code that walks Children within the frame
        // has to expect destroyed ones.
        Assert.Equal(2, parent.Transform.Children.Count);
        Frames(1);
        Assert.Same(successor.Transform, Assert.Single(parent.Transform.Children));
    }

    [Fact]
    public void Loading_the_open_scene_rebuilds_it_after_the_callers_code()
    {
        GameEngine.Scenes.Register(new Scene("Menu", () => new SceneObject("menu").AddComponent(new Probe(Notes, "menu"))));
        GameEngine.Scenes.Loaded.Add(name => Notes.Add($"loaded {name}"));
        GameEngine.Scenes.Load("Menu");
        Frames(1);
        Notes.Clear();
        AddProbe("caller", probe => probe.Created = self =>
        {
            // Load only asks for the change. The caller's hook runs to its end and the caller is
            // even enabled before the old scene, with the caller in it, is taken down: all are
            // disabled first, then all destroyed.
            GameEngine.Scenes.Load("Menu");
            self.Note("next line");
        });

        Frames(1);

        Assert.Equal(
            ["caller created", "caller next line", "caller enabled", "menu disabled", "caller disabled", "menu destroyed",
                "caller destroyed", "menu created", "menu enabled", "loaded Menu", "menu started"],
            Notes);
    }

    [Fact]
    public void A_background_load_reports_its_progress_to_a_persistent_object()
    {
        GameEngine.Scenes.Register(new Scene("Next", () => new SceneObject("next")) { Prepare = [() => { }, () => { }] });
        var loader = AddProbe("loader");
        // The coroutine ends with its object, so the loader has to outlive the change of scene to
        // see the load finish.
        loader.Object.Persist();
        Frames(1);
        var seen = new List<float>();
        var load = GameEngine.Scenes.LoadInBackground("Next");
        loader.StartCoroutine(Watch());

        Frames(6);

        Assert.True(load.IsDone);
        Assert.Equal(1, seen[^1]);
        Assert.Contains(seen, progress => progress is > 0.5f and < 1);
        // Sorting changes nothing, so progress never went back.
        Assert.Equal(seen.Order(), seen);

        IEnumerator Watch()
        {
            while (!load.IsDone)
            {
                seen.Add(load.Progress);
                yield return null;
            }
            seen.Add(load.Progress);
        }
    }

    [Fact]
    public void A_scene_built_in_parts_appears_as_a_whole()
    {
        AddProbe("old");
        // The scene's own builder would add a probe named never. It is missing from the notes
        // below, so with Parts given only the parts are run.
        GameEngine.Scenes.Register(new Scene("Next", () => AddProbe("never")) { Parts = [() => AddProbe("first"), () => AddProbe("second")] });
        Frames(1);
        Notes.Clear();
        var load = GameEngine.Scenes.LoadInBackground("Next");
        // Until progress reaches 0.9 the parts stay hidden and the old scene remains in place. One
        // more frame then swaps the two.
        while (load.Progress < 0.9f)
        {
            Assert.Null(SceneObject.Find("first"));
            Assert.NotNull(SceneObject.Find("old"));
            Frames(1);
        }
        Frames(1);

        Assert.True(load.IsDone);
        Assert.Null(SceneObject.Find("old"));
        // Frame notes are left out because their number depends on how many frames the load took.
        // Both objects are created before either is enabled, as if built in one go.
        Assert.Equal(
            ["old disabled", "old destroyed", "first created", "second created", "first enabled", "second enabled", "first started",
                "second started"],
            Notes.Where(note => !note.EndsWith("frame", StringComparison.Ordinal)));
    }

    [Fact]
    public void A_failing_hook_ends_only_itself()
    {
        AddProbe("bad", probe => probe.Frame = _ => throw new InvalidOperationException("boom"));
        var good = AddProbe("good", probe => probe.Frame = _ => { });
        Frames(2);

        Assert.Contains("good frame", Notes);
        // The error names the object by its path, and the fault neither stops the other probe nor
        // ends the frame.
        var line = Assert.Single(LogLines, item => item.Level == LogLevel.Error);
        Assert.Contains("/bad", line.Text);
        Assert.True(good.IsAlive());
    }
}
