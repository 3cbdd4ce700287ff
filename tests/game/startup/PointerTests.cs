/*
 * Puts the tutorial into a given state, loads the menu and checks which of three rings are shown.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

/// <summary>The rings that lead a new player, in a game that comes through its loader.</summary>
public sealed class PointerTests : StartupFixture
{
    [Fact]
    public void After_every_start_rings_lead_to_the_next_race_or_to_the_upgrades()
    {
        StartGame();
        CarManager.Instance.AwardCar("1");
        CarManager.Instance.CurrentPlayerCarId = "1";
        TutorialManager.Instance.ChangeStep(TutorialStep.ZoneRaceExplained);
        Assert.Equal((true, true, false), Rings);

        // A newly loaded menu has to find the same rings from the state of the tutorial alone.
        GameEngine.Scenes.Load(SceneNames.Menu);
        Seconds(2);
        Assert.Equal((true, true, false), Rings);

        // With the upgrades explained, the rings for map and race must give way to the one for
        // upgrades.
        TutorialManager.Instance.Lessons.UpgradeStep = UpgradeTutorialStep.Explained;
        GameEngine.Scenes.Load(SceneNames.Menu);
        Seconds(2);
        Assert.Equal((false, false, true), Rings);
    }

    protected override GameData CreateContent() => BuiltInContent.Load();

    /// <summary>
    /// The order is map, race, upgrades; it reads the items of the present menu.
    /// </summary>
    private static (bool Map, bool Race, bool Upgrades) Rings =>
        (MenuTutorialItems.instance!.goMap!.IsActive, MenuTutorialItems.instance.goRace!.IsActive, MenuTutorialItems.instance.goUpgrades!.IsActive);
}
