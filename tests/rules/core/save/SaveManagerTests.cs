/*
 * Checks when SaveManager turns changed blocks into one text under "Main" in the preferences, and
 * what it does with texts it can't read. SetString changes a block in memory and the write follows
 * after a delay, unless ForceSave, a loss of focus or the end of the game brings it forward.
 * RestartAfterKill shows what had really reached the disk, while Restart lets the game end in
 * order first. SuppressSaves and the members of SafeFile are static, so a test that sets them
 * changes them for the code it calls afterwards.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

public class SaveManagerTests : GameFixture
{
    private static string Stored => GameEngine.Preferences.GetText("Main");

    [Fact]
    public void Many_changes_make_one_write_two_seconds_after_the_first()
    {
        // The changes are spread over 60 frames, about the first second. The write is due two
        // seconds after block0, so it falls between the next two waits, at 1.95 and 2.05 seconds.
        // A delay counted from the last change would come later and fail.
        for (var block = 0; block < 10; block++)
        {
            SaveManager.Instance.SetString($"block{block}", "{\"é\"}");
            Frames(6);
        }

        Seconds(0.95f);
        Assert.Equal("", Stored);
        Seconds(0.1f);
        // Quotes and letters beyond ASCII are escaped in the stored text; block0 comes first and
        // the version closes the object.
        Assert.StartsWith("""{"block0":"{\"\u00E9\"}",""", Stored);
        Assert.EndsWith(",\"version\":\"1\"}", Stored);
        Assert.Equal("1777896002", GameEngine.Preferences.GetText("PREFS_DATE"));

        Seconds(5);
        // Five more seconds without a change must bring no second write.
        Assert.Single(LogLines, line => line.Text == "[SaveManager] Saving");
        RestartAfterKill();
        Assert.Equal("{\"é\"}", SaveManager.Instance.GetString("block9"));
    }

    [Fact]
    public void A_suppressed_save_waits_but_is_written_when_the_game_may_end()
    {
        SaveManager.SuppressSaves = true;
        SaveManager.Instance.SetString("a", "1");
        Seconds(10);
        Assert.Equal("", Stored);

        // Lifting the suppression does not write at once; within this second nothing is stored,
        // and the loss of focus brings the write.
        SaveManager.SuppressSaves = false;
        Seconds(1);
        Assert.Equal("", Stored);
        GameEngine.LoseFocus();
        Assert.NotEqual("", Stored);

        // An orderly end writes even while saves are suppressed, so the second value survives.
        SaveManager.SuppressSaves = true;
        SaveManager.Instance.SetString("a", "2");
        Restart();
        Assert.Equal("2", SaveManager.Instance.GetString("a"));
    }

    [Fact]
    public void What_a_full_disk_refuses_during_a_race_is_written_once_there_is_room()
    {
        // With this set, a write is finished through FinishWrites and its result is seen a frame
        // later. Stepping throws inside the write, as a full disk would.
        SafeFile.IsWrittenBeside = true;
        SafeFile.Stepping = static () => throw new IOException("No space left");
        SaveManager.Instance.SetString("a", "1");
        LetWrite();
        SafeFile.Stepping = null;
        Assert.True(GameEngine.Preferences.IsRefused);

        // No block was changed since the refusal, so the refused text itself must be tried again.
        LetWrite();
        Assert.False(GameEngine.Preferences.IsRefused);
        RestartAfterKill();
        Assert.Equal("1", SaveManager.Instance.GetString("a"));

        static void LetWrite()
        {
            // 2.1 seconds pass the two-second delay, so the write has begun before FinishWrites
            // waits for it.
            Seconds(2.1f);
            SafeFile.FinishWrites();
            Frames(1);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_must_be_on_the_disk_first_waits_for_it_and_a_race_does_not(bool isRacing)
    {
        SafeFile.IsWrittenBeside = isRacing;
        SaveManager.Instance.SetString("a", "1");
        bool? isWritten = null;
        GameEngine.Preferences.FlushBefore(answer => isWritten = answer);
        // Outside a race the answer is there before FlushBefore returns; in a race it is still
        // null here and comes in a later frame.
        Assert.Equal(isRacing ? null : true, isWritten);
        Frames(1);
        SafeFile.FinishWrites();
        Frames(2);
        Assert.True(isWritten);
        RestartAfterKill();
        Assert.Equal("1", SaveManager.Instance.GetString("a"));
    }

    [Fact]
    public void An_empty_block_costs_only_itself()
    {
        // A null block counts as missing, and its neighbour is still read.
        GameEngine.Preferences.SetText("Main", """{"player":null,"cars":"1"}""");
        Restart();
        Assert.Equal((false, "1"), (SaveManager.Instance.HasValue("player"), SaveManager.Instance.GetString("cars")));
    }

    /// <summary>
    /// The cases are a text cut short, a value that is no string, a key given twice, an array in
    /// place of an object, and a bare null. Each makes the whole save unreadable.
    /// </summary>
    [Theory]
    [InlineData("{\"player\":\"1\"")]
    [InlineData("{\"player\":1}")]
    [InlineData("{\"player\":\"1\",\"player\":\"2\"}")]
    [InlineData("[]")]
    [InlineData("null")]
    public void An_unreadable_save_is_kept_aside_and_a_new_game_starts(string damaged)
    {
        // The damaged text is in place before this test first asks for SaveManager.Instance, so
        // loading meets it.
        GameEngine.Preferences.SetText("Main", damaged);

        Assert.False(SaveManager.Instance.HasValue("player"));
        SaveManager.Instance.SetString("player", "new");
        SaveManager.Instance.ForceSave();
        Assert.Equal(damaged, GameEngine.Preferences.GetText("Main_bad"));
        Assert.True(HasLogged(LogLevel.Error, "Main_bad"));

        // Here a game is already running: a refused text must leave its blocks as they were.
        Assert.False(SaveManager.Instance.ForceLoadFromString(damaged));
        Assert.Equal("new", SaveManager.Instance.GetString("player"));
    }

    [Fact]
    public void An_unreadable_block_is_kept_aside_and_the_others_stay()
    {
        SaveManager.Instance.SetString("good", "7");
        SaveManager.Instance.SetString("bad", "secret");
        var sum = 0;
        // Parsing "secret" throws before sum is changed. TryLoadBlock turns that into false and
        // puts the text under the block's name with "_bad" added.
        void Load(string text) => sum += int.Parse(text);

        Assert.True(SaveManager.Instance.TryLoadBlock("good", Load));
        Assert.False(SaveManager.Instance.TryLoadBlock("bad", Load));
        Assert.False(SaveManager.Instance.TryLoadBlock("missing", Load));
        Assert.Equal(7, sum);
        // The content of a broken block must not get into the log.
        Assert.DoesNotContain(LogLines, line => line.Text.Contains("secret"));

        Restart();
        Assert.Equal(("7", "secret"), (SaveManager.Instance.GetString("good"), SaveManager.Instance.GetString("bad_bad")));
    }

    [Fact]
    public void Loading_another_save_replaces_all_blocks_at_once()
    {
        SaveManager.Instance.SetString("old", "1");
        Assert.False(SaveManager.Instance.ForceLoadFromString(""));
        // The refused load wrote nothing, and the change to "old" is still waiting for its delay.
        Assert.Equal("", Stored);

        Assert.True(SaveManager.Instance.ForceLoadFromString("""{"new":"2"}"""));
        Assert.False(SaveManager.Instance.HasValue("old"));
        // A successful load is stored at once, and the waiting "old" block does not come back with
        // it.
        Assert.Equal("""{"new":"2","version":"1"}""", Stored);
    }
}
