/*
 * Checks the races of live events, from who may enter to what a win, a finished event and the goal
 * of perfect shifts pay. A test publishes events made by Create, gives Schedule their runs and
 * calls Open, then wins races and claims prizes through Events. A schedule entry names the event,
 * its run, the day of the month on which it starts and its length in days. Sets of races count
 * from 1, but the steps within a set count from 0. The perfect_shifts event has a further goal,
 * which Shifts keeps beside the event's own scores.
 */
namespace VortaRun.Rules.Tests;

/// <summary>What races of live events lead to, and what they pay.</summary>
public class LiveEventRaceTests : LiveEventsFixture
{
    [Fact]
    public void Only_wins_lead_on()
    {
        Publish(Create("rain", sets: 2));
        Schedule("rain|a|04|3");
        Open();
        Lose(Held("rain").GetCurrentRace(2)!);
        Assert.Equal(0, Held("rain").GetMainScore(2));
        WinNext("rain", set: 2);
        // The sets advance apart from each other: the win in set 2 leaves set 1 at 0.
        Assert.Equal((0, 1), (Held("rain").GetMainScore(1), Held("rain").GetMainScore(2)));
        Assert.True(Held("rain").CanClaimReward(2, 0));
        Assert.False(Held("rain").CanClaimReward(2, 1));
    }

    [Theory]
    [InlineData("04 20:00:00", false)]
    [InlineData("05 20:00:00", false)]
    [InlineData("04 20:00:00", true)]
    public void An_event_that_ends_under_its_race_waits_for_the_win(string finish, bool othersWait)
    {
        Publish(Create("rain"), Create("fog"), Create("snow"), Create("parts"));
        // 0.6 days end at 14:24 on the 4th, so both finish times lie after the end.
        Schedule("rain|a|04|0.6");
        Open();
        var race = Held("rain").GetCurrentRace(1)!;
        race.opponent = new Opponent { carParams = new CarParams { id = "11" } };
        // Makes the race the current one before the clock moves, which is what keeps the ended
        // event from being removed.
        Race.SetNew(race, new CarParams { id = "11" });
        GoTo(finish);
        Events.Refresh();
        // A restarted race is still a race of this event and must go on holding it.
        Race.SetRestart();
        if (othersWait)
        {
            // Another run of the same event and three other events now want to start, and none may
            // push out the one being raced.
            Schedule("rain|b|04|5", "fog|a|04|5", "snow|a|04|5", "parts|a|04|5");
            Events.StartAllCurrentEvents();
        }
        Win(race);
        // With no race left to hold the event, its unclaimed prize must do so.
        Race.current = null;
        Events.Refresh();
        Assert.True(Held("rain").CanClaimReward(1, 0));

        // Emptying the list of unclaimed prizes takes away the last reason to keep the run, so the
        // next refresh drops it.
        Held("rain").scores[0].additionalData.Clear();
        Events.Refresh();
        Assert.DoesNotContain("rain:a", Show());
    }

    /// <summary>
    /// Car 11 is owned already and the empty id names no car, so both cases pay 40 gold. Car 52 is
    /// new and comes without gold.
    /// </summary>
    [Theory]
    [InlineData("11", 40)]
    [InlineData("52", 0)]
    [InlineData("", 40)]
    public void All_races_won_pay_a_car_or_gold(string car, int gold)
    {
        Garage.AwardCar("11");
        Publish(Create("rain", races: 2, sets: 2, car, gold: 40));
        Schedule("rain|a|04|3");
        Open();
        var before = PlayerData.PremiumCurrency;
        for (var race = 0; race < 4; race++)
        {
            // Claimed before each of the four wins, so a prize paid too early would show.
            Events.ClaimCompletionReward("rain", "a");
            Assert.Equal(before, PlayerData.PremiumCurrency);
            // Integer division sends races 0 and 1 to set 1, and races 2 and 3 to set 2.
            WinNext("rain", set: 1 + (race / 2));
        }
        RestartGame();
        // The claim comes after a restart to show that the finished races were saved, and it is
        // made twice to show that it pays once.
        Schedule("rain|a|04|3");
        Open();
        Events.ClaimCompletionReward("rain", "a");
        Events.ClaimCompletionReward("rain", "a");
        Assert.Equal(before + gold, PlayerData.PremiumCurrency);
        Assert.Equal(gold == 0, Garage.IsCarOwned("52"));
    }

    [Fact]
    public void An_event_that_operators_shorten_pays_who_has_won_the_rest()
    {
        Publish(Create("rain", races: 3, gold: 40));
        Schedule("rain|a|04|3");
        Open();
        WinNext("rain");
        WinNext("rain");
        // Two of three races are won, so the prize is closed until the event is published again
        // with two.
        Assert.False(Held("rain").CanClaimCompletionReward);

        Publish(Create("rain", races: 2, gold: 40));
        Open();
        var before = PlayerData.PremiumCurrency;
        Events.ClaimCompletionReward("rain", "a");
        Assert.Equal(before + 40, PlayerData.PremiumCurrency);
    }

    /// <summary>
    /// In the first case the prizes drop to nothing and the second race is gone; in the second case
    /// the prizes become 2.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(2, 2)]
    public void Prizes_are_paid_as_they_were_won(int newPrize, int racesLeft)
    {
        Publish(Create("rain", races: 2, gold: 40));
        Schedule("rain|a|04|3");
        Open();
        WinNext("rain");
        WinNext("rain");

        var changed = Create("rain", racesLeft, gold: newPrize);
        changed.raceGroups[0].races[0].eventReward.amount = newPrize;
        Publish(changed);
        RestartGame();
        Schedule("rain|a|04|3");
        Open();
        var (cash, gold) = (PlayerData.Cash, PlayerData.PremiumCurrency);
        Events.ClaimRaceReward("rain", "a", 1, 0);
        Events.ClaimRaceReward("rain", "a", 1, 1);
        Events.ClaimCompletionReward("rain", "a");
        // The 300 cash for both races and the 40 gold are the prizes that stood when the races
        // were won, including that of a race which no longer exists.
        Assert.Equal((cash + 300, gold + 40, false), (PlayerData.Cash, PlayerData.PremiumCurrency, Events.HasAnyRewardsToClaim));
    }

    [Fact]
    public void An_event_can_have_a_single_race()
    {
        Publish(Create("rain", races: 1));
        Schedule("rain|a|04|3");
        Open();
        WinNext("rain");
        Assert.True(Held("rain").CanClaimReward(1, 0));
    }

    [Fact]
    public void Races_refuse_the_wrong_car()
    {
        // One part is at level 4 and the others at 5. The weakest decides, so a demand for 5 is
        // refused and one for 4 is met.
        CarParams car = CarParams.FromDescriptor(new CarDescriptor { id = "11", upgrades = new UpgradeVals(4, 5, 5, 5, 5, 5, 5) });
        (EventRaceData Race, bool IsAllowed)[] cases =
        [
            (new() { reqCarId = "12" }, false),
            (new() { reqCarId = "11", allowedTiers = "1" }, true),
            (new() { allowedTiers = "2" }, false),
            (new() { reqPartsLevel = 5 }, false),
            (new() { reqPartsLevel = 4 }, true),
        ];
        Assert.All(cases, item => Assert.Equal(item.IsAllowed, item.Race.IsCarValid(car)));
    }

    /// <summary>
    /// A value of 2 is enough while the extra socket is unbought. Once it is bought, both sockets
    /// must be filled well enough: 2 and 12 are refused, and 22 passes.
    /// </summary>
    [Theory]
    [InlineData(0, false, false)]
    [InlineData(2, false, true)]
    [InlineData(2, true, false)]
    [InlineData(12, true, false)]
    [InlineData(22, true, true)]
    public void Rare_parts_are_asked_for_in_all_sockets_but_one_that_is_still_for_sale(int fitted, bool isExtraBought, bool isAllowed)
    {
        var car = new CarParams { id = "11" };
        foreach (var group in Garage.GetCar("11")!.upgradeGroupsRaw)
        {
            // Gives each group exactly two sockets, so that the cases do not depend on the car's
            // own data.
            group.sockets = [group.sockets[0], group.sockets[0]];
            car.subPartGroup.SetRawVal(group.type, fitted);
        }
        Garage.AwardCar("11");
        if (isExtraBought)
        {
            // One bought socket, in the engine group, is enough to have the whole car refused.
            Garage.GetPlayerCar("11")!.UnlockExtraSocket(UpgradeType.Engine);
        }
        Assert.Equal(isAllowed, new EventRaceData { reqSubPartRarity = 2 }.IsCarValid(car));
    }

    [Fact]
    public void Perfect_shifts_count_with_the_best_run_of_each_race()
    {
        Publish(CreatePerfectShifts());
        Schedule("perfect_shifts|a|04|3");
        Open();
        Finish(0, perfectShifts: 3);
        Finish(1, perfectShifts: 1);
        // The goal is 6, and 3 + 1 perfect shifts leave 2.
        Assert.Equal(2, Shifts.perfectShiftsLeft);
        Events.ClaimRaceReward("perfect_shifts", "a", 1, 0);
        Events.ClaimRaceReward("perfect_shifts", "a", 1, 1);
        Assert.Equal((true, false), (Shifts.AreAllPerfectShiftRacesWonAtLeastOnce, Shifts.IsPerfectShiftsEventComplete));

        // A worse run of a race takes nothing away, a better one adds the difference.
        Finish(1, perfectShifts: 0);
        // The best run rises from 1 to 3. The difference of 2 brings the rest to 0, where adding
        // the full 3 would count the first shift twice.
        Finish(1, perfectShifts: 3);
        var cash = PlayerData.Cash;
        Events.ClaimRaceReward("perfect_shifts", "a", 1, 1);
        // The race was won again, but its prize was claimed before and does not come back.
        Assert.Equal((cash, false), (PlayerData.Cash, Held("perfect_shifts").CanClaimReward(1, 1)));
        // The main score stays at 2, one for each race, though four wins were reported.
        Assert.Equal((0, 3, 2), (Shifts.perfectShiftsLeft, Shifts.GetPerfectShiftsInRacesInStep(1), Held("perfect_shifts").GetMainScore(1)));

        RestartGame();
        Schedule("perfect_shifts|a|04|3");
        Open();
        var (gold, chips) = (PlayerData.PremiumCurrency, PlayerData.VersusCurrency);
        Shifts.ClaimPerfectShiftsReward();
        Shifts.ClaimPerfectShiftsReward();
        Assert.Equal((gold + 25, chips + 70), (PlayerData.PremiumCurrency, PlayerData.VersusCurrency));
        Assert.Equal(2, PlayerData.GetItemQuantity("bp_1"));

        RestartGame();
        // The claim must be remembered by the saved game, not just by the running one.
        Shifts.ClaimPerfectShiftsReward();
        Assert.Equal(gold + 25, PlayerData.PremiumCurrency);
    }

    [Fact]
    public void Perfect_shifts_pay_their_goal_though_a_race_has_no_prize()
    {
        var holder = CreatePerfectShifts();
        holder.raceGroups[0].races[0].eventReward = new GameEventReward();
        Publish(holder);
        Schedule("perfect_shifts|a|04|3");
        Open();
        Finish(0, perfectShifts: 6);
        // Six shifts meet the goal, but the second race is not won yet, and both are needed.
        Assert.False(Shifts.CanClaimPerfectShiftsReward);
        Finish(1, perfectShifts: 0);
        Events.ClaimRaceReward("perfect_shifts", "a", 1, 1);
        // The first race has nothing to claim, so its missing claim must not block the goal.
        Assert.True(Shifts.CanClaimPerfectShiftsReward);
    }

    [Fact]
    public void A_new_run_of_perfect_shifts_starts_from_nothing()
    {
        Publish(CreatePerfectShifts());
        Schedule("perfect_shifts|a|04|3");
        Open();
        Finish(0, perfectShifts: 3);
        // An unclaimed prize would keep run a alive, so it is claimed before run b can take over.
        Events.ClaimRaceReward("perfect_shifts", "a", 1, 0);
        Schedule("perfect_shifts|b|03|3");
        Events.StartAllCurrentEvents();
        // The 3 shifts of run a are gone: 6 are needed again, and -1 marks a race without a
        // finished run.
        Assert.Equal((6, -1, "perfect_shifts:b:Ongoing:0"), (Shifts.perfectShiftsLeft, Shifts.GetPerfectShiftsInRacesInStep(0), Show()));
    }

    /// <summary>
    /// Reports a win straight to Events, without a race being run; step is the index within set 1.
    /// </summary>
    private static void Finish(int step, int perfectShifts) =>
        Events.RaceFinished(Held("perfect_shifts").GetRaceGroup(1)!.races[step], hasWon: true, perfectShifts);

    private static GameEventHolder CreatePerfectShifts()
    {
        var holder = Create("perfect_shifts", races: 2);
        // With two races, the tests can reach 6 by different splits, such as 3 + 3 or 6 + 0.
        holder.perfectShiftsNeeded = 6;
        holder.eventCompletedRewards =
        [
            new() { type = GameEventRewardType.CurrencyPremium, amount = 25 },
            new() { type = GameEventRewardType.Blueprint, id = "1", amount = 2 },
            new() { type = GameEventRewardType.CurrencyVersus, amount = 70 },
        ];
        return holder;
    }
}
