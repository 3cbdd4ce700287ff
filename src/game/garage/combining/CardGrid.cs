/*
 * Fills each column from top to bottom before starting the next one to its right, with the number
 * of rows fixed and the columns growing with the shown cards.
 */
using System.Numerics;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Lays cards of one size into columns, from left to right.</summary>
internal sealed class CardGrid : Group
{
    public required int Rows { get; init; }

    public required float Gap { get; init; }

    protected override Vector2 MeasureContent(Vector2 room)
    {
        var cards = Shown;
        if (cards.Count == 0)
        {
            return Vector2.Zero;
        }
        // Division rounded up: 7 cards in 3 rows give (7 + 2) / 3 = 3 columns.
        var columns = (cards.Count + Rows - 1) / Rows;
        // Each cell includes a gap, so the one after the last column and row is taken off.
        return (new Vector2(columns, Rows) * Cell(cards[0], room)) - new Vector2(Gap);
    }

    protected override void PlaceContent(Vector2 size, Vector2 middle)
    {
        var cards = Shown;
        for (var i = 0; i < cards.Count; i++)
        {
            var (own, cell) = (cards[i].Measure(size), Cell(cards[i], size));
            // With 3 rows, card 4 lands in column 1, row 1; y is negative because rows run
            // downwards.
            var corner = new Vector2(i / Rows, -(i % Rows)) * cell;
            Put(cards[i], middle + new Vector2((own.X - size.X) / 2, (size.Y - own.Y) / 2) + corner, own);
        }
    }

    private Vector2 Cell(Element card, Vector2 room) => card.Measure(room) + new Vector2(Gap);
}
