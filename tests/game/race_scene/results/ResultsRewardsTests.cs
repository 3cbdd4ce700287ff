/*
 * Checks that the reward lines on the results pane add up to what the wallet gained. Each case
 * sets the balance, reaches a race by its own road through Go, finishes it and skips the telling
 * before it reads the rows.
 */
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Game.Tests;

/// <summary>The lines of what a race has paid, on every road.</summary>
public sealed class ResultsRewardsTests : ResultsFixture
{
    protected override string PublishedFolder => Path.Combine(AppContext.BaseDirectory, "published");

    [Theory]
    [InlineData("street", CurrencyType.Cash)]
    [InlineData("rain", CurrencyType.Cash)]
    [InlineData("snow", CurrencyType.Cash)]
    [InlineData("versus", CurrencyType.Versus)]
    public void The_lines_add_up_to_what_the_wallet_got(string road, CurrencyType currency)
    {
        // As much as whoever enters the versus screen has here; the stake is paid before the race.
        const int before = 10_000;
        PlayerData.SetCurrencyAmount(currency, before);
        Go(road);
        FinishRace();
        Skip();

        var rows = Pane.rewardDisplays;
        var total = AmountOf(currency == CurrencyType.Versus ? rows.totalVersusReward : rows.totalCashReward);
        // Measured from the balance before the stake, so the versus total has to be net of it.
        Assert.Equal(PlayerData.GetCurrencyAmount(currency) - before, total);
        // AmountOf counts a hidden row as 0, so the rows that do not apply to this road leave the
        // sum alone.
        Assert.Equal(total, rows.rows.Values.Sum(AmountOf));
        Assert.Equal(currency == CurrencyType.Versus, rows.betReward.Object.IsActive);
        Assert.Equal(currency == CurrencyType.Cash, rows.bonusDecalsReward.Object.IsActive);
    }

    private static void Go(string road)
    {
        switch (road)
        {
            case "street":
                Go(RaceVariant.Zone);
                break;
            case "versus":
                VersusFixture.GoVersus();
                break;
            // Rain and snow are events, opened by the same word that names the road.
            default:
                Tap(OpenEvent(road).raceInfoBar.raceButton);
                Frames(3);
                RaceAnyway();
                break;
        }
    }
}
