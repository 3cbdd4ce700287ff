using System.Globalization;
using System.Text;

namespace ZLT.Localization;

/// <summary>One text in one language.</summary>
/// <param name="text">May hold "{0}", "{1}" and so on for what is filled in.</param>
/// <param name="sizeMod">Makes the text larger or smaller than its label's usual size.</param>
public sealed record LocalizedText(string id, string text, float sizeMod = 1)
{
    /// <exception cref="FormatException">Something to be filled in has no parameter, or its braces are wrong.</exception>
    public string Format(string[] args) => string.Format(CultureInfo.InvariantCulture, text, args);

    /// <summary>How many parameters the text needs; nothing when its braces are wrong.</summary>
    public int? CountParameters()
    {
        try
        {
            return CompositeFormat.Parse(text).MinimumArgumentCount;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    public override string ToString() => $"{id}: {text}";
}
