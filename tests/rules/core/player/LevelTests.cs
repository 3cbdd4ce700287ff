/*
 * Checks that AwardLevel gives one level per call, keeps the surplus experience and saves the
 * result.
 */
namespace VortaRun.Rules.Tests;

public class LevelTests : PlayerFixture
{
    [Fact]
    public void Experience_gives_one_level_at_a_time_and_the_rest_stays()
    {
        PlayerData.TrySpendingFuel(6, refresh: false);
        Assert.Null(PlayerData.AwardLevel());
        PlayerData.AddExp(250);
        // 250 points exceed the 100 needed, but progress stays just below full until the level is
        // awarded.
        Assert.Equal(0.99f, PlayerData.LevelProgress);

        Assert.Equal(3, PlayerData.AwardLevel()!.reward);
        Assert.Equal((2, 150, 4), (PlayerData.Level, PlayerData.Xp, PlayerData.Fuel));

        // The last entry of the table asks for nothing, which counts as one, and holds for all further levels.
        Assert.Equal(4, PlayerData.AwardLevel()!.reward);
        // 150 - 1 = 149, and this level also fills the tank, which the one before left at 4.
        Assert.Equal((3, 149, 10), (PlayerData.Level, PlayerData.Xp, PlayerData.Fuel));
        Assert.True(PlayerData.IsLevelPending());
    }

    [Fact]
    public void A_level_is_kept_when_the_game_ends_right_after_it()
    {
        PlayerData.AddExp(250);
        PlayerData.AwardLevel();
        // No Save comes before this, so awarding the level must have stored it.
        Reopen();
        Assert.Equal((2, 150), (PlayerData.Level, PlayerData.Xp));
    }
}
