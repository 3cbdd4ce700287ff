/*
 * Checks that preferences survive restarts, interrupted writes, damaged files and a disk that
 * refuses them. Each test works in its own temporary folder, and opening a new Preferences on it
 * stands for the next run of the game. Flush goes through a file ending in .new and keeps the
 * former version as .backup, so two calls of Store leave the second value in the main file and the
 * first in the backup. Loading falls back on that backup, sets unreadable files aside and tells
 * through Recovery what happened.
 */
namespace VortaRun.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("vorta-preferences-").FullName;

    private string FilePath => Path.Combine(folder, "preferences.json");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Entries_keep_their_type_and_value_across_runs()
    {
        var first = new Preferences(folder);
        first.SetInt("number", int.MinValue);
        first.SetFloat("fraction", 1f);
        // JSON has no number for infinity, so this value shows that floats are stored in a form
        // that can hold it.
        first.SetFloat("endless", float.PositiveInfinity);
        first.SetText("text", "{\"a\":\"ż\n\"}");
        first.SetInt("gone", 1);
        first.Delete("gone");
        Assert.True(first.Flush());

        var second = new Preferences(folder);
        Assert.Equal(int.MinValue, second.GetInt("number"));
        Assert.Equal(1f, second.GetFloat("fraction"));
        Assert.Equal(float.PositiveInfinity, second.GetFloat("endless"));
        Assert.Equal("{\"a\":\"ż\n\"}", second.GetText("text"));
        Assert.False(second.Has("gone"));
        // A whole-numbered float does not turn into an int on the way through the file: asked for
        // as an int, it counts as missing and the given default comes back.
        Assert.Equal(7, second.GetInt("fraction", 7));
        Assert.Equal("none", second.GetText("number", "none"));

        // A key holds one type at a time. Setting a text drops the number, so GetInt falls back to
        // 0.
        second.SetText("number", "now a text");
        Assert.Equal(0, second.GetInt("number"));
        second.DeleteAll();
        second.Flush();
        Assert.False(new Preferences(folder).Has("text"));
    }

    [Fact]
    public void A_copied_data_folder_goes_on_unless_a_game_was_begun_below_it()
    {
        var below = DataFolders.Under(folder).Data;
        Assert.Equal(Path.Combine(folder, "data"), below);
        // Preferences directly in the folder mark a copied data folder, which is then used itself.
        // As soon as the folder below has preferences too, that one wins.
        File.WriteAllText(FilePath, "{}");
        Assert.Equal(folder, DataFolders.Under(folder).Data);
        Directory.CreateDirectory(below);
        File.WriteAllText(Path.Combine(below, "preferences.json"), "{}");
        Assert.Equal(below, DataFolders.Under(folder).Data);
    }

    [Fact]
    public void An_interrupted_flush_leaves_the_old_values()
    {
        Store(1);
        // This is what a crash in the middle of a flush leaves behind. The main file is untouched,
        // so loading ignores the remnant, and the next flush must be able to replace it.
        File.WriteAllText(FilePath + ".new", "{\"Numbers\":{\"val");

        var read = new Preferences(folder);
        Assert.Equal(1, read.GetInt("value"));
        Assert.Equal(FileRecovery.None, read.Recovery);
        Store(2);
        Assert.Equal(2, new Preferences(folder).GetInt("value"));
    }

    [Fact]
    public void A_cut_file_is_set_aside_and_the_backup_loaded_once()
    {
        Store(1);
        Store(2);
        var whole = File.ReadAllBytes(FilePath);
        File.WriteAllBytes(FilePath, whole[..(whole.Length / 2)]);

        var read = new Preferences(folder);
        Assert.Equal(1, read.GetInt("value"));
        Assert.Equal(FileRecovery.BackupLoaded, read.Recovery);
        Assert.Equal(whole[..(whole.Length / 2)], File.ReadAllBytes(FilePath + ".unreadable-1"));
        // Nothing was flushed since, so loading itself must have put the files in order; otherwise
        // this run would report the damage again.
        Assert.Equal(FileRecovery.None, new Preferences(folder).Recovery);
    }

    [Fact]
    public void A_single_wrong_bit_anywhere_costs_only_the_latest_write()
    {
        Store(1);
        Store(2);
        var whole = File.ReadAllBytes(FilePath);
        // A step of 5 is smaller than 8 and shares no factor with it, so every byte is hit at
        // least once and all eight bit positions have their turn. Bit 10, for example, is byte 1
        // with mask 4.
        for (var bit = 0; bit < whole.Length * 8; bit += 5)
        {
            byte[] damaged = [.. whole];
            damaged[bit / 8] ^= (byte)(1 << (bit % 8));
            // Each round damages the main file anew, so the backup has to outlive every recovery
            // before it.
            File.WriteAllBytes(FilePath, damaged);
            var read = new Preferences(folder);
            Assert.Equal((1, FileRecovery.BackupLoaded), (read.GetInt("value"), read.Recovery));
        }
    }

    [Fact]
    public void A_file_without_a_checksum_is_taken_as_it_is()
    {
        File.WriteAllText(FilePath, """{"Numbers":{"value":3},"Fractions":{},"Texts":{}}""");
        Assert.Equal(3, new Preferences(folder).GetInt("value"));
    }

    [Fact]
    public void What_the_disk_refuses_is_written_when_it_has_room_again()
    {
        var preferences = new Preferences(folder);
        preferences.SetInt("value", 4);
        // A folder in the place of the file stands for a disk that takes nothing.
        Directory.CreateDirectory(FilePath + ".new");
        Assert.False(preferences.Flush());
        Assert.True(preferences.IsRefused);

        Directory.Delete(FilePath + ".new");
        // No value is set again in between: what was refused stays in memory and still counts as
        // unsaved.
        Assert.True(preferences.Flush());
        Assert.False(preferences.IsRefused);
        Assert.Equal(4, new Preferences(folder).GetInt("value"));
    }

    [Fact]
    public void A_folder_belongs_to_one_program_at_a_time()
    {
        using (new ProfileLock(folder))
        {
            Assert.Throws<CannotStartException>(() => new ProfileLock(folder));
        }
        new ProfileLock(folder).Dispose();
    }

    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{}")]
    [InlineData("{\"Numbers\":null,\"Fractions\":null,\"Texts\":null}")]
    public void With_nothing_readable_the_game_starts_afresh_and_says_so(string content)
    {
        // Each content is either no JSON object or one without its three maps, and the backup is
        // no better. Both files are set aside, which gives the two names counted below, and the
        // next start finds none and reports nothing.
        File.WriteAllText(FilePath, content);
        File.WriteAllText(FilePath + ".backup", content);

        var read = new Preferences(folder);
        Assert.Equal(FileRecovery.NothingReadable, read.Recovery);
        Assert.Equal(2, Directory.GetFiles(folder, "*.unreadable-1").Length);
        Assert.Equal(FileRecovery.None, new Preferences(folder).Recovery);
    }

    /// <summary>
    /// Opens the preferences afresh, as a run of its own would, so each call moves the value stored
    /// before into the backup.
    /// </summary>
    private void Store(int value)
    {
        var preferences = new Preferences(folder);
        preferences.SetInt("value", value);
        Assert.True(preferences.Flush());
    }
}
