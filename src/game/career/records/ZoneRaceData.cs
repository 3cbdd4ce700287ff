namespace VortaRun.Game.Career;

/// <summary>A street race of one rank against an opponent drawn from a pool.</summary>
public sealed class ZoneRaceData : RaceData
{
    public int targetTimeModMinus;
    public int targetTimeModPlus;
    public Rank rank;
    public Opponent[] opponents = [new()];

    public override RaceVariant Variant => RaceVariant.Zone;

    /// <summary>How hard a street race is.</summary>
    public enum Rank
    {
        Rookie = 0,
        Amateur = 1,
        Pro = 2,
    }
}
