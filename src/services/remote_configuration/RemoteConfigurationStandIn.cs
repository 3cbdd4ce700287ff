/*
 * Plays the remote configuration service from published files that are read once, in the
 * constructor. Values move in stages: a fetch copies Published to Fetched, an activation copies
 * Fetched to Active, and the getters read Active before the game's defaults. Fetched, Active and
 * the time of the last fetch belong to the store and are saved after a change, while the defaults
 * live in memory and have to be set again for each new object.
 */
using System.Globalization;
using System.Text.Json;
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>Serves the published configuration file as the remote service would.</summary>
public sealed class RemoteConfigurationStandIn : StandIn, IRemoteConfiguration
{
    private readonly ServiceStore<Stored> store;
    private readonly Dictionary<string, string> defaults = [];
    private readonly LiveEventCalendar? liveEvents;
    /// <summary>
    /// Set when either file fails to read, and never reset, so a broken calendar stops the plain
    /// values from being fetched too.
    /// </summary>
    private bool isUnreadable;

    public RemoteConfigurationStandIn(ServiceEnvironment environment)
        : base(environment)
    {
        store = new ServiceStore<Stored>(environment, "remote_configuration");
        Published = ReadPublished(PublishedValues.FileName, PublishedValues.Read) ?? [];
        liveEvents = ReadPublished(LiveEventCalendar.FileName, LiveEventCalendar.Read);
    }

    /// <summary>What the operators have published; a fetch brings it to the game.</summary>
    public Dictionary<string, string> Published { get; }

    public IReadOnlyList<string> Keys => [.. store.Content.Active.Keys.Union(defaults.Keys)];

    public void SetDefaults(IReadOnlyDictionary<string, object> newDefaults)
    {
        Note($"set {newDefaults.Count} defaults");
        defaults.Clear();
        foreach (var (key, value) in newDefaults)
        {
            // The invariant culture writes 1.5 with a point whatever the device's language. True
            // becomes "True", which SwitchText reads in any case of letters.
            defaults[key] = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
        }
    }

    public ServiceCall<bool> Fetch(TimeSpan? expiration = null) => Answer("fetch", () => FetchNow(expiration ?? TimeSpan.Zero));

    public ServiceCall<bool> FetchAndActivate() => Answer("fetch and activate", () =>
    {
        // An expiration of zero makes this fetch unconditional. If it throws, the steps below
        // don't run and the active values stay as they are.
        FetchNow(TimeSpan.Zero);
        var stored = store.Content;
        // Dictionaries promise no order, so both sides are sorted before they are compared in
        // pairs. This must happen before Active is replaced.
        var changed = !stored.Fetched.OrderBy(entry => entry.Key).SequenceEqual(stored.Active.OrderBy(entry => entry.Key));
        stored.Active = new Dictionary<string, string>(stored.Fetched);
        store.Save();
        return changed;
    });

    /// <summary>
    /// An active "" wins over the default, since only a missing value falls through.
    /// </summary>
    public string GetText(string key) => store.Content.Active.GetValueOrDefault(key) ?? defaults.GetValueOrDefault(key, "");

    /// <summary>
    /// An active text that is no number gives way to the default: "abc" with a default of "5" gives
    /// 5.
    /// </summary>
    public long GetNumber(string key) =>
        TryNumber(store.Content.Active.GetValueOrDefault(key)) ?? TryNumber(defaults.GetValueOrDefault(key)) ?? 0;

    /// <summary>
    /// Unlike in GetNumber, an active "" settles the matter here: it reads as no, and the default
    /// is not asked.
    /// </summary>
    public bool GetSwitch(string key) =>
        SwitchText.Read(store.Content.Active.GetValueOrDefault(key)) ?? SwitchText.Read(defaults.GetValueOrDefault(key)) ?? false;

    public IReadOnlyList<string> KeysWithPrefix(string prefix) =>
        [.. Keys.Where(key => key.StartsWith(prefix, StringComparison.Ordinal))];

    /// <summary>What players have stays in force while the operators' files can't be read.</summary>
    private bool FetchNow(TimeSpan expiration)
    {
        if (isUnreadable)
        {
            throw new ServiceException(500, "The published values are unreadable");
        }

        var stored = store.Content;
        // The age is taken without its sign, so a clock that was set back can't keep old values
        // fresh for long. Two hours behind the last fetch counts as two hours old, and an
        // expiration of one hour then fetches.
        if (stored.FetchedAt is { } last && (Environment.Clock.UtcNow - last).Duration() < expiration)
        {
            return false;
        }
        stored.Fetched = new Dictionary<string, string>(Published);
        if (liveEvents != null)
        {
            // A "liveops_main" that the operators published themselves takes precedence. The
            // events are worked out at this moment, so the game sees a new one only after another
            // fetch and activation.
            stored.Fetched.TryAdd("liveops_main", liveEvents.GetEvents(Environment.Clock.UtcNow));
        }
        stored.FetchedAt = Environment.Clock.UtcNow;
        store.Save();
        return true;
    }

    /// <summary>A number; a switch in words counts as 1 or 0.</summary>
    private static long? TryNumber(string? text) =>
        long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number
        : string.IsNullOrEmpty(text) ? null
        : SwitchText.Read(text) switch { true => 1, false => 0, null => null };

    private T? ReadPublished<T>(string name, Func<string, T> read)
        where T : class
    {
        // A missing file is no error: it gives null without setting isUnreadable, so fetches go on
        // working.
        if (Environment.PublishedFile(name) is not { } file)
        {
            return null;
        }
        try
        {
            return read(File.ReadAllText(file));
        }
        // Half a letter in a text is found only when the text is asked for.
        catch (Exception error) when (error is JsonException or InvalidOperationException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"The published {name} is unreadable, so nothing new is fetched: {error.Message}");
            isUnreadable = true;
            return null;
        }
    }

    private sealed class Stored
    {
        public Dictionary<string, string> Fetched { get; set; } = [];

        public Dictionary<string, string> Active { get; set; } = [];

        public DateTime? FetchedAt { get; set; }
    }
}
