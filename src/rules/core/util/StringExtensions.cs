using System.Text;

namespace VortaRun.Rules;

/// <summary>Fits texts into the room they have.</summary>
public static class StringExtensions
{
    /// <summary>The text, its end replaced by "..." when it is longer than the length.</summary>
    public static string ShortenTo(this string text, int length) =>
        text.Length <= length ? text : text[..(length - 3)] + "...";

    /// <summary>Breaks a text into lines of at most the width: at a blank, or with a hyphen inside a long word.</summary>
    public static string FitIn(this string text, int width, bool checkForNewlines = false)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(width, 2);
        var lines = new StringBuilder();
        ReadOnlySpan<char> rest = text;
        while (rest.Length > width)
        {
            var lineBreak = checkForNewlines ? rest[..width].IndexOf('\n') : -1;
            var end = lineBreak >= 0 ? lineBreak : rest[..(width + 1)].LastIndexOf(' ');
            var splitsWord = end <= 0 && lineBreak < 0;
            lines.Append(rest[..(splitsWord ? width - 1 : end)]).Append(splitsWord ? "-\n" : "\n");
            rest = rest[(splitsWord ? width - 1 : end + 1)..];
        }

        return lines.Append(rest).ToString();
    }
}
