/*
 * Draws a row of language buttons in each frame while show is set, and switches the game's
 * language when one is pressed. OnCreated keeps a single living instance.
 */
using VortaRun.Engine;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>A button for each language along the lower edge, for developers; they make room for the settings.</summary>
public sealed class DebugLangButtons : Component
{
    private const float Width = 60;
    private const float Height = 26;

    private static readonly PerRun<DebugLangButtons?> Live = new(() => null);
    private static readonly PerRun<bool> Shown = new(() => true);

    /// <summary>
    /// A destroyed instance counts as none, so a new one can take its place.
    /// </summary>
    public static DebugLangButtons? instance => Live.Value.IsAlive() ? Live.Value : null;

    public static bool show
    {
        get => Shown.Value;
        set => Shown.Value = value;
    }

    protected override void OnCreated()
    {
        if (instance != null)
        {
            // A second one removes its whole object and leaves Live untouched.
            Object.Destroy();
            return;
        }
        Live.Value = this;
        Object.Persist();
    }

    protected override void OnFrame()
    {
        if (!show)
        {
            return;
        }
        string[] languages = [.. LocalizationManager.GetAllDefinedLanguages()];
        for (var i = 0; i < languages.Length; i++)
        {
            // Drawing and asking for a press are one call; the third button (i = 2) starts at x =
            // 120.
            if (Overlay.Button(new Rect(i * Width, Screen.Height - Height, Width, Height), languages[i]))
            {
                LocalizationManager.SwitchTo(languages[i]);
                // Comes after the switch, so that the options show the new language.
                OptionsPane.ShowNewLanguage();
            }
        }
    }
}
