using Menu.PlayerInfo;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.GamesService;
using VortaRun.Game.Garage;
using VortaRun.Game.LiveOps;
using VortaRun.Game.RaceSim;
using VortaRun.Game.Versus;
using VortaRun.Simulation;

namespace VortaRun.Game.UI;

// Whether the race that the player has chosen can start, and what to do first when it can't.
public sealed partial class MenuControl
{
    private readonly RaceRequirementResolver raceReqResolver = new();

    private RaceData? currentRaceData;
    private RaceData? lastRaceData;
    private bool askedAboutImpossibleRace;
    private bool askedAboutLastFuelDaily;

    /// <summary>The rating under which the car is tuned for the start being tried.</summary>
    private int? ratingLimit;

    /// <summary>Starts a race with the player's car, or with the one that the race brings along.</summary>
    public void GoRace(RaceData raceData)
    {
        if (raceData.perfectShiftsNeeded != 0 || raceData is MinigameRaceData)
        {
            GoRace(raceData, raceData.GetPlayer().carParams!.Clone());
        }
        else if (raceData is VersusRaceData && VersusManager.Instance.GetCarParams(raceData.Tier) is { } versusCar)
        {
            GoRace(raceData, versusCar);
        }
        else if (CarManager.Instance.CurrentPlayerCar is { } car)
        {
            GoRace(raceData, car.GetParams(withSubParts: true, isBoss: raceData.Variant == RaceVariant.Boss));
        }
        else
        {
            ShowDealerFromMain();
        }
    }

    public void GoRace(RaceData raceData, CarParams playerCarParams)
    {
        currentRaceData = raceData;
        if (raceData != lastRaceData)
        {
            (lastRaceData, askedAboutImpossibleRace) = (raceData, false);
        }
        if (raceData.Variant == RaceVariant.Modified)
        {
            playerCarParams.subPartGroup = new SubPartGroup();
            playerCarParams.Refresh();
        }
        if (raceData.Variant == RaceVariant.Daily)
        {
            NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.RaceDaily);
        }

        if (!HasFuelFor(raceData))
        {
            ShowMechanic(MechanicPane.Mode.Fuel);
        }
        else if (!raceData.IsCarValid(playerCarParams))
        {
            raceReqResolver.ResolveRequirements(raceData, playerCarParams, CarManager.Instance.GetCar(playerCarParams.id)!);
        }
        else if (raceData.Variant == RaceVariant.Minigame || !AsksFirst(raceData, playerCarParams))
        {
            ProceedWithRace(raceData, playerCarParams);
        }
    }

    /// <summary>Tries the last chosen race again.</summary>
    public void GoRace()
    {
        if (currentRaceData != null)
        {
            GoRace(currentRaceData);
        }
    }

    /// <summary>Tunes the player's car down to a rating and starts the last chosen race; without a start the car stays as it was.</summary>
    public void AutoAdjustAndGoRace(int reqRating)
    {
        CarManager.Instance.RecordPreRaceUpgrades();
        CarManager.Instance.AutoAdjustCurrentPlayerCar(reqRating);
        InfoBar.instance?.ResetCar();
        ratingLimit = reqRating;
        GoRace();
        ratingLimit = null;
        if (!IsPreparingForSceneChange)
        {
            RestoreCar();
        }
    }

    /// <summary>Starts today's daily race in place of the chosen one.</summary>
    public void ForceRaceToDaily() => GoRace(DailyManager.Instance.GetCurrentRace());

    private static void RestoreCar()
    {
        if (CarManager.Instance.preRacePlayerUpgrades != null)
        {
            CarManager.Instance.RestorePreRaceUpgrades();
            InfoBar.instance?.ResetCar();
        }
    }

    private static bool HasFuelFor(RaceData raceData) =>
        raceData.Variant == RaceVariant.Minigame || PlayerData.CanSpendFuel(raceData.fuelCost);

    /// <summary>Warns of a race that can't be won, and of using the fuel that the daily race needs.</summary>
    private bool AsksFirst(RaceData raceData, CarParams playerCarParams)
    {
        if (!askedAboutImpossibleRace && IsWarnedAbout(raceData) && IsImpossible(raceData, playerCarParams))
        {
            askedAboutImpossibleRace = true;
            PopupManager.CreateRaceImpossiblePopup(ShowUpgrades, GetNextTry());
            return true;
        }
        if (!askedAboutLastFuelDaily
            && raceData.Variant != RaceVariant.Daily
            && raceData.fuelCost > 0
            && PlayerData.Fuel == raceData.fuelCost
            && DailyManager.Instance.CanRace)
        {
            askedAboutLastFuelDaily = true;
            PopupManager.CreateLowFuelDailyPopup(GetNextTry(), ForceRaceToDaily);
            return true;
        }
        return false;
    }

    /// <summary>On the ladders other players are chosen to match; only bosses stay as they are.</summary>
    private static bool IsWarnedAbout(RaceData raceData) =>
        raceData.Variant is not (RaceVariant.Daily or RaceVariant.Master or RaceVariant.Versus)
        && (raceData.Variant == RaceVariant.Boss || !MultiplayerController.CanUseMultiplayer());

    private static bool IsImpossible(RaceData raceData, CarParams playerCarParams) =>
        RaceManager.Instance.CalcRelativeDifficultyByTime(raceData.Tier, raceData.targetTime, playerCarParams.GetSimTime())
        == RaceDifficulty.Impossible;

    /// <summary>By the time of an answer, a car that was tuned down for this start has its levels back.</summary>
    private Action GetNextTry() => ratingLimit is { } rating ? () => AutoAdjustAndGoRace(rating) : GoRace;
}
