/*
 * Turns a font name from a language resource into a Font, trying the settings' own fonts, then
 * fonts installed on the device that match a description, then the usual names.
 * LocalizationManager calls Find when another language's resource has been loaded, and gets null
 * when all three ways fail.
 */
using VortaRun.Engine;

namespace ZLT.Localization;

/// <summary>Finds the font of a language's plain texts: shipped, installed by description, or any that is usual.</summary>
internal static class LanguageFonts
{
    private const int DefaultSize = 60;

    private static readonly string[] DefaultNames = ["Roboto", "SF", "Arial"];

    public static Font? Find(LocalizationSettings settings, string name) =>
        Array.Find(settings.fonts, font => font.Name == name) ?? FindInstalled(settings, name) ?? FindDefault(name);

    private static Font? FindInstalled(LocalizationSettings settings, string name)
    {
        if (Array.Find(settings.osFonts, font => font.name == name) is not { } definition)
        {
            return null;
        }
        foreach (var locator in definition.locators)
        {
            // A font fits when its name contains all the required parts. The first locator with
            // any match decides, so later ones are only fallbacks.
            string[] fitting = [.. GameEngine.Options.Text.InstalledFonts.Where(locator.Fits)];
            if (fitting.Length > 1)
            {
                Log.Info($"{LocalizationManager.Tag}More than 1 font available for criteria, choosing first");
            }
            if (fitting.Length > 0)
            {
                return new Font(fitting[0], definition.size);
            }
        }
        return null;
    }

    private static Font? FindDefault(string name)
    {
        // DefaultNames is searched in order, so "Roboto" wins over "Arial" where both are
        // installed.
        var installed = Array.Find(DefaultNames, GameEngine.Options.Text.InstalledFonts.Contains);
        Log.Warning(
            $"{LocalizationManager.Tag}Font for current language [{name}] is not setup in localization settings, "
            + $"using default: {installed ?? "NULL"}");
        return installed == null ? null : new Font(installed, DefaultSize);
    }
}
