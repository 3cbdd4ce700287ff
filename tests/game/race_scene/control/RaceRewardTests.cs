/*
 * Checks what a race pays and which car a daily race is driven in. The reward tests fill in the
 * race data, make the run current with Race.SetNew, write both results through Finish instead of
 * driving, and then read the reward from Race.current. The daily test loads the map scene as well,
 * to look at the opponent that really drives.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

public sealed class RaceRewardTests : RaceFixture
{
    /// <summary>
    /// Three perfect shifts at 10 and a start at 50 add 80 to the result's own reward. A
    /// subscriber's win brings 1302 instead of 1001, which fits 1301.3 rounded up, while a
    /// subscriber's loss still brings the plain 7.
    /// </summary>
    [Theory]
    [InlineData(true, false, 1001 + (3 * 10) + 50)]
    [InlineData(true, true, 1302 + (3 * 10) + 50)]
    [InlineData(false, true, 7 + (3 * 10) + 50)]
    public void A_street_race_pays_for_the_result_and_for_good_driving(bool hasWon, bool isSubscriber, int cash)
    {
        PlayerData.isSubscriptionActive = isSubscriber;
        var race = RaceAgainst<ZoneRaceData>("11");
        (race.winReward, race.loseReward) = (Reward.WithCash(1001), Reward.WithCash(7));
        (race.idealShiftCashBonus, race.idealStartCashBonus) = (10, 50);
        Race.SetNew(race, CarOf());

        Finish(hasWon);

        Assert.Equal(Reward.WithCash(cash), Race.current!.GetTotalReward());
    }

    [Fact]
    public void A_versus_race_pays_in_its_own_currency_and_doubles_the_stake()
    {
        var race = RaceAgainst<VersusRaceData>("11");
        (race.betValue, race.idealShiftCashBonus, race.winReward) = (160, 10, Reward.WithCurrency(CurrencyType.Versus, 100));
        Race.SetNew(race, CarOf());

        Finish(hasWon: true);

        // The prize of 100, three shifts at 10 and twice the stake of 160 make 450.
        Assert.Equal(Reward.WithCurrency(CurrencyType.Versus, 100 + 30 + 320), Race.current!.GetTotalReward());
    }

    [Fact]
    public void A_body_kits_prize_takes_the_place_of_the_decals_bonus()
    {
        var data = CarManager.Instance.GetCar("11")!;
        data.decals[1].cashBonus = 40;
        data.partGroups = [new CarPartGroupData { id = "kit", winReward = Reward.WithPremium(2) }];
        var car = CarOf();
        car.decalId = "2";
        Race.SetNew(RaceAgainst<InfluenceRaceData>("11"), car);
        Finish(hasWon: true);
        Assert.Equal(Reward.WithCash(40), Race.current!.GetDecalReward());

        // The kit goes on after the first reading, so the reward has to be worked out anew from
        // the car at each call.
        car.partGroupId = "kit";

        Assert.Equal(Reward.WithPremium(2), Race.current.GetDecalReward());
    }

    [Fact]
    public void Each_try_at_a_daily_race_is_driven_in_its_opponents_car_at_full_power()
    {
        var race = RaceAgainst<DailyRaceData>("21");
        race.opponent!.baseEngineMultPercent = 78;
        var time = CarOf("21").GetSimTime();
        // The second round would show a first try that had changed the shared race data, for
        // instance by handing the opponent's 78 percent engine to the player.
        for (var run = 0; run < 2; run++)
        {
            Race.SetNewDailyRace(race);
            Assert.Equal(("21", time), (Race.current!.playerCarParams.id, Race.current.playerCarParams.GetSimTime()));
            Assert.NotSame(race.opponent.carParams, Race.current.playerCarParams);
            GameEngine.Scenes.Load(MapScenes.GetName(race.Tier));
            Seconds(4);
            Assert.True(Control.opponent.carParams!.GetSimTime() > time);
        }
    }

    private static void Finish(bool hasWon)
    {
        // The opponent's time is fixed at 11, so 10 wins and 12 loses.
        Race.current!.playerResult = new Race.Result { timeMillis = hasWon ? 10 : 12, perfectShifts = 3, perfectStart = true };
        Race.current.opponentResult = new Race.Result { timeMillis = 11 };
    }
}
