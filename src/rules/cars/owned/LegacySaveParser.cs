using System.Globalization;

namespace VortaRun.Rules;

/// <summary>Reads owned cars that were saved as one line of fields, before neons and sub parts existed.</summary>
public static class LegacySaveParser
{
    public const char SaveSeparator = ';';
    public const char UpgradeSaveSeparator = ',';
    public const char UpgradeSecSaveSeparator = '.';

    public static CarSave? ParseCarSave(string? text)
    {
        if (string.IsNullOrEmpty(text))
        {
            return null;
        }

        // Field 2 fell out of use before this reader was written.
        var fields = text.Split(SaveSeparator);
        var deliveryTicks = ParseTicks(fields[5]);
        return new CarSave
        {
            version = ParseNumber(fields[0]),
            id = fields[1],
            currentColor = ParseNumber(fields[3]),
            upgrades = GetUpgradeStatuses(fields[4]),
            deliveryTicks = deliveryTicks == 0 ? null : deliveryTicks,
            currentDecal = fields[6],
            ownedDecals = ParseIds(fields[7]),
            currentDecalColor = ParseNumber(fields[8]),
            ownedPartGroups = ParseIds(fields[9]),
            currentPartGroup = fields[10],
            bestTimes = fields[11] == "" ? null : fields[11],
        };
    }

    /// <summary>Reads pairs of a kind's number and its owned level, fitted level and end of delivery.</summary>
    public static List<CarSave.Upgrade> GetUpgradeStatuses(string text) =>
        text == "" ? [] : [.. text.Split(UpgradeSaveSeparator).Chunk(2).Select(pair => ParseUpgrade(pair[0], pair[1]))];

    private static CarSave.Upgrade ParseUpgrade(string type, string status)
    {
        var values = status.Split(UpgradeSecSaveSeparator);
        return new CarSave.Upgrade
        {
            type = ParseNumber(type),
            unlockedLevel = ParseNumber(values[0]),
            usedLevel = ParseNumber(values[1]),
            deliveryTicks = ParseTicks(values[2]),
        };
    }

    private static List<string> ParseIds(string text) => text == "" ? [] : [.. text.Split(UpgradeSaveSeparator)];

    private static int ParseNumber(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    private static long ParseTicks(string text) => long.Parse(text, CultureInfo.InvariantCulture);
}
