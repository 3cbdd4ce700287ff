/*
 * Feeds a QualityGovernor with made-up picture durations, without a window or real time, and
 * checks the level it arrives at after a slow stretch, a quick one and a mixed one.
 */
using VortaRun.Engine;

namespace VortaRun.Desktop.Tests;

public class QualityTests
{
    [Fact]
    public void Slow_pictures_lower_the_quality_and_quick_ones_raise_it_again()
    {
        var governor = new QualityGovernor();
        Play(governor, 2, 0.045);
        Assert.Equal(QualityLevel.Low, governor.Level);

        Play(governor, 20, 0.012);
        Assert.Equal(QualityLevel.Finest, governor.Level);
    }

    [Fact]
    public void Single_slow_pictures_and_a_steady_thirty_change_nothing()
    {
        var governor = new QualityGovernor();
        for (int i = 0; i < 500; i++)
        {
            governor.Note(i % 10 == 0 ? 0.2 : 0.030);
        }
        Assert.Equal(QualityLevel.Medium, governor.Level);
    }

    private static void Play(QualityGovernor governor, double seconds, double duration)
    {
        // Two seconds of 0.045 make 45 notes, since the 45th still begins at 1.98.
        for (double time = 0; time < seconds; time += duration)
        {
            governor.Note(duration);
        }
    }
}
