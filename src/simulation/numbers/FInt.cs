/*
 * Provides the number type on which the simulation's arithmetic rests. A value is stored as a long
 * that counts steps of 1/262144, so sums work on the raw values directly, while products and
 * quotients need a shift to keep the scale. Operators use integer arithmetic alone; floating point
 * comes in with Create, Sqrt, parsing and the conversions to double and float. Division goes
 * through Quotient, which gives a result for each divisor, 0 included.
 */
using System.Globalization;

namespace VortaRun.Simulation;

/// <summary>A signed fixed-point number with 18 fraction bits: every machine computes the same race with it.</summary>
/// <remarks>
/// Products and left shifts keep the low 64 bits, quotients are truncated toward zero and nothing ever fails.
/// A whole number on either side of an operator is converted first.
/// </remarks>
public readonly struct FInt(long rawValue) : IEquatable<FInt>, IComparable<FInt>
{
    public const int SHIFT_AMOUNT = 18;
    public const long One = 1L << SHIFT_AMOUNT;
    public const int OneI = (int)One;
    /// <summary>
    /// Half of the smallest step, 1/262144.
    /// </summary>
    public const double Epsilon = 1.9073486328125e-06;

    public static readonly FInt OneF = new(One);
    public static readonly FInt ZeroF = new(0);

    private const long FractionMask = One - 1;
    /// <summary>
    /// The division is exact, so a fraction times this gives its 18 decimal digits without
    /// rounding.
    /// </summary>
    private const long FractionDigitsOfOneBit = 3_814_697_265_625; // 10^18 / 2^18

    public long RawValue { get; } = rawValue;

    /// <summary>
    /// The shift rounds down, not toward zero: -0.5 becomes -1.
    /// </summary>
    public int IntValue => (int)(RawValue >> SHIFT_AMOUNT);

    /// <summary>The negated number, not the reciprocal.</summary>
    public FInt Inverse => new(-RawValue);

    /// <summary>
    /// With UseMultiple the value is a whole number, without it a raw value: 5 means either 5 or
    /// 5/262144.
    /// </summary>
    public static FInt Create(long value, bool UseMultiple) => new(UseMultiple ? value * One : value);

    public static FInt Create(double value) => new((long)Math.Round(value * One, MidpointRounding.ToEven));

    /// <summary>Puts a number together from its whole part and thousandths.</summary>
    public static FInt FromParts(int PreDecimal, int PostDecimal) =>
        PostDecimal == 0 ? PreDecimal : PreDecimal + Create((double)PostDecimal) / 1000;

    public static implicit operator FInt(int value) => new((long)value << SHIFT_AMOUNT);
    public static explicit operator FInt(long value) => new(value << SHIFT_AMOUNT);
    public static explicit operator FInt(ulong value) => new((long)(value << SHIFT_AMOUNT));
    public static explicit operator int(FInt value) => value.IntValue;

    public static FInt operator +(FInt a, FInt b) => new(a.RawValue + b.RawValue);
    public static FInt operator -(FInt a, FInt b) => new(a.RawValue - b.RawValue);
    /// <summary>
    /// The raw product carries 36 fraction bits, and the shift takes it back to 18, rounding down.
    /// The result holds while its size stays below 2^27, about 134 million; beyond that the upper
    /// bits are lost.
    /// </summary>
    public static FInt operator *(FInt a, FInt b) => new((a.RawValue * b.RawValue) >> SHIFT_AMOUNT);
    /// <summary>
    /// The dividend is shifted first to keep 18 fraction bits in the quotient, so it too must stay
    /// below 2^27 in size.
    /// </summary>
    public static FInt operator /(FInt a, FInt b) => new(Quotient(a.RawValue << SHIFT_AMOUNT, b.RawValue));
    /// <summary>
    /// The remainder takes the sign of the dividend: -370 % 360 is -10. A divisor of 0 returns the
    /// dividend.
    /// </summary>
    public static FInt operator %(FInt a, FInt b) =>
        new(a.RawValue - Quotient(a.RawValue, b.RawValue) * b.RawValue);
    public static FInt operator <<(FInt a, int bits) => new(a.RawValue << bits);
    public static FInt operator >>(FInt a, int bits) => new(a.RawValue >> bits);

    public static bool operator ==(FInt a, FInt b) => a.RawValue == b.RawValue;
    public static bool operator !=(FInt a, FInt b) => a.RawValue != b.RawValue;
    public static bool operator <(FInt a, FInt b) => a.RawValue < b.RawValue;
    public static bool operator <=(FInt a, FInt b) => a.RawValue <= b.RawValue;
    public static bool operator >(FInt a, FInt b) => a.RawValue > b.RawValue;
    public static bool operator >=(FInt a, FInt b) => a.RawValue >= b.RawValue;

    public bool Equals(FInt other) => RawValue == other.RawValue;
    public override bool Equals(object? obj) => obj is FInt other && Equals(other);
    public override int GetHashCode() => (int)RawValue ^ (int)(RawValue >> 32);
    public int CompareTo(FInt other) => RawValue.CompareTo(other.RawValue);

    public int ToInt() => IntValue;
    public double ToDouble() => RawValue * (1.0 / One);
    public float ToFloat() => (float)ToDouble();

    /// <summary>The published fast inverse square root with one Newton step, times the number.</summary>
    public static FInt Sqrt(FInt num)
    {
        // Halving the float's bits roughly halves its exponent, which gives a first guess at 1 /
        // sqrt(num).
        var guess = BitConverter.Int32BitsToSingle(0x5F3759DF - (BitConverter.SingleToInt32Bits(num.ToFloat()) >> 1));
        var y = Create(guess);
        var half = Create(0.5) * num;
        // The Newton step refines the guess, and the last factor turns the inverse root into the
        // root; it also makes the result 0 for 0. Each product truncates, so reordering the
        // factors can change the result.
        return (Create(1.5) - y * half * y) * y * num;
    }

    /// <summary>
    /// Unreadable text gives 0, just as "0" does; use TryParse where the difference matters.
    /// </summary>
    public static FInt Parse(string text) => TryParse(text, out var value) ? value : ZeroF;

    public static bool TryParse(string? text, out FInt value)
    {
        // The style also takes group separators, exponents and parentheses: "1,500" is 1500 and
        // "(5)" is -5. Null gives false.
        var parsed = double.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out var number);
        value = parsed ? Create(number) : ZeroF;
        return parsed;
    }

    /// <summary>The exact decimal value, without trailing zeros.</summary>
    public override string ToString()
    {
        var sign = RawValue < 0 ? "-" : "";
        // The lowest long has no positive counterpart; its negation wraps to itself, and the cast
        // then reads it as 2^63, the right magnitude.
        var magnitude = RawValue < 0 ? (ulong)-RawValue : (ulong)RawValue;
        var whole = (magnitude >> SHIFT_AMOUNT).ToString(CultureInfo.InvariantCulture);
        // A raw value of 1 gives 3814697265625, which D18 pads with zeros to 0.000003814697265625.
        var fraction = (long)(magnitude & FractionMask) * FractionDigitsOfOneBit;
        return fraction == 0
            ? sign + whole
            : sign + whole + "." + fraction.ToString("D18", CultureInfo.InvariantCulture).TrimEnd('0');
    }

    public string ToRoundedString(int places) =>
        (RawValue / (decimal)One).ToString("f" + places.ToString(CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);

    public string ToBinaryString() => RawValue.ToString("b64", CultureInfo.InvariantCulture);

    /// <summary>
    /// A divisor of 0 yields 0 instead of an exception, so a ratio over an empty range counts as 0.
    /// </summary>
    private static long Quotient(long dividend, long divisor) => divisor switch
    {
        0 => 0,
        -1 => -dividend, // the one quotient that overflows is computed with -1
        _ => dividend / divisor,
    };
}
