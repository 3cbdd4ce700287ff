using System.Collections;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Asks the backend for opponents, and waits only so long for them.</summary>
public sealed class VersusReplayRequester : Component
{
    private const float LongestWait = 8;

    /// <summary>Starts a request; its result fills in later.</summary>
    public VersusReplayResult SearchForReplays(VersusSearchData? searchCondition)
    {
        var result = new VersusReplayResult { searchCondition = searchCondition };
        if (searchCondition == null)
        {
            result.error = "No search condition";
        }
        else
        {
            StartCoroutine(WaitForPlayers(result, searchCondition));
        }
        return result;
    }

    private static IEnumerator WaitForPlayers(VersusReplayResult result, VersusSearchData condition)
    {
        PlayFabManager.Instance.GetPlayers(
            condition.firstDrawRange, condition.firstDrawCount, condition.secondDrawRange, condition.secondDrawCount, result.SetPlayers);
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
