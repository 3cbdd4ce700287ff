using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A row of elements that scrolls and comes to rest on one of them.</summary>
public class HorizontalScrollList : HorizontalRoller
{
    private const float SnapPart = 0.05f;

    /// <summary>Where the next element of each line goes.</summary>
    public Transform[] slots = [];

    public float elementLength;

    /// <summary>The gap between two columns, and before the first.</summary>
    public float offset;

    public readonly List<Transform> items = [];

    public int currentElementIndex;

    /// <summary>Told when scrolling has made another element the current one.</summary>
    public Action<ButtonListItem.Type, string>? onElementChange;

    public bool snapToElement = true;

    /// <summary>A list that is faster than this does not snap yet.</summary>
    public float snapSpeedThreshold = 100;

    private Vector3[] initialSlotPositions = [];

    public int Count => items.Count;

    public int ColumnCount => ((Count - 1) / slots.Length) + 1;

    protected float Pitch => elementLength + offset;

    protected virtual bool HasEnds => true;

    public virtual void AddElement(Transform elementTF)
    {
        var slot = slots[Count % slots.Length];
        elementTF.SetParent(Transform);
        elementTF.LocalPosition = slot.LocalPosition;
        slot.LocalPosition = ChangedPos(slot.LocalPosition);
        items.Add(elementTF);
    }

    /// <summary>The place after a place.</summary>
    public virtual Vector3 ChangedPos(Vector3 pos) => pos with { X = pos.X + Pitch };

    public float GetLength() => offset + (Pitch * ColumnCount);

    public void RefreshEnd() => end = offset + (Pitch * Math.Max(ColumnCount - 1, 0));

    /// <summary>Lets the list run from its first element at the origin to its last.</summary>
    public void MoveBoundsBack() => (start, end) = (-end, 0);

    /// <summary>Lets the list scroll as far as its content is longer than the screen; a shorter one is centred.</summary>
    /// <param name="margin">What is left free at both sides of the screen, besides the gap.</param>
    public void FitBoundsToLength(float margin = 0) => FitBounds(GetLength(), offset + (elementLength / 2), (Screen.Aspect * camScale) - margin);

    /// <summary>The coordinate that brings an element to the list's origin.</summary>
    public float GetElementCoord(int element) => Count == 0 ? 0 : -items[element].LocalPosition.X;

    public void ForceCurrentElement(int index, bool focus)
    {
        currentElementIndex = index;
        if (focus)
        {
            FocusElement(index, respectBounds: false);
        }
    }

    public void ForceCurrentElement(Transform tf)
    {
        currentElementIndex = Math.Max(0, items.IndexOf(tf));
        Log.Info($"Forced current to: {currentElementIndex}");
    }

    /// <summary>Makes the first element that matches the current one, or the first of all.</summary>
    public void ForceCurrentElement(Predicate<Transform> match, bool focus)
    {
        ForceCurrentElement(Math.Max(0, items.FindIndex(match)), focus);
        if (focus)
        {
            speed = 0;
        }
    }

    /// <summary>Brings an element to the origin without making it the current one.</summary>
    public virtual void FocusElement(int index, bool respectBounds)
    {
        var coordinate = GetElementCoord(index);
        currentCoord = respectBounds ? Math.Clamp(coordinate, start, end) : coordinate;
        ApplyMove();
    }

    /// <summary>Makes an element the current one and tells of it; places past the ends count from the other end.</summary>
    public virtual void AutoChangeCurrentElement(int newElement)
    {
        currentElementIndex = Wrap(newElement);
        if (onElementChange != null && items[currentElementIndex].Object.GetComponent<ButtonListItem>() is { } item)
        {
            onElementChange(item.type, item.itemId);
        }
    }

    public void ChangeCurrentElement(int newElement) => currentElementIndex = newElement;

    /// <summary>Moves a small part of the way to the current element, as far as the list may go.</summary>
    public void SnapToCurrentElement()
    {
        var goal = GetElementCoord(currentElementIndex);
        currentCoord += ((HasEnds ? Math.Clamp(goal, start, end) : goal) - currentCoord) * SnapPart;
    }

    public void Clear()
    {
        currentElementIndex = 0;
        for (var i = 0; i < slots.Length; i++)
        {
            slots[i].LocalPosition = initialSlotPositions[i];
        }
        items.ForEach(static item => item.Object.Destroy());
        items.Clear();
        MoveToStart();
    }

    protected override void InternalInit()
    {
        base.InternalInit();
        initialSlotPositions = Array.ConvertAll(slots, slot => slot.LocalPosition);
    }

    protected override void ApplyMove()
    {
        base.ApplyMove();
        if (!snapToElement)
        {
            return;
        }
        if (isHeld || MathF.Abs(speed) >= snapSpeedThreshold)
        {
            RefreshCurrentElement();
        }
        else
        {
            SnapToCurrentElement();
        }
    }

    protected int Wrap(int element) => element < 0 ? element + Count : element >= Count ? element - Count : element;

    private void RefreshCurrentElement()
    {
        if (Count < 2)
        {
            return;
        }
        var current = currentElementIndex;
        var distance = DistanceTo(current);
        if (DistanceTo(Wrap(current - 1)) < distance)
        {
            AutoChangeCurrentElement(current - 1);
        }
        else if (DistanceTo(Wrap(current + 1)) < distance)
        {
            AutoChangeCurrentElement(current + 1);
        }
    }

    private float DistanceTo(int element) => MathF.Abs(GetElementCoord(element) - currentCoord);
}
