namespace ZLT.Localization;

/// <summary>A label that shows a text by its id, or a given text as it is.</summary>
public interface ILocalizedLabel : IFontLabel
{
    void Refresh(string id);

    void Refresh(string id, params string[] locParams);

    /// <summary>Shows a text without looking it up; it stays until a text id is set again.</summary>
    void RefreshExplicit(string text);
}
