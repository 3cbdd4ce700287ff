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

    /// <summary>Whether the window has yet to tell of a press, if it has not lost it: another reading tells.</summary>
    public bool IsOneMissing => unseen > 0;

    /// <summary>Whether there was a press that the window had not told of by the last reading, and does not tell of now.</summary>
    /// <param name="isSeen">The window tells of a press right now.</param>
    /// <param name="isOurs">The window has the focus and the pointer.</param>
    public bool HasLostOne(bool isSeen, bool isOurs)
    {
        int before = unseen;
        unseen += CountNew() - (isSeen ? 1 : 0);
        if (!isOurs || (unseen < 0 && before < 0))
        {
            // Nobody will count it any more.
            unseen = 0;
        }
        bool isLost = before > 0 && unseen > 0;
        unseen -= isLost ? 1 : 0;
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
