using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The dealer's list of tiers: the one in the middle is the largest, and a swipe leads to its neighbour.</summary>
public sealed class FilterList : CyclicHorizontalList
{
    private const float CenteredScale = 1.2f;
    private const float ScaleLoss = 0.4f;
    private const float PullBack = 0.2f;

    /// <summary>Lies under the item in the middle.</summary>
    public required SpriteRenderer underlay;

    /// <summary>One swipe moves the list by one item at most.</summary>
    public bool singleSwipeElementLimitEnabled;

    private int startedSwipeOnElementIndex;

    public override void Pressed(Vector2 touchPoint)
    {
        base.Pressed(touchPoint);
        startedSwipeOnElementIndex = currentElementIndex;
    }

    public override void FocusElement(int index, bool respectBounds)
    {
        // Or the list would be pulled back to where the last swipe began.
        startedSwipeOnElementIndex = index;
        base.FocusElement(index, respectBounds);
    }

    public override void AutoChangeCurrentElement(int newElement)
    {
        if (!singleSwipeElementLimitEnabled || GetDistance(Wrap(newElement), startedSwipeOnElementIndex) <= 1)
        {
            base.AutoChangeCurrentElement(newElement);
        }
    }

    /// <summary>How many items two places lie apart, whichever way round is shorter.</summary>
    internal int GetDistance(int a, int b) => a == b ? 0 : Math.Min(Math.Abs(a - b), Math.Abs(Count - 1 - Math.Abs(a - b)));

    protected override void ApplyMove()
    {
        if (Count > 0)
        {
            StayNearStart();
            Fade();
        }
        base.ApplyMove();
    }

    private void StayNearStart()
    {
        if (!singleSwipeElementLimitEnabled)
        {
            return;
        }
        var start = GetElementCoord(startedSwipeOnElementIndex);
        var nearest = Math.Clamp(currentCoord, start - elementLength, start + elementLength);
        if (nearest != currentCoord)
        {
            currentCoord = float.Lerp(currentCoord, nearest, PullBack);
        }
    }

    private void Fade()
    {
        var away = MathF.Abs(currentCoord - GetElementCoord(currentElementIndex));
        underlay.Color = underlay.Color.WithAlpha(Math.Clamp(1 - (away / (elementLength / 2)), 0, 1));
        for (var i = 0; i < Count; i++)
        {
            var distance = Math.Clamp(MathF.Abs(currentCoord - GetElementCoord(i)) / elementLength, 0, 1);
            items[i].LocalScale = new Vector3(CenteredScale - (ScaleLoss * distance));
        }
    }
}
