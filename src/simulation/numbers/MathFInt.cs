/*
 * Supplies clamping, interpolation and a table-based sine in FInt, so that results don't hang on a
 * machine's floating point. ClampedILerp turns a value into its share of a range and Lerp turns a
 * share back into a value; the engine chains them for rpm, pull and fading. Sin folds an angle
 * into the first quarter circle, reads two neighbouring table entries and restores the sign.
 * Static fields are initialized from top to bottom, so a field must stay below those it is
 * computed from.
 */
using System.Collections.Immutable;
using System.Globalization;

namespace VortaRun.Simulation;

/// <summary>The few functions that the race needs beyond arithmetic: sine, interpolation and clamping.</summary>
public static class MathFInt
{
    public static readonly FInt PI = new(823550);
    public static readonly FInt degreesInCircle = 360;
    public static readonly FInt degreesInCircleQuarter = 90;
    public static readonly FInt Deg2Rad = PI * 2 / degreesInCircle;
    public static readonly FInt Rad2Deg = degreesInCircle / (PI * 2);

    /// <summary>Sine of every half degree from 0 to 90, as raw values: written out, since machines differ in sines.</summary>
    public static readonly ImmutableArray<int> sinLookupTable =
    [
        0, 2288, 4575, 6862, 9149, 11435, 13720, 16004, 18286, 20568, 22847, 25125,
        27402, 29676, 31947, 34217, 36483, 38747, 41008, 43266, 45521, 47772, 50019, 52263,
        54503, 56738, 58970, 61196, 63418, 65636, 67848, 70055, 72257, 74453, 76643, 78828,
        81007, 83180, 85346, 87505, 89659, 91805, 93944, 96076, 98201, 100318, 102428, 104530,
        106624, 108709, 110787, 112856, 114916, 116968, 119011, 121045, 123069, 125084, 127090, 129086,
        131072, 133048, 135014, 136970, 138915, 140850, 142774, 144687, 146589, 148480, 150360, 152228,
        154084, 155929, 157762, 159583, 161392, 163188, 164973, 166744, 168503, 170249, 171982, 173702,
        175409, 177102, 178782, 180448, 182101, 183739, 185364, 186974, 188571, 190153, 191720, 193273,
        194811, 196334, 197843, 199336, 200814, 202277, 203724, 205156, 206572, 207973, 209358, 210726,
        212079, 213415, 214736, 216040, 217327, 218598, 219852, 221090, 222311, 223515, 224701, 225871,
        227023, 228159, 229276, 230377, 231459, 232525, 233572, 234602, 235613, 236607, 237583, 238541,
        239480, 240402, 241305, 242189, 243056, 243903, 244733, 245543, 246335, 247108, 247862, 248597,
        249314, 250011, 250690, 251349, 251989, 252610, 253212, 253794, 254357, 254901, 255425, 255930,
        256416, 256881, 257328, 257754, 258161, 258549, 258917, 259265, 259593, 259901, 260190, 260459,
        260708, 260937, 261146, 261336, 261505, 261655, 261785, 261894, 261984, 262054, 262104, 262134,
        262144,
    ];

    /// <summary>
    /// The table's 181 entries make this 180, the number of half degrees in a quarter circle.
    /// </summary>
    private static readonly FInt sinlookupTableMaxIndex = sinLookupTable.Length - 1;

    public static FInt Clamp(FInt val, FInt min, FInt max) => val < min ? min : val > max ? max : val;

    public static FInt Clamp01(FInt val) => Clamp(val, FInt.ZeroF, FInt.OneF);

    /// <summary>Interpolates with the progress limited to 0..1.</summary>
    public static FInt Lerp(FInt from, FInt to, FInt progress) => from + (to - from) * Clamp01(progress);

    /// <summary>
    /// Not limited: a value outside the range gives a share below 0 or above 1. Equal ends give 0,
    /// because FInt division by 0 does.
    /// </summary>
    public static FInt ILerp(FInt val, FInt from, FInt to) => (val - from) / (to - from);

    /// <summary>
    /// 30 in a range of 0 to 60 gives 0.5. An empty range gives 0, so a Lerp fed with it stays at
    /// its start.
    /// </summary>
    public static FInt ClampedILerp(FInt val, FInt min, FInt max) =>
        max == min ? FInt.ZeroF : (Clamp(val, min, max) - min) / (max - min);

    /// <summary>Sine of an angle in degrees, read from the table and interpolated between its half degrees.</summary>
    public static FInt Sin(FInt deg)
    {
        var negative = deg < 0;
        // The sign is taken off first because % keeps it, and a negative remainder would give a
        // negative table index. It returns at the end, as sin(-x) = -sin(x).
        var angle = (negative ? deg.Inverse : deg) % degreesInCircle;
        var quadrant = (angle / degreesInCircleQuarter).IntValue;
        var inQuadrant = angle % degreesInCircleQuarter / degreesInCircleQuarter;
        // In the second and fourth quarters the sine runs back through the table: 120 degrees is
        // 30 into its quarter and is read at 60.
        if (quadrant is 1 or 3)
        {
            inQuadrant = 1 - inQuadrant;
        }

        var place = inQuadrant * sinlookupTableMaxIndex;
        var index = place.IntValue;
        var sine = new FInt(sinLookupTable[index]);
        var rest = place - index;
        // At 90 and 270 degrees the index is the last one and has no neighbour to interpolate
        // with.
        if (rest > 0 && index < sinLookupTable.Length - 1)
        {
            sine = Lerp(sine, new FInt(sinLookupTable[index + 1]), rest);
        }

        // The third and fourth quarters are negative, and a negative angle flips that again. For
        // 210 degrees the place is just under 60, since 30/90 is truncated, so the raw result is
        // -131071, one step short of -0.5.
        return negative != (quadrant is 2 or 3) ? sine.Inverse : sine;
    }

    /// <summary>Lists the table's values as source text, ten to a line.</summary>
    public static string GenerateSinLookupTable()
    {
        // Takes just the length from the existing table; the values are computed anew.
        var lines = Enumerable.Range(0, sinLookupTable.Length).Select(SineOfHalfDegrees).Chunk(10);
        return string.Join(",\n", lines.Select(line => string.Join(", ", line)));
    }

    private static string SineOfHalfDegrees(int halfDegrees)
    {
#pragma warning disable RS0030 // this is where the table comes from
        // Dividing by 360 instead of 180 accounts for the half degrees: 60 stands for 30 degrees
        // and gives 131072, the raw value of 0.5.
        var sine = Math.Sin(halfDegrees * Math.PI / 360);
#pragma warning restore RS0030
        return FInt.Create(sine).RawValue.ToString(CultureInfo.InvariantCulture);
    }
}
