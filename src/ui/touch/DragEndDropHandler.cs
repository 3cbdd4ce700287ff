using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Tells a drag that picks something up from one that scrolls the list on which it lies.</summary>
public sealed class DragEndDropHandler
{
    /// <summary>A way up or down beyond this part of the screen's height picks up.</summary>
    private const float LiftThreshold = 0.0047395f;

    private const double ShortPress = 0.3;

    private double pointerDownTime;
    private float yDrag;

    /// <summary>Whether this press has picked something up; it stays so until the next one.</summary>
    public bool canDrag { get; private set; }

    /// <summary>Whether the press is still short, wherever it went.</summary>
    public bool IsShort => GameEngine.Clock.RealTime - pointerDownTime < ShortPress;

    public void PointerDown()
    {
        (canDrag, pointerDownTime, yDrag) = (false, GameEngine.Clock.RealTime, Input.Pointer.Y);
        Log.Info("PointerDown");
    }

    public void Drag() => canDrag |= MathF.Abs(yDrag - Input.Pointer.Y) > LiftThreshold * Screen.Height;
}
