using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>Decides whether a finger on a part of a list drags the part or scrolls the list.</summary>
public sealed class DragEndDropHandler
{
    public const string TAG = "[DragEndDropHandler] ";

    /// <summary>A way up or down beyond this part of the screen's height picks the part up.</summary>
    private const float DragThreshold = 0.0047395f;

    private const float LongestTap = 0.3f;

    public bool canDrag;

    private double pointerDownTime;
    private float yDrag;

    public void PointerDown(PointerEvent pointer)
    {
        canDrag = false;
        pointerDownTime = GameEngine.Clock.RealTime;
        yDrag = pointer.Position.Y;
        Log("PointerDown");
    }

    public void Drag(PointerEvent pointer) =>
        canDrag |= MathF.Abs(yDrag - pointer.Position.Y) > DragThreshold * Screen.Height;

    public void ResetValue()
    {
        canDrag = false;
        pointerDownTime = 0;
    }

    public bool CanDrag() => canDrag;

    /// <summary>Whether the press is still so short that it may be a tap.</summary>
    public bool DragEffect() =>
        !canDrag && GameEngine.Clock.RealTime - pointerDownTime < GameEngine.Time.UnscaledFrameTime + LongestTap;

    public void Log(string text) => Engine.Log.Info(TAG + text);
}
