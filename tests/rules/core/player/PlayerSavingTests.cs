/*
 * Checks what the player's saved game holds, how older or damaged saves load and what belongs to
 * the device instead. A saved game is a set of named text blocks; StartWith begins a game from
 * given blocks, Block returns a stored one and Reopen restarts the game. Most tests compare the
 * full save string, whose fields are separated by dots, so a change in their order or number shows
 * up here.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

public class PlayerSavingTests : PlayerFixture
{
    protected override TimeSpan ReadingTime => TimeSpan.Zero;

    private const string Inventory = """{"items":{"bp_1":{"i":"bp_1","q":2}}}""";

    [Fact]
    public void A_new_player_has_the_starting_wallet_and_a_full_tank()
    {
        // The eighth field is the fuel, here a full tank of 10.
        Assert.Equal("2.1000.10.1.0.0.0.10.0.0.5.0.0.0.0", PlayerData.GetSaveString());
        Assert.False(PlayerData.HasAnythingToLoad());

        PlayerData.Save();
        Assert.Equal("0.1000.0.10.0.5.0.0", Block("boss_differences"));
        Assert.Equal("""{"ts":"05/04/2026 12:00:00"}""", Block("first_session"));
    }

    [Fact]
    public void Everything_survives_a_restart()
    {
        PlayerData.SetName("Ann");
        Subscription.SetPremium();
        PlayerOffers.SetIapRetStats(new() { boughtOrPending = true, firstUseDateTicks = 7 });
        PlayerOffers.SetIapRetReward(0, RewardState.RECEIVED);
        PlayerOffers.CurrentVipPointStage = 2;
        PlayerOffers.SetStartingVipOffer(true);
        AdRewards.LastAdWatched = GameEngine.Clock.LocalNow;
        PlayerData.AddItem("bp_1", 2);
        // Taken before the restart; the tank is full, so three days away add nothing to it.
        var text = PlayerData.GetSaveString();

        Reopen(TimeSpan.FromDays(3));
        Assert.Equal(text, PlayerData.GetSaveString());
        Assert.Equal(("Ann", 2, true), (PlayerData.Name, PlayerOffers.CurrentVipPointStage, PlayerOffers.InitialVipOffered));
        Assert.Equal(2, PlayerData.GetItemQuantity("bp_1"));
        // The reward of day 0 stays received on day 3 and does not turn into a missed one.
        Assert.Equal(RewardState.RECEIVED, PlayerOffers.GetIapRetState(0, currentDay: 3));
        Assert.Equal(new DateTime(2026, 5, 4, 12, 0, 0), AdRewards.LastAdWatched);
        Assert.Equal(new DateTime(2026, 5, 4, 12, 0, 0), PlayerData.FirstSession);
    }

    /// <summary>
    /// Missing fields at the end are filled in: the first row has 9 and gets six more, the second
    /// has 13 and gets two. The fuel of 7 in the save is not used; the device's full tank of 10
    /// stands. Negative amounts such as -2 are kept.
    /// </summary>
    [Theory]
    [InlineData("1.500.20.3.40.1.0.7.2", "2.500.20.3.40.1.0.10.2.0.5.0.0.0.0")]
    [InlineData("2.500.20.3.40.1.0.7.2.0.9.1.1", "2.500.20.3.40.1.0.10.2.0.9.1.1.0.1")]
    [InlineData("2.500.20.3.40.0.0.7.-2.0.9.1.0.1.3", "2.500.20.3.40.0.0.10.-2.0.9.1.0.1.3")]
    [InlineData("2.500.20.3.40.0.0.7.2.0.9.1.1.1.5", "2.500.20.3.40.0.0.10.2.0.9.1.1.1.2")]
    public void Old_saves_load_with_nothing_lost(string saved, string expected)
    {
        StartWith(("player", saved));
        Assert.Equal(expected, PlayerData.GetSaveString());
        Assert.Equal("Player", PlayerData.Name);
        Assert.Equal(GameEngine.Clock.LocalNow, PlayerData.FirstSession);
        // Loading already stores the new first session, since nothing here calls Save.
        Assert.NotNull(Block("first_session"));
    }

    [Theory]
    [InlineData("player", "2.1.2")]
    [InlineData("player", "2.500.x.3.40.1.0.7.2")]
    [InlineData("playerinv", "{\"items\":")]
    [InlineData("playerinv", "{\"items\":{\"bp_1\":null}}")]
    [InlineData("first_session", "yesterday")]
    [InlineData("iap_ret", "{\"rewards\":5}")]
    [InlineData("boss_differences", "1.2.three")]
    public void A_damaged_block_costs_nothing_but_itself(string key, string damaged)
    {
        // These texts must be exactly what the game writes, because the undamaged ones are
        // compared unchanged after saving. The player block therefore holds 10 fuel, the amount of
        // a full tank.
        var blocks = new Dictionary<string, string>
        {
            ["player"] = "2.500.20.3.40.1.0.10.2.0.9.1.1.0.1",
            ["playername"] = "Ann",
            ["pf_id"] = "id",
            ["playerinv"] = Inventory,
            ["first_session"] = """{"ts":"01/02/2025 03:04:05"}""",
            ["boss_differences"] = "1.1.2.3.4.5.6.7",
            ["iap_ret"] = """{"boughtOrPending":true,"firstUseDateTicks":7,"rewards":[{"day":0,"rewardState":2}],"otherStarts":null,"days":null}""",
        };
        string[] others = [.. blocks.Keys.Where(other => other != key)];
        StartWith([.. blocks.Select(block => (block.Key, block.Key == key ? damaged : block.Value))]);

        PlayerData.Save();
        Assert.All(others, other => Assert.Equal(blocks[other], Block(other)));
        // The text that could not be read is kept under its own key with "_bad" added, so saving
        // does not destroy it.
        Assert.Equal(damaged, Block(key + "_bad"));
    }

    /// <summary>
    /// Null stands for no saved game at all, the other case for one that cannot be read.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("damaged")]
    public void A_lost_saved_game_leaves_the_device_its_larger_tank(string? saved)
    {
        FuelTank.ExtendMaxFuel(5);
        StartWith(saved == null ? [] : [("player", saved)]);

        // Saving after the loss and starting again must not put the usual 10 in place of the
        // extended 10 + 5.
        PlayerData.Save();
        Reopen();

        Assert.Equal(15, PlayerData.MaxFuel);
    }

    [Fact]
    public void Another_saved_game_replaces_the_player_but_not_the_device()
    {
        Subscription.SetPremium();
        PlayerData.AddItem("bp_1", 2);
        FuelTank.ExtendMaxFuel(5);
        PlayerData.TrySpendingFuel(4, refresh: false);

        SaveManager.Instance.ForceLoadFromString("""{"player":"1.1.2.3.4.0.0.9.0"}""");
        // The forced load replaces the stored blocks; the player's values follow with this call.
        PlayerData.Reload();
        // Fuel is the device's 10 - 4 = 6, not the 9 in the loaded text. That text has no
        // inventory block, so the items are gone too.
        Assert.Equal("2.1.2.3.4.0.0.6.0.0.5.0.0.0.0", PlayerData.GetSaveString());
        Assert.Equal(15, PlayerData.MaxFuel);
        Assert.Empty(PlayerData.GetAllItems());
    }
}
