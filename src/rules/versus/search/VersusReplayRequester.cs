using System.Collections;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Asks the backend for opponents, and waits only so long for them.</summary>
public sealed class VersusReplayRequester : Component
{
    private const float LongestWait = 8;

    /// <summary>Starts a request; its result fills in later.</summary>
    public VersusReplayResult SearchForReplays(VersusSearchData? searchCondition, int rating)
    {
        var result = new VersusReplayResult { searchCondition = searchCondition };
        if (searchCondition == null)
        {
            result.error = "No search condition";
        }
        else
        {
            StartCoroutine(WaitForPlayers(result, searchCondition, rating));
        }
        return result;
    }

    private static IEnumerator WaitForPlayers(VersusReplayResult result, VersusSearchData condition, int rating)
    {
        // The backend draws around the rating that it knows, which may be that of another car.
        PlayFabManager.Instance.UpdateRating(rating, isStored =>
        {
            if (isStored)
            {
                PlayFabManager.Instance.GetPlayers(
                    condition.firstDrawRange, condition.firstDrawCount, condition.secondDrawRange, condition.secondDrawCount, result.SetPlayers);
            }
            else
            {
                result.SetPlayers(null);
            }
        });
        for (var left = LongestWait; !result.hasReceivedPlayers; left -= GameEngine.Time.FrameTime)
        {
            if (left < 0)
            {
                result.ForceTimeout();
                yield break;
            }
            yield return null;
        }
    }
}
