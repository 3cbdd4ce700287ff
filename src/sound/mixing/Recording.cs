namespace VortaRun.Sound;

/// <summary>A short sound that is made once, when first needed, and kept.</summary>
public sealed class Recording : BankSound
{
    private readonly Lazy<float[]> frames;

    /// <param name="loudness">Of the loudest moment, in decibels below full scale.</param>
    /// <param name="isLoop">Its end runs on into its beginning.</param>
    internal Recording(string name, double seconds, float loudness, Action<Tape> compose, bool isLoop = false)
        : base(name)
    {
        Seconds = seconds;
        IsLoop = isLoop;
        frames = new(() =>
        {
            var tape = new Tape(seconds, isLoop);
            compose(tape);
            return tape.Finish(loudness);
        });
    }

    public override double Seconds { get; }

    public bool IsLoop { get; }

    /// <summary>All frames; making them takes a moment the first time.</summary>
    public float[] Frames => frames.Value;

    public override Voice CreateVoice(bool isLooping) => new RecordingVoice(Frames, isLooping);
}
