namespace VortaRun.Engine;

/// <summary>Movements around a place that end where they began.</summary>
internal static class Wobble
{
    /// <summary>
    /// A push that swings out: 1 at its first top, then ever smaller to both sides.
    /// </summary>
    /// <param name="swings">How often it swings; fewer than two still go out and back.</param>
    /// <param name="elasticity">How far it swings to the other side, as a part of the push.</param>
    public static float Punch(float progress, int swings, float elasticity)
    {
        var legs = Math.Max(swings, 2);
        var leg = Math.Min((int)(progress * legs), legs - 1);
        return float.Lerp(Turn(leg), Turn(leg + 1), Ease.OutSine.At((progress * legs) - leg));

        float Turn(int index) => index == 0 || index == legs
            ? 0
            : (1 - ((index - 1f) / (legs - 1))) * (index % 2 == 1 ? 1 : -elasticity);
    }

    /// <summary>A restless trembling between -1 and 1 that dies away.</summary>
    public static float Shake(float progress, float swings, float seed)
    {
        var place = progress * swings;
        var noise = MathF.Sin((place * 6.3f) + seed) + MathF.Sin((place * 10.1f) + (seed * 1.7f));
        return noise / 2 * (1 - progress) * Math.Min(1, place * 4);
    }
}
