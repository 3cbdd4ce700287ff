namespace VortaRun.Sound;

/// <summary>One sound that is being played. The game sets it from its own thread while the mixer reads it.</summary>
public abstract class Voice
{
    private volatile float volume = 1;
    private volatile float pan;
    private volatile bool isPaused;
    private volatile bool isStopped;
    private bool hasBegun;
    private float left;
    private float right;

    public float Volume { get => volume; set => volume = value; }

    /// <summary>From -1, left, to 1, right.</summary>
    public float Pan { get => pan; set => pan = value; }

    /// <summary>A paused voice keeps its place.</summary>
    public bool IsPaused { get => isPaused; set => isPaused = value; }

    /// <summary>Nothing more will be heard of it; known to the mixer alone.</summary>
    internal bool IsOver { get; private set; }

    /// <summary>What is left of a silenced voice after each stretch of the mix: little of a click, much of a melody.</summary>
    private protected virtual float Lingering => 0;

    public void Stop() => isStopped = true;

    /// <summary>Writes the next frames, which hold silence so far; false when they were the last ones.</summary>
    protected internal abstract bool Render(Span<float> frames);

    /// <summary>Adds the next frames to the mix; all changes of level take the whole stretch, so that none clicks.</summary>
    internal void MixInto(Span<float> mix, Span<float> own)
    {
        var isSilenced = isPaused || isStopped;
        var nextLeft = isSilenced ? Fade(left) : volume * MathF.Min(1, 1 - pan);
        var nextRight = isSilenced ? Fade(right) : volume * MathF.Min(1, 1 + pan);
        if (!hasBegun)
        {
            // The first hit of a sound must not be softened.
            (left, right, hasBegun) = (nextLeft, nextRight, true);
        }
        if (isSilenced && left == 0 && right == 0)
        {
            IsOver = isStopped;
            return;
        }
        own.Clear();
        IsOver = !Render(own);
        float leftStep = (nextLeft - left) * 2 / own.Length, rightStep = (nextRight - right) * 2 / own.Length;
        for (var i = 0; i < own.Length; i += 2)
        {
            left += leftStep;
            right += rightStep;
            mix[i] += own[i] * left;
            mix[i + 1] += own[i + 1] * right;
        }
        (left, right) = (nextLeft, nextRight);
    }

    private float Fade(float level) => level * Lingering < 0.001f ? 0 : level * Lingering;
}
