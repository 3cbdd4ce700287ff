using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Tells how a body lies in the world.</summary>
public static class RigidbodyExtensions
{
    /// <summary>The direction to the body's right.</summary>
    public static Vector3 GetRight(this Box body) => Vector3.Transform(Vector3.UnitX, body.Transform.Rotation);
}
