/*
 * Checks how a saved game in the account and the one on the device are weighed against each other,
 * and what is told to the player. SaveLocally writes a mark and a race count, Upload does the same
 * and then sends the game to the account, and PickSavedGame lets the rules choose. A test tells
 * the winner by the mark under Key. Since Upload also changes the local game, a differing device
 * state has to be saved after it.
 */
using System.Text;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>The saved game in the player's account: it follows the device and never takes progress away.</summary>
public class CloudSaveTests : StartupFixture
{
    /// <summary>
    /// Holds the mark, such as "cloud" or "device", that shows which game is running.
    /// </summary>
    private const string Key = "some block";

    private static SaveManager Store => SaveManager.Instance;

    /// <summary>
    /// The copy wins only with more races: 121 beats 120, but at 120 against 120 the device keeps
    /// its game.
    /// </summary>
    [Theory]
    [InlineData(121, "cloud")]
    [InlineData(120, "device")]
    [InlineData(119, "device")]
    public void The_game_goes_on_where_nothing_is_lost(int cloudRaces, string winner)
    {
        const int localRaces = 120;
        StartAs(localRaces);
        Upload("cloud", cloudRaces);
        SaveLocally("device", localRaces);

        PickSavedGame();
        Assert.Equal(winner, Store.GetString(Key));
        Seconds(3);
        // Once for the start and once for the choice, whichever game wins.
        Assert.Equal(2, Loader.timesPassedThroughLoader);
        Assert.Contains($"\"{winner}\"", GameEngine.Preferences.GetText("Main"));
        Assert.Equal(winner == "cloud" ? "ui_cloud_taken" : "ui_cloud_behind", ReadPopup());

        Restart();
        StartGame();
        Assert.Equal(winner, Store.GetString(Key));
        // When the device wins, its game must have reached the account too, so that both places
        // agree after the restart.
        Assert.Contains($"\"{winner}\"", ReadCloud());
    }

    [Theory]
    [InlineData(ServiceMode.Succeed)]
    [InlineData(ServiceMode.Fail)]
    public void An_older_copy_never_wins_over_a_later_save(ServiceMode secondUpload)
    {
        StartAs(races: 120);
        Upload("older", 120);
        var today = Clock.UtcNow;
        // The second upload is made with the clock five years ahead, and the clock is then put
        // back. The later "device" save thus bears an earlier time than the copy and must still
        // win, so the clock alone can't decide.
        Clock.SetUtc(today.AddYears(5));
        StandIns.Games.Control.Mode = secondUpload;
        Upload("old", 120);
        StandIns.Games.Control.Mode = ServiceMode.Succeed;
        Clock.SetUtc(today);
        // After a failed upload there is no further save: the account still has "older", while the
        // device has "old", which Upload stored locally first. With 120 races on both sides, "old"
        // must stay.
        if (secondUpload == ServiceMode.Succeed)
        {
            SaveLocally("device", 120);
        }

        PickSavedGame();
        Assert.Equal(secondUpload == ServiceMode.Succeed ? "device" : "old", Store.GetString(Key));
    }

    [Theory]
    [InlineData("the career")]
    [InlineData("everything")]
    public void The_accounts_copy_mends_what_was_damaged_here(string damaged)
    {
        StartAs(races: 120);
        Upload("cloud", 120);
        Store.SetString("RM", damaged);
        Store.ForceSave();
        if (damaged == "everything")
        {
            // A second Preferences on the same folder writes broken JSON beneath the running game.
            // The kill that follows keeps a regular exit from saving over it.
            var stored = new Preferences(Folders.Data);
            stored.SetText("Main", "{");
            stored.Flush();
        }

        RestartAfterKill();
        StartGame();
        Seconds(3);
        Assert.Equal("saving_lost", ReadPopup());
        PickSavedGame();
        // The race counts are equal, which otherwise favours the device; here the copy wins
        // because the local game is damaged.
        Assert.Equal(("cloud", "120"), (Store.GetString(Key), Store.GetString("totalraces")));
    }

    [Fact]
    public void An_upload_tells_whether_it_arrived()
    {
        StartAs(races: 1);
        TutorialManager.Instance.ChangeStep(TutorialStep.TutorialFinished);
        GameEngine.Scenes.Load(SceneNames.Menu);
        Seconds(2);
        var buttons = MenuControl.instance!.loadingSavingToGoogle!;
        // Plain objects take the place of the spinner and the tick, so that Show can read whether
        // they are active.
        buttons.savingInMainSpinner = new SceneObject("spinner");
        buttons.mainConfirmationTick = new SceneObject("tick");
        (bool, bool) Show() => (buttons.savingInMainSpinner.IsActive, buttons.mainConfirmationTick.IsActive);
        buttons.mainConfirmationTick.SetActive(false);

        Hand.Press(((MainPane)MenuControl.instance.mainPane!).ToggleButtonBarAction);
        Hand.Press(buttons.MainPaneSaveToGoogleAction);
        // The spinner still turns at 0.9 seconds and has given way to the tick at 1.1, and five
        // seconds later both are gone.
        Seconds(0.9f);
        Assert.Equal((true, false), Show());
        Seconds(0.2f);
        Assert.Equal((false, true), Show());
        Seconds(5);
        Assert.Equal((false, false), Show());

        StandIns.Games.Control.Mode = ServiceMode.Fail;
        Hand.Press(buttons.MainPaneSaveToGoogleAction);
        Seconds(1.1f);
        Assert.Equal(((false, false), "ui_cloud_failed"), (Show(), ReadPopup()));

        // Closes the first popup, because ReadPopup accepts only one open at a time. The answer
        // without a connection is then read with no waiting.
        Hand.Press("OK");
        GameEngine.Network.IsConnected = false;
        Hand.Press(buttons.MainPaneSaveToGoogleAction);
        Assert.Equal(((false, false), "please_try_again_later_vs"), (Show(), ReadPopup()));
    }

    [Fact]
    public void Something_else_in_the_account_changes_nothing()
    {
        StartAs(races: 1);
        SaveLocally("device", 1);
        // Valid JSON, but an array instead of an object with blocks, so it can't be a saved game.
        StandIns.Games.AddFromOtherDevice(new SavedGame("Main"), Encoding.UTF8.GetBytes("[1]"));
        // Starts as null so that a callback that never comes fails the test too, instead of
        // passing for false.
        bool? isLoaded = null;
        GameServices.LoadSnapshot(loaded => isLoaded = loaded);
        Frames(10);
        Assert.False(isLoaded);
        Assert.Equal(("device", 1), (Store.GetString(Key), Loader.timesPassedThroughLoader));
    }

    /// <summary>
    /// "Main" may hold the game as an object or as a string of JSON, but it needs a "player" block.
    /// Null, a missing "Main", broken text and empty text raise no conflict.
    /// </summary>
    [Theory]
    [InlineData("""{"Main":{"player":"1","other":"2"}}""", true)]
    [InlineData("""{"Main":"{\"player\":\"1\",\"other\":\"2\"}"}""", true)]
    [InlineData("""{"Main":{"other":"2"}}""", false)]
    [InlineData("""{"Main":null}""", false)]
    [InlineData("""{"player":"1"}""", false)]
    [InlineData("[", false)]
    [InlineData("", false)]
    public void Another_saved_game_waits_for_the_players_choice(string message, bool isOne)
    {
        StartAs(races: 1);
        SaveLocally("device", 1);
        SceneObject.Find("iCloudEventListener")!.SendMessage("ChangedKeysEventPasser", message);
        Assert.Equal(isOne, DistributedPrefs.SaveConflictExists);
        if (isOne)
        {
            // The pending game is loaded before the conflict is cleared, and the game it replaces
            // must then be found in the backup.
            Assert.True(Store.ForceLoadFromString(DistributedPrefs.pendingSave!));
            DistributedPrefs.ClearSaveConflict();
            Assert.Equal("2", Store.GetString("other"));
            Assert.Contains("\"device\"", GameEngine.Preferences.GetText("Main_backup"));
            Assert.False(DistributedPrefs.SaveConflictExists);
        }
    }

    private void StartAs(int races)
    {
        StartGame();
        TutorialManager.Instance.ChangeStep(TutorialStep.TutorialFinished);
        TutorialManager.Instance.Save();
        SaveLocally("start", races);
    }

    private static void SaveLocally(string value, int races)
    {
        Store.SetString(Key, value);
        Store.SetString("totalraces", $"{races}");
        Store.ForceSave();
    }

    /// <summary>
    /// Saves locally first, so the device keeps this value even when the upload fails.
    /// </summary>
    private static void Upload(string value, int races)
    {
        SaveLocally(value, races);
        Store.SaveToGoogleDrive(force: true);
        Frames(5);
    }

    private static void PickSavedGame()
    {
        GameServices.ShowSelectGoogleSaveGameUI(_ => { });
        Frames(8);
    }

    /// <summary>
    /// Throws unless exactly one popup is visible, so a missing or a second one fails the test.
    /// </summary>
    private static string? ReadPopup() =>
        SceneObject.FindAll<Popup>().Single(popup => popup.Object.IsActiveInHierarchy).bodyDisplay!.localizationId;

    private static string ReadCloud()
    {
        ServiceCall<SavedGame> opened = Hosted.Games.OpenSavedGame("Main");
        Frames(3);
        ServiceCall<byte[]> read = Hosted.Games.ReadSavedGame(opened.Value);
        Frames(3);
        return Encoding.UTF8.GetString(read.Value);
    }
}
