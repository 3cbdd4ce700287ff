using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.Versus;
using ZLT.Json;
using ZLT.PlayFabPhotonPlugin;

namespace VortaRun.Game.Backend;

// What the versus races keep at the backend and read from it.
public sealed partial class PlayFabManager
{
    private const int LongestReplay = 9999;

    /// <summary>Whether the backend is known to hold the player's account on the social network.</summary>
    public bool HasFBDataSaved { get; private set; }

    public string SavedFBId { get; private set; } = "";

    public void UpdateFacebookData(string id, string name, Action? SuccessCallback, Action? FailureCallback) =>
        Run("UpdateFacebookData", new() { ["FacebookId"] = id, ["FacebookName"] = name }, value =>
        {
            if (value == null)
            {
                FailureCallback?.Invoke();
                return;
            }
            (SavedFBId, HasFBDataSaved) = (id, true);
            SuccessCallback?.Invoke();
        });

    /// <summary>Adds to the player's points on a tier's leaderboards.</summary>
    public void UpdateLeaderboardScore(int tier, int value) =>
        Run("UpdateScore", new() { ["Score"] = value, ["Tier"] = tier }, null);

    /// <summary>Lets others race against the player's latest drive.</summary>
    public void UpdateReplay(int rating, string serializedReplay)
    {
        if (serializedReplay.Length > LongestReplay)
        {
            Log.Error($"{GetTag()}Failed updating replay: Replay is too long ({serializedReplay.Length})");
            return;
        }
        Run("UpdatePowerAndGame", new() { ["Power"] = rating, ["Game"] = serializedReplay }, null);
    }

    /// <summary>Draws opponents from two ranges of ratings, which reach below and above the player's own; none after a failure.</summary>
    public void GetPlayers(
        IntRange firstRange, int firstCount, IntRange secondRange, int secondCount, Action<List<PlayerGameData>?> FinishedCallback)
    {
        var parameters = new Dictionary<string, object?>
        {
            ["PowerMin1"] = firstRange.min,
            ["PowerMax1"] = firstRange.max,
            ["Count1"] = firstCount,
            ["PowerMin2"] = secondRange.min,
            ["PowerMax2"] = secondRange.max,
            ["Count2"] = secondCount,
        };
        Run("GetPlayers", parameters, value => FinishedCallback(Parse<List<PlayerGameData>>(value)));
    }

    /// <summary>Reads a tier's leaderboard, either that of all time or the one that starts anew each week.</summary>
    public void GetLeaderboard(int tier, bool resettable, Action<bool, List<VersusLeaderboardPlayer>> FinishedCallback) =>
        Run("GetLeaderboad", new() { ["Tier"] = tier, ["Resettable"] = resettable }, value =>
        {
            var rows = Parse<List<PlayerLeaderboardData>>(value);
            FinishedCallback(rows != null, rows?.ConvertAll(ToPlayer) ?? []);
        });

    private static T? Parse<T>(string? value)
        where T : class
    {
        try
        {
            return string.IsNullOrEmpty(value) ? null : JsonMapper.ToObject<T>(value);
        }
        catch (JsonException error)
        {
            Log.Warning($"{GetTag()}Unreadable answer: {error.Message}");
            return null;
        }
    }

    private VersusLeaderboardPlayer ToPlayer(PlayerLeaderboardData row) => new()
    {
        id = row.playerData?.playfabId ?? "",
        facebookId = row.playerData?.facebookInfo?.FacebookId ?? "",
        name = row.playerData?.facebookInfo?.FullName ?? Core.PlayerData.DefaultName,
        pos = row.position,
        points = row.score,
        isLocal = row.playerData?.playfabId == session?.PlayerId,
    };

    private void ReadFacebookData() => Run("GetFacebookData", [], value =>
    {
        if (Parse<UserFacebookInfo>(value)?.FacebookId is { } id)
        {
            (SavedFBId, HasFBDataSaved) = (id, true);
        }
    });

    private void Run(string script, Dictionary<string, object?> parameters, Action<string?>? answered)
    {
        if (session == null)
        {
            answered?.Invoke(null);
            return;
        }
        session.Run(script, parameters, answered);
    }
}
