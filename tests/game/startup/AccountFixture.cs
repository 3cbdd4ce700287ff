/*
 * Prepares players whose progress lies both on the device and in a games account, and supplies the
 * steps for losing the local game, buying gold and answering questions. A typical test calls
 * LeaveCopy, LoseGame and StartGame, then reads Question and presses an answer. ReadCopy looks
 * into the account directly, so a test can compare it with the running game.
 */
using System.Text;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Scenarios;
using VortaRun.Services;
using ZLT.Json;

namespace VortaRun.Game.Tests;

/// <summary>A player whose game lies in an account, too.</summary>
public abstract class AccountFixture : StartupFixture
{
    /// <summary>
    /// Null when no question is open, which tests use to show that nothing is asked.
    /// </summary>
    protected static string? Question => MenuWalk.Question?.bodyDisplay?.text;

    protected override void RegisterResources()
    {
        base.RegisterResources();
        ContentRecords.RegisterBuiltIn(GameEngine.Resources);
    }

    protected void Start(int races)
    {
        StartGame();
        EndLessons();
        CarManager.Instance.AwardCar("1");
        CarManager.Instance.CurrentPlayerCarId = "1";
        SetRaces(races);
    }

    /// <summary>Plays until the account has a copy with so many races.</summary>
    protected void LeaveCopy(int races)
    {
        Start(races);
        SaveManager.Instance.SaveToGoogleDrive(force: true);
        Seconds(1);
        // Stops a test early if the upload failed, since what follows relies on this copy.
        Assert.Equal(races, ReadCopy());
    }

    /// <summary>Ends the program; what it has saved here is gone or doesn't read.</summary>
    protected void LoseGame(string? remains = null)
    {
        // Quits before deleting, so that nothing saved on the way out can bring the files back.
        GameEngine.Quit();
        // The trailing star also takes files whose names go on after "json", so that no intact
        // sibling is left to read.
        foreach (var file in Directory.GetFiles(Folders.Data, "preferences.json*"))
        {
            File.Delete(file);
            if (remains != null)
            {
                File.WriteAllText(file, remains);
            }
        }

        RestartAfterKill();
    }

    protected static void EndLessons() => GoTo(TutorialStep.TutorialFinished);

    protected static void GoTo(TutorialStep step)
    {
        TutorialManager.Instance.ChangeStep(step);
        TutorialManager.Instance.Save();
        // The menu is loaded again so that it opens with the new step.
        GameEngine.Scenes.Load(SceneNames.Menu);
        Seconds(2);
    }

    protected static void SetRaces(int races)
    {
        RaceManager.Instance.TotalRacesCompleted = races;
        RaceManager.Instance.Save();
    }

    protected static void BuyGold()
    {
        new MenuWalk(Hand).GoTo(PaneType.Main);
        StoreManager.PurchaseItem("gold_1");
        Seconds(1);
        Hand.Press("OK");
        // Leaves time for a question that follows the thanks; tests read Question right after
        // this.
        Seconds(2);
    }

    /// <summary>Closes the question without an answer.</summary>
    protected static void PutOff()
    {
        Hand.Hold(Key.Escape);
        Seconds(1);
        // Escape drops the pending conflict without choosing a game, so the account's copy stays
        // as it was.
        Assert.False(DistributedPrefs.SaveConflictExists);
    }

    protected static void OpenOptions() => new MenuWalk(Hand).GoTo(PaneType.Options);

    /// <summary>Presses a row of the options and gives the answer, which is then closed.</summary>
    protected static string? PressInOptions(string row)
    {
        OpenOptions();
        Hand.Press(row);
        Seconds(2);
        // Read before OK closes the window. With no window there is nothing to press, and null is
        // returned.
        var answer = Question;
        if (answer != null)
        {
            Hand.Press("OK");
            Seconds(1);
        }

        return answer;
    }

    /// <summary>The races of the account's copy.</summary>
    protected static int ReadCopy()
    {
        ServiceCall<SavedGame> opened = Hosted.Games.OpenSavedGame("Main");
        // The call needs some frames to finish before its Value can be read; the same goes for the
        // reading below.
        Frames(3);
        ServiceCall<byte[]> read = Hosted.Games.ReadSavedGame(opened.Value);
        Frames(3);
        var blocks = JsonMapper.ToObject<Dictionary<string, string>>(Encoding.UTF8.GetString(read.Value))!;
        // A copy without this block counts as 0 races, as with a game that has not raced yet.
        return int.Parse(blocks.GetValueOrDefault("totalraces", "0"));
    }
}
