using System.ComponentModel;
using System.Diagnostics;
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>Puts a notice on the player's desktop through the system's own notifications.</summary>
public static class DesktopNotice
{
    public static void Show(DeviceNotification notification)
    {
        if (!OperatingSystem.IsLinux())
        {
            Log.Info($"Notification: {notification.Title}");
            return;
        }
        // Arguments of their own: no shell reads the texts, and none of them passes for an option.
        var start = new ProcessStartInfo("notify-send")
        {
            ArgumentList = { "--app-name", notification.Status, "--", notification.Title, notification.Text ?? "" },
        };
        try
        {
            using var process = Process.Start(start);
        }
        catch (Win32Exception)
        {
            Log.Info($"Notification without a desktop to show it: {notification.Title}");
        }
    }
}
