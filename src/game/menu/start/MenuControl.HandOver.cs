/*
 * Takes the player from the menu into a chosen race. ProceedWithRace first has TryPayFor settle
 * fuel and stake, and stops there if that fails, leaving the menu open. Once paid, it records the
 * race through SetCurrentRace, prepares the menu for the scene change and lets LoadRace start the
 * map, at once or after the fuel animation. Input is suppressed last.
 */
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.GamesService;
using VortaRun.Game.Garage;
using VortaRun.Game.LiveOps;
using VortaRun.Game.RaceScene;
using VortaRun.Game.RaceSim;
using VortaRun.Game.Versus;

namespace VortaRun.Game.UI;

// The last step out of the menu: the race is paid for and takes over.
public sealed partial class MenuControl
{
    /// <summary>The tank is seen to lose its fuel before the screen changes.</summary>
    private const float FuelLossTime = 1;

    private void ProceedWithRace(RaceData raceData, CarParams carParams)
    {
        // Payment comes before any state changes, so a refusal leaves no opponent marked, no
        // tutorial event sent and no race set.
        if (!TryPayFor(raceData))
        {
            return;
        }
        if (MultiplayerController.CanUseMultiplayer() && MultiplayerController.IsAgainstPlayer(raceData))
        {
            MultiplayerPlayerData.MarkOpponentAsUsed(raceData.opponent!);
            MultiplayerController.isInMultiplayerRace = true;
        }
        // Sent before the tutorial step is checked further down, so that check sees the step as it
        // stands after this event.
        if (raceData.Variant == RaceVariant.Zone && !TutorialManager.Instance.IsDone)
        {
            TutorialManager.Instance.TutorialEventCompleted(TutorialEvent.ZoneRaceStarted);
        }
        // Read before the race data is handed on to be set and marked as started, so LoadRace goes
        // by the cost as it stood until then.
        var paidFuel = raceData.fuelCost;
        SetCurrentRace(raceData, carParams);
        Log.Info($"{GetTag()}Starting game with:\n{Race.current}");
        RaceManager.Instance.MarkRaceWillStart(raceData);
        PrepareForSceneChange();
        LoadRace(paidFuel);
        if (TutorialManager.Instance.Step is TutorialStep.ZoneRaceExplained or TutorialStep.ZoneRaceStarted)
        {
            MenuTutorialItems.instance?.SetForRaceWillStart();
        }
        InputSuppressed = true;
    }

    /// <summary>Takes fuel and stake together, or neither of them.</summary>
    private bool TryPayFor(RaceData raceData)
    {
        // Checked before the stake is taken, so a player short of fuel is sent to the mechanic
        // with the stake untouched.
        if (!HasFuelFor(raceData))
        {
            ShowMechanic(MechanicPane.Mode.Fuel);
            return false;
        }
        if (raceData is VersusRaceData versus && !PlayerData.TrySpendingCurrency(CurrencyType.Versus, versus.betValue))
        {
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Versus, onExit: null);
            return false;
        }
        // A minigame counts as paid without fuel being spent; for other races the result is that
        // of the fuel payment.
        return raceData.Variant == RaceVariant.Minigame || PlayerData.TrySpendingFuel(raceData, refresh: false);
    }

    /// <summary>
    /// A daily race is set from its race data alone: carParams is not used and no mechanic race is
    /// spent on it.
    /// </summary>
    private static void SetCurrentRace(RaceData raceData, CarParams carParams)
    {
        if (raceData.Variant == RaceVariant.Daily)
        {
            Race.SetNewDailyRace(raceData);
            DailyManager.Instance.RaceStarted();
            return;
        }
        Race.SetNew(raceData, carParams);
        // The count goes down only along with the power boost. With 2 mechanic races left, a zone
        // race uses SpendMechanicRace and gets the boost, while a boss race gets neither.
        if (PlayerData.MechanicRaces > 0 && raceData.Variant is not (RaceVariant.Boss or RaceVariant.Minigame))
        {
            PlayerData.SpendMechanicRace();
            ProfileData.AddPowerBoost();
        }
    }

    private static void LoadRace(int fuelCost)
    {
        // Nothing is shown leaving the tank when fuel is unlimited, a subscription is active or
        // the race is free. A cost of 3 without either privilege plays the animation and passes
        // FuelLossTime to the loader.
        if (PlayerData.UnlimitedFuel || PlayerData.isSubscriptionActive || fuelCost <= 0)
        {
            RaceLoader.LoadMap();
        }
        else
        {
            InfoBar.instance?.fuelDisplay.AnimateForFuelLoss();
            RaceLoader.LoadMap(FuelLossTime);
        }
    }
}
