/*
 * Turns each event or transaction into one line of text, notes it and returns a result at once.
 */
using System.Globalization;

namespace VortaRun.Services;

/// <summary>Notes what the game reports to the engine's analytics.</summary>
public sealed class EngineAnalyticsStandIn(ServiceEnvironment environment) : StandIn(environment), IEngineAnalytics
{
    /// <summary>What failing reports are answered with.</summary>
    public AnalyticsResult Refusal { get; set; } = AnalyticsResult.TooManyEvents;

    /// <summary>
    /// An event "finish" with place 2 becomes "finish place=2"; without values the name stands
    /// alone.
    /// </summary>
    public AnalyticsResult ReportEvent(string name, IReadOnlyDictionary<string, object?>? values = null) =>
        Report(string.Join(' ', (values ?? new Dictionary<string, object?>())
            .Select(value => string.Create(CultureInfo.InvariantCulture, $"{value.Key}={value.Value}"))
            .Prepend(name)));

    /// <summary>
    /// Receipt and signature are accepted but left out of the note.
    /// </summary>
    public AnalyticsResult ReportTransaction(string productId, decimal price, string currency, string? receipt, string? signature) =>
        Report(string.Create(CultureInfo.InvariantCulture, $"transaction {productId} {price} {currency}"));

    private AnalyticsResult Report(string line)
    {
        // The failing mode is checked before reachability, so Refusal wins even when offline.
        // Neither case leaves a note.
        if (Control.Mode == ServiceMode.Fail)
        {
            return Refusal;
        }
        if (!IsReachable)
        {
            return AnalyticsResult.NotReachable;
        }
        Note(line);
        return AnalyticsResult.Ok;
    }
}
