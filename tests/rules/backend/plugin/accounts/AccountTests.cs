using VortaRun.Engine;
using VortaRun.Services;
using ZLT.PlayFabPhotonPlugin;

namespace VortaRun.Rules.Tests;

/// <summary>The way into the player's account, and what must never cost it.</summary>
public sealed class AccountTests : BackendFixture
{
    [Fact]
    public void The_first_login_makes_an_account_and_the_next_start_finds_it()
    {
        // Without a saved account a silent login does not even begin, so no account is created
        // behind the player's back.
        Manager.LoginSilently();
        Assert.False(Manager.IsLoggingIn);
        LogIn();
        var (account, player) = (AccountId, PlayFabAuthentication.PlayFabId);
        Assert.Matches("^20260504[0-9]{9}[A-Za-z0-9]{10,20}$", account);

        Restart();
        PlayerData.SetPlayfabCustomId(account);
        // With a saved id the same call does begin, and before any frame has passed it is still
        // under way.
        Manager.LoginSilently();
        Assert.True(Manager.IsLoggingIn);
        Frames(10);
        Assert.Equal((true, false, account, player), (Manager.IsLoggedIn, Manager.IsLoggingIn, AccountId, PlayFabAuthentication.PlayFabId));

        // A new saved game on the same device leads to the same account.
        Restart();
        PlayerData.PlayfabCustomId = "";
        LogIn();
        Assert.Equal((account, player), (AccountId, PlayFabAuthentication.PlayFabId));
    }

    [Fact]
    public void Only_an_account_that_does_not_exist_is_replaced()
    {
        LogIn();
        var account = AccountId;
        Restart();
        PlayerData.PlayfabCustomId = account;
        Service.Control.Mode = ServiceMode.Fail;
        FailToLogIn();
        Service.Control.Mode = ServiceMode.Succeed;
        // A login also runs a script, so a result of 2, which means ServerScript, is enough to
        // make it fail after the backend has accepted the account.
        Service.ScriptReply = _ => new { ResultType = 2 };
        FailToLogIn();
        Service.ScriptReply = null;
        Network.IsConnected = false;
        FailToLogIn();
        Network.IsConnected = true;
        LogIn();
        Assert.Equal(account, AccountId);

        PlayFabAuthentication.LogOut();
        // The backend answers but has no such account. Unlike the three failures above, this is
        // the case in which a new id may overwrite the saved one.
        PlayerData.PlayfabCustomId = "an account of another backend";
        LogIn();
        Assert.NotEqual("an account of another backend", AccountId);

        // Every failure must leave the saved id untouched and the login ended, or the next attempt
        // would lose the account or be taken for one already running.
        void FailToLogIn()
        {
            Manager.Login();
            Frames(10);
            Assert.Equal((false, false, account), (Manager.IsLoggedIn, Manager.IsLoggingIn, AccountId));
        }
    }

    /// <summary>
    /// The saved game is replaced after the login is done (0 and 1), around the moment of an answer
    /// (0.5 and 3), and later in a slow login made of several calls (3 and 7).
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(0.5, 0.5)]
    [InlineData(3, 3)]
    [InlineData(3, 7)]
    public void The_login_follows_a_saved_game_that_is_replaced_at_any_time(double answersAfter, float replacedAfter)
    {
        LogIn();
        var (first, firstPlayer) = (AccountId, PlayFabAuthentication.PlayFabId);
        // Both places that hold the id are emptied, so that the login after the restart begins
        // without one.
        PlayFabAuthentication.CustomId = "";
        PlayerData.SetPlayfabCustomId("");
        Restart();
        Service.Control.Delay = answersAfter;
        Manager.Login();
        Seconds(replacedAfter);

        PlayerData.SetPlayfabCustomId(first);
        Manager.LoginSilently();
        // Even a login that had already succeeded no longer counts once the saved id names another
        // account.
        Assert.False(Manager.IsLoggedIn);
        Seconds(20);
        Assert.Equal((true, first, firstPlayer), (Manager.IsLoggedIn, AccountId, PlayFabAuthentication.PlayFabId));
        // The login that was given up must not be logged as a failure of the backend.
        Assert.DoesNotContain(LogLines, line => line.Text.Contains("Login failed: PlayFab"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void All_who_want_a_login_share_one_and_learn_of_the_social_network(double answersAfter)
    {
        LogIn();
        var account = AccountId;
        Manager.UpdateFacebookData("1234567", "Ann Example", null, null);
        // Lets the identity reach the backend before the restart, since the later login has to
        // bring it back from there.
        Seconds(1);
        Restart();
        PlayerData.SetPlayfabCustomId(account);
        Service.Control.Delay = answersAfter;
        Manager.Login();
        Frames(4);
        // The second wish joins the first login, which the single "log in" entry in the journal
        // proves. With a delay of 3 that login is still open here.
        Manager.LoginSilently();
        Seconds(12);
        Assert.Equal((true, "1234567"), (Manager.HasFBDataSaved, Manager.SavedFBId));
        Assert.Single(Service.Journal, call => call.StartsWith("log in"));
    }

    [Fact]
    public void Nothing_secret_is_logged()
    {
        LogIn();
        // Collected after the login, because there is no session ticket before it.
        string[] secrets = [AccountId, PlayFabAuthentication.SessionTicket!, Service.SigningSecret];
        Manager.UpdateFacebookData("1234567", "Ann Example", null, null);
        // The replay alone is 2000 characters long, so a log line that quotes it in full with any
        // words around it would break the limit checked below.
        Manager.UpdateReplay(400, new string('r', 2000));
        PointsOnBoard(1);
        Service.Control.Mode = ServiceMode.Fail;
        Run();
        // Makes sure that the plugin has logged something, since the checks for secrets would also
        // pass on an empty log.
        Assert.Contains(LogLines, line => line.Text.StartsWith("[Playfab][PlayFabMultiplayer_v1] "));
        Assert.DoesNotContain(LogLines, line => secrets.Append("1234567").Append("Ann Example").Any(line.Text.Contains));
        Assert.All(LogLines, line => Assert.InRange(line.Text.Length, 1, 2000));
    }

    [Fact]
    public void Published_values_come_with_the_login()
    {
        // An entry counts if its script is known and its version is a number, so one of the three
        // remains.
        Service.TitleData["cloudScriptVersions"] = """{"PlayFabMultiplayer_v1": 7, "Unheard": 1, "Helper": "x"}""";
        Service.TitleData["greeting"] = "hello";
        LogIn();
        Assert.Equal([KeyValuePair.Create(ScriptType.PlayFabMultiplayer_v1, 7)], PlayFabHelper.cloudScriptVersions);
        // The versions are taken out for the plugin's own use and read as empty through the
        // general way.
        Assert.Equal(("hello", ""), (PlayFabAuthentication.GetTitleDataValue("greeting"), PlayFabAuthentication.GetTitleDataValue("cloudScriptVersions")));

        var account = new BackendAccountInfo("A1");
        // No login info leaves the published values as they were. Info without title data empties
        // them, yet the script versions stay.
        Take(null);
        Assert.Equal("hello", PlayFabAuthentication.GetTitleDataValue("greeting"));
        Take(new BackendLoginInfo(account, null));
        Assert.Equal("", PlayFabAuthentication.GetTitleDataValue("greeting"));
        Assert.Single(PlayFabHelper.cloudScriptVersions);

        static void Take(BackendLoginInfo? info) => PlayFabAuthentication.SetUserData(new BackendLogin("ticket", false, info), () => { }, () => { });
    }

    [Fact]
    public void Proofs_are_tried_in_their_order()
    {
        LogIn();
        var outcome = new Outcome();
        LoginData[] proofs = [new TwitchLoginData("x"), new SteamLoginData(""), new EmailAddressLoginData("a@b.c", "x"), new CustomIDLoginData(AccountId)];
        PlayFabAuthentication.LoginWithCustomData(proofs, type => outcome.End(ErrorType.None, $"{type}"), (error, text) => outcome.End(error, text));
        Frames(10);
        // Three proofs fail before the id succeeds, but the caller hears once, with the type that
        // worked.
        Assert.Equal((1, "CustomID"), (outcome.Count, outcome.Text));
        // Without the last proof none succeeds. The count rises by one, so the failure too is
        // reported once and not for each proof.
        PlayFabAuthentication.LoginWithCustomData(proofs[..3], null, (error, text) => outcome.End(error, text));
        Frames(10);
        Assert.Equal((2, ErrorType.Other, "Non custom data succeeded"), (outcome.Count, outcome.Error, outcome.Text));
    }
}
