using System.Diagnostics;
using VortaRun.Engine;

namespace VortaRun.Studio;

/// <summary>
/// Kills the game at random moments and damages what it has saved, for as long as asked. What the next start finds must be a
/// state in which the player has been: nothing half done, nothing paid twice.
/// </summary>
internal sealed class StressCommand : IDisposable
{
    private static readonly TimeSpan LongestStart = TimeSpan.FromMinutes(2);

    private static readonly string Program =
        Path.ChangeExtension(typeof(StressCommand).Assembly.Location, OperatingSystem.IsWindows() ? ".exe" : null);

    private readonly TemporaryFolder folder = new();
    private readonly Random chance = new();
    private readonly HashSet<string> faults = [];
    private readonly HashSet<string> states = [];
    private int rounds;
    private int kills;
    private int killsAfterRaces;
    private int damages;
    private int losses;
    private int failedStarts;

    private string SavedFile => Path.Combine(DataFolders.Under(folder.Path).Data, "preferences.json");

    /// <summary>Goes on for some minutes and ends with one line of figures; 0 when nothing went wrong.</summary>
    public static int Run(double minutes)
    {
        using var command = new StressCommand();
        return command.RunFor(TimeSpan.FromMinutes(minutes));
    }

    public void Dispose() => folder.Dispose();

    private int RunFor(TimeSpan time)
    {
        var watch = Stopwatch.StartNew();
        StressReport? last = null;
        var recovery = FileRecovery.None;
        while (watch.Elapsed < time)
        {
            var report = Play(chance.Next(4) == 0 ? StressPlayer.GoRacing : "");
            Judge(report, last, recovery);
            recovery = chance.Next(4) == 0 ? Damage() : FileRecovery.None;
            last = report;
        }

        var end = Play(StressPlayer.Settle);
        Judge(end, last, recovery);
        var owed = end.OwedCount ?? -1;
        Console.WriteLine(
            $"{kills} kills ({killsAfterRaces} right after a race), {damages} damaged profiles: {losses} losses, {failedStarts} failed starts, {owed} purchases owed, {faults.Count} exceptions");
        return losses + failedStarts + faults.Count == 0 && owed == 0 ? 0 : 1;
    }

    /// <summary>Lets the game be played until it is killed, or ends by itself.</summary>
    private StressReport Play(string purpose)
    {
        string[] arguments = [StressPlayer.Command, folder.Path, $"{++rounds}", purpose];
        using var process = Process.Start(new ProcessStartInfo(Program, arguments) { RedirectStandardOutput = true })!;
        var report = new StressReport();
        process.OutputDataReceived += (_, line) => report.Hear(line.Data);
        process.BeginOutputReadLine();

        var (awaited, longestLife) = purpose switch
        {
            StressPlayer.Settle => (report.MenuOpened, LongestStart),
            StressPlayer.GoRacing => (report.RaceSettled, TimeSpan.FromSeconds(chance.NextDouble() / 2)),
            _ => (chance.Next(5) == 0 ? report.Started : report.MenuOpened, TimeSpan.FromSeconds(chance.NextDouble() * 5)),
        };
        if (!awaited.Wait(LongestStart))
        {
            failedStarts++;
        }

        if (!process.WaitForExit(longestLife))
        {
            process.Kill();
            kills++;
            killsAfterRaces += purpose == StressPlayer.GoRacing ? 1 : 0;
        }

        process.WaitForExit();
        return report;
    }

    private void Judge(StressReport report, StressReport? last, FileRecovery expected)
    {
        foreach (var fault in report.Faults.Where(faults.Add))
        {
            Console.Error.WriteLine(fault);
        }

        var isKnown = expected switch
        {
            FileRecovery.None => last?.States.Contains(report.FoundState) ?? true,
            FileRecovery.BackupLoaded => states.Contains(report.FoundState),
            _ => true,
        };
        if (!isKnown || report.Recovery != $"{expected}")
        {
            losses++;
            Console.Error.WriteLine($"Round {rounds}: {report.Recovery} in place of {expected}; new: {FindNews(report.FoundState, last)}");
        }

        states.UnionWith(report.PastStates);
        states.UnionWith(report.States);
    }

    /// <summary>What sets a state apart from the one that is most like it.</summary>
    private static string FindNews(string state, StressReport? last) => string.Join(
        ", ", last?.States.Select(known => state.Split(',').Except(known.Split(',')).ToArray()).MinBy(news => news.Length) ?? []);

    /// <summary>Damages the saved file, now and then with its backup, and tells what the game can make of that.</summary>
    private FileRecovery Damage()
    {
        if (!File.Exists(SavedFile))
        {
            return FileRecovery.None;
        }

        damages++;
        DamageFile(SavedFile);
        var backup = SavedFile + ".backup";
        if (File.Exists(backup) && chance.Next(4) > 0)
        {
            return FileRecovery.BackupLoaded;
        }

        DamageFile(backup);
        return FileRecovery.NothingReadable;
    }

    private void DamageFile(string file)
    {
        var content = File.Exists(file) ? File.ReadAllBytes(file) : [];
        if (content.Length > 0 && chance.Next(2) == 0)
        {
            content[chance.Next(content.Length)] ^= (byte)(1 << chance.Next(8));
        }
        else
        {
            content = content[..(content.Length / 2)];
        }

        File.WriteAllBytes(file, content);
    }
}
