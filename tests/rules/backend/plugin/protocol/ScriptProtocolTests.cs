/*
 * Pins down how a script's reply becomes an ErrorType, when a call is repeated, and how requests
 * are signed. The tests set ScriptReply, ScriptError or the failure mode of Service, start a
 * script with Run and read the Outcome; repeated calls need time to pass before it ends. The rest
 * examine PlayFabHelper and TOTPSigner directly: access checks, the difference between clocks, and
 * the reading of records.
 */
using System.Security.Cryptography;
using System.Text;
using VortaRun.Services;
using ZLT.PlayFabPhotonPlugin;
using ZLT.Q518.Cryptography;

namespace VortaRun.Rules.Tests;

/// <summary>What the replies of the backend's scripts mean, and how long a busy backend is asked again.</summary>
public sealed class ScriptProtocolTests : BackendFixture
{
    [Fact]
    public void Every_result_has_its_error()
    {
        LogIn();
        ErrorType[] first = [ErrorType.None, ErrorType.WrongLeaderboardID, ErrorType.ServerScript, ErrorType.ValueNotHigher,
            ErrorType.PreviousIterationDoesntExist, ErrorType.UserNotInLeaderboard];
        // The index is the result type: 0 to 5 come from the list above, 6 is a placeholder, 7 is
        // the wrong ticket, 8 to 24 map to codes 23 to 39, and 25 to 28 are the last four.
        var expected = first
            .Append(ErrorType.None)
            .Append(ErrorType.WrongSessionTicket)
            .Concat(Enumerable.Range(23, 17).Select(code => (ErrorType)code))
            .Concat([ErrorType.UserDoesntFinishTournament, ErrorType.PlayersAlreadySaved, ErrorType.PlayerBanned, ErrorType.InvalidToken])
            .ToArray();
        Assert.Equal(29, expected.Length);
        for (var type = 0; type < expected.Length; type++)
        {
            Service.ScriptReply = _ => new { ResultType = type, Value = "text" };
            var outcome = Run();
            var text = type is 0 or 2 ? "text" : "";
            // Type 6 means busy, so the call is still waiting and the Outcome holds its initial
            // values. Of the others, 0 and 2 pass their text on.
            Assert.Equal(type == 6 ? (0, ErrorType.PlayFab, null) : (1, expected[type], text), (outcome.Count, outcome.Error, outcome.Text));
        }
        // Past the end, negative, fractional, a number as text, absent, and no object at all: none
        // of these may be taken for a known result.
        foreach (var malformed in new object[] { new { ResultType = 29 }, new { ResultType = -1 }, new { ResultType = 1.5 }, new { ResultType = "0" }, new { }, "0" })
        {
            Service.ScriptReply = _ => malformed;
            var outcome = Run();
            Assert.Equal((ErrorType.ServerScript, "Wromg result type"), (outcome.Error, outcome.Text));
        }
    }

    /// <summary>
    /// Two codes share InvalidParams and differ by their message. A code without a meaning of its
    /// own ends as PlayFab with its number in the text.
    /// </summary>
    [Theory]
    [InlineData(BackendErrors.InvalidParams, ErrorType.InvalidParams, "Error 1000")]
    [InlineData(BackendErrors.AccountNotFound, ErrorType.InvalidParams, "user not found")]
    [InlineData(BackendErrors.StatisticNotFound, ErrorType.WrongLeaderboardID, "")]
    [InlineData(1, ErrorType.PlayFab, "Error 1")]
    public void A_script_that_stops_is_explained_by_its_log(int code, ErrorType error, string message)
    {
        LogIn();
        Service.ScriptError = code;
        var outcome = Run();
        Assert.Equal((1, error, message), (outcome.Count, outcome.Error, outcome.Text));
    }

    [Fact]
    public void A_wrong_token_and_an_expired_session_are_told_apart()
    {
        LogIn();
        // Signing with another secret is refused as a bad token although the session is valid.
        // Restoring the secret is enough to go on, without a new login.
        PlayFabAuthentication.Init("title", "guessed", 0);
        Assert.Equal(ErrorType.InvalidToken, Run().Error);
        PlayFabAuthentication.Init("title", Service.SigningSecret, 0);
        Assert.Equal(ErrorType.None, Run().Error);

        // Somewhere else the same player logs in.
        var raised = 0;
        PlayFabHelper.WrongSessionTicket.Add(() => raised++);
        var ticket = PlayFabAuthentication.SessionTicket!;
        LogIn();
        // Puts the old ticket back after a newer login has replaced it, which leaves this device
        // in the position of the one logged out elsewhere.
        PlayFabAuthentication.SetUserData(new BackendLogin(ticket, false, null), () => { }, () => { });
        Frames(3);
        // The tuple is evaluated from left to right, so raised is read after Run and includes what
        // that call raises.
        Assert.Equal((ErrorType.WrongSessionTicket, 2), (Run().Error, raised));
    }

    [Fact]
    public void A_busy_backend_is_asked_again_soon()
    {
        LogIn();
        var asked = new List<double>();
        Service.ScriptReply = _ =>
        {
            asked.Add(Clock.RealTime);
            // Three busy replies and then the usual one make four calls with three pauses. At no
            // more than 1.6 seconds each they take 4.8, which fits into the five seconds below.
            return asked.Count <= 3 ? new { ResultType = 6 } : null;
        };
        var outcome = Run();
        Seconds(5);
        Assert.Equal((1, ErrorType.None, 4), (outcome.Count, outcome.Error, asked.Count));
        Assert.All(asked.Zip(asked.Skip(1), (before, after) => after - before), pause => Assert.InRange(pause, 0.5, 1.6));
    }

    [Theory]
    [InlineData(BackendErrors.APIClientRequestRateLimitExceeded)]
    [InlineData(BackendErrors.DataUpdateRateExceeded)]
    public void A_limit_of_the_backends_is_respected_with_growing_patience(int code)
    {
        LogIn();
        // Waits logged during the login would otherwise be counted among the pauses.
        LogLines.Clear();
        (Service.Control.Mode, Service.Control.FailureCode) = (ServiceMode.Fail, code);
        var outcome = Run();
        // The twelve pauses add up to about 427.75 seconds. At 426 the last one has been logged
        // but is still running, so nothing has been reported; 30 seconds later the call has given
        // up.
        Pass(426);
        Assert.Equal((0, 12), (outcome.Count, Pauses().Count));
        Pass(30);
        Assert.Equal((1, ErrorType.RequestRateLimitExceeded, ""), (outcome.Count, outcome.Error, outcome.Text));
        // Each pause is the one before times the fifth root of ten, about 1.585, so five steps
        // make a factor of ten: 1, 10, 100.
        Assert.Equal([1, 1.585, 2.512, 3.981, 6.31, 10, 15.849, 25.119, 39.811, 63.096, 100, 158.489], Pauses().Select(pause => Math.Round(pause, 3)));

        // The pauses are read from the log, where they stand as floats; hence the rounding before
        // they are compared.
        List<double> Pauses() =>
        [
            .. LogLines.Select(line => line.Text.Split("waitTime - ")).Where(parts => parts.Length == 2).Select(parts => (double)float.Parse(parts[1])),
        ];
    }

    [Fact]
    public void What_keeps_the_player_out_is_named_in_order()
    {
        Network.IsConnected = false;
        Assert.Equal(ErrorType.InternetNotReachable, PlayFabHelper.CheckAccess());
        Network.IsConnected = true;
        Assert.Equal(ErrorType.PluginNotInitialized, PlayFabHelper.CheckAccess());
        // Reading Manager is also what initializes the plugin: without this line the next check
        // would still give PluginNotInitialized.
        Assert.False(Manager.IsLoggedIn);
        Assert.Equal(ErrorType.UserNotLoggedIn, PlayFabHelper.CheckAccess());
        LogIn();
        Assert.Equal(ErrorType.None, PlayFabHelper.CheckAccess());
    }

    [Fact]
    public void A_signature_binds_version_session_and_moment()
    {
        var date = DateTime.UnixEpoch.AddSeconds(1_000_000_061.9);
        // The moment is the number of whole 30-second steps: 1,000,000,061.9 / 30 gives 33333335.
        // It is joined to the nonce and the version, and the key is the secret followed by the
        // ticket.
        var token = TOTPSigner.SignAppVersion(3, "secret", "ticket", date, 30);
        var nonce = token.sig[..16];
        var code = HMACSHA1.HashData(Encoding.ASCII.GetBytes("secretticket"), Encoding.ASCII.GetBytes(nonce + "3" + "33333335"));
        Assert.Equal((3, nonce + Convert.ToBase64String(code)), (token.v, token.sig));
        // The nonce is new for each signature, so equal input still gives different ones.
        Assert.NotEqual(nonce, TOTPSigner.SignAppVersion(3, "secret", "ticket", date, 30).sig[..16]);
    }

    [Theory]
    [InlineData(74, 1)]
    [InlineData(75, 1.5)]
    [InlineData(104, 1.5)]
    [InlineData(105, 2)]
    [InlineData(-60, -1)]
    public void The_clocks_are_compared_in_half_hours(int minutesAhead, double hours)
    {
        LogIn();
        // The extra 30 seconds keep the values off the exact middle between two half hours. 74.5
        // minutes are 2.48 halves and round to 2, or 1 hour; 75.5 are 2.52 and round to 3, or 1.5
        // hours.
        Clock.ZoneOffset = TimeSpan.FromMinutes(minutesAhead) + TimeSpan.FromSeconds(30);
        var outcome = new Outcome();
        PlayFabHelper.SetTimeDiffernce(_ => outcome.End(ErrorType.None), null, null);
        Frames(3);
        Assert.Equal((1, TimeSpan.FromHours(hours)), (outcome.Count, PlayFabHelper.FullHourTimeDiffernce));
    }

    [Fact]
    public void Records_of_the_backends_own_service_are_read_as_far_as_they_make_sense()
    {
        var rows = PlayFabHelper.PlayerLeaderboardEntryJsonToUserLeaderboardDataList(
            """[{"PlayFabId":"A","StatValue":5},{"PlayFabId":"B","StatValue":9,"Position":1,"Profile":{}}]""");
        rows.Sort(new UserLeaderboardDataComparer());
        // A missing position reads as 0 and unknown members are ignored. B comes first because of
        // the higher value, although its position number is larger.
        Assert.Equal([("B", 9.0, 1), ("A", 5.0, 0)], rows.Select(row => (row.playFabId, row.value, row.position)));
        var json = System.Text.Json.JsonDocument.Parse(
            """{"StatisticVersions":[{"StatisticName":"week","Version":-1,"ActivationTime":"2026-05-04T02:00:00+02:00","DeactivationTime":"soon"}]}""");
        var period = Assert.Single(PlayFabHelper.JsonObjectToPlayerStatisticVersion(json.RootElement));
        // A negative version becomes 0, a time with an offset is converted to UTC, so 02:00 at
        // +02:00 is midnight, and a time that cannot be read becomes null.
        Assert.Equal(("week", 0u, new DateTime(2026, 5, 4), null), (period.StatisticName, period.Version, period.ActivationTime, period.DeactivationTime));
    }
}
