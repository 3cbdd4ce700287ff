using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The ways in which cars come to a stop behind the finish line.</summary>
internal static class ArrivalClips
{
    private const float Length = 4;
    private const float BrakingTime = 1.5f;
    public const float DistantStart = -75;

    /// <summary>Degrees by which the nose of a braking car dips, and rises when it stands.</summary>
    private const float Dip = 1.8f;

    /// <summary>The first car stands before the second one comes.</summary>
    public static ResultsCarsVariant Create(float playerArrival, float opponentArrival, Vector3 playerPlace, Vector3 opponentPlace) => new(
        Pitch(playerArrival),
        Pitch(opponentArrival),
        Drive(playerArrival, playerPlace).Call(MathF.Max(0, playerArrival - BrakingTime), nameof(ResultsCarAnimCallback.StartedBraking)),
        Drive(opponentArrival, opponentPlace).Call(MathF.Max(0, opponentArrival - BrakingTime), nameof(ResultsCarAnimCallback.StartedBraking2)));

    private static AnimationClip Drive(float arrival, Vector3 place) => new AnimationClip("drive", Length).Position(
        "",
        new VectorCurve(Curve.Constant(place.X), Curve.Constant(place.Y), Brake(arrival, place.Z)));

    /// <summary>Full speed to the end, then evenly slower.</summary>
    private static Curve Brake(float arrival, float end)
    {
        var start = MathF.Max(0, arrival - BrakingTime);
        var speed = 2 * (end - DistantStart) / BrakingTime;
        return new Curve(new CurveKey(start, DistantStart, speed, speed), new CurveKey(arrival, end));
    }

    private static AnimationClip Pitch(float arrival) => new AnimationClip("pitch", Length).Angles(
        "Body",
        new VectorCurve(
            Curve.Smooth((arrival - BrakingTime, 0), (arrival - 1, Dip), (arrival - 0.15f, Dip), (arrival + 0.2f, -Dip / 3), (arrival + 0.6f, 0)),
            Curve.Constant(0),
            Curve.Constant(0)));
}
