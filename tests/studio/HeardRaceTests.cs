/*
 * Records a race into a temporary file and compares the levels of its seconds, grouped by the
 * moment they belong to: race, finish or menu. Mean averages power instead of decibels, so 60 and
 * 70 give about 67.4 and loud seconds weigh more.
 */
namespace VortaRun.Studio.Tests;

/// <summary>A race as players hear it.</summary>
public sealed class HeardRaceTests : IDisposable
{
    private readonly string file = Path.GetTempFileName();

    public void Dispose() => File.Delete(file);

    [Theory]
    [InlineData("won")]
    [InlineData("lost")]
    public void A_race_grows_up_to_its_line_and_the_menu_keeps_up(string race)
    {
        var seconds = HeardRace.Record(race, file);

        var driving = Listen("race");
        // Of 30 driving seconds, 20 to 29 are compared with 10 to 19; the opening third is left
        // out.
        var third = driving.Length / 3;
        Assert.True(Mean(driving[^third..]) > Mean(driving[third..^third]), "The last third is no louder than the middle");
        var (line, all) = (Listen("finish"), seconds.Select(second => second.Decibels));
        // The loudest second of the whole recording has to be one at the finish.
        Assert.Equal(all.Max(), line.Max());
        Assert.True(line.Min() > driving.Min(), "Nothing is heard behind the line");
        Assert.InRange(Mean(Listen("menu")), Mean(driving) - 8, Mean(driving));

        double[] Listen(string moment) => [.. seconds.Where(second => second.Moment == moment).Select(second => second.Decibels)];
    }

    /// <summary>The level of several seconds together.</summary>
    private static double Mean(double[] decibels) => 10 * Math.Log10(decibels.Average(level => Math.Pow(10, level / 10)));
}
