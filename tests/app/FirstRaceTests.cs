using System.Diagnostics;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using VortaRun.Desktop.Tests;
using VortaRun.Engine;

namespace VortaRun.App.Tests;

/// <summary>The program that players get, started as the README says, in the hands of somebody who is new to it.</summary>
public sealed partial class FirstRaceTests : IDisposable
{
    /// <summary>Enough for the build too, on a machine that has other things to do.</summary>
    private static readonly TimeSpan LongestStart = TimeSpan.FromMinutes(8);

    private static readonly TimeSpan LongestDrive = TimeSpan.FromMinutes(8);

    /// <summary>What a hand does that has read nothing, one after the other: too early, too long, twice, on the keys and with the mouse.</summary>
    private static readonly string[] Moves =
    [
        "key Return",
        "key space",
        "keydown Up sleep 2 keyup Up",
        "key Return",
        "mousemove 1072 549 mousedown 1 sleep 1.5 mouseup 1",
        "mousemove 640 420 click 1",
        "key n",
        "key space key space",
        "keydown Up sleep 0.3 keyup Up",
        "mousemove 1072 549 click 1 click 1",
    ];

    /// <summary>Whoever has to begin the race again takes more time for each move.</summary>
    private static readonly TimeSpan Hesitation = TimeSpan.FromSeconds(2);

    private readonly string folder = Directory.CreateTempSubdirectory("vorta-first-race-").FullName;

    private string LogPath => Path.Combine(DataFolders.Under(folder).Logs, "game.log");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [HandsFact]
    public void Clumsy_hands_drive_it_to_the_end_and_find_it_saved()
    {
        // Nothing may be typed into the windows of whoever runs the tests.
        var screen = TestDisplay.Start();
        using var program = GivenProgram.Path is { } path ? Start(path, "", screen) : StartByReadme(screen);
        try
        {
            WaitUntil(() => HasLogged("age_tagging_show"), program, LongestStart, () => Thread.Sleep(200));
            var moves = 0;
            WaitUntil(IsRaceSaved, program, LongestDrive, () =>
            {
                Act(screen, Moves[moves++ % Moves.Length]);
                Thread.Sleep(Hesitation * Math.Max(0, Regex.Count(File.ReadAllText(LogPath), "Race started") - 1));
            });
        }
        finally
        {
            program.Kill(entireProcessTree: true);
            program.WaitForExit();
        }

        Assert.DoesNotContain("Exception", File.ReadAllText(LogPath));
    }

    private void WaitUntil(Func<bool> isReached, Process program, TimeSpan atMost, Action meanwhile)
    {
        for (var watch = Stopwatch.StartNew(); !isReached(); meanwhile())
        {
            Assert.False(program.HasExited, "The program has ended");
            Assert.True(watch.Elapsed < atMost, File.Exists(LogPath) ? string.Join('\n', File.ReadLines(LogPath).TakeLast(20)) : "It never started");
        }
    }

    private bool HasLogged(string words) => File.Exists(LogPath) && File.ReadAllText(LogPath).Contains(words);

    private bool IsRaceSaved() =>
        HasLogged("[RaceControl] Race finished")
        && JsonNode.Parse(new Preferences(DataFolders.Under(folder).Data).GetText("Main"))!["totalraces"]?.GetValue<string>() is not (null or "0");

    private static void Act(string screen, string moves) =>
        Process.Start(new ProcessStartInfo("xdotool", moves) { Environment = { ["DISPLAY"] = screen } })!.WaitForExit();

    private Process StartByReadme(string screen)
    {
        var root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "README.md")))
        {
            root = Path.GetDirectoryName(root)!;
        }

        var command = PlayCommand().Match(File.ReadAllText(Path.Combine(root, "README.md")));
        return Start(command.Groups["program"].Value, $"{command.Groups["arguments"].Value} --", screen, root);
    }

    private Process Start(string program, string arguments, string screen, string workingDirectory = "")
    {
        var start = new ProcessStartInfo(program, $"{arguments} --no-sound --data {folder}")
        {
            WorkingDirectory = workingDirectory,
            Environment = { ["DISPLAY"] = screen },
        };
        // The build that runs the tests tells its children where its own parts are.
        foreach (var name in start.Environment.Keys.Where(name => name.StartsWith("MSBUILD", StringComparison.OrdinalIgnoreCase)).ToArray())
        {
            start.Environment.Remove(name);
        }

        return Process.Start(start)!;
    }

    [GeneratedRegex(@"\| Play \| `(?<program>\S+) (?<arguments>.+?)` \|")]
    private static partial Regex PlayCommand();
}
