/*
 * Translates the device's language into the id that LocalizationManager looks up in the settings.
 * A language that is not in the map gives the caller's default.
 */
using VortaRun.Services;

namespace ZLT.Localization;

/// <summary>Knows the game's name of each language that a device may speak.</summary>
public static class LocalizationUtils
{
    /// <summary>
    /// The ids must equal those in the settings, so Japanese is "jp" although its file is "ja.tsv".
    /// An id here doesn't mean that the game has the language: "es" or "xx" goes to SwitchTo, which
    /// falls back to the default when the settings lack it.
    /// </summary>
    private static readonly Dictionary<SystemLanguage, string> langToIdMap = new()
    {
        [SystemLanguage.English] = "en",
        [SystemLanguage.Polish] = "pl",
        [SystemLanguage.German] = "de",
        [SystemLanguage.Danish] = "dk",
        [SystemLanguage.Spanish] = "es",
        [SystemLanguage.French] = "fr",
        [SystemLanguage.Hungarian] = "hu",
        [SystemLanguage.Indonesian] = "id",
        [SystemLanguage.Italian] = "it",
        [SystemLanguage.Japanese] = "jp",
        [SystemLanguage.Korean] = "ko",
        [SystemLanguage.Dutch] = "nl",
        [SystemLanguage.Portuguese] = "pt",
        [SystemLanguage.Thai] = "th",
        [SystemLanguage.Turkish] = "tr",
        [SystemLanguage.Chinese] = "zh",
        [SystemLanguage.ChineseSimplified] = "zhs",
        [SystemLanguage.ChineseTraditional] = "zht",
        [SystemLanguage.Arabic] = "ar",
        [SystemLanguage.Faroese] = "fa",
        [SystemLanguage.Unknown] = "xx",
    };

    public static string GetSystemLanguageId(string defaultLanguageId) =>
        langToIdMap.GetValueOrDefault(Hosted.Device.Language, defaultLanguageId);
}
