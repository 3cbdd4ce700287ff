using Tmds.DBus.Protocol;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Shows short notices through the desktop's own notification service, also while the game is minimised.</summary>
public static class DesktopNotice
{
    private const string Service = "org.freedesktop.Notifications";
    private const string ServicePath = "/org/freedesktop/Notifications";
    private const int UsualTime = -1;

    /// <summary>Shows a notice; false when the desktop has no such service.</summary>
    /// <param name="busAddress">Where the desktop's services are reached; that of the player's session unless given.</param>
    public static async Task<bool> Show(string program, string title, string text, string? busAddress = null)
    {
        if ((busAddress ?? Address.Session) is not { } address)
        {
            Log.Info($"There is no notification service for: {title}");
            return false;
        }
        try
        {
            using var connection = new Connection(address);
            await connection.ConnectAsync().ConfigureAwait(false);
            await connection.CallMethodAsync(Write(connection, program, title, text)).ConfigureAwait(false);
            return true;
        }
        catch (Exception error) when (error is DBusException or IOException or InvalidOperationException)
        {
            Log.Info($"The notification service did not take \"{title}\": {error.Message}");
            return false;
        }
    }

    private static MessageBuffer Write(Connection connection, string program, string title, string text)
    {
        using var writer = connection.GetMessageWriter();
        writer.WriteMethodCallHeader(Service, ServicePath, Service, member: "Notify", signature: "susssasa{sv}i");
        writer.WriteString(program);
        writer.WriteUInt32(0);
        writer.WriteString("");
        writer.WriteString(title);
        writer.WriteString(text);
        writer.WriteArray(Array.Empty<string>());
        writer.WriteDictionary(Array.Empty<KeyValuePair<string, VariantValue>>());
        writer.WriteInt32(UsualTime);
        return writer.CreateMessage();
    }
}
