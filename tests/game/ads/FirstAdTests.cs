using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;
using ZLT.Ads;

namespace VortaRun.Game.Tests;

/// <summary>The first advertisements of a start, and the question for the age that comes before them.</summary>
public sealed class FirstAdTests : StartupFixture
{
    /// <summary>
    /// One test inserts a value by replacing the opening characters, so this text has to go on
    /// beginning with exactly {"countryGroups, without spaces.
    /// </summary>
    private const string EntryAndRaces = """{"countryGroups":[{"defaultConfig":{"entryEnabled":true,"showTriggers":["game_exit"]}}]}""";

    [Fact]
    public void The_start_waits_until_its_advertisement_is_closed()
    {
        ServiceDialogs.Register();
        Publish("ads_config.json", EntryAndRaces);
        GameEngine.Scenes.Load(0);
        // Two minutes without a click show that closing the advertisement ends the wait, not the
        // passing of time.
        Seconds(120);
        Assert.True(Loader.instance.IsAlive());

        Click(Assert.Single(SceneObject.FindAll<AdDialog>()).CloseButton);
        Seconds(1);
        Assert.False(Loader.instance.IsAlive());
        Assert.Empty(SceneObject.FindAll<AdDialog>());
    }

    /// <summary>Neither the sign-in nor the age uses up the time that services have for the start.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(60)]
    public void The_player_may_think_about_each_question_of_the_start(int secondsToThink)
    {
        ServiceDialogs.Register();
        Publish("ads_config.json", EntryAndRaces);
        GameEngine.Preferences.Delete("UserAge");
        StandIns.RemoteConfiguration.Published["age_tagging_controller"] = "1";
        StandIns.AdNetwork.Control.Delay = 2.5;
        Hosted.Games.SignOut();
        GameEngine.Scenes.Load(0);
        // The sign-in is left unanswered for 6 or 65 seconds, and the age window must not open
        // before it is answered.
        Seconds(5 + secondsToThink);
        Assert.Empty(SceneObject.FindAll<AgeTagWindowExample>());
        Hand.Press("Sign in");
        Seconds(secondsToThink);
        Click(SceneObject.FindFirst<AgeTagWindowExample>()!.Object.GetComponentInChildren<ButtonElement>()!);
        Seconds(10);
        Assert.True(GameServices.IsPlayerAuthenticated);
        Assert.Single(SceneObject.FindAll<AdDialog>());
    }

    [Fact]
    public void The_start_does_not_wait_for_an_advertisement_that_failed_to_load()
    {
        // The rules now begin with {"snrTimeout":9,"countryGroups". The start must still end
        // within 5, so a failed load cuts the wait short of that 9.
        var rules = EntryAndRaces.Replace("{\"countryGroups", "{\"snrTimeout\":9,\"countryGroups");
        StandIns.AdNetwork.Control.Mode = ServiceMode.Fail;
        Publish("ads_config.json", rules);
        Assert.InRange(StartGame(), 0, 5);
    }

    [Fact]
    public void Whoever_has_learned_more_is_back_at_the_advertisement()
    {
        var clicks = 0;
        ServiceDialogs.Register();
        AdsListener.InterstitialClickedEvent.Add(() => clicks++);
        Publish("ads_config.json", EntryAndRaces);
        GameEngine.Scenes.Load(0);
        Seconds(30);
        Hand.Press("Learn more");
        Seconds(1);
        Assert.StartsWith("https://", Assert.Single(SceneObject.FindAll<ServiceDialog>()).Screen.TextToCopy);

        // Escape closes just the dialog on top and leaves the advertisement beneath it open.
        Hand.Hold(Key.Escape);
        Assert.Empty(SceneObject.FindAll<ServiceDialog>());
        Assert.Single(SceneObject.FindAll<AdDialog>());

        // Enter leads on, never to the advertiser.
        Hand.Hold(Key.Enter);
        Assert.Empty(SceneObject.FindAll<AdDialog>());
        // The one click is the press of Learn more; leaving by the keyboard must not count as
        // another.
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void The_first_video_asks_for_the_age_when_the_start_has_not()
    {
        StartWithoutAge(askWhen: 2);
        var rewards = 0;
        // The video is ready before the age is known; the question comes between Start and the
        // reward.
        Assert.True(AdManager.Instance.IsVideoReady(AdSlot.MINIGAME));
        new VideoRequest(AdSlot.MINIGAME, () => rewards++).Start();
        Seconds(1);
        // No date is typed, so the age of 27 checked below comes from the date that the window
        // offers by itself.
        Click(SceneObject.FindFirst<AgeTagWindowExample>()!.Object.GetComponentInChildren<ButtonElement>()!);
        Seconds(3);
        Assert.Equal(1, rewards);
        Assert.Equal(27, AgeTagManager.GetAge());
    }

    /// <summary>The game's date is the fourth of May 2026.</summary>
    [Theory]
    [InlineData("24051998", 27)]
    [InlineData("010115", null)]
    [InlineData("0101201", null)]
    [InlineData("010115<<2015", 11)]
    [InlineData("010115<<", 28)]
    [InlineData("0101201<<15", null)]
    [InlineData("01010015", null)]
    [InlineData("010115>", null)]
    [InlineData("0", null)]
    public void Only_a_date_that_is_typed_to_its_end_tells_the_age(string keys, int? age)
    {
        StartWithoutAge(askWhen: 2);
        new VideoRequest(AdSlot.MINIGAME, static () => { }).Start();
        Seconds(1);
        foreach (var key in keys)
        {
            // Digits are found by adding their value to Digit0, so the digit members of Key must
            // follow one another in order. In the test data < stands for Backspace and > for Tab.
            Hand.Hold(key switch { '<' => Key.Backspace, '>' => Key.Tab, _ => Key.Digit0 + (key - '0') });
        }
        Hand.Hold(Key.Enter);
        // 24051998 gives 27 because the birthday on 24 May is still ahead on 4 May. 010115<<2015
        // takes back the 15 and types the full year, which gives 11. After 010115<< no year is
        // left, and 28 means that 1998 is used.
        Assert.Equal(age ?? AgeTagManager.UnknownAge, AgeTagManager.GetAge());
        // A refused date keeps the window open with its error text active; an accepted one must
        // leave no such window.
        Assert.Equal(age == null, SceneObject.FindFirst<AgeTagWindowExample>() is { errorText.IsActive: true });
    }

    [Fact]
    public void Whoever_is_never_asked_gets_what_is_fit_for_children()
    {
        StartWithoutAge(askWhen: 0);
        Seconds(10);
        Assert.True(AdManager.Instance.IsVideoReady(AdSlot.FUEL));
        // Not knowing the age counts as a child: the strict settings apply, yet videos still load.
        Assert.Equal((true, "G"), (StandIns.AdNetwork.Settings.IsChildDirected, StandIns.AdNetwork.Settings.MaxContentRating));
    }

    /// <summary>
    /// Deletes the saved age and publishes when to ask, both before the start. The tests use 1 for
    /// a question during the start, 2 for one at the first video and 0 for none.
    /// </summary>
    private void StartWithoutAge(int askWhen)
    {
        GameEngine.Preferences.Delete("UserAge");
        StandIns.RemoteConfiguration.Published["age_tagging_controller"] = $"{askWhen}";
        StartGame();
    }
}
