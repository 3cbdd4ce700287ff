namespace VortaRun.Sound;

/// <summary>How loud each kind of sound is in its loudest moment, in decibels below full scale. Engines lead a race up to its finish, rewards the menu.</summary>
public static class Loudness
{
    public const float Finish = -9;
    public const float Engine = -14;
    public const float Car = -18;
    public const float Race = -19;
    public const float Tyres = -23;
    public const float Road = -15;
    public const float Reward = -13;
    public const float Payment = -15;
    public const float Interface = -22;
    public const float Music = -22;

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
