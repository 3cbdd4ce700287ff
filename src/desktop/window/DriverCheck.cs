using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>
/// Logs what the graphics driver complains of, and ends the program with a message where it is too old. The window library only
/// logs that it got no window, and crashes with its next step: so its log is the last place where anything can be said.
/// </summary>
internal static unsafe class DriverCheck
{
    /// <summary>There is no OpenGL, not the version asked for, or none for this screen.</summary>
    private static readonly string[] Refusals = ["65542", "65543", "65545"];

    /// <summary>Does something that the driver may refuse.</summary>
    public static void Watch(Action request)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Hear);
        request();
        Raylib.SetTraceLogCallback(null);
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* text, sbyte* arguments)
    {
        var message = Logging.GetLogMessage((nint)text, (nint)arguments);
        Log.Warning(message);
        if (Array.Exists(Refusals, code => message.StartsWith($"GLFW: Error: {code}", StringComparison.Ordinal)))
        {
            LastWords.Say(new NoDisplayException());
        }
    }
}
