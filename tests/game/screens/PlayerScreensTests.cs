/*
 * Drives the name window, the options, the profile and the level popup with simulated keys and
 * taps, then checks what reached PlayerData, Options or GameServices. The name tests go through
 * MeetNewPlayer, mostly after GameServices.LogOut, because a signed-in player finds a suggested
 * name in the field instead of an empty one. Type feeds the text and then Enter, so it writes and
 * confirms, while Hand.Type leaves the name open. The menu and the managers are shared static
 * state, so the order of steps within a test matters.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Game.Tests;

public sealed class PlayerScreensTests : StandingScreensFixture
{
    private static InitialNameWindow NameWindow => (InitialNameWindow)Menu.initialNameWindow!;

    /// <summary>
    /// The long name is cut to its first 16 characters, spaces included; empty and blank input both
    /// end as "Player".
    /// </summary>
    [Theory]
    [InlineData("Juno", "Juno")]
    [InlineData("A name that is far too long", "A name that is f")]
    [InlineData("", "Player")]
    [InlineData("  ", "Player")]
    public void A_new_player_chooses_a_name(string typed, string name)
    {
        GameServices.LogOut();
        MeetNewPlayer();
        Type(typed);

        Assert.Equal(name, PlayerData.Name);
        Assert.False(NameWindow.IsActive());
    }

    [Fact]
    public void A_typed_name_replaces_the_one_from_the_games_service()
    {
        MeetNewPlayer();
        // Makes sure that there is a suggestion to replace; with an empty field the rest would
        // pass without proving anything.
        Assert.NotEqual("", NameWindow.nameField.text);
        Type("Juno");
        Assert.Equal("Juno", PlayerData.Name);
    }

    [Fact]
    public void One_step_back_takes_the_suggested_name_away()
    {
        MeetNewPlayer();
        // A single backspace must clear the whole suggestion, not just its last letter, and leave
        // the field ready for typing.
        Hand.Type("\b");
        Assert.Equal("", NameWindow.nameField.text);
        Assert.True(NameWindow.nameField.IsTyping);
    }

    [Fact]
    public void Escape_does_not_end_the_typing_of_a_first_name()
    {
        GameServices.LogOut();
        MeetNewPlayer();
        Hand.Type("Ju");
        // Comes between the two halves of the name: had Escape closed the field or dropped "Ju",
        // the confirmed name could not be "Juno".
        Hand.Hold(Key.Escape);
        Type("no");
        Assert.Equal("Juno", PlayerData.Name);
    }

    [Fact]
    public void Tab_leads_from_the_name_to_the_buttons_and_back()
    {
        GameServices.LogOut();
        MeetNewPlayer();
        Hand.Type("Ju");
        // Once Tab has left the field, the "x" must not reach it. The second walk goes on with Tab
        // until the field has the focus again, and "no" is then added to "Ju".
        Walk(() => NameWindow.nameField.IsLeft);
        Hand.Type("x");
        Assert.Equal("Ju", NameWindow.nameField.text);
        Walk(() => !NameWindow.nameField.IsLeft);
        Type("no");
        Assert.Equal("Juno", PlayerData.Name);

        static void Walk(Func<bool> isThere)
        {
            // Allows nine presses at most, so a focus that never arrives fails the test instead of
            // looping forever.
            for (var presses = 0; !isThere(); presses++)
            {
                Assert.True(presses < 9);
                Hand.Hold(Key.Tab);
            }
        }
    }

    [Theory]
    [InlineData("de-DE", true)]
    [InlineData("es-ES", false)]
    [InlineData("en-US", false)]
    public void The_options_offer_a_second_language_where_there_is_one(string locale, bool isOffered)
    {
        // Set before the pane opens, so that its button is already judged by this locale.
        Hosted.StandIns.Device.Locale = locale;
        Open(PaneType.Options);
        Assert.Equal(isOffered, ((OptionsPane)Menu.optionsPane!).languageButton.IsActive);
    }

    [Fact]
    public void Signing_in_leaves_a_name_that_is_typed_already()
    {
        GameServices.LogOut();
        MeetNewPlayer();
        // Fed without Enter, so the name is typed but not confirmed when the answer to the sign-in
        // arrives.
        Input.Feed(new InputSnapshot { Text = "Juno" });
        Frames(2);
        GameServices.AuthenticatePlayer(silent: false);
        Seconds(3);
        // Proves that the sign-in went through; otherwise the untouched text would say nothing
        // about it.
        Assert.True(GameServices.IsPlayerAuthenticated);
        Assert.Equal("Juno", NameWindow.nameField.text);
    }

    [Fact]
    public void Signing_in_without_a_connection_is_answered()
    {
        GameServices.LogOut();
        MeetNewPlayer();
        GameEngine.Network.IsConnected = false;
        foreach (var button in new[] { NameWindow.LoginGPlusAction, NameWindow.LoginFBAction })
        {
            // Either button must bring up a popup that can be closed with popup_ok. Typing a name
            // afterwards shows that the window still works.
            Hand.Press(button);
            Answer("popup_ok");
        }
        Type("Juno");
        Assert.Equal("Juno", PlayerData.Name);
    }

    [Fact]
    public void Who_types_nothing_is_not_named_after_the_invitation_to_type()
    {
        GameServices.LogOut();
        MeetNewPlayer();
        // Confirms with nothing typed, so the name must be the fallback and not the prompt shown
        // in the field.
        Tap(NameWindow, nameof(InitialNameWindow.ConfirmAction));
        Assert.Equal("Player", PlayerData.Name);
    }

    [Fact]
    public void The_profile_keeps_a_new_name_and_lists_the_cars()
    {
        // The player has one car already, so this award makes the two that the list and the
        // counter must show.
        Garage.AwardCar("2");
        PlayerData.SetName("Old");
        Open(PaneType.Profile);
        var profile = (ProfilePane)Menu.profilePane!;
        Assert.Equal(2, profile.Object.GetComponentsInChildren<ProfileCarItem>().Count());
        Assert.Equal(("2", "--.--"), (profile.carsOwnedDisplay.Text, profile.quarterTimeDisplay.Text));

        Tap(profile, nameof(ProfilePane.NameAction));
        // Enter ends the typing but doesn't store the name: PlayerData still says "Old" until the
        // pane is left, and only then "Older".
        Type("er");
        Assert.Equal("Old", PlayerData.Name);
        GoBack();
        Assert.Equal("Older", PlayerData.Name);

        Open(PaneType.Profile);
        Tap(profile, nameof(ProfilePane.NameAction));
        // Five backspaces remove "Older" and leave a single space. A blank name is not taken over,
        // so the old one stays.
        Type("\b\b\b\b\b ");
        GoBack();
        Assert.Equal("Older", PlayerData.Name);
    }

    [Fact]
    public void Signing_out_is_asked_about_first()
    {
        GameServices.AuthenticatePlayer(silent: true);
        Seconds(1);
        Open(PaneType.Options);
        Tap((OptionsPane)Menu.optionsPane!, nameof(OptionsPane.GooglePlayServicesAction));
        // The tap has only raised the question; the player stays signed in until ui_sign_out is
        // chosen.
        Assert.True(GameServices.IsPlayerAuthenticated);
        Answer("ui_sign_out");
        Assert.False(GameServices.IsPlayerAuthenticated);
    }

    [Fact]
    public void The_switches_of_the_options_keep_what_they_are_set_to()
    {
        Open(PaneType.Options);
        var options = (OptionsPane)Menu.optionsPane!;
        // Read first because the test expects each value to flip, whatever it was at the start.
        var (music, sound) = (Options.MusicEnabled, Options.SoundEnabled);
        Tap(options, nameof(OptionsPane.MusicAction));
        Tap(options, nameof(OptionsPane.SoundAction));
        Assert.Equal((!music, !sound), (Options.MusicEnabled, Options.SoundEnabled));
        Assert.Equal((!music, !sound), (options.music.IsOn, options.sound.IsOn));

        GameEngine.Network.IsConnected = false;
        Tap(options, nameof(OptionsPane.RestoreAction));
        Assert.Equal("network_conn_error_vs", TopPopup!.labelDisplay!.localizationId);
    }

    [Fact]
    public void Each_level_is_celebrated_and_paid_once()
    {
        Go(Tier(1).zoneRaceGroup.GetCurrentRace());
        // A lost race is enough to reach the results pane, whose skip button leads on to the level
        // popup.
        FinishRace(hasWon: false);
        var (level, gold) = (PlayerData.Level, PlayerData.PremiumCurrency);
        // Earns two levels at once. The level is raised for a moment so that NextLevelXP gives the
        // need of the level after next, then put back so that both rises are still to be
        // celebrated.
        PlayerData.AddExp(PlayerData.NextLevelXP());
        PlayerData.Level++;
        PlayerData.AddExp(PlayerData.NextLevelXP());
        PlayerData.Level--;

        Hand.Press(((ResultsPane)Menu.resultsPane!).SkipAction);
        var popup = Menu.levelPopup!;
        // Has to be read before collecting, because the same popup then moves on to the second
        // level and its own reward.
        var rewards = popup.reward;
        Seconds(3);
        Assert.Equal($"{level + 1}", popup.newLevelDisplay.Text);
        Tap(popup, nameof(PopupLevel.CollectRewardAction));

        Assert.Equal($"{level + 2}", popup.newLevelDisplay.Text);
        rewards += popup.reward;
        Seconds(3);
        Tap(popup, nameof(PopupLevel.CollectRewardAction));
        Assert.False(popup.Object.IsActive);
        // The gold must have grown by exactly the two rewards, so neither was paid twice or left
        // out.
        Assert.Equal((level + 2, gold + rewards), (PlayerData.Level, PlayerData.PremiumCurrency));
    }

    /// <summary>Comes into the menu at the moment at which it asks for a name.</summary>
    private static void MeetNewPlayer()
    {
        // Must come before OpenMenu, since the menu decides by this step whether to ask for a
        // name.
        TutorialManager.Instance.ChangeStep(TutorialStep.ChooseName);
        OpenMenu();
        Assert.True(NameWindow.IsActive());
    }
}
