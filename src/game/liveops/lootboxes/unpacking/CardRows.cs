using System.Numerics;
using VortaRun.UI;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Where a card lies, from the middle of the screen, and how wide it is there.</summary>
internal readonly record struct CardPlace(Vector2 Position, float Width);

/// <summary>Finds places for the cards of a lootbox, so that all fit on the screen.</summary>
internal static class CardRows
{
    /// <summary>From one card to the next, in widths of a card.</summary>
    private const float Step = 1.12f;

    private const float LargestCard = 196;
    private const float CardOfTwoRows = 150;
    private const float CardOfStrip = 84;

    /// <summary>What the box held lies in one row, what a video added in a second one below it.</summary>
    public static CardPlace[] Rows(int upper, int lower)
    {
        if (lower == 0)
        {
            return Row(upper, LargestCard, 50);
        }
        var width = FitWidth(Math.Max(upper, lower), CardOfTwoRows);
        return [.. Row(upper, width, 112), .. Row(lower, width, -118)];
    }

    public static CardPlace[] Strip(int count) => Row(count, CardOfStrip, -250);

    private static CardPlace[] Row(int count, float largest, float y)
    {
        var width = FitWidth(count, largest);
        return [.. Enumerable.Range(0, count).Select(i => new CardPlace(new((i - ((count - 1) / 2f)) * width * Step, y), width))];
    }

    private static float FitWidth(int count, float largest) =>
        Math.Min(largest, (ScreenLayout.VisibleSize.X - (2 * Margin)) / (1 + (Math.Max(0, count - 1) * Step)));
}
