using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A part of the scene that follows the finger along one axis and glides on when it is let go. Points are pixels.</summary>
public abstract class Roller : Component
{
    private const float HeldDamping = 0.75f;
    private const float FreeDamping = 0.9f;

    /// <summary>The lowest coordinate that the object may have.</summary>
    public float start;

    /// <summary>The highest one.</summary>
    public float end;

    /// <summary>Lets the object glide against the way of the finger.</summary>
    public bool reverse;

    public float speedFactor = 1;

    /// <summary>Half the height of what is visible, in units of the coordinate.</summary>
    public float camScale = 1;

    public float currentCoord;

    /// <summary>Units for each frame.</summary>
    public float speed;

    public bool isHeld;

    protected Vector3 initialPosition;
    protected Vector2 lastTouchPoint;
    protected float normalizeFactor = 1;

    private bool initialized;

    public virtual void Init()
    {
        if (!initialized)
        {
            initialized = true;
            InternalInit();
        }
    }

    public virtual void Pressed(Vector2 touchPoint)
    {
        Enabled = true;
        isHeld = true;
        lastTouchPoint = touchPoint;
    }

    public virtual void Dragged(Vector2 touchPoint)
    {
        var way = Along(touchPoint - lastTouchPoint) * normalizeFactor * camScale;
        lastTouchPoint = touchPoint;
        currentCoord += 2 * way;
        speed += reverse ? -way : way;
    }

    public virtual void Released() => isHeld = false;

    public virtual void MoveToStart() => JumpTo(start);

    public virtual void MoveToEnd() => JumpTo(end);

    /// <summary>Sets the object in motion as a finger would that lets it go.</summary>
    public void Push(float speed)
    {
        this.speed += speed;
        Enabled = true;
    }

    /// <summary>Brings the object back between bounds that have changed.</summary>
    public void Limit()
    {
        StopAtBounds();
        ApplyMove();
    }

    /// <summary>Takes the coordinate over from where the object stands.</summary>
    public void ForceRefreshCurrentPosition() => currentCoord = Along(Transform.LocalPosition);

    /// <summary>How far the object has moved between its bounds, from 0 to 1.</summary>
    public float GetCurrentProgress() => start == end ? 0 : Math.Clamp((currentCoord - start) / (end - start), 0, 1);

    /// <summary>Lets content roll as far as it is longer than what is visible; shorter content is centred.</summary>
    /// <param name="first">From the content's beginning to the middle of its first element.</param>
    protected void FitBounds(float length, float first, float halfVisible)
    {
        end = first - Math.Min(halfVisible, length / 2);
        start = Math.Min(end, end - length + (2 * halfVisible));
        MoveToEnd();
    }

    protected virtual void InternalInit()
    {
        initialPosition = Transform.LocalPosition;
        normalizeFactor = speedFactor / Along(new Vector2(Screen.Width, Screen.Height));
        // A list that nobody touches costs nothing.
        Enabled = false;
    }

    protected virtual void ApplyMove() => Transform.LocalPosition = At(currentCoord);

    /// <summary>Moves on by one frame.</summary>
    protected virtual void Step()
    {
        if (!isHeld)
        {
            currentCoord += speed;
        }
        speed *= isHeld ? HeldDamping : FreeDamping;
        StopAtBounds();
        ApplyMove();
    }

    protected void StopAtBounds()
    {
        var bound = currentCoord > end ? end : currentCoord < start ? start : currentCoord;
        if (bound != currentCoord)
        {
            (currentCoord, speed) = (bound, 0);
        }
    }

    /// <summary>The part of a way that counts.</summary>
    protected abstract float Along(Vector2 way);

    /// <summary>The object's place for a coordinate.</summary>
    protected abstract Vector3 At(float coordinate);

    protected override void OnCreated() => Init();

    protected override void OnFrame() => Step();

    private float Along(Vector3 place) => Along(new Vector2(place.X, place.Y));

    private void JumpTo(float coordinate)
    {
        (currentCoord, speed) = (coordinate, 0);
        ApplyMove();
    }
}
