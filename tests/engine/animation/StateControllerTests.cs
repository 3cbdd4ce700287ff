/*
 * Runs a StateController through a graph of three one-second clips and checks which clip plays,
 * where the card stands and how often the turn's call is made. A trigger leads from idle to turn,
 * the end of turn leads to wait, and hide leads back to idle. Each test begins in idle, after one
 * frame and with empty notes.
 */
using System.Numerics;

namespace VortaRun.Engine.Tests;

public sealed class StateControllerTests : EngineFixture
{
    private readonly StateController card;

    public StateControllerTests()
    {
        // Start counts only in idle, while hide names no state to come from.
        var graph = new StateGraph()
            .State("idle", Slide("idle clip", 0, 0, isLooping: true))
            .State("turn", Slide("turn clip", 0, 10).Call(0.5f, nameof(Probe.Call)))
            .State("wait", Slide("wait clip", 10, 10, isLooping: true))
            .On("start", "turn", from: "idle")
            .Then("turn", "wait")
            .On("hide", "idle");
        var probe = AddProbe("card");
        // None of the clips writes a height of 7, so this position tells the first pose from an
        // animated one.
        probe.Transform.LocalPosition = new Vector3(0, 7, 0);
        card = probe.Object.AddComponent(new StateController(graph));
        Frames(1);
        Notes.Clear();
    }

    [Fact]
    public void A_trigger_leads_on_once_and_an_ended_clip_by_itself()
    {
        Frames(5);
        Assert.Equal("idle clip", card.ClipName);

        card.SetTrigger("start");
        Frames(30);
        Assert.Equal("turn clip", card.ClipName);
        // Together 61 frames, just over the second that the turn lasts.
        Frames(31);
        Assert.Equal("wait clip", card.ClipName);
        card.SetTrigger("hide");
        Frames(2);

        Assert.Equal("idle clip", card.ClipName);
        Assert.Equal(["card call"], Notes);
    }

    [Fact]
    public void At_speed_100_one_frame_runs_through_a_whole_state_with_its_calls()
    {
        card.SetTrigger("start");
        card.Speed = 100;

        // One frame is worth 100 / 60 = 1.67 seconds, more than the whole turn, whose call at 0.5
        // must still be made.
        Frames(1);

        Assert.Equal("wait clip", card.ClipName);
        Assert.Equal(["card call"], Notes);
    }

    [Fact]
    public void Rebinding_forgets_triggers_and_restores_the_first_pose_also_while_disabled()
    {
        card.Play("turn");
        Frames(30);
        Assert.True(card.Transform.LocalPosition.X > 1);
        // Were this trigger to outlive the rebinding, the advance below would lead to the turn and
        // not stay in idle.
        card.SetTrigger("start");
        card.Enabled = false;

        card.Rebind();
        Assert.Equal(new Vector3(0, 7, 0), card.Transform.LocalPosition);
        // An advance by no time still applies the pose of idle, which replaces the height of 7
        // with 0.
        card.Advance(0);

        Assert.Equal("idle clip", card.ClipName);
        Assert.Equal(Vector3.Zero, card.Transform.LocalPosition);
    }

    [Fact]
    public void A_reset_trigger_leads_nowhere()
    {
        card.SetTrigger("start");
        card.ResetTrigger("start");

        Frames(1);

        Assert.Equal("idle clip", card.ClipName);
    }

    private static AnimationClip Slide(string name, float from, float to, bool isLooping = false) =>
        new AnimationClip(name, 1, isLooping)
            .Position("", VectorCurve.Linear((0, new Vector3(from, 0, 0)), (1, new Vector3(to, 0, 0))));
}
