using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>An arrow whose length shows a number: a block that stretches, and the tip behind it.</summary>
public sealed class ResultsArrow : Component
{
    public required Transform mainBlock;
    public required Transform arrowBlock;

    /// <summary>The block's width at scale 1.</summary>
    public float mainWidth = 1;
    public float arrowWidth;
    public float minWidth;
    public float maxWidth;

    /// <summary>Where the arrow begins.</summary>
    public float start;

    public void SetLength(float length)
    {
        var main = Math.Clamp(length, minWidth, maxWidth) - arrowWidth;
        mainBlock.LocalScale = mainBlock.LocalScale with { X = main / mainWidth };
        mainBlock.LocalPosition = mainBlock.LocalPosition with { X = start };
        arrowBlock.LocalPosition = arrowBlock.LocalPosition with { X = start + main };
    }

    public void SetProgress(float progress) => SetLength(float.Lerp(minWidth, maxWidth, progress));

    public void SetActive(bool active) => Object.SetActive(active);
}
