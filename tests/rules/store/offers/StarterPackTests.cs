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
        var pack = Fitting;
        change(pack);
        Assert.True(isValid == (Offers.StarterPacks.GetValidStarterPacks([pack]).Count == 1), name);
    }

    [Fact]
    public void Every_state_of_a_player_has_exactly_one_pack_in_the_catalogue()
    {
        for (var tier = 1; tier <= 5; tier++)
        {
            Races.UnlockedTier = tier;
            Assert.Single(Offers.StarterPacks.GetValidStarterPacks(Shop.starterPacks));
            BuyCar($"7{tier}");
            Assert.Single(Offers.StarterPacks.GetValidStarterPacks(Shop.starterPacks));
        }
    }

    [Fact]
    public void A_pack_that_fits_better_after_a_purchase_waits_until_the_player_hears_of_it()
    {
        Races.UnlockedTier = 2;
        Offers.StarterPacks.GetNewStarterPack(refreshTime: true, bypassNew: false);
        var first = Offers.StarterPacks.currentStarterPackId;
        Offers.StarterPacks.SecondsUntilCurrentPackEnd = 500;

        BuyCar("72");
        Assert.Equal((first, true), (Offers.StarterPacks.currentStarterPackId, Offers.StarterPacks.HasNewStarterPackPending));
        Offers.StarterPacks.MarkNewStarterPackShown();
        Assert.NotEqual(first, Offers.StarterPacks.currentStarterPackId);
        Assert.Equal((500, false), (Offers.StarterPacks.SecondsUntilCurrentPackEnd, Offers.StarterPacks.HasNewStarterPackPending));

        // The same pack again, with all its time.
        Offers.StarterPacks.GetNewStarterPack(refreshTime: false, bypassNew: true);
        Assert.Equal(Offers.StarterPacks.GetStarterPackData(Offers.StarterPacks.currentStarterPackId)!.time, Offers.StarterPacks.SecondsUntilCurrentPackEnd);
    }

    [Fact]
    public void A_promised_car_is_for_sale_for_its_time_and_that_of_the_next_tier_follows()
    {
        var packs = Offers.StarterPacks;
        Races.UnlockedTier = 2;
        packs.MarkStarterPackStarted("starterpack_7", 100);
        BuyCar(Garage.GetUnownedCarsInTier(2)[0]);
        Races.UnlockTier(3);
        BuyCar(Garage.GetUnownedCarsInTier(3)[0]);
        Assert.Equal(("starterpack_7", false), (packs.currentStarterPackId, packs.HasNewStarterPackPending));
        Assert.InRange(packs.SecondsUntilCurrentPackEnd, 90, 100);

        Clock.Advance(TimeSpan.FromSeconds(101));
        packs.GetNewStarterPack(refreshTime: false, bypassNew: true);
        Assert.Equal("73", packs.GetStarterPackData(packs.currentStarterPackId)!.carId);
    }

    [Fact]
    public void A_new_tier_replaces_the_pack_and_presents_the_bosss_car()
    {
        Offers.StarterPacks.MarkStarterPackStarted("starterpack_1", 100);
        Races.UnlockTier(2);
        Assert.Equal(2, Offers.StarterPacks.GetStarterPackData(Offers.StarterPacks.currentStarterPackId)!.tier);
        Assert.Equal((2, 1), (Offers.StarterPacks.starterPackPromptCounter, Offers.PendingBossCarTier));
        Offers.StarterPacks.DecrementStarterPackCounter();
        Reopen();
        Assert.Equal((1, 1), (Offers.StarterPacks.starterPackPromptCounter, Offers.PendingBossCarTier));
    }

    private static void BuyMarkerCar(StarterPackData pack, int tier)
    {
        BuyCar($"7{tier}");
        pack.tier = tier;
    }
}
