/*
 * Lays out boxes in one direction with a gap between them, in two steps: MeasureContent says how
 * much room the content wants, and PlaceContent divides the size that was granted. Boxes with the
 * Fill rule add nothing to the measure in their filling direction and share what the others leave.
 * The helpers at the end translate between along/across and x/y, so one algorithm serves rows and
 * columns.
 */
using System.Numerics;

namespace VortaRun.Game.UI;

/// <summary>Sets its boxes in a row or a column.</summary>
public sealed class Stack : Group
{
    private float gap;
    private bool isColumn;
    private float alignment = 0.5f;

    public float Gap
    {
        get => gap;
        set => Change(ref gap, value);
    }

    public bool IsColumn
    {
        get => isColumn;
        set => Change(ref isColumn, value);
    }

    /// <summary>Across the stack's direction: 0 for the left or lower edge, 0.5 for the middle, 1 for the right or upper edge.</summary>
    public float Alignment
    {
        get => alignment;
        set => Change(ref alignment, value);
    }

    protected override Vector2 MeasureContent(Vector2 room)
    {
        var boxes = Shown;
        // Gaps lie only between boxes: three boxes with a gap of 8 start at 16. The Max keeps an
        // empty stack at 0 instead of minus one gap.
        var (along, across) = (Math.Max(0, boxes.Count - 1) * gap, 0f);
        foreach (var box in boxes)
        {
            if (AlongRule(box) != LengthRule.Fill)
            {
                // Each box is offered only what the gaps and the boxes before it have left over.
                along += Along(box.Measure(Room(room, Along(room) - along)));
            }
        }
        foreach (var box in boxes)
        {
            if (AcrossRule(box) != LengthRule.Fill)
            {
                across = Math.Max(across, Across(box.Measure(room)));
            }
        }
        return Vector(along, across);
    }

    protected override void PlaceContent(Vector2 size, Vector2 middle)
    {
        var boxes = Shown;
        // This first pass must finish before anything is placed, because a filling box needs the
        // final rest and the sum of all shares, including those of boxes after it.
        var (left, shares) = (Along(size) - (Math.Max(0, boxes.Count - 1) * gap), 0f);
        foreach (var box in boxes)
        {
            if (AlongRule(box) == LengthRule.Fill)
            {
                shares += AlongLength(box).Value;
            }
            else
            {
                left -= Along(box.Measure(Room(size, Math.Max(0, left))));
            }
        }
        // Columns run downwards, so they begin at the upper edge.
        var sign = isColumn ? -1 : 1;
        // A row 300 wide starts at -150 and moves right; a column 300 high starts at +150 and
        // moves down.
        var edge = -sign * Along(size) / 2;
        foreach (var box in boxes)
        {
            var isFilling = AlongRule(box) == LengthRule.Fill;
            // With 200 left and shares of 1 and 3, the boxes get 50 and 150.
            var room = isFilling ? Math.Max(0, left) * AlongLength(box).Value / shares : Along(size);
            var own = box.Measure(Room(size, room));
            var free = Across(size) - Across(own);
            // With 40 free across, alignment 0 shifts the box by -20, 0.5 by nothing and 1 by +20.
            Put(box, middle + Vector(edge + (sign * Along(own) / 2), (alignment - 0.5f) * free), own);
            edge += sign * (Along(own) + gap);
        }
    }

    private LengthRule AlongRule(Element box) => AlongLength(box).Rule;

    private LengthRule AcrossRule(Element box) => (isColumn ? box.Width : box.Height).Rule;

    private Length AlongLength(Element box) => isColumn ? box.Height : box.Width;

    private float Along(Vector2 size) => isColumn ? size.Y : size.X;

    private float Across(Vector2 size) => isColumn ? size.X : size.Y;

    private Vector2 Vector(float along, float across) => isColumn ? new(across, along) : new(along, across);

    private Vector2 Room(Vector2 size, float along) => Vector(along, Across(size));
}
