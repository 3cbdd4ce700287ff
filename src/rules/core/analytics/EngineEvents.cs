using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>Hands events to the engine's analytics service, which refuses those of a player who sends too many in an hour.</summary>
internal sealed class EngineEvents : MonoSingleton<EngineEvents>
{
    private const int SecondsInWindow = 3600;
    private const int NormalEventCountMax = 80;

    private DateTime startDate;
    private int currentEventCount;
    private int normalEventsSkippedCount;
    private int storeEventsSkippedCount;

    /// <summary>Reports an ordinary event unless the hour's quota is used up.</summary>
    public void ReportUAEvent(string name, IReadOnlyDictionary<string, object?>? data)
    {
        if (currentEventCount == 0)
        {
            startDate = GameEngine.Clock.LocalNow;
            Reinvoke(TimerEnded, SecondsInWindow);
        }

        var refusal = currentEventCount > NormalEventCountMax ? " normal limit" : Send("event", name, data);
        if (refusal != null)
        {
            normalEventsSkippedCount++;
            Log.Warning($"{Analytics.GetTag()}Skipping normal event: {name} due to{refusal}"
                + $" | total skipped: {normalEventsSkippedCount}");
        }
    }

    /// <summary>Reports an event of the store, whatever the quota.</summary>
    public void ReportImportantUAEvent(string name, IReadOnlyDictionary<string, object?>? data)
    {
        if (Send("store event", name, data) is { } refusal)
        {
            storeEventsSkippedCount++;
            Log.Warning($"{Analytics.GetTag()}Skipping store event: {name} due to{refusal}"
                + $" | total skipped: {storeEventsSkippedCount}");
        }
    }

    protected override void Init() => SetParent(PersistentAnchor.Get());

    protected override void OnPause(bool isPaused)
    {
        if (isPaused || Global.PauseEventSuppressed)
        {
            return;
        }

        // The window's timer stood still while the game was minimised.
        var elapsed = DateTimeUtils.GetSecondsBetweenDates(startDate, GameEngine.Clock.LocalNow);
        if (elapsed >= SecondsInWindow)
        {
            CancelInvoke(TimerEnded);
            TimerEnded();
        }
        else
        {
            Reinvoke(TimerEnded, SecondsInWindow - elapsed);
        }
    }

    /// <summary>Sends an event and counts it; gives the reason when the service refuses it.</summary>
    private string? Send(string kind, string name, IReadOnlyDictionary<string, object?>? data)
    {
        AnalyticsResult result = Hosted.EngineAnalytics.ReportEvent(name, data);
        if (result != AnalyticsResult.Ok)
        {
            return $": {result}";
        }

        currentEventCount++;
        Log.Info($"{Analytics.GetTag()}Reported {kind}: {name} successfully, data:\n{Helper.PrintDictionary(data)}");
        return null;
    }

    private void TimerEnded() => currentEventCount = 0;
}
