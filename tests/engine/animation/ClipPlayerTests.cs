/*
 * Plays a one-second clip on a small tree of objects and checks the wheel's position and the calls
 * made on the probe. The clip moves the wheel from 0 to 10 and calls at 0 and at 0.75, so both its
 * place and the number of notes can be worked out from the time played.
 */
using System.Numerics;

namespace VortaRun.Engine.Tests;

public sealed class ClipPlayerTests : EngineFixture
{
    private readonly Transform wheel;
    private readonly ClipPlayer player;

    public ClipPlayerTests()
    {
        var probe = AddProbe("car");
        wheel = new SceneObject("Wheel", new SceneObject("Body", probe.Transform).Transform).Transform;
        player = probe.Object.AddComponent<ClipPlayer>();
        Frames(1);
        // The first frame has the probe note its start; cleared, the notes hold nothing but the
        // clip's calls.
        Notes.Clear();
    }

    [Fact]
    public void Setting_the_time_poses_at_once_also_at_speed_0()
    {
        var state = player.Add(Roll(isLooping: false));
        state.Speed = 0;

        state.Time = 0.25f;
        Assert.Equal(2.5f, wheel.LocalPosition.X, 4);
        player.Play();
        Frames(10);
        Assert.Equal(2.5f, wheel.LocalPosition.X, 4);
        state.NormalizedTime = 1;

        Assert.Equal(10, wheel.LocalPosition.X);
        // Moving the time by hand passes 0.75 without making the call there.
        Assert.Empty(Notes);
    }

    [Fact]
    public void Each_call_is_made_once_a_pass_even_when_a_frame_jumps_over_it()
    {
        // At speed 10 a frame covers 0.167 of the clip, so the call at 0.75 falls between two
        // frames, at 0.667 and 0.833.
        player.Add(Roll(isLooping: false)).Speed = 10;
        player.Play("roll");
        Frames(30);
        Assert.Equal(["car call", "car call"], Notes);
        Assert.False(player.IsPlaying);

        player.Play("roll");
        Frames(30);

        Assert.Equal(4, Notes.Count);
    }

    [Fact]
    public void A_looping_clip_goes_round_without_losing_time_or_calls()
    {
        player.Add(Roll(isLooping: true)).Speed = 3;
        player.Play();

        Frames(50);

        // 50 frames at speed 3 play 2.5 seconds: half of the third pass puts the wheel at 5, with
        // three calls at 0 and two at 0.75.
        Assert.Equal(5, wheel.LocalPosition.X, 2);
        Assert.Equal(5, Notes.Count);
    }

    [Fact]
    public void A_missing_part_is_passed_over()
    {
        player.Add(Roll(isLooping: false).Scale("Body/Spoiler", VectorCurve.Linear((0, Vector3.One))));
        player.Play();

        Frames(60);

        Assert.Equal(10, wheel.LocalPosition.X);
        Assert.Empty(LogLines);
    }

    private static AnimationClip Roll(bool isLooping) => new AnimationClip("roll", 1, isLooping)
        .Position("Body/Wheel", VectorCurve.Linear((0, Vector3.Zero), (1, new Vector3(10, 0, 0))))
        .Call(0, nameof(Probe.Call))
        .Call(0.75f, nameof(Probe.Call));
}
