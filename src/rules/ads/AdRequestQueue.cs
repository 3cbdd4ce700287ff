/*
 * Serves ad requests in order through a single coroutine that runs only while the list has
 * entries. The head is fetched once no ad is open, polled until loaded or timed out, and removed
 * after a pause. A failed load isn't retried here; callers must enqueue again.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.Ads.Internal;

namespace ZLT.Ads;

/// <summary>Asks the module for one advertisement after the other, never for two at once and never behind an open one.</summary>
internal sealed class AdRequestQueue(Component owner, IAdSetter module, Func<bool> isAdOpen)
{
    private const float secondsForRequestTimeout = 3;
    private const float secondsBetweenQueuedRequests = 1;

    /// <summary>The one that is being served stands first.</summary>
    private readonly List<RequestContainer> adRequestQueue = [];

    private enum RequestType
    {
        Interstitial = 0,
        Rewarded = 1,
    }

    public void EnqueueInterstitialRequest() => EnqueueAdRequest(new(RequestType.Interstitial));

    public void EnqueueRewardedRequest(int adSlot) => EnqueueAdRequest(new(RequestType.Rewarded, adSlot));

    private void EnqueueAdRequest(RequestContainer request)
    {
        // A request equal to one waiting or being served is dropped.
        if (adRequestQueue.Contains(request))
        {
            return;
        }

        adRequestQueue.Add(request);
        // A count of one means the list was empty, so no coroutine is running; a second one would
        // fetch in parallel.
        if (adRequestQueue.Count == 1)
        {
            owner.StartCoroutine(AdRequestQueueCoro());
        }
    }

    private IEnumerator AdRequestQueueCoro()
    {
        while (adRequestQueue.Count > 0)
        {
            yield return Wait.Until(() => !isAdOpen());
            var request = adRequestQueue[0];
            Logger.Log($"Requesting ad: {request.requestType}, adSlot: {request.adSlot}");
            Fetch(request);
            yield return LimitedWait.Until(() => IsLoaded(request), secondsForRequestTimeout);
            Logger.Log($"Finished ad request: {request.requestType}, adSlot: {request.adSlot}, loaded: {IsLoaded(request)}");
            yield return Wait.RealSeconds(secondsBetweenQueuedRequests);
            // Removed only after the pause: taken out earlier, a new request could bring the count
            // to one and start a second coroutine.
            adRequestQueue.RemoveAt(0);
        }
    }

    private void Fetch(RequestContainer request)
    {
        if (request.requestType == RequestType.Interstitial)
        {
            module.FetchInterstitial();
        }
        else
        {
            module.FetchRewardedVideo(request.adSlot);
        }
    }

    private bool IsLoaded(RequestContainer request) => request.requestType == RequestType.Interstitial
        ? module.IsInterstitialLoaded()
        : module.IsRewardedVideoLoaded(request.adSlot);

    /// <summary>
    /// Value equality drives the duplicate check: slot 2 twice is one entry, slots 2 and 3 are two.
    /// </summary>
    private readonly record struct RequestContainer(RequestType requestType, int adSlot = 0);
}
