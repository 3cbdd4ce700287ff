/*
 * Checks that sound and notification switches are stored, that muting is temporary and that loaded
 * volumes stay between 0 and 1.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

public class OptionsTests : PlayerFixture
{
    [Fact]
    public void Switches_survive_a_restart_and_mute_does_not_change_them()
    {
        var changes = 0;
        Options.MusicVolumeChangedEvent.Add(() => changes++);
        // Music is already at 1, and setting the same value raises no event.
        Options.MusicVolume = 1;
        Assert.Equal(0, changes);

        Options.SoundEnabled = false;
        Options.Mute = true;
        // Muting makes music read as off and raises the one change; after the restart it is on
        // again.
        Assert.Equal((false, 0, 1), (Options.MusicEnabled, Options.MusicVolume, changes));
        Options.NotificationsEnabled = false;

        Reopen();
        Assert.Equal((true, false, false), (Options.MusicEnabled, Options.SoundEnabled, Options.NotificationsEnabled));
    }

    [Fact]
    public void A_stored_volume_is_kept_in_its_range()
    {
        GameEngine.Preferences.SetFloat("OptionsMusicVol", 1.7f);
        GameEngine.Preferences.SetFloat("OptionsSoundVol", -0.2f);
        Options.Load();
        // 1.7 is lowered to 1 and -0.2 raised to 0.
        Assert.Equal((1, 0), (Options.MusicVolume, Options.SoundVolume));
    }
}
