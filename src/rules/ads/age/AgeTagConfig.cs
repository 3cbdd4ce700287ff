using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.Json;

namespace ZLT.Ads;

/// <summary>How the player's age is asked for and what it means for advertisements; what a document leaves out is as the game was built.</summary>
public sealed class AgeTagConfig
{
    [JsonAlias("systemenabled")]
    public bool SystemEnabled { get; set; } = true;

    /// <summary>The window starts with <see cref="DefaultDate"/>.</summary>
    [JsonAlias("autocomplete")]
    public bool AutoComplete { get; set; } = true;

    /// <summary>Up to this age advertisements are for children; -1 for none.</summary>
    [JsonAlias("tagforchilddirectedtreatment")]
    public int TagForChildDirectedTreatment { get; set; } = 13;

    /// <summary>Up to this age players cannot consent themselves; -1 for none.</summary>
    public int tag_for_under_age_of_consent { get; set; } = 13;

    /// <summary>Day, month and year, such as "24.05.1998".</summary>
    [JsonAlias("defaultdate")]
    public string? DefaultDate { get; set; } = "24.05.1998";

    [JsonAlias("defaultage")]
    public int DefaultAge { get; set; } = 21;

    /// <summary>The content rating of the game.</summary>
    [JsonAlias("esrb")]
    public string? ESRB { get; set; } = "E";

    /// <summary>Which age filters the advertisements, by how the player's compares with the rating's.</summary>
    [JsonAlias("scenarios")]
    public Dictionary<string, string>? Scenarios { get; set; } =
        new() { ["age<rating"] = "user_age", ["age=rating"] = "user_age", ["age>rating"] = "content_rating" };

    /// <summary>
    /// Reads a document whose letters may be of any case. One wrong value makes all of it unreadable: children are not to lose their
    /// protection by a slip.
    /// </summary>
    public static AgeTagConfig FromJson(string json)
    {
        var config = JsonMapper.ToObject<AgeTagConfig>(new JsonReader(json.ToLowerInvariant()) { HasLooseScalars = true })
            ?? throw new JsonException("It must be an object in { }");
        config.ESRB = config.ESRB?.ToUpperInvariant();
        return config;
    }

    public string ToDebug() =>
        $"SystemEnabled: {SystemEnabled}\nAutoComplete: {AutoComplete}\nTagForChildDirectedTreatment: {TagForChildDirectedTreatment}\n"
        + $"tag_for_under_age_of_consent: {tag_for_under_age_of_consent}\nDefaultDate: {DefaultDate}\nDefaultAge: {DefaultAge}\nESRB: {ESRB}\n"
        + string.Join(";\n", Scenarios?.Select(scenario => $"{scenario.Key}={scenario.Value}") ?? []);
}
