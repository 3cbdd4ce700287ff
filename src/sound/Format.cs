namespace VortaRun.Sound;

/// <summary>The one form of all sound here: pairs of a left and a right sample between -1 and 1.</summary>
public static class Format
{
    /// <summary>Frames a second; a frame is one pair of samples.</summary>
    public const int Rate = 48000;

    public static int Frames(double seconds) => (int)Math.Round(seconds * Rate);

    /// <summary>What a level in decibels below full scale multiplies.</summary>
    public static float Gain(float decibels) => MathF.Pow(10, decibels / 20);
}
