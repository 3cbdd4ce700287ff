namespace VortaRun.Engine;

/// <summary>How much work a picture of a 3D scene may take.</summary>
public enum QualityLevel
{
    /// <summary>Half the size, no mirrored scene.</summary>
    Low,

    /// <summary>A smaller picture with a coarse mirrored scene.</summary>
    Medium,

    /// <summary>Everything, at the full size of the window.</summary>
    High,

    /// <summary>Half as wide and high again as the window, so that edges are smooth.</summary>
    Finest,
}
