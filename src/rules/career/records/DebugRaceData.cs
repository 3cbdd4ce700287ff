namespace VortaRun.Rules;

/// <summary>The race of a map scene that was opened without one.</summary>
public sealed class DebugRaceData : RaceData
{
    public override RaceVariant Variant => RaceVariant.Debug;
}
