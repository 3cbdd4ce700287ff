/*
 * Plays the opening of a loot box and checks what the player owns and sees at each moment. `Award`
 * passes a box from `CreateBox` to `LootboxManager`, which pays out before the window turns a
 * card. The tests then move time on with `Seconds` and `Frames`, press, skip or leave, and compare
 * the wallet with the number of open cards. Boxes awarded while another one is playing wait their
 * turn, and the exit callbacks show in which order they were closed.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;
using ZLT.Ads;

namespace VortaRun.Game.Tests;

public sealed class UnpackWindowTests : CareerScreensFixture
{
    private const int Prize = 700;

    private static LootboxUnpackWindow Window => Menu.lootboxUnpackWindow!;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_prize_is_in_the_wallet_before_anything_is_shown(bool isClosedAtOnce)
    {
        var before = PlayerData.Cash;
        Award(CreateBox());
        Assert.Equal(before + Prize, PlayerData.Cash);
        if (isClosedAtOnce)
        {
            // After a restart in the middle of the show the sum must be the same: the prize is
            // neither lost nor paid twice.
            StartAgain(isKilled: false);
            Assert.Equal(before + Prize, PlayerData.Cash);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_card_waits_for_a_press_before_the_next_one_turns(bool isByKey)
    {
        var exits = 0;
        Award(CreateBox(extra: 2), () => exits++);
        // Far more time than one card needs, so a second card turning by itself would be noticed.
        Seconds(6);
        Assert.Equal(1, Window.CardsOpen);
        Hand.Hold(Key.Escape);
        Assert.True(Window.IsActive());

        GoOn();
        Seconds(3);
        Assert.Equal(2, Window.CardsOpen);
        Assert.False(Window.isInteractable);
        GoOn();
        Seconds(3);
        // The box has three cards. Two presses turned the second and the third, and this one moves
        // on from the last card, after which the window can be left.
        GoOn();
        Seconds(2);
        Assert.True(Window.isInteractable);

        Tap(Window.exitButton);
        Frames(2);
        Assert.Equal((false, 1, false), (Window.IsActive(), exits, LootboxManager.isAnimationPlaying));

        void GoOn()
        {
            if (isByKey)
            {
                Hand.Hold(Key.Enter);
            }
            else
            {
                // A swipe that ends where it began is a plain touch of the screen.
                Swipe(new(300, 300), new(300, 300));
            }
        }
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(1.6f)]
    [InlineData(2.3f)]
    [InlineData(4)]
    public void Skipping_shows_every_card_at_any_moment(float seconds)
    {
        Award(CreateBox(extra: 3));
        Seconds(seconds);
        Tap(Window.skipButton);
        Assert.Equal((4, true), (Window.CardsOpen, Window.isInteractable));
        // Turns still pending from before the skip would show up now as extra cards.
        Seconds(4);
        Assert.Equal(4, Window.CardsOpen);
        Assert.False(HasLogged(LogLevel.Error, ""));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5)]
    [InlineData(3)]
    public void A_video_adds_its_cards_once_however_slow_it_opens(double delay)
    {
        OfferVideo(AdSlot.FUEL);
        Hosted.StandIns.AdNetwork.Control.Delay = delay;
        var before = PlayerData.Cash;
        Award(CreateBox(improvedBy: 2));
        Frames(2);
        Hand.Press(Window.SkipAction);
        Seconds(0.2f);
        Tap(Window.improveButton);
        // Escape is held while the video may still be on its way, and must not cost the player the
        // cards.
        Hand.Hold(Key.Escape);
        Seconds((float)delay + 0.3f);
        var after = PlayerData.Cash;
        Assert.True(after > before + Prize);
        Assert.Single(Hosted.StandIns.PlatformAnalytics.Journal, "ad_after_lootbox");

        // Reports the same reward a second time. Cash must stay as it was, with three cards open:
        // the prize and the two added by the video.
        AdsListener.RewardedVideoReceivedRewardEvent.Fire("");
        Hand.Press(Window.SkipAction);
        Assert.Equal((after, 3, false), (PlayerData.Cash, Window.CardsOpen, Window.CanImprove));
    }

    [Fact]
    public void Boxes_given_together_open_one_after_the_other()
    {
        List<string> left = [];
        Award(CreateBox(), () =>
        {
            left.Add("first");
            // Awarded from the callback of the first box, when the second is already waiting, so
            // it goes to the end of the queue.
            Award(CreateBox(), () => left.Add("third"));
        });
        Award(CreateBox(), () => left.Add("second"));
        for (var i = 0; i < 3; i++)
        {
            Assert.True(Window.IsActive() && LootboxManager.isAnimationPlaying);
            Hand.Press(Window.SkipAction);
            Hand.Hold(Key.Escape);
        }
        Assert.Equal(["first", "second", "third"], left);
        Assert.False(Window.IsActive());
    }

    [Fact]
    public void A_box_waits_for_what_the_player_is_being_told()
    {
        StoreManager.RewardBoughtEvent.Fire(Reward.WithPremium(Prize));
        Award(CreateBox());
        // Six seconds are enough to open the first card, as the same wait shows once the popup is
        // closed. Zero cards here means the box was held back.
        Seconds(6);
        Assert.Equal((true, 0), (PopupManager.HasActivePopups(), Window.CardsOpen));

        Hand.Hold(Key.Escape);
        Seconds(6);
        Assert.Equal((false, 1), (PopupManager.HasActivePopups(), Window.CardsOpen));
    }

    private static void Award(LootboxData box, Action? onExit = null) =>
        LootboxManager.Instance.AwardLootboxAndPlayAnimation(box, onExit);

    /// <summary>
    /// Each entry of the fixed drops becomes a card, even one of zero. `extra: 2` gives 700, 0, 0:
    /// three cards, with only the first worth anything. The video then adds `improvedBy` more, all
    /// cash because of the chance of 100.
    /// </summary>
    private static LootboxData CreateBox(int extra = 0, int improvedBy = 0) => new()
    {
        id = "1",
        softCurrencyChance = 100,
        fixedSoftCurrencyDrops = [Prize, .. new int[extra]],
        improvedDropCount = improvedBy,
    };
}
