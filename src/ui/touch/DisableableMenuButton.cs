using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A menu button that can be switched off and then looks faded.</summary>
public class DisableableMenuButton : MenuButton
{
    public bool buttonEnabled = true;
    public bool canChangeAlpha;
    public float disabledAlpha = 0.5f;

    public override bool IsPressValid() => base.IsPressValid() && buttonEnabled;

    public void SetEnabled(bool buttonEnabled)
    {
        this.buttonEnabled = buttonEnabled;
        if (canChangeAlpha)
        {
            SetAlpha(buttonEnabled ? 1 : disabledAlpha);
        }
    }

    /// <summary>Fades every picture and text of the button.</summary>
    public void SetAlpha(float alpha)
    {
        foreach (var part in Object.GetComponentsInChildren<ITinted>())
        {
            part.Color = part.Color.WithAlpha(alpha);
        }
    }
}
