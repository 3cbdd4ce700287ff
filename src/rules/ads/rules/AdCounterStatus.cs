/*
 * Keeps named whole numbers in one dictionary, which also goes into the JSON and comes back from
 * it. Reading a value creates nothing, and an unknown name counts as 0, while raising or resetting
 * one creates it. A session counter must therefore be made with EnsureCounterCreated before it is
 * first raised or reset.
 */
using VortaRun.Rules;
using ZLT.Json;

namespace ZLT.Ads.Internal;

/// <summary>The named numbers on which the rules for advertisements depend; all but those of one session last.</summary>
public sealed class AdCounterStatus
{
    [JsonInclude]
    private readonly Dictionary<string, AdCounter> counters = [];

    public static AdCounterStatus? FromJson(string json) => json.Length == 0 ? null : JsonMapper.ToObject<AdCounterStatus>(json);

    public string ToJson() => JsonMapper.ToJson(this);

    public bool CounterExists(string name) => counters.ContainsKey(name);

    /// <summary>A counter never changes how long it lasts.</summary>
    public bool CounterExistsOrCanBeCreated(string name, bool sessionOnly) =>
        !counters.TryGetValue(name, out var counter) || counter.sessionOnly == sessionOnly;

    public int GetCounterValue(string name) => counters.TryGetValue(name, out var counter) ? counter.value : 0;

    /// <summary>
    /// A counter that exists keeps its value and its sessionOnly, whatever is passed here.
    /// </summary>
    public void EnsureCounterCreated(string name, bool sessionOnly)
    {
        if (!CounterExists(name))
        {
            counters[name] = new AdCounter { name = name, sessionOnly = sessionOnly };
        }
    }

    public void IncrementCounter(string name, int amount)
    {
        // Does nothing for a known counter; an unknown one starts at 0 and lasts beyond the
        // session.
        EnsureCounterCreated(name, sessionOnly: false);
        counters[name].value = Saturating.Add(counters[name].value, amount);
    }

    public void ResetCounter(string name)
    {
        EnsureCounterCreated(name, sessionOnly: false);
        counters[name].value = 0;
    }

    public void ResetAllSessionCounters()
    {
        // The entries stay and only their values go, so that CounterExistsOrCanBeCreated still
        // knows them as session counters.
        foreach (var counter in counters.Values.Where(counter => counter.sessionOnly))
        {
            counter.value = 0;
        }
    }

    private sealed class AdCounter
    {
        public string name = "";
        public int value;
        public bool sessionOnly;
    }
}
