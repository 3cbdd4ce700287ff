using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Kicks the chasing camera and the point that it follows at each shift and at the nitro.</summary>
public sealed class RaceCameraTweens : Component
{
    private RaceCamera followedCam = null!;
    private int lastGear;
    private bool startedAcceptingGears;
    private bool nitroUsed;
    private float closeShiftFactor = 1;
    private float lastDistanceVal;
    private ValueTween<float> closeFactorRegainTween = null!;

    public Curve shiftCurve { get; init; } = Curve.Linear((0, 0), (1, 1));

    public float shiftTime { get; init; } = 0.5f;

    /// <summary>How fast the push of the camera takes on a new distance to its point.</summary>
    public float shiftSpeed { get; init; } = 1;

    public float maxDistance { get; init; } = 10;

    /// <summary>How strongly the camera itself is pushed, from far behind its point to far before it.</summary>
    public Curve distanceCurve { get; init; } = Curve.Constant(1);

    public float nitroFactor { get; init; } = 1;

    /// <summary>How kicks that follow each other quickly regain their strength.</summary>
    public Curve closeShiftFactorRegainCurve { get; init; } = Curve.Linear((0, 0), (1, 1));

    public float closeShiftFactorRegainTime { get; init; } = 1;

    public required TweenData pointMove { get; init; }

    public required TweenData cameraMove { get; init; }

    public required TweenData cameraRootRotation { get; init; }

    protected override void OnStarted()
    {
        followedCam = GetComponent<RaceCamera>()!;
        pointMove.InitialVal = pointMove.Target.LocalPosition.Z;
        cameraMove.InitialVal = cameraMove.Target.LocalPosition.Z;
        cameraRootRotation.InitialVal = cameraRootRotation.Target.LocalEulerAngles.Y;
        closeFactorRegainTween = Tweens
            .Run(0, 1, closeShiftFactorRegainTime, progress => closeShiftFactor = closeShiftFactorRegainCurve.Evaluate(progress))
            .With(Ease.Linear).OwnedBy(this).Paused();
    }

    protected override void OnFrame()
    {
        var car = followedCam.player;
        if (followedCam.IsActive && !startedAcceptingGears)
        {
            startedAcceptingGears = true;
            lastGear = car.GearNum;
        }
        if (startedAcceptingGears && car.GearNum != lastGear && !car.IsShifting)
        {
            lastGear = car.GearNum;
            Kick(closeShiftFactor);
        }
        if (car.NitroOn && !nitroUsed)
        {
            nitroUsed = true;
            Kick(closeShiftFactor * nitroFactor);
        }
        MoveAlong(pointMove, pointMove.Total);
        lastDistanceVal = float.Lerp(lastDistanceVal, DistanceFactor, MathF.Min(GameEngine.Time.FrameTime * shiftSpeed, 1));
        MoveAlong(cameraMove, cameraMove.Total * lastDistanceVal);
        var turn = cameraRootRotation.Target;
        turn.LocalEulerAngles = turn.LocalEulerAngles with { Y = cameraRootRotation.InitialVal + cameraRootRotation.Total };
    }

    private float DistanceFactor
    {
        get
        {
            var gap = Math.Clamp(cameraMove.Target.Position.Z - followedCam.followPoint.Position.Z, -maxDistance, maxDistance);
            return distanceCurve.Evaluate(((gap / maxDistance) + 1) / 2);
        }
    }

    private static void MoveAlong(TweenData data, float value) =>
        data.Target.LocalPosition = data.Target.LocalPosition with { Z = data.InitialVal + value };

    private void Kick(float factor)
    {
        Run(pointMove);
        Run(cameraMove);
        Run(cameraRootRotation);
        closeFactorRegainTween.Restart();

        void Run(TweenData data)
        {
            var entry = data.Vals.Count;
            data.Vals.Add(0);
            Tweens.Run(0, 1, shiftTime, progress => data.Vals[entry] = factor * progress).With(shiftCurve).Late().OwnedBy(this);
        }
    }

    /// <summary>One of the kicked things: how far a full kick moves it, in metres or degrees.</summary>
    public sealed record TweenData(Transform Target, float Amplitude)
    {
        /// <summary>What each kick adds at the moment.</summary>
        internal List<float> Vals { get; } = [];

        internal float InitialVal { get; set; }

        internal float Total
        {
            get
            {
                var sum = 0f;
                foreach (var val in Vals)
                {
                    sum += val;
                }
                return sum * Amplitude;
            }
        }
    }
}
