/*
 * Checks what the versus mode keeps for a tier (car, points, daily streak) when the game is
 * closed, a day passes, the clock goes back or the saved text is replaced. The tests change state
 * through the one VersusManager, restart or reload, and read it again. Versus looks the instance
 * up at each access, so no test holds on to a manager from before a restart.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

public sealed class VersusStateTests : CareerFixture
{
    private static VersusManager Versus => VersusManager.Instance;

    [Fact]
    public void Cars_and_points_last_and_the_streak_ends_with_the_day()
    {
        Versus.SetCarId(2, "11");
        Versus.ChangeVersusPoints(2, 4);
        Versus.ChangeVersusPoints(2, -10);
        // The total stops at zero: 4 - 10 gives 0 and 0 + 25 gives the expected 25, where a plain
        // sum would be 19.
        Versus.ChangeVersusPoints(2, 25);
        var progress = Versus.GetOrCreateProgress(2);
        progress.streakToRedeem = 0;
        progress.streakRewardsToRedeem.Add(0);
        Versus.MarkPendingStreakAsShown(2);
        Assert.InRange(Versus.DailyStreakRemainingSeconds, (12 * 3600) - 60, 12 * 3600);

        RestartGame(secondsClosed: 3600);
        Assert.Equal(("11", 25, 1), (Versus.GetCarId(2), Versus.GetVersusPoints(2), Versus.GetStreakStep(2)));
        Assert.Equal([0], Versus.GetRewardsToClaim(2));

        // The first restart left about 11 hours of the day, so these 12 hours cross into the next
        // one.
        RestartGame(secondsClosed: 12 * 3600);
        Assert.Equal(("11", 25, 0), (Versus.GetCarId(2), Versus.GetVersusPoints(2), Versus.GetStreakStep(2)));
        Assert.Empty(Versus.GetRewardsToClaim(2));
    }

    [Fact]
    public void A_running_game_starts_the_new_day_by_itself()
    {
        Clock.Advance(TimeSpan.FromSeconds(Versus.DailyStreakRemainingSeconds - 2));
        Versus.GetOrCreateProgress(1).streakStep = 3;
        GameEngine.Time.Scale = 1;
        Versus.Refresh();
        // Only two seconds of the day are left, so five seconds of play cross its end.
        Seconds(5);
        Assert.Equal(0, Versus.GetStreakStep(1));
        Assert.InRange(Versus.DailyStreakRemainingSeconds, 86000, 86400);
    }

    [Fact]
    public void Turning_the_clock_back_gives_no_second_streak()
    {
        Versus.GetOrCreateProgress(1).streakStep = 3;
        Versus.Save();
        RestartGame(secondsClosed: -3 * 86400);
        Assert.Equal(3, Versus.GetStreakStep(1));
    }

    [Theory]
    [InlineData("{")]
    [InlineData("{\"progresses\":[null]}")]
    public void A_damaged_block_starts_afresh(string damaged)
    {
        RestartWith(VersusManager.PrefsKey, damaged);
        Assert.Equal((false, 0), (Versus.HasCarForTier(1), Versus.GetVersusPoints(1)));
        // The damaged text is kept under a second key, while an empty list takes its place under
        // the first.
        Assert.Equal(damaged, Save.GetString(VersusManager.PrefsKey + "_bad"));
        Assert.Contains("\"progresses\":[]", Save.GetString(VersusManager.PrefsKey));
    }

    [Fact]
    public void A_replaced_save_brings_its_own_versus_mode()
    {
        Versus.SetCarId(1, "11");
        Versus.ChangeVersusPoints(1, 70);
        // Holds car 11 and 70 points; the two changes that follow must be gone once this text is
        // loaded again.
        var other = Save.GetString(VersusManager.PrefsKey)!;
        Versus.SetCarId(1, "12");
        Versus.ChangeVersusPoints(3, 5);

        Save.SetString(VersusManager.PrefsKey, other);
        Global.ForceReload(loadFromManager: false);
        Assert.Equal(("11", 70, 0), (Versus.GetCarId(1), Versus.GetVersusPoints(1), Versus.GetVersusPoints(3)));

        Save.ForceLoadFromString("{}");
        Global.ForceReload(loadFromManager: false);
        Assert.Equal((null, 0), (Versus.GetCarId(1), Versus.GetVersusPoints(1)));
    }
}
