namespace VortaRun.UI;

/// <summary>How far everything on a full screen keeps from its edges.</summary>
public static class ScreenEdges
{
    /// <summary>On the left and on the right.</summary>
    public const float Margin = 40;

    public const float Bottom = 36;
}
