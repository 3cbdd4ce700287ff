using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Game.Career;

/// <summary>The lucky race, which is scored by the quality of its shifts.</summary>
public static partial class MinigameController
{
    /// <summary>How far from the perfect window a shift still counts as good, as a part of the dial.</summary>
    public const float GoodShiftDistance = 0.09f;

    public const float BadShiftDistance = 0.25f;

    private const string ScoreTypeKey = "MinigameScoreType";

    private static readonly PerRun<bool> IsHarder = new(() => false);

    /// <summary>Halves the perfect window of the lucky race.</summary>
    public static bool ShouldChangePerfectShiftSize
    {
        get => IsHarder.Value;
        set => IsHarder.Value = value;
    }

    /// <summary>Counts a shift of the race; the counts outlive the program.</summary>
    public static void IncreaseShifts(int gear, Car.ShiftType quality)
    {
        var key = ScoreTypeKey + quality switch
        {
            Car.ShiftType.Perfect => "P",
            Car.ShiftType.Good => "G",
            Car.ShiftType.Bad => "B",
            _ => "O",
        };
        GameEngine.Preferences.SetInt(key, GameEngine.Preferences.GetInt(key) + 1);
    }
}
