/*
 * Describes a car's gears as speed ranges with thresholds, from which the rpm limits for grading
 * shifts are derived. Each row stores its thresholds as speeds, and GetRPM maps them linearly onto
 * the row's rpm range. CarGear reads the results once when an engine is built, so later edits to a
 * row don't reach a running engine.
 */
using System.Globalization;

namespace VortaRun.Simulation;

/// <summary>A car's gear table; row 0 is the launch gear.</summary>
public sealed class EngineProfile
{
    /// <summary>The lowest level of the engine upgrade that this table is for.</summary>
    public int upgradeLevel;

    public GearData[] gearData =
    [
        new(0, 0, 29),
        new(1, 0, 29),
        new(2, 0, 45),
        new(3, 0, 68),
        new(4, 0, 93),
        new(5, 0, 120),
    ];

    public int GearCount => gearData.Length;

    /// <summary>A usual gear table, for benches and trials without a content package, from each gear's top speed in mph.</summary>
    public static EngineProfile ForTopSpeeds(params int[] topSpeeds)
    {
        // A gear begins at half the top speed of the one before: 50 is half of the 100 that turns
        // mph into hundredths. For 60 and 100 mph the second gear runs from 3000 to 10000.
        var gears = topSpeeds.Select((speed, index) => UsualGear(index + 1, index == 0 ? 0 : topSpeeds[index - 1] * 50, speed * 100));
        // The launch row borrows the first gear's range, so there is one row more than there are
        // speeds. At least one speed is needed, since an empty list fails at topSpeeds[0].
        return new EngineProfile { gearData = [UsualGear(0, 0, topSpeeds[0] * 100), .. gears] };
    }

    private static GearData UsualGear(int gear, int minSpeed, int maxSpeed) => new(gear, minSpeed, maxSpeed)
    {
        earlySpeed = minSpeed + (maxSpeed - minSpeed) * 300 / 1000,
        goodSpeed = minSpeed + (maxSpeed - minSpeed) * 749 / 1000,
        perfectSpeed = minSpeed + (maxSpeed - minSpeed) * 750 / 1000,
        overSpeed = minSpeed + (maxSpeed - minSpeed) * 820 / 1000,
        minRPM = 1000,
        maxRPM = 8000,
    };

    public override string ToString() => $"[EngineProfile: gearData={string.Join<GearData>(", ", gearData)}]";

    /// <summary>One gear: its speeds in hundredths of a mile per hour and the rpm at their ends.</summary>
    public sealed class GearData
    {
        public int gear;
        public int minSpeed;
        public int earlySpeed;
        public int goodSpeed;
        public int perfectSpeed;
        public int overSpeed;
        public int maxSpeed;
        public int minRPM;
        public int maxRPM;

        public GearData()
        {
        }

        public GearData(int gear, int minSpeed, int maxSpeed)
        {
            this.gear = gear;
            this.minSpeed = minSpeed;
            this.maxSpeed = maxSpeed;
        }

        /// <summary>
        /// Copies plain numbers, so changes to the copy leave the other row alone.
        /// </summary>
        public GearData(GearData other)
        {
            gear = other.gear;
            minSpeed = other.minSpeed;
            earlySpeed = other.earlySpeed;
            goodSpeed = other.goodSpeed;
            perfectSpeed = other.perfectSpeed;
            overSpeed = other.overSpeed;
            maxSpeed = other.maxSpeed;
            minRPM = other.minRPM;
            maxRPM = other.maxRPM;
        }

        public int EarlyRPM => GetRPM(earlySpeed);
        public int GoodRPM => GetRPM(goodSpeed);
        public int PerfectRPM => GetRPM(perfectSpeed);
        public int OverRPM => GetRPM(overSpeed);

        /// <summary>
        /// A speed outside the gear gives minRPM or maxRPM. The fraction is cut off: 4920 in a gear
        /// of 0 to 6000 and 1000 to 8000 rpm gives 6739, not 6740, since 0.82 has no exact FInt.
        /// </summary>
        public int GetRPM(int speed) =>
            MathFInt.Lerp(minRPM, maxRPM, MathFInt.ClampedILerp(speed, minSpeed, maxSpeed)).ToInt();

        public override string ToString() => string.Create(
            CultureInfo.InvariantCulture,
            $"[GearData: gear={gear}, minSpeed={minSpeed}, earlySpeed={earlySpeed}, goodSpeed={goodSpeed}, " +
            $"perfectSpeed={perfectSpeed}, overSpeed={overSpeed}, maxSpeed={maxSpeed}, minRPM={minRPM}, maxRPM={maxRPM}]");
    }
}
