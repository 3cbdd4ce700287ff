using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Moves the map from tier to tier: by a swipe, or slowly to a tier that has just opened.</summary>
public sealed class MapTierList : HorizontalRoller
{
    private const float Pull = 0.2f;

    /// <summary>Lets a swipe count a little before it is as long as the threshold.</summary>
    private const float SwipeBonus = 100;

    private Vector2 initialTouchPoint;

    public MapPane? control;

    /// <summary>The pages from the first tier on.</summary>
    public required SceneObject[] tiers { get; init; }

    /// <summary>From one page to the next.</summary>
    public required float elementWidth { get; init; }

    /// <summary>How far a page can be dragged; a swipe of about that many pixels turns it.</summary>
    public required float changeTierThreshold { get; init; }

    public int currentElementIndex { get; private set; }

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
        var rest = GetCurrentElementPosition();
        currentCoord = Math.Clamp(
            currentCoord + (speedFactor * ScreenLayout.VisibleSize.X * way / Screen.Width),
            rest - changeTierThreshold,
            rest + changeTierThreshold);
    }

    public override void Released()
    {
        base.Released();
        var way = (lastTouchPoint.X - initialTouchPoint.X) * speedFactor;
        if (MathF.Abs(way) + SwipeBonus > changeTierThreshold)
        {
            TierChanged(way > 0 ? -1 : 1);
        }
    }

    public void ShowPrevious() => TierChanged(-1);

    public void ShowNext() => TierChanged(1);

    /// <summary>Turns a number of pages on or back; beyond the ends there is nothing to tell the map.</summary>
    public void TierChanged(int change)
    {
        var index = currentElementIndex + change;
        if (index >= 0 && index < tiers.Length)
        {
            currentElementIndex = index;
            control!.TierChanged(index + 1);
        }
    }

    /// <summary>Takes the player to a page in so many seconds.</summary>
    public void SlowRoll(int index, float seconds)
    {
        Enabled = false;
        currentElementIndex = index;
        Tweens.Run(currentCoord, GetCurrentElementPosition(), seconds, SlowRollMove)
            .With(Ease.InOutCubic).OnComplete(SlowRollEnd).OwnedBy(this);
    }

    /// <summary>Puts the map on its page at once.</summary>
    public void SnapToCurrentElement() => SlowRollMove(GetCurrentElementPosition());

    public void ForceCurrentElementIndex(int elementIndex)
    {
        currentElementIndex = elementIndex;
        Enabled = true;
    }

    public float GetCurrentElementPosition() => end - (elementWidth * currentElementIndex);

    protected override void Step()
    {
        if (isHeld)
        {
            StopAtBounds();
        }
        else
        {
            currentCoord += (GetCurrentElementPosition() - currentCoord) * Pull;
        }
        ApplyMove();
    }

    private void SlowRollMove(float coordinate)
    {
        currentCoord = coordinate;
        ApplyMove();
    }

    private void SlowRollEnd()
    {
        control!.TierChanged(currentElementIndex + 1);
        control.SlowRollFinished();
    }
}
