namespace VortaRun.Engine;

/// <summary>Names of the layers by which cameras and ray casts choose their objects.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int UI = 5;
    public const int RaceLoader = 8;
    public const int FlareBlocking = 9;

    /// <summary>Cars on show, which only the cameras of their stages see.</summary>
    public const int Showcase = 10;

    public const int All = ~0;

    /// <summary>The mask of one or more layers.</summary>
    public static int Mask(params ReadOnlySpan<int> layers)
    {
        var mask = 0;
        foreach (var layer in layers)
        {
            mask |= 1 << layer;
        }
        return mask;
    }
}
