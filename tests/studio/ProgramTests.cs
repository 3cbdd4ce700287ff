using System.Diagnostics;
using VortaRun.App.Tests;
using VortaRun.Desktop.Tests;
using VortaRun.Engine;

namespace VortaRun.Studio.Tests;

/// <summary>The program as players start it, in a window of its own.</summary>
public sealed class ProgramTests : IDisposable
{
    private static readonly TimeSpan LongestWait = TimeSpan.FromMinutes(1);

    private readonly string folder = Directory.CreateTempSubdirectory("vorta-program-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [WindowFact]
    public void It_saves_when_the_system_ends_it_and_a_second_one_touches_nothing()
    {
        using var first = Start();
        var log = Path.Combine(DataFolders.Under(folder).Logs, "game.log");
        Assert.True(SpinWait.SpinUntil(() => File.Exists(log) && File.ReadAllText(log).Contains("Step 4"), LongestWait));

        using var second = Start();
        Assert.Contains("running already", second.StandardError.ReadToEnd());
        Assert.True(second.WaitForExit(LongestWait));
        Assert.Equal((1, false), (second.ExitCode, first.HasExited));
        Assert.False(File.Exists(Path.Combine(Path.GetDirectoryName(log)!, "previous.log")), "The second one has put the first one's log away");

        Process.Start("kill", ["-TERM", $"{first.Id}"]).WaitForExit();
        Assert.True(first.WaitForExit(LongestWait));
        Assert.Equal(0, first.ExitCode);
        Assert.NotEqual("", new Preferences(DataFolders.Under(folder).Data).GetText("Main"));
    }

    [WindowFact]
    public void An_old_graphics_driver_is_named()
    {
        using var program = Start(("MESA_GL_VERSION_OVERRIDE", "2.1"));
        Assert.Contains("OpenGL 3.3", program.StandardError.ReadToEnd());
        Assert.True(program.WaitForExit(LongestWait));
        Assert.Equal(1, program.ExitCode);
    }

    [WindowFact]
    public void It_can_use_all_shaders_beforehand_and_leaves_nothing_behind()
    {
        using var program = Start(["--use-shaders"], ("TMPDIR", folder));
        Assert.Equal("", program.StandardError.ReadToEnd());
        Assert.True(program.WaitForExit(LongestWait));
        Assert.Equal(0, program.ExitCode);
        Assert.Empty(Directory.EnumerateFileSystemEntries(folder));
    }

    private Process Start(params ReadOnlySpan<(string Name, string Value)> environment) =>
        Start(["--data", folder, "--no-sound"], environment);

    private static Process Start(string[] arguments, params ReadOnlySpan<(string Name, string Value)> environment)
    {
        var start = new ProcessStartInfo(GivenProgram.Path ?? Path.Combine(AppContext.BaseDirectory, "VortaRun"), arguments)
        {
            RedirectStandardError = true,
        };
        TestDisplay.Open();
        start.Environment["DISPLAY"] = TestDisplay.Name;
        // Without the desktop's own dialogs, which would wait for somebody to read them.
        start.Environment["PATH"] = "";
        foreach (var (name, value) in environment)
        {
            start.Environment[name] = value;
        }
        return Process.Start(start)!;
    }
}
