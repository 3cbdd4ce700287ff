/*
 * Checks how the mixer treats voices that change, wait, crowd together or end. xUnit makes a new
 * instance for each test, so each starts with a fresh mixer in which the constructor already plays
 * a Tone. That tone counts the frames it was asked for, which shows whether the mixer has moved it
 * on. Repeated renderings of the same mixer continue one playback, so a change made between two of
 * them is heard at the start of the second.
 */
namespace VortaRun.Sound.Tests;

public class MixerTests
{
    /// <summary>
    /// The tone peaks at 0.3 before mixing, so cutting it off at a crest would make a step fifteen
    /// times as large.
    /// </summary>
    private const float CalmStep = 0.02f;

    private readonly Mixer mixer = new();
    private readonly Tone tone = new();

    public MixerTests() => mixer.Play(tone);

    public static TheoryData<string, Action<Mixer, Voice>> Changes => new()
    {
        { "volume", static (_, voice) => voice.Volume = 0.1f },
        { "pan", static (_, voice) => voice.Pan = -1 },
        { "pause", static (_, voice) => voice.IsPaused = true },
        { "stop", static (_, voice) => voice.Stop() },
        { "hold", static (mixer, _) => mixer.IsHeld = true },
    };

    [Theory]
    [MemberData(nameof(Changes))]
    public void No_change_clicks(string name, Action<Mixer, Voice> change)
    {
        Listening.Render(mixer, 0.1);
        change(mixer, tone);
        var after = Listening.Render(mixer, 0.1);
        Assert.True(Listening.LargestStep(after) < CalmStep, name);
        // Only the second half is judged, which leaves 0.05 seconds for a fade. After that, a
        // changed volume or pan must still be heard, and the other three changes must give exact
        // silence.
        Assert.Equal(name is "volume" or "pan", Loudness.Loudest(after.AsSpan(after.Length / 2)) > 0);
    }

    [Fact]
    public void Paused_and_held_sounds_keep_their_place()
    {
        Listening.Render(mixer, 0.1);
        tone.IsPaused = true;
        Listening.Render(mixer, 0.1);
        // Noted only after another rendering, because the tone may still be asked for frames while
        // it fades out.
        var place = tone.Place;
        Listening.Render(mixer, 1);
        Assert.Equal(place, tone.Place);

        // The pause is lifted before the mixer is held, so that the hold alone has to stop the
        // tone in this half.
        tone.IsPaused = false;
        mixer.IsHeld = true;
        Listening.Render(mixer, 0.1);
        place = tone.Place;
        Listening.Render(mixer, 1);
        Assert.Equal(place, tone.Place);
    }

    [Fact]
    public void A_crowd_of_loud_sounds_is_turned_down_and_not_clipped()
    {
        // Nothing has been rendered yet, so these and the constructor's tone start at place zero
        // and their crests coincide. Simply added up they would reach 101 * 0.3 = 30.3.
        for (var i = 0; i < 100; i++)
        {
            mixer.Play(new Tone());
        }
        Assert.InRange(Listening.Render(mixer, 0.5).Max(), 0.8f, 0.96f);
    }

    [Fact]
    public void A_place_is_free_again_when_its_sound_has_ended()
    {
        for (var i = 0; i < 200; i++)
        {
            mixer.Play(Listening.Start("Sounds/button"));
            Listening.Render(mixer, 0.06);
        }
        // The tone is stopped and given time to fade, so that it cannot be what the last line
        // hears.
        tone.Stop();
        Listening.Render(mixer, 0.05);
        mixer.Play(Listening.Start("Sounds/button"));
        Assert.True(Loudness.Loudest(Listening.Render(mixer, 0.05)) > 0.01f);
    }

    [Theory]
    [InlineData(0.5f, 2)]
    [InlineData(1, 1)]
    [InlineData(2, 0.5)]
    public void A_recording_lasts_longer_the_lower_it_is_played(float pitch, double length)
    {
        var swish = (RecordingVoice)Listening.Start("Sounds/swish");
        swish.Pitch = pitch;
        // This overload makes a mixer of its own, so the constructor's tone is not in the frames.
        // One second is enough for the longest case, 2 * 0.32 = 0.64 seconds.
        var frames = Listening.Render(1, swish);
        // Halving turns the index of a sample into that of its frame.
        var end = Array.FindLastIndex(frames, static sample => sample != 0) / 2;
        Assert.Equal(length * 0.32, (double)end / Format.Rate, 0.05);
    }

    private sealed class Tone : Voice
    {
        public int Place { get; private set; }

        protected override bool Render(Span<float> frames)
        {
            for (var i = 0; i < frames.Length; i += 2)
            {
                // The place advances once per frame, not once per sample, as both sides get the
                // same value.
                frames[i] = frames[i + 1] = 0.3f * MathF.Sin(MathF.Tau * 220 * Place++ / Format.Rate);
            }
            return true;
        }
    }
}
