/*
 * Turns a touch on a popup's button into a call of Popup.ButtonAction with the button's index.
 * Popup spawns it through Create and fills it with Init and SetLabel; from then on the touch
 * methods work on wasPressed and initialInput, which OnTouchDown sets anew for each touch.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.Localization;

namespace VortaRun.UI;

/// <summary>A button of a popup; the popup knows what it does.</summary>
public sealed class PopupButton : Touchable
{
    /// <summary>How far a press may wander, in pixels.</summary>
    private const float DeadZoneLength = 100;

    public Popup? control;
    public TMProLocalizedLabel? label;

    /// <summary>Shows a bare number where the template has room for one.</summary>
    public TMProFontLabel? amount;

    /// <summary>
    /// The place in the popup's buttonParams, which may differ from the place in its list of
    /// buttons if one could not be created.
    /// </summary>
    public int buttonIndex;

    /// <summary>
    /// Once a drag has cleared this, moving back does not restore it; only a new touch can.
    /// </summary>
    private bool wasPressed;
    private Vector2 initialInput;

    public static string GetTemplatePath(PopupButtonVariant variant) => "Prefabs/Popups/Buttons/" + variant switch
    {
        PopupButtonVariant.Green => "PopupButtonGreen",
        PopupButtonVariant.Orange => "PopupButtonOrange",
        PopupButtonVariant.Delivery => "PopupButtonDelivery",
        PopupButtonVariant.ADS => "PopupADS",
        _ => "PopupButtonGrey",
    };

    public static PopupButton? Create(PopupButtonVariant variant, Transform parent, Vector3 pos) =>
        CreationHelper.SpawnLocal<PopupButton>(GetTemplatePath(variant), parent, pos);

    public void Init(Popup popup, int index)
    {
        control = popup;
        buttonIndex = index;
    }

    public void SetWidth(float width)
    {
        if (GetComponent<Element>() is { } shape)
        {
            shape.Width = width;
        }
    }

    public void SetLabel(string id)
    {
        // A template carries one of the two: a delivery button shows the id itself as its text,
        // the others look it up.
        label?.Refresh(id);
        amount?.SetLabelText(id);
    }

    public void SetParameters(string[] parm) => label?.RefreshParams(parm);

    public override void OnTouchDown()
    {
        (wasPressed, initialInput) = (MenuInput.Enabled, Input.Pointer);
        if (wasPressed)
        {
            GetComponent<MenuButtonFlashBase>()?.OnPress();
        }
    }

    /// <summary>Moving away calls the press off.</summary>
    public override void OnTouchDrag() => wasPressed &= !DeadZone.IsLeft(initialInput, DeadZoneLength);

    public override void OnTouchUp()
    {
        GetComponent<MenuButtonFlashBase>()?.OnRelease();
        MenuAudio.instance?.PlayButtonSound(GetComponent<Pressable>()?.Tone ?? ButtonTone.Plain);
        // Menu input is checked again because it may have been switched off during the press. The
        // release and the sound above happen even for a press that was called off.
        if (wasPressed && !IsCovered && MenuInput.Enabled)
        {
            control?.ButtonAction(buttonIndex);
        }
    }
}
