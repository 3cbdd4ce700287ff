/*
 * Counts presses of the left button through raw events of the X Input extension, which arrive
 * whichever window has the focus. TryOpen connects, checks the extension and subscribes on the
 * root window; CountNew then empties the queue of this connection without waiting. The object owns
 * the connection, so CountNew must not be called after Dispose.
 */
using System.Runtime.InteropServices;

namespace VortaRun.Desktop;

/// <summary>Hears of every press of the left mouse button on an X screen, over a connection of its own.</summary>
internal sealed unsafe partial class XPresses : IDisposable
{
    private const int GenericEvent = 35;
    private const int AllMasterDevices = 1;
    private const int RawButtonPress = 15;
    private const int LeftButton = 1;

    private readonly nint display;

    private XPresses(nint display) => this.display = display;

    /// <summary>None where there is no such screen, or none that tells of presses.</summary>
    public static XPresses? TryOpen()
    {
        try
        {
            var display = XOpenDisplay(0);
            if (display == 0)
            {
                return null;
            }
            var (major, minor) = (2, 0);
            // Anything but 0 means that the server does not offer version 2, so the connection is
            // closed before giving up.
            if (XIQueryVersion(display, ref major, ref minor) != 0)
            {
                XCloseDisplay(display);
                return null;
            }
            var bits = stackalloc byte[4];
            // One bit stands for each event type: 15 / 8 is byte 1 and 15 % 8 is bit 7, so that
            // byte becomes 128.
            bits[RawButtonPress / 8] = 1 << (RawButtonPress % 8);
            var mask = new EventMask { Device = AllMasterDevices, Length = 4, Bits = bits };
            XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
            // The request would otherwise wait in Xlib's buffer until the first CountNew, and
            // presses made before then would go uncounted.
            XFlush(display);
            return new XPresses(display);
        }
        catch (DllNotFoundException)
        {
            return null;
        }
    }

    /// <summary>The presses since the last call.</summary>
    public int CountNew()
    {
        var count = 0;
        // XNextEvent blocks on an empty queue, so it is called only while something is pending.
        while (XPending(display) > 0)
        {
            var item = default(Event);
            XNextEvent(display, &item);
            // The details of a generic event are fetched separately; Data may be read only after
            // this succeeds and until XFreeEventData releases it.
            if (item.Type == GenericEvent && XGetEventData(display, &item) != 0)
            {
                count += item.Data->Button == LeftButton ? 1 : 0;
                XFreeEventData(display, &item);
            }
        }
        return count;
    }

    public void Dispose() => XCloseDisplay(display);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XFlush(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, Event* item);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, Event* item);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, Event* item);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);

    /// <summary>
    /// Handed to the library by pointer, so the order and types of the fields must stay as they
    /// are.
    /// </summary>
    private struct EventMask
    {
        public int Device;
        public int Length;
        public byte* Bits;
    }

    /// <summary>As large as any event of the library, with the parts that are read here.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct Event
    {
        /// <summary>
        /// The offsets here and in RawPress are those of a 64-bit Xlib, where longs and pointers
        /// take 8 bytes.
        /// </summary>
        [FieldOffset(0)]
        public int Type;

        [FieldOffset(48)]
        public RawPress* Data;
    }

    [StructLayout(LayoutKind.Explicit)]
    private struct RawPress
    {
        [FieldOffset(56)]
        public int Button;
    }
}
