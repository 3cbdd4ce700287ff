using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>The rule by which shifts are graded at the moment.</summary>
public static class RaceRules
{
    private static readonly PerRun<ShiftRule> Current = new(() => ShiftRule.DefaultMinigame);

    /// <summary>Set with the current race; without one, as when opponents are calibrated, the minigame's rule holds.</summary>
    public static ShiftRule ShiftRule
    {
        get => Current.Value;
        set => Current.Value = value;
    }
}
