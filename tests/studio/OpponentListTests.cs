/*
 * Opens the exhibit of versus opponents and refreshes its list sixty times, checking every list
 * for repeated names and for its least length.
 */
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.Studio.Tests;

/// <summary>The published players and those of the content have their names from the same sheet.</summary>
public sealed class OpponentListTests : GalleryFixture
{
    [Fact]
    public void No_list_has_anybody_twice()
    {
        var (name, build) = VersusSheet.All.Single(exhibit => exhibit.Name == "versus-opponents");
        Show(name, build, seconds: 3);
        for (var search = 0; search < 60; search++)
        {
            Hand.Press(MenuControl.instance!.versusPane!.RefreshReplayListAction);
            // About thirty frames of game time, so that the search can finish before its result is
            // read.
            Pass(1.5f);
            var names = VersusManager.Instance.foundReplays.Select(found => found.replay.playerName).ToArray();
            Assert.Distinct(names);
            Assert.True(names.Length >= VersusManager.MinReplayCount);
        }
    }
}
