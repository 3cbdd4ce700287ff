/*
 * Polls the keys in each frame and passes them to the wheel at the current index. GoTo moves that
 * index and tells the wheels which of them is marked.
 */
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Writes a date with the keys: digits fill one number after the other, arrows turn it or go to the next.</summary>
public sealed class DateKeys(params DateWheel[] wheels) : Component, IArrowKeyTaker
{
    private int current;

    protected override void OnStarted() => GoTo(0);

    protected override void OnFrame()
    {
        for (var digit = 0; digit <= 9; digit++)
        {
            // Type says when a number is full: with days up to 31, a 4 moves on at once, while a 3
            // waits for a second digit.
            if (Input.WasPressed(Key.Digit0 + digit) && wheels[current].Type(digit))
            {
                GoTo(current + 1);
            }
        }
        if (Input.WasPressed(Key.Backspace))
        {
            wheels[current].Erase();
        }
        if (Input.WasPressed(Key.Up))
        {
            wheels[current].Next();
        }
        if (Input.WasPressed(Key.Down))
        {
            wheels[current].Previous();
        }
        if (Input.WasPressed(Key.Right) || Input.WasPressed(Key.Tab))
        {
            GoTo(current + 1);
        }
        if (Input.WasPressed(Key.Left))
        {
            GoTo(current - 1);
        }
    }

    private void GoTo(int index)
    {
        // Stops at both ends instead of wrapping. Staying on the last wheel still clears its typed
        // digits through SetCurrent, so the next digit starts a new number.
        current = Math.Clamp(index, 0, wheels.Length - 1);
        for (var i = 0; i < wheels.Length; i++)
        {
            wheels[i].SetCurrent(i == current);
        }
    }
}
