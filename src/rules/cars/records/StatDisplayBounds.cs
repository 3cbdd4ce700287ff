using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>The range of each stat among the cars of one tier; it scales the stat bars.</summary>
public sealed class StatDisplayBounds
{
    public int tier;
    public StatGroup min;
    public StatGroup max;
}
