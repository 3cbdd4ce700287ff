namespace ZLT.Localization;

/// <summary>All texts of one language, and the fonts that they need.</summary>
public sealed class LanguageResource
{
    /// <summary>The font of plain texts.</summary>
    public string fontName = "";

    public CustomFontName[] customFontNames = [];
    public IReadOnlyList<LocalizedText> localizedStrings = [];

    /// <summary>The name of the font that a keeper shall hold for this language.</summary>
    public readonly record struct CustomFontName(string keeperName, string fontName);
}
