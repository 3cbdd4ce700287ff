/*
 * Checks that scores and replays survive lost connections, kills, account changes and a failing
 * backend without being lost or counted twice. Each test makes its uploads through Manager, with
 * Network or Service.Control set to disturb them, then lets simulated time pass and compares the
 * board and the stored replay with what was made. Unsent work lies in two preference texts, read
 * here as Scores and Games. The order of the switches matters, because a call is affected by the
 * state in force when it is made.
 */
using VortaRun.Engine;
using VortaRun.Services;
using ZLT.PlayFabPhotonPlugin;

namespace VortaRun.Rules.Tests;

/// <summary>Points and replays that must reach the backend, once.</summary>
public sealed class UploadTests : BackendFixture
{
    private static string Scores => GameEngine.Preferences.GetText("scoreDataToSend");

    private static string Games => GameEngine.Preferences.GetText("gameDataToSend");

    [Fact]
    public void What_was_made_offline_arrives_with_the_connection()
    {
        LogIn();
        Network.IsConnected = false;
        Manager.UpdateLeaderboardScore(2, 5);
        Manager.UpdateLeaderboardScore(2, 5);
        Manager.UpdateReplay(100, "old");
        Manager.UpdateReplay(200, "new");
        Seconds(10);
        Network.IsConnected = true;
        Seconds(4);
        Assert.Equal((10, "new"), (PointsOnBoard(2), OwnReplay()));
        // The two queues look different when empty: scores keep the account's entry with an empty
        // list, replays leave no entry at all.
        Assert.Equal(($"{{\"{PlayFabAuthentication.PlayFabId}\":[]}}", "{}"), (Scores, Games));
        // The older replay was replaced while still waiting, so it must not even be sent and then
        // overwritten.
        Assert.DoesNotContain(LogLines, line => line.Text.Contains("game - old") && line.Text.Contains("ExecuteCloudScript"));
    }

    [Fact]
    public void What_was_made_offline_arrives_after_the_next_login_as_one_sum_for_each_tier()
    {
        LogIn();
        var account = AccountId;
        Network.IsConnected = false;
        Manager.UpdateLeaderboardScore(2, 5);
        Manager.UpdateLeaderboardScore(1, 3);
        Manager.UpdateLeaderboardScore(2, 7);
        Seconds(2);
        RestartAfterKill();
        // Set before the login, so that the same account is entered again and its waiting points
        // belong to it.
        PlayerData.PlayfabCustomId = account;
        LogIn();
        Seconds(5);
        // Tier 2 gets 5 + 7 = 12 in one call and tier 1 its 3 in another, hence two runs for three
        // updates.
        Assert.Equal((3, 12), (PointsOnBoard(1), PointsOnBoard(2)));
        Assert.Equal(2, Service.Journal.Count(call => call == "run UpdateScore"));
    }

    [Fact]
    public void Points_that_are_on_their_way_count_once_whatever_happens_meanwhile()
    {
        LogIn();
        // Only the first ten points are slow. The second ten are made offline while the first are
        // unconfirmed, and Restore is called in between. Sending the first again would give 30,
        // dropping the second with the first's confirmation would give 10.
        Service.Control.Delay = 2;
        Manager.UpdateLeaderboardScore(1, 10);
        Service.Control.Delay = 0;
        Network.IsConnected = false;
        Manager.UpdateLeaderboardScore(1, 10);
        Network.IsConnected = true;
        PlayFabMultiplayer_v1.Restore();
        Seconds(10);
        Assert.Equal(20, PointsOnBoard(1));
    }

    [Fact]
    public void Confirmed_points_are_not_sent_again_after_a_kill()
    {
        LogIn();
        var account = AccountId;
        Manager.UpdateLeaderboardScore(1, 100);
        // Flushed before the frames that bring the confirmation, so the kill comes after the
        // points have been stored as well as sent. A repeat after the restart would make 200.
        GameEngine.Preferences.Flush();
        Frames(5);
        RestartAfterKill();
        PlayerData.PlayfabCustomId = account;
        LogIn();
        Seconds(1);
        Assert.Equal(100, PointsOnBoard(1));
    }

    [Fact]
    public void Another_account_neither_sends_nor_loses_the_first_ones_uploads()
    {
        LogIn();
        var first = AccountId;
        // A custom id the backend has not met makes the next login end in a second account.
        PlayerData.PlayfabCustomId = "unknown";
        PlayFabAuthentication.LogOut();
        LogIn();
        var second = AccountId;
        LogInAs(first);
        Network.IsConnected = false;
        Manager.UpdateLeaderboardScore(1, 50);
        Manager.UpdateReplay(300, "first's");
        // No frame runs between the return of the connection and the change of account, so the
        // first account's uploads are still waiting when the second logs in.
        Network.IsConnected = true;
        LogInAs(second);
        Seconds(10);
        Assert.Equal((0, null), (PointsOnBoard(1), OwnReplay()));
        LogInAs(first);
        Seconds(1);
        Assert.Equal((50, "first's"), (PointsOnBoard(1), OwnReplay()));
    }

    [Fact]
    public void A_late_confirmation_leaves_the_newer_replay()
    {
        LogIn();
        Service.Control.Delay = 1;
        Manager.UpdateReplay(100, "old");
        Service.Control.Delay = 0;
        Network.IsConnected = false;
        Manager.UpdateReplay(200, "new");
        // Long enough for the delayed confirmation of the old replay to arrive. It must clear only
        // what it confirms, so the new one is still queued.
        Seconds(2);
        Assert.Contains("new", Games);
        Network.IsConnected = true;
        Seconds(3);
        Assert.Equal(("new", "{}"), (OwnReplay(), Games));
    }

    [Fact]
    public void A_backend_that_always_fails_is_asked_less_and_less()
    {
        LogIn();
        Service.Control.Mode = ServiceMode.Fail;
        Manager.UpdateLeaderboardScore(1, 10);
        Manager.UpdateReplay(100, "drive");
        Pass(3600);
        // At most 20 calls in 3600 seconds mean an average gap of 180 seconds or more, while at
        // least 10 show that the attempts go on.
        Assert.InRange(Service.Journal.Count(call => call == "run UpdateScore"), 10, 20);
        Assert.InRange(Service.Journal.Count(call => call == "run UpdatePowerAndGame"), 10, 20);
        Service.Control.Mode = ServiceMode.Succeed;
        // The next attempt has to fall within these 302 seconds, so the growing wait must have an
        // upper limit.
        Pass(302);
        Assert.Equal((10, "drive"), (PointsOnBoard(1), OwnReplay()));
    }

    [Fact]
    public void The_longest_replay_is_sent_and_a_longer_one_refused()
    {
        LogIn();
        Manager.UpdateReplay(100, new string('x', 9999));
        Frames(3);
        // 9999 characters are the most that pass. The refused replay has the same first argument
        // as the stored one and must leave it untouched.
        Manager.UpdateReplay(100, new string('y', 10000));
        Frames(3);
        Assert.Equal(new string('x', 9999), OwnReplay());
        Assert.True(HasLogged(LogLevel.Error, "Failed updating replay: Replay is too long (10000)"));
    }

    private static string? OwnReplay()
    {
        string? replay = null;
        Manager.GetReplay(PlayFabAuthentication.PlayFabId!, found => replay = found);
        Frames(3);
        return replay;
    }
}
