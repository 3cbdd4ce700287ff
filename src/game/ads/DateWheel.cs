using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.Ads;

/// <summary>One number of a date, turned by its arrows or by a drag.</summary>
public sealed class DateWheel : Component, IDragHandler
{
    private const float PixelsPerStep = 18;

    private int first;
    private int last;
    private float drag;

    public required Label Display { get; init; }

    /// <summary>Runs after the player has turned the wheel.</summary>
    public Action Turned { get; set; } = static () => { };

    public int Number { get; private set; }

    /// <summary>Sets the numbers to choose from; a number beyond them gives way to the nearest one.</summary>
    public void SetRange(int first, int last)
    {
        (this.first, this.last) = (first, last);
        Select(Number);
    }

    public void Select(int number)
    {
        Number = Math.Clamp(number, first, last);
        Display.Text = $"{Number:00}";
    }

    public void Next() => Turn(1);

    public void Previous() => Turn(-1);

    public void OnBeginDrag(PointerEvent pointer) => drag = 0;

    public void OnDrag(PointerEvent pointer)
    {
        drag += pointer.Movement.Y / PixelsPerStep;
        var steps = (int)drag;
        if (steps != 0)
        {
            drag -= steps;
            Turn(steps);
        }
    }

    public void OnEndDrag(PointerEvent pointer)
    {
    }

    private void Turn(int steps)
    {
        Select(Number + steps);
        Turned();
    }
}
