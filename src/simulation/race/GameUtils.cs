namespace VortaRun.Simulation;

/// <summary>The step length, the distances and the measures by which a race is matched to a car.</summary>
public static class GameUtils
{
    public const float Miles2Meters = 1609f;
    public const float QuarterMileInMeters = 402.25f;
    public const float HalfMileInMeters = 804.5f;
    public const int Miles2Centimeters = 160934;
    public const int QuarterMileInCentimeters = 40234;
    public const int HalfMileInCentimeters = 80468;

    public static readonly FInt SimRaceTimestep = FInt.OneF / 64;

    /// <summary>The power in percent that brings a car nearer to the rating it is matched with.</summary>
    public static int GetPowerMultiplierPercent(int carRating, int targetRating) =>
        ((1 - (1 - (FInt)carRating / targetRating) / 5) * 100).ToInt();

    public static RaceDifficulty CalcRelativeDifficulty(int raceDifficulty, int carRating) => (carRating - raceDifficulty) switch
    {
        > 45 => RaceDifficulty.Easy,
        > 15 => RaceDifficulty.Challenging,
        <= -45 => RaceDifficulty.Impossible,
        _ => RaceDifficulty.Difficult,
    };

    public static RaceDifficulty CalcRelativeDifficultyByTime(int raceTime, int playerTime) => (raceTime - playerTime) switch
    {
        > 500 => RaceDifficulty.Easy,
        > 250 => RaceDifficulty.Challenging,
        <= 0 => RaceDifficulty.Impossible,
        _ => RaceDifficulty.Difficult,
    };
}
