using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>What a friend has sent or asked for, as it waits on the network.</summary>
internal sealed record AppRequest(string Id, string Kind, string Item, string Sender, DateTime CreatedAt)
{
    public const string Send = "SEND";
    public const string Ask = "ASK";
    public const string KeyCode = "KC";

    public bool IsGift => Kind == Send && Item != KeyCode;

    /// <summary>Reads one entry of the network's list; none when something is missing, as others may write there too.</summary>
    public static AppRequest? TryRead(object? entry)
    {
        if (entry is IReadOnlyDictionary<string, object?> fields
            && fields.GetValueOrDefault("id") is string id
            && fields.GetValueOrDefault("data") is string data
            && data.Split('|') is [var kind, var item]
            && fields.GetValueOrDefault("from") is IReadOnlyDictionary<string, object?> from
            && from.GetValueOrDefault("id") is string sender
            && fields.GetValueOrDefault("created_time") is string text
            && DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time))
        {
            // The device remembers whole seconds of it.
            var created = GameEngine.Clock.ToLocal(time.UtcDateTime);
            return new AppRequest(id, kind, item, sender, created.AddTicks(-(created.Ticks % TimeSpan.TicksPerSecond)));
        }
        return null;
    }
}
