/*
 * Makes a small metallic hit sample by sample: Strike sets its level, fade and pitch, then each
 * Run shrinks the level and shapes fresh noise with the filter.
 */
namespace VortaRun.Sound;

/// <summary>Small metal, struck lightly.</summary>
internal sealed class Ticks
{
    private readonly Noise noise = new(77);
    private readonly Filter body = new(5200, 2);
    private float level;
    private float fade = 0.999f;

    public void Strike(float strength, Noise chance)
    {
        level = strength;
        fade = chance.Between(0.9985f, 0.9993f);
        body.Tune(chance.Between(3600, 7200), 2.2f);
    }

    public float Run()
    {
        level *= fade;
        return body.RunBand(noise.Next()) * level * 0.22f;
    }
}
