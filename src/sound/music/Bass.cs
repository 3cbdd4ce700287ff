/*
 * Mixes a sine and a filtered saw at one gliding pitch; Play only sets targets, and Run moves
 * pitch and level towards them.
 */
namespace VortaRun.Sound;

/// <summary>A round bass that slides a little into each note.</summary>
internal sealed class Bass
{
    private readonly Filter filter = new(380, 0.8f);
    private Oscillator deep;
    private Oscillator edge;
    private float hertz = 40;
    private float wanted = 40;
    private float level;
    private float wantedLevel;

    public void Play(float key)
    {
        wanted = Shape.Hertz(key);
        wantedLevel = 1;
    }

    public float Run()
    {
        hertz += (wanted - hertz) * 0.002f;
        wantedLevel *= 0.999965f;
        // Chasing a decaying target gives a soft start and no click when a note interrupts
        // another.
        level += (wantedLevel - level) * 0.004f;
        return (deep.Sine(hertz) * 0.42f + filter.RunLow(edge.Saw(hertz)) * 0.55f) * level;
    }
}
