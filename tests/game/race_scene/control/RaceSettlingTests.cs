using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.RaceScene;
using VortaRun.Game.Tests.CareerScreens;
using VortaRun.Game.UI;

namespace VortaRun.Game.Tests.Racing;

/// <summary>A race counts at the line: neither its film nor a talkative boss stands between the player and the prize.</summary>
public sealed class RaceSettlingTests : CareerScreensFixture
{
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_program_killed_after_the_line_has_lost_nothing(bool isBossRace, bool isBossSpeaking)
    {
        var cash = PlayerData.Cash;
        Drive(isBossRace ? Tier(1).bossRaceGroup.GetCurrentRace() : Tier(1).influenceRaceGroup.GetCurrentRace());
        var paid = Race.current!.GetTotalReward().Cash;
        if (isBossSpeaking)
        {
            WaitFor(() => GameEngine.Scenes.ActiveName == SceneNames.AfterBoss);
            Seconds(5);
        }

        StartAgain(isKilled: true);

        Assert.True(paid > 0);
        Assert.Equal((cash + paid, 1), (PlayerData.Cash, Races.TotalRacesCompleted));
        Assert.Equal(1, isBossRace ? Tier(1).bossRaceGroup.CurrentTotalStep : Tier(1).influenceRaceGroup.CurrentStep);
    }

    [Fact]
    public void The_menu_counts_up_what_was_paid_before_it_opened()
    {
        var cash = PlayerData.Cash;
        Drive(Tier(1).influenceRaceGroup.GetCurrentRace());
        WaitFor(() => MenuControl.instance?.GetCurrentPaneType() == PaneType.Results);
        Assert.Equal(FormatHelper.FormatAmount(cash), ShownCash);

        WaitFor(() => ShownCash != FormatHelper.FormatAmount(cash));
        Assert.NotEqual(FormatHelper.FormatAmount(PlayerData.Cash), ShownCash);
        Seconds(1.5f);
        Assert.Equal(FormatHelper.FormatAmount(PlayerData.Cash), ShownCash);
    }

    private static string ShownCash => InfoBar.instance!.fundsDisplay.cashDisplay.display.Text;

    /// <summary>Starts a race from the menu and crosses its line as the winner.</summary>
    private static void Drive(RaceData race)
    {
        Go(race);
        WaitFor(() => SceneObject.FindFirst<RaceControl>()?.race != null);
        Seconds(3);
        SceneObject.FindFirst<RaceControl>()!.ForceRaceWon();
    }

    private static void WaitFor(Func<bool> condition)
    {
        for (var frames = 0; !condition(); frames++)
        {
            Assert.True(frames < 6000, "It never came to pass");
            Frames(1);
        }
    }
}
