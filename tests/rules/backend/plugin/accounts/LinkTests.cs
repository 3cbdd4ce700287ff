/*
 * Links other identities to the player's account, moves them between accounts and looks up friends
 * and names. Calls of PlayFabAuthentication report through callbacks, which the helpers turn into
 * an Outcome or a line of text after enough frames have passed. Tests that need two accounts log
 * in, link or name something, log out and log in again with a saved id the backend does not know,
 * which gives them a second account.
 */
using ZLT.PlayFabPhotonPlugin;

namespace VortaRun.Rules.Tests;

/// <summary>Other identities that lead to the player's account.</summary>
public sealed class LinkTests : BackendFixture
{
    /// <summary>
    /// The same token stands for the same social identity, so linking it from a second account
    /// causes the conflict.
    /// </summary>
    private const string Token = "social token";

    [Fact]
    public void A_social_identity_that_another_account_holds_is_reported_and_can_be_moved()
    {
        LogIn();
        Assert.Equal(ErrorType.None, Link().Error);
        // Linked already: replaced by itself.
        Assert.Equal(ErrorType.None, Link().Error);
        var other = PlayFabAuthentication.PlayFabId;

        PlayFabAuthentication.LogOut();
        // No account has this id, so the login makes a new one and the first keeps the token.
        PlayerData.PlayfabCustomId = "unknown";
        LogIn();
        var own = PlayFabAuthentication.PlayFabId;
        var conflict = Link();
        // The conflict names the account that holds the identity, while the player stays in the
        // own one.
        Assert.Equal((1, ErrorType.AccountAlreadyLinked, other), (conflict.Count, conflict.Error, conflict.Text));
        Assert.Equal((true, own), (PlayFabAuthentication.LoggedIn, PlayFabAuthentication.PlayFabId));
        // A script that still succeeds shows that the session was restored as well, not just the
        // id.
        Assert.Equal(ErrorType.None, Run().Error);

        var moved = new Outcome();
        PlayFabAuthentication.OverrideFacebook(Token, [], () => moved.End(ErrorType.None), (error, text) => moved.End(error, text));
        Frames(30);
        Assert.Equal((1, ErrorType.None), (moved.Count, moved.Error));
        // The token now leads to the account that claimed it, which proves that the link was moved
        // and not merely reported so.
        PlayFabAuthentication.LoginWithCustomData(new FacebookLoginData(Token), null, null);
        Frames(10);
        Assert.Equal(own, PlayFabAuthentication.PlayFabId);
    }

    [Fact]
    public void Whoever_cannot_come_back_from_the_other_account_is_logged_out()
    {
        LogIn();
        Link();
        PlayFabAuthentication.LogOut();
        PlayerData.PlayfabCustomId = "unknown";
        LogIn();
        Service.ScriptReply = script => script == "SetSessionTicket" ? new { ResultType = 2 } : null;
        var outcome = Link();
        // Being logged out is the outcome here, as the session no longer belongs to either
        // account; the next link is refused at once.
        Assert.Equal((ErrorType.LogOut, false), (outcome.Error, PlayFabAuthentication.LoggedIn));
        Assert.Equal(ErrorType.UserNotLoggedIn, Link().Error);
    }

    [Fact]
    public void Lists_of_links_tell_which_could_be_made()
    {
        LogIn();
        LinkData[] links = [new SteamLinkData("a"), new TwitchLinkData("b"), new SteamLinkData("c"), new PlayFabLinkData("ann", "ann@example.org", "password")];
        // The second Steam identity fails because the first is already linked. Twitch cannot be
        // linked and appears in neither list.
        Check("Steam, PlayFab | Steam", (done, failed) => PlayFabAuthentication.LinkAccounts(links, done, failed));
        // PlayFab cannot be unlinked and is left out of both lists, while Kongregate fails because
        // it was not linked yet.
        Check("Steam | Kongregate", (done, failed) =>
            PlayFabAuthentication.UnlinkAccounts([AccountType.PlayFab, AccountType.Kongregate, AccountType.Steam], done, failed));
        // When nothing in the list could be tried, the failure callback is called with a message
        // instead of two lists.
        Check("None account link succeeded", (done, failed) => PlayFabAuthentication.LinkAccounts([links[1]], done, failed));
        Assert.Equal("ann", PlayFabAuthentication.Name);
        IReadOnlyList<AccountInfo>? identities = null;
        Check("Kongregate | ", (done, failed) => PlayFabAuthentication.LinkAccounts([new KongregateLinkData("k", "ticket")], done, failed));
        PlayFabAuthentication.GetAccountInfo(user => identities = user.accountInfoList, null);
        Frames(5);
        // Steam is gone after the unlinking, and the PlayFab link has added both a name and an
        // address.
        Assert.Equal(
            [new CustomIdInfo(AccountId), new KongregateInfo("k", "k"), new PlayfabInfo("ann"), new EmailInfo("ann@example.org")], identities);
        PlayFabAuthentication.LogOut();
        PlayFabAuthentication.LoginWithCustomData(new EmailAddressLoginData("ann@example.org", "password"), null, null);
        Frames(10);
        Assert.True(PlayFabAuthentication.LoggedIn);

        // Either callback sets the text, so a call that never ends leaves null and fails the
        // comparison.
        static void Check(string expected, Action<AccountTypeListResult, Error> start)
        {
            string? result = null;
            start((done, failed) => result = $"{string.Join(", ", done)} | {string.Join(", ", failed)}", (_, message) => result = message);
            Frames(30);
            Assert.Equal(expected, result);
        }
    }

    [Fact]
    public void Friends_without_a_record_are_asked_for_until_all_are_there()
    {
        LogIn();
        // B has no record at first and is asked for again. The second reply brings C, who was not
        // asked for and is dropped, and the third brings B with nobody missing, which ends the
        // search.
        var replies = new Queue<object>(
        [
            Reply(["B"], Friend("A", "1"), Friend("B", null)),
            Reply(["B"], Friend("C", "9")),
            Reply([], Friend("B", "2")),
        ]);
        // A fourth question would find the queue empty and throw, so the number of rounds is
        // limited as well.
        Service.ScriptReply = script => script.StartsWith("GetFacebookFriends") ? replies.Dequeue() : null;
        List<FacebookUserSiblingData>? friends = null;
        PlayFabAuthentication.GetFacebookFriends(found => friends = found, null);
        Frames(20);
        Assert.Equal([("A", "1", ""), ("B", "2", "")], friends!.Select(friend => (friend.playfabID, friend.soft, friend.avatarId)));

        static object Friend(string id, string? soft) => new { playfabID = id, soft };
        static object Reply(string[] missing, params object[] friends) =>
            new { ResultType = 0, Value = new { userList = friends, userWithoutDataList = missing } };
    }

    [Fact]
    public void A_name_that_is_taken_is_refused()
    {
        LogIn();
        Assert.Equal(ErrorType.None, Rename("Ann").Error);
        Assert.Equal(ErrorType.InvalidParams, Rename("").Error);
        // The name has to belong to another account, so the test moves to a second one before
        // asking for it again.
        PlayFabAuthentication.LogOut();
        PlayerData.PlayfabCustomId = "unknown";
        LogIn();
        Assert.Equal(ErrorType.NameNotAvailable, Rename("Ann").Error);

        static Outcome Rename(string name)
        {
            var outcome = new Outcome();
            PlayFabAuthentication.SetDisplayName(name, () => outcome.End(ErrorType.None), (error, text) => outcome.End(error, text));
            Frames(5);
            return outcome;
        }
    }

    private static Outcome Link()
    {
        var outcome = new Outcome();
        PlayFabAuthentication.LinkFacebook(
            Token, null, () => outcome.End(ErrorType.None), (error, text, user) => outcome.End(error, user?.playfabID ?? text));
        Frames(30);
        return outcome;
    }
}
