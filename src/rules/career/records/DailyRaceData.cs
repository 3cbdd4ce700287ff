namespace VortaRun.Rules;

/// <summary>One day of the daily races, driven in a police car.</summary>
public sealed class DailyRaceData : RaceData
{
    public int day;
    public int cooldownSeconds;
    public string carModelOverride = "Police_1";
    public string carNameOverride = "";
    public int criminalPicIndex;

    public override RaceVariant Variant => RaceVariant.Daily;

    /// <summary>The race brings its own car.</summary>
    public override bool IsCarValid(CarParams carParams) => true;
}
