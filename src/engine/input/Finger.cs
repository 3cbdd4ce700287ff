using System.Numerics;

namespace VortaRun.Engine;

/// <summary>Turns a button that goes down and up into touches: one phase a frame, however quick the player is.</summary>
internal sealed class Finger(int id)
{
    private bool endsNext;
    private bool isCancelled;
    private Vector2 position;

    /// <summary>Presses that came while those before them were still being told.</summary>
    private int waiting;

    public int Id => id;

    public bool IsHeld { get; private set; }

    /// <summary>Who took the press and gets the rest of the touch.</summary>
    public ITouchTaker? Taker { get; set; }

    /// <summary>Lets a running touch end as cancelled in the next frame.</summary>
    public void Cancel() => (isCancelled, waiting) = (IsHeld, 0);

    public bool WantsToBegin(int presses) => !IsHeld && presses + waiting > 0;

    public Touch Begin(Vector2 at, bool isDown, int presses)
    {
        IsHeld = true;
        waiting += presses - 1;
        endsNext = !isDown || waiting > 0;
        position = at;
        return new Touch(id, TouchPhase.Began, at, Vector2.Zero);
    }

    public Touch GoOn(Vector2 at, bool isDown, int presses, bool wasReleased)
    {
        var movement = at - position;
        position = at;
        var phase = movement == Vector2.Zero ? TouchPhase.Stationary : TouchPhase.Moved;
        if (isCancelled || endsNext || wasReleased || !isDown)
        {
            phase = isCancelled ? TouchPhase.Cancelled : TouchPhase.Ended;
            IsHeld = false;
            waiting = isCancelled ? 0 : waiting + presses;
            isCancelled = false;
        }
        return new Touch(id, phase, at, movement);
    }
}
