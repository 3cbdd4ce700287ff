/*
 * Checks which menu sounds play, and how loudly, as simulated time passes. Each test makes its own
 * MenuAudio through OpenMenu, triggers a sound or a fade, runs frames and reads the sources. The
 * city's sound comes from the fixture's Ambience and lies outside the menu's object.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.UI.Tests;

public class MenuAudioTests : SoundFixture
{
    [Fact]
    public void The_menu_music_alternates()
    {
        var heard = new List<string>();
        for (int visit = 0; visit < 4; visit++)
        {
            var menu = OpenMenu();
            heard.Add(menu.musicSource.Clip!.Name);
            Assert.True(menu.musicSource.IsPlaying);
            menu.Object.Destroy();
            // The destroyed object needs a frame to go; the next visit then starts without an
            // instance.
            Frames(1);
            Assert.Null(MenuAudio.instance);
        }
        Assert.Equal(heard[0], heard[2]);
        Assert.Equal(heard[1], heard[3]);
        // Sorted before comparing, because either track may be the first.
        Assert.Equal(["Music/menu1", "Music/menu2"], heard.Take(2).Order());
    }

    [Fact]
    public void The_garage_fades_over_the_city_and_back()
    {
        var menu = OpenMenu();
        Assert.True(Ambience.City.IsPlaying);

        menu.SwitchToGarage();
        // Thirty frames into the fade both sources are heard, and their volumes add up to one.
        Seconds(0.5f);
        Assert.True(menu.garageSource.IsPlaying);
        Assert.Equal(0.75f, menu.garageSource.Volume, 2);
        Assert.Equal(0.25f, Ambience.City.Volume, 2);

        menu.SwitchFromGarage();
        // The city stood at 0.25 a moment ago. A value near zero after one frame shows that the
        // return does not carry on from there.
        Frames(1);
        Assert.True(Ambience.City.Volume < 0.05f, "the way back starts at its own beginning");
        Seconds(1);
        Assert.False(menu.garageSource.IsPlaying);
        Assert.Equal(1, Ambience.City.Volume);

        menu.SwitchToGarage();
        Seconds(1.1f);
        Assert.False(Ambience.City.IsPlaying);
        Assert.True(menu.musicSource.IsPlaying);
    }

    [Fact]
    public void Counting_money_ticks_until_a_second_after_the_last_call()
    {
        var menu = OpenMenu();
        menu.PlayCurrencyUp();
        Seconds(0.6f);
        menu.PlayCurrencyUp();
        // Now 1.5 seconds after the first call but 0.9 after the second, so the sound lives on
        // only if the second call renewed its time. The next 0.2 seconds bring that to 1.1 and end
        // it.
        Seconds(0.9f);
        Assert.True(menu.currencyUpSource.IsPlaying);
        Seconds(0.2f);
        Assert.False(menu.currencyUpSource.IsPlaying);
    }

    [Fact]
    public void A_second_purchase_starts_its_sounds_anew()
    {
        var menu = OpenMenu();
        menu.PlayShopGratification();
        Seconds(0.6f);
        Assert.True(menu.kaChingSource.IsPlaying);
        // No frame runs before the two checks, so the call itself must start the first sound and
        // silence the second, which then has to wait for its delay again.
        menu.PlayShopGratification();
        Assert.True(menu.gratifSource.IsPlaying);
        Assert.False(menu.kaChingSource.IsPlaying);
        Seconds(0.6f);
        Assert.True(menu.kaChingSource.IsPlaying);
    }

    [Fact]
    public void Sounds_follow_the_options_at_once()
    {
        var menu = OpenMenu();
        Options.MusicEnabled = false;
        // Volume is what the game wants and Source.Volume what is heard. The 0.5 set while music
        // is off stays silent, yet returns when music is switched on. No frames run here, so the
        // options must act immediately.
        menu.musicSource.Volume = 0.5f;
        Assert.Equal(0, menu.musicSource.Source.Volume);
        Assert.Equal(1, menu.swishSource.Source.Volume);

        Options.MusicEnabled = true;
        Assert.Equal(0.5f, menu.musicSource.Source.Volume);

        Options.Mute = true;
        // Volumes are not negative, so a sum of zero means that both are silent.
        Assert.Equal(0, menu.musicSource.Source.Volume + menu.swishSource.Source.Volume);
    }

    [Theory]
    [InlineData(ButtonColor.Grey, "Sounds/button")]
    [InlineData(ButtonColor.Orange, "Sounds/button_main")]
    public void The_one_thing_to_do_clicks_with_weight(ButtonColor color, string clip)
    {
        var menu = OpenMenu();
        menu.PlayButtonSound(Ui.Button(color, "").Tone);
        Assert.Equal(clip, menu.buttonSoundSource.Clip!.Name);
        Assert.True(menu.buttonSoundSource.IsPlaying);
    }

    /// <summary>
    /// Runs one frame so that the new component has begun its life before a test uses it.
    /// </summary>
    private static MenuAudio OpenMenu()
    {
        var menu = GameSounds.AddMenuAudio(new SceneObject("menu"));
        Frames(1);
        return menu;
    }
}
