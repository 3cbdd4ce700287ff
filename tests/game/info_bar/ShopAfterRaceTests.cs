/*
 * Settles a race before the menu opens, leaves the results for the shop while they are still being
 * told, and checks that the cash shown has caught up with the player's data.
 */
using Menu.PlayerInfo;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

public sealed class ShopAfterRaceTests : CareerScreensFixture
{
    [Fact]
    public void Who_leaves_for_the_shop_while_a_race_is_told_sees_its_pay_there()
    {
        Go(RaceVariant.Zone);
        // A race pays before the menu is there.
        FinishRace(scene: SceneNames.Interscene);
        RaceSettlement.Apply(Race.current!);
        OpenMenu();
        // Makes sure that the press below really interrupts the telling.
        Assert.True(((ResultsPane)Menu.resultsPane!).IsTelling);

        Hand.Press(InfoBar.instance!.ShopAction);
        Seconds(2);
        Assert.Equal(FormatHelper.FormatAmount(PlayerData.Cash), InfoBar.instance.fundsDisplay.cashDisplay.display.Text);
    }
}
