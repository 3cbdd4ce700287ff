/*
 * Turns the service's leaderboard entries and statistic periods into the types that the plugin
 * hands out. The two paths treat bad input differently: unreadable board JSON throws out of
 * JsonMapper, while the statistic readers check each property and fall back to null or a default.
 */
using System.Globalization;
using System.Text.Json;
using ZLT.Json;

namespace ZLT.PlayFabPhotonPlugin;

// Reads the records of the backend's own service.
public static partial class PlayFabHelper
{
    /// <summary>Reads the rows of a board from a JSON array.</summary>
    public static List<UserLeaderboardData> PlayerLeaderboardEntryJsonToUserLeaderboardDataList(string data) =>
        ToPlayerLeaderboardDataList(JsonMapper.ToObject<List<PlayerLeaderboardEntry>>(data) ?? []);

    /// <summary>
    /// Keeps the order of the entries and takes Position over as it is.
    /// </summary>
    public static List<UserLeaderboardData> ToPlayerLeaderboardDataList(List<PlayerLeaderboardEntry> entries) =>
        entries.ConvertAll(entry => new UserLeaderboardData
        {
            playFabId = entry.PlayFabId,
            displayName = entry.DisplayName,
            value = entry.StatValue,
            position = entry.Position,
        });

    /// <summary>Reads the periods of a statistic; what is missing or makes no sense stays empty.</summary>
    public static PlayerStatisticVersion[] JsonObjectToPlayerStatisticVersion(JsonElement json) =>
        json.TryGetProperty("StatisticVersions", out var versions) && versions.ValueKind == JsonValueKind.Array
            ? [.. versions.EnumerateArray().Where(version => version.ValueKind == JsonValueKind.Object).Select(ReadVersion)]
            : [];

    /// <summary>
    /// The kind is checked first because TryGetUInt32 throws on anything but a number; -1, 1.5 or
    /// 4294967296 become 0. ActivationTime can't be null, so a missing one becomes the default
    /// DateTime, while the other dates stay null.
    /// </summary>
    private static PlayerStatisticVersion ReadVersion(JsonElement version) => new()
    {
        StatisticName = ReadText(version, "StatisticName"),
        Version = version.TryGetProperty("Version", out var number) && number.ValueKind == JsonValueKind.Number
            && number.TryGetUInt32(out var value) ? value : 0,
        ActivationTime = ReadDate(version, "ActivationTime") ?? default,
        ScheduledActivationTime = ReadDate(version, "ScheduledActivationTime"),
        ScheduledDeactivationTime = ReadDate(version, "ScheduledDeactivationTime"),
        DeactivationTime = ReadDate(version, "DeactivationTime"),
    };

    /// <summary>
    /// The record must be a JSON object, as TryGetProperty throws on other kinds; that is why
    /// arrays are filtered before ReadVersion.
    /// </summary>
    private static string? ReadText(JsonElement record, string name) =>
        record.TryGetProperty(name, out var value) && value.ValueKind == JsonValueKind.String ? value.GetString() : null;

    /// <summary>
    /// Gives UTC: 12:00+02:00 becomes 10:00, and a time without an offset counts as UTC already. A
    /// null text fails to parse and gives null.
    /// </summary>
    private static DateTime? ReadDate(JsonElement record, string name) => DateTime.TryParse(
        ReadText(record, name),
        CultureInfo.InvariantCulture,
        DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
        out var date) ? date : null;
}
