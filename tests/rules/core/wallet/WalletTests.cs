/*
 * Checks how PlayerData pays, earns and counts currencies, starting from 1000 cash, 10 premium and
 * 5 versus. The constructor listens to both wallet events and writes them into one list, so the
 * tests can check the order of events as well as the balances. Payments and rewards also move the
 * BossStatistics counters, which are checked beside the wallet.
 */
namespace VortaRun.Rules.Tests;

public class WalletTests : PlayerFixture
{
    private readonly List<string> events = [];

    public WalletTests()
    {
        PlayerData.ChangedEvent.Add(() => events.Add("changed"));
        PlayerData.CurrencyAddedEvent.Add((type, amount) => events.Add($"{type} {amount}"));
    }

    /// <summary>
    /// LastAmount is the price less the balance before paying: 1001 - 1000 leaves 1 missing, and 0
    /// - 1000 gives -1000. A price of zero still counts as paid and raises the event.
    /// </summary>
    [Theory]
    [InlineData(0, true, 1000, -1000)]
    [InlineData(1000, true, 0, 0)]
    [InlineData(1001, false, 1000, 1)]
    public void Only_what_the_player_has_can_be_spent(int price, bool isPaid, int balance, int lastAmount)
    {
        Assert.Equal(isPaid, PlayerData.TrySpendingCurrency(CurrencyType.Cash, price));
        Assert.Equal((balance, lastAmount), (PlayerData.Cash, PlayerData.LastAmount));
        Assert.Equal(isPaid ? price : 0, PlayerData.BossStatistics.CASH_BOSS_SPENT_DIFFERENCE);
        Assert.Equal(isPaid ? ["changed"] : [], events);
        // A refused payment leaves nothing to load, while a paid one does, even at price zero.
        Assert.Equal(isPaid, PlayerData.HasAnythingToLoad());
    }

    [Fact]
    public void A_price_below_zero_pays_nobody()
    {
        // A negative price must not add money, nor lower the count of what was spent.
        PlayerData.TrySpendingCurrency(CurrencyType.Cash, -50);
        PlayerData.TrySpendingResources(new Price(-50, 0, 0));
        Assert.Equal((1000, 0), (PlayerData.Cash, PlayerData.BossStatistics.CASH_BOSS_SPENT_DIFFERENCE));
    }

    [Fact]
    public void A_price_in_several_currencies_is_paid_whole_or_not_at_all()
    {
        // 50 premium against 10 leaves 40 missing, which is what LastAmount reports.
        Assert.False(PlayerData.TrySpendingResources(new Price(0, 50, 1)));
        Assert.Equal(40, PlayerData.LastAmount);
        // Versus is one short, so cash and premium must stay untouched. The next payment proves
        // it, since it needs all 1000 cash.
        Assert.False(PlayerData.TrySpendingResources(new Price(1, 2, 6)));
        Assert.True(PlayerData.TrySpendingResources(new Price(1000, 1, 5)));
        Assert.Equal((0, 9, 0), (PlayerData.Cash, PlayerData.PremiumCurrency, PlayerData.VersusCurrency));
    }

    [Fact]
    public void Rewards_count_as_earned_unless_they_were_bought()
    {
        PlayerData.AddReward(new Reward(100, 0, 2, 30), isIap: false, refresh: true);
        PlayerData.AddReward(new Reward(1, 1, 1, 0), isIap: true, refresh: false);
        // A part of zero raises no event, and "changed" comes once, after the amounts, for the
        // reward with refresh set.
        Assert.Equal(["Cash 100", "Versus 2", "changed", "Cash 1", "Premium 1", "Versus 1"], events);
        Assert.Equal((1101, 30), (PlayerData.Cash, PlayerData.Xp));
        var statistics = PlayerData.BossStatistics;
        // 1100 is the starting 1000 and the earned 100. The bought reward raises the balance to
        // 1101 but is left out of these counters.
        Assert.Equal(
            (1100, 10, 7),
            (statistics.CASH_BOSS_ADD_DIFFERENCE, statistics.PREMIUM_BOSS_ADD_DIFFERENCE, statistics.VERSUS_BOSS_ADD_DIFFERENCE));
    }

    [Fact]
    public void A_huge_reward_fills_the_wallet_to_its_limit()
    {
        // The wallet already holds 1000, so a plain addition would overflow to a negative balance;
        // it must stop at the limit, and so must experience and items.
        PlayerData.AddReward(new Reward(int.MaxValue, 1, 0, int.MaxValue), isIap: false, refresh: false);
        PlayerData.AddCurrency(CurrencyType.Cash, 5, refresh: false);
        PlayerData.AddExp(1);
        PlayerData.AddItem("bp_1", int.MaxValue);
        PlayerData.AddItem("bp_1", 1);
        Assert.Equal((int.MaxValue, int.MaxValue), (PlayerData.Cash, PlayerData.Xp));
        Assert.Equal(int.MaxValue, PlayerData.GetItemQuantity("bp_1"));
    }

    /// <summary>
    /// 101 * 1.3 is 131.3 and becomes 132. The factor touches cash alone; the three sevens stay.
    /// </summary>
    [Theory]
    [InlineData(101, 132)]
    [InlineData(10, 13)]
    public void A_multiplied_reward_is_rounded_up(int cash, int expected)
    {
        var reward = new Reward(cash, 7, 7, 7);
        reward.MultiplyReward(1.3f);
        Assert.Equal(new Reward(expected, 7, 7, 7), reward);
    }
}
