/*
 * Checks how values published from outside reach the running game and what holds when they are
 * missing or wrong. A test fills Published or publishes a JSON document, then calls StartGame and
 * reads the results from RemoteConfig, RemotePrices and the content. Publishing must come before
 * the start, as the values are taken up there. A built-in value stays wherever a published one
 * can't be used, and mistakes are logged by name.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

public class RemoteConfigTests : StartupFixture
{
    /// <summary>
    /// Read anew at each use, so that after a restart the tests see the current instance and not
    /// the one from before.
    /// </summary>
    private static RemoteConfig Remote => RemoteConfig.Instance;

    private static Dictionary<string, string> Published => StandIns.RemoteConfiguration.Published;

    [Fact]
    public void Without_a_network_the_built_in_values_hold()
    {
        GameEngine.Network.IsConnected = false;
        StartGame();

        // The built-in texts go through the same check as published ones, so a default that breaks
        // its own limits is found here.
        Assert.All(RemoteValues.All, value => Assert.Null(value.FindProblem(value.BuiltInText)));
        Assert.True(Remote.UnlimitedFuelEnabled);
        Assert.True(Remote.NeonsEnabled);
        Assert.Equal((true, 12, 3), (Remote.MinigameSwitch, Remote.MinigameCooldown, Remote.MinigameCharges));
        Assert.Equal((15, 1, 1 / 15f), (Remote.MinutesPerHardCount, Remote.HardConversionUnit, Remote.PartsHardConversionDivider));
        // The first three boxes have a price; "4" has none and gives -1, which callers must not
        // take for an amount.
        Assert.Equal([60, 40, 50, -1], new[] { "3", "5", "8", "4" }.Select(RemotePrices.GetLootboxPrice));
        Assert.Equal([0, 1, 18, 32], SpecialOfferController.Pricepoints);
    }

    /// <summary>
    /// Several settings share one text, parted by semicolons. If a part is missing or not allowed,
    /// the built-in values stay together, so that no mixture of old and new arises. The fuel popup
    /// is the exception below.
    /// </summary>
    [Fact]
    public void A_composite_value_holds_whole_or_not_at_all()
    {
        Published["subscription_controller"] = "0;2;1;1;1;1;1;1";
        Published["hard_upgrade_conversion"] = "0;1;2;3;4;5;6";
        // Two parts are needed, so the lone 5 is dropped and the built-in 3 in 24 holds.
        Published["Double_reward_controller"] = "5";
        Published["starter_pack_mode"] = "2;x;0";
        Published["fuel_popup_controller"] = "9;x;8";
        Published["ad_skip_parts"] = "0;2.5;10;60";
        // The third part is zero, which can't serve as a divisor, so the built-in divider of 0.2
        // stays.
        Published["ad_skip_cars"] = "1;0;0;60";
        // The first part alone would switch the minigame off, but the negative number of charges
        // voids the whole text, so it stays on with 3.
        Published["Lucky_race_controller"] = "0;12;-3";
        StartGame();

        Assert.Equal((true, 1), (Remote.SubscriptionEnabled, Remote.SubscriptionVariant));
        Assert.False(Remote.IsMaxUpgradeAvailable);
        Assert.Equal([1, 2, 3, 4, 5, 6], Remote.UpgradeIapDiscountValues);
        Assert.Equal((3, 24), (Remote.DoubleRewardsAllowedInPeriod, Remote.DoubleRewardsPeriodLength));
        Assert.Equal((1, true), (Remote.StartingOfferPackNo, Remote.IsStartingOfferRepeatOn));
        // Here each part stands alone: 9 and 8 are taken, and only the unreadable middle one falls
        // back to 0 and is logged.
        Assert.Equal(
            (9, 0, 8), (Remote.FuelPopupRequirement, Remote.FuelPopupNoThanksDelay, Remote.FuelPopupAllowedPerSession));
        // The divider is the reciprocal of the third part: 10 gives 0.1.
        Assert.Equal((false, 2.5f, 0.1f), (Remote.IsAdSkipAvailable, Remote.PartsTimeToHardCoef, Remote.PartsHardConversionDivider));
        Assert.Equal(0.2f, Remote.CarsHardConversionDivider);
        Assert.Equal((true, 3), (Remote.MinigameSwitch, Remote.MinigameCharges));
        Assert.True(HasLogged(LogLevel.Error, "malformed value for FuelPopupNoThanksDelay: x"));
    }

    /// <summary>
    /// Each of these texts can be read but lies outside what is allowed: zero or negative amounts,
    /// a period that is too long, or a 7 and a 2 where a switch is expected.
    /// </summary>
    [Fact]
    public void A_number_outside_its_limits_leaves_the_built_in_one()
    {
        Published["free_rewards_timer"] = "0";
        Published["extra_socket_price_controller_test"] = "-50";
        Published["lootbox_price_controller"] = "-60;40;50";
        // Removal costs are judged one by one, unlike other lists: the negative first entry leaves
        // Common without a cost, while Uncommon still gets its 5.
        Published["subpart_removal_cost_cotroller"] = "1!-5;1!5;1!5;1!5;1!5;1!5";
        Published["ad_skip_parts"] = "1;1;-5;300";
        Published["Double_reward_controller"] = "3;999999999";
        Published["calendar_iap_controller"] = "7";
        Published["super_offer_controller_pricepoint_refresh"] = "2";
        Published["iap_gold"] = """{"iap_sku":"gold_b","ref_price":-4.99}""";
        StartGame();

        Assert.Equal((12L, 50L, 60), (Remote.FreeRewardsTimer, Remote.ExtraSocketPrice, RemotePrices.GetLootboxPrice("3")));
        Assert.Null(RemotePrices.GetSubpartRemovalCost(SubPartRarity.Common));
        Assert.Equal(5, RemotePrices.GetSubpartRemovalCost(SubPartRarity.Uncommon)!.cost);
        Assert.Equal((15, 24), (Remote.MinutesPerHardCount, Remote.DoubleRewardsPeriodLength));
        Assert.Equal((true, true), (Remote.IsIapRetEnabled, Remote.SpecialOfferControllerPricepointRefresh));
        // The negative price voids the whole entry, so the variant stays 0 although gold_b exists.
        Assert.Equal(0, GameData.instance.shopData.GetIAPData("gold")!.currentSkuVariant);
        Assert.True(HasLogged(LogLevel.Warning, "free_rewards_timer must be a whole number from 1 to 10000: '0'"));
    }

    /// <summary>
    /// With only two of three parts the whole text is dropped, and even the readable 5 is not used.
    /// The second start makes sure that nothing kept from the first changes this.
    /// </summary>
    [Fact]
    public void A_fuel_popup_with_too_few_parts_stays_as_built_in_at_every_start()
    {
        Published["fuel_popup_controller"] = "5;0";
        StartGame();
        Restart();
        StartGame();
        Assert.Equal((3, 0, 1), (Remote.FuelPopupRequirement, Remote.FuelPopupNoThanksDelay, Remote.FuelPopupAllowedPerSession));
    }

    /// <summary>Else the same offer would count as a new one at every start.</summary>
    [Fact]
    public void An_offer_seen_in_place_of_an_unreadable_one_is_known_again()
    {
        Published["starter_pack_mode"] = "2;x;0";
        StartGame();
        // Remembers the mode in force, which is the built-in pack 1 because the published text was
        // refused. The check that follows must find that pack as the last one seen and not offer
        // it again.
        PlayerOffers.SetStarterIapVar(Remote.StarterPackMode);
        Remote.CheckStartingOffer();
        Assert.Equal((1, false), (Remote.LastStartingOfferPackNo, Remote.CanShowStartingOffer));
    }

    /// <summary>
    /// A product entry picks the variant by its sku: gold_b is the second, hence index 1, and its
    /// price is set there. A broken entry is logged and an unknown product passed over, without
    /// harm to the others.
    /// </summary>
    [Fact]
    public void Products_take_the_published_variant_and_price()
    {
        Published["iap_gold"] = """{"iap_sku":"gold_b","ref_price":4.99}""";
        Published["iap_broken"] = """{"iap_sku":""";
        Published["iap_unknown"] = """{"iap_sku":"x","ref_price":1}""";
        Published["versus_shop_controller"] = "1;2;3";
        // Each part is a currency and a cost, in the order of the rarities from Common up. The
        // third, 1!5, makes Rare cost 5 of the premium currency, and Elite has no part and so no
        // cost.
        Published["subpart_removal_cost_cotroller"] = "0!100;0!200;1!5";
        StartGame();

        IAPData gold = GameData.instance.shopData.GetIAPData("gold")!;
        Assert.Equal((1, 4.99f), (gold.currentSkuVariant, gold.skuVariants[1].referencePrice));
        Assert.Equal(3, GameData.instance.shopData.items[2].amount.VersusCurrency);
        SubpartsRemovalCost cost = RemotePrices.GetSubpartRemovalCost(SubPartRarity.Rare)!;
        Assert.Equal((CurrencyType.Premium, 5), (cost.currencyType, cost.cost));
        Assert.Null(RemotePrices.GetSubpartRemovalCost(SubPartRarity.Elite));
        Assert.True(HasLogged(LogLevel.Error, "Couldnt parse value at: iap_broken"));
    }

    [Fact]
    public void A_slip_leaves_the_other_values_and_is_named()
    {
        // Values are read leniently where the meaning is clear: the text "true" counts as a
        // boolean and the number 7 as the message "7". The misspelled "fasle" leaves live events
        // on, and remote_time is reported as an unknown name.
        Publish("game_config.json", """{"xmas_enabled":"true","liveops_enabled":"fasle","liveops_message":7,"remote_time":1}""");
        Published["easter_enabled"] = "true";
        Published["free_rewards_timer"] = "six";
        // A name that differs by one letter from a real one must be reported, or its value would
        // be lost unnoticed.
        Published["free_reward_timer"] = "6";
        StartGame();

        Assert.Equal((true, true, 12L), (GameVars.xmasEnabled, Remote.EasterEnabled, Remote.FreeRewardsTimer));
        Assert.Equal((true, "7"), (GameEventsManager.Instance.eventsEnabled, GameEventsManager.Instance.eventsDisabledMessage));
        Assert.All(
            ["liveops_enabled: must be true or false: 'fasle'", "remote_time: is not known here", "free_rewards_timer must be a whole number from 1 to 10000: 'six'", "free_reward_timer is no remote value"],
            problem => Assert.True(HasLogged(LogLevel.Warning, problem), problem));
    }

    [Fact]
    public void The_game_document_holds_until_the_next_one_arrives()
    {
        // The timeout of 99 is beyond what is allowed, and the log of the next start shows 10 in
        // its place.
        Publish("game_config.json", """{"xmas_enabled":true,"remote_timeout":99,"liveops_enabled":false,"liveops_message":"Soon"}""");
        StartGame();
        Assert.True(GameVars.xmasEnabled);

        Restart();
        // The document can't arrive in time at this start, so the Christmas setting can only come
        // from the one kept earlier. The download is tried twice, and both attempts must time out.
        StandIns.StaticFiles.Control.Delay = 1e9;
        StandIns.RemoteConfiguration.Control.Delay = 9;
        StartGame();
        Assert.True(GameVars.xmasEnabled);
        Assert.True(HasLogged(LogLevel.Information, "/10"));
        Assert.Equal(["(0): Timed out", "(1): Timed out"], LogLines
            .Where(line => line.Text.StartsWith("[GameConfigFetcher] Download error"))
            .Select(line => line.Text["[GameConfigFetcher] Download error".Length..]));
    }

    /// <summary>
    /// The first published answer is stored with the player's progress and outlasts later ones, so
    /// a player does not gain or lose the mode between starts.
    /// </summary>
    [Fact]
    public void The_saved_game_keeps_the_first_decision_about_versus_mode()
    {
        Publish("versus_enabled.json", """{"versus_enabled":false}""");
        StartGame();
        Assert.False(VersusManager.Instance.modeEnabled);

        Publish("versus_enabled.json", """{"versus_enabled":true}""");
        // Deletes this preference and ends the game by a kill, so that a normal exit can't write
        // it again. The decision must survive that.
        GameEngine.Preferences.Delete("Main");
        GameEngine.Preferences.Flush();
        RestartAfterKill();
        StartGame();
        Assert.False(VersusManager.Instance.modeEnabled);

        // Changing the saved decision itself does switch the mode, but only once it is stored and
        // read again at the start.
        SaveManager.Instance.SetString("VersusKillswitch", "1");
        SaveManager.Instance.ForceSave();
        Restart();
        StartGame();
        Assert.True(VersusManager.Instance.modeEnabled);

        // Another saved game brings its own.
        SaveManager.Instance.SetString("VersusKillswitch", "0");
        // Takes the decision from the saved game again without a restart, as is needed when
        // another saved game replaces the current one.
        VersusManager.Reload();
        Assert.False(VersusManager.Instance.modeEnabled);
    }

    /// <summary>
    /// Holds just what the price tests need: one product with two variants, the first being the
    /// default, and three items paid out in versus currency. Select runs for each element and so
    /// makes three separate items; repeating one object would make them share a single amount.
    /// </summary>
    protected override GameData CreateContent() => new()
    {
        shopData = new ShopData
        {
            iaps = [new IAPData { id = "gold", skuVariants = [new() { sku = "gold_a" }, new() { sku = "gold_b" }] }],
            items = [.. Enumerable.Repeat(0, 3).Select(_ => new ShopData.Item { type = CurrencyType.Versus })],
        },
    };
}
