using VortaRun.Engine;
using ZLT.Localization;

namespace VortaRun.UI;

/// <summary>A menu button that says by its text and its background whether it is on.</summary>
public class ToggleMenuButton : MenuButton
{
    private const float DimmedAlpha = 0.6f;

    public TMLocalizedLabel? labelDisplay;
    public TMProLocalizedLabel? labelDisplayPro;
    public SpriteRenderer? bg;
    public string enabledText = "";
    public string disabledText = "";
    public bool buttonEnabled = true;

    /// <summary>Whether it is dimmed while off; otherwise it is dimmed while on.</summary>
    public bool transparentWhenDisabled = true;

    public override bool IsPressValid() => base.IsPressValid() && buttonEnabled;

    public void Set(bool active, bool buttonEnabled)
    {
        SetActive(active);
        this.buttonEnabled = buttonEnabled;
        var text = buttonEnabled ? enabledText : disabledText;
        labelDisplay?.Refresh(text);
        labelDisplayPro?.Refresh(text);
        if (GetComponent<ButtonElement>() is { } look)
        {
            look.State = buttonEnabled ? ButtonState.Normal : ButtonState.Disabled;
        }
        if (bg != null)
        {
            bg.Color = bg.Color.WithAlpha(transparentWhenDisabled == buttonEnabled ? 1 : DimmedAlpha);
        }
    }
}
