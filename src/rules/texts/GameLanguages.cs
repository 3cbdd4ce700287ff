using Data.Utils;
using VortaRun.Engine;
using ZLT.GoogleDriveAccess;
using ZLT.Localization;
using ZLT.Localization.Support;

namespace VortaRun.Rules;

/// <summary>The languages that the game speaks, with their texts and fonts.</summary>
public static class GameLanguages
{
    /// <summary>The file of the language that every text exists in.</summary>
    public const string English = "en.tsv";

    private const string FontFolder = "Fonts/";

    /// <summary>The language ids are those of the players' devices; the files bear the usual codes.</summary>
    private static readonly (string Id, string File, string Font)[] All =
    [
        ("en", English, "Barlow Condensed"),
        ("pl", "pl.tsv", "Barlow Condensed"),
        ("de", "de.tsv", "Barlow Condensed"),
        ("fr", "fr.tsv", "Barlow Condensed"),
        ("jp", "ja.tsv", "Noto Sans JP"),
        ("ko", "ko.tsv", "Noto Sans KR"),
    ];

    /// <summary>The files of the languages' texts.</summary>
    public static IEnumerable<string> Files => All.Select(language => language.File);

    /// <summary>Makes settings, texts and fonts loadable.</summary>
    public static void Register(ITextSource source)
    {
        GameEngine.Resources.Register(LocalizationManager.SettingsPath, CreateSettings);
        foreach (var (id, file, font) in All)
        {
            GameEngine.Resources.Register(
                $"{LocalizationManager.TranslationsPath}/{LocalizationManager.LangResourceNamePrefix}{id}",
                () => CreateLanguage(source, file, font));
            GameEngine.Resources.Register(FontFolder + font, () => new Font(font));
        }
    }

    /// <summary>Lets the texts that came with published content go before the program's own.</summary>
    public static void TakePublished(ITextSource source) => LocalizationManager.TakePublished(id =>
        Array.Find(All, language => language.Id == id) is { File: { } file } ? ReadLanguage(source, file) : []);

    private static LocalizationSettings CreateSettings() => new()
    {
        languages = [.. All.Select(language => new LocalizationSettings.Language(language.Id, language.Id, language.File))],
        fonts = [.. All.Select(language => new Font(language.Font)).Distinct()],
        customFonts =
        [
            .. All.Select(language => language.Font).Distinct()
                .Select(font => new LocalizationSettings.CustomFontLocator(TMProFontKeeper.NameKey, font, FontFolder + font)),
        ],
        customKeepers = [nameof(TMProFontKeeper)],
    };

    private static LanguageResource CreateLanguage(ITextSource source, string file, string font) => new()
    {
        fontName = font,
        customFontNames = [new(TMProFontKeeper.NameKey, font)],
        localizedStrings = ReadLanguage(source, file),
    };

    /// <summary>What has not been translated is better read in English than not at all; a later text replaces an earlier one.</summary>
    private static LocalizedText[] ReadLanguage(ITextSource source, string file) =>
        [.. ReadTexts(source, English), .. file == English ? [] : ReadTexts(source, file)];

    private static IEnumerable<LocalizedText> ReadTexts(ITextSource source, string file) =>
        from line in TSVData.TidyText(source.Read(file) ?? "").Split('\n')
        let cells = line.Split('\t')
        where cells.Length > 1
        select new LocalizedText(cells[0], cells[1], DataLoaderUtils.ToFloat(cells.ElementAtOrDefault(2) ?? "") is > 0 and var size ? size : 1);
}
