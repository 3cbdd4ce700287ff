using System.Globalization;
using VortaRun.Engine;

namespace ZLT.Localization.Support;

/// <summary>Logs the letters that a list of code points names: what a font has to hold.</summary>
public sealed class FontUnicodeParser : Component
{
    /// <summary>A code point at the start of each line, up to a colon.</summary>
    public required string textAsset;

    protected override void OnStarted() => Log.Info(string.Concat(textAsset
        .Split('\n', StringSplitOptions.RemoveEmptyEntries)
        .Select(line => char.ConvertFromUtf32(int.Parse(line.Split(':')[0], CultureInfo.InvariantCulture)))));
}
