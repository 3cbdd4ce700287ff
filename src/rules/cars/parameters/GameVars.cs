using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>A few tuning values that many screens share.</summary>
public static class GameVars
{
    public static readonly PowerCompressionVals revPowerCompression = new(start: 450, end: 1300, target: 1300);

    /// <summary>How far the rev counter's shift marks are moved, by car tier.</summary>
    public static readonly float[] shiftOffsets = [-0.009f, -0.009f, -0.01f, -0.012f, -0.015f];

    public static readonly TutorialData tutorialData = new();

    private static readonly PerRun<bool> Xmas = new(() => false);

    /// <summary>The numbers of the hints on loading screens, without those about modes that are switched off.</summary>
    public static int[] enabledHints => [.. Enumerable.Range(1, 37).Where(static hint => hint switch
    {
        14 or 16 or 22 or 30 or 31 => false, // withdrawn
        29 => RemoteConfig.Instance.MinigameSwitch,
        33 or 34 or 36 => VersusManager.Instance.modeEnabled,
        _ => true,
    })];

    /// <summary>The seasonal look, which the downloaded game configuration switches.</summary>
    public static bool xmasEnabled
    {
        get => Xmas.Value;
        set => Xmas.Value = value;
    }
}
