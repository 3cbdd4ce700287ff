/*
 * Hugs the largest of its visible boxes, then places each one without regard to the others. A
 * direction in which a box fills counts as 0 in the measuring, because such a box takes whatever
 * size the pile is given.
 */
using System.Numerics;

namespace VortaRun.UI;

/// <summary>Lays its boxes over each other, each hanging on its own anchor.</summary>
public class Pile : Group
{
    protected override Vector2 MeasureContent(Vector2 room)
    {
        var largest = Vector2.Zero;
        foreach (var box in Shown)
        {
            if (box.Width.Rule != LengthRule.Fill || box.Height.Rule != LengthRule.Fill)
            {
                var size = box.Measure(room);
                largest = Vector2.Max(largest, new Vector2(
                    box.Width.Rule == LengthRule.Fill ? 0 : size.X,
                    box.Height.Rule == LengthRule.Fill ? 0 : size.Y));
            }
        }
        return largest;
    }

    protected override void PlaceContent(Vector2 size, Vector2 middle)
    {
        foreach (var box in Shown)
        {
            var own = box.Measure(size);
            // Only the room left over is shared out: with 100 units, a box of 20 and an anchor 0.5
            // right of the centre, it moves 40 and ends flush with the edge.
            Put(box, middle + ((box.Anchor - UI.Anchor.Center) * (size - own)) + box.Offset, own);
        }
    }
}
