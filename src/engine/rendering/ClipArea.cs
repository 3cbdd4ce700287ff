using System.Numerics;

namespace VortaRun.Engine;

/// <summary>Hides whatever its children show outside a rectangle, as the window of a list does.</summary>
public sealed class ClipArea : Component
{
    /// <summary>In the object's own space; the object must not be turned.</summary>
    public Rect Area { get; set; }

    /// <summary>Whether a point of the world on an object is to be seen, or cut away by an area around it.</summary>
    public static bool Shows(Transform place, Vector3 point)
    {
        for (var step = place; step != null; step = step.Parent)
        {
            if (step.Object.GetComponent<ClipArea>() is { Enabled: true } clip)
            {
                var local = step.ToLocal(point);
                if (!clip.Area.Contains(new(local.X, local.Y)))
                {
                    return false;
                }
            }
        }
        return true;
    }
}
