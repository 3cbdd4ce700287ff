/*
 * Checks when the starter pack is offered to a new player and that the first drive waits for it.
 * The remote placement value is published before StartGame, then the tutorial step is set by hand
 * and the popups are clicked through until the offer appears or the drive begins.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>The pack that operators can offer before the first drive.</summary>
public sealed class FirstOfferTests : StartupFixture
{
    private static bool IsOffering => MenuControl.instance?.promoPackWindow?.IsActive() == true;

    /// <summary>
    /// A missing menu counts as true, since null differs from false: once the scene has changed
    /// there is no menu left to ask. IsOffering treats the same case as false.
    /// </summary>
    private static bool IsDriveComing => MenuControl.instance?.IsPreparingForSceneChange != false;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_first_drive_begins_when_the_offer_is_closed_or_cannot_be_made(bool canBeShown)
    {
        StandIns.RemoteConfiguration.Published["first_starter_pack_placement"] = "1";
        StartGame();
        Seconds(1);
        Assert.True(PlayFabManager.Instance.IsLoggedIn);
        // Set on the loaded resource before the tutorial starts, so that the offer finds its item
        // switched on or off.
        GameEngine.Resources.Load<PopupIAP>(PopupIAP.ResourcePath)!.items.Find(item => item.name == RemoteConfig.StarterPackId)!.active = canBeShown;
        TutorialManager.Instance.ChangeStep(TutorialStep.Start);
        TutorialManager.Instance.Refresh();
        Seconds(1);
        Click(SceneObject.FindFirst<Popup>()!.buttons.Single());
        Assert.Equal((canBeShown, !canBeShown), (IsOffering, IsDriveComing));
        if (canBeShown)
        {
            Assert.Equal(RemoteConfig.StarterPackId, PromotionManager.Instance.StarterPacks.currentStarterPackId);
            Hand.Hold(Key.Escape);
            Assert.True(IsDriveComing);
        }
    }

    /// <summary>After a race the lessons lead to the map, without the main screen.</summary>
    [Theory]
    [InlineData("2", TutorialStep.ZoneRace)]
    [InlineData("3", TutorialStep.ZoneRaceLost)]
    [InlineData("4", TutorialStep.InfluenceRaceWon)]
    [InlineData("4", TutorialStep.InfluenceRace)]
    public void The_map_offers_the_pack_once_its_moment_has_come(string placement, TutorialStep step)
    {
        StandIns.RemoteConfiguration.Published["first_starter_pack_placement"] = placement;
        StartGame();
        Hand.Press("That's me");
        PopupManager.ClearAll();
        TutorialManager.Instance.ChangeStep(step);
        CarManager.Instance.AwardCar("1");
        CarManager.Instance.CurrentPlayerCarId = "1";
        MenuControl.instance!.ShowPane(PaneType.RaceMap, canBackToPrevious: true);
        // Other popups can stand before the offer. The loop ends as soon as it shows; where none
        // is due, as for InfluenceRace with placement 4, it runs all four rounds, 8 seconds.
        for (var speech = 0; speech < 4 && !IsOffering; speech++)
        {
            Seconds(2);
            if (SceneObject.FindFirst<Popup>() is { } popup)
            {
                Click(popup.buttons[0]);
            }
        }
        Assert.Equal(step != TutorialStep.InfluenceRace, IsOffering);
    }

    protected override void RegisterResources()
    {
        base.RegisterResources();
        ContentRecords.RegisterBuiltIn(GameEngine.Resources);
    }
}
