/*
 * Fetches a tier's board through a chain of callbacks, each step starting the next. One script
 * names the statistic, its period and the player's value, a PHP action lists the archives, a
 * coroutine downloads the first of them, and another script turns the chosen rows into those
 * shown. The finished board is kept in the preferences, so asking for the same one again skips the
 * download and the last script.
 */
using System.Collections;
using System.Globalization;
using VortaRun.Engine;
using ZLT.Json;
using static ZLT.PlayFabPhotonPlugin.PlayFabMultiplayer_v1;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>Boards of periods that are over: the backend's archive holds all players, the player sees the best and the neighbours.</summary>
internal static class PastLeaderboards
{
    /// <summary>
    /// Holds a single board: saving another tier, period or player overwrites it.
    /// </summary>
    private const string previousLeaderboardKey = PlayFabHelper.prefixPlayerPref + "previousLeaderboard";
    private const int RowCount = 10;
    private const int TopRowCount = 3;
    private const int RowsAbovePlayer = 3;
    private const float LongestDownload = 30;

    /// <summary>Reads a tier's board of the period that ended last.</summary>
    public static void GetLast(int tier, PlayerLeaderboardDataListResult? OnSuccess, Error? OnFail)
    {
        Log($"GetPreviousLeaderboad: tier - {tier}");
        AskFor<StatisticData>(
            "GetPreviousStatisticData",
            new() { ["Tier"] = tier },
            statistic => FindArchive(statistic, OnSuccess, OnFail),
            OnFail);
    }

    /// <summary>Picks the rows worth showing: the best ten, or the best three and those around the player.</summary>
    private static List<PlayerLeaderboardData> ChooseRows(IReadOnlyList<ArchivePlayer> archive, string? playerId, int value)
    {
        // Relies on an archive sorted from the highest value down. Index 6 is the last place that
        // still has three rows below it within the best ten, so only a player under that value
        // needs a window. A value below 1 gets the plain best ten.
        var isFarBelow = value >= 1 && archive.Count > RowCount && archive[RowCount - TopRowCount - 1].Value > value;
        var places = Enumerable.Range(0, Math.Min(archive.Count, RowCount));
        if (isFarBelow)
        {
            var around = RowCount - TopRowCount;
            // Counts the rows ahead of the player, which is the player's own index. If the archive
            // lacks the player, it stops at the first lower value instead.
            var own = archive.TakeWhile(player => player.Value >= value && player.PlayerId != playerId).Count();
            // Seven rows start three above the player, but no later than the archive's last seven.
            // With 100 rows, index 20 gives 17 to 23 after the top three; index 99 gives 93 to 99,
            // not 96 to 102.
            var first = Math.Min(own - RowsAbovePlayer, archive.Count - around);
            places = Enumerable.Range(0, TopRowCount).Concat(Enumerable.Range(first, around));
        }
        return
        [
            .. places.Select(place => new PlayerLeaderboardData
            {
                playerData = new PlayerData { playfabId = archive[place].PlayerId },
                position = place,
                score = archive[place].Value,
            }),
        ];
    }

    private static void FindArchive(StatisticData statistic, PlayerLeaderboardDataListResult? OnSuccess, Error? OnFail)
    {
        if (string.IsNullOrEmpty(statistic.statistic))
        {
            OnFail?.Invoke(ErrorType.IterationNotFound, "");
            return;
        }
        PlayFabHelper.RunPhpScript(
            PhpActionType.ArchiveLeaderboards,
            statistic.statistic,
            statistic.iteration.ToString(CultureInfo.InvariantCulture),
            (result, _) =>
            {
                Log($"GetPlayersPhpRsult - {result.resultType}");
                if (result.resultType != PhpResultType.Success)
                {
                    OnFail?.Invoke(ErrorType.PhpScript, $"{result.resultType}{(result.data.Length > 0 ? ", " + result.data : "")}");
                }
                else if (Parse<ArchiveUrls>(result.data) is not { urls: [{ } archive, ..] })
                {
                    // Reached for unreadable data as well as for an empty list or an empty first
                    // entry.
                    OnFail?.Invoke(ErrorType.PreviousIterationDoesntExist, "");
                }
                else if (FindSeen(statistic.statistic, archive.iteration) is { } seen)
                {
                    OnSuccess?.Invoke(seen.players);
                }
                else
                {
                    PlayFabHelper.PlayFabController.StartCoroutine(GetArchivePlayersFromUrl(archive, statistic, OnSuccess, OnFail));
                }
            },
            null);
    }

    /// <summary>
    /// The player's ID is compared too, because the rows were chosen around one player and another
    /// may have signed in since.
    /// </summary>
    private static PreviousLeaderboard? FindSeen(string statistic, int iteration) =>
        Parse<PreviousLeaderboard>(GameEngine.Preferences.GetText(previousLeaderboardKey)) is { } seen
        && seen.statistic == statistic && seen.iteration == iteration && seen.playfabId == PlayFabAuthentication.PlayFabId
            ? seen
            : null;

    private static IEnumerator GetArchivePlayersFromUrl(ArchiveUrl source, StatisticData statistic, PlayerLeaderboardDataListResult? OnSuccess, Error? OnFail)
    {
        Log($"Get users from archive url: iteration - {source.iteration}");
        // The address comes from outside.
        if (!WebAddress.TryRead(source.url, out var address) || !WebAddress.IsTrusted(address))
        {
            OnFail?.Invoke(ErrorType.Other, "www fail");
            yield break;
        }
        using var request = GameEngine.Web.Get(address.AbsoluteUri);
        var deadline = GameEngine.Clock.RealTime + LongestDownload;
        // Ends on completion or at the deadline, whichever comes first, so IsDone has to be tested
        // again before the result is read.
        yield return Wait.Until(() => request.IsDone || GameEngine.Clock.RealTime > deadline);
        if (!request.IsDone || request.Error != null || Parse<List<ArchivePlayer>>(request.Text) is not { } archive)
        {
            OnFail?.Invoke(ErrorType.Other, "www fail");
            yield break;
        }
        // JSON null entries would break ChooseRows, and removing them first also settles the
        // places, which are indexes into this list.
        archive.RemoveAll(static row => row == null);
        if (archive.Count == 0)
        {
            // An empty archive is a success without rows, and it is not stored.
            OnSuccess?.Invoke([]);
            yield break;
        }
        // Taken once, so that the stored board carries the player its rows were chosen for, even
        // if the account changes before the answer comes.
        var player = PlayFabAuthentication.PlayFabId;
        // A missing value becomes -1, which makes ChooseRows take the best ten.
        AskFor<List<PlayerLeaderboardData>>(
            "GetPlayersLeaderboardData",
            new() { ["Players"] = JsonMapper.ToJson(ChooseRows(archive, player, statistic.value ?? -1)) },
            rows =>
            {
                var seen = new PreviousLeaderboard
                {
                    playfabId = player,
                    statistic = statistic.statistic,
                    iteration = source.iteration,
                    players = rows,
                };
                // Stores the backend's answer under the archive's period, the same number FindSeen
                // is asked for.
                GameEngine.Preferences.SetText(previousLeaderboardKey, JsonMapper.ToJson(seen));
                OnSuccess?.Invoke(rows);
            },
            OnFail);
    }
}
