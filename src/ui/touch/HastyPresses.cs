using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>
/// Tells presses that were meant for something else: a button that leads on or costs something has only just appeared under
/// the finger, or has taken the place of what was pressed a moment ago.
/// </summary>
internal sealed class HastyPresses
{
    private const double FirstMoments = 0.3;
    private const double Repetition = 0.8;

    /// <summary>How far repeated presses lie apart, in parts of the screen's height.</summary>
    private const float SamePlace = 0.08f;

    /// <summary>Every other finger is a key, which always lies in the same place.</summary>
    private const int Mouse = 0;

    private Component? pressed;
    private Touch last;
    private double time = double.NegativeInfinity;

    /// <summary>Takes note of a press, and tells whether it came too soon.</summary>
    public bool Contain(Component target, Touch touch)
    {
        var now = GameEngine.Time.UnscaledNow;
        var isRepeated = target != pressed
            && now - time < Repetition
            && touch.FingerId == last.FingerId
            && (touch.FingerId != Mouse || Vector2.Distance(touch.Position, last.Position) < SamePlace * Screen.Height);
        (last, time) = (touch, now);
        var isHasty = target.Object.GetComponent<ButtonElement>() is { Color: ButtonColor.Orange or ButtonColor.Delivery } button
            && (isRepeated || now - button.AppearedAt < FirstMoments);
        if (!isHasty)
        {
            pressed = target;
        }
        return isHasty;
    }
}
