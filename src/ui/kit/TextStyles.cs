using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The steps of type from the largest number to the smallest label; nothing is set in any other way.</summary>
public static class TextStyles
{
    /// <summary>The time of a result, a new rating.</summary>
    public static readonly TextStyle Hero = Leaning(140);

    /// <summary>The name of a car.</summary>
    public static readonly TextStyle Display = Upright(88, FontWeight.ExtraBold);

    /// <summary>The number beside the name of a car.</summary>
    public static readonly TextStyle DisplayNumber = Leaning(88);

    /// <summary>The one orange button.</summary>
    public static readonly TextStyle Action = Leaning(56) with { Color = Palette.Ink };

    /// <summary>The name of a place, a part or a window.</summary>
    public static readonly TextStyle Title = Upright(44, FontWeight.Bold);

    /// <summary>The ways out of the main menu.</summary>
    public static readonly TextStyle Way = Upright(42, FontWeight.Bold);

    /// <summary>A number that was won: a sum, a time, a rating.</summary>
    public static readonly TextStyle Won = Leaning(44);

    /// <summary>Values, names in bars, the words on buttons.</summary>
    public static readonly TextStyle Head = Upright(32, FontWeight.Bold);

    /// <summary>Rows and short sentences.</summary>
    public static readonly TextStyle Text = Upright(28, FontWeight.SemiBold);

    /// <summary>Sentences of more than a line.</summary>
    public static readonly TextStyle Body = Upright(28, FontWeight.Medium) with { Color = Palette.Soft, Fit = TextFit.Wrap };

    /// <summary>What a number means.</summary>
    public static readonly TextStyle Label = Upright(22, FontWeight.SemiBold) with { Color = Palette.Soft };

    /// <summary>The smallest text there is.</summary>
    public static readonly TextStyle Least = Upright(18, FontWeight.SemiBold) with { Color = Palette.Soft };

    public static TextStyle In(this TextStyle style, Color color) => style with { Color = color };

    public static TextStyle Sized(this TextStyle style, float size) => style with { Size = size };

    public static TextStyle Centered(this TextStyle style) => style with { Align = TextAlign.Center };

    public static TextStyle Right(this TextStyle style) => style with { Align = TextAlign.Right };

    /// <summary>Digits of one width, for numbers that run.</summary>
    public static TextStyle Running(this TextStyle style) => style with { TabularDigits = true };

    /// <summary>Shrinks a little, then ends in an ellipsis, when a name is longer than its room.</summary>
    public static TextStyle Cut(this TextStyle style) => style with { Fit = TextFit.Ellipsis };

    private static TextStyle Upright(float size, FontWeight weight) => new(size, weight) { Color = Palette.Headlight };

    private static TextStyle Leaning(float size) => new(size, FontWeight.ExtraBold) { Color = Palette.Headlight, Italic = true };
}
