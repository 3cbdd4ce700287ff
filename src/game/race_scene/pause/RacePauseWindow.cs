/*
 * Runs the pause menu of a race as seven groups of elements, of which ShowGroup keeps one visible.
 * Restarting, refilling and the free video each call TryAskingToRestart first, so the restart
 * question appears as soon as the fuel suffices; otherwise the player stays among the ways to get
 * fuel. Purchases and videos finish later, through TankExtended and VideoPaid, which lead back to
 * that question. Resuming, quitting and restarting themselves are left to control, which must be
 * set before any of those actions is used.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Stands over a paused race. Starting over costs fuel again, so it also helps out with that.</summary>
public sealed class RacePauseWindow : Component
{
    private readonly VideoRequest video;

    /// <summary>
    /// VideoPaid runs when the video has earned its reward; with no video to show, the player gets
    /// a notice instead.
    /// </summary>
    public RacePauseWindow() => video = new VideoRequest(AdSlot.FUEL, VideoPaid) { SayThereIsNone = () => ShowNotice("no_video") };

    /// <summary>The display that the window belongs to; the scene's builder connects the two.</summary>
    public RaceUI control { get; set; } = null!;

    public required Element mainGroup { get; init; }

    public required Element fuelGroup { get; init; }

    public required Element confirmRefillGroup { get; init; }

    public required Element confirmShopGroup { get; init; }

    public required Element confirmRestartGroup { get; init; }

    public required Element confirmQuitGroup { get; init; }

    public required TMProLocalizedLabel restartQuestion { get; init; }

    /// <summary>Tells what becomes of the mechanic's boost.</summary>
    public required TMProLocalizedLabel restartBoost { get; init; }

    public required TMProLocalizedLabel quitQuestion { get; init; }

    /// <summary>Tells what can't be had now.</summary>
    public required Element noticeGroup { get; init; }

    public required TMProLocalizedLabel notice { get; init; }

    public required Element restartButton { get; init; }

    public required Element extendButton { get; init; }

    public required Element freeFuelbutton { get; init; }

    /// <summary>What a full tank costs.</summary>
    public required Label fuellRefill { get; init; }

    public required TMProLocalizedLabel refillQuestion { get; init; }

    private static int RefillCost => GameData.instance.mechanic.fullRefillCost;

    public void SetActive(bool active)
    {
        Object.SetActive(active);
        if (active)
        {
            // A window closed in a submenu would otherwise open there again, since the groups keep
            // their state.
            ShowGroup(mainGroup);
            KeyFocus.Forget();
            Refresh();
        }
        else
        {
            // A video still on request must not pay out into a closed window.
            video.Cancel();
        }
    }

    /// <summary>Goes back one step; true when that closed the window.</summary>
    public bool TryClose()
    {
        // These three groups lie one step below the main one, the next three one step below the
        // fuel group. With only the main group showing, both tests fail and the window closes.
        if (confirmRestartGroup.Object.IsActive || confirmQuitGroup.Object.IsActive || fuelGroup.Object.IsActive)
        {
            ShowGroup(mainGroup);
            return false;
        }
        if (confirmRefillGroup.Object.IsActive || confirmShopGroup.Object.IsActive || noticeGroup.Object.IsActive)
        {
            ShowGroup(fuelGroup);
            return false;
        }
        SetActive(false);
        return true;
    }

    public void ShowGroup(Element group)
    {
        // Compares by identity, so a group missing from this list would never be hidden. A new
        // group belongs here and in TryClose.
        foreach (var item in new[] { mainGroup, fuelGroup, confirmRefillGroup, confirmShopGroup, confirmRestartGroup, confirmQuitGroup, noticeGroup })
        {
            item.Object.SetActive(item == group);
        }
    }

    public void DisableRestartButton() => restartButton.Object.SetActive(false);

    public void ResumeAction() => control.ResumeAction();

    public void CloseAction() => control.ResumeAction();

    public void QuitAction()
    {
        // A race that costs nothing gets the question that doesn't mention fuel.
        quitQuestion.Refresh(FuelTank.GetCost(Race.current!.raceData) > 0 ? "pause_quit_fuel_question" : "pause_quit_question");
        ShowGroup(confirmQuitGroup);
    }

    public void ConfirmQuitAction() => control.QuitAction();

    public void CancelQuitAction() => ShowGroup(mainGroup);

    public void RestartAction()
    {
        if (!TryAskingToRestart())
        {
            // The video is offered only for races that cost exactly 1 fuel, and only while one is
            // ready; at a cost of 2 the button stays hidden.
            freeFuelbutton.Object.SetActive(Race.current!.raceData.fuelCost == 1 && AdManager.Instance.IsVideoReady(AdSlot.FUEL));
            ShowGroup(fuelGroup);
        }
    }

    public void ConfirmRestartAction() => control.Restart();

    public void CancelRestartAction() => ShowGroup(mainGroup);

    /// <summary>Asks before gold is spent; without enough of it there is only the shop.</summary>
    public void RefillAction()
    {
        // Fuel may have come in since the fuel group was opened, and then no gold needs to be
        // spent.
        if (TryAskingToRestart())
        {
            return;
        }
        refillQuestion.Refresh("popup_pay_gold", MenuSprites.GetCurrencyTextTag(CurrencyType.Premium, 0), $"{RefillCost}");
        ShowGroup(PlayerData.CanSpendCurrency(CurrencyType.Premium, RefillCost) ? confirmRefillGroup : confirmShopGroup);
    }

    public void ConfirmRefillAction()
    {
        // When the purchase fails, the confirmation stays open and nothing is reported.
        if (FuelTank.TryBuyRefill())
        {
            AskToRestart();
            Analytics.ReportEvent("refill_fuel");
        }
    }

    public void CancelRefillAction() => ShowGroup(fuelGroup);

    public void ExtendAction()
    {
        // Success only means that the purchase has begun; the window moves on when
        // FuelTankExtendedEvent calls TankExtended.
        if (!new PurchaseRequest(ShopData.FuelExtensionId).Start())
        {
            ShowNotice("popup_no_net");
        }
    }

    public void FreeFuelAction()
    {
        // Spares the player a video when the tank has filled enough in the meantime.
        if (!TryAskingToRestart())
        {
            video.Start();
        }
    }

    public void CloseNotice() => ShowGroup(fuelGroup);

    public void ConfirmShopAction() => control.QuitToShop();

    public void CancelShopAction() => ShowGroup(fuelGroup);

    protected override void OnCreated() => FuelTank.FuelTankExtendedEvent.Add(TankExtended);

    protected override void OnDestroyed()
    {
        // The event belongs to FuelTank and outlives the window, so a handler left behind would
        // keep being called on destroyed elements.
        FuelTank.FuelTankExtendedEvent.Remove(TankExtended);
        video.Cancel();
    }

    private void ShowNotice(string textId)
    {
        notice.Refresh(textId);
        ShowGroup(noticeGroup);
    }

    /// <summary>False without the fuel for it. The tank fills during a pause too.</summary>
    private bool TryAskingToRestart()
    {
        // Brings the fuel up to date before it is compared. With 2 fuel and a cost of 2 the
        // question is shown, with 1 the result is false.
        FreeFuelTimer.Instance.Refresh();
        if (PlayerData.Fuel < Race.current!.raceData.fuelCost)
        {
            return false;
        }
        AskToRestart();
        return true;
    }

    private void AskToRestart()
    {
        // The number shown comes from FuelTank.GetCost, whereas the check above reads fuelCost
        // directly.
        var cost = FuelTank.GetCost(Race.current!.raceData);
        restartQuestion.Refresh(cost > 0 ? "pause_restart_fuel_question" : "pause_restart_question", $"{cost}");
        restartBoost.Object.SetActive(Race.current.playerCarParams.isBoosted);
        restartBoost.Refresh(AdRewards.MechanicRaces > 0 ? "pause_restart_boost" : "pause_restart_no_boost");
        ShowGroup(confirmRestartGroup);
    }

    private void Refresh()
    {
        extendButton.Object.SetActive(!FuelTank.FuelTankExtension);
        fuellRefill.Text = $"{RefillCost}";
    }

    private void TankExtended()
    {
        // Hides the offer to extend, which has just been used.
        Refresh();
        AskToRestart();
    }

    private void VideoPaid()
    {
        AdRewards.GiveFuel();
        // Goes through the fuel check again: with enough fuel the restart question follows,
        // otherwise the fuel group returns.
        RestartAction();
    }
}
