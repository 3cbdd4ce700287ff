namespace VortaRun.Engine;

/// <summary>Hides whatever its children show outside a rectangle, as the window of a list does.</summary>
public sealed class ClipArea : Component
{
    /// <summary>In the object's own space; the object must not be turned.</summary>
    public Rect Area { get; set; }
}
