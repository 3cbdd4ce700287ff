/*
 * Lets the menu rest, then measures frame by frame how much memory the game's thread allocates.
 */
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

public class IdleMenuTests : StartupFixture
{
    private const int WatchedSeconds = 10;

    [Fact]
    public void A_menu_in_which_nothing_happens_leaves_no_garbage()
    {
        StartGame();
        Seconds(10);
        var amounts = new List<long>();
        // Ten seconds make 600 frames, of which at most 60 may allocate; the ten seconds before
        // let the start settle.
        for (var frame = 0; frame < WatchedSeconds * 60; frame++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Frames(1);
            amounts.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }

        // Timers make a new text once a second, and some movements begin anew.
        Assert.InRange(amounts.Count(amount => amount > 0), 0, amounts.Count / 10);
    }

    protected override GameData CreateContent() => BuiltInContent.Load();
}
