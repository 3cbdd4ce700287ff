using System.Globalization;
using Data.Utils;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Reads the cells that many sheets write alike.</summary>
internal static class RowRecords
{
    public static Price GetPrice(this TSVData.Row row, string prefix) => new(
        row.GetInt(prefix + "_cash"),
        row.GetInt(prefix + "_gold"),
        row.GetInt(prefix + "_versus"));

    public static Reward GetReward(this TSVData.Row row, string prefix) => new(
        row.GetInt(prefix + "_cash"),
        row.GetInt(prefix + "_gold"),
        row.GetInt(prefix + "_versus"),
        row.GetInt(prefix + "_xp"));

    /// <summary>A required column read as a whole number; what is no number gives 0.</summary>
    public static int Int(this TSVData.Row row, string key) => DataLoaderUtils.ToInt(row[key]);

    public static float Float(this TSVData.Row row, string key) => DataLoaderUtils.ToFloat(row[key]);

    public static bool Flag(this TSVData.Row row, string key) => row.Int(key) == 1;

    public static int[] IntList(this TSVData.Row row, string key) => DataLoaderUtils.ToIntArray(row[key], ';');

    public static IntRange Range(this TSVData.Row row, string key) => DataLoaderUtils.ToIntRange(row[key], ';');

    /// <summary>A column that must hold a whole number; anything else stops the import.</summary>
    public static int StrictInt(this TSVData.Row row, string key) =>
        DataLoaderUtils.ToNullInt(row[key]) ?? throw new FormatException($"{key} holds no whole number in line {row.Line}: {row[key]}");

    /// <summary>An optional column, or the default where the sheet lacks it.</summary>
    public static int OptionalInt(this TSVData.Row row, string key, int absent, int malformed = 0) =>
        row.TryGetValue(key, out var cell) ? DataLoaderUtils.ToInt(cell, malformed) : absent;

    public static string OptionalText(this TSVData.Row row, string key, string absent = "") =>
        row.TryGetValue(key, out var cell) ? cell : absent;

    /// <summary>Seconds in a cell as milliseconds.</summary>
    public static int Millis(this TSVData.Row row, string key) =>
        (int)Math.Round(row.Float(key) * 1000, MidpointRounding.ToEven);

    /// <summary>The number after a mark such as "Tier ".</summary>
    public static int NumberAfter(this string text, string mark) =>
        DataLoaderUtils.ToInt(text.Replace(mark, "", false, CultureInfo.InvariantCulture));
}
