/*
 * Plays the lucky race through its screen and checks what it costs, what it pays and what outlives
 * a restart. A test offers a video and taps the race button; the race follows, shifts are reported
 * straight to MinigameController, and after FinishRace the prize is claimed on the screen.
 * Charges, score and rewards are read from that controller, so the order of race, clock change and
 * claim matters.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using ShiftType = VortaRun.Simulation.Car.ShiftType;

namespace VortaRun.Game.Tests;

/// <summary>The lucky race: video, charge, race, score, prize.</summary>
public sealed class LuckyRaceTests : CareerScreensFixture
{
    private static MinigamePane Screen => (MinigamePane)Menu.minigamePane!;

    [Fact]
    public void A_video_pays_the_race_and_its_shifts_the_prize()
    {
        OpenScreen();
        OfferVideo(AdSlot.MINIGAME);
        Tap(Screen.raceButton);
        Frames(20);
        Assert.Equal(2, MinigameController.MinigameCharges);
        Assert.Equal(RaceVariant.Minigame, Race.current!.RaceVariant);

        // Both balances are taken after the start, so the later comparison covers the prize alone:
        // premium currency grows by the second reward, which 80 points reach, and cash stays.
        var (cash, gold) = (PlayerData.Cash, PlayerData.PremiumCurrency);
        Shift(ShiftType.Perfect, 2);
        Shift(ShiftType.Good, 1);
        Shift(ShiftType.Late, 1);
        FinishRace();
        Assert.Equal("Main Minigame", Stack);
        Assert.Equal("80", Screen.yourScoreText.Text);
        Assert.False(Screen.raceButton.Object.IsActive);

        Seconds(2);
        Assert.True(Screen.rewards[1].achievedAnim.IsActive);
        Tap(Screen.claimButton);
        Frames(3);
        Assert.Equal((cash, gold + MinigameController.ShownRewards[1].rewardAmount), (PlayerData.Cash, PlayerData.PremiumCurrency));

        MinigameController.ClaimReward();
        Answer("popup_ok");
        Assert.Equal((0, false), (MinigameController.Score, MinigameController.IsRewardAvailable));
        Assert.True(Screen.raceButton.Object.IsActive);
        Assert.Null(TopPopup);
    }

    /// <summary>
    /// Three of the cases explain themselves in a popup; a player who leaves the video early gets
    /// none, hence the null. Without a race no charge is taken, so 3 remain.
    /// </summary>
    [Theory]
    [InlineData("offline", "please_try_again_later_vs")]
    [InlineData("no video", "no_video")]
    [InlineData("not shown", "no_video")]
    [InlineData("left early", null)]
    public void Without_a_whole_video_there_is_no_race_and_no_cost(string course, string? message)
    {
        OpenScreen();
        if (course == "offline")
        {
            Hosted.StandIns.Environment.Network.IsConnected = false;
        }
        else if (course != "no video")
        {
            OfferVideo(AdSlot.MINIGAME, isLeftEarly: true);
            Hosted.StandIns.AdNetwork.Control.Mode = course == "not shown" ? ServiceMode.Fail : ServiceMode.Refuse;
        }
        Frames(3);

        Tap(Screen.raceButton);
        Frames(20);
        Assert.Equal(message, TopPopup?.bodyDisplay!.localizationId);
        Assert.Equal(3, MinigameController.MinigameCharges);
        Assert.Null(Race.current);
    }

    [Fact]
    public void A_video_that_is_slow_to_open_finds_the_player_where_it_was_asked_for()
    {
        OpenScreen();
        OfferVideo(AdSlot.MINIGAME);
        Hosted.StandIns.AdNetwork.Control.Delay = 2;
        Tap(Screen.raceButton);
        // The video is still two seconds away. Leaving now would let the race start from a screen
        // where nobody asked for it.
        Hand.Hold(Key.Escape);
        Seconds(1);
        Assert.Equal(("Main Minigame", null), (Stack, Race.current));
        Seconds(5);
        Assert.Equal(RaceVariant.Minigame, Race.current!.RaceVariant);
    }

    [Fact]
    public void The_way_back_after_the_race_leads_to_where_it_was_found()
    {
        Open(PaneType.SpecialRacesPane);
        Hand.Press(Menu.specialRacesWindow!.MinigameAction);
        Seconds(1);
        var way = Stack;
        OfferVideo(AdSlot.MINIGAME);
        Tap(Screen.raceButton);
        Frames(20);
        FinishRace();
        Assert.Equal(way, Stack);
    }

    [Fact]
    public void Charges_come_back_one_by_one()
    {
        RunRace(ShiftType.Late);
        Clock.Advance(TimeSpan.FromHours(1));
        RunRace(ShiftType.Late);
        // The second race, an hour later, takes a charge without restarting the wait: 12 hours
        // less 1 leaves 11.
        Assert.Equal((1, 11), (MinigameController.MinigameCharges, Math.Round(MinigameController.TimeUntilCharge.TotalHours)));

        Clock.Advance(TimeSpan.FromHours(30));
        Seconds(2);
        // Thirty hours hold two waits of 12, yet one charge is added and a full wait starts again,
        // so 1 becomes 2 and not 3.
        Assert.Equal((2, 12), (MinigameController.MinigameCharges, Math.Round(MinigameController.TimeUntilCharge.TotalHours)));

        Clock.Advance(TimeSpan.FromHours(12));
        Seconds(2);
        Assert.Equal((3, null), (MinigameController.MinigameCharges, MinigameController.ResetDate));
    }

    [Fact]
    public void Another_number_of_charges_holds_at_once()
    {
        RunRace(ShiftType.Late);
        Clock.Advance(TimeSpan.FromHours(13));
        Seconds(2);
        // The last field limits the charges and the middle one is the wait in hours. Raising the
        // limit from 3 to 5 gives nothing away but starts a wait; lowering it to 2 cuts the count
        // and ends the wait.
        SetRemote("Lucky_race_controller", "1;12;5");
        Seconds(2);
        Assert.Equal((3, 12), (MinigameController.MinigameCharges, Math.Round(MinigameController.TimeUntilCharge.TotalHours)));

        SetRemote("Lucky_race_controller", "1;12;2");
        Assert.Equal((2, TimeSpan.Zero), (MinigameController.MinigameCharges, MinigameController.TimeUntilCharge));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_waiting_prize_is_never_lost(bool isKilled)
    {
        RunRace(ShiftType.Perfect);
        // Noted before the hours pass, because the next race is another one by then and the claim
        // must still pay for the race that was run.
        var (race, cash) = (MinigameController.activeRace, PlayerData.Cash);
        var prize = MinigameController.currentRewards[0].rewardAmount;
        Clock.Advance(TimeSpan.FromHours(30));
        Seconds(2);
        Assert.NotEqual(race, MinigameController.NextRace);

        StartAgain(isKilled);
        OpenScreen();
        Seconds(2);
        Tap(Screen.claimButton);
        Assert.Equal(cash + prize, PlayerData.Cash);

        // A kill right after the claim shows that the payment was already stored: claiming once
        // more adds nothing.
        StartAgain(isKilled: true);
        MinigameController.ClaimReward();
        Assert.Equal((cash + prize, false), (PlayerData.Cash, MinigameController.IsRewardAvailable));
    }

    [Fact]
    public void A_race_that_ends_with_the_program_pays_for_its_shifts()
    {
        OpenScreen();
        OfferVideo(AdSlot.MINIGAME);
        Tap(Screen.raceButton);
        Frames(20);
        // No FinishRace follows, so these two shifts alone must earn the first reward after the
        // restart.
        Shift(ShiftType.Perfect, 2);
        StartAgain(isKilled: false);

        OpenScreen();
        Seconds(2);
        var cash = PlayerData.Cash;
        Tap(Screen.claimButton);
        Assert.Equal(cash + MinigameController.currentRewards[0].rewardAmount, PlayerData.Cash);
    }

    [Fact]
    public void A_prize_can_still_be_fetched_when_the_race_is_switched_off()
    {
        RunRace(ShiftType.Perfect);
        // The prize is already waiting when the race is switched off; once it is fetched, the
        // player lands on the main screen and its pin is gone.
        SetRemote("Lucky_race_controller", "0;12;3");
        OpenMenu();
        var main = (MainPane)Menu.mainPane!;
        Tap(main, nameof(MainPane.MinigameAction));
        Seconds(2);
        var cash = PlayerData.Cash;
        Tap(Screen.claimButton);
        Frames(2);
        Answer("popup_ok");
        Seconds(1);
        Assert.True(PlayerData.Cash > cash);
        Assert.Equal(("Main", false), (Stack, main.luckyRacePin.IsActive));
    }

    private static void OpenScreen()
    {
        Open(PaneType.Minigame);
        Seconds(0.5f);
    }

    /// <summary>Runs a race with two shifts of a kind.</summary>
    private static void RunRace(ShiftType quality)
    {
        OpenScreen();
        OfferVideo(AdSlot.MINIGAME);
        Tap(Screen.raceButton);
        Frames(20);
        Shift(quality, 2);
        FinishRace();
    }

    /// <summary>
    /// Reports shifts without driving. Gears count from 0 in each call, so two perfect shifts and
    /// then a good one arrive as gears 0, 1 and 0.
    /// </summary>
    private static void Shift(ShiftType quality, int times)
    {
        for (var gear = 0; gear < times; gear++)
        {
            MinigameController.IncreaseShifts(gear, quality);
        }
    }
}
