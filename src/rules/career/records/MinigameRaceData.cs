namespace VortaRun.Rules;

/// <summary>A minigame race, driven in the race's own car and scored by its shifts.</summary>
public sealed class MinigameRaceData : RaceData
{
    public string carModelOverride = "Police_1";
    public string carNameOverride = "";

    public override RaceVariant Variant => RaceVariant.Minigame;

    /// <summary>The race brings its own car.</summary>
    public override bool IsCarValid(CarParams carParams) => true;
}
