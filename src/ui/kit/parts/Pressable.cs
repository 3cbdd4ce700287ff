using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A part that can be pressed; it takes touches on a finger's breadth, also where it is drawn smaller.</summary>
public class Pressable : Pile
{
    private const float LeastTouchSize = 56;
    private const float PressedScale = 0.96f;
    private const float PressTime = 0.06f;
    private const float ReleaseTime = 0.12f;

    private const float ChangeTime = 0.15f;

    private readonly BoxCollider collider = new();
    private bool hasAppeared;

    /// <summary>Where the touched area lies, from the part's own middle.</summary>
    public Vector2 TouchMiddle { get; init; }

    /// <summary>How a press sounds.</summary>
    public ButtonTone Tone { get; set; }

    public PressKind Press { get; set; }

    /// <summary>When the part was last put before the player.</summary>
    public double AppearedAt { get; private set; }

    /// <summary>Draws the line around the part while it is chosen with keys.</summary>
    internal virtual Func<float, Sprite> FocusLine => Art.Ring;

    /// <summary>Shows that a finger is on the part, or no longer.</summary>
    public virtual void ShowPressed(bool isPressed) =>
        Transform.ScaleTo(isPressed ? PressedScale : 1, isPressed ? PressTime : ReleaseTime);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        AppearedAt = GameEngine.Time.UnscaledNow;
    }

    protected override void OnCreated()
    {
        Object.AddComponent(collider);
        hasAppeared = true;
        ShowState(0);
    }

    /// <summary>Goes over to the looks of a changed state; until the part appears, that waits.</summary>
    protected void RefreshState()
    {
        if (hasAppeared)
        {
            ShowState(ChangeTime);
        }
    }

    /// <summary>Takes over a new value that the looks depend on.</summary>
    protected void ChangeState<T>(ref T current, T value)
        where T : struct
    {
        if (!EqualityComparer<T>.Default.Equals(current, value))
        {
            current = value;
            RefreshState();
        }
    }

    protected virtual void ShowState(float seconds)
    {
    }

    protected override void PlaceContent(Vector2 size, Vector2 middle)
    {
        base.PlaceContent(size, middle);
        collider.Center = new Vector3(TouchMiddle, 0);
        collider.Size = new Vector3(Vector2.Max(Size, new Vector2(LeastTouchSize)), 1);
    }
}
