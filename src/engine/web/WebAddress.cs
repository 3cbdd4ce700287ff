namespace VortaRun.Engine;

/// <summary>Which addresses the game may use.</summary>
public static class WebAddress
{
    /// <summary>The host that stands for every server the game would talk to; it is answered in this process.</summary>
    public const string StandInHost = "standin.invalid";

    /// <summary>Reads an absolute http or https address; false for anything else.</summary>
    public static bool TryRead(string? text, out Uri address) =>
        TryReadAny(text, out address) && IsWeb(address);

    /// <summary>Tells whether nobody on the way can change what the address gives.</summary>
    public static bool IsTrusted(Uri address) =>
        address.Scheme == Uri.UriSchemeHttps || address.IsFile || address.IsLoopback || IsStandIn(address);

    public static bool IsStandIn(Uri address) => address.Host == StandInHost;

    internal static bool IsWeb(Uri address) => address.Scheme == Uri.UriSchemeHttp || address.Scheme == Uri.UriSchemeHttps;

    // A bare path such as "/x" reads as an absolute file address on some systems: the scheme must stand in the text.
    internal static bool TryReadAny(string? text, out Uri address) =>
        Uri.TryCreate(text, UriKind.Absolute, out address!)
        && text!.StartsWith(address.Scheme + Uri.SchemeDelimiter, StringComparison.OrdinalIgnoreCase);
}
