/*
 * Lays elements out in columns that scroll with the roller it derives from. Each slot is a cursor
 * for one column: AddElement fills the slots in turn and moves the used one down by a pitch.
 * Adding leaves the scroll bounds alone, so RefreshEnd or FitBoundsToLength has to be called to
 * adapt them.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Lines of elements that scroll up and down.</summary>
public class VerticalScrollList : VerticalRoller
{
    /// <summary>Where the next element of each column goes.</summary>
    public Transform[] slots = [];

    public float elementLength;

    /// <summary>The gap between two lines, and before the first.</summary>
    public float offset;

    private readonly List<Transform> items = [];
    private Vector3[] initialSlotPositions = [];
    private int elementCount;

    private float Pitch => elementLength + offset;

    public virtual void AddElement(Transform elementTF, float elementLength)
    {
        // Set first because the slot's step down already uses the new length; elements placed
        // earlier stay where they are.
        this.elementLength = elementLength;
        AddElement(elementTF);
    }

    public virtual void AddElement(Transform elementTF)
    {
        // With 2 slots, elements 0, 2 and 4 go to the first column, 1 and 3 to the second. At
        // least one slot is needed, or the remainder divides by zero.
        var slot = slots[elementCount % slots.Length];
        elementTF.SetParent(Transform);
        elementTF.LocalPosition = slot.LocalPosition;
        slot.LocalPosition = ChangedPos(slot.LocalPosition);
        elementCount++;
        items.Add(elementTF);
    }

    /// <summary>The place below a place.</summary>
    public virtual Vector3 ChangedPos(Vector3 pos) => pos with { Y = pos.Y - Pitch };

    public List<Transform> GetElements() => items;

    public float GetLength() => offset + (Pitch * elementCount);

    /// <summary>
    /// Integer division gives the last line's index: 5 elements in 2 columns give 4 / 2 = 2
    /// pitches.
    /// </summary>
    public void RefreshEnd() => end = offset + (Pitch * ((elementCount - 1) / slots.Length));

    public void FitBoundsToLength() => FitBounds(GetLength(), offset + (elementLength / 2), Screen.Aspect);

    public void Clear()
    {
        for (var i = 0; i < slots.Length; i++)
        {
            slots[i].LocalPosition = initialSlotPositions[i];
        }
        elementCount = 0;
        items.ForEach(static item => item.Object.Destroy());
        items.Clear();
        MoveToStart();
    }

    public override void Init()
    {
        base.Init();
        // Runs on each call, not only the first, so it belongs before the first AddElement: Clear
        // puts the slots back to the places recorded here.
        initialSlotPositions = Array.ConvertAll(slots, slot => slot.LocalPosition);
    }
}
