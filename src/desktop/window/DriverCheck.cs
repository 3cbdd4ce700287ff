using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace VortaRun.Desktop;

/// <summary>
/// Ends the program with a message where the graphics driver is too old. The window library only logs that it got no window,
/// and crashes with its next step: so its log is the last place where anything can be said.
/// </summary>
internal static unsafe partial class DriverCheck
{
    /// <summary>There is no OpenGL, not the version asked for, or none for this screen.</summary>
    private static readonly string[] Refusals = ["65542", "65543", "65545"];

    public static void OpenWindow(int width, int height, string title)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);
        Raylib.InitWindow(width, height, title);
        Raylib.SetTraceLogCallback(null);
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* text, sbyte* arguments)
    {
        var message = Logging.GetLogMessage((nint)text, (nint)arguments);
        if (Array.Exists(Refusals, code => message.StartsWith($"GLFW: Error: {code}", StringComparison.Ordinal)))
        {
            SystemMessage.Show(new NoDisplayException().Message);
            End();
        }
    }

    /// <summary>An orderly exit would take the graphics libraries down while they are still in the call that failed, and crash now and then.</summary>
    private static void End()
    {
        if (OperatingSystem.IsWindows())
        {
            Environment.Exit(1);
        }
        ExitAtOnce(1);
    }

    [LibraryImport("libc", EntryPoint = "_exit")]
    private static partial void ExitAtOnce(int code);
}
