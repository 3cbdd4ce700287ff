using System.Net;

namespace VortaRun.Engine;

/// <summary>What a request asks for: an address, its headers, and the fields of a form when it posts one.</summary>
public sealed record WebCall(
    Uri Address,
    IReadOnlyDictionary<string, string> Headers,
    IReadOnlyDictionary<string, string>? Form = null);

/// <summary>What came back: a status with headers and content, or the reason why nothing did.</summary>
public sealed record WebReply(int Code, byte[] Content, IReadOnlyDictionary<string, string> Headers, string? Failure = null)
{
    private static readonly Dictionary<string, string> NoHeaders = [];

    /// <summary>Seconds that pass before the reply arrives; only replies made in this process have to wait.</summary>
    public double Delay { get; init; }

    public static WebReply Ok(byte[] content) => new(200, content, NoHeaders);

    public static WebReply Status(HttpStatusCode code) => new((int)code, [], NoHeaders);

    public static WebReply Failed(string reason) => new(0, [], NoHeaders, reason);
}

/// <summary>A host whose requests are answered inside this process.</summary>
public interface IWebSite
{
    WebReply Answer(WebCall call);
}
