/*
 * Answers questions about the machine from values taken once from the assembly, the runtime and
 * the current culture, which can be replaced afterwards. Language and the locale class both follow
 * Locale, so setting that one property changes all three together.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace VortaRun.Services;

/// <summary>Answers for the desktop machine; what it cannot do becomes a text to copy, or nothing.</summary>
public sealed class DeviceStandIn(ServiceEnvironment environment) : StandIn(environment), IDevice
{
    private const string LocaleClass = "com.morvenco.localegetter.LocaleGetter";

    public int VersionCode { get; set; } = VersionCodeOf(typeof(DeviceStandIn).Assembly.GetName().Version);

    public string Description { get; set; } = $"{RuntimeInformation.OSDescription} ({RuntimeInformation.OSArchitecture})";

    public string Locale { get; set; } = LocaleOf(CultureInfo.CurrentUICulture);

    public SystemLanguage Language => LanguageOf(CultureInfo.GetCultureInfo(Locale));

    public bool IsConnected => IsReachable;

    public bool KeepsScreenOn { get; set; }

    public void Vibrate(long milliseconds) => Note($"vibrate {milliseconds}");

    /// <summary>
    /// Lookup has two steps: another class name gives no delegate at all, while an unknown method
    /// of the known class gives a delegate result of null. Locale is read when the delegate runs,
    /// so later changes show.
    /// </summary>
    public Func<string, object?[], object?>? FindClass(string className) =>
        className == LocaleClass ? (method, _) => method == "getCurrentLocaleString" ? Locale : null : null;

    /// <summary>
    /// Version 1.4.2 becomes 10402. An undefined build is -1 and counts as 0. Minor and build must
    /// stay below 100 to keep the order: 1.100.0 and 2.0.0 both give 20000.
    /// </summary>
    private static int VersionCodeOf(Version? version) =>
        version is null ? 1 : (version.Major * 10000) + (version.Minor * 100) + Math.Max(version.Build, 0);

    /// <summary>
    /// The invariant culture has an empty name and becomes "en-US"; a neutral one gains a region,
    /// so "de" becomes "de-DE".
    /// </summary>
    private static string LocaleOf(CultureInfo culture) =>
        culture.Name.Length == 0 ? "en-US"
        : culture.IsNeutralCulture ? CultureInfo.CreateSpecificCulture(culture.Name).Name
        : culture.Name;

    private static SystemLanguage LanguageOf(CultureInfo culture) => culture.TwoLetterISOLanguageName switch
    {
        "ar" => SystemLanguage.Arabic,
        "da" => SystemLanguage.Danish,
        "de" => SystemLanguage.German,
        "en" => SystemLanguage.English,
        "es" => SystemLanguage.Spanish,
        "fo" => SystemLanguage.Faroese,
        "fr" => SystemLanguage.French,
        "hu" => SystemLanguage.Hungarian,
        "id" => SystemLanguage.Indonesian,
        "it" => SystemLanguage.Italian,
        "ja" => SystemLanguage.Japanese,
        "ko" => SystemLanguage.Korean,
        "nl" => SystemLanguage.Dutch,
        "pl" => SystemLanguage.Polish,
        "pt" => SystemLanguage.Portuguese,
        "ru" => SystemLanguage.Russian,
        "th" => SystemLanguage.Thai,
        "tr" => SystemLanguage.Turkish,
        "vi" => SystemLanguage.Vietnamese,
        "zh" => IsTraditional(culture.Name) ? SystemLanguage.ChineseTraditional : SystemLanguage.ChineseSimplified,
        _ => SystemLanguage.Unknown,
    };

    /// <summary>
    /// The two-letter code is "zh" for both scripts, so the full name decides: "zh-Hant-TW" by its
    /// script, "zh-TW" by its region, and "zh-CN" is left as simplified.
    /// </summary>
    private static bool IsTraditional(string locale) =>
        locale.Contains("Hant", StringComparison.Ordinal) || locale is "zh-TW" or "zh-HK" or "zh-MO";
}
