/*
 * Turns a collection into one text in braces, with the opening, separator and ending taken from
 * one of two fixed layouts. A null collection and an empty one give different texts, so a log
 * tells them apart.
 */
using System.Globalization;

namespace Extensions.Printables;

/// <summary>How a printed collection runs: along the line or one element to a line.</summary>
public enum PrintDir
{
    Horizontal = 0,
    Vertical = 1,
}

/// <summary>Prints collections for log lines.</summary>
public static class PrintableExtensions
{
    private static readonly Options Horizontal = new("{ ", ", ", " }");
    private static readonly Options Vertical = new("{\n  ", ",\n  ", "\n}");

    /// <summary>
    /// Null elements print as "null" because they pass through ToString here; a null from a
    /// caller's own selector becomes an empty text.
    /// </summary>
    public static string ToPrintableString<T>(this IEnumerable<T>? collection, PrintDir direction = PrintDir.Horizontal) =>
        collection.ToPrintableString(element => ToString(element), direction);

    public static string ToPrintableString<T>(
        this IEnumerable<T>? collection, Func<T, object?> selector, PrintDir direction = PrintDir.Horizontal)
    {
        if (collection == null)
        {
            return "<nullCollection>";
        }

        string[] texts = [.. collection.Select(element => Convert.ToString(selector(element), CultureInfo.InvariantCulture)!)];
        Options options = direction == PrintDir.Horizontal ? Horizontal : Vertical;
        // Trimming before the ending drops blanks after the last element: "a" and "b" give "{ a, b
        // }", a single empty text "{ }".
        return texts.Length == 0
            ? "{}"
            : (options.Opening + string.Join(options.Separator, texts)).TrimEnd() + options.Ending;
    }

    public static string ToString(object? element) =>
        element == null ? "null" : Convert.ToString(element, CultureInfo.InvariantCulture)!;

    private sealed record Options(string Opening, string Separator, string Ending);
}
