/*
 * Walks through interleaved left and right samples, moving on by the pitch with every frame and
 * blending linearly between neighbouring frames. The position keeps its fraction between Render
 * calls; a pitch of 0 stands still and does not reach the end.
 */
namespace VortaRun.Sound;

/// <summary>Plays a recording at any speed.</summary>
public sealed class RecordingVoice : Voice
{
    private readonly float[] recording;
    private readonly bool isLooping;
    private volatile float pitch = 1;
    private double position;

    internal RecordingVoice(float[] recording, bool isLooping)
    {
        this.recording = recording;
        this.isLooping = isLooping;
    }

    /// <summary>Speed and height together: 2 is an octave up and half as long.</summary>
    public float Pitch { get => pitch; set => pitch = MathF.Max(value, 0); }

    protected internal override bool Render(Span<float> frames)
    {
        var length = recording.Length / 2;
        double step = pitch;
        for (var i = 0; i < frames.Length; i += 2)
        {
            if (position >= length)
            {
                if (!isLooping)
                {
                    return false;
                }
                // The remainder keeps the fraction, so the loop runs on evenly: 100.5 in 100
                // frames goes on at 0.5.
                position %= length;
            }
            var frame = (int)position;
            // The last frame blends into the first in a loop, and otherwise into itself.
            var next = frame + 1 < length ? frame + 1 : isLooping ? 0 : frame;
            var share = (float)(position - frame);
            frames[i] = recording[frame * 2] + (recording[next * 2] - recording[frame * 2]) * share;
            frames[i + 1] = recording[frame * 2 + 1] + (recording[next * 2 + 1] - recording[frame * 2 + 1]) * share;
            position += step;
        }
        return true;
    }
}
