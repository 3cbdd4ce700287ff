/*
 * Collects what must stay private while the game logs in, saves, buys and restarts, and then
 * searches the whole log for it.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Game.Tests;

public class PrivacyTests : StartupFixture
{
    private const string AccountId = "account-4711";

    [Fact]
    public void No_secret_and_no_identifier_of_the_player_is_logged()
    {
        var secrets = new List<string> { AccountId, Hosted.Backend.SigningSecret };
        Hosted.PushMessages.TokenReceived.Add(secrets.Add);
        // Ticket and player id exist only once the login is answered, so they join the list in the
        // callback, for which the next frames give time.
        Hosted.Backend.LogIn(new BackendIdentity(BackendIdentityKind.CustomId, AccountId), createAccount: true)
            .Then(login => secrets.AddRange([login.Value.SessionTicket, login.Value.Info!.Account.PlayerId]));
        Frames(5);
        SaveManager.Instance.SetString("player", "2.1000.10.1.0.0.0.10.0.0.5.0.0.0.0");
        SaveManager.Instance.SetString("pf_id", AccountId);
        SaveManager.Instance.ForceSave();

        StartGame();
        Seconds(3);
        TutorialManager.Instance.ChangeStep(TutorialStep.TutorialFinished);
        SaveManager.Instance.SaveToGoogleDrive(force: true);
        Buy(secrets);
        Restart();

        // These two lines show that login and token did reach the log, without which finding no
        // secret would prove nothing.
        Assert.True(HasLogged(LogLevel.Information, "Login succeeded"));
        Assert.True(HasLogged(LogLevel.Information, "Received a registration token"));
        // Account, signing secret, push token, ticket, player id and order id make six. An empty
        // one would be found in every line, hence the least length.
        Assert.True(secrets.Count >= 6 && secrets.TrueForAll(secret => secret.Length > 3));
        Assert.DoesNotContain(LogLines, line => secrets.Exists(line.Text.Contains));
    }

    private static void Buy(List<string> secrets)
    {
        Hosted.Store.Initialize();
        Hosted.Store.Purchase("gold", null).Then(purchase =>
        {
            secrets.Add(purchase.Value.Purchase.OrderId);
            Analytics.ReportTransaction("gold", 1.99m, purchase.Value.Purchase.OrderId);
        });
        Seconds(1);
    }
}
