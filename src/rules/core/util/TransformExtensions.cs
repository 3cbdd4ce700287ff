/*
 * Changes chosen coordinates of a Transform and keeps the others. Each setter reads the whole
 * vector, makes a copy with the new values and assigns it back, since a coordinate of a struct
 * returned by a property can't be assigned directly. Methods with Local in their name work
 * relative to the parent, the other position and angle setters on the world values; scale is only
 * handled as LocalScale. The overloads taking a vector or another Transform pick out the matching
 * coordinates.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Sets single coordinates of an object's placement.</summary>
public static class TransformExtensions
{
    public static void SetPositionX(this Transform item, float x) => item.Position = item.Position with { X = x };

    public static void SetPositionY(this Transform item, float y) => item.Position = item.Position with { Y = y };

    public static void SetPositionZ(this Transform item, float z) => item.Position = item.Position with { Z = z };

    public static void SetPositionXY(this Transform item, float x, float y) =>
        item.Position = item.Position with { X = x, Y = y };

    /// <summary>
    /// The Z of the source is ignored, and the object keeps its own.
    /// </summary>
    public static void SetPositionXY(this Transform item, Vector3 from) => item.SetPositionXY(from.X, from.Y);

    public static void SetPositionXZ(this Transform item, float x, float z) =>
        item.Position = item.Position with { X = x, Z = z };

    /// <summary>
    /// Takes Z, not Y, as the second coordinate: an object at (1, 2, 3) given (7, 8, 9) ends at (7,
    /// 2, 9).
    /// </summary>
    public static void SetPositionXZ(this Transform item, Vector3 from) => item.SetPositionXZ(from.X, from.Z);

    public static void SetPositionXZ(this Transform item, Transform other) => item.SetPositionXZ(other.Position);

    public static void SetLocalPositionX(this Transform item, float x) =>
        item.LocalPosition = item.LocalPosition with { X = x };

    public static void SetLocalPositionY(this Transform item, float y) =>
        item.LocalPosition = item.LocalPosition with { Y = y };

    public static void SetLocalPositionZ(this Transform item, float z) =>
        item.LocalPosition = item.LocalPosition with { Z = z };

    public static void SetLocalPositionXY(this Transform item, Vector3 from) =>
        item.LocalPosition = item.LocalPosition with { X = from.X, Y = from.Y };

    /// <summary>
    /// Copies numbers that are relative to the other object's parent, so the two line up in the
    /// world only if their parents are placed alike.
    /// </summary>
    public static void SetLocalPositionXY(this Transform item, Transform other) =>
        item.SetLocalPositionXY(other.LocalPosition);

    public static void SetLocalPositionXZ(this Transform item, Vector3 from) =>
        item.LocalPosition = item.LocalPosition with { X = from.X, Z = from.Z };

    /// <summary>
    /// Angles are in degrees; the other two are read back from the object and written again with
    /// the new one.
    /// </summary>
    public static void SetEulerY(this Transform item, float degrees) =>
        item.EulerAngles = item.EulerAngles with { Y = degrees };

    public static void SetLocalEulerX(this Transform item, float degrees) =>
        item.LocalEulerAngles = item.LocalEulerAngles with { X = degrees };

    public static void SetLocalEulerY(this Transform item, float degrees) =>
        item.LocalEulerAngles = item.LocalEulerAngles with { Y = degrees };

    public static void SetLocalEulerZ(this Transform item, float degrees) =>
        item.LocalEulerAngles = item.LocalEulerAngles with { Z = degrees };

    public static void SetScaleX(this Transform item, float x) => item.LocalScale = item.LocalScale with { X = x };

    public static void SetScaleY(this Transform item, float y) => item.LocalScale = item.LocalScale with { Y = y };

    public static void SetScaleXY(this Transform item, float x, float y) =>
        item.LocalScale = item.LocalScale with { X = x, Y = y };

    /// <summary>
    /// Z keeps its scale, which suits flat objects.
    /// </summary>
    public static void SetScaleXY(this Transform item, float both) => item.SetScaleXY(both, both);

    /// <summary>
    /// Scale is left alone, so the object takes the other's place and turn but not its size.
    /// </summary>
    public static void CopyPosRotFrom(this Transform item, Transform other)
    {
        item.Position = other.Position;
        item.Rotation = other.Rotation;
    }

    /// <summary>Puts the object at the world's origin, unturned and unscaled.</summary>
    public static void Reset(this Transform item)
    {
        item.Position = Vector3.Zero;
        item.Rotation = Quaternion.Identity;
        item.LocalScale = Vector3.One;
    }

    /// <summary>Puts the object at its parent's origin, unturned and unscaled.</summary>
    public static void ResetLocal(this Transform item)
    {
        item.LocalPosition = Vector3.Zero;
        item.LocalRotation = Quaternion.Identity;
        item.LocalScale = Vector3.One;
    }

    public static void DestroyAllChildren(this Transform item)
    {
        // ToArray takes a snapshot first, so destroying a child can't disturb the loop over
        // Children. The last child goes first: A, B, C are destroyed as C, B, A.
        foreach (Transform child in item.Children.Reverse().ToArray())
        {
            child.Object.Destroy();
        }
    }

    /// <summary>
    /// GetPathWithScene joins the scene's name to this same path without adding a separator, so
    /// "Menu/Body/Car" needs a path that begins with a slash.
    /// </summary>
    public static string GetPath(this Transform item) => item.Object.Path;

    /// <summary>The path behind the name of the open scene, as in "Menu/Body/Car".</summary>
    public static string GetPathWithScene(this Transform item) => GameEngine.Scenes.ActiveName + item.Object.Path;
}
