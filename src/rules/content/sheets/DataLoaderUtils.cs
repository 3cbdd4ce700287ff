using System.Globalization;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace Data.Utils;

/// <summary>Reads the cells of content sheets; a cell that makes no sense gives 0 or the caller's default.</summary>
public static class DataLoaderUtils
{
    private static readonly (string Text, BoolOpType Op)[] BoolOps =
    [
        ("==", BoolOpType.Equal),
        ("!=", BoolOpType.NotEqual),
        (">=", BoolOpType.GreaterEqual),
        ("<=", BoolOpType.LesserEqual),
        (">", BoolOpType.Greater),
        ("<", BoolOpType.Lesser),
    ];

    private static readonly NumberFormatInfo CommaFormat = new() { NumberDecimalSeparator = "," };

    public static bool ToBool(string? cell) => cell == "1";

    public static int ToInt(string? cell, int defaultVal = 0) => ToNullInt(cell) ?? defaultVal;

    public static int? ToNullInt(string? cell) =>
        int.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : null;

    /// <summary>A range "min;max"; a single number leaves the maximum at 0.</summary>
    public static IntRange ToIntRange(string? cell, char separator)
    {
        var numbers = ToIntArray(cell, separator);
        return new IntRange(numbers.ElementAtOrDefault(0), numbers.ElementAtOrDefault(1));
    }

    /// <summary>One digit for each character.</summary>
    public static int[] ToIntArray(string? cell) => [.. (cell ?? "").Select(CharToDigit)];

    public static int[] ToIntArray(string? cell, char separator) =>
        string.IsNullOrEmpty(cell) ? [] : Array.ConvertAll(cell.Split(separator), piece => ToInt(piece));

    public static int CharToDigit(char character) => char.IsAsciiDigit(character) ? character - '0' : 0;

    public static FInt ToFInt(string? cell) => FInt.TryParse(cell, out var value) ? value : FInt.ZeroF;

    public static bool IsFloat(string? cell) => TryParseFloat(cell, out _);

    public static float ToFloat(string? cell) => TryParseFloat(cell, out var value) ? value : 0;

    public static bool IsEmptyOrEqual(string? cell, string equalTo) => string.IsNullOrEmpty(cell) || cell == equalTo;

    /// <summary>Reads the name or the number of a value; anything else is reported and gives the smallest value.</summary>
    public static T ToEnum<T>(string? cell)
        where T : struct, Enum
    {
        if (Enum.TryParse<T>(cell, out var value))
        {
            return value;
        }
        Log.Error($"Couldnt parse {cell} to enum of type {typeof(T).FullName}: no such value");
        return Enum.GetValues<T>()[0];
    }

    /// <summary>Reads a field such as "C:5000 G:20" into a map from key to value.</summary>
    public static Dictionary<string, string> SplitField(string text, char groupSeparator, char valueSeparator)
    {
        var values = new Dictionary<string, string>();
        foreach (var group in text.Split(groupSeparator))
        {
            if (group.Split(valueSeparator) is not [var key, var value])
            {
                continue;
            }
            if (!values.TryAdd(key, value))
            {
                Log.Warning($"Possible error in [{text}]: doubled id");
                values[key] = value;
            }
        }
        return values;
    }

    /// <summary>The comparison operator that the cell begins with, or an empty text.</summary>
    public static string GetBoolOpStringFrom(string cell) =>
        BoolOps.FirstOrDefault(op => cell.StartsWith(op.Text, StringComparison.Ordinal)).Text ?? "";

    public static BoolOpType ToBoolOp(string text, BoolOpType defaultOp)
    {
        var found = Array.FindIndex(BoolOps, op => op.Text == text);
        return found < 0 ? defaultOp : BoolOps[found].Op;
    }

    public static void AddArrayElement<T>(ref T[] array, T element) => AddArrayElement(ref array, element, array.Length);

    /// <summary>Stores an element at a position and grows the array when it is too short.</summary>
    public static void AddArrayElement<T>(ref T[] array, T element, int position)
    {
        if (array == null)
        {
            Log.Error("Trying to assign to null array");
            return;
        }
        if (position < 0)
        {
            Log.Error("Trying to assign to negative position");
            return;
        }
        if (position >= array.Length)
        {
            Array.Resize(ref array, position + 1);
        }
        array[position] = element;
    }

    /// <summary>Sheets come with either decimal sign, so the comma is tried as one before it counts as a separator of thousands.</summary>
    private static bool TryParseFloat(string? cell, out float value) =>
        TryParseFloat(cell, CommaFormat, out value) || TryParseFloat(cell, NumberFormatInfo.InvariantInfo, out value);

    private static bool TryParseFloat(string? cell, NumberFormatInfo format, out float value) =>
        float.TryParse(cell, NumberStyles.Any, format, out value) && (!float.IsInfinity(value) || cell!.Contains("Infinity"));
}
