/*
 * Checks the content that ships with the game: that it loads once, is linked up after loading and
 * survives being written and read as a package. The fixture is given the built-in content in place
 * of small test data, so a change to the shipped cars, tiers or rewards can fail here. A last test
 * covers the list of products that may be offered.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

public sealed class GameDataTests : GameFixture
{
    [Fact]
    public void The_shipped_content_loads_once_and_is_set_up()
    {
        GameData.Init(force: false);
        var data = GameData.instance;
        // A second Init without force must keep the loaded object, because others, such as the
        // viewer, hold a reference to it.
        GameData.Init(force: false);
        Assert.Same(data, GameData.instance);
        Assert.Same(data, SceneObject.Find(nameof(GameDataViewer))!.GetComponent<GameDataViewer>()!.data);

        Assert.Equal([1, 2, 3, 4, 5], data.raceTiers.Select(tier => tier.bossRaceGroup.Tier));
        Assert.All(data.cars, car => Assert.Equal(7, car.upgradeGroups.Count));
        Assert.Equal([1, 2, 3, 4, 5], data.statDisplayBounds.Select(bounds => bounds.tier));
        Assert.Contains(data.vevaroziredizRewards, reward => reward is FreeRewardBlueprint);
        // The sockets refer to the very objects of the sub-part list and not to copies, so a
        // change to a part is seen from both sides.
        Assert.Same(data.subParts[0], Array.Find(data.cars[0].upgradeGroups[0].sockets[0].matchingSubParts, part => part.id == data.subParts[0].id));
        // Levels out of range are brought to the nearest end: -4 gives the first and 1000 the
        // last, so callers need no check of their own.
        Assert.Same(data.levels[0], data.GetLevelData(-4));
        Assert.Same(data.levels[^1], data.GetLevelData(1000));
    }

    [Fact]
    public void Every_field_of_the_content_survives_its_package()
    {
        var data = ContentBundleController.Instance.LoadContent();
        var bytes = ContentRecords.Types.Write(data);
        // Comparing bytes after writing, reading and writing again covers the whole content
        // without naming a field.
        Assert.Equal(bytes, ContentRecords.Types.Write(ContentRecords.Types.Read(nameof(GameData), bytes)));
    }

    [Fact]
    public void The_offer_gate_knows_the_products_and_nothing_else()
    {
        // The known products come from the built-in records, so these must be registered before
        // CanShow is asked.
        ContentRecords.RegisterBuiltIn(GameEngine.Resources);
        Assert.True(PopupIAP.CanShow("starterpack_4"));
        // An unknown product is answered with false and a logged error, not with an exception;
        // adding it makes it known.
        Assert.False(PopupIAP.CanShow("new"));
        PopupIAP.Add("new");
        Assert.True(PopupIAP.CanShow("new"));
        Assert.True(HasLogged(LogLevel.Error, "[PopupIAP] not found: new"));
    }

    protected override GameData CreateContent() => BuiltInContent.Load();
}
