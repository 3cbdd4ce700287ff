using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>One number of a date, turned by its arrows, the mouse wheel or a drag, or typed.</summary>
public sealed class DateWheel : Component, IDragHandler, IPointerHoverHandler
{
    private const float PixelsPerStep = 18;

    private int first;
    private int last;
    private float drag;
    private bool isUnderPointer;
    private string typed = "";

    public required Label Display { get; init; }

    public required Surface Background { get; init; }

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

    /// <summary>Shows whether the keys write into this number; what was begun and not finished is forgotten.</summary>
    public void SetCurrent(bool isCurrent)
    {
        typed = "";
        Background.Color = isCurrent ? Palette.Line : Palette.Raised;
        Select(Number);
    }

    /// <summary>Adds a digit; true when no other can follow.</summary>
    public bool Type(int digit)
    {
        typed += digit;
        var number = int.Parse(typed);
        var isComplete = typed.Length == $"{last}".Length || number * 10 > last;
        if (isComplete || number >= first)
        {
            Select(number);
            Turned();
        }
        else
        {
            Display.Text = typed;
        }
        return isComplete;
    }

    public void OnPointerEnter(PointerEvent pointer) => isUnderPointer = true;

    public void OnPointerExit(PointerEvent pointer) => isUnderPointer = false;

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

    protected override void OnFrame()
    {
        if (isUnderPointer && Input.Wheel != 0)
        {
            Turn(Math.Sign(Input.Wheel) * (int)MathF.Ceiling(MathF.Abs(Input.Wheel)));
        }
    }

    private void Turn(int steps)
    {
        typed = "";
        Select(Number + steps);
        Turned();
    }
}
