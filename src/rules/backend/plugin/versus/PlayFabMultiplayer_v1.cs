using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using ZLT.Json;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>Keeps at the backend what the versus races need of the player, and reads what others have left there.</summary>
public static class PlayFabMultiplayer_v1
{
    private const string Unreadable = "Unreadable answer";

    /// <summary>Keeps who the player is on the social network.</summary>
    public static void UpdateFacebookData(string facebookId, string facebookName, EmptyResult? OnSuccess, Error? OnFail)
    {
        Log($"UpdateFacebookData: facebookId - {PlayFabHelper.Digest(facebookId)}");
        Ask(
            "UpdateFacebookData",
            new() { ["FacebookId"] = facebookId, ["FacebookName"] = facebookName },
            _ => OnSuccess?.Invoke(),
            OnFail);
    }

    /// <summary>Reads who the player is on the social network; nobody is an answer too.</summary>
    public static void GetFacebookData(UserFacebookInfoResult? OnSuccess, Error? OnFail)
    {
        Log("GetFacebookData");
        Ask(
            "GetFacebookData",
            [],
            value =>
            {
                if (value == null)
                {
                    OnSuccess?.Invoke(null);
                }
                else if (TryRead<UserFacebookInfo>(value, OnFail, out var info))
                {
                    OnSuccess?.Invoke(info);
                }
            },
            OnFail);
    }

    /// <summary>Keeps a new rating for the replay that is there.</summary>
    public static void UpdatePower(int power, EmptyResult? OnSuccess, Error? OnFail)
    {
        Log($"UpdatePower: power - {power}");
        Ask("UpdatePower", new() { ["Power"] = power }, _ => OnSuccess?.Invoke(), OnFail);
    }

    /// <summary>Replaces the player's replay and its rating, sooner or later.</summary>
    public static void UpdatePower(int power, string game) => VersusUploads.UpdatePower(power, game);

    /// <summary>Adds to the player's points in a tier, sooner or later.</summary>
    public static void UpdateScore(int score, int tier) => VersusUploads.UpdateScore(score, tier);

    /// <summary>Sends what an earlier session of the player's has left unconfirmed.</summary>
    public static void Restore() => VersusUploads.Restore();

    /// <summary>Replaces the replay and keeps its rating.</summary>
    public static void UpdateGame(string game, EmptyResult? OnSuccess, Error? OnFail)
    {
        Log($"UpdateGame: game - {game}");
        Ask("UpdateGame", new() { ["GameJson"] = game }, _ => OnSuccess?.Invoke(), OnFail);
    }

    /// <summary>Reads another player's replay; a player without one counts as unknown.</summary>
    public static void GetGame(string playerId, StringResult? OnSuccess, Error? OnFail)
    {
        Log($"GetGame: playerId - {playerId}");
        Ask(
            "GetGame",
            new() { ["PlayerId"] = playerId },
            value =>
            {
                if (value == null)
                {
                    OnFail?.Invoke(ErrorType.WrongUserId, "");
                }
                else
                {
                    OnSuccess?.Invoke(value);
                }
            },
            OnFail);
    }

    /// <summary>Draws opponents from two ranges of ratings.</summary>
    public static void GetPlayers(
        int powerMin1, int powerMax1, int count1, int powerMin2, int powerMax2, int count2, PlayerGameDataListResult? OnSuccess, Error? OnFail)
    {
        Log($"GetPlayers: powerMin1 - {powerMin1}, powerMax1 - {powerMax1}, count1 - {count1}, "
            + $"powerMin2 - {powerMin2}, powerMax2 - {powerMax2}, count2 - {count2}");
        var parameters = new Dictionary<string, object?>
        {
            ["PowerMin1"] = powerMin1,
            ["PowerMax1"] = powerMax1,
            ["Count1"] = count1,
            ["PowerMin2"] = powerMin2,
            ["PowerMax2"] = powerMax2,
            ["Count2"] = count2,
        };
        AskFor<List<PlayerGameData>>("GetPlayers", parameters, players => OnSuccess?.Invoke(players), OnFail);
    }

    /// <summary>Reads a tier's board, either that of all time or the one that starts anew after each period.</summary>
    public static void GetLeaderboad(int tier, bool resettable, PlayerLeaderboardDataListResult? OnSuccess, Error? OnFail)
    {
        Log($"GetLeaderboad: tier - {tier}, resettable - {resettable}");
        AskFor<List<PlayerLeaderboardData>>(
            "GetLeaderboad", new() { ["Tier"] = tier, ["Resettable"] = resettable }, rows => OnSuccess?.Invoke(rows), OnFail);
    }

    /// <summary>Reads a tier's board of the period that ended last.</summary>
    public static void GetPreviousLeaderboad(int tier, PlayerLeaderboardDataListResult? OnSuccess, Error? OnFail) =>
        PastLeaderboards.GetLast(tier, OnSuccess, OnFail);

    /// <summary>Reads the player's points of the period that ended last.</summary>
    public static void GetPreviousScore(int tier, IntResult? OnSuccess, Error? OnFail)
    {
        Log($"GetPreviousScore: tier - {tier}");
        Ask(
            "GetPreviousScore",
            new() { ["Tier"] = tier },
            value =>
            {
                if (int.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var score))
                {
                    OnSuccess?.Invoke(score);
                }
                else
                {
                    OnFail?.Invoke(ErrorType.ServerScript, Unreadable);
                }
            },
            OnFail);
    }

    internal static void Log(string text) => PlayFabHelper.Log(text, ScriptType.PlayFabMultiplayer_v1);

    internal static void AskFor<T>(string script, Dictionary<string, object?> parameters, Action<T> answered, Error? OnFail)
        where T : class =>
        Ask(
            script,
            parameters,
            value =>
            {
                if (TryRead<T>(value, OnFail, out var result))
                {
                    answered(result);
                }
            },
            OnFail);

    internal static void Run(string script, Dictionary<string, object?> parameters, Action<string?> answered, Error? OnFail) =>
        PlayFabHelper.ExecuteCloudScript(
            script,
            parameters,
            (value, _) =>
            {
                Log($"{script}Success");
                answered(value);
            },
            (error, message, _) =>
            {
                Log($"{script}Fail - {error}{(message.Length > 0 ? ", " + message : "")}");
                OnFail?.Invoke(error, message);
            },
            null,
            ScriptType.PlayFabMultiplayer_v1);

    internal static T? Parse<T>(string? text)
        where T : class
    {
        try
        {
            return string.IsNullOrEmpty(text) ? null : JsonMapper.ToObject<T>(text);
        }
        catch (JsonException error)
        {
            Log($"{Unreadable}: {error.Message}");
            return null;
        }
    }

    /// <summary>Runs a script if the player can reach the backend.</summary>
    private static void Ask(string script, Dictionary<string, object?> parameters, Action<string?> answered, Error? OnFail)
    {
        var access = PlayFabHelper.CheckAccess();
        if (access != ErrorType.None)
        {
            OnFail?.Invoke(access, "");
            return;
        }
        Run(script, parameters, answered, OnFail);
    }

    /// <summary>Reads a script's value; one that makes no sense ends the operation as a fault of the script.</summary>
    private static bool TryRead<T>(string? value, Error? OnFail, [NotNullWhen(true)] out T? result)
        where T : class
    {
        result = Parse<T>(value);
        if (result is IList entries)
        {
            // An empty entry costs only itself.
            for (var i = entries.Count - 1; i >= 0; i--)
            {
                if (entries[i] == null)
                {
                    entries.RemoveAt(i);
                }
            }
        }

        if (result == null)
        {
            OnFail?.Invoke(ErrorType.ServerScript, Unreadable);
        }
        return result != null;
    }
}
