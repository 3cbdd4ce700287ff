using System.Globalization;

namespace ZLT.Localization;

/// <summary>One text in one language.</summary>
/// <param name="text">May hold "{0}", "{1}" and so on for what is filled in.</param>
/// <param name="sizeMod">Makes the text larger or smaller than its label's usual size.</param>
public sealed record LocalizedText(string id, string text, float sizeMod = 1)
{
    /// <exception cref="FormatException">Something to be filled in has no parameter, or its braces are wrong.</exception>
    public string Format(string[] args) => string.Format(CultureInfo.InvariantCulture, text, args);

    public override string ToString() => $"{id}: {text}";
}
