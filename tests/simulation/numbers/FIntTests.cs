/*
 * Pins the fixed-point arithmetic that the simulation relies on to exact bits, including rounding,
 * overflow and division by zero. Results are compared by raw value, a whole number in which 1 is
 * 262144, so the smallest deviation fails.
 */
namespace VortaRun.Simulation.Tests;

public class FIntTests
{
    /// <summary>
    /// Each row holds a description, the computed number and its raw value. 13 / 10 would be
    /// 340787.2 raw and loses its fraction. Quotients and products round differently below zero:
    /// -13 / 10 gives -340787, where a floor would give -340788, but the tiny product of raw -1 and
    /// 1 is floored to -1 instead of becoming 0.
    /// </summary>
    public static TheoryData<string, FInt, long> Results => new()
    {
        { "13 / 10 is truncated", (FInt)13 / 10, 340787 },
        { "the quarter mile in metres", (FInt)40234 / 100, 105471016 },
        { "a negative quotient is truncated toward zero", (FInt)(-13) / 10, -340787 },
        { "a negative product is floored", new FInt(-1) * new FInt(1), -1 },
        { "a product that does not fit wraps", (FInt)int.MaxValue * int.MaxValue, unchecked((long)int.MaxValue * int.MaxValue << 36) >> 18 },
        { "a quotient by zero is zero", (FInt)5 / 0, 0 },
        { "a remainder by zero is the dividend", (FInt)5 % 0, 5 * FInt.One },
        { "a remainder has the dividend's sign", (FInt)(-7) % 3, -1 * FInt.One },
        { "the lowest number divided by the smallest negative", new FInt(long.MinValue) % new FInt(-1), 0 },
        { "ties go to the even number: up", FInt.Create(1.5 / 262144), 2 },
        { "ties go to the even number: down", FInt.Create(0.5 / 262144), 0 },
        { "ties go to the even number: negative", FInt.Create(-2.5 / 262144), -2 },
        { "parts", FInt.FromParts(3, 250), 3 * FInt.One + FInt.One / 4 },
        { "text", FInt.Parse("0.1"), 26214 },
        { "text with an exponent and blanks", FInt.Parse(" 1e2 "), 100 * FInt.One },
        { "no number", FInt.Parse("abc"), 0 },
        { "degrees to radians", MathFInt.Deg2Rad, 4575 },
        { "radians to degrees", MathFInt.Rad2Deg, 15019738 },
        { "progress is limited", MathFInt.Lerp(0, 10, FInt.Create(1.5)), 10 * FInt.One },
        { "no span", MathFInt.ClampedILerp(4, 4, 4), 0 },
        { "sine of 90", MathFInt.Sin(90), 262144 },
        { "sine of 270", MathFInt.Sin(270), -262144 },
        { "sine of 180", MathFInt.Sin(180), 0 },
        { "sine of 450", MathFInt.Sin(450), 262144 },
        { "sine of a quarter degree", MathFInt.Sin(FInt.Create(0.25)), 1143 },
        { "a negative angle mirrors", MathFInt.Sin(-30) + MathFInt.Sin(30), 0 },
    };

    /// <summary>
    /// Fails with the description and the raw value found, since the bare numbers would not tell
    /// which rule broke.
    /// </summary>
    [Theory]
    [MemberData(nameof(Results))]
    public void Computes_the_same_bits_everywhere(string what, FInt result, long rawValue) =>
        Assert.True(rawValue == result.RawValue, $"{what}: {result.RawValue}");

    /// <summary>
    /// Raw 1 is 1 / 262144, which takes 18 decimals to write out. The two extremes show that
    /// printing does not go through a double, which could not hold all these digits.
    /// </summary>
    [Theory]
    [InlineData(262144, "1")]
    [InlineData(-131072, "-0.5")]
    [InlineData(1, "0.000003814697265625")]
    [InlineData(long.MinValue, "-35184372088832")]
    [InlineData(long.MaxValue, "35184372088831.999996185302734375")]
    public void Prints_the_exact_value(long rawValue, string text) => Assert.Equal(text, new FInt(rawValue).ToString());

    /// <summary>
    /// A cast would cut -0.25 to 0; the floor is -1. Above zero both agree, so 2.99999 gives 2.
    /// </summary>
    [Fact]
    public void The_whole_part_is_the_floor() => Assert.Equal((-1, 2), (FInt.Create(-0.25).ToInt(), FInt.Create(2.99999).ToInt()));

    [Fact]
    public void The_table_holds_the_true_sines()
    {
        // The generator returns text, so it is split into numbers and compared with the stored
        // table. A change to either side alone fails here.
        var listed = MathFInt.GenerateSinLookupTable().Split([',', '\n', ' '], StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(MathFInt.sinLookupTable, listed.Select(int.Parse));
    }
}
