using ZLT.Json;

namespace VortaRun.Game.LiveOps;

/// <summary>The operators' calendar of live events.</summary>
public sealed class GameEventConfig
{
    /// <summary>The events by their ids, in the order in which they are to start.</summary>
    [JsonAlias("active_ops_id")]
    public Dictionary<string, EventDefinition> currentEvents = [];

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
