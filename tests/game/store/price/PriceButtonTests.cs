/*
 * Checks which price buttons a group shows for a price and in what order the player reads them.
 * The constructor builds a group for each test case, prices are set on it, and Shown joins the
 * active buttons into one string.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

public sealed class PriceButtonTests : CareerScreensFixture
{
    private readonly PriceButtonGroup group;

    public PriceButtonTests() => PriceButtons.Create(PriceButtons.UsualWidths, out group);

    /// <summary>What the player reads, the first price first.</summary>
    private string Shown => string.Join(" | ", new[] { group.cashButton, group.premiumButton, group.versusButton, group.realButton }
        .Where(button => button.Object.IsActive)
        .OrderByDescending(button => button.Transform.SiblingIndex)
        .Select(button => button.sprite.Object.IsActive ? $"{button.currency} {button.display.Text}" : button.display.Text));

    [Theory]
    [InlineData(0, 0, 0, true, "Take for free")]
    [InlineData(1000000, 0, 0, true, "Cash 1 000 000")]
    [InlineData(0, 5, 0, true, "Premium 5")]
    [InlineData(10, 0, 7, true, "Cash 10 | Versus 7")]
    [InlineData(10, 0, 7, false, "Cash 10")]
    [InlineData(0, 0, 7, false, "")]
    [InlineData(10, 5, 7, true, "Cash 10 | Premium 5")]
    public void A_price_has_a_button_for_each_currency_that_it_asks(int cash, int premium, int versus, bool hasVersus, string expected)
    {
        VersusManager.Instance.modeEnabled = hasVersus;
        // Starting from a free price makes the buttons change over, so leftovers of the earlier
        // state would show up in the string.
        group.SetPrice(new Price(0, 0, 0));
        group.SetPrice(new Price(cash, premium, versus));
        Assert.Equal(expected, Shown);
        // Only two prices fit. For 10, 5 and 7 the third is left out and an error is logged; no
        // other case may log it.
        Assert.Equal(cash > 0 && premium > 0 && versus > 0, HasLogged(LogLevel.Error, "over 2 prices"));
    }

    [Fact]
    public void A_product_is_sold_at_the_stores_price()
    {
        // Two prices are set first, to prove that the real one replaces them both.
        group.SetPrice(new Price(10, 5, 0));
        group.SetRealButton("boss_car_1");
        Assert.Equal("2.99 USD", Shown);
    }
}
