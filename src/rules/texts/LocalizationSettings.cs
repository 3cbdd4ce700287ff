using VortaRun.Engine;

namespace ZLT.Localization;

/// <summary>The languages of the game and the fonts they may ask for.</summary>
public sealed class LocalizationSettings
{
    public IReadOnlyList<Language> languages = [];

    /// <summary>Fonts that ship with the game.</summary>
    public Font[] fonts = [];

    public OSFontDefinition[] osFonts = [];

    /// <summary>What shows letters that come as a texture; fonts of outlines need none.</summary>
    public LocalizationFontMaterials? fontMaterials;

    public CustomFontLocator[] customFonts = [];

    /// <summary>The keepers of fonts for other kinds of text, by type name.</summary>
    public string[] customKeepers = [];

    public IEnumerable<string> AllDefinedLanguages => languages.Select(language => language.id);

    public bool HasLanguage(string langId) => GetLanguage(langId) != null;

    public Language? GetLanguage(string langId) => languages.FirstOrDefault(language => language.id == langId);

    public string? GetLanguageResourceName(string langId) => GetLanguage(langId)?.resourceId;

    /// <summary>A language and where its texts lie.</summary>
    public sealed record Language(string id, string? resourceId, string rawFileName);

    /// <summary>A font made from whichever installed font fits best; the locators are tried in order.</summary>
    public sealed record OSFontDefinition(string name, int size, OSFontLocator[] locators);

    /// <summary>Finds an installed font by parts of its name.</summary>
    public sealed record OSFontLocator(string debugName, params string[] requiredNameParts)
    {
        public bool Fits(string fontName) => Array.TrueForAll(requiredNameParts, fontName.Contains);
    }

    /// <summary>Tells a keeper where a font lies.</summary>
    public sealed record CustomFontLocator(string keeperName, string fontName, string fontPath);
}
