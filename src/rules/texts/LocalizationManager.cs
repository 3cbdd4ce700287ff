using VortaRun.Engine;
using ZLT.Localization.Support;

namespace ZLT.Localization;

/// <summary>Finds every text that the player reads, in the player's language.</summary>
public static partial class LocalizationManager
{
    public const string NoStringPlaceholder = "#ARGH";
    public const string InvalidFormatPlaceholder = "#FOARGH";

    internal const string Tag = "[LocalizationManager] ";

    public static string CurrentLangId => Ready.CurrentLangId;

    /// <summary>The font of plain texts; labels fall back to a built-in one when there is none.</summary>
    public static Font? CurrentFont
    {
        get => Ready.CurrentFont;
        set => Ready.CurrentFont = value;
    }

    public static bool Has(string id) => Ready.LocalizedStrings.ContainsKey(id);

    public static LocalizedText? Get(string id)
    {
        if (!Ready.LocalizedStrings.TryGetValue(id, out var text))
        {
            Log.Warning($"No string for: {id}");
        }
        return text;
    }

    public static string GetText(string id) => Get(id)?.text ?? NoStringPlaceholder;

    public static string GetText(string id, params string[] args)
    {
        try
        {
            return Get(id)?.Format(args) ?? NoStringPlaceholder;
        }
        catch (FormatException exception)
        {
            Log.Warning($"Exception for: {id} - {exception.Message}");
            return InvalidFormatPlaceholder;
        }
    }

    /// <summary>The holder of the font for one kind of text.</summary>
    public static CustomFontKeeper? GetFontKeeper(string name) => Ready.CustomFontKeepers.GetValueOrDefault(name);

    public static T? GetFontKeeper<T>(string name)
        where T : CustomFontKeeper => GetFontKeeper(name) as T;

    /// <summary>Lets every label of the open scene take the current language's texts and fonts.</summary>
    public static void RefreshLabels()
    {
        foreach (var label in SceneObject.FindAll<IFontLabel>(includeInactive: true))
        {
            label.Refresh();
        }
    }
}
