using System.Globalization;

namespace VortaRun.Rules;

/// <summary>Dates of offers as the saved game has them: in ticks, or 0 for none.</summary>
internal static class OfferDate
{
    public const string None = "0";

    public static string Write(DateTime date) => date.Ticks.ToString(CultureInfo.InvariantCulture);

    public static DateTime? Read(string? ticks) =>
        long.TryParse(ticks, NumberStyles.None, CultureInfo.InvariantCulture, out var count) && count > 0 && count <= DateTime.MaxValue.Ticks
            ? new DateTime(count)
            : null;
}
