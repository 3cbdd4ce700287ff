/*
 * Runs a start through the loader scene while the store still owes a purchase, and checks that the
 * goods are handed over, with a popup, only after the loader has been passed.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Rules.Tests;

public sealed class LatePurchaseTests : StartupFixture
{
    [Fact]
    public void What_is_owed_waits_until_the_saved_game_is_settled()
    {
        Hosted.Store.Initialize();
        // Bought at the store itself and not through StoreManager, so the goods are still owed
        // when the process is killed.
        Hosted.Store.Purchase("gold_3", null);
        Frames(5);
        RestartAfterKill();

        GameEngine.Scenes.Load(0);
        while (Loader.timesPassedThroughLoader == 0)
        {
            Assert.DoesNotContain(LogLines, line => line.Text.Contains("Awarding item"));
            Frames(1);
        }
        Seconds(1);
        Assert.True(HasLogged(LogLevel.Information, "Awarding item: gold_3"));
        Assert.Equal("popup_iap_label", SceneObject.FindFirst<Popup>()!.labelDisplay!.localizationId);
        Assert.Equal(GameData.instance.startingCurrency.premiumAmount + 260, PlayerData.PremiumCurrency);
    }

    protected override void RegisterResources()
    {
        base.RegisterResources();
        ContentRecords.RegisterBuiltIn(GameEngine.Resources);
    }
}
