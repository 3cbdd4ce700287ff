/*
 * Checks that the log file stays within its size by moving older lines to a second file, that
 * logging does no harm where no file can be written, and that a repeated fault is reported once.
 */
namespace VortaRun.Engine.Tests;

public sealed class LogFileTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("vorta-log-").FullName;

    private string FilePath => Path.Combine(folder, "game.log");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_log_that_is_full_begins_anew_and_keeps_its_latest_lines()
    {
        using (new LogFile(folder, limit: 1000))
        {
            for (var line = 0; line < 100; line++)
            {
                Log.Info($"line {line}");
            }
        }
        var kept = File.ReadAllText(Path.Combine(folder, "previous.log")) + File.ReadAllText(FilePath);
        Assert.Contains("line 99", kept);
        // Two files of about 1000 characters each may remain, with 200 to spare for lines that run
        // over the limit.
        Assert.InRange(kept.Length, 1000, 2200);
    }

    [Fact]
    public void The_game_goes_on_where_no_log_can_be_written()
    {
        // A file now stands where the log wants its folder. The test passes if neither the
        // constructor nor Log.Info throws.
        File.WriteAllText(FilePath, "");
        using var log = new LogFile(FilePath);
        Log.Info("nobody reads this");
    }

    [Fact]
    public void A_fault_that_comes_again_and_again_is_logged_once()
    {
        var lines = new List<LogLine>();
        Log.SetSink(lines.Add);
        for (var frame = 0; frame < 100; frame++)
        {
            try
            {
                // The message differs each time, so repeats have to be recognised by something
                // other than their text.
                throw new InvalidOperationException($"in frame {frame}");
            }
            catch (InvalidOperationException fault)
            {
                Log.Exception(fault, "somewhere");
            }
        }
        // The sink is static and would otherwise go on filling this list during later tests.
        Log.SetSink(null);
        Assert.Single(lines);
    }
}
