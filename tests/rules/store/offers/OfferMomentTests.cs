/*
 * Publishes a subscription configuration, fetches it and lets three frames pass, then loses the
 * first boss race twice at the tutorial's boss step: TakeSubscriptionOfferInTutorial answers true
 * after the first loss and false after the second.
 */
using VortaRun.Services;

namespace VortaRun.Rules.Tests;

public class OfferMomentTests : CareerFixture
{
    [Fact]
    public void However_often_the_first_boss_is_raced_one_race_brings_the_subscription_offer()
    {
        Hosted.StandIns.RemoteConfiguration.Published["subscription_controller"] = "1;1;0;0;0;0;0;1;0";
        Hosted.RemoteConfiguration.FetchAndActivate();
        Frames(3);
        TutorialManager.Instance.ChangeStep(TutorialStep.BossRace);
        foreach (var isFirst in new[] { true, false })
        {
            Lose(Races.GetBossGroup(0).GetCurrentRace());
            Assert.Equal(isFirst, OfferMoments.TakeSubscriptionOfferInTutorial());
        }
    }
}
