/*
 * Passes the requests of the versus races on to PlayFabMultiplayer_v1 and turns its answers into a
 * log line and a call back to the caller. Replays and opponents come through one callback that
 * gets null after a failure; leaderboards come with a flag and a list. Scores and replays are sent
 * without any report to the caller. Both leaderboard requests share HandOn for success, which
 * converts the rows with ToPlayer, and Refuse for failure.
 */
using VortaRun.Game.Core;
using VortaRun.Game.Versus;
using ZLT.PlayFabPhotonPlugin;
using Log = VortaRun.Engine.Log;
using PlayerData = VortaRun.Game.Core.PlayerData;

namespace VortaRun.Game.Backend;

// What the versus races keep at the backend and read from it.
public sealed partial class PlayFabManager
{
    /// <summary>
    /// Counted in characters: 9999 still pass, 10000 are refused.
    /// </summary>
    private const int LongestReplay = 9999;

    public void UpdateFacebookData(string id, string name, Action? SuccessCallback, Action? FailureCallback) =>
        PlayFabMultiplayer_v1.UpdateFacebookData(
            id,
            name,
            () =>
            {
                Log.Info("Facebook data updated successfully");
                (SavedFBId, doesPlayerHaveFBDataSaved) = (id, true);
                // The two fields are set first, so that a callback which reads them finds the new
                // account; a failure leaves them as they were.
                SuccessCallback?.Invoke();
            },
            (error, message) =>
            {
                Log.Info($"Facebook data update failure: {ErrorToString(error, message)}");
                FailureCallback?.Invoke();
            });

    /// <summary>Adds to the player's points on a tier's leaderboards, sooner or later.</summary>
    public void UpdateLeaderboardScore(int tier, int value) => PlayFabMultiplayer_v1.UpdateScore(value, tier);

    /// <summary>Lets others race against the player's latest drive.</summary>
    public void UpdateReplay(int rating, string serializedReplay)
    {
        // A replay that is too long holds the rating back as well, since both travel in one call;
        // only the log tells of it.
        if (serializedReplay.Length > LongestReplay)
        {
            Log.Error($"Failed updating replay: Replay is too long ({serializedReplay.Length})");
            return;
        }
        Log.Info($"Updating replay: {rating} | {serializedReplay.Length} characters");
        PlayFabMultiplayer_v1.UpdatePower(rating, serializedReplay);
    }

    /// <summary>Reads another player's replay; none after a failure.</summary>
    public void GetReplay(string playfabId, Action<string?>? FinishedCallback) => PlayFabMultiplayer_v1.GetGame(
        playfabId,
        replay =>
        {
            // An empty replay is handed on as it is, so the caller can tell it from a failure,
            // which gives null.
            Log.Info($"Received replay: {replay.Length} characters");
            FinishedCallback?.Invoke(replay);
        },
        (error, message) =>
        {
            Log.Warning($"Replay receive failed: {ErrorToString(error, message)}");
            FinishedCallback?.Invoke(null);
        });

    /// <summary>Draws opponents from two ranges of ratings, which reach below and above the player's own; none after a failure.</summary>
    public void GetPlayers(
        IntRange firstRange, int firstCount, IntRange secondRange, int secondCount, Action<List<PlayerGameData>?>? FinishedCallback) =>
        PlayFabMultiplayer_v1.GetPlayers(
            firstRange.min,
            firstRange.max,
            firstCount,
            secondRange.min,
            secondRange.max,
            secondCount,
            players =>
            {
                // playerData may be missing; such a player still stays in the list that the caller
                // gets.
                var ids = players.ToPrintableString(player => player.playerData?.playfabId, PrintDir.Vertical);
                Log.Info($"Received players[{PlayFabHelper.Digest(PlayFabAuthentication.PlayFabId)}]: {ids}");
                FinishedCallback?.Invoke(players);
            },
            (error, message) =>
            {
                Log.Warning($"Player receive failed: {ErrorToString(error, message)}");
                FinishedCallback?.Invoke(null);
            });

    /// <summary>Reads a tier's leaderboard, either that of all time or the one that starts anew each week.</summary>
    public void GetLeaderboard(int tier, bool resettable, Action<bool, List<VersusLeaderboardPlayer>> FinishedCallback) =>
        PlayFabMultiplayer_v1.GetLeaderboad(tier, resettable, rows => HandOn(rows, FinishedCallback), Refuse(FinishedCallback));

    /// <summary>Reads a tier's leaderboard of the week that ended last.</summary>
    public void GetPreviousLeaderboard(int tier, Action<bool, List<VersusLeaderboardPlayer>> FinishedCallback) =>
        PlayFabMultiplayer_v1.GetPreviousLeaderboad(tier, rows => HandOn(rows, FinishedCallback), Refuse(FinishedCallback));

    private static void HandOn(List<PlayerLeaderboardData> rows, Action<bool, List<VersusLeaderboardPlayer>> FinishedCallback)
    {
        // Converted before the log is written, because the log needs isLocal: the player's own id
        // appears there as a digest, the others' in full.
        var players = rows.ConvertAll(ToPlayer);
        var lines = players.ToPrintableString(
            player => $"({player.pos}) {(player.isLocal ? PlayFabHelper.Digest(player.id) : player.id)} => {player.points}", PrintDir.Vertical);
        Log.Info($"Received leaderboard players: {lines}");
        FinishedCallback(true, players);
    }

    /// <summary>
    /// Builds the failure handler around the caller's callback, so that both leaderboards fail
    /// alike, with false and an empty list instead of null.
    /// </summary>
    private static Error Refuse(Action<bool, List<VersusLeaderboardPlayer>> FinishedCallback) => (error, message) =>
    {
        Log.Info($"Failed receiving leaderboard players: {ErrorToString(error, message)}");
        FinishedCallback(false, []);
    };

    /// <summary>
    /// A row with missing data is kept: without playerData, position 3 and score 120 still give pos
    /// 3 and points 120, with an empty id and the default name. isLocal compares with the account
    /// known when the answer is converted, not when it was asked for.
    /// </summary>
    private static VersusLeaderboardPlayer ToPlayer(PlayerLeaderboardData row) => new()
    {
        id = row.playerData?.playfabId ?? "",
        facebookId = row.playerData?.facebookInfo?.FacebookId ?? "",
        name = row.playerData?.facebookInfo?.FullName ?? PlayerData.DefaultName,
        pos = row.position,
        points = row.score,
        isLocal = row.playerData?.playfabId == PlayFabAuthentication.PlayFabId,
    };
}
