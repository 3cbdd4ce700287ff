using System.Runtime.InteropServices;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Ends a program that can't go on: the log gets the reason, the player a sentence and where the log lies.</summary>
public static partial class LastWords
{
    /// <summary>None before this run has a log.</summary>
    public static string? LogPath { get; set; }

    public static void Say(Exception reason)
    {
        Log.Error($"The game ends: {reason}");
        var sentence = reason is CannotStartException ? reason.Message : $"Vorta Run has to end because of an error: {reason.Message}";
        SystemMessage.Show(LogPath == null ? sentence : $"{sentence}\nThe log tells more: {LogPath}");
        // An orderly exit would take the graphics libraries down while they are still in the call that failed, and crash now and then.
        if (OperatingSystem.IsWindows())
        {
            Environment.Exit(1);
        }
        ExitAtOnce(1);
    }

    [LibraryImport("libc", EntryPoint = "_exit")]
    private static partial void ExitAtOnce(int code);
}
