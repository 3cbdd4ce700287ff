/*
 * Plays stress rounds on a lane with a data folder of its own and reads from Losses what the
 * player has lost. One test demands that no round costs anything; the other damages a save on
 * purpose, to prove that losses are noticed.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Studio.Tests;

public sealed class StressTests
{
    [Fact]
    public void Whatever_happens_costs_the_player_nothing()
    {
        using var lane = new StressLane();
        Array.ForEach(Enum.GetValues<StressRound>(), lane.Play);
        Assert.Empty(lane.Losses);
    }

    [Fact]
    public void What_is_lost_is_found()
    {
        using var lane = new StressLane();
        // Shows that the save is whole beforehand, so that later losses come from the damage.
        lane.Play(StressRound.Settle);
        Assert.Empty(lane.Losses);

        var preferences = new Preferences(DataFolders.Under(lane.Folder).Data);
        preferences.SetText(SaveManager.PrefsKey, preferences.GetText(SaveManager.PrefsKey).Replace("\"DailyR\"", "\"Gone\"", StringComparison.Ordinal));
        // The change must be on disk before the next round reads the folder.
        Assert.True(preferences.Flush());
        lane.Play(StressRound.Settle);
        Assert.Contains(lane.Losses, loss => loss.Contains("DailyR", StringComparison.Ordinal));
        Assert.Contains(lane.Losses, loss => loss.Contains("login rewards", StringComparison.Ordinal));
    }
}
