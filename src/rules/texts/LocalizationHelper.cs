using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>Knows the text ids of the game's own things.</summary>
public static class LocalizationHelper
{
    private const string English = "en";

    public static string GetSubPartTypeId(SubPartType type) => $"subparts_type_{Math.Clamp((int)type - 1, 0, 4)}";

    public static string GetSubPartTypeName(SubPartType type) => LocalizationManager.GetText(GetSubPartTypeId(type));

    public static string GetSubPartRarityId(SubPartRarity rarity) => $"subparts_rarity_{Math.Clamp((int)rarity - 1, 0, 5)}";

    public static string GetSubPartRarityName(SubPartRarity rarity) => LocalizationManager.GetText(GetSubPartRarityId(rarity));

    public static string GetEventNameId(string eventId) => GameEventKind.Of(eventId).NameId;

    /// <summary>The short title on the map.</summary>
    public static string GetEventNameOnPin(string eventId) => GameEventKind.Of(eventId).TitleId;

    public static string GetEventDescId(string eventId) => GameEventKind.Of(eventId).DescriptionId;

    /// <summary>"1st", "2nd" and so on; other languages have one form for all places.</summary>
    public static string GetOrdinalString(int number) =>
        LocalizationManager.CurrentLangId == English ? FormatHelper.IntToOrdinal(number) : LocalizationManager.GetText("ladder_place", $"{number}");

    /// <summary>How long something still takes: a clock for today, days and hours beyond that.</summary>
    public static string FormatWait(float seconds)
    {
        var time = TimeSpan.FromSeconds((int)seconds);
        return time.Days > 0
            ? LocalizationManager.GetText("time_days_hours", $"{time.Days}", $"{time.Hours}")
            : FormatHelper.FormatSeconds(seconds);
    }
}
