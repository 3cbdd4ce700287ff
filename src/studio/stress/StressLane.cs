using System.Diagnostics;
using VortaRun.Engine;

namespace VortaRun.Studio;

/// <summary>
/// One player's saved game and what it goes through, round by round. What the next start finds must be a state in which the player
/// has been: nothing half done, nothing lost, nothing paid twice.
/// </summary>
internal sealed class StressLane : IDisposable
{
    private static readonly TimeSpan LongestStart = TimeSpan.FromMinutes(2);
    private static readonly TimeSpan LongestRound = TimeSpan.FromMinutes(5);

    /// <summary>What a killed program ends with on Linux and macOS; on Windows it is -1.</summary>
    private static readonly int Killed = OperatingSystem.IsWindows() ? -1 : 137;

    private static readonly string Program =
        Path.ChangeExtension(typeof(StressLane).Assembly.Location, OperatingSystem.IsWindows() ? ".exe" : null);

    private readonly TemporaryFolder folder = new();
    private readonly Random chance = new();
    private readonly HashSet<string> states = [];
    private StressReport? last;
    private StressRound? lastRound;
    private FileRecovery expected = FileRecovery.None;
    private Belonging[] belongings = [];
    private int number;

    public string Folder => folder.Path;

    /// <summary>The rounds that were played, by kind.</summary>
    public Dictionary<StressRound, int> Rounds { get; } = [];

    /// <summary>What was lost or is owed.</summary>
    public List<string> Losses { get; } = [];

    /// <summary>What else went wrong: errors in the log, dead ends, and starts that led nowhere.</summary>
    public List<string> Faults { get; } = [];

    public void Dispose() => folder.Dispose();

    /// <summary>Plays any rounds for some time, and sees at the end that nobody is owed anything.</summary>
    public void PlayFor(TimeSpan time)
    {
        var watch = Stopwatch.StartNew();
        while (watch.Elapsed < time)
        {
            Play((StressRound)chance.Next((int)StressRound.Settle));
        }
        Play(StressRound.Settle);
    }

    /// <summary>Lets the game be played until it is killed, or ends by itself, and judges what it found at its start.</summary>
    public void Play(StressRound round)
    {
        number++;
        Rounds[round] = Rounds.GetValueOrDefault(round) + 1;
        if (round == StressRound.DamagedProfile)
        {
            expected = new Damage(chance).DamageProfile(folder.Path);
        }
        var report = Run(round);
        Judge(round, report);
        (last, lastRound, expected) = (report, round, FileRecovery.None);
    }

    private StressReport Run(StressRound round)
    {
        string[] arguments = [StressPlayer.Command, folder.Path, $"{number}", $"{round}"];
        using var process = Process.Start(new ProcessStartInfo(Program, arguments) { RedirectStandardOutput = true })!;
        var report = new StressReport();
        process.OutputDataReceived += (_, line) => report.Hear(line.Data);
        process.BeginOutputReadLine();

        var (awaited, longestLife) = round switch
        {
            StressRound.KillAfterRace => (report.RaceSettled, TimeSpan.FromSeconds(chance.NextDouble() / 2)),
            StressRound.Kill => (chance.Next(5) == 0 ? report.Started : report.MenuOpened, TimeSpan.FromSeconds(chance.NextDouble() * 5)),
            _ => (report.Started, LongestRound),
        };
        Task[] starts = [awaited, process.WaitForExitAsync()];
        var hasStarted = Wait(time => Task.WaitAny(starts, time) >= 0, LongestStart);
        if (!Wait(process.WaitForExit, longestLife))
        {
            process.Kill();
            hasStarted &= round is StressRound.Kill or StressRound.KillAfterRace;
        }
        process.WaitForExit();
        if (process.ExitCode != 0 && process.ExitCode != Killed)
        {
            Note(Faults, round, $"the program ended with {process.ExitCode}");
        }
        if (!hasStarted)
        {
            Note(Faults, round, "the program hung");
        }
        return report;
    }

    /// <summary>Waits in short steps, so that a machine which was asleep itself doesn't count as a program that hangs.</summary>
    private static bool Wait(Func<TimeSpan, bool> waitFor, TimeSpan atMost)
    {
        var step = TimeSpan.FromSeconds(1);
        for (; atMost > step; atMost -= step)
        {
            if (waitFor(step))
            {
                return true;
            }
        }
        return waitFor(atMost);
    }

    private void Judge(StressRound round, StressReport report)
    {
        foreach (var fault in report.Faults)
        {
            Note(Faults, round, fault);
        }
        JudgeState(round, report);
        if (expected != FileRecovery.None)
        {
            belongings = [];
        }
        foreach (var found in report.Belongings)
        {
            JudgeBelongings(round, found);
        }
        if (round == StressRound.Settle && report.OwedCount != 0)
        {
            Note(Losses, round, $"{report.OwedCount} purchases are owed");
        }
    }

    private void JudgeState(StressRound round, StressReport report)
    {
        var isKnown = expected switch
        {
            FileRecovery.None => last?.States.Contains(report.FoundState) ?? true,
            FileRecovery.BackupLoaded => states.Contains(report.FoundState),
            _ => true,
        };
        if (!isKnown || report.Recovery != $"{expected}")
        {
            Note(Losses, round, $"{report.Recovery} in place of {expected} after {lastRound}; new: {FindNews(report.FoundState)}");
        }
        states.UnionWith(report.PastStates);
        states.UnionWith(report.States);
    }

    private void JudgeBelongings(StressRound round, Belonging[] found)
    {
        var now = StressPlayer.GetDate(number + 1);
        foreach (var item in belongings.Where(item => item.Until > now && item.ReplacedGame == found[0].ReplacedGame))
        {
            var count = Array.Find(found, other => other.Name == item.Name)?.Count ?? 0;
            if (count < item.Count)
            {
                Note(Losses, round, $"{item.Name}: {count} in place of {item.Count}");
            }
        }
        belongings = found;
    }

    private void Note(List<string> list, StressRound round, string text)
    {
        list.Add(text);
        Console.Error.WriteLine($"{Path.GetFileName(folder.Path)}, round {number} ({round}): {text}");
    }

    /// <summary>What sets a state apart from the one that is most like it.</summary>
    private string FindNews(string state) => string.Join(
        ", ", last?.States.Select(known => state.Split(',').Except(known.Split(',')).ToArray()).MinBy(news => news.Length) ?? []);
}
