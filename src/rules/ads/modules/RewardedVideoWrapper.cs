using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Networking;

namespace ZLT.Ads.Wrappers;

/// <summary>A video with a reward. The network tells of its end and of the reward in either order, and not always of both.</summary>
public sealed class RewardedVideoWrapper : AdWrapper
{
    /// <summary>How long the second of the two may take.</summary>
    private const int FramesToWaitForEvents = 6;

    private volatile bool receivedRewardEvent;
    private volatile bool receivedClosedEvent;
    private volatile bool waitingForEvents;
    private int waitedFrames;

    public RewardedVideoWrapper(string id, IRewardedAd placement, BlockingQueue<Action> pendingActionQueue)
        : base(id, placement, pendingActionQueue)
    {
        placement.Closed += () => receivedClosedEvent = true;
        placement.RewardEarned += () => receivedRewardEvent = true;
    }

    /// <summary>Raised once for each show, with the id and whether the player has earned the reward.</summary>
    public GameEvent<string, bool> AdClosedEvent { get; } = new();

    public override void Show()
    {
        receivedRewardEvent = receivedClosedEvent = false;
        waitingForEvents = true;
        waitedFrames = 0;
        base.Show();
    }

    /// <summary>Looks in each frame whether the video is over.</summary>
    public void Update()
    {
        if (!waitingForEvents || (!receivedClosedEvent && !receivedRewardEvent))
        {
            return;
        }

        waitedFrames++;
        if (waitedFrames > FramesToWaitForEvents || (receivedClosedEvent && receivedRewardEvent))
        {
            waitingForEvents = false;
            AdClosedEvent.Fire(id, receivedRewardEvent);
        }
    }

    protected override void OnShowFailed()
    {
        waitingForEvents = false;
        base.OnShowFailed();
    }
}
