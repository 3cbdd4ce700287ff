/*
 * Renders the sounds of the bank one by one into WAV files and then records whole races, printing
 * each path. Run filters both by a part of the name; Play chooses how long a voice sounds, and
 * Render mixes it alone without waiting for real time. Motor voices also get new revs and load
 * from Drive along the way.
 */
using VortaRun.Sound;

namespace VortaRun.Studio;

/// <summary>Writes every sound of the game into WAV files, to listen to and to measure, and so the mix of a whole race.</summary>
internal static class SoundsCommand
{
    private const int MusicLength = 180;
    private const int AmbienceLength = 30;
    private const int RunLength = 12;

    /// <summary>Scenarios that are worth hearing as a whole.</summary>
    private static readonly string[] Races = ["won", "lost"];

    public static int Run(string folder, string only)
    {
        foreach (var sound in SoundBank.All.Where(sound => sound.Name.Contains(only, StringComparison.OrdinalIgnoreCase)))
        {
            var path = Path.Combine(folder, sound.Name + ".wav");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            WaveFile.Write(path, Play(sound));
            Console.WriteLine(path);
        }
        // The filter sees the folder as well: "races" takes both, "won" only the first, and an
        // empty text everything.
        foreach (var race in Races.Where(race => $"Races/{race}".Contains(only, StringComparison.OrdinalIgnoreCase)))
        {
            WriteRace(Path.Combine(folder, "Races", race + ".wav"), race);
        }
        return 0;
    }

    private static void WriteRace(string path, string race)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var seconds = HeardRace.Record(race, path);
        Console.WriteLine(path);
        for (var i = 0; i < seconds.Count; i++)
        {
            Console.WriteLine($"{i + 1,4} s {seconds[i].Decibels,6:0.0} dB  {seconds[i].Moment}");
        }
    }

    private static float[] Play(BankSound sound)
    {
        var voice = sound.CreateVoice(isLooping: false);
        if (voice is MotorVoice motor)
        {
            return Render(motor, RunLength, time => Drive(motor, time));
        }
        // Sounds without an end need a cut: an infinite one gets 180 seconds if its name starts
        // with "Music" and 30 otherwise, while a finite one keeps its own length.
        var seconds = !double.IsInfinity(sound.Seconds) ? sound.Seconds : sound.Name.StartsWith("Music", StringComparison.Ordinal) ? MusicLength : AmbienceLength;
        return Render(voice, seconds, _ => { });
    }

    private static float[] Render(Voice voice, double seconds, Action<float> prepare)
    {
        // Counted in array values, two to a frame, so a stretch is 256 frames. It must stay even,
        // or a stretch would split a frame.
        const int Stretch = 512;
        var mixer = new Mixer();
        mixer.Play(voice);
        var frames = new float[Format.Frames(seconds) * 2];
        for (var i = 0; i < frames.Length; i += Stretch)
        {
            // Halving the index gives frames, and dividing by the rate gives seconds: index 1024
            // is frame 512. Settings made here hold for the whole stretch that follows.
            prepare(i / 2f / Format.Rate);
            mixer.Render(frames.AsSpan(i, Math.Min(Stretch, frames.Length - i)));
        }
        return frames;
    }

    /// <summary>Idles, revs twice, pulls through three gears and coasts.</summary>
    private static void Drive(MotorVoice motor, float time)
    {
        (motor.Rpm, motor.Load) = time switch
        {
            < 1.5f => (950, 0.1f),
            < 2f => (950 + 5500 * (time - 1.5f), 1.3f),
            < 2.6f => (3700 - 4300 * (time - 2), 0),
            < 3.1f => (1120 + 7000 * (time - 2.6f), 1.3f),
            < 4f => (4600 - 3900 * (time - 3.1f), 0),
            < 6f => (1100 + 3200 * (time - 4), 1.3f),
            < 7.8f => (5000 + 1390 * (time - 6), 1.3f),
            < 10f => (5600 + 850 * (time - 7.8f), 1.3f),
            _ => (7400 - 2800 * (time - 10), 0),
        };
    }
}
