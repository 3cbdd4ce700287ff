namespace VortaRun.UI;

/// <summary>A clock with the time that is left; it warns in the last minute.</summary>
public sealed class TimerTag : TimerDisplayTMP
{
    private const int LastMinute = 60;

    public required Picture Sign { get; init; }

    protected override void Show(string text)
    {
        base.Show(text);
        var isLate = SecondsRemaining < LastMinute;
        (Sign.Color, display.Color) = isLate ? (Palette.Act, Palette.Act) : (Palette.Soft, Palette.Headlight);
    }
}
