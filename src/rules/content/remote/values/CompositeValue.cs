using System.Globalization;

namespace VortaRun.Rules;

/// <summary>Reads remote values that hold several parts joined by ";".</summary>
internal static class CompositeValue
{
    public static string[] Split(string text) => text.Split(';');

    /// <summary>All parts as whole numbers; none when there are too few or one of them is no number.</summary>
    public static int[]? ReadNumbers(string text, int fewest)
    {
        var parts = Split(text);
        return parts.Length >= fewest && parts.All(part => TryNumber(part, out _)) ? [.. parts.Select(ToNumber)] : null;
    }

    /// <summary>All parts as fractions; none when there are too few or one of them is no number.</summary>
    public static float[]? ReadFractions(string text, int fewest)
    {
        var parts = Split(text);
        return parts.Length >= fewest && parts.All(part => TryFraction(part, out _)) ? [.. parts.Select(ToFraction)] : null;
    }

    public static bool TryNumber(string part, out int number) =>
        int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    private static int ToNumber(string part) => int.Parse(part, NumberStyles.Integer, CultureInfo.InvariantCulture);

    private static float ToFraction(string part) => float.Parse(part, CultureInfo.InvariantCulture);

    private static bool TryFraction(string part, out float fraction) =>
        float.TryParse(part, CultureInfo.InvariantCulture, out fraction) && float.IsFinite(fraction);
}
