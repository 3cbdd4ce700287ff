using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Tells a press that has stayed in place from one that wants to drag something.</summary>
internal static class DeadZone
{
    /// <summary>Whether the pointer is further from where the press began than a radius in pixels.</summary>
    public static bool IsLeft(Vector2 begin, float radius)
    {
        // The way is measured in parts of the screen's width and height, the dead zone in parts of its height alone.
        var way = (Input.Pointer - begin) / new Vector2(Screen.Width, Screen.Height);
        return way.Length() > radius / Screen.Height;
    }
}
