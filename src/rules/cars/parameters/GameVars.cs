using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>A few tuning values that many screens share.</summary>
public static class GameVars
{
    public static readonly PowerCompressionVals revPowerCompression = new(start: 450, end: 1300, target: 1300);

    /// <summary>The numbers of the hints on loading screens; 14 and 16 were withdrawn.</summary>
    public static readonly int[] enabledHints = [.. Enumerable.Range(1, 13), 15, .. Enumerable.Range(17, 21)];

    /// <summary>How far the rev counter's shift marks are moved, by car tier.</summary>
    public static readonly float[] shiftOffsets = [-0.009f, -0.009f, -0.01f, -0.012f, -0.015f];

    public static readonly TutorialData tutorialData = new();

    private static readonly PerRun<bool> Xmas = new(() => false);

    /// <summary>The seasonal look, which the downloaded game configuration switches.</summary>
    public static bool xmasEnabled
    {
        get => Xmas.Value;
        set => Xmas.Value = value;
    }
}
