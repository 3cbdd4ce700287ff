using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Networking;

namespace ZLT.Ads.Wrappers;

/// <summary>A strip at the lower edge of the screen: its callbacks come on a thread of the network, its events on the main one.</summary>
public sealed class BannerAdWrapper : IDisposable
{
    private readonly IBannerAd placement;

    public BannerAdWrapper(string id, IBannerAd placement, BlockingQueue<Action> pendingActionQueue)
    {
        this.placement = placement;
        placement.Loaded += () => pendingActionQueue.Enqueue(() => LoadSuccessEvent.Fire(id));
        placement.LoadFailed += reason => pendingActionQueue.Enqueue(() => LoadFailEvent.Fire(id, reason));
        placement.Clicked += () => pendingActionQueue.Enqueue(() => ClickedEvent.Fire(id));
    }

    public GameEvent<string> LoadSuccessEvent { get; } = new();

    /// <summary>Raised with the id and the reason.</summary>
    public GameEvent<string, string> LoadFailEvent { get; } = new();

    public GameEvent<string> ClickedEvent { get; } = new();

    public void Load() => placement.Load();

    public void SetVisibility(bool visible) => placement.IsVisible = visible;

    public void Dispose() => placement.Dispose();
}
