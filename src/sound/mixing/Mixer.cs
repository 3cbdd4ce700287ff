namespace VortaRun.Sound;

/// <summary>Adds up all that is being played. One thread starts voices, another renders; neither ever waits for the other.</summary>
public sealed class Mixer
{
    private const int MostVoices = 64;
    private const int StretchFrames = 256;

    // The game fills empty places, the renderer empties them: each place has one writer at a time.
    private readonly Voice?[] voices = new Voice?[MostVoices];
    private readonly float[] own = new float[StretchFrames * 2];
    private readonly Limiter limiter = new();
    private volatile bool isHeld;
    private float openness = 1;

    /// <summary>While held, nothing is heard and every voice keeps its place.</summary>
    public bool IsHeld { get => isHeld; set => isHeld = value; }

    /// <summary>Starts a voice; with too many of them at once, nobody will miss this one.</summary>
    public void Play(Voice voice)
    {
        for (var i = 0; i < voices.Length; i++)
        {
            if (Volatile.Read(ref voices[i]) == null)
            {
                Volatile.Write(ref voices[i], voice);
                return;
            }
        }
    }

    /// <summary>Writes the next frames of everything together.</summary>
    public void Render(Span<float> frames)
    {
        while (frames.Length > 0)
        {
            var stretch = frames[..Math.Min(frames.Length, own.Length)];
            RenderStretch(stretch);
            frames = frames[stretch.Length..];
        }
    }

    private void RenderStretch(Span<float> mix)
    {
        mix.Clear();
        float nextOpenness = isHeld ? 0 : 1;
        if (openness == 0 && nextOpenness == 0)
        {
            return;
        }
        for (var i = 0; i < voices.Length; i++)
        {
            if (Volatile.Read(ref voices[i]) is { } voice)
            {
                voice.MixInto(mix, own.AsSpan(0, mix.Length));
                if (voice.IsOver)
                {
                    Volatile.Write(ref voices[i], null);
                }
            }
        }
        limiter.Run(mix, openness, nextOpenness);
        openness = nextOpenness;
    }
}
