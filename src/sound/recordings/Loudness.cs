namespace VortaRun.Sound;

/// <summary>How loud each kind of sound is in its loudest moment, in decibels below full scale; engines lead.</summary>
public static class Loudness
{
    public const float Engine = -14;
    public const float Car = -18;
    public const float Race = -19;
    public const float Tyres = -23;
    public const float Road = -24;
    public const float Reward = -26;
    public const float Interface = -28;
    public const float Music = -27;

    private const double Moment = 0.05;

    /// <summary>The mean level of the loudest twentieth of a second, as a share of full scale.</summary>
    public static float Loudest(ReadOnlySpan<float> frames)
    {
        var moment = Math.Min(Format.Frames(Moment) * 2, frames.Length);
        double sum = 0, most = 0;
        for (var i = 0; i < frames.Length; i++)
        {
            sum += frames[i] * frames[i];
            if (i >= moment)
            {
                sum -= frames[i - moment] * frames[i - moment];
            }
            most = Math.Max(most, sum);
        }
        return (float)Math.Sqrt(most / moment);
    }
}
