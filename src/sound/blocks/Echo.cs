/*
 * Feeds each side's echo, dulled by a running average, into the other side's delay line at 0.55,
 * so repeats swap sides and die away; Run returns the echo without the input.
 */
namespace VortaRun.Sound;

/// <summary>Repeats that wander from side to side and grow duller.</summary>
internal sealed class Echo(int length)
{
    private readonly DelayLine left = new(length);
    private readonly DelayLine right = new(length);
    private float dullLeft;
    private float dullRight;

    public (float Left, float Right) Run(float ownLeft, float ownRight)
    {
        dullLeft += (left.Oldest - dullLeft) * 0.3f;
        dullRight += (right.Oldest - dullRight) * 0.3f;
        left.Put(ownLeft * 0.45f + dullRight * 0.55f);
        right.Put(ownRight * 0.45f + dullLeft * 0.55f);
        return (dullLeft, dullRight);
    }
}
