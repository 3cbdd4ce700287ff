using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>A button of the race that looks different while it is held.</summary>
public abstract class PictureButton : MultiTouchButton
{
    public bool pressable { get; set; } = true;

    public bool isPressed { get; private set; }

    /// <summary>The button's face.</summary>
    public required SpriteRenderer underlay { get; init; }

    public void SetActive(bool active) => Object.SetActive(active);

    public override void OnTouchDown(Vector2 position)
    {
        if (pressable)
        {
            base.OnTouchDown(position);
            isPressed = true;
            ShowFace();
        }
    }

    public override void OnTouchUp(Vector2 position)
    {
        isPressed = false;
        if (pressable)
        {
            ShowFace();
        }
    }

    /// <summary>Shows the picture for the state and for whether the button is held.</summary>
    protected abstract void ShowFace();
}
