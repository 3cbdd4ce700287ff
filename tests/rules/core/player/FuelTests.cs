/*
 * Checks how fuel is spent, added and refilled, and how purchases change that, with the amounts
 * reported by FuelUsedEvent collected in a list.
 */
namespace VortaRun.Rules.Tests;

public class FuelTests : PlayerFixture
{
    private readonly List<int> used = [];

    /// <summary>
    /// xUnit creates a new instance for each case, so the list starts empty every time.
    /// </summary>
    public FuelTests() => FuelTank.FuelUsedEvent.Add(used.Add);

    /// <summary>
    /// A race that costs nothing starts but reports no use; one that costs too much takes and
    /// reports nothing.
    /// </summary>
    [Theory]
    [InlineData(3, 0, true, 3)]
    [InlineData(3, 3, true, 0)]
    [InlineData(3, 4, false, 3)]
    public void A_race_takes_its_fuel_or_does_not_start(int fuel, int cost, bool starts, int left)
    {
        PlayerData.Fuel = fuel;
        Assert.Equal(starts, PlayerData.TrySpendingFuel(new RaceData { fuelCost = cost }, refresh: false));
        Assert.Equal(left, PlayerData.Fuel);
        Assert.Equal(starts && cost > 0 ? [cost] : [], used);
    }

    [Fact]
    public void What_is_bought_ends_the_spending()
    {
        PlayerData.Fuel = 4;
        FuelTank.SetTankExtended();
        Assert.Equal((20, 20), (PlayerData.Fuel, PlayerData.MaxFuel));

        PlayerData.Fuel = 3;
        PlayerData.isSubscriptionActive = true;
        // A subscription stops fuel from being taken, but the cost must still fit what is in the
        // tank: 5 is refused with 3 left.
        Assert.False(PlayerData.TrySpendingFuel(5, refresh: false));
        Assert.True(PlayerData.TrySpendingFuel(2, refresh: false));
        Assert.Equal(3, PlayerData.Fuel);

        FuelTank.SetUnlimitedFuel();
        Assert.True(PlayerData.TrySpendingFuel(20, refresh: false));
        Assert.False(PlayerData.TrySpendingFuel(21, refresh: false));
        Assert.Equal(20, PlayerData.Fuel);
        // Accepted costs are reported even when the tank stays as it was.
        Assert.Equal([2, 20], used);
    }

    /// <summary>
    /// 8 + 5 stops at 10 unless overflow is allowed. Fuel already above the capacity, such as 13,
    /// is lowered neither by adding nor by refilling.
    /// </summary>
    [Theory]
    [InlineData(8, false, 10)]
    [InlineData(10, false, 10)]
    [InlineData(13, false, 13)]
    [InlineData(8, true, 13)]
    public void Fuel_is_added_up_to_the_capacity_unless_it_may_overflow(int fuel, bool allowOverflow, int expected)
    {
        PlayerData.Fuel = fuel;
        PlayerData.AddFuel(5, allowOverflow);
        Assert.Equal(expected, PlayerData.Fuel);
        PlayerData.RefillFuel();
        Assert.Equal(Math.Max(10, expected), PlayerData.Fuel);
    }
}
