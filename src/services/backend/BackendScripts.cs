/*
 * Carries out the named scripts of the versus races for one account and returns plain objects that
 * BackendStandIn.Run wraps and turns into JSON. Run reads its parameters through local helpers and
 * ends with a ScriptResultException when one is missing or unusable, so a script either yields a
 * value, yields nothing, or stops with a numbered result. Changes go straight into the account and
 * the shared BackendState; the caller saves them once Run has returned. Opponents and board rows
 * are returned as lazy sequences, so their last steps run only during serialization.
 */
using System.Text.Json;

namespace VortaRun.Services;

/// <summary>Ends a script with one of the results that its protocol numbers.</summary>
internal sealed class ScriptResultException(int resultType, string? message = null) : Exception(message)
{
    /// <summary>
    /// Becomes the ResultType of the reply, where a script that ended normally gives 0.
    /// </summary>
    public int ResultType { get; } = resultType;
}

/// <summary>The scripts of the versus races and accounts, run for the account that is logged in.</summary>
internal sealed class BackendScripts(
    BackendState state, BackendPopulation population, BackendBoards boards, Func<DateTime> utcNow)
{
    public const int ServerFault = 2;
    /// <summary>
    /// This one and the next are thrown by BackendStandIn.FindCaller before Run is entered; no
    /// script here raises them.
    /// </summary>
    public const int WrongSessionTicket = 7;
    public const int InvalidToken = 28;

    private const int WrongLeaderboard = 1;
    /// <summary>
    /// Counted in characters of the string: 9999 pass, 10000 end the script with ServerFault.
    /// </summary>
    private const int LongestReplay = 9999;

    /// <summary>Runs a script and gives its value; none for one that only does something.</summary>
    public object? Run(string name, BackendAccount player, IReadOnlyDictionary<string, JsonElement> parameters)
    {
        // A value of another JSON kind counts as missing, while an empty string is accepted.
        string Text(string key) => parameters.TryGetValue(key, out var value) && value.ValueKind == JsonValueKind.String
            ? value.GetString()!
            : throw new ScriptResultException(ServerFault, $"{key} missing");
        // The kind is tested first because TryGetInt32 throws on anything but a number; 2.5 or a
        // value beyond the int range counts as missing.
        int Number(string key) => parameters.TryGetValue(key, out var value) && value.ValueKind == JsonValueKind.Number && value.TryGetInt32(out var number)
            ? number
            : throw new ScriptResultException(ServerFault, $"{key} missing");
        // An absent tier ends with ServerFault from Number, an unknown one with WrongLeaderboard.
        int Tier() => Number("Tier") is var tier && BackendBoards.IsTier(tier) ? tier : throw new ScriptResultException(WrongLeaderboard);

        switch (name)
        {
            // Nothing is left to do: the ticket was announced and checked in FindCaller on the way
            // here.
            case "SetSessionTicket" or "CheckSessionTicket":
                return null;
            case "UpdateFacebookData":
                player.Social = new BackendSocialInfo(Text("FacebookId"), Text("FacebookName"));
                return null;
            case "GetFacebookData":
                return player.Social;
            case "UpdateScore":
                BackendBoards.AddPoints(player, Tier(), Number("Score"), utcNow());
                return null;
            case "UpdatePowerAndGame":
                // The replay goes first, since one that is too long throws before the rating is
                // touched.
                SetGame(player, Text("Game"));
                player.Power = Number("Power");
                return null;
            case "UpdatePower":
                player.Power = Number("Power");
                return null;
            case "UpdateGame":
                SetGame(player, Text("GameJson"));
                return null;
            case "GetGame":
                // An account without a replay falls through to the invented players; when neither
                // has one, the reply carries no Value.
                return state.Accounts.Find(account => account.Id == Text("PlayerId"))?.Game ?? population.Find(Text("PlayerId"))?.Game;
            case "GetPlayers":
                return Opponents(player, Number);
            case "GetLeaderboad":
                // Only a JSON true selects the weekly board; a missing or different value gives
                // the all-time one.
                var isWeekly = parameters.TryGetValue("Resettable", out var resettable) && resettable.ValueKind == JsonValueKind.True;
                var rows = isWeekly
                    ? boards.Weekly(Tier(), BackendBoards.Week(utcNow()), player, utcNow())
                    : boards.AllTime(Tier(), player);
                return boards.Excerpt(rows, player.Id).Select(Row);
            case "GetPreviousScore":
                // No points in that week read as 0 here, whereas GetPreviousStatisticData passes
                // the null on.
                return BackendBoards.WeeklyScore(player, Tier(), PreviousWeek()) ?? 0;
            case "GetPreviousStatisticData":
                return new
                {
                    statistic = BackendBoards.Statistic(Tier()),
                    iteration = PreviousWeek(),
                    value = BackendBoards.WeeklyScore(player, Tier(), PreviousWeek()),
                };
            case "GetPlayersLeaderboardData":
                return Complete(Text("Players"));
            case "GetUserData":
                // Members of these anonymous objects reach the JSON exactly as spelled, so
                // renaming one changes the reply.
                return new { playfabID = Text("User"), data = new Dictionary<string, string>() };
            case "GetSiblingUserData":
                return new { playfabID = Text("User"), facebookID = "", soft = "0", avatarId = "", bestTrophie = "", hard = "0", lv = 1 };
            case "GetFacebookFriends" or "GetFacebookFriendsUserData":
                return new { userList = Array.Empty<object>(), userWithoutDataList = Array.Empty<string>() };
            case "OverrideFacebook":
                // Keeps the present social data when the named account is unknown or has none.
                player.Social = state.Accounts.Find(account => account.Id == Text("PlayFabId"))?.Social ?? player.Social;
                return null;
            default:
                // This is no ScriptResultException, so it passes the catch in BackendStandIn.Run
                // and fails the whole call instead of becoming a numbered result.
                throw new ServiceException(BackendErrors.InvalidParams, $"No script {name}");
        }
    }

    private static void SetGame(BackendAccount player, string game) =>
        player.Game = game.Length <= LongestReplay ? game : throw new ScriptResultException(ServerFault, "Replay too long");

    private int PreviousWeek() => BackendBoards.Week(utcNow()) - 1;

    // The ranges reach below and above the player's own rating; without one, the slowest players are the fair ones.
    private object Opponents(BackendAccount player, Func<string, int> number)
    {
        // With no rivals at all, DefaultIfEmpty makes the rating 0 instead of letting Min throw.
        var rating = player.Power ?? population.All.Select(rival => rival.Power).DefaultIfEmpty().Min();
        // Counted up before drawing, so both ranges of one call share a chance order and the next
        // call gets another number.
        state.Draws++;
        // A rating of 500 with PowerMin1 50 and PowerMax1 100 searches 450 to 600, both ends
        // included. No limit is set here because the second range must drop duplicates before it
        // is counted.
        IEnumerable<BackendRival> Draw(string range) => population.Draw(
            rating - number("PowerMin" + range), rating + number("PowerMax" + range), int.MaxValue, state.Draws);
        // Made a list because it is read twice below, once to exclude its players and once to
        // return them.
        var first = Draw("1").Take(number("Count1")).ToList();
        // Except comes before Take, so with Count2 at 3 the players already chosen do not use up
        // any of the three places.
        return first.Concat(Draw("2").Except(first).Take(number("Count2")))
            .Select(rival => new { playerData = Person(rival.Id), power = rival.Power, game = rival.Game });
    }

    private object Complete(string rows)
    {
        try
        {
            // The rows arrive as JSON text inside a string parameter. Parsing happens here, within
            // the try; only the conversion of the rows is deferred.
            return JsonSerializer.Deserialize<List<ArchivedRow>>(rows, JsonSerializerOptions.Web)!
                .Select(row => Row(new BackendBoardRow(row.PlayerData.PlayfabId, row.Position, row.Score)));
        }
        catch (JsonException error)
        {
            throw new ScriptResultException(ServerFault, error.Message);
        }
    }

    private object Row(BackendBoardRow row) => new { playerData = Person(row.PlayerId), position = row.Position, score = row.Score };

    private object Person(string id)
    {
        // Invented players are searched first and use their own id as FacebookId; an id found
        // nowhere gives a null facebookInfo.
        var social = population.Find(id) is { } rival
            ? new BackendSocialInfo(rival.Id, rival.Name)
            : state.Accounts.Find(account => account.Id == id)?.Social;
        return new { playfabId = id, facebookInfo = social };
    }

    private sealed record ArchivedPlayer(string PlayfabId);

    /// <summary>
    /// The names match what Row writes, ignoring case, so a row taken from a leaderboard reply can
    /// be read back.
    /// </summary>
    private sealed record ArchivedRow(ArchivedPlayer PlayerData, int Position, int Score);
}
