using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Chooses how much work a picture may take, so that a race keeps at least thirty pictures a second.</summary>
public sealed class QualityGovernor
{
    private const double Slow = 1.0 / 31;

    // A level up costs up to twice as much, and a screen of 60 pictures a second makes every picture last this long.
    private const double Quick = 1.0 / 57;

    private const int PicturesJudged = 24;
    private const int LongestWait = 64;

    private readonly double[] durations = new double[PicturesJudged];
    private readonly double[] sorted = new double[PicturesJudged];
    private int count;
    private int quickTimes;
    private int wait = 4;

    public QualityLevel Level { get; private set; } = QualityLevel.Medium;

    /// <summary>Notes how long a picture took, in seconds.</summary>
    public void Note(double duration)
    {
        durations[count++] = duration;
        if (count < PicturesJudged)
        {
            return;
        }
        count = 0;
        durations.CopyTo(sorted, 0);
        Array.Sort(sorted);
        Judge(sorted[PicturesJudged / 2]);
    }

    private void Judge(double typical)
    {
        quickTimes = typical < Quick ? quickTimes + 1 : 0;
        if (typical > Slow && Level > QualityLevel.Low)
        {
            Level--;
            // Whatever was tried and failed is tried again more and more rarely.
            wait = Math.Min(wait * 2, LongestWait);
        }
        else if (quickTimes >= wait && Level < QualityLevel.Finest)
        {
            Level++;
            quickTimes = 0;
        }
    }
}
