/*
 * Covers what may hold a player back before the menu: a version that is no longer valid and the
 * question for the age, along with what the loader shows in each language. The tests load the
 * first scene themselves instead of calling StartGame, because the start is meant to stand still.
 * They then work the open window by clicks or keys and check that the game goes on, or doesn't.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Ads;

namespace VortaRun.Game.Tests;

/// <summary>What stands between the player and the menu on purpose.</summary>
public class StopTests : StartupFixture
{
    /// <summary>
    /// Only version 0.1 counts as valid, so the running program finds itself withdrawn.
    /// </summary>
    private const string Withdrawn =
        """{"snua":{"platforms":{"android":{"validApplicationVersions":["0.1"],"url":"https://standin.invalid/new"}}}}""";

    [Fact]
    public void A_withdrawn_version_leads_only_to_a_newer_one()
    {
        Publish("game_config.json", Withdrawn);
        GameEngine.Scenes.Load(0);
        Seconds(3);
        // The loader is never passed, and with saves and input blocked nothing can be played or
        // written meanwhile.
        Assert.Equal(0, Loader.timesPassedThroughLoader);
        Assert.True(SaveManager.SuppressSaves);
        Assert.True(MenuControl.InputSuppressedByLoader);

        var opened = new List<Uri>();
        GameEngine.Pages.StandInPageOpened.Add(opened.Add);
        ForceVersionPopup popup = Assert.Single(SceneObject.FindAll<ForceVersionPopup>());
        Click(popup.Object.GetComponentInChildren<CanvasButton>()!);
        // An address that is no web page must not be opened: after two clicks the list holds just
        // the page from the first.
        popup.url = "file:///bin/sh";
        Click(popup.Object.GetComponentInChildren<CanvasButton>()!);
        Assert.Equal("https://standin.invalid/new", Assert.Single(opened).AbsoluteUri);

        // Offline the version can't be checked, and a player must not be locked out for that.
        Restart();
        GameEngine.Network.IsConnected = false;
        StartGame();
        Assert.Equal(1, Loader.timesPassedThroughLoader);
        Assert.False(GameSessionInfo.wasVersionChecked);
    }

    [Fact]
    public void A_new_player_is_asked_for_an_age_once()
    {
        // Without a stored age the game takes the player for a new one. A whole minute then shows
        // that the window waits for an answer and doesn't give way by itself.
        GameEngine.Preferences.Delete("UserAge");
        GameEngine.Scenes.Load(0);
        Seconds(60);
        var window = Assert.Single(SceneObject.FindAll<AgeTagWindowExample>());
        Assert.Equal((24, 5, 1998), (window.dayDropdown.Number, window.monthDropdown.Number, window.yearDropdown.Number));

        var accept = window.Object.GetComponentsInChildren<ButtonElement>().Single();
        // The year 2026 is refused with an error text, and the window stays open for another try.
        window.yearDropdown.Select(2026);
        Click(accept);
        Assert.True(window.errorText.IsActive);
        // The 31st doesn't exist in February. Next moves the year from 2015 to 2016, a leap year,
        // so the day has to become 29; the age is then 2026 - 2016 = 10.
        window.dayDropdown.Select(31);
        window.monthDropdown.Select(2);
        window.yearDropdown.Select(2015);
        window.yearDropdown.Next();
        Assert.Equal(29, window.dayDropdown.Number);
        Click(accept);
        Assert.Equal(10, AgeTagManager.GetAge());

        Seconds(0.9f);
        Assert.Equal("Loader", GameEngine.Scenes.ActiveName);
        Seconds(1);
        Assert.Equal(1, Loader.timesPassedThroughLoader);
        // The chosen year of birth must not reach the log.
        Assert.DoesNotContain(LogLines, line => line.Text.Contains("2016"));
    }

    [Fact]
    public void A_birthday_can_be_typed_and_confirmed_with_the_keys()
    {
        GameEngine.Preferences.Delete("UserAge");
        GameEngine.Scenes.Load(0);
        Seconds(60);
        var window = Assert.Single(SceneObject.FindAll<AgeTagWindowExample>());

        // The keys give day 7, month 03 and year 1980. Up moves the year on to 1981, which makes
        // the age 45 instead of 46. Releasing each key before the next makes every one a press of
        // its own.
        foreach (var key in new[] { Key.Digit7, Key.Digit0, Key.Digit3, Key.Digit1, Key.Digit9, Key.Digit8, Key.Digit0, Key.Up, Key.Enter })
        {
            Input.Feed(new InputSnapshot { HeldKeys = new KeySet(key) });
            Frames(2);
            Input.Feed(new InputSnapshot());
            Frames(2);
        }

        Assert.False(window.isShown);
        Assert.Equal(45, AgeTagManager.GetAge());
    }

    [Theory]
    [InlineData("ja-JP", false, true, false)]
    [InlineData("ko-KR", true, false, false)]
    [InlineData("fr-FR", false, false, false)]
    [InlineData("de-DE", false, false, true)]
    public void The_loader_greets_in_the_players_language(string locale, bool korean, bool japanese, bool hasText)
    {
        // The locale is set before the scene loads, as the loader chooses then: a logo for Korean
        // or Japanese, a text for German, and neither for French.
        StandIns.Device.Locale = locale;
        GameEngine.Scenes.Load(0);
        Frames(5);
        Loader loader = Loader.instance!;
        Assert.Equal(
            (korean, japanese, hasText), (loader.koreanLogo.IsActive, loader.japaneseLogo.IsActive, loader.waitLabel.Object.IsActive));
    }
}
