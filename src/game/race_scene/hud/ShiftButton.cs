/*
 * Keeps one state from 0 to 3 as the index into three sprite arrays, which therefore need four
 * entries each in the same order. SetShift turns a shift type into a state, SetState stores it and
 * renews glow and label, and ShowFace picks the pressed or the released picture.
 */
using VortaRun.Engine;
using VortaRun.Simulation;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Shifts up; its whole face tells how good a shift would be now.</summary>
public sealed class ShiftButton : PictureButton
{
    /// <summary>Plain, early, perfect and late, as all pictures here.</summary>
    public required Sprite[] pressedSprites { get; init; }

    public required Sprite[] releasedSprites { get; init; }

    public required Sprite[] glowSprites { get; init; }

    public required SpriteRenderer glowUnderlay { get; init; }

    public required TextRenderer label { get; init; }

    public int currentState { get; private set; }

    /// <summary>
    /// Good shares the picture of an early shift, and an unlisted type keeps the present state.
    /// </summary>
    public void SetShift(Car.ShiftType shiftType) => SetState(shiftType switch
    {
        Car.ShiftType.VeryEarly => 0,
        Car.ShiftType.Early or Car.ShiftType.Good => 1,
        Car.ShiftType.Perfect => 2,
        Car.ShiftType.Late => 3,
        _ => currentState,
    });

    public void SetState(int state)
    {
        // Stored before ShowFace, which reads it.
        currentState = state;
        glowUnderlay.Sprite = glowSprites[state];
        label.Color = state == 0 ? Palette.Headlight : Palette.Ink;
        ShowFace();
    }

    protected override void ShowFace() => underlay.Sprite = (isPressed ? pressedSprites : releasedSprites)[currentState];
}
