/*
 * Moves the clock across the edges of the sale, which runs from Friday 10:00 to Sunday 10:00, and
 * checks whether it is open, which set it sells and which price group applies. Some tests let a
 * running game cross an edge, others start it at a given date, and others wake it by giving focus
 * back. The game takes the date from a server that answers with the test's clock, so a few frames
 * or seconds must pass before the result is read. Purchase counts and the chosen set are kept in
 * saved preferences, which outlast a restart.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Game.Tests;

/// <summary>When the packs are sold, and which of them.</summary>
public sealed class WeekendTests : SuperPackFixture
{
    [Fact]
    public void They_open_each_Friday_and_leave_the_open_page_on_Sunday()
    {
        Clock.Advance(SecondFriday.AddSeconds(-1) - Clock.UtcNow);
        Frames(2);
        Open(PaneType.Shop);
        Assert.Equal((false, Store.premiumWindow), (SpecialOfferController.specialOffersEnabled, Store.currentWindow));
        Seconds(2);
        Assert.True(Store.tabs[PageType.SpecialOffers].Object.IsActive);

        Hand.Press(Store.ShowSpecialOffersAction);
        // With the second or so since the opening, just under 21 hours 57 minutes of the 48 are
        // gone, which leaves about 26:03.
        Clock.Advance(TimeSpan.FromHours(21) + TimeSpan.FromMinutes(56) + TimeSpan.FromSeconds(56));
        Seconds(1);
        Assert.Matches("^26:0[23]:", Sale.high.timerText.Text);
        // One second before the end the open page must still be there; two seconds later it gives
        // way to gold.
        Clock.Advance(SecondFriday.AddDays(2).AddSeconds(-1) - Clock.UtcNow);
        Frames(1);
        Assert.Equal(Store.specialOffersWindow, Store.currentWindow);
        Seconds(2);
        Assert.Equal((false, Store.premiumWindow), (SpecialOfferController.specialOffersEnabled, Store.currentWindow));
        Assert.False(Store.tabs[PageType.SpecialOffers].Object.IsActive);

        // Sunday 10:00 plus five days is the next Friday's opening, the third of the month, so set
        // 3 is sold until nine days after the second Friday.
        Clock.Advance(TimeSpan.FromDays(5));
        Seconds(1);
        Assert.True(Store.tabs[PageType.SpecialOffers].Object.IsActive);
        Assert.Equal((3, SecondFriday.AddDays(9)), (Weekend.OfferSet, Weekend.OfferEndDate));
        Assert.True(OfferMoments.HasNewWeekendPacks());
    }

    /// <summary>
    /// The Friday decides, not the day itself: 1 August is a Saturday, but its Friday is 31 July,
    /// the fifth of that month, so the fifth entry applies and gives set 1. From Sunday 10:00 on,
    /// the coming weekend is already chosen but not yet open.
    /// </summary>
    [Theory]
    [InlineData("2026-05-10 09:30", "2026-05-10 10:00", 2, true)]
    [InlineData("2026-05-10 10:00", "2026-05-17 10:00", 3, false)]
    [InlineData("2026-05-15 09:59", "2026-05-17 10:00", 3, false)]
    [InlineData("2026-05-30 00:00", "2026-05-31 10:00", 1, true)]
    [InlineData("2026-08-01 12:00", "2026-08-02 10:00", 1, true)]
    public void The_week_of_the_Friday_chooses_the_set(string start, string end, int set, bool isOpen)
    {
        StartAt(Read(start));
        Assert.Equal((Read(end), set, isOpen), (Weekend.OfferEndDate, Weekend.OfferSet, SpecialOfferController.specialOffersEnabled));
    }

    /// <summary>
    /// The lower bound belongs to the group: 17.99 is still group 1 and 18 is group 2. The total
    /// stays at 100 in all rows, so only the highest purchase can make the difference.
    /// </summary>
    [Theory]
    [InlineData(0.99f, 0)]
    [InlineData(1, 1)]
    [InlineData(17.99f, 1)]
    [InlineData(18, 2)]
    [InlineData(32, 3)]
    public void The_highest_purchase_chooses_the_variant(float highest, int group)
    {
        SaveManager.Instance.SetString("iaptotal", "100");
        SaveManager.Instance.SetString("mostexpensiveiap", highest.ToString(CultureInfo.InvariantCulture));
        Assert.Equal(group, SpecialOfferController.GetPricepoint());
    }

    [Fact]
    public void Purchases_count_until_the_next_weekend()
    {
        StartAt(SecondFriday.AddHours(1));
        Weekend.CountPurchase(1);
        StartAt(SecondFriday.AddHours(2));
        Assert.Equal([0, 1, 0], Weekend.OfferBought);
        // Pins the saved text down to field names and order. The date is marked as UTC first,
        // because ToBinary also stores the kind of the date.
        Assert.Equal(
            $$"""{"serializedOfferEndDate":{{DateTime.SpecifyKind(SecondFriday.AddDays(2), DateTimeKind.Utc).ToBinary()}},"offerBought":[0,1,0],"offerSet":2,"offerPricepoint":0,"receivedMainReward":false,"wasSeen":false}""",
            GameEngine.Preferences.GetText("ActiveSpecialOfferPrefs"));
        // Tuesday lies after the end of the sale, so the counts begin at zero for the next
        // weekend.
        StartAt(SecondFriday.AddDays(4));
        Assert.Equal([0, 0, 0], Weekend.OfferBought);
    }

    /// <summary>
    /// From Sunday 9:00, 2 hours lead just past the end and 122 hours to Friday 11:00, inside the
    /// next sale. What the running game concludes from the zeros must not outlast the restart on
    /// Saturday.
    /// </summary>
    [Theory]
    [InlineData(2)]
    [InlineData((5 * 24) + 2)]
    public void A_game_that_was_left_open_does_not_decide_on_packs_that_it_knows_nothing_of(int hours)
    {
        StartAt(SecondFriday.AddDays(2).AddHours(-1));
        SetRemote("super_offers_controller", "0;0;0;0;0");
        Clock.Advance(TimeSpan.FromHours(hours));
        Seconds(1);
        StartAt(SecondFriday.AddDays(8));
        Assert.Equal((3, true), (Weekend.OfferSet, SpecialOfferController.specialOffersEnabled));
    }

    [Fact]
    public void An_unreadable_state_begins_anew()
    {
        // One count in place of three makes the saved state unusable, so a fresh one is made.
        GameEngine.Preferences.SetText("ActiveSpecialOfferPrefs", """{"offerBought":[1]}""");
        StartAt(SecondFriday);
        Assert.Equal((2, 3), (Weekend.OfferSet, Weekend.OfferBought.Count));
    }

    /// <summary>
    /// Thursday to Friday evening opens the sale, Saturday to Sunday evening closes it, and
    /// Saturday to the next Friday 10:00 finds the following one open.
    /// </summary>
    [Theory]
    [InlineData(-24, 8, true)]
    [InlineData(24, 56, false)]
    [InlineData(24, 7 * 24, true)]
    public void A_machine_that_has_slept_goes_by_the_date_of_its_waking(int startHour, int wakingHour, bool isOpen)
    {
        StartAt(SecondFriday.AddHours(startHour));
        Seconds(2);
        Clock.SetUtc(SecondFriday.AddHours(wakingHour));
        TakeBreak();
        Assert.Equal(isOpen, SpecialOfferController.specialOffersEnabled);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Until_the_network_tells_the_date_they_stay_off_and_the_menu_opens(bool isSilent)
    {
        Clock.SetUtc(SecondFriday);
        RestartAfterKill();
        // Set between the restart and the start, so that the first question for the date already
        // meets a silent server or a missing network.
        Hosted.StandIns.StaticFiles.Control.Delay = isSilent ? 1000 : 0;
        GameEngine.Network.IsConnected = isSilent;
        StartGame();
        Seconds(6);
        Assert.Equal((false, "Main"), (SpecialOfferController.specialOffersEnabled, Stack));

        Hosted.StandIns.StaticFiles.Control.Delay = 0;
        GameEngine.Network.IsConnected = true;
        TakeBreak();
        Assert.True(SpecialOfferController.specialOffersEnabled);
    }

    /// <summary>
    /// Coming back into focus makes the game ask for the date again; the three seconds leave time
    /// for the answer.
    /// </summary>
    private static void TakeBreak()
    {
        GameEngine.LoseFocus();
        GameEngine.RegainFocus();
        Seconds(3);
    }

    private static DateTime Read(string text) => DateTime.Parse(text, System.Globalization.CultureInfo.InvariantCulture);
}
