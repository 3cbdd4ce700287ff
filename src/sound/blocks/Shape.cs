namespace VortaRun.Sound;

/// <summary>Curves that sounds are shaped with.</summary>
internal static class Shape
{
    /// <summary>Fades from 1 to a thousandth in the given time.</summary>
    public static float Decay(float time, float seconds) => MathF.Exp(-6.9f * time / seconds);

    /// <summary>Rises to 1 at a place between 0 and 1 and falls to 0 at the end.</summary>
    public static float Swell(float progress, float top)
    {
        var x = progress < top ? progress / top : (1 - progress) / (1 - top);
        return x * x * (3 - 2 * x);
    }

    /// <summary>From one frequency to another in equal steps to the ear.</summary>
    public static float Glide(float from, float to, float progress) => from * MathF.Pow(to / from, progress);

    /// <summary>Rounds off what is too loud, as a driven speaker does.</summary>
    public static float Saturate(float x)
    {
        x = Math.Clamp(x, -3, 3);
        return x * (27 + x * x) / (27 + 9 * x * x);
    }

    /// <summary>The frequency of a key; 69 is the A above middle C.</summary>
    public static float Hertz(float key) => 440 * MathF.Pow(2, (key - 69) / 12);
}
