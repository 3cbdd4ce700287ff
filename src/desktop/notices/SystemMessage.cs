using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace VortaRun.Desktop;

/// <summary>Says a sentence to a player for whom the game has no window: in one of the system's own, and on the terminal.</summary>
public static partial class SystemMessage
{
    private const string Title = "Vorta Run";

    /// <summary>Shows the text until the player has closed it.</summary>
    public static void Show(string text)
    {
        Console.Error.WriteLine(text);
        if (OperatingSystem.IsWindows())
        {
            _ = MessageBox(0, text, Title, 0);
            return;
        }
        foreach (var (program, arguments) in Dialogs(text))
        {
            if (TryRun(program, arguments))
            {
                return;
            }
        }
    }

    /// <summary>The programs for messages that desktops bring along; which one is there depends on the desktop.</summary>
    private static (string Program, string[] Arguments)[] Dialogs(string text) => OperatingSystem.IsMacOS()
        ? [("osascript", ["-e", "on run argv", "-e", "display alert (item 1 of argv) message (item 2 of argv)", "-e", "end run", Title, text])]
        : [
            ("zenity", ["--error", "--no-markup", "--title", Title, "--text", text]),
            ("kdialog", ["--title", Title, "--error", text]),
            ("xmessage", ["-center", "-title", Title, text]),
        ];

    private static bool TryRun(string program, string[] arguments)
    {
        try
        {
            using var dialog = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardError = true });
            dialog?.StandardError.ReadToEnd();
            dialog?.WaitForExit();
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    [LibraryImport("user32.dll", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string title, uint kind);
}
