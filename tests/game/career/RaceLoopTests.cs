/*
 * Follows a race from the press on the map to the menu that shows and pays its result, with
 * forfeits and killed programs on the way. A second tap on a pin, or Go, makes Race.current;
 * FinishRace or loading the menu scene then leads to the settlement, which changes cash, steps and
 * race counts. StartAgain(isKilled: true) stands for the kill, after which the values are compared
 * with those read before. The rule behind the tests is that a result is applied whole and once, or
 * not at all.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

/// <summary>From the map into a race, and back with its result.</summary>
public sealed class RaceLoopTests : CareerScreensFixture
{
    [Fact]
    public void A_selected_race_starts_at_the_second_press_and_its_result_arrives_once()
    {
        var (fuel, cash) = (PlayerData.Fuel, PlayerData.Cash);
        OpenMap();
        TapPin(MapItem.Type.RaceZone);
        var race = Tier(1).zoneRaceGroup.GetCurrentRace();
        // The first tap only selects the race and fills the info bar; nothing is spent yet.
        Assert.Null(Race.current);
        Assert.Equal(FormatHelper.FormatAmount(race.winReward.Cash), Map.raceInfoBar.infoDisplays.cashRewardDisplay.Text);

        TapPin(MapItem.Type.RaceZone);
        Assert.Same(race, Race.current!.raceData);
        Assert.Equal(fuel - 1, PlayerData.Fuel);
        // Fuel is taken and input blocked at the press itself, while the race scene is checked for
        // only 1.2 seconds later.
        Assert.False(MenuControl.InputEnabled);
        Seconds(1.2f);
        Assert.NotNull(RaceLoader.instance);

        // The method is bound to this race but not called, so the amount is worked out after
        // FinishRace, when the results are known.
        var reward = Race.current.GetTotalReward;
        FinishRace();
        var earned = reward().Cash;
        Assert.Equal("Main Results", Stack);
        Assert.Equal(cash + earned, PlayerData.Cash);
        Assert.Equal(1, Races.TotalRacesCompleted);
        Assert.Equal(0.25f, ProfileData.TotalDistance);
        Assert.True(Race.current!.isPlayerBest);

        // Opening the menu again must neither show the results screen nor pay a second time.
        OpenMenu();
        Assert.Equal("Main", Stack);
        Assert.Equal(cash + earned, PlayerData.Cash);
        Assert.Equal(1, Races.TotalRacesCompleted);
    }

    [Theory]
    [InlineData(false, false, "Main RaceMap")]
    [InlineData(true, false, "Main Shop")]
    [InlineData(false, true, "Main RaceMap Versus")]
    public void An_abandoned_race_pays_nothing_however_often_the_menu_opens(bool isToShop, bool isDisconnect, string stack)
    {
        var cash = PlayerData.Cash;
        Go(Tier(1).zoneRaceGroup.GetCurrentRace());
        // The flags go in before FinishRace, because the menu acts on them: forfeited withholds
        // the reward, the other two choose the screen.
        Race.current!.forfeited = true;
        Race.current.quitToShop = isToShop;
        Race.current.quitByDisconnect = isDisconnect;
        FinishRace();
        Assert.Equal(stack, Stack);

        OpenMenu();
        Assert.Equal(cash, PlayerData.Cash);
        Assert.Equal(0, Races.TotalRacesCompleted);
        // A forfeit still counts as a street race, though not in TotalRacesCompleted, and the
        // second opening of the menu does not count it again.
        Assert.Equal(1, Races.TotalStreetRacesCompleted);
    }

    [Fact]
    public void A_program_killed_before_the_result_loses_the_race_only()
    {
        Seconds(3);
        var (cash, fuel) = (PlayerData.Cash, PlayerData.Fuel);
        Go(Tier(1).bossRaceGroup.GetCurrentRace());
        // The race has a result but never gets to the menu, so nothing is settled when the program
        // is killed.
        Race.current!.playerResult = new Race.Result { timeMillis = 1 };

        StartAgain(isKilled: true);

        Assert.Equal("Main", Stack);
        Assert.Equal((cash, 0, 0), (PlayerData.Cash, Races.TotalRacesCompleted, Tier(1).bossRaceGroup.CurrentTotalStep));
        // The kill may come before or after the spent unit of fuel is saved, so both amounts are
        // accepted.
        Assert.InRange(PlayerData.Fuel, fuel - 1, fuel);
    }

    [Fact]
    public void A_program_killed_right_after_the_result_keeps_all_of_it()
    {
        Seconds(3);
        Go(Tier(1).influenceRaceGroup.GetCurrentRace());
        Race.current!.playerResult = new Race.Result { timeMillis = 10000 };
        Race.current.opponentResult = new Race.Result { timeMillis = 11000 };
        GameEngine.Scenes.Load(SceneNames.Menu);
        // Going on frame by frame until isApplied is set puts the kill directly after the
        // settlement, with no spare frames for a later save.
        while (!Race.current!.isApplied)
        {
            Frames(1);
        }
        var (cash, gold, distance) = (PlayerData.Cash, PlayerData.PremiumCurrency, ProfileData.TotalDistance);

        StartAgain(isKilled: true);

        Assert.Equal((cash, gold, distance), (PlayerData.Cash, PlayerData.PremiumCurrency, ProfileData.TotalDistance));
        Assert.Equal((1, 1), (Races.TotalRacesCompleted, Tier(1).influenceRaceGroup.CurrentStep));
    }

    [Fact]
    public void A_program_killed_at_any_moment_has_the_whole_result_or_none()
    {
        var outcomes = new HashSet<int>();
        // The numbers are frames between loading the menu and the kill. They must reach from
        // before the settlement to after it: the check of outcomes at the end fails unless both a
        // lost and a kept result occurred.
        foreach (var frames in new[] { 0, 1, 2, 3, 10, 30, 90, 150 })
        {
            Seconds(3);
            // Read afresh in each round, since the career goes on from where the last round left
            // it.
            var before = Describe();
            var race = Tier(1).influenceRaceGroup.GetCurrentRace();
            Go(race);
            Race.current!.playerResult = new Race.Result { timeMillis = 10000 };
            Race.current.opponentResult = new Race.Result { timeMillis = 11000 };
            var reward = Race.current.GetTotalReward();
            GameEngine.Scenes.Load(SceneNames.Menu);
            Frames(frames);

            StartAgain(isKilled: true);

            var after = Describe();
            var wins = after.Step - before.Step;
            outcomes.Add(wins);
            // wins is 0 or 1 and scales each part alike. With 1, races, cash, gold and step must
            // all have moved; with 0, none. Cash without the step, for example, fails.
            Assert.Equal(
                (before.Races + wins, before.Cash + (wins * reward.Cash), before.Gold + (wins * reward.PremiumCurrency), before.Step + wins), after);
            // Each round spends fuel on its race, so the tank is filled for the next.
            PlayerData.RefillFuel();
        }
        Assert.Equal([0, 1], outcomes.Order());

        static (int Races, int Cash, int Gold, int Step) Describe() =>
            (Races.TotalRacesCompleted, PlayerData.Cash, PlayerData.PremiumCurrency, Tier(1).influenceRaceGroup.CurrentStep);
    }

    [Fact]
    public void A_race_settled_before_the_menu_opens_is_told_there_and_paid_once()
    {
        var bosses = Tier(1).bossRaceGroup;
        Go(bosses.GetCurrentRace());
        var race = Race.current!;
        race.playerResult = new Race.Result { timeMillis = 10000 };
        race.opponentResult = new Race.Result { timeMillis = 11000 };
        var paid = PlayerData.Cash + race.GetTotalReward().Cash;

        RaceSettlement.Apply(race);
        // The career has moved on to step 1, while the race's own bosses still stand at 0, as they
        // did before the race.
        Assert.Equal((1, 0), (bosses.CurrentTotalStep, race.GetBosses().CurrentTotalStep));
        Assert.Equal(paid, PlayerData.Cash);

        // The race is already settled, so the menu only has to tell its result; cash and count
        // must stay as they are.
        FinishRace();
        Assert.Equal("Main Results", Stack);
        Assert.True(Race.current!.isPlayerBest);
        Assert.Equal((paid, 1), (PlayerData.Cash, Races.TotalRacesCompleted));
    }

    [Fact]
    public void The_mechanic_helps_in_every_race_but_a_bosss()
    {
        AdRewards.MechanicRaces = 2;
        Go(Tier(1).bossRaceGroup.GetCurrentRace());
        FinishRace();
        Assert.Equal(2, AdRewards.MechanicRaces);

        Go(Tier(1).zoneRaceGroup.GetCurrentRace());
        // The help is used up when the race starts, not when it ends. The boss race before left
        // the count at 2.
        Assert.Equal(1, AdRewards.MechanicRaces);
        Assert.True(Race.current!.playerCarParams.isBoosted);
    }
}
