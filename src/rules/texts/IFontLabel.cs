using VortaRun.Engine;

namespace ZLT.Localization;

/// <summary>A text that wears the font of the player's language.</summary>
public interface IFontLabel
{
    void Refresh();

    Transform GetTransform();
}
