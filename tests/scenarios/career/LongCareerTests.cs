/*
 * Plays a random but repeatable career and checks after each round that the wallet and the race
 * count match a tally kept by the test. A round runs a race, shops and lets time pass; now and
 * then the clock is turned back or the game is closed and reopened. The fields cash and races are
 * that tally, so whatever earns, spends or races here must update them in the same step. At the
 * end, ten days away must leave no delivery open.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Scenarios.Tests;

/// <summary>A player's first weeks: races, purchases and deliveries, with the game closed at any moment.</summary>
public class LongCareerTests : CareerFixture
{
    private const int RaceCount = 500;

    /// <summary>
    /// The fixed seed makes the career the same in each run. One more or one fewer draw, or another
    /// order of draws, shifts all later ones and may change the final counts of cars and tiers.
    /// </summary>
    private readonly Random chance = new(7);

    /// <summary>What the wallet must hold, counted apart from it.</summary>
    private long cash;

    private int races;

    [Fact]
    public void Five_hundred_races_lose_nothing()
    {
        // Read before the first car is bought, because BuyCar itself takes no money; GoShopping
        // pays separately through TryPay.
        cash = PlayerData.Cash;
        Garage.BuyCar("11", skipDelivery: true, colorId: 0, setAsUsedIfSkipped: true);
        while (races < RaceCount)
        {
            RunRace();
            GoShopping();
            LetTimePass();
            // Turns the clock back 20 hours at 50, 150, 250, 350 and 450 races; neither money nor
            // races may change through it.
            if (races % 100 == 50)
            {
                Clock.SetUtc(Clock.UtcNow.AddHours(-20));
            }

            Assert.Equal((cash, races), (PlayerData.Cash, Races.TotalRacesCompleted));
            Assert.True(PlayerData.Cash >= 0 && PlayerData.Fuel >= 0);
            if (chance.Next(8) == 0)
            {
                CloseAndReopen();
            }
        }

        // These two results belong to this seed and to the order of the draws above.
        Assert.Equal(10, Garage.GetPlayerCarCount());
        Assert.Equal(6, Races.UnlockedTier);
        Assert.DoesNotContain(LogLines, line => line.Text.Contains("_bad") || line.Text.Contains("Exception"));

        StayAway(TimeSpan.FromDays(10));
        Frames(1);
        Assert.False(Garage.Deliveries.AnyDeliveriesActive());
        // With all deliveries over, the upgrades a car uses must equal the levels it owns.
        Assert.All(Garage.GetPlayerCars(), car => Assert.Equal(GetOwnedLevels(car), car.GetUsedUpgrades()));
    }

    private static UpgradeVals GetOwnedLevels(PlayerCar car) => new([.. CarData.possibleUpgradeTypes.Select(car.GetUpgradeLevel)]);

    private void RunRace()
    {
        var tier = Races.GetTierData(chance.Next(Races.ClampedUnlockedTier) + 1);
        RaceGroup[] groups = [tier.influenceRaceGroup, tier.zoneRaceGroup, tier.bossRaceGroup, tier.modifiedGroup, tier.limitedRaceGroup, Races.GetDailyRaceGroup()];
        // At least one group must be open: with none, Next(0) gives 0 and the index below throws.
        var open = Array.FindAll(groups, group => group.CanRace());
        var race = open[chance.Next(open.Length)].CurrentRace;
        // Without enough fuel the round only refills the tank. Nothing is added to races, which is
        // why the main loop counts races and not rounds.
        if (!PlayerData.TrySpendingFuel(race, refresh: false))
        {
            PlayerData.RefillFuel();
            return;
        }

        // Three races in four are won, as Next(4) gives 0 to 3.
        var hasWon = chance.Next(4) > 0;
        Races.RaceFinished(race, hasWon, doesRaceCount: true);
        races++;
        var reward = new Reward(hasWon ? 900 : 90, 1, 0, 40);
        PlayerData.AddReward(reward, isIap: false, refresh: true);
        cash += reward.Cash;
        while (PlayerData.IsLevelPending())
        {
            PlayerData.AwardLevel();
        }
    }

    private void GoShopping()
    {
        var car = Garage.GetCars(car => true, excludeOwned: true, tier: 1).FirstOrDefault();
        // The car is null once all cars of tier 1 are owned; the payment is tried only after that
        // check.
        if (car != null && TryPay(car.price.Cash))
        {
            Garage.BuyCar(car.id, skipDelivery: car.deliveryTime == 0, colorId: 1, setAsUsedIfSkipped: true);
        }

        var owned = Garage.CurrentPlayerCar!;
        // Next(7) gives 0 to 6, so the list must hold at least seven types.
        var type = CarData.possibleUpgradeTypes[chance.Next(7)];
        var level = owned.GetMaxAvailableUpgradeStage(type);
        // The level is compared first, so that nothing is paid when no better stage is available.
        if (level > owned.GetUpgradeLevel(type) && TryPay(owned.Data.GetUpgrade(type, level).price.Cash))
        {
            owned.SetOwnedUpgradeStage(type, level, forceNoDelivery: false);
            Garage.Deliveries.RefreshPendingUpgradeDeliveries();
        }
    }

    private bool TryPay(int price)
    {
        var isPaid = PlayerData.TrySpendingCurrency(CurrencyType.Cash, price);
        // The tally falls only if the wallet accepted the payment, otherwise the two would drift
        // apart.
        cash -= isPaid ? price : 0;
        return isPaid;
    }

    private void LetTimePass()
    {
        Frames(chance.Next(60));
        if (chance.Next(5) == 0)
        {
            StayAway(TimeSpan.FromMinutes(chance.Next(600)));
            Frames(1);
        }
    }

    /// <summary>Ends the game as the player does, or lets the system end it after it was minimised.</summary>
    private void CloseAndReopen()
    {
        // Waits until no delivery is within three seconds of its end, since one arriving during
        // the restart would change the state compared below.
        while (IsSomethingArriving())
        {
            Seconds(1);
        }

        var before = DescribeState();
        if (chance.Next(2) == 0)
        {
            RestartGame();
        }
        else
        {
            GameEngine.Pause();
            RestartGameAfterKill();
        }

        Assert.Equal(before, DescribeState());
    }

    /// <summary>What arrives during the start would make an honest difference.</summary>
    private static bool IsSomethingArriving() => Garage.GetPlayerCars().Any(car =>
        car.HasAnyNewUpgrades
        || (car.WasDeliveryStarted && car.DeliverySeconds < 3)
        || car.GetPendingDeliveries().Any(delivery => delivery.time < 3));

    /// <summary>
    /// Puts the lasting state into one text, so a single comparison covers it all and a failure
    /// shows the differing line. Order counts too: cars and achievements must come back in the same
    /// sequence.
    /// </summary>
    private static string DescribeState() => string.Join('\n',
    [
        $"{PlayerData.Cash} {PlayerData.PremiumCurrency} {PlayerData.Level} {PlayerData.Xp}",
        PlayerData.inventory.ToJson(),
        Garage.CurrentPlayerCarId,
        .. Garage.GetPlayerCars().Select(car => car.GetSaveString()),
        Races.GetSaveString(),
        $"{Races.TotalRacesCompleted} {Races.TotalStreetRacesCompleted} {Races.TotalModifiedRacesCompleted}",
        .. AchievementManager.Instance.achievements.Values.Select(achievement => achievement.GetSaveString()),
        GameEngine.Preferences.GetText("Daily"),
    ]);
}
