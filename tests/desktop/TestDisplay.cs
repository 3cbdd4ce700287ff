using System.Diagnostics;
using System.Runtime.InteropServices;

namespace VortaRun.Desktop.Tests;

/// <summary>A screen for tests that open a window: the machine's own, or a virtual one that ends with the tests.</summary>
internal static partial class TestDisplay
{
    private const string Server = "Xvfb";

    private static string? shown;

    /// <summary>Why no window can be opened here; none when it can.</summary>
    public static string? Missing { get; } =
        Environment.GetEnvironmentVariable("DISPLAY") is not null || HasServer
            ? null
            : "There is neither a screen nor Xvfb to stand in for one.";

    /// <summary>Whether a virtual screen can be started.</summary>
    public static bool HasServer => FindProgram(Server) is not null;

    /// <summary>The open screen, for programs that are started on it.</summary>
    public static string? Name => Environment.GetEnvironmentVariable("DISPLAY") ?? shown;

    public static void Open()
    {
        if (shown is not null || Environment.GetEnvironmentVariable("DISPLAY") is not null)
        {
            return;
        }
        shown = Start();
        // The window library reads the process's real environment, which .NET only copies.
        SetVariable("DISPLAY", shown, 1);
    }

    /// <summary>Starts one more virtual screen, and gives its name.</summary>
    public static string Start()
    {
        var start = new ProcessStartInfo(FindProgram(Server)!, "-displayfd 1 -screen 0 1280x720x24 -nolisten tcp -noreset")
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        var server = Process.Start(start)!;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => server.Kill();
        return ":" + server.StandardOutput.ReadLine();
    }

    /// <summary>Lets a piece of code run as on a machine without a screen.</summary>
    public static void Hide(Action action) => Use(":987", action);

    /// <summary>Lets a piece of code open its windows on another screen.</summary>
    public static void Use(string screen, Action action)
    {
        string? name = Name;
        SetVariable("DISPLAY", screen, 1);
        action();
        SetVariable("DISPLAY", name ?? "", 1);
    }

    public static string? FindProgram(string name) => (Environment.GetEnvironmentVariable("PATH") ?? "").Split(':')
        .Select(folder => Path.Combine(folder, name)).FirstOrDefault(File.Exists);

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int replace);
}

/// <summary>A test that needs a window; it is skipped where none can be opened.</summary>
public sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute() => Skip = TestDisplay.Missing;
}

/// <inheritdoc cref="WindowFactAttribute"/>
public sealed class WindowTheoryAttribute : TheoryAttribute
{
    public WindowTheoryAttribute() => Skip = TestDisplay.Missing;
}

/// <summary>A test with real keys and a mouse, on a virtual screen of its own; it is skipped where there is nothing to press them with.</summary>
public sealed class HandsFactAttribute : FactAttribute
{
    public HandsFactAttribute() =>
        Skip = TestDisplay.HasServer && TestDisplay.FindProgram("xdotool") is not null ? null : "There is no Xvfb, or no xdotool.";
}
