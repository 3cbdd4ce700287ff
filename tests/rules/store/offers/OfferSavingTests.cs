/*
 * Checks how offers are written to the saved game and read back. PromotionManager keeps two blocks
 * of text: PrefsKey holds promoted cars, boss cars, fuel and starter packs, and OtherPrefsKey
 * holds the timed offers as JSON. Most tests start offers, change a block or the clock, reopen the
 * game and look at what the managers made of it. Describe puts the state into one string, so that
 * two moments can be compared whole.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

/// <summary>What is on offer belongs to the saved game: it survives a restart and goes with the game.</summary>
public class OfferSavingTests : OffersFixture
{
    protected override TimeSpan ReadingTime => TimeSpan.Zero;

    private const string Pack = "starterpack_4";

    private static SaveManager Store => SaveManager.Instance;

    [Fact]
    public void Everything_on_offer_survives_a_restart()
    {
        StartSomeOffers();
        var before = Describe();
        // The hour away comes off each timer, so 48, 24 and 12 hours become 47, 23 and 11: time
        // runs on while the game is closed.
        Reopen(TimeSpan.FromHours(1));
        Assert.Equal(before, Describe());
        AssertHoursLeft(47, Offers.StarterPacks.SecondsUntilCurrentPackEnd);
        AssertHoursLeft(23, Offers.OneTimeOffers.GetActivatedOneTimeOffers().Single().GetSecondsUntilEnd());
        AssertHoursLeft(11, Offers.LootboxOffer.activeSpecialLootboxOffer!.GetSecondsUntilEnd());
    }

    [Fact]
    public void The_cars_of_several_bosses_wait_for_their_turn()
    {
        // Unlocking tiers 2 and 3 queues the boss cars of tiers 1 and 2. The lowest is given first
        // and stays until it is marked as shown.
        Offers.MarkTierUnlocked(2);
        Offers.MarkTierUnlocked(3);
        Reopen();
        Assert.Equal(1, Offers.PendingBossCarTier);
        Offers.MarkBossCarShown(1);
        Assert.Equal(2, Offers.PendingBossCarTier);
    }

    [Fact]
    public void Offers_of_another_year_last_no_longer_than_others()
    {
        // The offers start with the clock five years ahead and are loaded with it set back,
        // between Restart and StartManagers. Kept as saved, their ends would lie five years away;
        // the full 48 and 24 hours show that the time left is cut to the length of the offer.
        var today = Clock.UtcNow;
        Clock.SetUtc(today.AddYears(5));
        StartSomeOffers();
        Restart();
        Clock.SetUtc(today);
        StartManagers();
        AssertHoursLeft(48, Offers.StarterPacks.SecondsUntilCurrentPackEnd);
        AssertHoursLeft(24, Offers.OneTimeOffers.GetActivatedOneTimeOffers().Single().GetSecondsUntilEnd());
    }

    [Fact]
    public void Another_saved_game_brings_its_own_offers_and_nothing_of_the_old_one_stays()
    {
        // ForceSave puts the present state into the preferences before the text is taken, so that
        // the text and the Describe that follows belong to the same state.
        Store.ForceSave();
        var newGame = GameEngine.Preferences.GetText(SaveManager.PrefsKey);
        var fresh = Describe();
        StartSomeOffers();
        Store.ForceSave();
        var oldGame = GameEngine.Preferences.GetText(SaveManager.PrefsKey);
        var rich = Describe();
        Assert.NotEqual(fresh, rich);

        Replace(newGame);
        Assert.Equal(fresh, Describe());
        // Saving after the change of game shows what is still in memory: only truck 5 is in the
        // list, so truck 2 of the old game has not leaked into the new one.
        Offers.Save();
        Trucks.SetPlayerBoughtMonster(5);
        Assert.Equal("False;False;False;False;True;", Store.GetString(MonsterOffersManager.saveKey));

        Replace(oldGame);
        Assert.Equal(rich, Describe());

        // A game from before there were offers.
        Replace("""{"version":"1"}""");
        Assert.Equal(("", -1, false, false), (Offers.StarterPacks.currentStarterPackId, Offers.StarterPacks.starterPackPromptCounter, Offers.FreeFuelRefillUsed, Trucks.IsAnyMonsterBought()));
        // Promoted cars are no part of the empty state: they are picked on loading, so tiers 1 to
        // 5 have one even though this save names none.
        Assert.All(Enumerable.Range(1, 5), tier => Assert.NotNull(Offers.PromotedCars.GetNormalPromoCar(tier)));
        Assert.Empty(Offers.OneTimeOffers.GetActivatedOneTimeOffers());
    }

    /// <summary>
    /// The three cases are JSON that breaks off, an array in place of an object, and an object
    /// without its other fields. Only the block under OtherPrefsKey is lost: the starter pack is in
    /// the other block and stays, and a new timed offer can be started and saved afterwards.
    /// </summary>
    [Theory]
    [InlineData("{")]
    [InlineData("[]")]
    [InlineData("""{"usedOneTimeOfferIds":["blueprint_pack_1"]}""")]
    public void Damaged_timed_offers_are_logged_and_start_empty(string damaged)
    {
        StartSomeOffers();
        Store.SetString(PromotionManager.OtherPrefsKey, damaged);
        Reopen();
        Assert.True(HasLogged(LogLevel.Error, PromotionManager.OtherPrefsKey));
        Assert.Empty(Offers.OneTimeOffers.GetActivatedOneTimeOffers());
        Assert.Null(Offers.LootboxOffer.activeSpecialLootboxOffer);
        Assert.Equal(Pack, Offers.StarterPacks.currentStarterPackId);
        Offers.OneTimeOffers.StartOneTimeOffer("blueprint_pack_1");
        Assert.Contains("blueprint_pack_1", Store.GetString(PromotionManager.OtherPrefsKey));
    }

    [Fact]
    public void Blocks_keep_their_written_form()
    {
        Offers.StarterPacks.MarkStarterPackStarted(Pack, 60);
        Offers.OneTimeOffers.DebugStartOneTimeOffer("blueprint_pack_1", 60);
        Offers.Save();
        var fields = Store.GetString(PromotionManager.PrefsKey)!.Split('|');
        // Names and values alternate between the bars, so even places are names and the value of a
        // name is one place further: "main" is at 2 and its five entries at 3, "starterpacks" is
        // at 12 and its value at 13.
        Assert.Equal(["version", "main", "date", "special", "boss", "freefuel", "starterpacks"], fields.Where((_, i) => i % 2 == 0));
        Assert.Equal(5, fields[3].Split(';').Length);
        // The parts are the prompt counter, the running pack, a pack to follow, the end in ticks
        // of local time, and a last number. No pack follows here, which leaves two dots side by
        // side.
        Assert.Equal($"-1.{Pack}..{GameEngine.Clock.LocalNow.AddMinutes(1).Ticks}.0", fields[13]);
        // A started offer is listed both as used and as active. In the date format the slashes and
        // colons are escaped, because .NET would otherwise put in the separators of the current
        // culture.
        Assert.Equal(
            """{"usedOneTimeOfferIds":["blueprint_pack_1"],"activeOneTimeOffers":[{"id":"blueprint_pack_1","sessionInitiated":1,"""
            + $"\"gameplayInitiated\":0,\"endTime\":\"{GameEngine.Clock.LocalNow.AddMinutes(1):MM\\/dd\\/yyyy HH\\:mm\\:ss}\"}}],\"activeSpecialLootboxOffer\":null}}",
            Store.GetString(PromotionManager.OtherPrefsKey));
    }

    [Fact]
    public void A_car_that_cannot_be_sold_any_more_is_not_promoted_after_a_restart()
    {
        var (owned, kept) = (Offers.PromotedCars.GetNormalPromoCar(1)!, Offers.PromotedCars.GetNormalPromoCar(3));
        // Taken before the purchase, so writing it back promotes the bought car of tier 1 again.
        // Tier 2 gets an id that no car has, and tier 3 stays untouched to show that a good entry
        // is kept.
        var block = Store.GetString(PromotionManager.PrefsKey)!;
        BuyCar(owned);
        Store.SetString(PromotionManager.PrefsKey, block.Replace(Offers.PromotedCars.GetNormalPromoCar(2)!, "no-such-car"));
        Reopen();
        Assert.NotEqual(owned, Offers.PromotedCars.GetNormalPromoCar(1));
        Assert.NotNull(Garage.GetCar(Offers.PromotedCars.GetNormalPromoCar(2)));
        Assert.Equal(kept, Offers.PromotedCars.GetNormalPromoCar(3));
    }

    [Fact]
    public void A_starter_pack_that_left_the_catalogue_makes_room_for_another()
    {
        Offers.StarterPacks.MarkStarterPackStarted(Pack, 60);
        // The saved pack now has an id the catalogue does not know; it must not count as running,
        // or no other pack could start.
        Store.SetString(PromotionManager.PrefsKey, Store.GetString(PromotionManager.PrefsKey)!.Replace(Pack, "gone"));
        Reopen();
        Offers.StarterPacks.GetNewStarterPack();
        Assert.True(Offers.StarterPacks.HasStarterPackActive);
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(0)]
    public void Of_two_packs_that_an_older_version_has_saved_the_second_follows_with_its_own_time(int counter)
    {
        Offers.StarterPacks.MarkStarterPackStarted(Pack, 60);
        // Fills the empty third part, so "-1.starterpack_4..” becomes
        // "-1.starterpack_4.starterpack_7." before the end time. The second pack waits while the
        // 60 seconds run, is pending after two minutes, and then gets its own 48 hours.
        Store.SetString(PromotionManager.PrefsKey, Store.GetString(PromotionManager.PrefsKey)!.Replace($"-1.{Pack}..", $"{counter}.{Pack}.starterpack_7."));
        Reopen();
        Assert.False(Offers.StarterPacks.HasNewStarterPackPending);
        Reopen(TimeSpan.FromMinutes(2));
        Assert.True(Offers.StarterPacks.HasNewStarterPackPending);
        Offers.StarterPacks.GetNewStarterPack();
        Assert.Equal("starterpack_7", Offers.StarterPacks.currentStarterPackId);
        AssertHoursLeft(48, Offers.StarterPacks.SecondsUntilCurrentPackEnd);
    }

    [Fact]
    public void What_ended_or_left_the_catalogue_is_dropped_at_the_start()
    {
        StartSomeOffers();
        var block = Store.GetString(PromotionManager.OtherPrefsKey)!;
        // The closing quote keeps longer ids with the same beginning out of the replacement. After
        // 13 hours the 12-hour box is over, but the 24-hour offer would still run, so it goes only
        // because its id is unknown. The id itself stays in the saved text.
        Store.SetString(PromotionManager.OtherPrefsKey, block.Replace("blueprint_pack_1\"", "gone\""));
        Reopen(TimeSpan.FromHours(13));
        Assert.Empty(Offers.OneTimeOffers.GetActivatedOneTimeOffers());
        Assert.Null(Offers.LootboxOffer.activeSpecialLootboxOffer);
        Assert.Contains("\"activeSpecialLootboxOffer\":null", Store.GetString(PromotionManager.OtherPrefsKey));
        Assert.Contains("gone", Store.GetString(PromotionManager.OtherPrefsKey));
    }

    /// <summary>
    /// Sets a value other than the fresh one for each kind of offer. The lengths of 48, 24 and 12
    /// hours differ, so that mixed-up end times would show.
    /// </summary>
    private static void StartSomeOffers()
    {
        Offers.MarkTierUnlocked(3);
        Offers.StarterPacks.MarkStarterPackStarted(Pack, 48 * 3600);
        Offers.OneTimeOffers.DebugStartOneTimeOffer("blueprint_pack_1", 24 * 3600);
        Offers.LootboxOffer.StartSpecialLootboxOffer(Array.Find(Shop.specialLootboxOffers, offer => offer.durationHours == 12)!);
        Offers.MarkFreeFuelUsed();
        Trucks.SetPlayerBoughtMonster(2);
    }

    /// <summary>
    /// Allows up to two seconds less than the full hours, but no second more.
    /// </summary>
    private static void AssertHoursLeft(int hours, int seconds) => Assert.InRange(seconds, (hours * 3600) - 2, hours * 3600);

    private static void Replace(string savedGame)
    {
        // The text has to be loaded first; the reload then makes the running game take its state
        // from it.
        Assert.True(Store.ForceLoadFromString(savedGame));
        Global.ForceReload(loadFromManager: false);
    }

    /// <summary>
    /// Asks for no remaining seconds, so the text stays equal across a restart that took an hour.
    /// IsMonsterBought is asked with 0 to 4, whereas SetPlayerBoughtMonster counts trucks from 1.
    /// </summary>
    private static string Describe() => string.Join(
        ' ',
        string.Join(',', Enumerable.Range(1, 5).Select(Offers.PromotedCars.GetNormalPromoCar)),
        Offers.PromotedCars.GetCurrentSpecialPromoCar(),
        Offers.PendingBossCarTier,
        Offers.FreeFuelRefillUsed,
        Offers.StarterPacks.starterPackPromptCounter,
        Offers.StarterPacks.currentStarterPackId,
        string.Join(',', Offers.OneTimeOffers.GetActivatedOneTimeOffers()),
        Offers.LootboxOffer.activeSpecialLootboxOffer?.id,
        string.Join(',', Enumerable.Range(0, 5).Select(Trucks.IsMonsterBought)));
}
