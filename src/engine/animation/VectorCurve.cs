using System.Numerics;

namespace VortaRun.Engine;

/// <summary>Three curves that move a position, a set of angles or a scale.</summary>
public sealed record VectorCurve(Curve X, Curve Y, Curve Z)
{
    /// <summary>A soft way through points.</summary>
    public static VectorCurve Smooth(params (float Time, Vector3 Value)[] points) => Through(points, static axis => Curve.Smooth(axis));

    /// <summary>Straight ways from point to point.</summary>
    public static VectorCurve Linear(params (float Time, Vector3 Value)[] points) => Through(points, static axis => Curve.Linear(axis));

    public Vector3 Evaluate(float time) => new(X.Evaluate(time), Y.Evaluate(time), Z.Evaluate(time));

    private static VectorCurve Through((float Time, Vector3 Value)[] points, Func<(float, float)[], Curve> draw)
    {
        return new VectorCurve(Along(0), Along(1), Along(2));

        Curve Along(int axis) => draw(Array.ConvertAll(points, point => (point.Time, point.Value[axis])));
    }
}
