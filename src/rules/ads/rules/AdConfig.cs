using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.Json;

namespace ZLT.Ads.Internal;

/// <summary>The operators' document about advertisements: who serves them, and who sees how many.</summary>
public sealed class AdConfig
{
    /// <summary>The document's name in the log.</summary>
    public string? id;

    /// <summary>Where the next document lies when nobody says otherwise.</summary>
    public string? remoteConfigUrl;

    /// <summary>Which module serves: "admob" or "ironsource".</summary>
    public string? mediationSwitch;

    /// <summary>Builds that show no advertisements at all.</summary>
    public int[] appVersionNoAds = [];

    /// <summary>What advertisements may contain at most, whatever the player's age: "G", "PG", "T" or "MA".</summary>
    public string? maxAdContentRating;

    /// <summary>Seconds that the next document may take before the session goes on with this one.</summary>
    public int remoteTimeout = 5;

    /// <summary>Seconds that the start waits for its advertisement.</summary>
    public int snrTimeout = 5;

    /// <summary>Seconds that an advertisement between races may take to appear before the game goes on.</summary>
    public int snrIngameTimeout = 10;

    /// <summary>Seconds that a video may take to appear.</summary>
    public int snrRewardedTimeout = 10;

    /// <summary>Seconds that the start waits for counters that are kept elsewhere.</summary>
    public int customPrefsTimeout = 60;

    /// <summary>The first group that fits the player's country holds.</summary>
    public CountryGroup[] countryGroups = [];

    public static AdConfig FromJson(string json) =>
        PublishedDocument.Read<AdConfig>(json, static (member, problem) => Log.Warning($"{member}: {problem}")) is var config && config.IsWhole()
            ? config
            : throw new FormatException("Parts of it are missing");

    public string ToJson() => JsonMapper.ToJson(this);

    /// <summary>What is written as null is neither a rule nor left out.</summary>
    public bool IsWhole() =>
        appVersionNoAds != null && countryGroups != null && countryGroups.All(group =>
            group is { countries: not null, subconfigs: not null }
            && group.countries.All(country => country != null)
            && group.subconfigs.All(IsWhole)
            && (group.defaultConfig == null || IsWhole(group.defaultConfig)));

    private static bool IsWhole(SubConfig? rules) =>
        rules is { requiredCounters: not null, showTriggers: not null, counters: not null }
        && rules.requiredCounters.All(condition => condition is { counterName: not null })
        && rules.counters.All(counter => counter is { name: not null, triggers: not null });

    /// <summary>The rules for some countries.</summary>
    public sealed class CountryGroup
    {
        /// <summary>Such as "en-GB", or "all".</summary>
        public string[] countries = ["all"];

        /// <summary>The first whose conditions hold applies.</summary>
        public SubConfig[] subconfigs = [];

        /// <summary>Applies when no other does.</summary>
        public SubConfig? defaultConfig = new();
    }

    /// <summary>One set of rules.</summary>
    public sealed class SubConfig
    {
        public SubConfigCondition[] requiredCounters = [];

        /// <summary>Whether the game may start with an advertisement.</summary>
        public bool entryEnabled;

        /// <summary>The moments of the game that may bring an advertisement.</summary>
        public string[] showTriggers = [];

        /// <summary>All of them must be satisfied before an advertisement comes.</summary>
        public Counter[] counters = [];
    }

    /// <summary>What a counter must have reached for rules to apply.</summary>
    public sealed class SubConfigCondition
    {
        public string counterName = "new";
        public int value;
        public string? condition = ">=";
    }

    /// <summary>A counter that moments of the game raise.</summary>
    public sealed class Counter
    {
        public bool enabled = true;
        public string name = null!;
        public string[] triggers = [];

        /// <summary>What it takes to the first advertisement between races since the program started.</summary>
        public int firstCounter;

        /// <summary>What it takes to every later one.</summary>
        public int counter;

        public bool resetOnShow;
        public bool resetOnEntryShow;
        public bool sessionOnly;
        public string? comparison = ">=";
        public bool decrementedByRewardedVideo;
    }
}
