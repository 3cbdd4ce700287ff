namespace ZLT.Localization.Support;

/// <summary>Holds the current language's font for one kind of text.</summary>
public abstract class CustomFontKeeper
{
    public abstract string Name { get; }

    public abstract void LoadFont(string path);

    public abstract void UnloadAllFonts();
}
