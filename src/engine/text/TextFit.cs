namespace VortaRun.Engine;

/// <summary>What becomes of a text that is too long for its width.</summary>
public enum TextFit
{
    /// <summary>It runs on beyond the width.</summary>
    Free,

    /// <summary>It goes on in a new line; where lines are limited it first shrinks to 80 %.</summary>
    Wrap,

    /// <summary>It shrinks to 80 %, then ends in an ellipsis.</summary>
    Ellipsis,

    /// <summary>It shrinks to 56 % before it ends in an ellipsis: half an amount would be a wrong one.</summary>
    Shrink,
}
