namespace VortaRun.Simulation;

/// <summary>Grades the shift that a driver would make at an rpm.</summary>
public abstract class ShiftRule
{
    /// <summary>The rule of ordinary races: the gear's own thresholds.</summary>
    public static readonly ShiftRule Race = new RaceRule();

    /// <summary>The rule of the minigame, also that of runs outside any race, with its usual distances.</summary>
    public static readonly ShiftRule DefaultMinigame = Minigame(0.09f, 0.25f);

    /// <summary>The rule of the minigame: the distance from the perfect window, as a part of the dial's 10000 rpm.</summary>
    public static ShiftRule Minigame(float goodShiftDistance, float badShiftDistance) =>
        new MinigameRule(goodShiftDistance * 10000, badShiftDistance * 10000);

    public abstract Car.ShiftType Rate(CarGear gear, FInt rpm);

    private sealed class RaceRule : ShiftRule
    {
        public override Car.ShiftType Rate(CarGear gear, FInt rpm) =>
            rpm < gear.earlyRPM ? Car.ShiftType.VeryEarly
            : rpm < gear.goodRPM ? Car.ShiftType.Early
            : rpm < gear.perfectRPM ? Car.ShiftType.Good
            : rpm < gear.perfectMaxRPM ? Car.ShiftType.Perfect
            : Car.ShiftType.Late;
    }

    private sealed class MinigameRule(float goodDistance, float badDistance) : ShiftRule
    {
        public override Car.ShiftType Rate(CarGear gear, FInt rpm)
        {
            if (rpm >= gear.perfectRPM && rpm < gear.perfectMaxRPM)
            {
                return Car.ShiftType.Perfect;
            }

            var below = (gear.perfectRPM - rpm).ToFloat();
            var above = (rpm - gear.perfectMaxRPM).ToFloat();
            return IsWithin(goodDistance) ? Car.ShiftType.Good
                : IsWithin(badDistance) ? Car.ShiftType.Bad
                : rpm < gear.perfectRPM ? Car.ShiftType.Early
                : Car.ShiftType.Late;

            bool IsWithin(float distance) => (below > 0 && below < distance) || (above > 0 && above < distance);
        }
    }
}
