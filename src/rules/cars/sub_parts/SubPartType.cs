namespace VortaRun.Rules;

/// <summary>The stat that a sub part improves; <c>All</c> is a filter and <c>Locked</c> a socket without a part.</summary>
public enum SubPartType
{
    All = -1,
    Locked = 0,
    Power = 1,
    Weight = 2,
    Grip = 3,
    Gearbox = 4,
    NitroPower = 5,
}
