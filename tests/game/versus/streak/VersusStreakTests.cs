/*
 * Checks the streak of won races: how it moves on, how the strip shows it and how its rewards are
 * claimed. A win is reported straight to the rules and stays pending until the replay list is
 * refreshed, which moves the streak one step. The strip follows later with an animation, so the
 * tests wait some seconds before they read it. Rewards are paid only when they are claimed.
 */
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

/// <summary>What wins in a row pay.</summary>
public sealed class VersusStreakTests : VersusFixture
{
    private static VersusStreakDisplay Strip => Pane.streakDisplay;

    [Fact]
    public void A_win_moves_the_streak_on_once_and_its_reward_is_paid_once()
    {
        EnterVersus();
        Win();
        Assert.True(Versus.HasPendingStreak(1));
        Hand.Press(Pane.RefreshReplayListAction);
        Seconds(0.2f);
        // The step has already been taken while the strip still reads 0/7. The display catches up
        // within the next four seconds.
        Assert.Equal((1, false), (Versus.GetStreakStep(1), Versus.HasPendingStreak(1)));
        Assert.Equal("0/7", Strip.streakDisplay.Text);
        Seconds(4);
        Assert.Equal("1/7", Strip.streakDisplay.Text);

        var cash = PlayerData.Cash;
        var item = Strip.Object.GetComponentsInChildren<VersusRewardItem>().First();
        Hand.Press(item.ClaimAction);
        Assert.Equal(cash + 2000, PlayerData.Cash);
        Assert.False(item.button.Object.IsActive);
    }

    [Fact]
    public void Parts_come_one_by_one_and_after_the_last_step_wins_pay_no_more()
    {
        EnterVersus();
        var rewards = Versus.GetStreakData(1)!.rewards;
        // Overwrites the last two rewards in the game's own array, so it has to happen before the
        // wins.
        rewards[^2] = new VersusStreakReward { variant = VersusStreakReward.Variant.Part, detailId = "sp_1_2", quantity = 3 };
        rewards[^1] = new VersusStreakReward { variant = VersusStreakReward.Variant.Car, detailId = "8" };
        // Two wins more than there are rewards: the extra ones must neither add a claim nor push
        // the display past 7/7.
        for (var win = 0; win < rewards.Length + 2; win++)
        {
            Win();
            Hand.Press(Pane.RefreshReplayListAction);
            Seconds(0.2f);
        }
        Seconds(4);
        Assert.Equal(Enumerable.Range(0, rewards.Length), Versus.GetRewardsToClaim(1));
        Assert.Equal("7/7", Strip.streakDisplay.Text);
        var items = Strip.Object.GetComponentsInChildren<VersusRewardItem>().ToArray();
        Hand.Press(items[^2].ClaimAction);
        Hand.Press(items[^1].ClaimAction);
        // The reward holds three parts, but one press brings one.
        Assert.Equal((1, 1), (PlayerData.GetItemQuantity("sp_1_2"), Garage.GetPlayerCarCount()));
        Assert.DoesNotContain(rewards.Length - 1, Versus.GetRewardsToClaim(1));
    }

    [Fact]
    public void The_row_counts_each_win_and_stays_where_it_has_moved()
    {
        EnterVersus();
        for (var win = 0; win < Versus.GetStreakMax(1); win++)
        {
            Win();
            Hand.Press(Pane.RefreshReplayListAction);
            var places = new List<float>();
            for (var frame = 0; frame < 240; frame++)
            {
                Frames(1);
                places.Add(Strip.roller.Transform.LocalPosition.X);
            }
            // Compares neighbouring frames: the row may move by at most 20 in one frame, so a jump
            // back to an earlier place would be caught.
            Assert.All(places.Zip(places.Skip(1)), step => Assert.InRange(MathF.Abs(step.Second - step.First), 0, 20));
            Assert.Equal($"{win + 1}/7", Strip.streakDisplay.Text);
        }
    }

    /// <summary>
    /// Steps count from 0, so step 3 of 7 is the middle one and needs no shift. Earlier steps shift
    /// the row by a positive amount, later ones by a negative one.
    /// </summary>
    [Theory]
    [InlineData(0, 7, 340)]
    [InlineData(1, 7, 170)]
    [InlineData(3, 7, 0)]
    [InlineData(5, 7, -340)]
    public void The_current_reward_stands_in_the_middle(int step, int count, float offset) =>
        Assert.Equal(offset, VersusStreakDisplay.GetRewardPositionOffset(step, count));

    /// <summary>
    /// Reports a win without driving a race. It needs at least one replay found, so EnterVersus has
    /// to come first.
    /// </summary>
    private static void Win() =>
        Versus.RaceFinished(new VersusRaceData { Tier = 1, replay = Versus.foundReplays[0] }, hasWon: true);
}
