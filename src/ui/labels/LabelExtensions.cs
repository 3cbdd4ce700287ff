using VortaRun.UI;

namespace ZLT.Localization;

/// <summary>Gives the texts of a layout their words in the player's language.</summary>
public static class LabelExtensions
{
    /// <summary>Shows the text of an id, filled in with what is given.</summary>
    public static Label Localized(this Label label, string id, params string[] locParams)
    {
        label.Object.AddComponent(new TMProLocalizedLabel { localizationId = id, localizationParams = locParams });
        return label;
    }
}
