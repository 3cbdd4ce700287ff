/*
 * Turns progress in time into a share of the way from start to end, which may leave 0 to 1 on the
 * way. Each family is written once, as a curve with a slow start, and the Out and InOut forms are
 * derived from it by mirroring. That works because the start curves run from 0 at 0 to 1 at 1.
 */
namespace VortaRun.Engine;

/// <summary>The pace at which a tween covers its way: progress in time, 0 to 1, becomes progress in value.</summary>
public sealed class Ease(Func<float, float> shape)
{
    private const float UsualOvershoot = 1.7f;

    public static readonly Ease Linear = new(t => t);

    public static readonly Ease InSine = new(Sine);
    public static readonly Ease OutSine = Out(Sine);
    /// <summary>
    /// Flash takes this same instance, and static fields are filled in the order of the text, so
    /// this one has to stay above it.
    /// </summary>
    public static readonly Ease InOutSine = InOut(Sine);

    public static readonly Ease InQuad = new(Quad);
    public static readonly Ease OutQuad = Out(Quad);
    public static readonly Ease InOutQuad = InOut(Quad);

    public static readonly Ease InCubic = new(Cubic);
    public static readonly Ease OutCubic = Out(Cubic);
    public static readonly Ease InOutCubic = InOut(Cubic);

    public static readonly Ease InQuint = new(Quint);
    public static readonly Ease OutQuint = Out(Quint);
    public static readonly Ease InOutQuint = InOut(Quint);

    public static readonly Ease InExpo = new(Expo);
    public static readonly Ease OutExpo = Out(Expo);
    public static readonly Ease InOutExpo = InOut(Expo);

    public static readonly Ease InCirc = new(Circ);
    public static readonly Ease OutCirc = Out(Circ);
    public static readonly Ease InOutCirc = InOut(Circ);

    public static readonly Ease InBack = InBackBy(UsualOvershoot);
    public static readonly Ease OutBack = OutBackBy(UsualOvershoot);
    public static readonly Ease InOutBack = InOutBackBy(UsualOvershoot);

    /// <summary>A soft glow up, for things that pulse.</summary>
    public static readonly Ease Flash = InOutSine;

    /// <summary>
    /// Lets a curve stand wherever an ease is asked for; it is evaluated anew at each step.
    /// </summary>
    public static implicit operator Ease(Curve curve) => new(curve.Evaluate);

    /// <summary>Draws back before it starts, the further the larger the overshoot.</summary>
    public static Ease InBackBy(float overshoot) => new(Back(overshoot));

    /// <summary>Shoots past the end and settles.</summary>
    public static Ease OutBackBy(float overshoot) => Out(Back(overshoot));

    public static Ease InOutBackBy(float overshoot) => InOut(Back(overshoot));

    public float At(float progress) => shape(progress);

    private static float Sine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);

    private static float Quad(float t) => t * t;

    private static float Cubic(float t) => t * t * t;

    private static float Quint(float t) => t * t * t * t * t;

    /// <summary>
    /// The power alone would give about 0.001 at 0, so the start is pinned to exactly 0.
    /// </summary>
    private static float Expo(float t) => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1));

    /// <summary>
    /// Max keeps the root from giving NaN when t lies slightly above 1.
    /// </summary>
    private static float Circ(float t) => 1 - MathF.Sqrt(MathF.Max(0, 1 - (t * t)));

    /// <summary>
    /// Negative while t is below overshoot / (overshoot + 1): with 1.7 that is up to about 0.63,
    /// and t = 0.5 gives -0.0875.
    /// </summary>
    private static Func<float, float> Back(float overshoot) => t => t * t * (((overshoot + 1) * t) - overshoot);

    /// <summary>
    /// Plays the start curve backwards and upside down, so the slow part comes last: Quad at 0.25
    /// gives 1 - 0.75 * 0.75 = 0.4375.
    /// </summary>
    private static Ease Out(Func<float, float> start) => new(t => 1 - start(1 - t));

    /// <summary>
    /// Each half covers half the way in half the time, and both meet at 0.5. Quad at 0.75 gives 1 -
    /// 0.25 / 2 = 0.875.
    /// </summary>
    private static Ease InOut(Func<float, float> start) =>
        new(t => t < 0.5f ? start(2 * t) / 2 : 1 - (start(2 - (2 * t)) / 2));
}
