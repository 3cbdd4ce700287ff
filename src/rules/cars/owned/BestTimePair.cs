using System.Globalization;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>The best times in milliseconds over the quarter and the half mile; 0 for none yet.</summary>
public sealed class BestTimePair
{
    public const char SaveSeparator = ':';

    public BestTimePair()
    {
    }

    /// <summary>Reads a saved pair; a text that is none holds no times.</summary>
    public BestTimePair(string? saved)
    {
        if (saved?.Split(SaveSeparator) is [var quarter, var half, ..])
        {
            (BestQuarterTime, BestHalfTime) = (Read(quarter), Read(half));
        }

        static int Read(string time) => int.TryParse(time, NumberStyles.None, CultureInfo.InvariantCulture, out var read) ? read : 0;
    }

    public int BestQuarterTime { get; set; }

    public int BestHalfTime { get; set; }

    public bool HasBestQuarterTime => BestQuarterTime > 0;

    public bool HasBestHalfTime => BestHalfTime > 0;

    /// <summary>Takes the time when it beats the best one over the distance.</summary>
    public bool TrySetBest(RaceDistance distance, int time)
    {
        switch (distance)
        {
            case RaceDistance.Quarter when !HasBestQuarterTime || time < BestQuarterTime:
                BestQuarterTime = time;
                return true;
            case RaceDistance.Half when !HasBestHalfTime || time < BestHalfTime:
                BestHalfTime = time;
                return true;
            default:
                return false;
        }
    }

    public string ToSaveString() => $"{BestQuarterTime}{SaveSeparator}{BestHalfTime}";
}
