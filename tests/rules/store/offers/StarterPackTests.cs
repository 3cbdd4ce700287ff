/*
 * Checks which starter pack of the catalogue fits a player and how packs take turns.
 * GetValidStarterPacks filters by tier, cars, spending and parts; HasNewStarterPackPending tells
 * that a pack is due, and GetNewStarterPack then starts it with its full time. A running pack is
 * normally left to end before the next one comes, even if the player's state has changed
 * meanwhile. Owning the car of the running pack ends it early.
 */
namespace VortaRun.Rules.Tests;

/// <summary>Which starter pack a player is offered, and when another takes its place.</summary>
public class StarterPackTests : OffersFixture
{
    /// <summary>A pack for a player like this one: of tier 1, with a car of it, without purchases or good parts.</summary>
    private static StarterPackData Fitting => new()
    {
        id = "pack",
        tier = 1,
        needsCarFromCurrentTier = true,
        needsCashSpentMoreThanAmount = 1,
        subPartsLimit = -1,
    };

    private static StarterPacks Packs => Offers.StarterPacks;

    /// <summary>
    /// Looked up on each read, so it follows the pack that runs now; the current id must be one the
    /// catalogue knows.
    /// </summary>
    private static StarterPackData Running => Packs.GetStarterPackData(Packs.currentStarterPackId)!;

    /// <summary>
    /// Each row changes Fitting and tells whether the pack still fits. needsCashSpentMoreThanAmount
    /// acts as an upper bound: a player who has spent nothing fits 1 but not 0. Without good parts,
    /// a subPartsLimit of -1 fits and 0 does not, until needsSubPartsInstalled is true. The changes
    /// are delegates because some buy cars, which needs the running game of the test.
    /// </summary>
    public static TheoryData<string, bool, Action<StarterPackData>> Conditions => new()
    {
        { "fits", true, _ => { } },
        { "spent nothing yet", false, pack => pack.needsCashSpent = true },
        { "nothing is not less than nothing", false, pack => pack.needsCashSpentMoreThanAmount = 0 },
        { "for those without a car of the tier", false, pack => pack.needsCarFromCurrentTier = false },
        { "its car is owned", false, pack => pack.carId = FirstCar },
        { "another tier", false, pack => (pack.tier, pack.needsCarFromCurrentTier) = (2, false) },
        { "the marker car opens a higher tier", true, pack => BuyMarkerCar(pack, 4) },
        { "lower tiers stay closed", false, pack => { BuyMarkerCar(pack, 4); pack.tier = 3; } },
        { "unlimited fuel is not sold beside subscriptions", false, pack => pack.hasUnlimitedFuel = true },
        { "few good parts", true, pack => (pack.needsSubPartsInstalled, pack.subPartsLimit) = (true, 0) },
        { "not enough good parts", false, pack => pack.subPartsLimit = 0 },
    };

    [Theory]
    [MemberData(nameof(Conditions))]
    public void A_pack_is_for_players_whom_it_fits(string name, bool isValid, Action<StarterPackData> change)
    {
        // Fitting builds a new pack on each read, so it is read once and that same object is
        // changed and checked.
        var pack = Fitting;
        change(pack);
        Assert.True(isValid == (Packs.GetValidStarterPacks([pack]).Count == 1), name);
    }

    [Fact]
    public void Every_state_of_a_player_has_exactly_one_pack_in_the_catalogue()
    {
        // Each tier is checked without and with its marker car, "71" to "75". A gap in the
        // catalogue or two packs with overlapping conditions fail here.
        for (var tier = 1; tier <= 5; tier++)
        {
            Races.UnlockedTier = tier;
            Assert.Single(Packs.GetValidStarterPacks(Shop.starterPacks));
            BuyCar($"7{tier}");
            Assert.Single(Packs.GetValidStarterPacks(Shop.starterPacks));
        }
    }

    [Fact]
    public void A_pack_whose_car_the_player_has_got_elsewhere_makes_room()
    {
        Races.UnlockedTier = 2;
        Packs.GetNewStarterPack();
        Assert.False(Packs.HasNewStarterPackPending);

        // The running pack contains car "72", so owning it makes a new pack due although time is
        // left. The next one has no car and starts with its full time.
        Garage.AwardCar("72");
        Assert.True(Packs.HasNewStarterPackPending);
        Packs.GetNewStarterPack();
        Assert.Equal(("", false), (Running.carId, Packs.HasNewStarterPackPending));
        Assert.Equal(Running.time, Packs.SecondsUntilCurrentPackEnd);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Each_pack_has_its_own_time_and_those_of_new_tiers_follow_one_after_the_other(bool areBought)
    {
        // The short pack keeps running while three tiers are unlocked, each with a car bought in
        // it.
        Packs.MarkStarterPackStarted("starterpack_1", 100);
        for (var tier = 2; tier <= 4; tier++)
        {
            Races.UnlockTier(tier);
            BuyCar(Garage.GetUnownedCarsInTier(tier)[0]);
        }
        // Two calls use up the prompt counter, which a new tier sets to 2. Even then nothing is
        // pending, as the first pack still has time.
        Packs.DecrementStarterPackCounter();
        Packs.DecrementStarterPackCounter();
        Assert.Equal(("starterpack_1", false), (Packs.currentStarterPackId, Packs.HasNewStarterPackPending));
        Assert.InRange(Packs.SecondsUntilCurrentPackEnd, 90, 100);

        // The waiting packs come in the order of their tiers, not the newest first.
        foreach (var car in new[] { "72", "73", "74" })
        {
            if (areBought)
            {
                StoreManager.PurchaseItem(Packs.currentStarterPackId);
                Frames(10);
            }
            // A bought pack makes room at once, so no time needs to pass; an ignored one has to
            // run out, hence its remaining seconds and one more.
            Reopen(TimeSpan.FromSeconds(areBought ? 0 : Packs.SecondsUntilCurrentPackEnd + 1));
            Assert.True(Packs.HasNewStarterPackPending);
            Packs.GetNewStarterPack();
            Assert.Equal((car, false), (Running.carId, Packs.HasNewStarterPackPending));
            Assert.Equal(Running.time, Packs.SecondsUntilCurrentPackEnd);
        }
        // With the three tiers served, ending the last pack must not bring a fourth.
        Packs.ClearStarterPack();
        Assert.False(Packs.HasNewStarterPackPending);
    }

    [Fact]
    public void A_pack_that_fits_better_after_a_purchase_follows_with_its_own_time()
    {
        Races.UnlockedTier = 2;
        Packs.GetNewStarterPack();
        var first = Packs.currentStarterPackId;
        // Owning a car of tier 2 makes another pack fit better, yet the running one keeps its
        // place until its time is over.
        BuyCar(Garage.GetUnownedCarsInTier(2)[0]);
        Assert.Equal((first, false), (Packs.currentStarterPackId, Packs.HasNewStarterPackPending));

        Reopen(TimeSpan.FromSeconds(Packs.SecondsUntilCurrentPackEnd + 1));
        Assert.True(Packs.HasNewStarterPackPending);
        Packs.GetNewStarterPack();
        Assert.Equal((2, true, Running.time), (Running.tier, Running.needsCarFromCurrentTier, Packs.SecondsUntilCurrentPackEnd));
    }

    [Fact]
    public void A_new_tier_brings_a_pack_soon_and_presents_the_bosss_car()
    {
        Races.UnlockTier(2);
        // The counter starts at 2, and the car presented is that of the tier just left, 1. The
        // restart after the first step shows that both numbers are saved; the second step brings
        // the pack.
        Assert.Equal((2, 1), (Packs.starterPackPromptCounter, Offers.PendingBossCarTier));
        Packs.DecrementStarterPackCounter();
        Reopen();
        Assert.Equal((1, 1), (Packs.starterPackPromptCounter, Offers.PendingBossCarTier));
        Packs.DecrementStarterPackCounter();
        Assert.True(Packs.HasNewStarterPackPending);
        Packs.GetNewStarterPack();
        Assert.Equal(2, Running.tier);
    }

    /// <summary>
    /// Tier 4 buys car "74" and sets the pack to tier 4, without touching UnlockedTier. A row that
    /// wants another tier has to set it after this call.
    /// </summary>
    private static void BuyMarkerCar(StarterPackData pack, int tier)
    {
        BuyCar($"7{tier}");
        pack.tier = tier;
    }
}
