using VortaRun.Engine;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>The operators' calendar of live events.</summary>
public sealed class GameEventConfig
{
    private const string RunsKey = "active_ops_id";

    /// <summary>The events by their ids, in the order in which they are to start.</summary>
    public Dictionary<string, EventDefinition> currentEvents { get; } = [];

    /// <summary>Reads the calendar without the runs that make no sense; nothing when it doesn't read at all.</summary>
    public static GameEventConfig? Read(string json) => Read(json, (run, problem) => Log.Warning($"Ignoring event: {run}: {problem}"));

    /// <summary>Reads the calendar and hands on the runs that make no sense, each with what is wrong.</summary>
    public static GameEventConfig? Read(string json, Action<string, string> refuse)
    {
        if (json.Length == 0)
        {
            return null;
        }

        try
        {
            var config = new GameEventConfig();
            JsonData calendar = JsonMapper.ToObject(json);
            if (!calendar.IsObject)
            {
                throw new JsonException("it must be an object in { }");
            }

            foreach (var key in calendar.Keys.Where(key => key != RunsKey))
            {
                refuse(key, $"it is not known here; the runs stand in {RunsKey}");
            }
            if (calendar.Contains(RunsKey))
            {
                config.Add(PublishedDocument.Read<Dictionary<string, EventDefinition>>(calendar[RunsKey].ToJson(), refuse), refuse);
            }

            return config;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            refuse(RemoteValues.LiveEventRuns.Key, error.Message);
            return null;
        }
    }

    private void Add(Dictionary<string, EventDefinition> runs, Action<string, string> refuse)
    {
        foreach (var (eventId, run) in runs)
        {
            if (GameEventKind.IsValidId(eventId) && run is { subId.Length: > 0, startDate.Year: < 9999 })
            {
                currentEvents.Add(eventId, run);
            }
            else
            {
                refuse(eventId, "it needs an id of small letters, a sub_id and a date");
            }
        }
    }

    /// <summary>One run of an event.</summary>
    public sealed class EventDefinition
    {
        private const float minAllowedDuration = 0.0001f;
        private const float maxAllowedDuration = 30;

        [JsonAlias("sub_id")]
        public string subId = "";

        [JsonAlias("date")]
        public DateTime startDate;

        [JsonAlias("dur")]
        public float durationDays;

        public bool IsDurationAllowed => durationDays is >= minAllowedDuration and <= maxAllowedDuration;

        /// <summary>Universal time, also for a date that was written with its zone.</summary>
        public DateTime Start => startDate.Kind == DateTimeKind.Local ? startDate.ToUniversalTime() : startDate;

        public DateTime End => Start.AddDays(durationDays);
    }
}
