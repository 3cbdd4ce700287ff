/*
 * Opens panes on top of the main screen, presses the back action of the info bar and compares the
 * text of the pane stack with the expected one. Open puts the panes down one by one, so the last
 * in the list is the one that back is pressed on.
 */
using Menu.PlayerInfo;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

public sealed class InfoBarBackTests : MenuFixture
{
    [Theory]
    [InlineData(new[] { PaneType.RaceMap, PaneType.Garage }, "Main RaceMap")]
    [InlineData(new[] { PaneType.RaceMap, PaneType.Results }, "Main")]
    [InlineData(new[] { PaneType.RaceMap, PaneType.SpecialRacesPane }, "Main RaceMap")]
    [InlineData(new[] { PaneType.SpecialRacesPane, PaneType.Minigame }, "Main SpecialRacesPane")]
    public void The_way_back_depends_on_the_pane(PaneType[] opened, string stack)
    {
        Open(opened);
        Hand.Press(InfoBar.instance!.BackAction);
        Seconds(0.5f);

        Assert.Equal(stack, Stack);
    }

    [Fact]
    public void An_advertisement_comes_before_the_way_back_from_results()
    {
        // With an ad due on game_exit, the press leaves the stack as it was; the way back follows
        // within the next second.
        StartAds("""{"countryGroups":[{"defaultConfig":{"showTriggers":["game_exit"]}}]}""");
        Open(PaneType.Results);

        Hand.Press(InfoBar.instance!.BackAction);
        Assert.Equal("Main Results", Stack);

        Seconds(1);
        Assert.Equal("Main", Stack);
    }

    private static void Open(params PaneType[] panes)
    {
        foreach (var pane in panes)
        {
            Menu.ShowPane(pane, canBackToPrevious: true);
            Seconds(0.5f);
        }
    }
}
