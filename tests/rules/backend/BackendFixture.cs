using VortaRun.Engine;
using VortaRun.Services;
using ZLT.PlayFabPhotonPlugin;

namespace VortaRun.Rules.Tests;

/// <summary>A player before the backend's stand-in.</summary>
public abstract class BackendFixture : GameFixture
{
    protected static PlayFabManager Manager => PlayFabManager.Instance;

    protected static BackendStandIn Service => Hosted.StandIns.Backend;

    protected static Network Network => Hosted.StandIns.Environment.Network;

    protected static string AccountId => PlayerData.PlayfabCustomId;

    /// <summary>Logs in as a new player does.</summary>
    protected static void LogIn()
    {
        Manager.Login();
        Frames(10);
        Assert.True(Manager.IsLoggedIn);
    }

    /// <summary>Leaves the saved game's account for another one on the same device.</summary>
    protected static void LogInAs(string customId)
    {
        PlayFabAuthentication.LoginWithCustomData(new CustomIDLoginData(customId), PlayFabMultiplayer_v1.Restore, (error, _) => Assert.Fail($"{error}"));
        Frames(10);
    }

    /// <summary>Runs a script and gives how it ended.</summary>
    protected static Outcome Run(string script = "CheckSessionTicket")
    {
        var outcome = new Outcome();
        PlayFabAuthentication.ExecuteCloudScript(
            script,
            [],
            (value, _) => outcome.End(ErrorType.None, value),
            (error, message, _) => outcome.End(error, message),
            null);
        Frames(3);
        return outcome;
    }

    /// <summary>Lets time pass in steps of a second, a frame each.</summary>
    protected void Pass(int seconds)
    {
        for (var i = 0; i < seconds; i++)
        {
            Clock.Advance(TimeSpan.FromSeconds(1));
            Frames(1);
        }
    }

    /// <summary>The player's points at the backend, as its board of all time has them.</summary>
    protected static int PointsOnBoard(int tier)
    {
        var points = 0;
        Manager.GetLeaderboard(tier, resettable: false, (_, rows) => points = rows.Find(row => row.isLocal)?.points ?? 0);
        Frames(3);
        return points;
    }

    /// <summary>How often a call has ended, and how.</summary>
    protected sealed class Outcome
    {
        public int Count { get; private set; }

        public ErrorType Error { get; private set; }

        public string? Text { get; private set; }

        public void End(ErrorType error, string? text = null) => (Count, Error, Text) = (Count + 1, error, text);
    }
}
