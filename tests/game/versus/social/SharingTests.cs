using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Game.Tests;

/// <summary>Posts to friends, which pay when they are posted.</summary>
public sealed class SharingTests : SocialFixture
{
    [Theory]
    [InlineData(ServiceMode.Succeed, 500)]
    [InlineData(ServiceMode.Refuse, 0)]
    [InlineData(ServiceMode.Fail, 0)]
    public void Only_what_is_posted_pays(ServiceMode mode, int pay)
    {
        LogIn();
        var (cash, gold) = (PlayerData.Cash, PlayerData.PremiumCurrency);
        Network.Control.Mode = mode;
        SocialMedia.ShareLevel(7);
        Seconds(1);
        Assert.Equal((cash + pay, gold), (PlayerData.Cash, PlayerData.PremiumCurrency));
    }

    [Fact]
    public void A_level_is_shared_once_and_a_stranger_logs_in_first()
    {
        PlayerData.Xp = PlayerData.NextLevelXP();
        Menu.AwardPendingLevels();
        Seconds(3);
        Hand.Press(Menu.levelPopup!.ShareAction);
        Seconds(1);
        Assert.True(SocialMedia.FBIsLoggedIn);
        var cash = PlayerData.Cash;
        // Both presses are checked against the same start: the first brings 500, and the second
        // must leave it at 500 instead of 1000.
        for (var press = 0; press < 2; press++)
        {
            Hand.Press(Menu.levelPopup.ShareAction);
            Seconds(1);
            Assert.Equal(cash + 500, PlayerData.Cash);
        }
    }

    [Fact]
    public void A_won_race_is_shared_once_and_a_stranger_logs_in_first()
    {
        Car.decalPromptCounter = 100; // The advice would cover the results.
        Go(Tier(1).zoneRaceGroup.GetCurrentRace());
        FinishRace();
        var results = (ResultsPane)Menu.resultsPane!;
        Hand.Press(results.SkipAction);
        Hand.Press(results.ShareAction);
        Seconds(0.5f);
        Assert.True(SocialMedia.FBIsLoggedIn);
        var cash = PlayerData.Cash;
        Hand.Press(results.ShareAction);
        Seconds(0.5f);
        Assert.Equal(cash + 500, PlayerData.Cash);
        Assert.False(Hand.CanPress(results.ShareAction));
    }

    [Theory]
    [InlineData(RaceVariant.Influence, "I beat {0} for place 20 in the Rival ladder, Tier 1.")]
    [InlineData(RaceVariant.Boss, "Boss: I beat {0}.")]
    public void A_post_names_a_place_only_where_there_is_one(RaceVariant kind, string text)
    {
        LogIn();
        Car.decalPromptCounter = 100;
        Go(kind);
        FinishRace();
        Seconds(8);
        // The ranking window doesn't follow each kind of race, so it is closed only if it stands
        // in front of the results.
        if (Menu.rankingWindow!.IsActive())
        {
            Hand.Press(Menu.rankingWindow.ButtonAction);
        }
        var reader = new PostReader();
        // Put in place after the login, which therefore still runs with the usual screens.
        Hosted.StandIns.Environment.Screens = reader;
        Hand.Press(((ResultsPane)Menu.resultsPane!).ShareAction);
        Seconds(1);
        Assert.Equal(string.Format(text, Race.current!.opponent!.Name), reader.Post);
    }

    private sealed class PostReader : IServiceScreens
    {
        public string? Post { get; private set; }

        public void Show(ServiceScreen screen, Action<ServiceScreenAnswer> closed)
        {
            Post = screen.Text;
            // Answers at once, so that the sharing isn't left waiting for a screen that nobody
            // closes.
            closed(ServiceScreenAnswer.Closed);
        }
    }
}
