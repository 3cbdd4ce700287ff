namespace VortaRun.Game.Career;

/// <summary>One day of the daily races, driven in a police car.</summary>
public sealed class DailyRaceData : RaceData
{
    public int day;
    public int cooldownSeconds;
    public string carModelOverride = "Police_1";
    public string carNameOverride = "";
    public int criminalPicIndex;

    public override RaceVariant Variant => RaceVariant.Daily;
}
