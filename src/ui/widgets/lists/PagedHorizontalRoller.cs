using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A roller that turns from page to page.</summary>
public class PagedHorizontalRoller : HorizontalRoller
{
    private const float Pull = 0.2f;

    /// <summary>Counted from 0.</summary>
    public int currentPageIndex;

    public float pageWidth;
    public int pageCount;

    /// <summary>A swipe longer than this many pixels turns the page; a held page moves no further than twice as many units.</summary>
    public float changePageThreshold;

    private Vector2 initialTouchPoint;
    private Action<int>? onPageChange;

    /// <summary>Sets who is told the number of each new page, counted from 1.</summary>
    public void SetOnPageChange(Action<int>? action) => onPageChange = action;

    public void SetCurrentElement(int element) => currentPageIndex = element;

    public void ForceCurrentElementIndex(int elementIndex) => currentPageIndex = elementIndex;

    public float GetCurrentElementPosition() => end - (pageWidth * currentPageIndex);

    public override void Pressed(Vector2 touchPoint)
    {
        base.Pressed(touchPoint);
        initialTouchPoint = touchPoint;
    }

    public override void Dragged(Vector2 touchPoint)
    {
        var way = touchPoint.X - lastTouchPoint.X;
        lastTouchPoint = touchPoint;
        speed += reverse ? -way * normalizeFactor : way * normalizeFactor;
        currentCoord += camScale * 2 * way / Screen.Width;
    }

    public override void Released()
    {
        base.Released();
        var way = lastTouchPoint.X - initialTouchPoint.X;
        if (MathF.Abs(way) > changePageThreshold)
        {
            PageChanged(way > 0 ? -1 : 1);
        }
    }

    /// <summary>Turns a number of pages on or back, as far as there are any.</summary>
    public void PageChanged(int change)
    {
        var page = Math.Clamp(currentPageIndex + change, 0, Math.Max(0, pageCount - 1));
        if (page != currentPageIndex)
        {
            currentPageIndex = page;
            onPageChange?.Invoke(page + 1);
        }
    }

    protected override void Step()
    {
        var target = GetCurrentElementPosition();
        if (!isHeld)
        {
            currentCoord += (target - currentCoord) * Math.Clamp(speedFactor * Pull, 0, 1);
        }
        else if (currentCoord > end || currentCoord < start)
        {
            StopAtBounds();
        }
        else if (MathF.Abs(currentCoord - target) > 2 * changePageThreshold)
        {
            currentCoord = target + (2 * changePageThreshold * MathF.Sign(currentCoord - target));
            speed = 0;
        }
        ApplyMove();
    }
}
