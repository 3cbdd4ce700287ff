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

    /// <summary>Whether the player sees digits that make no number to choose, in place of the last one that did.</summary>
    public bool IsUnfinished { get; private set; }

    /// <summary>Sets the numbers to choose from; a number beyond them gives way to the nearest one.</summary>
    public void SetRange(int first, int last)
    {
        (this.first, this.last) = (first, last);
        Select(Number);
    }

    public void Select(int number)
    {
        Number = Math.Clamp(number, first, last);
        IsUnfinished = false;
        Display.Text = $"{Number:00}";
    }

    public void Next() => Turn(1);

    public void Previous() => Turn(-1);

    /// <summary>Shows whether the keys write into this number, from its first digit on.</summary>
    public void SetCurrent(bool isCurrent)
    {
        typed = "";
        Background.Color = isCurrent ? Palette.Line : Palette.Raised;
    }

    /// <summary>Adds a digit; true when no other can follow.</summary>
    public bool Type(int digit)
    {
        var most = $"{last}".Length;
        typed = typed.Length < most ? typed + digit : $"{digit}";
        var number = int.Parse(typed);
        if (number < first)
        {
            ShowTyped();
            return false;
        }
        Select(number);
        Turned();
        return typed.Length == most || number * 10 > last;
    }

    /// <summary>Takes back the last digit; without any the number from before holds.</summary>
    public void Erase()
    {
        typed = typed[..Math.Max(0, typed.Length - 1)];
        if (typed == "")
        {
            Select(Number);
        }
        else
        {
            ShowTyped();
        }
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

    private void ShowTyped()
    {
        IsUnfinished = true;
        Display.Text = typed;
    }

    private void Turn(int steps)
    {
        typed = "";
        Select(Number + steps);
        Turned();
    }
}
