/*
 * Turns the backend's raw JSON into the game's error codes, in two separate ways. Read takes the
 * object a script returned and maps its ResultType number to an error, a value or the busy flag.
 * ServerScriptFail serves a script that stopped, and searches its log for a failed request. Both
 * read fields through ReadCode and ReadText, which give null for a field that is missing or JSON
 * null.
 */
using System.Text.Json;
using VortaRun.Services;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>What a script's reply means: a value, an error, or the wish to be asked again soon.</summary>
internal readonly record struct ScriptReply(ErrorType Error, string Message = "", string? Value = null)
{
    private const int Busy = 6;
    private const int LastType = 28;

    /// <summary>
    /// A busy reply carries ErrorType.None and no value, so check this before Error, or it passes
    /// for a success.
    /// </summary>
    public bool IsBusy { get; private init; }

    public static ScriptReply Read(JsonElement? result)
    {
        // The type must be a whole number from 0 to 28; ReadCode has already turned negative and
        // missing ones into null.
        if (result is not { ValueKind: JsonValueKind.Object } reply
            || ReadCode(reply, "ResultType") is not { } type || type > LastType)
        {
            return new ScriptReply(ErrorType.ServerScript, "Wromg result type");
        }
        // Types 8 to 24 reach the last arm: 8 gives TournamentConfiguration itself, 10 the code
        // two above it. Reordering the enum there changes what they mean.
        return type switch
        {
            0 => new ScriptReply(ErrorType.None, Value: ReadText(reply, "Value")),
            1 => new ScriptReply(ErrorType.WrongLeaderboardID),
            2 => new ScriptReply(ErrorType.ServerScript, ReadText(reply, "Value") ?? ""),
            3 => new ScriptReply(ErrorType.ValueNotHigher),
            4 => new ScriptReply(ErrorType.PreviousIterationDoesntExist),
            5 => new ScriptReply(ErrorType.UserNotInLeaderboard),
            Busy => new ScriptReply(ErrorType.None) { IsBusy = true },
            7 => new ScriptReply(ErrorType.WrongSessionTicket),
            25 => new ScriptReply(ErrorType.UserDoesntFinishTournament),
            26 => new ScriptReply(ErrorType.PlayersAlreadySaved),
            27 => new ScriptReply(ErrorType.PlayerBanned),
            LastType => new ScriptReply(ErrorType.InvalidToken),
            // The backend numbers these in the order of the error codes.
            _ => new ScriptReply(ErrorType.TournamentConfiguration + (type - 8)),
        };
    }

    /// <summary>Finds out why a script stopped: the last request of its own that failed tells more than the script's error.</summary>
    public static (ErrorType Type, string Message) ServerScriptFail(BackendScriptError error, IReadOnlyList<BackendScriptLog> logs)
    {
        // Goes from the last entry backwards and passes over those without a readable code.
        foreach (var line in logs.Reverse())
        {
            if (line.Level == "Error"
                && line.Data is { ValueKind: JsonValueKind.Object } data
                && data.TryGetProperty("apiError", out var cause) && cause.ValueKind == JsonValueKind.Object
                && ReadCode(cause, "errorCode") is { } code)
            {
                return code switch
                {
                    BackendErrors.InvalidParams => (ErrorType.InvalidParams, ReadText(cause, "errorDetails") ?? error.Message),
                    BackendErrors.AccountNotFound => (ErrorType.InvalidParams, "user not found"),
                    BackendErrors.StatisticNotFound => (ErrorType.WrongLeaderboardID, ""),
                    _ => (ErrorType.PlayFab, ReadText(cause, "errorMessage") ?? error.Message),
                };
            }
        }
        return (ErrorType.PlayFab, error.Message);
    }

    /// <summary>
    /// The record must be an object, since TryGetProperty throws on other kinds; both callers check
    /// that first. A value such as 1.5 or 3000000000 is no int and gives null.
    /// </summary>
    private static int? ReadCode(JsonElement record, string name) =>
        record.TryGetProperty(name, out var value) && value.ValueKind == JsonValueKind.Number
        && value.TryGetInt32(out var code) && code >= 0
            ? code
            : null;

    /// <summary>
    /// A string loses its quotes, while other kinds keep their JSON text, so the number 12 gives
    /// "12".
    /// </summary>
    private static string? ReadText(JsonElement record, string name) => record.TryGetProperty(name, out var value)
        ? value.ValueKind switch
        {
            JsonValueKind.Null => null,
            JsonValueKind.String => value.GetString(),
            _ => value.GetRawText(),
        }
        : null;
}
