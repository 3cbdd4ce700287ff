using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>The pack that operators can offer before the first drive.</summary>
public sealed class FirstOfferTests : StartupFixture
{
    private static bool IsOffering => MenuControl.instance?.promoPackWindow?.IsActive() == true;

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

    protected override void RegisterResources()
    {
        base.RegisterResources();
        ContentRecords.RegisterBuiltIn(GameEngine.Resources);
    }
}
