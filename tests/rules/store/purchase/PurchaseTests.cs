using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules.Tests;

public sealed class PurchaseTests : OffersFixture
{
    private const string Gold = "gold_4";
    private const int GoldAmount = 490 + 90;
    private const string TankPack = "super_offer_15";
    private const string CarWithKits = "31";

    private readonly List<string> events = [];

    public PurchaseTests()
    {
        // Few cars can wear this one.
        Shop.GetSpecialStartingOffer(0)!.decalId = "4";
        // Subscribed before a test buys anything, so that events holds its grants and failures
        // from the first purchase on.
        Listen();
    }

    private static DistributionStoreStandIn Distribution => Hosted.StandIns.Store;

    private static IReadOnlyCollection<string> Reports => Hosted.StandIns.EngineAnalytics.Journal;

    [Fact]
    public void A_pack_is_paid_out_announced_and_kept_in_the_players_account()
    {
        // Counted before the purchase, because only an entry added by it shows that the account
        // was written to.
        var uploads = Hosted.StandIns.Games.Journal.Count;
        var before = PlayerData.PremiumCurrency;
        Buy(Gold);
        Assert.Equal(before + GoldAmount, PlayerData.PremiumCurrency);
        Assert.Equal([Gold], events);
        Assert.True(Subscription.IsPremium());
        Assert.True(Hosted.StandIns.Games.Journal.Count > uploads);
        // The kill wipes what was only in memory, so this balance has to come from something
        // stored by then.
        Assert.Equal(before + GoldAmount, RestartedAfterKill().Premium);
    }

    [Fact]
    public void A_refusal_gives_nothing_and_the_next_purchase_starts()
    {
        var before = PlayerData.PremiumCurrency;
        Distribution.Control.Mode = ServiceMode.Refuse;
        Buy(Gold);
        Assert.Equal(["failed"], events);
        Distribution.Control.Mode = ServiceMode.Succeed;
        StoreManager.PurchaseItem(Gold);
        // No frame passes between the two calls, so cash_1 meets gold_4 still under way and is
        // turned away with a warning. The first call also shows that the refused attempt before it
        // no longer blocks the manager.
        StoreManager.PurchaseItem("cash_1");
        Assert.True(HasLogged(LogLevel.Warning, "cash_1 but an item is already being purchased"));
        Frames(10);
        Assert.Equal(before + GoldAmount, PlayerData.PremiumCurrency);
    }

    [Fact]
    public void What_was_paid_arrives_once_however_the_game_ended()
    {
        // Killed after the payment, before anything was handed over.
        Distribution.Purchase("gold_1", null);
        Frames(5);
        var before = PlayerData.PremiumCurrency;
        // gold_1 is worth 40. The 0 shows that the order was closed with the store as well as paid
        // out.
        Assert.Equal((before + 40, 0), RestartedAfterKill());

        // Killed after the goods were handed over, before the store heard of it.
        Distribution.Purchase("gold_2", null);
        Frames(5);
        // With half a second for an answer, the time between handing over and closing the order
        // lasts several frames, and the loop below can stop within it.
        StartProcessWith(() => Distribution.Control.Delay = 0.5);
        // Stops at the first frame on which the balance moves. The limit of 600 frames keeps a
        // grant that never comes from hanging the test.
        for (var frame = 0; frame < 600 && PlayerData.PremiumCurrency == before + 40; frame++)
        {
            Frames(1);
        }
        // gold_2 is worth 140 and appears once: the order that was still open at the kill is met
        // again at the start, and must be closed without a second payment.
        Assert.Equal((before + 40 + 140, 0), RestartedAfterKill());
    }

    [Fact]
    public void What_was_bought_last_outlasts_a_damaged_file()
    {
        Buy(Gold);
        var bought = PlayerData.PremiumCurrency;
        // The balance can't be read from this text any more, so the next start has to find it
        // elsewhere.
        File.WriteAllText(Path.Combine(Folders.Data, "preferences.json"), "damaged");
        Assert.Equal((bought, 0), RestartedAfterKill());
    }

    [Fact]
    public void A_payment_that_comes_late_ends_the_attempt_and_pays_later()
    {
        Distribution.PaysLater = true;
        var before = PlayerData.PremiumCurrency;
        Buy(Gold);
        // To the game a pending payment is a failed attempt: no gold and a single "failed", though
        // the store keeps the order.
        Assert.Equal((before, "failed"), (PlayerData.PremiumCurrency, Assert.Single(events)));
        Distribution.ConfirmPending();
        // The product is still the player's, so that buying it again brings what is owed.
        Distribution.PaysLater = false;
        // The balance rises by 580 in all and not by twice that, since this purchase is answered
        // with the order already paid.
        Buy(Gold);
        Assert.Equal(before + GoldAmount, PlayerData.PremiumCurrency);
        // Shows that the late order has left nothing behind that would block or answer another
        // product.
        Buy("cash_1");
        Assert.Equal("cash_1", events[^1]);
    }

    [Fact]
    public void Who_comes_back_finds_what_was_paid_meanwhile_and_a_plan_over()
    {
        IMenu.Current = new AskedMenu();
        Buy("subscription1");
        Distribution.PaysLater = true;
        Buy(Gold);
        var before = PlayerData.PremiumCurrency;
        Distribution.ConfirmPending();
        // Eight days are longer than the seven that subscription1 runs, so a single absence has to
        // bring the gold and end the plan.
        StayAway(TimeSpan.FromDays(8));
        Seconds(2);
        Assert.Equal((before + GoldAmount, false), (PlayerData.PremiumCurrency, PlayerData.isSubscriptionActive));
    }

    [Fact]
    public void An_order_that_the_store_could_not_close_does_not_answer_the_next_purchase()
    {
        var before = PlayerData.PremiumCurrency;
        // Called from the grant event, when the goods are already given but the order isn't closed
        // yet. From here on the store fails, and the closing with it.
        void FailToClose(string product) => Distribution.Control.Mode = ServiceMode.Fail;
        StoreManager.ItemGrantedEvent.Add(FailToClose);
        Buy(Gold);
        StoreManager.ItemGrantedEvent.Remove(FailToClose);
        Distribution.Control.Mode = ServiceMode.Succeed;

        Buy(Gold);
        // Both purchases pay, 2 × 580 with two events. Were the unclosed first order taken for the
        // answer to the second, one payment would be missing.
        Assert.Equal((before + (2 * GoldAmount), 2), (PlayerData.PremiumCurrency, events.Count));
    }

    [Fact]
    public void Goods_answer_only_who_asked_for_them()
    {
        var answers = new List<string>();
        Distribution.Purchase("gold_1", null);
        Frames(5);
        RestartAfterKill();
        StartManagers();
        Listen();
        // gold_1 is still owed from before the restart and arrives while this request waits. Its
        // arrival must not set off the answer for cash_1.
        new PurchaseRequest("cash_1", () => answers.Add("cash_1")).Start();
        // Started while cash_1 is under way, so it is turned away: its callback doesn't run and it
        // grants nothing.
        new PurchaseRequest("cash_2", () => answers.Add("cash_2")).Start();
        Frames(10);
        Assert.Equal(["cash_1"], answers);
        Assert.DoesNotContain("cash_2", events);
    }

    [Fact]
    public void A_store_that_never_answers_ends_the_attempt_and_its_late_goods_still_come()
    {
        var (answers, menu) = (0, new AskedMenu());
        IMenu.Current = menu;
        var before = PlayerData.PremiumCurrency;
        Distribution.Control.Delay = 1000;
        new PurchaseRequest(Gold, () => answers++).Start();
        // Nothing is asked after 290 seconds and the question is there after 310, so the game's
        // patience ends in between, long before the store's 1000 seconds.
        Seconds(290);
        Assert.Empty(menu.Questions);
        Seconds(20);
        Assert.Equal(["purchase_unanswered"], menu.Questions);

        Distribution.Control.Delay = 0;
        // A new purchase works although gold_4 is still unanswered, and brings its own 40 only.
        Buy("gold_1");
        Assert.Equal(before + 40, PlayerData.PremiumCurrency);
        // Long enough for the delayed answer to arrive. The late gold_4 then adds its 580 and runs
        // the callback of the request that was given up, once.
        Seconds(1800);
        Assert.Equal((before + 40 + GoldAmount, 1), (PlayerData.PremiumCurrency, answers));
        Assert.Single(menu.Questions);
    }

    [Theory]
    [InlineData("boss_car_4_v2")]
    [InlineData("monster_pack_all")]
    [InlineData("ext_fuel")]
    [InlineData("unlimited_fuel")]
    [InlineData("calendar_pack1")]
    [InlineData("start_offer_1")]
    [InlineData("starterpack_4")]
    public void What_can_be_owned_once_is_sold_once(string product)
    {
        var menu = new AskedMenu();
        IMenu.Current = menu;
        Buy(product);
        Assert.Empty(menu.Questions);
        // The second attempt ends in a question before it reaches the store, which is why the
        // journal holds a single line for a purchase.
        Buy(product);
        Assert.Equal(["purchase_owned"], menu.Questions);
        Assert.Single(Distribution.Journal, line => line.StartsWith("purchase ", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("boss_car_4", "boss_car_4_v2")]
    [InlineData("start_offer_1", "start_offer_1")]
    [InlineData("calendar_pack1", "calendar_pack1")]
    [InlineData("subscription1", "subscription1")]
    public void What_may_still_come_is_not_ordered_again(string first, string second)
    {
        var menu = new AskedMenu();
        IMenu.Current = menu;
        // The answer takes 400 seconds, longer than the game waits. After 310 seconds the first
        // attempt has failed, but its order is still on the way.
        Distribution.Control.Delay = 400;
        Buy(first);
        Seconds(310);
        Distribution.Control.Delay = 0;
        // Refused with the same question and another "failed", because the first order may still
        // bring the goods. The first row shows that this also holds between boss_car_4 and
        // boss_car_4_v2.
        Buy(second);
        // Takes the time past 400 seconds, so that the first order arrives and is granted under
        // its own id.
        Seconds(100);
        Assert.Equal(["purchase_unanswered", "purchase_unanswered"], menu.Questions);
        Assert.Equal(["failed", "failed", first], events);
    }

    [Fact]
    public void The_time_before_the_stores_own_window_is_no_silence()
    {
        var player = new SlowPlayer();
        Hosted.StandIns.Environment.Screens = player;
        Buy(Gold);
        // Longer than the wait after which an unanswered purchase is given up. The screen is still
        // open, so this time must not count, or events would hold "failed".
        Seconds(400);
        player.Answer!(new ServiceScreenAnswer(true, []));
        Frames(10);
        Assert.Equal([Gold], events);
    }

    [Fact]
    public void A_slow_answer_about_what_is_owed_does_not_stand_for_a_restore_that_came_in_between()
    {
        Distribution.Control.Delay = 5;
        // Starts a query whose answer takes five seconds.
        StoreManager.Instance.Reload();
        Seconds(1);
        // Set one second into that wait. The answer was asked for before the key existed, so it
        // can't settle it, and the key has to be there still when the answer has come.
        GameEngine.Preferences.SetInt("iapmissing", 1);
        Seconds(10);
        Assert.True(GameEngine.Preferences.Has("iapmissing"));
    }

    [Fact]
    public void An_older_saved_game_gets_its_goods_again_and_nobody_counts_them()
    {
        string[] products =
            ["gold_1", "special_1_2", "boss_car_4_v2", "starterpack_1", "comeback_pack_1_1", "ext_fuel", "monster_pack_2", "monster_pack_all", "super_offer_3"];
        // Taken before the purchases, so that loading it later leaves the player without the nine
        // products while the store knows of them.
        var older = GetSavedGame();
        SetWeekend(set: 1);
        Array.ForEach(products, Buy);
        Assert.Equal(products, events);
        // In weekend set 1, super_offer_3 counts as the third pack, hence the 1 in the last place.
        Assert.Equal([0, 0, 1], SpecialOfferController.offerPrefs.OfferBought);
        var (spent, packs, reports) = (StoreManager.totalPurchasedCost, AdditionalAnalyticsData.TotalStarterPacksPurchases, GetSalesReports());
        Assert.Contains(reports, line => line.StartsWith("super_offer_buy", StringComparison.Ordinal));
        // Sets the marks back to zero, so that the zeros checked after the reload show that goods
        // given again don't mark a pack as bought.
        SetWeekend(set: 1);

        Take(older);
        // The nine products are granted a second time, 18 events in all, while the sum spent, the
        // pack count and the sales reports stay as they were.
        Assert.Equal([.. products, .. products], events);
        Assert.True(Garage.IsCarOwned("69"));
        Assert.Equal((spent, packs), (StoreManager.totalPurchasedCost, AdditionalAnalyticsData.TotalStarterPacksPurchases));
        Assert.Equal([0, 0, 0], SpecialOfferController.offerPrefs.OfferBought);
        Assert.False(SpecialOfferController.offerPrefs.ReceivedMainReward);
        Assert.Equal(reports, GetSalesReports());
    }

    [Theory]
    [InlineData("player", true)]
    [InlineData("", true)]
    [InlineData("sister", false)]
    public void Goods_that_are_missing_come_once_and_only_to_who_has_bought_them(string buyer, bool arrives)
    {
        // An open menu lets the game learn whose it is.
        IMenu.Current = new AskedMenu();
        Seconds(2);
        var older = GetSavedGame();
        var before = PlayerData.PremiumCurrency;
        Buy(Gold);
        StartProcessWith(() =>
        {
            // Both values are written before the managers start, so the start finds a saved game
            // without the gold and a note of who is missing goods.
            GameEngine.Preferences.SetText(SaveManager.PrefsKey, older);
            GameEngine.Preferences.SetText("iapmissing", buyer);
        });
        Frames(10);
        var after = arrives ? before + GoldAmount : before;
        // The note goes once the goods have come. It stays when it names somebody else, and then
        // the balance doesn't move.
        Assert.Equal((after, !arrives), (PlayerData.PremiumCurrency, GameEngine.Preferences.Has("iapmissing")));
        // Writes the preferences out before the kill, so that the next start reads the state just
        // checked.
        GameEngine.Preferences.Flush();
        // One more start neither pays again nor finds anything owed.
        Assert.Equal((after, 0), RestartedAfterKill());
    }

    [Fact]
    public void A_late_payment_for_an_earlier_weekend_leaves_this_ones_packs()
    {
        // The same product counts as the third pack in set 1. Under set 2 its purchase must leave
        // the three marks at zero.
        SetWeekend(set: 2);
        Buy("super_offer_3");
        Assert.Equal([0, 0, 0], SpecialOfferController.offerPrefs.OfferBought);
    }

    [Fact]
    public void The_tank_of_a_pack_comes_and_goes_with_its_order()
    {
        FuelTank.ExtendMaxFuel(5);
        var older = GetSavedGame();
        Buy(TankPack);
        // A start without preferences has a tank of 10, so 25 is 10, the 5 from above and 10 from
        // the pack.
        Assert.Equal(25, PlayerData.MaxFuel);
        Take(older);
        // The older game doesn't know of the pack. Its 10 come back with the order, and they are
        // added once.
        Assert.Equal(25, PlayerData.MaxFuel);

        Buy("ext_fuel");
        var newest = GetSavedGame();
        StartProcessWith(() => GameEngine.Preferences.DeleteAll());
        Assert.Equal(10, PlayerData.MaxFuel);
        Take(newest);
        // 30 is the empty start's 10 with 10 each for the pack and ext_fuel. The 5 that came from
        // no order isn't in it.
        Assert.Equal((10, 30), (PlayerData.Fuel, PlayerData.MaxFuel));
        // With 10 in a tank of 30 the refill goes on, which shows that the larger tank is in force
        // and not just displayed.
        Seconds(FreeFuelTimer.Instance.BaseRefillSeconds + 1);
        Assert.Equal(11, PlayerData.Fuel);
    }

    [Fact]
    public void The_tank_of_a_pack_comes_back_though_VIP_runs_by_now()
    {
        Buy(TankPack);
        // Measured before the plan is bought, as the size that has to be there again once the plan
        // is over.
        var tank = PlayerData.MaxFuel;
        Buy("subscription1");
        StartProcessWith(() => GameEngine.Preferences.DeleteAll());
        Assert.True(PlayerData.isSubscriptionActive);
        // Restores while the plan is running. The pack's tank has to be noted even then, or it
        // would be missing when the eight days have ended the plan.
        StoreManager.RestorePurchases();
        Frames(10);
        Reopen(TimeSpan.FromDays(8));
        Assert.Equal((false, tank), (PlayerData.isSubscriptionActive, PlayerData.MaxFuel));
    }

    [Fact]
    public void What_is_owed_of_a_withdrawn_product_is_not_taken_for_the_last_purchase()
    {
        Distribution.Purchase("withdrawn_9", null);
        Distribution.Purchase("gold_1", null);
        Frames(5);
        var before = PlayerData.PremiumCurrency;
        // The store owes withdrawn_9 as well as gold_1. Only the owed gold_1 may answer this
        // purchase, and it pays 40 once.
        Buy("gold_1");
        Assert.Equal(before + 40, PlayerData.PremiumCurrency);
        // Goes through what is owed a second time, which must change neither the balance nor the
        // 0.99 counted for one product.
        StoreManager.Instance.InitPurchases();
        Frames(10);
        Assert.Equal((before + 40, 0.99f), (PlayerData.PremiumCurrency, StoreManager.totalPurchasedCost));
    }

    [Fact]
    public void Goods_that_the_catalogue_does_not_know_stay_with_the_store()
    {
        Array.Find(Shop.iaps, product => product.id == Gold)!.type = ShopItemType.Other;
        // With the type changed the game can't hand the gold over, so the attempt fails and
        // nothing is counted as spent.
        Buy(Gold);
        Assert.Equal(["failed"], events);
        Assert.Equal(0, StoreManager.totalPurchasedCost);
        var before = PlayerData.PremiumCurrency;
        // The order was left open at the store, and the next start pays its 580.
        Assert.Equal(before + GoldAmount, RestartedAfterKill().Premium);
    }

    [Fact]
    public void A_start_without_network_sells_as_soon_as_there_is_one()
    {
        Hosted.StandIns.Environment.Network.IsConnected = false;
        Restart();
        Hosted.StandIns.Environment.Network.IsConnected = false;
        StartManagers();
        Hosted.StandIns.Environment.Network.IsConnected = true;
        var before = PlayerData.PremiumCurrency;
        Buy(Gold);
        Assert.Equal(before + GoldAmount, PlayerData.PremiumCurrency);
    }

    [Fact]
    public void Every_kind_of_product_gives_its_goods()
    {
        // Takes some fuel out first, as a full tank couldn't show that special_1_2 fills it.
        PlayerData.TrySpendingFuel(5, refresh: false);
        Buy("special_1_2");
        Assert.Equal(PlayerData.MaxFuel, PlayerData.Fuel);

        var tank = PlayerData.MaxFuel;
        Buy("ext_fuel");
        Assert.Equal(tank + 10, PlayerData.MaxFuel);
        Buy("unlimited_fuel");
        Assert.True(PlayerData.UnlimitedFuel);

        Buy("boss_car_4_v2");
        Assert.Equal("69", Garage.CurrentPlayerCarId);
        Assert.Contains("boss_car_shop_buy tier_id=4", Reports);

        var gold = PlayerData.PremiumCurrency + Shop.GetMonsterPack(2)!.currency.amount;
        Buy("monster_pack_2");
        Assert.Equal(("93", gold), (Garage.CurrentPlayerCarId, PlayerData.PremiumCurrency));
        Buy("monster_pack_all");
        // The pack of all monsters adds the missing cars but neither changes the current car nor
        // pays gold, so both values are those of the purchase before.
        Assert.Equal(("93", gold), (Garage.CurrentPlayerCarId, PlayerData.PremiumCurrency));
        Assert.All(MonsterOffersManager.monsterCarIds, id => Assert.True(Garage.IsCarOwned(id)));

        Buy("subscription2");
        Assert.Equal((true, SubscriptionType.MONTHLY), (PlayerData.isSubscriptionActive, Subscription.SubscritpionType));
        Buy("calendar_pack1");
        Assert.Equal(RewardState.ACTIVE, PlayerOffers.GetIapRetState(0, currentDay: 0));

        var races = AdRewards.MechanicRaces;
        Buy("start_offer_1");
        Assert.Equal((races + 5, true), (AdRewards.MechanicRaces, PlayerOffers.IsStarterIapBought));
        Assert.All(events, line => Assert.DoesNotContain("failed", line));
    }

    [Theory]
    [InlineData(null, "4")]
    [InlineData("1", "4")]
    [InlineData(CarWithKits, "6")]
    public void The_decal_of_a_starting_pack_waits_for_a_car_that_can_wear_it(string? car, string decal)
    {
        Garage.AwardCar(CarWithKits);
        Garage.CurrentPlayerCarId = car;
        Shop.GetSpecialStartingOffer(0)!.decalId = decal;
        Buy("start_offer_1");
        // In none of the rows can the current car wear the decal: there is no current car, it is
        // car 1 with decal 4, or it is car 31 with decal 6. The decal therefore stays noted.
        Assert.Equal(decal, PlayerOffers.StarterIapDecal);
    }

    [Fact]
    public void A_starter_pack_gives_what_was_shown_and_leaves_the_shelf()
    {
        var pack = Shop.GetStarterPack("starterpack_1")!;
        Offers.StarterPacks.MarkStarterPackStarted(pack.id, 60);
        Offers.StarterPacks.IsPackBetterOfferActive = true;
        var cash = PlayerData.Cash;
        // Ordered without Buy, because no frame may pass before the better offer is switched off
        // below. The extra cash comes only if the offer at the time of the order counts.
        StoreManager.PurchaseItem(pack.id);
        Offers.StarterPacks.IsPackBetterOfferActive = false;
        Frames(10);
        // The lootbox of the pack may hold more.
        Assert.InRange(PlayerData.Cash, cash + pack.currency1.amount + pack.currency1.betterOfferDelta, int.MaxValue);
        Assert.NotEqual(pack.id, Offers.StarterPacks.currentStarterPackId);
    }

    [Fact]
    public void Spending_is_summed_up_across_restarts()
    {
        Buy("cash_3");
        Buy("cash_5");
        Buy("cash_1");
        Assert.Single(Reports, line => line.StartsWith("first_purchase_id purchase_id=cash_3", StringComparison.Ordinal));
        // 4.99 is the first record and 19.99 the second. The 0.99 at the end sets none.
        Assert.Equal(2, Reports.Count(line => line.StartsWith("highest_amount_spent", StringComparison.Ordinal)));
        Assert.Contains("transaction cash_3 4.99 USD", Reports);
        Reopen();
        Assert.Equal((4.99f + 19.99f + 0.99f, 19.99f), (StoreManager.totalPurchasedCost, StoreManager.mostExpensivePurchase));

        // Text where a number belongs: the next start sets both sums to zero instead of failing.
        SaveManager.Instance.SetString("mostexpensiveiap", "much");
        Reopen();
        Assert.Equal((0, 0), (StoreManager.totalPurchasedCost, StoreManager.mostExpensivePurchase));
    }

    [Fact]
    public void Operators_change_what_a_product_is_sold_as()
    {
        var product = Shop.GetIAPData(Gold)!;
        product.skuVariants = [product.skuVariants[0], new IAPData.SKUVariant { varId = "gold_4_sale", sku = "gold_4_sale", referencePrice = 8 }];
        // The price given here, 6.5, goes before the variant's reference price of 8.
        product.SetVariant("gold_4_sale", 6.5f);
        Assert.Equal("6.5 USD", StoreManager.GetPriceStringFor(Gold));
        Assert.Equal(ProductNames.Describe(Gold), ProductNames.Describe("gold_4_sale"));
        Buy(Gold);
        // The event names the product's id and not the variant's sku, so listeners needn't know of
        // the sale.
        Assert.Equal((6.5f, Gold), (StoreManager.totalPurchasedCost, events[^1]));

        product.SetVariant("unheard of", 1);
        Assert.True(HasLogged(LogLevel.Warning, "doesnt have requested variant: unheard of"));
        // An unknown variant puts the product back to its usual price and doesn't keep the sale's.
        Assert.Equal("9.99 USD", StoreManager.GetPriceStringFor(Gold));
        Assert.Equal("3.5 USD", StoreManager.GetPriceStringFor("unheard of"));
    }

    /// <summary>A lost saved game doesn't know of the plan, and the store may know only that it has been.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(10)]
    public void Whoever_has_bought_a_plan_has_paid_whatever_became_of_the_saved_game(int days)
    {
        var older = GetSavedGame();
        Buy("subscription1");
        Assert.True(Subscription.IsPremium());
        Clock.Advance(TimeSpan.FromDays(days));
        Take(older);
        StoreManager.RestorePurchases();
        Frames(10);
        // The plan runs seven days. After one day the restore brings it back, after ten it is
        // over, but the player still counts as premium.
        Assert.Equal((true, days < 7), (Subscription.IsPremium(), PlayerData.isSubscriptionActive));
    }

    [Fact]
    public void A_plan_ends_when_the_store_knows_of_none()
    {
        Buy("subscription1");
        Reopen(TimeSpan.FromDays(6));
        Assert.True(PlayerData.isSubscriptionActive);
        // Six and two make eight days since the purchase, one more than the plan runs.
        Reopen(TimeSpan.FromDays(2));
        Assert.False(PlayerData.isSubscriptionActive);
    }

    /// <summary>Also in a saved game that doesn't know of it, and when the sale's line has left the catalogue.</summary>
    [Fact]
    public void A_plan_that_was_bought_in_a_sale_outlives_it()
    {
        Distribution.GetPlan = ProductNames.GetId;
        var plan = Shop.GetIAPData("subscription1")!;
        plan.skuVariants = [.. plan.skuVariants, new IAPData.SKUVariant { varId = plan.id, sku = "vip_sale" }];
        plan.SetVariant("vip_sale", 1.99f);
        var older = GetSavedGame();
        Buy(plan.id);
        Take(older);
        Assert.True(PlayerData.isSubscriptionActive);
        Reopen();
        Assert.True(PlayerData.isSubscriptionActive);
        Reopen(TimeSpan.FromDays(7));
        Assert.False(PlayerData.isSubscriptionActive);
    }

    [Fact]
    public void Of_several_running_plans_the_longest_counts()
    {
        Buy("subscription5");
        Buy("subscription3");
        Buy("subscription4");
        Reopen();
        Assert.Equal(SubscriptionType.QUARTERLY, Subscription.SubscritpionType);
    }

    /// <summary>
    /// Ten frames are enough for an answer that isn't delayed. With Control.Delay set, the attempt
    /// is usually still open on return.
    /// </summary>
    private static void Buy(string product)
    {
        StoreManager.PurchaseItem(product);
        Frames(10);
    }

    /// <summary>
    /// Picks the reports about sales by their words, so that others written during a reload don't
    /// upset a comparison.
    /// </summary>
    private static string[] GetSalesReports() =>
        [.. Reports.Where(line => line.Contains("purchase") || line.Contains("_buy") || line.Contains("spent") || line.Contains("transaction"))];

    private static void SetWeekend(int set) => SpecialOfferController.offerPrefs.Reset(default, set, pricepoint: 0);

    private static string GetSavedGame()
    {
        // Saves first, since the text in the preferences may be behind what has happened in the
        // game.
        SaveManager.Instance.ForceSave();
        return GameEngine.Preferences.GetText(SaveManager.PrefsKey);
    }

    /// <summary>Goes on with another saved game, as after a restore from the account.</summary>
    private static void Take(string savedGame)
    {
        Assert.True(SaveManager.Instance.ForceLoadFromString(savedGame));
        Global.ForceReload(loadFromManager: false);
        // Gives the store time to answer what the loaded game lacks.
        Frames(10);
    }

    private void Listen()
    {
        StoreManager.ItemGrantedEvent.Add(events.Add);
        StoreManager.ItemPurchaseFailed.Add(() => events.Add("failed"));
    }

    /// <summary>What the player has after the next start, and what the store still owes then.</summary>
    private (int Premium, int Owed) RestartedAfterKill()
    {
        StartProcessWith(() => { });
        // Asked before the frames run and read after them, as the answer needs frames to arrive.
        var inventory = Distribution.QueryInventory();
        Frames(5);
        return (PlayerData.PremiumCurrency, inventory.Value.Count);
    }

    private void StartProcessWith(Action prepare)
    {
        RestartAfterKill();
        // Runs between the kill and the start, so that the managers find the changed preferences
        // or store settings when they first look.
        prepare();
        StartManagers();
    }

    /// <summary>A player who takes any time before the store's window.</summary>
    private sealed class SlowPlayer : IServiceScreens
    {
        public Action<ServiceScreenAnswer>? Answer { get; private set; }

        /// <summary>
        /// Keeps the callback instead of calling it, so the screen stays open until the test
        /// answers.
        /// </summary>
        public void Show(ServiceScreen screen, Action<ServiceScreenAnswer> closed) => Answer = closed;
    }

    /// <summary>
    /// Notes the body of each question and answers none. It reports itself open, at rest and not
    /// asking, so nothing about its state holds a question back.
    /// </summary>
    private sealed class AskedMenu : IMenu
    {
        public List<string> Questions { get; } = [];

        public bool IsOpen => true;

        public PaneType? CurrentPane => null;

        public bool IsAsking => false;

        public bool IsAtRest => true;

        public void Ask(Question question) => Questions.Add(question.Body);

        public void Show(PaneType pane)
        {
        }

        public void ShowShop(CurrencyType currency)
        {
        }

        public void GoRace(RaceData race)
        {
        }

        public void Say(string character, Question question)
        {
        }
    }
}
