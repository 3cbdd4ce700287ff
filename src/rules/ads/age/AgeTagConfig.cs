using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.Json;

namespace ZLT.Ads;

/// <summary>How the player's age is asked for and what it means for advertisements.</summary>
public sealed class AgeTagConfig
{
    [JsonAlias("systemenabled")]
    public bool SystemEnabled { get; set; }

    /// <summary>The window starts with <see cref="DefaultDate"/>.</summary>
    [JsonAlias("autocomplete")]
    public bool AutoComplete { get; set; }

    /// <summary>Up to this age advertisements are for children; -1 for none.</summary>
    [JsonAlias("tagforchilddirectedtreatment")]
    public int TagForChildDirectedTreatment { get; set; }

    /// <summary>Up to this age players cannot consent themselves; -1 for none.</summary>
    public int tag_for_under_age_of_consent { get; set; }

    /// <summary>Day, month and year, such as "24.05.1998".</summary>
    [JsonAlias("defaultdate")]
    public string? DefaultDate { get; set; }

    [JsonAlias("defaultage")]
    public int DefaultAge { get; set; }

    /// <summary>The content rating of the game.</summary>
    [JsonAlias("esrb")]
    public string? ESRB { get; set; }

    /// <summary>Which age filters the advertisements, by how the player's compares with the rating's.</summary>
    [JsonAlias("scenarios")]
    public Dictionary<string, string>? Scenarios { get; set; }

    /// <summary>Reads a document whose letters may be of any case.</summary>
    public static AgeTagConfig FromJson(string json)
    {
        var config = PublishedDocument.Read<AgeTagConfig>(json.ToLowerInvariant(), static (member, problem) => Log.Warning($"{member}: {problem}"));
        config.ESRB = config.ESRB?.ToUpperInvariant();
        return config;
    }

    public string ToDebug() =>
        $"SystemEnabled: {SystemEnabled}\nAutoComplete: {AutoComplete}\nTagForChildDirectedTreatment: {TagForChildDirectedTreatment}\n"
        + $"tag_for_under_age_of_consent: {tag_for_under_age_of_consent}\nDefaultDate: {DefaultDate}\nDefaultAge: {DefaultAge}\nESRB: {ESRB}\n"
        + string.Join(";\n", Scenarios?.Select(scenario => $"{scenario.Key}={scenario.Value}") ?? []);
}
