/*
 * Covers the two kinds of promoted car that Offers.PromotedCars keeps: a normal one for each tier,
 * sold for cash at a discount, and a special one for gold that comes after wins and can pay a cash
 * bonus. Tests buy, ignore or award a car, let time pass or change the content, and then ask for
 * the promoted car again. A car that is owned or no longer for sale must have been replaced by
 * then.
 */
namespace VortaRun.Rules.Tests;

/// <summary>The cars at a special price.</summary>
public class PromotedCarTests : OffersFixture
{
    [Fact]
    public void Buying_the_promoted_car_brings_another_until_all_had_their_turn()
    {
        // Counted before the first purchase, since owned cars are left out. Add fails on a car
        // promoted twice, and the loop ends when the tier has no car left and the answer is null.
        var forSale = Garage.GetCars(car => car.tier == 2 && car.price.HasCashPrice(), excludeOwned: true, tier: 2);
        HashSet<string> promoted = [];
        while (Offers.PromotedCars.GetNormalPromoCar(2) is { } car)
        {
            Assert.True(promoted.Add(car));
            BuyCar(car);
        }
        Assert.Equal(forSale.Length, promoted.Count);
    }

    [Fact]
    public void Each_day_promotes_another_car_of_each_tier()
    {
        var first = Offers.PromotedCars.GetNormalPromoCar(1);
        // The day has to turn between 11 and 13 hours after the start, so this test depends on the
        // time at which the fixture's clock begins.
        Reopen(TimeSpan.FromHours(11));
        Assert.Equal(first, Offers.PromotedCars.GetNormalPromoCar(1));
        Reopen(TimeSpan.FromHours(2));
        Assert.NotEqual(first, Offers.PromotedCars.GetNormalPromoCar(1));
    }

    /// <summary>
    /// A car two tiers below the player gets 0.33 and one five below gets 0.75. At the same tier or
    /// above it the discount stays at 0.15.
    /// </summary>
    [Theory]
    [InlineData(3, 5, 0.33f)]
    [InlineData(5, 5, 0.15f)]
    [InlineData(4, 3, 0.15f)]
    [InlineData(1, 6, 0.75f)]
    public void The_discount_grows_with_the_distance_to_the_players_tier(int carTier, int playerTier, float discount) =>
        Assert.Equal(discount, Offers.PromotedCars.GetNormalPromoDiscount(carTier, playerTier));

    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, 2)]
    [InlineData(6, 5)]
    public void The_dealer_announces_a_car_of_the_best_open_tier_but_never_of_the_present_one(int unlocked, int promoted)
    {
        Races.UnlockedTier = unlocked;
        // The announced car is that of one tier below the unlocked one: 3 gives tier 2 and 6 gives
        // tier 5. With only tier 1 open both sides ask for tier 0 and must agree.
        Assert.Equal(Offers.PromotedCars.GetNormalPromoCar(promoted), Offers.PromotedCars.GetBestNormalPromoCar());
    }

    [Theory]
    [InlineData(true, 37500)]
    [InlineData(false, 0)]
    public void Seven_wins_bring_a_car_for_gold_whose_bonus_is_for_buying_it_on_the_spot(bool isViewing, int bonus)
    {
        for (var win = 1; win <= 7; win++)
        {
            // Checked before each race, so six wins are still too few and the seventh decides.
            // Showing the car uses the right up again.
            Assert.False(Offers.PromotedCars.IsEligibleForSpecialPromo());
            Finish(Races.GetTierData(1).influenceRaceGroup.GetCurrentRace(), hasWon: true);
        }
        Assert.True(Offers.PromotedCars.IsEligibleForSpecialPromo());
        Offers.PromotedCars.ShownSpecialPromoCar();
        Assert.False(Offers.PromotedCars.IsEligibleForSpecialPromo());

        // Set after ShownSpecialPromoCar, so that this value is the one in force at the purchase.
        // The car costs gold, which leaves the bonus as the only change in cash.
        Offers.PromotedCars.IsViewingSpecialPromo = isViewing;
        var (car, cash) = (Offers.PromotedCars.GetCurrentSpecialPromoCar()!, PlayerData.Cash);
        BuyCar(car);
        Assert.Equal(bonus, PlayerData.Cash - cash);
        Assert.NotEqual(car, Offers.PromotedCars.GetCurrentSpecialPromoCar());
    }

    [Fact]
    public void In_the_last_tier_a_car_of_the_first_brings_the_cash_of_the_first()
    {
        Races.UnlockedTier = 5;
        // Chosen again because the tier was changed after the start. The car is of tier 1 and pays
        // 37,500 as it does for a beginner, so the bonus goes by the car and not by the player's
        // tier.
        Offers.PromotedCars.ChooseSpecialPromotions();
        Offers.PromotedCars.ShownSpecialPromoCar();
        var (car, cash) = (Garage.GetCar(Offers.PromotedCars.GetCurrentSpecialPromoCar())!, PlayerData.Cash);
        BuyCar(car.id);
        Assert.Equal((1, 37_500), (car.tier, PlayerData.Cash - cash));
    }

    /// <summary>
    /// Both ways replace the car at once, without a restart.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_car_that_was_ignored_or_came_in_a_pack_makes_room_for_the_next(bool isInPack)
    {
        var car = Offers.PromotedCars.GetCurrentSpecialPromoCar()!;
        if (isInPack)
        {
            Garage.AwardCar(car);
        }
        else
        {
            Offers.PromotedCars.SpecialCarIgnored(Garage.GetCar(car)!);
        }
        Assert.NotEqual(car, Offers.PromotedCars.GetCurrentSpecialPromoCar());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_car_that_the_operators_have_taken_off_sale_or_given_another_price_is_offered_no_more(bool isForSale)
    {
        var (cheaper, special) = (Offers.PromotedCars.GetNormalPromoCar(1), Offers.PromotedCars.GetCurrentSpecialPromoCar());
        RestartWithContent(content =>
        {
            // The two cars swap prices in both cases, so the cash car costs gold and the other way
            // round. With isForSale true that alone must end both promotions.
            var (cash, gold) = (Array.Find(content.cars, car => car.id == cheaper)!, Array.Find(content.cars, car => car.id == special)!);
            (cash.buyable, gold.buyable) = (isForSale, isForSale);
            (cash.price, gold.price) = (gold.price, cash.price);
        });
        StartManagers();
        Assert.NotEqual(cheaper, Offers.PromotedCars.GetNormalPromoCar(1));
        Assert.NotEqual(special, Offers.PromotedCars.GetCurrentSpecialPromoCar());
    }
}
