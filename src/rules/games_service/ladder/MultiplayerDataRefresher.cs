/*
 * Runs two endless coroutines from the start, one reloading the tiers' leaderboards and one
 * rebuilding the ranking opponents. Both go through the same loop with their own interval and
 * condition. The ranking one also pauses during a race between players.
 */
using System.Collections;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Brings new people to the ladders while the game runs.</summary>
public sealed class MultiplayerDataRefresher : Component
{
    private const float refreshIntervalMin = 7;
    private const float refreshRankingIntervalMin = 3;
    private const float RetrySeconds = 30;

    protected override void OnStarted()
    {
        StartCoroutine(Repeat(
            refreshIntervalMin,
            MultiplayerController.CanUseMultiplayer,
            () => MultiplayerController.GetAllDataForTier(forceReload: true, lockDataIncrease: true)));
        StartCoroutine(Repeat(
            refreshRankingIntervalMin,
            () => MultiplayerController.CanUseMultiplayer() && !MultiplayerController.IsInMultiplayerRace,
            MultiplayerController.SetRankingOpponents));
    }

    private static IEnumerator Repeat(float minutes, Func<bool> canRefresh, Action refresh)
    {
        // The condition is checked before and after the wait. If it fails after the 7 minutes,
        // that refresh is dropped and a full interval starts anew once it holds.
        while (true)
        {
            if (!canRefresh())
            {
                yield return Wait.Seconds(RetrySeconds);
                continue;
            }
            yield return Wait.Seconds(minutes * 60);
            // A race may have begun meanwhile.
            if (canRefresh())
            {
                refresh();
            }
        }
    }
}
