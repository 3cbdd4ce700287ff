namespace VortaRun.Services;

/// <summary>What became of a reported event.</summary>
public enum AnalyticsResult
{
    Ok,
    Disabled,
    InvalidData,
    TooManyEvents,
    NotReachable,
}

/// <summary>The engine's analytics: custom events with any values, and purchases.</summary>
public interface IEngineAnalytics
{
    AnalyticsResult ReportEvent(string name, IReadOnlyDictionary<string, object?>? values = null);

    AnalyticsResult ReportTransaction(string productId, decimal price, string currency, string? receipt, string? signature);
}
