using VortaRun.Engine;
using ZLT.Json;

namespace VortaRun.Game.LiveOps;

/// <summary>The operators' calendar of live events.</summary>
public sealed class GameEventConfig
{
    /// <summary>The events by their ids, in the order in which they are to start.</summary>
    [JsonAlias("active_ops_id")]
    public Dictionary<string, EventDefinition> currentEvents = [];

    /// <summary>Reads the calendar without the events that make no sense; nothing when it doesn't read at all.</summary>
    public static GameEventConfig? Read(string json)
    {
        try
        {
            if (json.Length > 0 && JsonMapper.ToObject<GameEventConfig>(json) is { currentEvents: { } runs } read)
            {
                read.currentEvents = runs.Where(run => IsSound(run.Key, run.Value)).ToDictionary();
                return read;
            }
        }
        catch (Exception error) when (error is JsonException or FormatException or ArgumentException or OverflowException)
        {
            Log.Warning($"Exception while setting config: {error.Message}\n{json}");
        }
        return null;
    }

    private static bool IsSound(string eventId, EventDefinition? run)
    {
        var isSound = GameEventIds.IsValid(eventId) && run is { subId.Length: > 0, startDate.Year: < 9999 };
        if (!isSound)
        {
            Log.Warning($"Ignoring event: {eventId}|{run?.subId}, invalid ids");
        }
        return isSound;
    }

    /// <summary>One run of an event.</summary>
    public sealed class EventDefinition
    {
        private const float MinAllowedDuration = 0.0001f;
        private const float MaxAllowedDuration = 30;

        [JsonAlias("sub_id")]
        public string subId = "";

        [JsonAlias("date")]
        public DateTime startDate;

        [JsonAlias("dur")]
        public float durationDays;

        public bool IsDurationAllowed => durationDays is >= MinAllowedDuration and <= MaxAllowedDuration;

        /// <summary>Universal time, also for a date that was written with its zone.</summary>
        public DateTime Start => startDate.Kind == DateTimeKind.Local ? startDate.ToUniversalTime() : startDate;

        public DateTime End => Start.AddDays(durationDays);
    }
}
