/*
 * Loads its font from the game's resources by path and holds it for RichLabels until
 * LocalizationManager unloads it before another language's fonts.
 */
using VortaRun.Engine;

namespace ZLT.Localization.Support;

/// <summary>Holds the font of rich texts.</summary>
public sealed class TMProFontKeeper : CustomFontKeeper
{
    public const string NameKey = "tmpro";

    public override string Name => NameKey;

    public Font? Font { get; private set; }

    public override void LoadFont(string path) => Font = GameEngine.Resources.Load<Font>(path);

    public override void UnloadAllFonts() => Font = null;
}
