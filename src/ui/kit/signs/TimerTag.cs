using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>A clock with the time that is left: it warns in the last minute and says in a word that it is over.</summary>
public sealed class TimerTag : TimerDisplayTMP
{
    private const int LastMinute = 60;

    public required Picture Sign { get; init; }

    /// <summary>Shows a tick and a word in place of the time.</summary>
    public void ShowOver(string word)
    {
        Stop();
        display.Text = word;
        Light("check", Palette.Fine, Palette.Fine);
    }

    protected override void Show(string text)
    {
        base.Show(text);
        var isLate = SecondsRemaining < LastMinute;
        Light("clock", isLate ? Palette.Act : Palette.Soft, isLate ? Palette.Act : Palette.Headlight);
    }

    private void Light(string icon, Color sign, Color words)
    {
        Sign.Sprite = ArtFiles.Icon(icon);
        (Sign.Color, display.Color) = (sign, words);
    }
}
