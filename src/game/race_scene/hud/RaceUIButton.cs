/*
 * Shrinks a touched button to nine tenths of the scale it had when created and notes the hold in
 * isPressed, which a touch can set only while pressable is true.
 */
using System.Numerics;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>A plain button of the race, such as those of its windows.</summary>
public class RaceUIButton : MultiTouchButton
{
    private const float PressedScale = 0.9f;

    private Vector3 initialScale;

    public bool pressable { get; set; } = true;

    public bool isPressed { get; private set; }

    public void SetActive(bool active) => Object.SetActive(active);

    public override void OnTouchDown(Vector2 position)
    {
        if (pressable)
        {
            base.OnTouchDown(position);
            Transform.LocalScale = initialScale * PressedScale;
            isPressed = true;
        }
    }

    public override void OnTouchUp(Vector2 position)
    {
        // Cleared outside the check, so that a button disabled during a hold does not go on
        // counting as held.
        isPressed = false;
        if (pressable)
        {
            Transform.LocalScale = initialScale;
        }
    }

    protected override void OnCreated() => initialScale = Transform.LocalScale;
}
