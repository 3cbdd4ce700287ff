/*
 * Notes each event as its name followed by name=value pairs, and each player property as a line of
 * its own.
 */
using System.Globalization;

namespace VortaRun.Services;

/// <summary>Notes what the game reports to the platform's analytics.</summary>
public sealed class PlatformAnalyticsStandIn(ServiceEnvironment environment) : StandIn(environment), IPlatformAnalytics
{
    /// <summary>
    /// The invariant culture keeps 0.5 from becoming "0,5" on some machines.
    /// </summary>
    public void LogEvent(string name, params IReadOnlyList<EventValue> values) =>
        Note(string.Join(' ', values.Select(value => string.Create(CultureInfo.InvariantCulture, $"{value.Name}={value.Value}")).Prepend(name)));

    public void SetUserProperty(string name, string value) => Note($"property {name}={value}");
}
