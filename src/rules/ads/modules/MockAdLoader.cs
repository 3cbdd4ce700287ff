using VortaRun.Engine;
using ZLT.Ads.Internal;

namespace ZLT.Ads;

/// <summary>Takes its time over advertisements as a network does; a developer sets how long, and whether they come.</summary>
public sealed class MockAdLoader
{
    private readonly HashSet<string> requestedAds = [];

    /// <summary>Real seconds that every load takes.</summary>
    public float mockAdLoadDelay { get; set; } = 3;

    /// <summary>Whether loads succeed.</summary>
    public bool mockAdRequestResult { get; set; } = true;

    public void RequestAd(string id, Action<bool> finished)
    {
        if (!requestedAds.Add(id))
        {
            Logger.LogWarning($"Already waiting for mock interstitial ({id}), ignoring request");
            return;
        }

        GameEngine.Answers.Post(
            () =>
            {
                requestedAds.Remove(id);
                finished(mockAdRequestResult);
            },
            mockAdLoadDelay);
    }
}
