using System.Numerics;

namespace VortaRun.Rules;

/// <summary>Measures angles between directions.</summary>
public static class Vector3Helper
{
    /// <summary>The angle in degrees from one direction to the other, positive by the right-hand rule about the normal.</summary>
    public static float AngleSigned(Vector3 from, Vector3 to, Vector3 normal) =>
        float.RadiansToDegrees(MathF.Atan2(Vector3.Dot(normal, Vector3.Cross(from, to)), Vector3.Dot(from, to)));
}
