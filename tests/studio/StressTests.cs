using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Studio.Tests;

public sealed class StressTests
{
    [Fact]
    public void Kills_and_damage_cost_the_player_nothing()
    {
        using var lane = new StressLane();
        StressRound[] rounds =
        [
            StressRound.Kill, StressRound.KillAfterRace, StressRound.KillWhileWriting, StressRound.DiskErrors,
            StressRound.DamagedProfile, StressRound.DamagedPublished, StressRound.Settle,
        ];
        Array.ForEach(rounds, lane.Play);
        Assert.Empty(lane.Losses);
    }

    [Fact]
    public void What_is_lost_is_found()
    {
        using var lane = new StressLane();
        lane.Play(StressRound.Settle);
        Assert.Empty(lane.Losses);

        var preferences = new Preferences(DataFolders.Under(lane.Folder).Data);
        preferences.SetText(SaveManager.PrefsKey, preferences.GetText(SaveManager.PrefsKey).Replace("\"DailyR\"", "\"Gone\"", StringComparison.Ordinal));
        Assert.True(preferences.Flush());
        lane.Play(StressRound.Settle);
        Assert.Contains(lane.Losses, loss => loss.Contains("DailyR", StringComparison.Ordinal));
        Assert.Contains(lane.Losses, loss => loss.Contains("login rewards", StringComparison.Ordinal));
    }
}
