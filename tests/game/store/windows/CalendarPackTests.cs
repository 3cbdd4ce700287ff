/*
 * Follows a calendar pack, which pays gold on seven days, through purchase, claims, missed days,
 * restarts and wrong dates. Most tests buy the pack and take its first day, move the clock, close
 * and reopen the window so that it goes by the new date, and then claim. The result is read from
 * the gold and from a string with one letter for each day in the window. Several tests set the
 * clock ahead or back and then return to the true date, where the pack must go on as if nothing
 * had happened.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Game.Tests;

public sealed class CalendarPackTests : StandingScreensFixture
{
    private static IapRetendtionWindow Window => (IapRetendtionWindow)Menu.iapRetendtionWindow!;

    /// <summary>
    /// R is a day taken, A one that can be taken now, M one missed, and a dash stands for the rest.
    /// The mark is asked first, so a taken day reads R whatever else is lit. RMA---- means the
    /// first taken, the second missed and the third open. Without a running pack there are only
    /// dashes.
    /// </summary>
    private static string Days => string.Concat(Window.items.Select(item =>
        item.mark.IsActive ? 'R' : item.border.IsActive ? 'A' : item.shade.IsActive ? 'M' : '-'));

    [Fact]
    public void Each_day_pays_once_and_a_missed_one_never()
    {
        Hand.Press(Main.IapRetAction);
        Assert.Equal("-------", Days);
        // Another product must not start the calendar. The claim button below does, because with
        // no pack running it buys one.
        StoreManager.PurchaseItem("gold_1");
        Frames(10);
        Assert.Equal("-------", Days);
        Hand.Press("OK");
        Hand.Press(Window.ClaimAction);
        Frames(10);
        Assert.Equal("A------", Days);

        var gold = PlayerData.PremiumCurrency;
        // Holding the key must claim just once: the gold grows by the first day's amount and the
        // button disappears.
        Hand.Hold(Key.Enter);
        Assert.Equal((gold + GetGold(0), "R------", false), (PlayerData.PremiumCurrency, Days, Window.claimButton.Object.IsActive));
        // 49 hours are two days and an hour, so the second day has been missed and the third is
        // open.
        Clock.Advance(TimeSpan.FromHours(49));
        LookAgain();
        Assert.Equal("RMA----", Days);
        Hand.Press(Window.ClaimAction);
        Assert.Equal((gold + GetGold(0, 2), "RMR----"), (PlayerData.PremiumCurrency, Days));
    }

    [Fact]
    public void A_window_left_open_over_night_offers_the_next_day()
    {
        BuyAndTakeFirstDay();
        Assert.InRange(Window.timer.SecondsRemaining, 86390, 86400);

        // The window stays open throughout. After 23.5 hours at most 1800 seconds are left; 29.9
        // minutes more leave about six, and the ten seconds that follow carry it into the second
        // day.
        StayAway(TimeSpan.FromHours(23.5));
        Frames(2);
        Assert.InRange(Window.timer.SecondsRemaining, 1790, 1800);
        Assert.Equal("R------", Days);
        StayAway(TimeSpan.FromMinutes(29.9));
        Seconds(10);
        Hand.Press(Window.ClaimAction);
        Assert.Equal("RR-----", Days);
    }

    /// <summary>
    /// Nothing is claimed under the wrong date, so merely showing the window must not save an end
    /// or a missed day. Back at 1.1 days the second day is open as usual.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(10)]
    [InlineData(28)]
    [InlineData(1100)]
    [InlineData(-3)]
    [InlineData(-28)]
    public void Looking_at_it_under_a_wrong_date_ends_nothing(int days)
    {
        BuyAndTakeFirstDay();
        var today = Clock.UtcNow;
        Clock.SetUtc(today.AddDays(days));
        LookAgain();
        Clock.SetUtc(today.AddDays(1.1));
        LookAgain();
        Assert.Equal("RA-----", Days);
    }

    [Fact]
    public void A_day_that_is_taken_ahead_of_its_time_leaves_those_before_it()
    {
        BuyAndTakeFirstDay();
        var today = Clock.UtcNow;
        // At 6.1 days the seventh day is open and is taken. Back at 1.1 days the second can still
        // be taken, and the seventh remains marked.
        Clock.SetUtc(today.AddDays(6.1));
        LookAgain();
        Hand.Press(Window.ClaimAction);
        Clock.SetUtc(today.AddDays(1.1));
        LookAgain();
        Hand.Press(Window.ClaimAction);
        Assert.Equal("RR----R", Days);
    }

    [Fact]
    public void Those_that_are_bought_under_dates_ahead_wait_for_the_one_before()
    {
        BuyAndTakeFirstDay();
        var today = Clock.UtcNow;
        // Seen from so far ahead the first pack is over, so another can be bought and its first
        // day taken, twice.
        foreach (var ahead in new[] { 28, 1100 })
        {
            Clock.SetUtc(today.AddDays(ahead));
            LookAgain();
            Assert.Equal("-------", Days);
            StoreManager.PurchaseItem(ShopData.IAP_RET);
            Frames(10);
            LookAgain();
            Hand.Press(Window.ClaimAction);
        }

        Clock.SetUtc(today.AddDays(1.1));
        LookAgain();
        Assert.Equal("RA-----", Days);
        // At the true date the first pack goes on. After eight days it is over, and one bought
        // ahead takes its place with the first day already taken; 1.1 days later its second day
        // opens.
        Clock.SetUtc(today.AddDays(8));
        LookAgain();
        Assert.Equal("R------", Days);
        Clock.SetUtc(today.AddDays(9.1));
        LookAgain();
        Assert.Equal("RA-----", Days);
    }

    [Theory]
    [InlineData(9, 6)]
    [InlineData(12, 6)]
    [InlineData(10, 4)]
    public void One_that_was_begun_under_a_date_ahead_does_not_run_again_when_that_comes(int ahead, int lastDayTaken)
    {
        var today = Clock.UtcNow;
        Clock.SetUtc(today.AddDays(ahead));
        BuyAndTakeFirstDay();
        Clock.SetUtc(today);
        LookAgain();
        TakeNextDays(lastDayTaken);

        // The earlier pack is over by now, so the first claim buys a new one and the second takes
        // its first day. The six further days move the clock from 7.5 to about 13.6, past the
        // dates 9, 10 and 12 under which the earlier pack was begun. The gold must come to exactly
        // one full pack.
        Clock.SetUtc(today.AddDays(7.5));
        LookAgain();
        var gold = PlayerData.PremiumCurrency;
        Hand.Press(Window.ClaimAction);
        Frames(10);
        Hand.Press(Window.ClaimAction);
        TakeNextDays(6);
        Assert.Equal(gold + GetGold(0, 1, 2, 3, 4, 5, 6), PlayerData.PremiumCurrency);
    }

    [Fact]
    public void One_that_has_paid_all_its_days_stays_over_when_the_date_is_set_back()
    {
        BuyAndTakeFirstDay();
        TakeNextDays(6);
        // All seven days are paid. A date that lies within them again must not bring the pack
        // back.
        Clock.SetUtc(Clock.UtcNow.AddDays(-3));
        LookAgain();
        Assert.Equal("-------", Days);
    }

    [Fact]
    public void It_pays_all_its_days_though_it_is_no_longer_sold()
    {
        BuyAndTakeFirstDay();
        // Taken off sale while a pack runs: the remaining six days are still paid, and only then
        // do the window, its pin and its card among the offers go.
        SetRemote("calendar_iap_controller", "0");
        StartAgain(isKilled: false);
        Tap(Main, nameof(MainPane.IapRetAction));
        TakeNextDays(6);
        Assert.Equal((false, false), (Window.IsActive(), Main.iapRetPin.IsActive));

        Hand.Press(Main.VipAction);
        Seconds(1);
        Assert.False(((BetweenVipPane)Menu.paneStack[^1]).calendarButton.Object.IsActive);
    }

    [Fact]
    public void It_pays_what_was_sold_whatever_the_operators_sell_by_then()
    {
        // Summed before the shop data is replaced below, as the helper reads the current data. The
        // running pack must pay these amounts and not the single gold a day of the new one, whose
        // three days show up only after the end.
        var sold = GetGold(1, 2, 3, 4, 5, 6);
        BuyAndTakeFirstDay();
        StartAgain(isKilled: false);
        GameData.instance.shopData.iapsRet = [.. GameData.instance.shopData.iapsRet.Take(3).Select(day => new ShopData.IapRetData { day = day.day, hard = 1 })];
        var gold = PlayerData.PremiumCurrency;
        Hand.Press(Main.IapRetAction);
        TakeNextDays(6);
        Assert.Equal((gold + sold, "---"), (PlayerData.PremiumCurrency, Days));
    }

    [Fact]
    public void The_main_screen_marks_it_while_there_is_a_day_to_take()
    {
        Assert.False(Main.iapRetIcon.IsActive);
        BuyAndTakeFirstDay();
        Hand.Hold(Key.Escape);
        Seconds(1);
        Assert.False(Main.iapRetIcon.IsActive);
        // Just over a day later the icon must light up on the main screen itself, without the
        // window being opened.
        Clock.Advance(TimeSpan.FromDays(1.01));
        Seconds(1);
        Assert.True(Main.iapRetIcon.IsActive);
    }

    [Fact]
    public void Its_card_among_the_offers_has_no_price_while_it_runs()
    {
        Hand.Press(Main.VipAction);
        Seconds(1);
        var offers = (BetweenVipPane)Menu.paneStack[^1];
        Hand.Press(offers.IapRetAction);
        Hand.Press(Window.ClaimAction);
        Frames(10);
        Assert.Equal("Active", offers.calendarButton.Price.Text);
    }

    [Fact]
    public void It_runs_though_nobody_looked_and_ends_with_its_last_day()
    {
        StoreManager.PurchaseItem(ShopData.IAP_RET);
        Frames(10);
        StartAgain(isKilled: false);
        Hand.Press(Main.IapRetAction);
        Assert.Equal("A------", Days);
        Hand.Press(Window.ClaimAction);
        // After 6.5 days only the last day can still be taken. Claiming it ends the pack though
        // the days between were missed. Days are numbered from 0, so the seventh is reported as 6.
        Clock.Advance(TimeSpan.FromDays(6.5));
        LookAgain();
        Hand.Press(Window.ClaimAction);
        Assert.Equal("-------", Days);
        Assert.Contains("retention_iap_receive reward_id=6", Hosted.StandIns.EngineAnalytics.Journal);
    }

    [Fact]
    public void A_day_taken_under_a_wrong_clock_is_followed_by_the_next()
    {
        StoreManager.PurchaseItem(ShopData.IAP_RET);
        Frames(10);
        Hand.Press(Main.IapRetAction);
        var today = Clock.UtcNow;
        // The clock jumps while the window is open and the first day is still offered. That claim
        // must count as the first day under the true date too, so the next opens a day later.
        Clock.SetUtc(today.AddYears(4));
        Hand.Press(Window.ClaimAction);

        Clock.SetUtc(today);
        LookAgain();
        Assert.False(Hand.CanPress(Window.ClaimAction));
        Clock.Advance(TimeSpan.FromDays(1.1));
        LookAgain();
        Hand.Press(Window.ClaimAction);
        Assert.Equal("RR-----", Days);
    }

    [Theory]
    [InlineData(4)]
    [InlineData(-4)]
    public void A_start_in_another_year_takes_no_days_away(int years)
    {
        BuyAndTakeFirstDay();
        var today = Clock.UtcNow;
        // The game is closed before the date changes, so that it starts in the other year. Four
        // years ahead the pack looks finished, four years back it shows its first day as taken,
        // and neither may be saved as its end.
        GameEngine.Quit();
        Clock.SetUtc(today.AddYears(years));
        StartAgain(isKilled: true);
        Hand.Press(Main.IapRetAction);
        Assert.Equal(years > 0 ? "-------" : "R------", Days);

        GameEngine.Quit();
        Clock.SetUtc(today.AddDays(1.1));
        StartAgain(isKilled: true);
        Hand.Press(Main.IapRetAction);
        Assert.Equal("RA-----", Days);
    }

    /// <summary>
    /// Adds up the gold of the given days, counted from 0, from the shop data as it stands at the
    /// call. A day named twice counts once.
    /// </summary>
    private static int GetGold(params int[] days) => GameData.instance.shopData.iapsRet.Where(day => days.Contains(day.day)).Sum(day => day.hard);

    /// <summary>
    /// Buys straight from the store, gives the purchase ten frames to arrive, and leaves the window
    /// open after the claim.
    /// </summary>
    private static void BuyAndTakeFirstDay()
    {
        StoreManager.PurchaseItem(ShopData.IAP_RET);
        Frames(10);
        Hand.Press(Main.IapRetAction);
        Hand.Press(Window.ClaimAction);
    }

    private void TakeNextDays(int count)
    {
        for (var day = 0; day < count; day++)
        {
            // A little more than a day, about 24 hours and 14 minutes, so that each step surely
            // reaches the next day. Six steps add up to 6.06 days, which is still within the
            // seventh.
            Clock.Advance(TimeSpan.FromDays(1.01));
            LookAgain();
            Hand.Press(Window.ClaimAction);
        }
    }

    private static void LookAgain()
    {
        // Escape closes the window and the main screen opens it again, so that its days are worked
        // out for the current date.
        Hand.Hold(Key.Escape);
        Hand.Press(Main.IapRetAction);
    }
}
