using System.Numerics;

namespace VortaRun.UI;

/// <summary>Sets its boxes in a row or a column.</summary>
public class Stack : Group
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
        var (perShare, rest) = ShareOut(boxes, room);
        var across = 0f;
        foreach (var box in boxes)
        {
            var own = MeasureNext(box, room, perShare, ref rest);
            across = Math.Max(across, AcrossRule(box) == LengthRule.Fill ? 0 : Across(own));
        }
        return Vector(Along(room) - rest, across);
    }

    protected override void PlaceContent(Vector2 size, Vector2 middle)
    {
        var boxes = Shown;
        var (perShare, rest) = ShareOut(boxes, size);
        // Columns run downwards, so they begin at the upper edge.
        var sign = isColumn ? -1 : 1;
        var edge = -sign * Along(size) / 2;
        foreach (var box in boxes)
        {
            var own = MeasureNext(box, size, perShare, ref rest);
            var free = Across(size) - Across(own);
            Put(box, middle + Vector(edge + (sign * Along(own) / 2), (alignment - 0.5f) * free), own);
            edge += sign * (Along(own) + gap);
        }
    }

    /// <summary>Finds what one share of the room left is long, and how much room there is before the first box.</summary>
    private (float PerShare, float Room) ShareOut(List<Element> boxes, Vector2 size)
    {
        var room = Along(size) - (Math.Max(0, boxes.Count - 1) * gap);
        var (left, shares) = (room, 0f);
        foreach (var box in boxes)
        {
            if (AlongLength(box) is { Rule: LengthRule.Fill } share)
            {
                shares += share.Value;
            }
            else
            {
                MeasureNext(box, size, 0, ref left);
            }
        }
        return (shares > 0 ? Math.Max(0, left) / shares : 0, room);
    }

    /// <summary>Measures a box with the room that those before it have left.</summary>
    private Vector2 MeasureNext(Element box, Vector2 size, float perShare, ref float left)
    {
        if (AlongLength(box) is { Rule: LengthRule.Fill } share)
        {
            return box.Measure(Room(size, perShare * share.Value));
        }
        var own = box.Measure(Room(size, Math.Max(0, left)));
        left -= Along(own);
        return own;
    }

    private LengthRule AcrossRule(Element box) => (isColumn ? box.Width : box.Height).Rule;

    private Length AlongLength(Element box) => isColumn ? box.Height : box.Width;

    private float Along(Vector2 size) => isColumn ? size.Y : size.X;

    private float Across(Vector2 size) => isColumn ? size.X : size.Y;

    private Vector2 Vector(float along, float across) => isColumn ? new(across, along) : new(along, across);

    private Vector2 Room(Vector2 size, float along) => Vector(along, Across(size));
}
