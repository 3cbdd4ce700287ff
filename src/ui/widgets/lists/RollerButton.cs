using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Something on a list that acts when it is tapped and scrolls the list when it is dragged.</summary>
public class RollerButton : Touchable
{
    private const float LongestTap = 0.5f;

    private readonly NamedAction action = new();

    public Roller? roller;

    /// <summary>How far a tap may wander, in pixels.</summary>
    public float deadzoneLength = 100;

    private double pressedTime;
    private bool hasLeftDeadzone;
    private Vector2 initialInput;

    /// <summary>The component whose method a tap calls.</summary>
    public Component? control
    {
        get => action.Control;
        set => action.Control = value;
    }

    public string methodToCall
    {
        get => action.Method;
        set => action.Method = value;
    }

    public override void OnTouchDown()
    {
        roller?.Pressed(Input.Pointer);
        initialInput = Input.Pointer;
        pressedTime = GameEngine.Time.Now;
        hasLeftDeadzone = false;
    }

    public override void OnTouchDrag()
    {
        hasLeftDeadzone |= DeadZone.IsLeft(initialInput, deadzoneLength);
        roller?.Dragged(Input.Pointer);
    }

    public override void OnTouchUp()
    {
        if (!hasLeftDeadzone && !IsCovered && GameEngine.Time.Now - pressedTime < LongestTap)
        {
            action.Call();
        }
        roller?.Released();
    }
}
