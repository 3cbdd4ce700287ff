using System.Collections;
using VortaRun.Engine;
using VortaRun.Game.Core;

namespace VortaRun.Game.LiveOps;

// The races of the events, which are downloaded when the player opens the screen.
public sealed partial class GameEventsManager
{
    private readonly GameEventBundleFetcher bundleFetcher = new();

    private List<GameEventHolder> eventRaceHolders = [];

    public bool IsRefreshingData { get; private set; }

    /// <summary>Whether the races have been downloaded since the program started.</summary>
    public bool IsDataValid { get; private set; }

    /// <summary>Downloads the races of all events that the calendar or the player has.</summary>
    public void RefreshData()
    {
        if (!IsRefreshingData)
        {
            IsRefreshingData = true;
            StartCoroutine(RefreshHolders());
        }
    }

    private IEnumerator RefreshHolders()
    {
        IsDataValid = false;
        if (config == null)
        {
            Log.Error("Cant refresh holders without a valid config");
        }
        else
        {
            string[] events = [.. config.currentEvents.Keys.Union(activeEvents.Select(held => held.eventId))];
            yield return bundleFetcher.Fetch(mainUrl, events);
            if (!bundleFetcher.HasError)
            {
                SetData(bundleFetcher.eventHolders);
                IsDataValid = true;
            }
        }
        IsRefreshingData = false;
    }

    private void SetData(List<GameEventHolder> holders)
    {
        Log.Info($"Setting holders: {holders.Select(holder => holder.eventId).ToPrintableString()}");
        eventRaceHolders = holders;
        holders.ForEach(holder => holder.InitRaceGroup());
        foreach (var held in activeEvents)
        {
            if (FindHolder(held.eventId) is { } holder)
            {
                held.SetData(holder);
            }
        }
    }

    private GameEventHolder? FindHolder(string eventId) => eventRaceHolders.Find(holder => holder.eventId == eventId);
}
