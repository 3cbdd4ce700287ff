/*
 * Drives the info bar at the top of the menu through player data, balances and fuel, and reads
 * back its texts, bar scales and positions. The displays are animated, so the tests let frames or
 * seconds pass between a change and its check. Where a value in the middle of an animation
 * matters, the number of frames is part of the test.
 */
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

public sealed class InfoBarTests : MenuFixture
{
    private static InfoBar Bar => InfoBar.instance!;

    [Fact]
    public void Money_counts_up_to_what_the_player_has()
    {
        var cash = Bar.fundsDisplay.cashDisplay.display;
        var before = PlayerData.Cash;
        Assert.Equal(FormatHelper.FormatAmount(before), cash.Text);

        PlayerData.AddCurrency(CurrencyType.Cash, 2000, refresh: true);
        // After 31 frames about half of the 2000 should be counted, hence 1000 more than before,
        // give or take 100. A second later the count has ended and the display has switched itself
        // off.
        Frames(31);
        Assert.InRange(int.Parse(cash.Text.Replace(" ", "")), before + 900, before + 1100);
        Seconds(1);
        Assert.Equal(FormatHelper.FormatAmount(before + 2000), cash.Text);
        Assert.False(Bar.fundsDisplay.cashDisplay.Enabled);
    }

    [Fact]
    public void Money_that_comes_back_in_the_same_moment_is_shown()
    {
        PlayerData.AddCurrency(CurrencyType.Premium, 100, refresh: true);
        Seconds(2);
        // Both changes fall into the same frame and cancel out, so the target ends where it began.
        // The display must still settle on the real amount and not on the one in between.
        PlayerData.AddCurrency(CurrencyType.Premium, -3, refresh: true);
        PlayerData.AddCurrency(CurrencyType.Premium, 3, refresh: true);
        Seconds(2);
        Assert.Equal(FormatHelper.FormatAmount(PlayerData.PremiumCurrency), Bar.fundsDisplay.premiumDisplay.display.Text);
    }

    [Fact]
    public void The_level_bar_runs_round_once_for_each_level()
    {
        var (display, bar) = (Bar.levelDisplay, Bar.levelDisplay.bar.bar);
        // Shown is set together with the bar, so that both start from level 3 at one half.
        Balances.Shown = Balances.Current with { Level = 3, LevelProgress = 0.5f };
        display.SetLevelImmediate(Balances.Shown);
        // What comes with a level is reported one after the other.
        for (var report = 0; report < 2; report++)
        {
            var balances = Balances.Current with { Level = 5, LevelProgress = 0.25f };
            display.SetLevel(balances);
            Balances.Shown = balances;
        }

        var (last, rounds) = (bar.LocalScale.X, 0);
        for (var frame = 0; frame < 70; frame++)
        {
            Frames(1);
            // A scale smaller than in the frame before means that the bar has started again from
            // empty. From 3.5 to 5.25 it passes levels 4 and 5, which makes two rounds, even
            // though the change is reported twice.
            rounds += bar.LocalScale.X < last ? 1 : 0;
            last = bar.LocalScale.X;
        }
        Assert.Equal((2, 0.25f, "5"), (rounds, last, display.display.display.Text));
    }

    /// <summary>
    /// At 2 of 10 the low bar takes over from the normal one. At 3 of 10 the normal bar is back but
    /// the mark stays, and at 4 it is gone. A tank of 15 of 10 fills the bar to 1 and no further,
    /// while the number still says 15.
    /// </summary>
    [Theory]
    [InlineData(2, 10, 0, 0.2f, true)]
    [InlineData(3, 10, 0.3f, 0, true)]
    [InlineData(4, 10, 0.4f, 0, false)]
    [InlineData(15, 10, 1, 0, false)]
    public void A_tank_that_runs_low_warns(int fuel, int most, float normal, float low, bool isMarked)
    {
        Bar.fuelDisplay.SetFuel(fuel, most);
        var bar = Bar.fuelDisplay.bar;
        Assert.Equal(
            (normal, low, isMarked, $"{fuel}"),
            (bar.mainBar.LocalScale.X, bar.tertiaryBar.LocalScale.X, Bar.fuelDisplay.noFuelMark.IsActive, Bar.fuelDisplay.countDisplay.Text));
    }

    [Fact]
    public void Unlimited_fuel_shows_no_number()
    {
        FuelTank.SetUnlimitedFuel();
        PlayerData.Refresh();
        Assert.True(Bar.fuelDisplay.infinityPic.IsActive);
        Assert.False(Bar.fuelDisplay.countDisplay.Object.IsActive);
        Assert.Equal(1, Bar.fuelDisplay.bar.mainBar.LocalScale.X);
    }

    [Theory]
    [InlineData(1024, 768)]
    [InlineData(1280, 800)]
    [InlineData(1280, 720)]
    [InlineData(1680, 720)]
    public void Its_parts_share_the_width_of_any_screen(int width, int height)
    {
        Screen.SetSize(width, height);
        Device.RefreshAspectRatio();
        OpenMenu();
        var spacer = Bar.spacer!;
        var half = ScreenLayout.HalfHeight * width / height;

        // Listed from the left edge to the start of the shop button, so the list must already be
        // in order. Two parts that change places on a narrow screen break it.
        float[] places =
        [
            -half, spacer.startDivider.Position.X, spacer.levelGroup.Position.X, spacer.divider1.Position.X,
            spacer.carGroup.Position.X, spacer.divider2.Position.X, spacer.fuelGroup.Position.X, spacer.endDivider.Position.X,
            spacer.cashCurrency.Position.X, spacer.versusCurrency!.Position.X,
            half - (spacer.shortShopButton.IsActive ? spacer.shortShopButtonLength : spacer.normalShopButtonLength),
        ];
        Assert.Equal(places.Order(), places);
        // Of the four sizes 1024 by 768, at about 1.33, is below the limit and gets the short
        // button.
        Assert.Equal(width / (float)height < 1.45f, spacer.shortShopButton.IsActive);
        Assert.True(places[^1] - places[^2] >= spacer.versusCurrencyWidth);
    }
}
