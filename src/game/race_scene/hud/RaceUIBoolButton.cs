using System.Numerics;
using VortaRun.Game.UI;

namespace VortaRun.Game.RaceScene;

/// <summary>A pad that is on for as long as it is held.</summary>
public sealed class RaceUIBoolButton : MultiTouchable
{
    private Vector3 initialScale;

    public bool pressable { get; set; } = true;

    public bool isPressed { get; private set; }

    public void SetActive(bool active) => Object.SetActive(active);

    public override void OnTouchDown(Vector2 position)
    {
        if (pressable)
        {
            Transform.LocalScale = initialScale * RaceUIButton.PressedScale;
            isPressed = true;
        }
    }

    public override void OnTouchUp(Vector2 position)
    {
        isPressed = false;
        if (pressable)
        {
            Transform.LocalScale = initialScale;
        }
    }

    protected override void OnCreated() => initialScale = Transform.LocalScale;
}
