using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The area in which a swipe leads to the next kind of upgrade.</summary>
public sealed class UpgradeSwipe : Touchable
{
    public required UpgradePane control;

    /// <summary>The part of the screen's width that a swipe must be longer than.</summary>
    public float screenPercentThreshold = 0.08f;

    private float initialPos;

    public override void OnTouchDown() => initialPos = Input.Pointer.X;

    public override void OnTouchUp()
    {
        var way = (Input.Pointer.X - initialPos) / Screen.Width;
        if (way > screenPercentThreshold)
        {
            control.NextUpgradeAction();
        }
        else if (way < -screenPercentThreshold)
        {
            control.PrevUpgradeAction();
        }
    }
}
