using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The places of a camera over time: where it stands and at what it looks.</summary>
internal sealed record CameraShots(params (float Time, Vector3 Place, Vector3 Target)[] Keys)
{
    /// <param name="path">The object that is moved, from the one that plays the clip.</param>
    public AnimationClip Film(string path = "")
    {
        var angles = new (float, Vector3)[Keys.Length];
        var turn = 0f;
        for (var i = 0; i < Keys.Length; i++)
        {
            var way = Keys[i].Target - Keys[i].Place;
            var next = float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));
            // A pan takes the short way round.
            turn = i == 0 ? next : turn + MathF.IEEERemainder(next - turn, 360);
            var lift = MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length());
            angles[i] = (Keys[i].Time, new Vector3(-float.RadiansToDegrees(lift), turn, 0));
        }
        return new AnimationClip("film", Keys[^1].Time)
            .Position(path, VectorCurve.Smooth(Array.ConvertAll(Keys, key => (key.Time, key.Place))))
            .Angles(path, VectorCurve.Smooth(angles));
    }
}
