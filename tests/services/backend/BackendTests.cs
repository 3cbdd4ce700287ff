/*
 * Checks the backend: accounts, signed scripts, the choice of opponents, scores and the weekly
 * archive. Most tests call LogIn first, which stores the session ticket in a field; Run then signs
 * the parameters with that ticket, executes a script and waits for its result. Type and Value read
 * the two parts of a script's answer. Restarts show what is stored, and moving the clock by seven
 * days starts a new week.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using VortaRun.Engine;

namespace VortaRun.Services.Tests;

public sealed class BackendTests : ServicesFixture
{
    private static readonly BackendIdentity Device = new(BackendIdentityKind.CustomId, "my id");

    /// <summary>
    /// Set by LogIn and used by Signed, so scripts that need a session must run after it.
    /// </summary>
    private string ticket = "";

    [Fact]
    public void Accounts_are_made_only_on_request_and_remembered()
    {
        Assert.Equal(BackendErrors.AccountNotFound, Error(Hosted.Backend.LogIn(Device))!.Code);
        var made = Result(Hosted.Backend.LogIn(Device, createAccount: true));
        Assert.True(made.IsNewlyCreated);
        // Adds a user name to the account just logged in, so that the same player can also enter
        // with a password.
        Result(Hosted.Backend.Link(new BackendIdentity(BackendIdentityKind.UserName, "ann", "password")));
        Restart();
        var again = Result(Hosted.Backend.LogIn(Device, createAccount: true));
        Assert.False(again.IsNewlyCreated);
        Assert.Equal(made.Info!.Account.PlayerId, again.Info!.Account.PlayerId);
        Assert.NotEqual(made.SessionTicket, again.SessionTicket);
        Assert.Null(Error(Hosted.Backend.LogIn(new BackendIdentity(BackendIdentityKind.UserName, "ann", "password"))));
        Assert.NotNull(Error(Hosted.Backend.LogIn(new BackendIdentity(BackendIdentityKind.UserName, "ann", "guess"))));
    }

    [Fact]
    public void The_operators_secret_replaces_the_stand_ins_own()
    {
        var own = Hosted.Backend.SigningSecret;
        Assert.Matches("^[A-Za-z0-9]{24}$", own);
        // The settings are read at the start, so the file must be written before the restart.
        File.WriteAllText(Path.Combine(GameEngine.Options.Folders.Data, "private_settings.json"), """{"backend_signing_secret": "given"}""");
        Restart();
        Assert.Equal("given", Hosted.Backend.SigningSecret);
    }

    [Fact]
    public void Scripts_check_the_session_and_the_token()
    {
        LogIn();
        Assert.Equal(0, Type(Run("CheckSessionTicket")));
        // The token is signed with the same wrong ticket and so fits it; only the ticket itself is
        // at fault. In the next call the ticket is right and the signature is not.
        Assert.Equal(7, Type(Run("CheckSessionTicket", ticketOverride: "other")));
        Assert.Equal(28, Type(Run("CheckSessionTicket", secret: "wrong")));
        // An unknown script makes the call itself fail, whereas the checks above end normally and
        // answer with a result type.
        Assert.Equal(BackendErrors.InvalidParams, Error(Hosted.Backend.ExecuteCloudScript("None", Signed([])))!.Code);
        StandIns.Backend.ScriptError = BackendErrors.StatisticNotFound;
        // The script stops midway: the call succeeds, but its result carries an error and the last
        // log entry holds the code.
        var stopped = Run("GetFacebookData");
        Assert.NotNull(stopped.Error);
        Assert.Equal(1195, stopped.Logs[^1].Data!.Value.GetProperty("apiError").GetProperty("errorCode").GetInt32());
    }

    [Fact]
    public void Opponents_lie_within_the_ranges_around_the_stored_rating()
    {
        // Powers run from 100 to 1095 in steps of 5, which puts eleven players into each of the
        // two ranges asked for below.
        var replays = Enumerable.Range(0, 200).Select(index => new { power = 100 + (index * 5), game = $"{{\"rating\":{index}}}" });
        File.WriteAllText(Path.Combine(PublishedFolder, "versus_players.json"), JsonSerializer.Serialize(replays));
        Restart();
        LogIn();
        Run("UpdatePowerAndGame", new() { ["Power"] = 500, ["Game"] = "{}" });
        var found = Draw();
        var powers = found.EnumerateArray().Select(player => player.GetProperty("power").GetInt32()).ToList();
        Assert.Equal(5, powers.Count);
        // With an own power of 500, the first range is 500 - 50 to 500 + 0 and the second 500 - 0
        // to 500 + 50. The three of the first range come before the two of the second.
        Assert.All(powers.Take(3), power => Assert.InRange(power, 450, 500));
        Assert.All(powers.Skip(3), power => Assert.InRange(power, 500, 550));
        var first = found[0].GetProperty("playerData").GetProperty("playfabId").GetString();
        Assert.Equal(found[0].GetProperty("game").GetString(), Value(Run("GetGame", new() { ["PlayerId"] = first })).GetString());
        // A game text of 10000 characters is refused with type 2.
        Assert.Equal(2, Type(Run("UpdateGame", new() { ["GameJson"] = new string('x', 10000) })));

        Restart();
        LogIn();
        // The engine starts with the same seed each time, yet the opponents must not be the same
        // again.
        Assert.NotEqual(found.ToString(), Draw().ToString());

        JsonElement Draw() => Value(Run("GetPlayers", new()
        {
            ["PowerMin1"] = 50,
            ["PowerMax1"] = 0,
            ["Count1"] = 3,
            ["PowerMin2"] = 0,
            ["PowerMax2"] = 50,
            ["Count2"] = 2,
        }));
    }

    [Fact]
    public void Points_count_for_the_week_and_for_ever()
    {
        var id = LogIn();
        Run("UpdateScore", new() { ["Tier"] = 2, ["Score"] = 900 });
        Run("UpdateScore", new() { ["Tier"] = 2, ["Score"] = 100 });
        // Scores are added up: 900 + 100 = 1000.
        Assert.Equal(1000, OwnScore(weekly: true));
        Clock.Advance(TimeSpan.FromDays(7));
        // A new week has begun, so the player has no row in the weekly table, while the lasting
        // one and the previous score keep 1000.
        Assert.Null(OwnScore(weekly: true));
        Assert.Equal(1000, OwnScore(weekly: false));
        Assert.Equal(1000, Value(Run("GetPreviousScore", new() { ["Tier"] = 2 })).GetInt32());
        Assert.Equal(1, Type(Run("GetLeaderboad", new() { ["Tier"] = 9, ["Resettable"] = true })));

        // The cast to int? makes a missing row null instead of 0; two rows for the same player
        // would throw.
        int? OwnScore(bool weekly) => Value(Run("GetLeaderboad", new() { ["Tier"] = 2, ["Resettable"] = weekly }))
            .EnumerateArray()
            .Where(row => row.GetProperty("playerData").GetProperty("playfabId").GetString() == id)
            .Select(row => (int?)row.GetProperty("score").GetInt32())
            .SingleOrDefault();
    }

    [Fact]
    public void The_archive_of_the_last_week_is_found_through_the_form()
    {
        var id = LogIn();
        Run("UpdateScore", new() { ["Tier"] = 1, ["Score"] = 500 });
        Clock.Advance(TimeSpan.FromDays(7));
        // Names the statistic and its iteration, which together identify last week's table in the
        // form below.
        var statistic = Value(Run("GetPreviousStatisticData", new() { ["Tier"] = 1 }));
        Assert.Equal(500, statistic.GetProperty("value").GetInt32());
        var form = new Dictionary<string, string>
        {
            ["type"] = "0",
            ["titleID"] = "title",
            ["arg1"] = statistic.GetProperty("statistic").GetString()!,
            ["arg2"] = statistic.GetProperty("iteration").ToString(),
        };
        using var request = GameEngine.Web.Post($"https://{WebAddress.StandInHost}/PlayFab.php", form);
        Frames();
        var reply = JsonDocument.Parse(request.Text).RootElement;
        Assert.Equal(0, reply.GetProperty("resultType").GetInt32());
        // The field data holds JSON as text inside the JSON reply, so it has to be parsed a second
        // time to reach the address.
        var address = JsonDocument.Parse(reply.GetProperty("data").GetString()!).RootElement.GetProperty("urls")[0].GetProperty("url").GetString()!;

        using var archive = GameEngine.Web.Get(address);
        Frames();
        var players = JsonDocument.Parse(archive.Text).RootElement.EnumerateArray().ToList();
        var values = players.Select(player => player.GetProperty("Value").GetInt32()).ToList();
        // The archive must already be sorted from the highest value down.
        Assert.Equal(values.OrderDescending(), values);
        Assert.Equal(500, players.Single(player => player.GetProperty("PlayerId").GetString() == id).GetProperty("Value").GetInt32());
    }

    /// <summary>
    /// Needs a script that ran to its end: one that was stopped may have no FunctionResult, and
    /// reading it would throw.
    /// </summary>
    private static int Type(ExecuteCloudScriptResult result) => result.FunctionResult!.Value.GetProperty("ResultType").GetInt32();

    private static JsonElement Value(ExecuteCloudScriptResult result) => result.FunctionResult!.Value.GetProperty("Value");

    private string LogIn()
    {
        var login = Result(Hosted.Backend.LogIn(Device, createAccount: true));
        // Stored before the script runs, because Run signs with this field.
        ticket = login.SessionTicket;
        Run("SetSessionTicket");
        return login.Info!.Account.PlayerId;
    }

    private ExecuteCloudScriptResult Run(
        string name, Dictionary<string, object?>? parameters = null, string? ticketOverride = null, string? secret = null) =>
        Result(Hosted.Backend.ExecuteCloudScript(name, Signed(parameters ?? [], ticketOverride, secret)));

    /// <summary>
    /// Builds the parameters a script expects, with ticket, version and token. An override replaces
    /// the ticket in both the parameters and the signature; another secret changes the signature
    /// alone.
    /// </summary>
    private Dictionary<string, object?> Signed(Dictionary<string, object?> parameters, string? ticketOverride = null, string? secret = null)
    {
        var used = ticketOverride ?? ticket;
        // Twelve bytes give exactly 16 Base64 characters without padding, so the nonce has a fixed
        // length at the front of sig.
        var nonce = Convert.ToBase64String(RandomNumberGenerator.GetBytes(12));
        // Whole seconds from the manual clock. The number is signed but not sent, so the checking
        // side has to take the time from its own clock.
        var step = (long)(Clock.UtcNow - DateTime.UnixEpoch).TotalSeconds;
        var code = HMACSHA1.HashData(
            Encoding.ASCII.GetBytes((secret ?? Hosted.Backend.SigningSecret) + used),
            Encoding.ASCII.GetBytes($"{nonce}0{step}"));
        // Copies the parameters, so the caller's dictionary stays as it was; entries of the same
        // name are overwritten.
        return new(parameters)
        {
            ["SessionTicket"] = used,
            ["Version"] = "1.0",
            ["Token"] = new { v = 0, sig = nonce + Convert.ToBase64String(code) },
        };
    }
}
