/*
 * Checks the advertising rules in three stages, each of which runs only if the one before found
 * nothing. The file is read and must have no nulls where the game needs values; then each word in
 * it must be one that the game knows; last, counters and conditions must fit together. Problems go
 * to the file passed to Run, whose list also decides whether to go on.
 */
using System.Text.RegularExpressions;
using VortaRun.Rules;
using ZLT.Ads.Internal;
using static ZLT.Ads.Internal.AdConfig;

namespace VortaRun.Authoring.Checks;

/// <summary>Finds rules for advertisements that can be read but never work.</summary>
internal static partial class AdRuleCheck
{
    /// <summary>
    /// Compared with case, so "pg" is reported; mediationSwitch is put in lower case before its
    /// comparison.
    /// </summary>
    private static readonly string[] Ratings = ["G", "PG", "T", "MA"];

    public static void Run(PublishedFile file)
    {
        var config = PublishedDocument.Read<AdConfig>(file.Text, file.Report);
        if (!config.IsWhole())
        {
            file.Report("countryGroups", "must have a name, triggers and conditions wherever it says null");
        }
        // The queries below walk through groups, rules and counters without null checks, so they
        // need a config that was read whole.
        if (file.Problems.Count > 0)
        {
            return;
        }

        Expect("mediationSwitch", [config.mediationSwitch?.ToLowerInvariant()], ModuleManager.Names);
        Expect("maxAdContentRating", [config.maxAdContentRating], Ratings);

        var countries = config.countryGroups.SelectMany(group => group.countries).ToArray();
        foreach (var country in countries.Where(country => country != AdConfigHandler.defaultCountryGroupLocale && !Locale().IsMatch(country)))
        {
            file.Report("countries", $"must be \"all\", or a language and a country such as \"de-DE\": '{country}'", country);
        }
        if (!countries.Contains(AdConfigHandler.defaultCountryGroupLocale))
        {
            file.Report("countryGroups", "must have a group for \"all\"; players elsewhere would keep older rules");
        }

        // A group may lack a defaultConfig; OfType drops the null that Append would leave.
        SubConfig[] rules = [.. config.countryGroups.SelectMany(group => group.subconfigs.Append(group.defaultConfig)).OfType<SubConfig>()];
        Counter[] counters = [.. rules.SelectMany(rule => rule.counters)];
        SubConfigCondition[] conditions = [.. rules.SelectMany(rule => rule.requiredCounters)];
        Expect("showTriggers", rules.SelectMany(rule => rule.showTriggers), AdManager.ShowTriggers);
        Expect("triggers", counters.SelectMany(counter => counter.triggers), AdManager.CounterTriggers);
        Expect("comparison", counters.Select(counter => counter.comparison), AdConfigHandler.Comparisons.Keys);
        Expect("condition", conditions.Select(condition => condition.condition), AdConfigHandler.Comparisons.Keys);
        // Here a counter of any rule in the file will do; whether it is counted by the same rules
        // is tested further down.
        Expect("counterName", conditions.Select(condition => condition.counterName), [.. AdConfigHandler.OwnCounters, .. counters.Select(counter => counter.name).Distinct()]);
        // Otherwise an unknown counter name could be reported a second time as stuck.
        if (file.Problems.Count > 0)
        {
            return;
        }

        // Say rules require "races" < 5 but don't count "races" themselves, or have that counter
        // disabled: at 3 it stays 3 while they hold, and they never end. With >= 5 there is no
        // such trap.
        foreach (var stuck in rules.SelectMany(FindStuckConditions))
        {
            file.Report("requiredCounters", $"must be among the counters of the same rules, or it stands still while they hold: '{stuck.counterName}'");
        }
        foreach (var mixed in counters.GroupBy(counter => counter.name).Where(same => same.DistinctBy(counter => counter.sessionOnly).Count() > 1))
        {
            file.Report("sessionOnly", $"must be the same wherever the counter stands: '{mixed.Key}'", mixed.Key);
        }

        // Nulls are skipped, so a value left out passes. Except also removes repeats, so a wrong
        // word is reported once per member, at the first line that has it.
        void Expect(string member, IEnumerable<string?> found, IEnumerable<string> known)
        {
            foreach (var word in found.OfType<string>().Except(known))
            {
                file.Report(member, $"must be {Cells.Choice(known)}: '{word}'", word);
            }
        }
    }

    /// <summary>Conditions that only more counting would end, by counters that these rules don't count. What has been reached stays so.</summary>
    private static IEnumerable<SubConfigCondition> FindStuckConditions(SubConfig rules) => rules.requiredCounters.Where(required =>
        required.condition is not (">" or ">=")
        && !AdConfigHandler.OwnCounters.Contains(required.counterName)
        && !rules.counters.Any(counter => counter.enabled && counter.name == required.counterName));

    /// <summary>
    /// Takes "de-DE", but not "de", "de-de" or "de_DE".
    /// </summary>
    [GeneratedRegex("^[a-z]{2}-[A-Z]{2}$")]
    private static partial Regex Locale();
}
