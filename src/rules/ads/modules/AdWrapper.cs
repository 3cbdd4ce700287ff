/*
 * Turns the callbacks of one IAdObject into events that fire on the thread of whoever empties the
 * queue passed in; for AdMobManager that is its Update. Load keeps to one request at a time by
 * means of isLoading, which the network's answer clears. Derived classes add their own closing
 * event and send it through Report.
 */
using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Networking;

namespace ZLT.Ads.Wrappers;

/// <summary>One advertisement of the network: its callbacks come on a thread of the network, its events on the main one.</summary>
public abstract class AdWrapper
{
    private readonly IAdObject placement;
    private readonly BlockingQueue<Action> pendingActionQueue;
    /// <summary>
    /// Volatile because Load sets it on the caller's thread while the network's callbacks clear it
    /// on theirs.
    /// </summary>
    private volatile bool isLoading;

    protected AdWrapper(string id, IAdObject placement, BlockingQueue<Action> pendingActionQueue)
    {
        (this.id, this.placement, this.pendingActionQueue) = (id, placement, pendingActionQueue);
        placement.Loaded += () => EndLoading(() => AdLoadSuccessEvent.Fire(id));
        placement.LoadFailed += reason => EndLoading(() => AdLoadFailEvent.Fire(id, reason));
        placement.Opening += () => Report(AdWillPlayEvent);
        placement.Clicked += () => Report(AdClickedEvent);
        placement.ShowFailed += _ => OnShowFailed();
    }

    public string id { get; }

    public GameEvent<string> AdLoadSuccessEvent { get; } = new();

    /// <summary>Raised with the id and the reason.</summary>
    public GameEvent<string, string> AdLoadFailEvent { get; } = new();

    public GameEvent<string> AdWillPlayEvent { get; } = new();

    public GameEvent<string> AdClickedEvent { get; } = new();

    public GameEvent<string> AdShowFailedEvent { get; } = new();

    public bool IsLoaded => placement.IsLoaded;

    public void Load()
    {
        if (!IsLoaded && !isLoading)
        {
            // Set before the request, because the answer may come before Load returns; setting it
            // afterwards would leave it true and block later loads.
            isLoading = true;
            placement.Load();
        }
    }

    /// <summary>Shows the advertisement; one that isn't there has failed to appear.</summary>
    public virtual void Show()
    {
        if (IsLoaded)
        {
            placement.Show();
        }
        else
        {
            // Takes the same path as a failure told by the network, so an override of OnShowFailed
            // covers both.
            OnShowFailed();
        }
    }

    protected virtual void OnShowFailed() => Report(AdShowFailedEvent);

    protected void Report(GameEvent<string> happening) => pendingActionQueue.Enqueue(() => happening.Fire(id));

    private void EndLoading(Action tellOutcome)
    {
        // Cleared before the outcome is queued, so a handler that answers a failure by loading
        // again isn't turned away.
        isLoading = false;
        pendingActionQueue.Enqueue(tellOutcome);
    }
}
