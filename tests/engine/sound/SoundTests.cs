/*
 * Checks when sounds start, end and pause, and how loud and on which side they are heard. The
 * constructor starts the engine with a NotingDevice, which plays nothing but keeps a NotedVoice
 * for each sound started. Tests drive the source, advance real time with Frames, and read the
 * newest state the engine gave each voice.
 */
using System.Numerics;

namespace VortaRun.Engine.Tests.Sound;

public class SoundTests : EngineFixture
{
    private static readonly AudioClip HalfSecond = new("half", 0.5f);

    private readonly NotingDevice device = new();
    private readonly AudioListener ears = new();
    private readonly AudioSource source = new() { Clip = HalfSecond };

    public SoundTests()
    {
        GameEngine.Start(Options with { Sound = device });
        new SceneObject("ears").AddComponent(ears);
        new SceneObject("source").AddComponent(source);
    }

    [Theory]
    [InlineData(1, 1, 30)]
    [InlineData(2, 1, 15)]
    [InlineData(0.5f, 1, 60)]
    [InlineData(1, 0, 30)]
    public void A_clip_plays_for_its_length_whatever_the_time_scale(float pitch, float timeScale, int frames)
    {
        GameEngine.Time.Scale = timeScale;
        source.Pitch = pitch;
        source.Play();
        // Sixty frames are one second, so half a second lasts 30 frames, or 15 at double pitch.
        // The clip must still play one frame before its end and be over at the end.
        Frames(frames - 1);
        Assert.True(source.IsPlaying);
        Frames(1);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_paused_clip_keeps_its_place_and_a_stopped_one_begins_anew()
    {
        source.Play();
        Frames(20);
        source.Pause();
        Frames(60);
        Assert.False(source.IsPlaying);
        Assert.True(device.Last.State.IsPaused);

        source.Play();
        // Of 30 frames, 20 were played before the pause, so 10 are left; the 60 paused ones don't
        // count. The single voice shows that the sound was resumed, not started again.
        Frames(9);
        Assert.True(source.IsPlaying);
        Frames(1);
        Assert.False(source.IsPlaying);
        Assert.Single(device.Voices);

        source.Play();
        source.Stop();
        Assert.True(device.Last.IsStopped);
        source.Play();
        // After Stop the clip has its full 30 frames again, so it still plays at 29.
        Frames(29);
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void A_loop_plays_until_its_object_goes()
    {
        source.IsLooping = true;
        source.Play();
        Frames(200);
        Assert.True(source.IsPlaying);
        Assert.False(device.Last.IsStopped);

        source.Object.Destroy();
        Frames(1);
        Assert.True(device.Last.IsStopped);
    }

    [Fact]
    public void A_clip_can_wait_for_real_seconds()
    {
        GameEngine.Time.Scale = 0.1f;
        // Three frames are 0.05 seconds, just short of the wait, and four are past it. In scaled
        // time the wait would take more than 30 frames.
        source.PlayAfter(0.052f);
        Frames(3);
        Assert.Empty(device.Voices);
        Frames(1);
        Assert.Single(device.Voices);
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void One_shots_sound_beside_the_clip()
    {
        source.Play();
        source.PlayOneShot(HalfSecond);
        source.PlayOneShot(HalfSecond);
        Assert.Equal(3, device.Voices.Count(static voice => !voice.IsStopped));
    }

    [Fact]
    public void Each_motor_keeps_its_own_voice_and_speed()
    {
        var first = new SceneObject("first").AddComponent(new MotorSound { Rpm = 1000 });
        var second = new SceneObject("second").AddComponent(new MotorSound { Rpm = 2000 });
        first.Start();
        second.Start();
        Assert.Equal(["V8", "V8"], device.Voices.Select(static voice => voice.Name));

        first.Stop();
        second.Rpm = 5000;
        Frames(1);
        // A stopped voice keeps its last speed of 1000, which shows that the second motor's change
        // went only to its own voice.
        Assert.Equal([(true, 1000), (false, 5000)], device.Voices.Select(static voice => (voice.IsStopped, voice.State.Rpm)));
    }

    [Theory]
    [InlineData(0, 5, 1, 0)]
    [InlineData(0, 24, 0.5f, 0)]
    [InlineData(48, 0, 0.25f, 0.7f)]
    [InlineData(-12, 0, 1, -0.7f)]
    public void A_sound_in_space_has_a_distance_and_a_side(float right, float ahead, float volume, float pan)
    {
        source.IsSpatial = true;
        // Source and listener are both shifted by 10, so a volume or side taken from the world's
        // origin would come out wrong.
        source.Transform.Position = new Vector3(10 + right, 0, ahead);
        ears.Transform.Position = new Vector3(10, 0, 0);
        source.Play();
        // No frame has run, so the voice must get its place in space when it starts, not at the
        // next update.
        Assert.Equal(volume, device.Last.State.Volume, 3);
        Assert.Equal(pan, device.Last.State.Pan, 3);
    }

    [Fact]
    public void Nothing_is_heard_without_ears_or_while_minimised()
    {
        source.Play();
        ears.Enabled = false;
        Frames(1);
        Assert.Equal(0, device.Last.State.Volume);

        GameEngine.Pause();
        Assert.True(device.IsHeld);
        GameEngine.Resume();
        Assert.False(device.IsHeld);
    }

    private sealed class NotingDevice : ISoundDevice
    {
        public bool IsHeld { get; set; }

        public List<NotedVoice> Voices { get; } = [];

        /// <summary>
        /// Throws when nothing has been played, so a test that expects a voice fails here.
        /// </summary>
        public NotedVoice Last => Voices[^1];

        public ISoundVoice Play(string name, bool isLooping, in VoiceState state)
        {
            Voices.Add(new NotedVoice(name) { State = state });
            return Last;
        }
    }

    private sealed class NotedVoice(string name) : ISoundVoice
    {
        public string Name { get; } = name;

        public VoiceState State { get; set; }

        public bool IsStopped { get; private set; }

        /// <summary>
        /// Replaces the state, so tests see what the engine sent last; Stop leaves it as it was.
        /// </summary>
        public void Set(in VoiceState state) => State = state;

        public void Stop() => IsStopped = true;
    }
}
