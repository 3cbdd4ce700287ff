using System.Text.RegularExpressions;
using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>Makes a name that another player chose safe to show.</summary>
public static partial class PlayerName
{
    /// <summary>The most characters of a player's name.</summary>
    public const int MaxLength = 20;

    /// <summary>Takes out control characters, markup and currency icons; a clan's sign in brackets stays.</summary>
    public static string Plain(string? name)
    {
        var plain = NotForShow().Replace(name ?? "", "");
        // What is left may close up to another tag.
        while (Array.Find(RichLabels.CurrencyTags, plain.Contains) is { } tag)
        {
            plain = plain.Replace(tag, "");
        }

        return plain.Trim();
    }

    /// <summary>Takes out control characters and markup and cuts the rest to the usual length.</summary>
    public static string Clean(string? name)
    {
        var plain = Plain(name);
        if (plain.Length <= MaxLength)
        {
            return plain;
        }

        var end = char.IsHighSurrogate(plain[MaxLength - 1]) ? MaxLength - 1 : MaxLength;
        return plain[..end];
    }

    // Control and invisible formatting characters, rich-text tags and what could still open one.
    [GeneratedRegex(@"[\p{Cc}\p{Cf}\p{Zl}\p{Zp}]|<[^<>]*>|[<>]")]
    private static partial Regex NotForShow();
}
