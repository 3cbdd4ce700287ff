namespace VortaRun.Sound;

/// <summary>Where a recording is put together, layer over layer.</summary>
internal sealed class Tape(double seconds, bool isLoop)
{
    private const float FadeTime = 0.002f;

    private readonly float[] frames = new float[Format.Frames(seconds) * 2];
    private uint layers;

    /// <summary>Chance that differs from layer to layer but not from run to run.</summary>
    public Noise NewNoise() => new(++layers);

    /// <summary>Lays a wave, a function of its own time in seconds, over what is there. On a loop, what is too long runs on at the beginning.</summary>
    /// <param name="pan">Where it is heard, also as a function of its time.</param>
    public void Add(double start, double length, Func<float, float> wave, Func<float, float>? pan = null)
    {
        int first = Format.Frames(start), count = Format.Frames(length);
        for (var i = 0; i < count; i++)
        {
            var frame = first + i;
            if (frame * 2 >= frames.Length)
            {
                if (!isLoop)
                {
                    return;
                }
                frame %= frames.Length / 2;
            }
            var time = (float)i / Format.Rate;
            var sample = wave(time) * MathF.Min(1, (float)(count - i) / Format.Rate / FadeTime);
            var side = pan?.Invoke(time) ?? 0;
            frames[frame * 2] += sample * MathF.Min(1, 1 - side);
            frames[frame * 2 + 1] += sample * MathF.Min(1, 1 + side);
        }
    }

    /// <summary>Lays what a voice plays over what is there, up to the tape's end.</summary>
    /// <param name="adjust">Sets the voice and gives its volume, from the time in seconds.</param>
    public void Add(Voice voice, Func<float, float> adjust)
    {
        const int Stretch = 128;
        Span<float> own = stackalloc float[Stretch];
        for (var i = 0; i < frames.Length; i += Stretch)
        {
            var mix = frames.AsSpan(i, Math.Min(Stretch, frames.Length - i));
            voice.Volume = adjust(i / 2f / Format.Rate);
            voice.MixInto(mix, own[..mix.Length]);
        }
    }

    /// <summary>Puts everything so far into a room.</summary>
    public void AddRoom(float size, float seconds, float amount, float brightness = 0.5f)
    {
        var room = new Reverb(size, seconds, brightness);
        var dry = (float[])frames.Clone();
        // A loop has always been running when it is heard.
        for (var pass = isLoop ? 0 : 1; pass < 2; pass++)
        {
            for (var i = 0; i < frames.Length; i += 2)
            {
                var (left, right) = room.Run(dry[i], dry[i + 1]);
                if (pass == 1)
                {
                    frames[i] += left * amount;
                    frames[i + 1] += right * amount;
                }
            }
        }
    }

    /// <summary>Brings the recording to its loudness and hands it over.</summary>
    public float[] Finish(float loudness)
    {
        var gain = MathF.Min(Format.Gain(loudness) / Loudness.Loudest(frames), 0.9f / frames.Max(MathF.Abs));
        var fade = isLoop ? 0 : Format.Frames(Math.Min(0.03, seconds / 4));
        for (var i = 0; i < frames.Length; i++)
        {
            frames[i] *= gain * MathF.Min(1, (frames.Length - i) / 2f / Math.Max(fade, 1));
        }
        return frames;
    }
}
