using VortaRun.Engine;
using VortaRun.Game.Ads;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.UI;
using ZLT.Localization;

namespace VortaRun.Game.Garage;

/// <summary>The mechanic's screen: a boost for the next races, or fuel.</summary>
public sealed partial class MechanicPane : Pane
{
    /// <summary>What the player came for.</summary>
    public Mode currentMode;

    private readonly VideoRequest boostVideo;
    private readonly VideoRequest fuelVideo;

    private MechanicData mechanicData = new();

    public MechanicPane()
    {
        boostVideo = new VideoRequest(AdSlot.DAILY, AdMechanic);
        fuelVideo = new VideoRequest(AdSlot.FUEL, RewardedVideoClosed);
    }

    /// <summary>The two services of the mechanic.</summary>
    public enum Mode
    {
        Race = 0,
        Fuel = 1,
    }

    /// <summary>All that belongs to boosted races.</summary>
    public required SceneObject mainGroup { get; init; }

    /// <summary>All that belongs to fuel.</summary>
    public required SceneObject fuelGroup { get; init; }

    /// <summary>Fuel for a video, which lies above the rest of the fuel.</summary>
    public required SceneObject freeFuelGroup { get; init; }

    /// <summary>The three offers of boosted races.</summary>
    public required MechanicButton[] buttons { get; init; }

    public required SceneObject activeRacesObject { get; init; }

    public required TMProLocalizedLabel activeRacesText { get; init; }

    public bool IsRaceMode => currentMode == Mode.Race;

    private static bool IsFirstBoostFree =>
        TutorialManager.Instance.MechanicStep is MechanicTutorialStep.Started or MechanicTutorialStep.Explained;

    public void SetMode(Mode mode) => currentMode = mode;

    public override void Init()
    {
        base.Init();
        mechanicData = GameData.instance.mechanic;
    }

    public override void WillShow()
    {
        base.WillShow();
        PlayerData.FuelTankExtendedEvent.Add(UpgradeTankSuccess);
        PlayerData.UnlimitedFuelBoughtEvent.Add(UnlimitedFuelBought);
        PlayerData.SubscriptionBoughtEvent.Add(VIPBought);
        RefreshIAPPrices();
        NewFeatureIndicatorController.DoneTrigger(NewFeatureTrigger.RaceDaily);
        Refresh();
    }

    public override void WillHide()
    {
        base.WillHide();
        StopListening();
        CancelInvoke(Refresh);
        MenuTutorialItems.instance?.mechanicLeave?.SetActive(false);
        isFreeFuelChosen = false;
        Array.ForEach([mainGroup, fuelGroup, freeFuelGroup], static group => group.SetActive(false));
    }

    public override void WillChangeScene()
    {
        base.WillChangeScene();
        StopListening();
    }

    public override bool CanHide() => !freeFuelGroup.IsActive;

    /// <summary>The way back leads from the video to the rest of the fuel first.</summary>
    public override void PrepareToHide()
    {
        isFreeFuelChosen = false;
        Refresh();
    }

    public override void Refresh()
    {
        mainGroup.SetActive(IsRaceMode);
        fuelGroup.SetActive(!IsRaceMode && !isFreeFuelChosen);
        freeFuelGroup.SetActive(!IsRaceMode && isFreeFuelChosen);
        if (IsRaceMode)
        {
            RefreshRaces();
        }
        else
        {
            RefreshFuel();
        }
        MenuTutorialItems.instance?.mechanicBuy?.SetActive(IsRaceMode && IsFirstBoostFree);
    }

    public void BackAction() => MenuControl.instance!.GoBack();

    protected override void OnDestroyed() => StopListening();

    private void StopListening()
    {
        PlayerData.FuelTankExtendedEvent.Remove(UpgradeTankSuccess);
        PlayerData.UnlimitedFuelBoughtEvent.Remove(UnlimitedFuelBought);
        PlayerData.SubscriptionBoughtEvent.Remove(VIPBought);
        boostVideo.Cancel();
        fuelVideo.Cancel();
    }
}
