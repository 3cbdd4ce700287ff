/*
 * Checks the premium currency earned through offers and surveys: that it is paid once, stays
 * within the day's limit and is announced at the right moment. Earn takes the way through the
 * shop, while tests of late or outside rewards fire the providers' events themselves. Opening the
 * shop also settles the offers' balance against the one stored in the preferences, which is why
 * several tests do no more than open it.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Game.Tests;

public sealed class FreeGoldTests : StandingScreensFixture
{
    [Fact]
    public void Offers_are_paid_once_also_after_a_restart()
    {
        var before = PlayerData.PremiumCurrency;
        Open(PaneType.Shop);
        Assert.Contains("screen_view screen_name=Shop", Hosted.StandIns.PlatformAnalytics.Journal);
        Hand.Press(Menu.shopPane!.ShowTapJoyResearchPopup);
        Hand.Press(Menu.tapJoyResearchWindow!.TapJoyAction);
        Seconds(0.5f);
        Assert.Equal((before + 2, "popup_iap_label"), (PlayerData.PremiumCurrency, TopPopup!.labelDisplay!.localizationId));
        // The restart and the second visit to the shop settle the balance again, and the 2 already
        // paid must not be added once more.
        StartAgain(isKilled: false);
        Open(PaneType.Shop);
        Assert.Equal(before + 2, PlayerData.PremiumCurrency);
    }

    /// <summary>
    /// Four offers pay, each with a popup that Escape removes before the next. The fifth attempt
    /// finds none left and says so.
    /// </summary>
    [Fact]
    public void Who_has_done_all_offers_of_the_day_is_told_so()
    {
        for (var i = 0; i < 4; i++)
        {
            Earn(isSurvey: false);
            Assert.Equal("popup_iap_label", TopPopup!.labelDisplay!.localizationId);
            Hand.Hold(Key.Escape);
        }
        Earn(isSurvey: false);
        Assert.Equal("free_gold_none", TopPopup!.bodyDisplay!.localizationId);
    }

    [Fact]
    public void What_was_earned_elsewhere_arrives_with_the_balance()
    {
        var before = PlayerData.PremiumCurrency;
        // Only the rise over the stored balance is paid: from -120 to 0 gives 120. From 50 down to
        // 0 gives nothing, but the stored value still follows.
        GameEngine.Preferences.SetInt("TapjoyBalance", -120);
        Open(PaneType.Shop);
        Assert.Equal(before + 120, PlayerData.PremiumCurrency);
        GameEngine.Preferences.SetInt("TapjoyBalance", 50);
        GoBack();
        Open(PaneType.Shop);
        Assert.Equal((before + 120, 0), (PlayerData.PremiumCurrency, GameEngine.Preferences.GetInt("TapjoyBalance")));
    }

    [Fact]
    public void A_balance_that_arrives_late_pays_nothing_twice()
    {
        var before = PlayerData.PremiumCurrency;
        Hosted.StandIns.Offerwall.Control.Delay = 1;
        Open(PaneType.Shop);
        // The event arrives while the shop's own request is still under way. The event pays 25,
        // and the late answer must neither pay again nor overwrite the stored 25.
        Hosted.StandIns.Offerwall.Earned.Fire(new OfferwallBalance("gold", 25));
        Seconds(2);
        Assert.Equal((before + 25, 25), (PlayerData.PremiumCurrency, GameEngine.Preferences.GetInt("TapjoyBalance")));
    }

    [Fact]
    public void Surveys_pay_and_the_profile_only_once()
    {
        var before = PlayerData.PremiumCurrency;
        Earn(isSurvey: true);
        Assert.Equal(before + 5, PlayerData.PremiumCurrency);
        Assert.Equal("Main", Stack);
        // A second reward for the profile adds nothing. The abandoned survey after it does pay its
        // 25, giving 5 + 25 = 30.
        Hosted.SurveyWall.RewardReceived.Fire(new SurveyReward(SurveyPayout.ProfileComplete, "Gold", 5));
        Assert.Equal(before + 5, PlayerData.PremiumCurrency);
        Hosted.SurveyWall.RewardReceived.Fire(new SurveyReward(SurveyPayout.SurveyAbandoned, "Points", 25));
        Assert.Equal(before + 30, PlayerData.PremiumCurrency);
        Assert.DoesNotContain(Hosted.StandIns.SurveyWall.Journal, line => line.Contains(PlayerData.PlayfabCustomId));
    }

    /// <summary>
    /// The limit holds for a second try and across a restart, and ends with the next day. That
    /// day's survey pays 12, hence 5 + 12 = 17.
    /// </summary>
    [Fact]
    public void There_is_one_survey_a_day_and_a_word_when_it_is_done()
    {
        var before = PlayerData.PremiumCurrency;
        Earn(isSurvey: true);
        Earn(isSurvey: true);
        Assert.Equal(before + 5, PlayerData.PremiumCurrency);
        Assert.Equal("free_gold_none", TopPopup!.bodyDisplay!.localizationId);
        Answer("popup_ok");

        StartAgain(isKilled: false);
        Earn(isSurvey: true);
        Answer("popup_ok");
        Clock.Advance(TimeSpan.FromDays(1));
        Earn(isSurvey: true);
        Assert.Equal(before + 17, PlayerData.PremiumCurrency);
    }

    [Fact]
    public void A_survey_paid_later_does_not_interrupt_a_race()
    {
        Open(PaneType.Shop);
        var before = PlayerData.PremiumCurrency;
        GameEngine.Scenes.Register(new Scene("Elsewhere", () => { }));
        // Loading an empty scene takes the player out of the menu. The reward must be credited at
        // once, but without a popup.
        GameEngine.Scenes.Load("Elsewhere");
        Frames(3);
        Hosted.SurveyWall.RewardReceived.Fire(new SurveyReward(SurveyPayout.SurveyComplete, "Gold", 25));
        Assert.Equal(before + 25, PlayerData.PremiumCurrency);
        Assert.Null(TopPopup);
    }

    /// <summary>Goes from the shop to the surveys or to the offers.</summary>
    private static void Earn(bool isSurvey)
    {
        // Opened afresh on each call, so that it works from wherever the last one ended. The
        // second at the end lets the reward and its popup arrive.
        Open(PaneType.Shop);
        Hand.Press(Menu.shopPane!.ShowTapJoyResearchPopup);
        Hand.Press(isSurvey ? Menu.tapJoyResearchWindow!.TapResearchAction : Menu.tapJoyResearchWindow!.TapJoyAction);
        Seconds(1);
    }
}
