using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Lets a finger pick a part's card up, scroll the list on which it lies, or put it into a slot by tapping it.</summary>
public sealed class SubPartGrip : Touchable, IKeyPressable
{
    /// <summary>Seconds within which a second tap belongs to the first.</summary>
    private const double TapTime = 0.3;

    /// <summary>A press that strays further than this part of the screen's height is no tap.</summary>
    private const float TapReach = 0.015f;

    public required CombiningLootboxPane control;
    public required SubPartDisplay display;

    private readonly DragEndDropHandler dragEndDropHandler = new();
    private System.Numerics.Vector2 pressPoint;
    private double tapTime = double.NegativeInfinity;
    private bool isPressed;
    private bool isLifted;

    private static double Now => GameEngine.Clock.RealTime;

    public override void OnTouchDown()
    {
        if (control.CanHandleParts)
        {
            (isPressed, isLifted, pressPoint) = (true, false, Input.Pointer);
            dragEndDropHandler.PointerDown();
            control.roller.Pressed(Input.Pointer);
        }
    }

    public override void OnTouchDrag()
    {
        if (!isPressed)
        {
            return;
        }
        dragEndDropHandler.Drag();
        if (!isLifted && !display.isShaded && (control.IsInSlot(display) || dragEndDropHandler.canDrag))
        {
            isLifted = true;
            control.roller.Released();
        }
        if (isLifted)
        {
            control.Drag(display);
        }
        else
        {
            control.roller.Dragged(Input.Pointer);
        }
    }

    public override void OnTouchUp()
    {
        if (!isPressed)
        {
            return;
        }
        isPressed = false;
        var isTap = (Input.Pointer - pressPoint).Length() < TapReach * Screen.Height;
        if (isTap && !display.isShaded && IsPlacingTap())
        {
            control.DoubleClick(display);
        }
        else if (isLifted)
        {
            control.EndDrag(display);
        }
        control.roller.Released();
    }

    /// <summary>The first card takes two taps; once one lies in a slot, a short tap is enough for the others, and with keys always.</summary>
    private bool IsPlacingTap()
    {
        var isSecond = Now - tapTime < TapTime;
        tapTime = Now;
        return isSecond || KeyFocus.IsAt(Object) || (control.HasSlottedPart && dragEndDropHandler.IsShort);
    }
}
