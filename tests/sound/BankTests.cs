/*
 * Checks the bank's sounds for level, clipping, clicks and allocations. The bank is split by type:
 * recordings have finished frames that can be examined directly, while the other sounds exist only
 * as a mixer renders them. Listening starts voices and takes measurements, and Loudness supplies
 * the reference levels to which the limits are relative. Test data carries only names, so the
 * tests look their sounds up again with SoundBank.Find.
 */
namespace VortaRun.Sound.Tests;

public class BankTests
{
    public static TheoryData<string> Recordings => [.. SoundBank.All.OfType<Recording>().Select(sound => sound.Name)];

    public static TheoryData<string> LiveSounds => [.. SoundBank.All.Where(sound => sound is not Recording).Select(sound => sound.Name)];

    [Theory]
    [MemberData(nameof(Recordings))]
    public void A_recording_neither_clips_nor_clicks(string name)
    {
        var recording = (Recording)SoundBank.Find(name)!;
        var frames = recording.Frames;

        // Left and right samples alternate, so half the array's length is the number of frames.
        // The 4 is decimal places, not a tolerance.
        Assert.Equal(recording.Seconds, frames.Length / 2.0 / Format.Rate, 4);
        Assert.InRange(frames.Max(Math.Abs), 0.05f, 0.91f);
        if (recording.IsLoop)
        {
            // LargestStep compares samples two apart, so these four values give just the two
            // steps, left and right, heard when the loop wraps. They may be no larger than a step
            // that the recording contains anyway.
            var seam = new[] { frames[^2], frames[^1], frames[0], frames[1] };
            Assert.True(Listening.LargestStep(seam) <= Listening.LargestStep(frames), "the end does not meet the beginning");
        }
        else
        {
            Assert.True(Math.Abs(frames[^1]) < 0.001f, "cut off at its end");
        }
    }

    [Fact]
    public void Buttons_stay_well_below_the_engines_and_rewards_stand_above_the_music()
    {
        // In decibels, 7.9 below the engines is about 0.4 of their amplitude.
        Assert.All(["button", "button_back", "button_main", "swish", "woosh2"], static name => Assert.True(Measure(name) <= Loudness.Engine - 7.9));
        Assert.All(
            ["currency_up", "chips", "ka_ching", "results_roll", "gratification", "win_impact", "reward_1", "reward_6"],
            static name => Assert.True(Measure(name) >= Loudness.Music + 2.5));

        static double Measure(string name) => Listening.Decibels(Loudness.Loudest(((Recording)SoundBank.Find("Sounds/" + name)!).Frames));
    }

    [Theory]
    [MemberData(nameof(LiveSounds))]
    public void What_is_made_while_it_plays_is_always_heard_never_clips_and_leaves_no_garbage(string name)
    {
        var mixer = new Mixer();
        var frames = new float[Format.Rate * 2];
        mixer.Play(Listening.Start(name));
        // Two samples per frame make this buffer one second long. The first second goes
        // unmeasured, so what the start allocates does not count.
        mixer.Render(frames);

        // More than half of these twelve seconds, so at least seven, must allocate nothing.
        var garbage = new long[12];
        for (var second = 0; second < garbage.Length; second++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            mixer.Render(frames);
            // Read before the asserts, so that their own allocations stay out of the count.
            garbage[second] = GC.GetAllocatedBytesForCurrentThread() - before;
            Assert.True(Loudness.Loudest(frames) > 0.0005f);
            Assert.True(frames.Max(Math.Abs) < 0.9f);
        }
        // Now and then the runtime allocates something for itself.
        Assert.True(garbage.Count(static bytes => bytes == 0) > garbage.Length / 2, $"garbage: {string.Join(' ', garbage)}");
    }

    [Theory]
    [InlineData("Music/menu1", 60 / 92.0)]
    [InlineData("Music/menu2", 60 / 98.0)]
    [InlineData("Music/garage", 60 / 90.0)]
    public void Music_keeps_its_level_and_is_not_the_same_twice(string name, double beat)
    {
        // Sixty-four beats at 92 a minute last about 42 seconds. Both renderings use a new voice
        // and a new mixer, so a difference comes from the music itself.
        var first = Listening.Render(beat * 64, Listening.Start(name));
        var second = Listening.Render(beat * 64, Listening.Start(name));

        var level = Math.Sqrt(first.Average(sample => (double)sample * sample));
        Assert.InRange(Listening.Decibels(level), Loudness.Music - 3, Loudness.Music + 3);
        Assert.NotEqual(first, second);
    }
}
