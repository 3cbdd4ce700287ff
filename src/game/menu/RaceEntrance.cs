using Menu.PlayerInfo;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The way from the choice of a race into it, with all that has to be settled with the player first.</summary>
internal sealed class RaceEntrance(MenuControl menu)
{
    /// <summary>The tank is seen to lose its fuel before the screen changes.</summary>
    private const float FuelLossTime = 1;

    private readonly RaceStart start = new();
    private readonly RaceRequirementResolver raceReqResolver = new();

    private RaceData? currentRaceData;

    /// <summary>The rating under which the car is tuned for the start being tried.</summary>
    private int? ratingLimit;

    /// <summary>The pane on which the player chooses races of a kind, and to which they lead back.</summary>
    public static PaneType GetPaneOf(RaceVariant variant) => variant switch
    {
        RaceVariant.Daily or RaceVariant.Limited => PaneType.SpecialRacesPane,
        RaceVariant.Versus => PaneType.Versus,
        RaceVariant.Event => PaneType.GameEvents,
        _ => PaneType.RaceMap,
    };

    public void GoRace(RaceData raceData)
    {
        if (RaceStart.ChooseCar(raceData) is { } carParams)
        {
            GoRace(raceData, carParams);
        }
        else
        {
            menu.ShowDealerFromMain();
        }
    }

    public void GoRace(RaceData raceData, CarParams carParams)
    {
        if (raceData is EventRaceData eventRace && !GameEventsManager.Instance.IsRaceOpen(eventRace))
        {
            // The event has ended while the player was asked something.
            PopupManager.CreateInfoPopup(null, null, "liveops_title", "liveops_over");
            return;
        }
        currentRaceData = raceData;
        // A race that has started may cost something else next time.
        var fuelCost = FuelTank.GetCost(raceData);
        switch (start.TryStart(raceData, carParams))
        {
            case RaceObstacle.None:
                LeaveMenu(fuelCost);
                break;
            case RaceObstacle.Fuel:
                menu.ShowMechanic(MechanicPane.Mode.Fuel);
                break;
            case RaceObstacle.Car:
                raceReqResolver.ResolveRequirements(raceData, carParams, CarManager.Instance.GetCar(carParams.id)!);
                break;
            case RaceObstacle.Hopeless:
                AdviseAgainst(raceData, carParams);
                break;
            case RaceObstacle.DailyFuel:
                PopupManager.CreateLowFuelDailyPopup(GetNextTry(), ForceRaceToDaily);
                break;
            case RaceObstacle.Stake:
                PopupManager.CreateInsufficientFundsPopup(CurrencyType.Versus, onExit: null);
                break;
        }
    }

    public void GoRace()
    {
        if (currentRaceData != null)
        {
            GoRace(currentRaceData);
        }
    }

    public void AutoAdjustAndGoRace(int reqRating)
    {
        CarManager.Instance.Tuning.RecordPreRaceUpgrades();
        CarManager.Instance.Tuning.AutoAdjustCurrentPlayerCar(reqRating);
        ratingLimit = reqRating;
        GoRace();
        ratingLimit = null;
        if (!menu.IsPreparingForSceneChange)
        {
            CarManager.Instance.Tuning.RestorePreRaceUpgrades();
        }
    }

    public void ForceRaceToDaily() => GoRace(DailyManager.Instance.GetCurrentRace());

    /// <summary>By the time of an answer, a car that was tuned down for this start has its levels back.</summary>
    private Action GetNextTry() => ratingLimit is { } rating ? () => AutoAdjustAndGoRace(rating) : GoRace;

    /// <summary>The mechanic names the nearest thing that gives the player a chance.</summary>
    private void AdviseAgainst(RaceData raceData, CarParams carParams)
    {
        var canUpgrade = RaceChances.CanUpgradeFor(raceData, carParams);
        var better = RaceChances.FindBetterCar(raceData, carParams, withUpgrades: false);
        if (!canUpgrade)
        {
            better ??= RaceChances.FindBetterCar(raceData, carParams, withUpgrades: true);
        }
        if (better != null)
        {
            PopupManager.CreateRaceImpossiblePopup(
                "popup_race_impossible_other", "popup_car_select", () => RaceRequirementResolver.ShowInGarage(better), GetNextTry());
        }
        else if (new RaceRequirementGroup(raceData).carRequired is { } required)
        {
            PopupManager.CreateRaceImpossiblePopup(() => ShowUpgradesOf(required), GetNextTry());
        }
        else if (canUpgrade)
        {
            PopupManager.CreateRaceImpossiblePopup(menu.ShowUpgrades, GetNextTry());
        }
        else
        {
            PopupManager.CreateRaceImpossiblePopup(
                "popup_race_impossible_buy", "popup_car_buy", () => RaceRequirementResolver.ShowDealer(raceData), GetNextTry());
        }
    }

    /// <summary>A sponsor's car need not be the one in use.</summary>
    private void ShowUpgradesOf(string carId)
    {
        menu.upgradePane?.SetForcedCar(carId);
        menu.ShowUpgrades();
    }

    private void LeaveMenu(int fuelCost)
    {
        menu.PrepareForSceneChange();
        if (fuelCost <= 0)
        {
            RaceLoader.LoadMap();
        }
        else
        {
            InfoBar.instance?.fuelDisplay.AnimateForFuelLoss();
            RaceLoader.LoadMap(FuelLossTime);
        }
        if (TutorialManager.Instance.Step is TutorialStep.ZoneRaceExplained or TutorialStep.ZoneRaceStarted)
        {
            MenuTutorialItems.instance?.SetForRaceWillStart();
        }
        MenuControl.InputSuppressed = true;
    }
}
