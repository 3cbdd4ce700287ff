using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Pushes a point on a car at each shift, so that a camera that follows it feels the shift.</summary>
public sealed class CarFollowPointMover : Component
{
    private int lastGear;
    private float lastFrameVal;
    private Vector3 initialPointPosition;
    private Tween? push;

    /// <summary>The car on the same object unless set.</summary>
    public CarHolder? car { get; set; }

    public required Transform point { get; init; }

    public required Curve shiftCurve { get; init; }

    public float shiftTime { get; init; } = 0.5f;

    /// <summary>Metres.</summary>
    public float shiftAmplitude { get; init; } = 1;

    /// <summary>How sharply the point follows the curve.</summary>
    public float shiftSpeed { get; init; } = 1;

    protected override void OnStarted()
    {
        car ??= GetComponent<CarHolder>();
        initialPointPosition = point.LocalPosition;
    }

    protected override void OnFrame()
    {
        if (car.IsAlive() && car.GearNum != lastGear)
        {
            lastGear = car.GearNum;
            push?.Kill();
            push = Tweens.Run(0, 1, shiftTime, Push).With(Ease.Linear).OwnedBy(this);
        }
    }

    private void Push(float progress)
    {
        var part = MathF.Min(GameEngine.Time.FrameTime * shiftSpeed, 1);
        lastFrameVal = float.Lerp(lastFrameVal, shiftCurve.Evaluate(progress) * shiftAmplitude, part);
        point.LocalPosition = point.LocalPosition with { Z = initialPointPosition.Z + lastFrameVal };
    }
}
