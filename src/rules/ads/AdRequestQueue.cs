using System.Collections;
using VortaRun.Engine;
using VortaRun.Game.Core;
using ZLT.Ads.Internal;

namespace ZLT.Ads;

/// <summary>Asks the module for one advertisement after the other, never for two at once and never behind an open one.</summary>
internal sealed class AdRequestQueue(Component owner, IAdSetter module, Func<bool> isAdOpen)
{
    private const float secondsForRequestTimeout = 3;
    private const float secondsBetweenQueuedRequests = 1;

    /// <summary>Stands for the interstitial among the slots of the videos.</summary>
    private const int Interstitial = 0;

    /// <summary>The waiting slots; the one that is being served stands first.</summary>
    private readonly List<int> adRequestQueue = [];

    public void RequestInterstitial() => EnqueueAdRequest(Interstitial);

    public void RequestVideo(int adSlot) => EnqueueAdRequest(adSlot);

    private void EnqueueAdRequest(int request)
    {
        if (adRequestQueue.Contains(request))
        {
            return;
        }

        adRequestQueue.Add(request);
        if (adRequestQueue.Count == 1)
        {
            owner.StartCoroutine(Serve());
        }
    }

    private IEnumerator Serve()
    {
        while (adRequestQueue.Count > 0)
        {
            yield return Wait.Until(() => !isAdOpen());
            var request = adRequestQueue[0];
            Logger.Log($"Requesting ad, adSlot: {request}");
            Fetch(request);
            yield return LimitedWait.Until(() => IsLoaded(request), secondsForRequestTimeout);
            Logger.Log($"Finished ad request, adSlot: {request}, loaded: {IsLoaded(request)}");
            yield return Wait.RealSeconds(secondsBetweenQueuedRequests);
            adRequestQueue.RemoveAt(0);
        }
    }

    private void Fetch(int request)
    {
        if (request == Interstitial)
        {
            module.FetchInterstitial();
        }
        else
        {
            module.FetchRewardedVideo(request);
        }
    }

    private bool IsLoaded(int request) => request == Interstitial ? module.IsInterstitialLoaded() : module.IsRewardedVideoLoaded(request);
}
