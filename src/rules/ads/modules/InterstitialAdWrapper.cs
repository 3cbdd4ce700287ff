using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Networking;

namespace ZLT.Ads.Wrappers;

/// <summary>An advertisement that fills the screen until it is closed; it can be loaded again and again.</summary>
public sealed class InterstitialAdWrapper : AdWrapper
{
    public InterstitialAdWrapper(string id, IAdObject placement, BlockingQueue<Action> pendingActionQueue)
        : base(id, placement, pendingActionQueue) => placement.Closed += () => Report(AdClosedEvent);

    public GameEvent<string> AdClosedEvent { get; } = new();
}
