using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Reports a screen as seen each time it opens.</summary>
public sealed class ReportScreenName : Component
{
    public required string screenName { get; init; }

    protected override void OnEnabled() => Analytics.ReportScreenViewEvent(screenName);
}
