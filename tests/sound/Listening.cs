namespace VortaRun.Sound.Tests;

/// <summary>Plays sounds of the bank as the game does, and measures them.</summary>
internal static class Listening
{
    public static Voice Start(string name, bool isLooping = false) => SoundBank.Find(name)!.CreateVoice(isLooping);

    /// <summary>What a mixer plays of some voices.</summary>
    public static float[] Render(double seconds, params Voice[] voices)
    {
        var mixer = new Mixer();
        foreach (var voice in voices)
        {
            mixer.Play(voice);
        }
        return Render(mixer, seconds);
    }

    public static float[] Render(Mixer mixer, double seconds)
    {
        var frames = new float[Format.Frames(seconds) * 2];
        mixer.Render(frames);
        return frames;
    }

    /// <summary>A motor at a steady speed, heard once it has settled.</summary>
    public static float[] RunMotor(string kind, float rpm, float load, double seconds = 1)
    {
        var motor = (MotorVoice)Start(kind);
        (motor.Rpm, motor.Load) = (rpm, load);
        return Render(seconds + 0.5, motor)[(Format.Rate / 2 * 2)..];
    }

    /// <summary>The share of one frequency, left and right together.</summary>
    public static double Strength(float[] frames, double hertz)
    {
        double real = 0, imaginary = 0, step = Math.Tau * hertz / Format.Rate;
        var count = frames.Length / 2;
        for (var i = 0; i < count; i++)
        {
            var window = 0.5 - 0.5 * Math.Cos(Math.Tau * i / count);
            var sample = (frames[i * 2] + frames[i * 2 + 1]) * window;
            real += sample * Math.Cos(step * i);
            imaginary += sample * Math.Sin(step * i);
        }
        return Math.Sqrt(real * real + imaginary * imaginary) / count;
    }

    public static double Decibels(double level) => 20 * Math.Log10(level);

    /// <summary>The largest step from one sample to the next of the same side.</summary>
    public static float LargestStep(ReadOnlySpan<float> frames)
    {
        float largest = 0;
        for (var i = 2; i < frames.Length; i++)
        {
            largest = Math.Max(largest, Math.Abs(frames[i] - frames[i - 2]));
        }
        return largest;
    }
}
