using System.Runtime.InteropServices;

namespace VortaRun.Desktop;

/// <summary>
/// Counts the presses of the left mouse button as the system does. The window's own library loses a press that has ended
/// before it looks, as a tap on a touchpad may while a picture is being drawn.
/// </summary>
internal sealed partial class MousePresses : IDisposable
{
    private const int LeftButton = 1;

    private readonly XPresses? x = OperatingSystem.IsLinux() ? XPresses.TryOpen() : null;
    private uint lastCount = OperatingSystem.IsMacOS() ? CountOnMac() : 0;
    private int unseen;
    private bool wasUnseen;

    /// <summary>Whether there was a press that the window has not told of.</summary>
    /// <param name="isSeen">The window tells of a press right now.</param>
    /// <param name="isOurs">The window has the focus and the pointer.</param>
    public bool HasLostOne(bool isSeen, bool isOurs)
    {
        unseen += CountNew() - (isSeen ? 1 : 0);
        // The window may hear of a press a moment later than the system's count.
        var isLost = isOurs && unseen > 0 && wasUnseen;
        unseen = isOurs && !isLost ? Math.Max(unseen, -1) : 0;
        wasUnseen = unseen > 0;
        return isLost;
    }

    public void Dispose() => x?.Dispose();

    private int CountNew()
    {
        if (OperatingSystem.IsWindows())
        {
            return GetAsyncKeyState(LeftButton) & 1;
        }
        if (OperatingSystem.IsMacOS())
        {
            var (before, now) = (lastCount, CountOnMac());
            lastCount = now;
            return (int)(now - before);
        }
        return x?.CountNew() ?? 0;
    }

    private static uint CountOnMac() => CGEventSourceCounterForEventType(stateId: 0, eventType: LeftButton);

    [LibraryImport("user32")]
    private static partial short GetAsyncKeyState(int key);

    [LibraryImport("/System/Library/Frameworks/CoreGraphics.framework/CoreGraphics")]
    private static partial uint CGEventSourceCounterForEventType(int stateId, uint eventType);
}
