using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.UI;

/// <summary>The button of the menus: it acts when it is let go after a short press that stayed in place.</summary>
public class MenuButton : ZLT.Button
{
    private const float LongestPress = 2.5f;

    /// <summary>The list on which the button lies.</summary>
    public Roller? roller;

    /// <summary>How far a press may wander, in pixels.</summary>
    public float deadzoneLength = 100;

    /// <summary>The name by which the tutorial allows or forbids the button.</summary>
    public string actionName = "";

    private bool wasPressed;
    private double pressedTime;
    private bool hasLeftDeadzone;
    private Vector2 initialInput;

    /// <summary>While it is off, presses come to nothing; it is on again whenever the button appears.</summary>
    public bool IsEnabled { get; set; } = true;

    public override void OnTouchDown()
    {
        if (!MenuInput.Enabled)
        {
            Log.Warning("Action cancelled, input disabled");
            return;
        }
        roller?.Pressed(Input.Pointer);
        initialInput = Input.Pointer;
        pressedTime = GameEngine.Time.Now;
        hasLeftDeadzone = false;
        GetComponent<MenuButtonFlashBase>()?.OnPress();
        wasPressed = true;
    }

    public override void OnTouchDrag()
    {
        if (wasPressed && MenuInput.Enabled)
        {
            hasLeftDeadzone |= DeadZone.IsLeft(initialInput, deadzoneLength);
            roller?.Dragged(Input.Pointer);
        }
    }

    public override void OnTouchUp()
    {
        if (!wasPressed)
        {
            return;
        }
        wasPressed = false;
        if (IsEnabled && MenuInput.Enabled && IsPressValid())
        {
            MenuAudio.instance?.PlayButtonSound(GetComponent<Pressable>()?.Tone ?? ButtonTone.Plain);
            CallMethod();
        }
        else
        {
            Log.Warning($"Press invalid: {Object.Name}");
        }
        roller?.Released();
        GetComponent<MenuButtonFlashBase>()?.OnRelease();
    }

    public virtual bool IsPressValid()
    {
        // What lies over a screen was not asked for, and has to be closed before the way can go on.
        var isRestricted = Object.GetComponentInParent<Window>() == null && TutorialManager.Instance.IsActionRestricted(actionName);
        if (isRestricted)
        {
            Log.Warning($"Tutorial invalidated action: {actionName}");
        }
        return !hasLeftDeadzone
            && !IsCovered
            && GameEngine.Time.Now - pressedTime < LongestPress
            && (!isRestricted || MenuInput.CanOverride);
    }

    public virtual void SetActive(bool active) => Object.SetActive(active);

    protected override void OnEnabled() => IsEnabled = true;
}
