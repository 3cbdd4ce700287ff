using System.Numerics;

namespace VortaRun.Engine;

/// <summary>A box that stands anyhow in the world.</summary>
internal readonly record struct OrientedBox(Vector3 Center, Quaternion Rotation, Vector3 HalfSize)
{
    public Bounds Bounds
    {
        get
        {
            var reach = ReachAlong(Quaternion.Identity);
            return new Bounds(Center - reach, Center + reach);
        }
    }

    /// <summary>Finds where a ray enters the box; a ray that starts inside does not.</summary>
    public bool IsHitBy(Ray ray, float length, out float distance)
    {
        var origin = ToLocal(ray.Origin);
        var way = Vector3.Transform(ray.Direction, Quaternion.Conjugate(Rotation)) * length;
        var isHit = Crosses(origin, way, HalfSize, out var entry) && entry > 0;
        distance = entry * length;
        return isHit;
    }

    /// <summary>Whether another box overlaps this one. A tilted box counts with the space it takes along this one's sides.</summary>
    public bool Overlaps(in OrientedBox other)
    {
        var offset = Vector3.Abs(ToLocal(other.Center));
        var room = HalfSize + other.ReachAlong(Rotation);
        return offset.X <= room.X && offset.Y <= room.Y && offset.Z <= room.Z;
    }

    /// <summary>Whether another box touched this one on its way, both having moved since the places given first.</summary>
    public static bool Met(in OrientedBox before, in OrientedBox otherBefore, in OrientedBox now, in OrientedBox otherNow)
    {
        var from = before.ToLocal(otherBefore.Center);
        var to = now.ToLocal(otherNow.Center);
        return Crosses(from, to - from, now.HalfSize + otherNow.ReachAlong(now.Rotation), out _);
    }

    private static bool Crosses(Vector3 from, Vector3 way, Vector3 halfSize, out float entry)
    {
        entry = 0;
        var exit = 1f;
        for (var axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(way[axis]) < 1e-9f)
            {
                if (MathF.Abs(from[axis]) > halfSize[axis])
                {
                    return false;
                }
                continue;
            }
            var near = (-halfSize[axis] - from[axis]) / way[axis];
            var far = (halfSize[axis] - from[axis]) / way[axis];
            entry = MathF.Max(entry, MathF.Min(near, far));
            exit = MathF.Min(exit, MathF.Max(near, far));
        }
        return entry <= exit;
    }

    private Vector3 ToLocal(Vector3 point) => Vector3.Transform(point - Center, Quaternion.Conjugate(Rotation));

    /// <summary>Half of the space the box takes along the axes of another rotation.</summary>
    private Vector3 ReachAlong(Quaternion axes)
    {
        var turn = Quaternion.Conjugate(axes) * Rotation;
        return Vector3.Abs(Vector3.Transform(new Vector3(HalfSize.X, 0, 0), turn))
            + Vector3.Abs(Vector3.Transform(new Vector3(0, HalfSize.Y, 0), turn))
            + Vector3.Abs(Vector3.Transform(new Vector3(0, 0, HalfSize.Z), turn));
    }
}
