/*
 * Kills a real child process in the middle of saving, again and again, and checks that the next
 * start finds one whole save. KillWhileSaving runs SavingProcess on the shared folder and returns
 * the last number it printed; the test then starts the engine on that folder and reads the blocks
 * back. The folder is kept from kill to kill, so each child goes on counting from the save found
 * before.
 */
using System.Diagnostics;
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

public sealed class CrashTests : IDisposable
{
    private const int Kills = 8;

    /// <summary>On a real disk: memory would hide what the disk does.</summary>
    private readonly string folder = Directory.CreateTempSubdirectory("vorta-crash-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void A_killed_process_leaves_the_old_or_the_new_save_whole()
    {
        var random = new Random();
        var last = 0;
        for (var kill = 0; kill < Kills; kill++)
        {
            var confirmed = KillWhileSaving(TimeSpan.FromMilliseconds(random.Next(30)));

            GameEngine.Start(new EngineOptions { Folders = DataFolders.Under(folder) });
            // Each block begins with the number of its save, so a mixture of two saves would leave
            // two distinct numbers here.
            int[] found = [.. Enumerable.Range(0, SavingProcess.BlockCount)
                .Select(block => int.Parse(SaveManager.Instance.GetString(block.ToString())!.Split(' ')[0]))
                .Distinct()];
            Assert.Equal(FileRecovery.None, GameEngine.Preferences.Recovery);
            // The child prints after its flush. If 12 was the last number printed, the disk holds
            // 12, or 13 when the kill fell between flush and print.
            Assert.InRange(Assert.Single(found), Math.Max(confirmed, last + 1), confirmed + 1);
            last = found[0];
        }
    }

    /// <summary>The number of the last save that the process had finished.</summary>
    private int KillWhileSaving(TimeSpan delay)
    {
        var program = typeof(SavingProcess).Assembly.Location;
        using Process process = Process.Start(
            new ProcessStartInfo("dotnet", [program, folder]) { RedirectStandardOutput = true })!;
        // Waiting for the first line puts the kill after at least one finished save, not into the
        // start of the process.
        var first = process.StandardOutput.ReadLine()!;
        Thread.Sleep(delay);
        process.Kill();

        var rest = process.StandardOutput.ReadToEnd();
        process.WaitForExit();

        // The last line may have been cut short.
        var lines = (first + "\n" + rest).Split('\n');
        // A full line ends in a line break, so the last piece is empty or cut: "5\n6\n7" gives 6.
        return int.Parse(lines[^2]);
    }
}
