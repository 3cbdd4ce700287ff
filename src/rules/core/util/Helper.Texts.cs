/*
 * Packs numbers, flags and string-keyed maps into plain texts and reads them back. The writers
 * escape nothing, so the separator must not occur inside a key or value, or the pairs shift when
 * read. The delimited array parser throws on a malformed number, whereas the nullable parsers
 * answer null.
 */
using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Game.Core;

/// <summary>Small functions used everywhere: lists and maps packed into texts, and arithmetic.</summary>
public static partial class Helper
{
    public static string IntArrayToString(int[] numbers, char separator) => string.Join(separator, numbers);

    /// <summary>
    /// Needs at least one number: an empty text still splits into one empty piece, on which
    /// int.Parse throws.
    /// </summary>
    public static int[] ParseStringToIntArray(string text, char delimiter) =>
        [.. text.Split(delimiter).Select(piece => int.Parse(piece, CultureInfo.InvariantCulture))];

    /// <summary>One number for each digit of the text.</summary>
    public static int[] ParseStringToIntArray(string text) => [.. text.Select(digit => digit - '0')];

    public static string BoolArrayToString(bool[] flags) => string.Concat(flags.Select(flag => flag.ToBitString()));

    /// <summary>
    /// Any character but '1' counts as false, so "1x0" gives true, false, false.
    /// </summary>
    public static bool[] ParseStringToBoolArray(string text) => [.. text.Select(flag => flag == '1')];

    public static string DictionaryToString<T>(IReadOnlyDictionary<string, T> map, char separator) => string.Join(
        separator,
        map.Select(entry => FormattableString.Invariant($"{entry.Key}{separator}{entry.Value}")));

    /// <summary>Reads key, value, key, value and so on; the first value of a repeated key stays.</summary>
    public static Dictionary<string, string> ParseStringToDictionary(string? text, char delimiter)
    {
        var map = new Dictionary<string, string>();
        var pieces = string.IsNullOrEmpty(text) ? [] : text.Split(delimiter);
        // Requiring i + 1 to be in bounds drops a last key without a value: "a,1,b" split at ','
        // gives only a = 1.
        for (var i = 0; i + 1 < pieces.Length; i += 2)
        {
            if (!map.TryAdd(pieces[i], pieces[i + 1]))
            {
                Log.Warning("Duplicate key: " + pieces[i]);
            }
        }

        return map;
    }

    public static string PrintDictionary<T>(IReadOnlyDictionary<string, T>? map) => map == null
        ? ""
        : string.Concat(map.Select(entry => FormattableString.Invariant($"{entry.Key} => {entry.Value}\n")));

    /// <summary>
    /// Null, malformed text and numbers beyond the int range all give null.
    /// </summary>
    public static int? ParseNullableInt(string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;

    public static int? ParseNullableInt(char digit) => char.IsAsciiDigit(digit) ? digit - '0' : null;
}
