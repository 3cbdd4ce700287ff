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

    /// <summary>Reads a saved pair; an empty text holds no times.</summary>
    public BestTimePair(string? saved)
    {
        if (!string.IsNullOrEmpty(saved))
        {
            var times = saved.Split(SaveSeparator);
            BestQuarterTime = int.Parse(times[0], CultureInfo.InvariantCulture);
            BestHalfTime = int.Parse(times[1], CultureInfo.InvariantCulture);
        }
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
