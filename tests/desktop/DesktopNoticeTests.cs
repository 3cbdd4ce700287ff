/*
 * Starts a message bus of its own and checks that a notice reports failure while nobody listens
 * and arrives unchanged once a service does. The bus prints its address, which goes both to
 * DesktopNotice and to the test's connection. That connection becomes the desktop's service by
 * adding a handler and taking the well-known name.
 */
using System.ComponentModel;
using System.Diagnostics;
using Tmds.DBus.Protocol;

namespace VortaRun.Desktop.Tests;

public sealed class DesktopNoticeTests
{
    /// <summary>Runs where a message bus can be started, as on every Linux desktop.</summary>
    [Fact]
    public async Task A_notice_reaches_the_desktops_service()
    {
        using var bus = StartBus();
        if (bus == null)
        {
            return;
        }
        try
        {
            var address = (await bus.StandardOutput.ReadLineAsync())!;
            // This must come before the name is taken: with no owner for it, Show gives false
            // instead of throwing.
            Assert.False(await DesktopNotice.Show("Vorta Run", "nobody", "listens", address));

            using var desktop = new Connection(address);
            await desktop.ConnectAsync();
            var service = new NotificationService();
            // The handler is there before the name is taken, so no call can arrive without someone
            // to answer it.
            desktop.AddMethodHandler(service);
            await TakeName(desktop);
            // The text looks like an option and like markup, and must be taken as neither.
            Assert.True(await DesktopNotice.Show("Vorta Run", "Your tank is full!", "--hint <b>", address));
            Assert.Equal(("Vorta Run", "Your tank is full!", "--hint <b>"), service.Shown);
        }
        finally
        {
            bus.Kill();
        }
    }

    private static Process? StartBus()
    {
        // Without forking, the bus stays the started process, so Kill really ends it.
        var start = new ProcessStartInfo("dbus-daemon", ["--session", "--nofork", "--print-address"]) { RedirectStandardOutput = true };
        try
        {
            return Process.Start(start);
        }
        catch (Win32Exception)
        {
            // Process.Start throws this when the program is not installed.
            return null;
        }
    }

    private static async Task TakeName(Connection connection)
    {
        MessageBuffer request;
        using (var writer = connection.GetMessageWriter())
        {
            // The bus itself receives this call. The signature "su" stands for the name and a
            // number of flags, and the writes below must follow that order.
            writer.WriteMethodCallHeader(
                "org.freedesktop.DBus", "/org/freedesktop/DBus", "org.freedesktop.DBus", member: "RequestName", signature: "su");
            writer.WriteString("org.freedesktop.Notifications");
            writer.WriteUInt32(0);
            request = writer.CreateMessage();
        }
        await connection.CallMethodAsync(request);
    }

    private sealed class NotificationService : IMethodHandler
    {
        public string Path => "/org/freedesktop/Notifications";

        public (string Program, string Title, string Text) Shown { get; private set; }

        public bool RunMethodHandlerSynchronously(Message message) => true;

        public ValueTask HandleMethodAsync(MethodContext context)
        {
            var reader = context.Request.GetBodyReader();
            var program = reader.ReadString();
            reader.ReadUInt32();
            reader.ReadString();
            // Each read moves on by one argument, so the replaced id and the icon above had to be
            // read to reach title and text. The arguments after these are left unread.
            Shown = (program, reader.ReadString(), reader.ReadString());
            using var writer = context.CreateReplyWriter("u");
            // The caller expects the notice's id as an unsigned number.
            writer.WriteUInt32(1);
            context.Reply(writer.CreateMessage());
            return default;
        }
    }
}
