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
    public void A_won_race_pays_and_a_stranger_logs_in_first()
    {
        Go(Tier(1).zoneRaceGroup.GetCurrentRace());
        var race = Race.current!;
        SocialMedia.ShareRace(race);
        Seconds(0.5f);
        Assert.True(SocialMedia.FBIsLoggedIn);
        var cash = PlayerData.Cash;
        SocialMedia.ShareRace(race);
        Seconds(0.5f);
        Assert.Equal(cash + 500, PlayerData.Cash);
    }
}
