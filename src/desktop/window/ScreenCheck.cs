using System.Runtime.InteropServices;

namespace VortaRun.Desktop;

/// <summary>Finds out whether a window can be opened; the window library itself crashes where it cannot.</summary>
public static partial class ScreenCheck
{
    /// <exception cref="NoDisplayException">There is no screen to open a window on.</exception>
    public static void Demand()
    {
        if (!CanOpenWindow())
        {
            throw new NoDisplayException();
        }
    }

    private static bool CanOpenWindow()
    {
        if (!OperatingSystem.IsLinux())
        {
            return true;
        }
        try
        {
            nint display = OpenDisplay(null);
            if (display == 0)
            {
                return false;
            }
            bool hasGraphics = QueryExtension(display, "GLX", out _, out _, out _) != 0;
            if (!hasGraphics)
            {
                // Otherwise it stays open: a server whose last client leaves starts anew, and the window would meet it half gone.
                CloseDisplay(display);
            }
            return hasGraphics;
        }
        catch (DllNotFoundException)
        {
            return false;
        }
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint OpenDisplay(string? name);

    [LibraryImport("libX11.so.6", EntryPoint = "XQueryExtension", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int QueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    private static partial int CloseDisplay(nint display);
}
