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

    public static string GetEventNameId(string? eventId) =>
        eventId == "perfect_shifts" ? "perfect_shifts_title_xd" : GetEventNameOnPin(eventId);

    /// <summary>The short title on the map.</summary>
    public static string GetEventNameOnPin(string? eventId) => GetEventTexts(eventId).Title;

    public static string GetEventDescId(string? eventId) => GetEventTexts(eventId).Description;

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

    private static (string Title, string Description) GetEventTexts(string? eventId) => eventId switch
    {
        "subparts" => ("liveops_rarity_title", "liveops_rarity_description"),
        "parts" => ("liveops_tuning_title", "liveops_tuning_description"),
        "snow" => ("liveops_snow_title", "liveops_snow_text"),
        "rain" => ("liveops_rain_title", "liveops_rain_text"),
        "perfect_shifts" => ("perfect_shifts_title", "perfect_shifts_description"),
        "premium_car" => ("liveops_premium_title", "liveops_premium_description"),
        "tier_1" or "tier_2" or "tier_3" or "tier_4" or "tier_5" => ("liveops_xtier_title", "liveops_xtier_description"),
        _ => ("liveops_alltier_title", "liveops_alltier_description"),
    };
}
