/*
 * Starts the program as a process of its own and judges it from outside, by exit code, standard
 * error, log, saved preferences and window geometry. The instance Start passes the test's
 * temporary data folder and hands over to the static one, which sets the display and empties PATH.
 * Disposing a Process does not end it, so the tests wait for the exit or kill the program before
 * Dispose deletes the folder.
 */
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

    private string LogPath => Path.Combine(DataFolders.Under(folder).Logs, "game.log");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [WindowFact]
    public void It_saves_when_the_system_ends_it_and_a_second_one_touches_nothing()
    {
        using var first = Start();
        // The second program may start only when the first has got this far. Existence is checked
        // first because reading a missing log would throw.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(LogPath) && File.ReadAllText(LogPath).Contains("Step 4"), LongestWait));

        using var second = Start();
        // Reading to the end blocks until the program closes its error stream. Doing so before
        // waiting for the exit keeps a full pipe from stalling it.
        Assert.Contains("running already", second.StandardError.ReadToEnd());
        Assert.True(second.WaitForExit(LongestWait));
        Assert.Equal((1, false), (second.ExitCode, first.HasExited));
        Assert.False(File.Exists(Path.Combine(Path.GetDirectoryName(LogPath)!, "previous.log")), "The second one has put the first one's log away");

        // TERM can be handled by the program, which gives it the chance to save. Process.Kill
        // would end it without one.
        Process.Start("kill", ["-TERM", $"{first.Id}"]).WaitForExit();
        Assert.True(first.WaitForExit(LongestWait));
        Assert.Equal(0, first.ExitCode);
        // A new Preferences reads what really reached the folder, after the program has gone.
        Assert.NotEqual("", new Preferences(DataFolders.Under(folder).Data).GetText("Main"));
    }

    [WindowTheory]
    [InlineData("2.1", "OpenGL 3.3", "GLFW: Error")]
    [InlineData("3.3", "refuses the shader", "GLSL 3.30 is not supported")]
    public void A_graphics_driver_that_refuses_is_named_and_its_words_are_logged(string version, string told, string logged)
    {
        // These variables make the Mesa driver claim an older version. With 2.1 OpenGL itself is
        // too old; with 3.3 only the shader language is, as 150 stands for GLSL 1.50. The cache is
        // off so that shaders are compiled anew.
        using var program = Start(
            ("MESA_GL_VERSION_OVERRIDE", version), ("MESA_GLSL_VERSION_OVERRIDE", "150"), ("MESA_SHADER_CACHE_DISABLE", "true"));
        var message = program.StandardError.ReadToEnd();
        Assert.True(program.WaitForExit(LongestWait));
        Assert.Equal(1, program.ExitCode);
        Assert.Contains(told, message);
        Assert.Contains(LogPath, message);
        Assert.Contains(logged, File.ReadAllText(LogPath));
    }

    [HandsFact]
    public void Its_window_leaves_room_for_a_frame_on_a_small_screen()
    {
        var screen = TestDisplay.Start();
        using var program = Start(("DISPLAY", screen));
        using var look = Process.Start(new ProcessStartInfo("xdotool", "search --sync --onlyvisible --name Vorta getwindowgeometry --shell")
        {
            Environment = { ["DISPLAY"] = screen },
            RedirectStandardOutput = true,
        })!;
        // With --sync the tool waits for the window to appear, so the wait is limited and the tool
        // is killed in case it still runs.
        look.WaitForExit(LongestWait);
        look.Kill();
        program.Kill(entireProcessTree: true);
        program.WaitForExit();
        // With equal margins on the far sides this makes 96 + 1088 + 96 = 1280 by 54 + 612 + 54 =
        // 720.
        Assert.Contains("X=96\nY=54\nWIDTH=1088\nHEIGHT=612", look.StandardOutput.ReadToEnd());
    }

    [WindowFact]
    public void It_can_use_all_shaders_beforehand_and_leaves_nothing_behind()
    {
        // Calls the static Start directly, so no data folder is passed. TMPDIR leads temporary
        // files into the test's folder instead, where the last line would find any left over.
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
        // Comes last so that a caller's value wins, as with the small screen's DISPLAY.
        foreach (var (name, value) in environment)
        {
            start.Environment[name] = value;
        }
        return Process.Start(start)!;
    }
}
