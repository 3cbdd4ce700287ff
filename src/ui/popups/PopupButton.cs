using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.RaceScene;
using ZLT.Localization;

namespace VortaRun.Game.UI;

/// <summary>A button of a popup; the popup knows what it does.</summary>
public sealed class PopupButton : Touchable
{
    public Popup? control;
    public TMProLocalizedLabel? label;

    /// <summary>Shows a bare number where the template has room for one.</summary>
    public TMProFontLabel? amount;

    public int buttonIndex;

    private bool wasPressed;

    /// <summary>The colours of buttons: refusing, agreeing, offering, and two with a price to pay.</summary>
    public enum Variant
    {
        Grey = 0,
        Green = 1,
        Orange = 2,
        Delivery = 3,
        ADS = 4,
    }

    public static string GetTemplatePath(Variant variant) => "Prefabs/Popups/Buttons/" + variant switch
    {
        Variant.Green => "PopupButtonGreen",
        Variant.Orange => "PopupButtonOrange",
        Variant.Delivery => "PopupButtonDelivery",
        Variant.ADS => "PopupADS",
        _ => "PopupButtonGrey",
    };

    public static PopupButton? Create(Variant variant, Transform parent, Vector3 pos) =>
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
        label?.Refresh(id);
        amount?.SetLabelText(id);
    }

    public void SetParameters(string[] parm) => label?.RefreshParams(parm);

    public override void OnTouchDown()
    {
        wasPressed = MenuControl.InputEnabled;
        if (wasPressed)
        {
            GetComponent<MenuButtonFlashBase>()?.OnPress();
        }
    }

    public override void OnTouchUp()
    {
        GetComponent<MenuButtonFlashBase>()?.OnRelease();
        MenuAudio.instance?.PlayButtonSound(GetComponent<Pressable>()?.Tone ?? ButtonTone.Plain);
        if (wasPressed && MenuControl.InputEnabled)
        {
            control?.ButtonAction(buttonIndex);
        }
    }
}
