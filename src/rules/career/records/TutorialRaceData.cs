namespace VortaRun.Rules;

/// <summary>A race of the tutorial.</summary>
public sealed class TutorialRaceData : RaceData
{
    public override RaceVariant Variant => RaceVariant.Tutorial;
}
