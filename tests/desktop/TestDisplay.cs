using System.Diagnostics;
using System.Runtime.InteropServices;

namespace VortaRun.Desktop.Tests;

/// <summary>A screen for tests that open a window: the machine's own, or a virtual one that ends with the tests.</summary>
internal static partial class TestDisplay
{
    private static Process? server;
    private static string? shown;

    /// <summary>Why no window can be opened here; none when it can.</summary>
    public static string? Missing { get; } =
        Environment.GetEnvironmentVariable("DISPLAY") is not null || FindServer() is not null
            ? null
            : "There is neither a screen nor Xvfb to stand in for one.";

    /// <summary>The open screen, for programs that are started on it.</summary>
    public static string? Name => Environment.GetEnvironmentVariable("DISPLAY") ?? shown;

    public static void Open()
    {
        if (server is not null || Environment.GetEnvironmentVariable("DISPLAY") is not null)
        {
            return;
        }
        var start = new ProcessStartInfo(FindServer()!, "-displayfd 1 -screen 0 1280x720x24 -nolisten tcp")
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        server = Process.Start(start)!;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => server.Kill();
        // The window library reads the process's real environment, which .NET only copies.
        shown = ":" + server.StandardOutput.ReadLine();
        SetVariable("DISPLAY", shown, 1);
    }

    /// <summary>Lets a piece of code run as on a machine without a screen.</summary>
    public static void Hide(Action action)
    {
        string? name = Name;
        SetVariable("DISPLAY", ":987", 1);
        action();
        SetVariable("DISPLAY", name ?? "", 1);
    }

    private static string? FindServer() => (Environment.GetEnvironmentVariable("PATH") ?? "").Split(':')
        .Select(folder => Path.Combine(folder, "Xvfb")).FirstOrDefault(File.Exists);

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int replace);
}

/// <summary>A test that needs a window; it is skipped where none can be opened.</summary>
public sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute() => Skip = TestDisplay.Missing;
}
