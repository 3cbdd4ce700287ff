/*
 * Builds tweens that read and write one property of a transform, and hands them to Tweens.Start,
 * which sets them playing at once with the item's object as target, so they stop when it is
 * destroyed. The start value is read when a tween first moves, after any delay, or at once when
 * the duration is zero; ends given as a way are worked out from that value. Private helpers bind
 * the property and the mixing, while punches and shakes add an offset to the start instead of
 * heading for an end.
 */
using System.Numerics;

namespace VortaRun.Engine;

/// <summary>Tweens of a placement. "To" names an end, "By" a way from wherever the move begins.</summary>
public static class TransformTweens
{
    public static ValueTween<Vector3> MoveTo(this Transform item, Vector3 position, double seconds) =>
        Start(item, () => item.Position, value => item.Position = value, _ => position, seconds);

    public static ValueTween<Vector3> LocalMoveTo(this Transform item, Vector3 position, double seconds) =>
        Start(item, () => item.LocalPosition, value => item.LocalPosition = value, _ => position, seconds);

    public static ValueTween<float> LocalMoveXTo(this Transform item, float x, double seconds) => MoveX(item, _ => x, seconds);

    /// <summary>
    /// The end is found once, together with the start: from 3 by 2 ends at 5, and a plain restart
    /// runs from 3 to 5 again, not on to 7.
    /// </summary>
    public static ValueTween<float> LocalMoveXBy(this Transform item, float way, double seconds) => MoveX(item, from => from + way, seconds);

    public static ValueTween<float> LocalMoveYTo(this Transform item, float y, double seconds) => MoveY(item, _ => y, seconds);

    public static ValueTween<float> LocalMoveYBy(this Transform item, float way, double seconds) => MoveY(item, from => from + way, seconds);

    public static ValueTween<Vector3> ScaleTo(this Transform item, Vector3 scale, double seconds) =>
        Start(item, () => item.LocalScale, value => item.LocalScale = value, _ => scale, seconds);

    public static ValueTween<Vector3> ScaleTo(this Transform item, float scale, double seconds) =>
        item.ScaleTo(new Vector3(scale), seconds);

    /// <summary>Turns to local Euler angles in degrees, the short way round.</summary>
    public static ValueTween<Quaternion> RotateTo(this Transform item, Vector3 angles, double seconds)
    {
        // Worked out once here, as the end does not depend on the start. A quaternion keeps no
        // full turns, so 350 degrees from no rotation goes 10 degrees the other way.
        var end = Transform.FromEuler(angles);
        return Turn(item, _ => end, Quaternion.Slerp, seconds);
    }

    /// <summary>Adds a turn about the item's own axes, in degrees; it may go round more than once.</summary>
    public static ValueTween<Quaternion> TurnBy(this Transform item, Vector3 angles, double seconds) =>
        Turn(
            item,
            from => from * Transform.FromEuler(angles),
            (from, _, progress) => from * Transform.FromEuler(angles * progress),
            seconds);

    /// <summary>Swells by an amount and swings back; see <see cref="Wobble.Punch"/>.</summary>
    public static ValueTween<Vector3> PunchScale(this Transform item, Vector3 amount, double seconds, int swings = 10, float elasticity = 1) =>
        Around(item, () => item.LocalScale, value => item.LocalScale = value, progress => amount * Wobble.Punch(progress, swings, elasticity), seconds);

    /// <summary>Trembles about its place, as far as the strength says along each axis.</summary>
    public static ValueTween<Vector3> ShakePosition(this Transform item, Vector3 strength, double seconds, float swings = 10)
    {
        // Drawn once per call, so the trembling stays continuous from step to step and a loop
        // repeats the same pattern. The shifts of 20 and 40 keep the axes from moving in step.
        var seed = GameEngine.Random.Range(0f, 100f);
        return Around(
            item,
            () => item.LocalPosition,
            value => item.LocalPosition = value,
            progress => strength * new Vector3(
                Wobble.Shake(progress, swings, seed),
                Wobble.Shake(progress, swings, seed + 20),
                Wobble.Shake(progress, swings, seed + 40)),
            seconds);
    }

    /// <summary>
    /// Vector3.Lerp does not clamp, so an ease that leaves 0 to 1 carries the value past its ends.
    /// </summary>
    private static ValueTween<Vector3> Start(
        Transform item, Func<Vector3> read, Action<Vector3> write, Func<Vector3, Vector3> findEnd, double seconds) =>
        Tweens.Start(item.Object, read, write, findEnd, Vector3.Lerp, seconds);

    /// <summary>
    /// Reads the other two axes afresh at each write, so an X and a Y tween can run on one item
    /// together; a tween of the whole LocalPosition would overwrite both.
    /// </summary>
    private static ValueTween<float> MoveX(Transform item, Func<float, float> findEnd, double seconds) => Tweens.Start(
        item.Object, () => item.LocalPosition.X, x => item.LocalPosition = item.LocalPosition with { X = x }, findEnd, Tweens.Mix, seconds);

    private static ValueTween<float> MoveY(Transform item, Func<float, float> findEnd, double seconds) => Tweens.Start(
        item.Object, () => item.LocalPosition.Y, y => item.LocalPosition = item.LocalPosition with { Y = y }, findEnd, Tweens.Mix, seconds);

    /// <summary>
    /// The mix is left to the caller because blending two quaternions loses whole turns. TurnBy
    /// scales the angles instead: 720 degrees at progress 0.25 is a half turn. The found end still
    /// counts, as it is written when progress is exactly 1.
    /// </summary>
    private static ValueTween<Quaternion> Turn(
        Transform item, Func<Quaternion, Quaternion> findEnd, Func<Quaternion, Quaternion, float, Quaternion> mix, double seconds) =>
        Tweens.Start(item.Object, () => item.LocalRotation, value => item.LocalRotation = value, findEnd, mix, seconds);

    /// <summary>
    /// The start serves as its own end, so the last step writes it back exactly, whatever the
    /// offset gives. Linear replaces the default OutQuad because the offset shapes its own timing.
    /// For a scale of 1, an amount of 0.2 and 10 swings, progress 0.1 shows 1.2 and 0.2 about 0.82.
    /// </summary>
    private static ValueTween<Vector3> Around(
        Transform item, Func<Vector3> read, Action<Vector3> write, Func<float, Vector3> offset, double seconds) =>
        Tweens.Start(item.Object, read, write, from => from, (from, _, progress) => from + offset(progress), seconds).With(Ease.Linear);
}
