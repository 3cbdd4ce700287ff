/*
 * Takes a race from the player's choice to its start. ChooseCar picks the car, and its result,
 * once known not to be null, goes with the same race to TryStart. That looks for one obstacle at a
 * time and, if none is left, pays, settles the multiplayer state and sets the current race. Since
 * warnings already given are kept in the instance, the caller must retry on the same one; a new
 * instance would warn again.
 */
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Decides whether a race may start, in which car and at what price, and makes it the current one. Remembers its warnings.</summary>
public sealed class RaceStart
{
    /// <summary>
    /// Only the latest race is remembered: choosing A, then B, then A again brings the hopeless
    /// warning for A a second time.
    /// </summary>
    private RaceData? lastRaceData;
    private bool askedAboutImpossibleRace;
    /// <summary>
    /// Unlike the flag above, this one is not reset by a change of race, so the warning comes once
    /// in the life of this object.
    /// </summary>
    private bool askedAboutLastFuelDaily;

    /// <summary>The player's car as it enters a race, or the one that the race brings along; none for a player without a car.</summary>
    public static CarParams? ChooseCar(RaceData raceData)
    {
        // A car that the race brings goes before all others. It is cloned so that taking off the
        // neon leaves the race's own data as it was.
        if (raceData.GetPlayer().carParams?.Clone() is { } lent)
        {
            lent.neonColorId = CarCatalogue.NoNeonColorId;
            return lent;
        }
        if (raceData is VersusRaceData && VersusManager.Instance.GetCarParams(raceData.Tier) is { } versusCar)
        {
            return versusCar;
        }
        // A sponsor's car that is not owned or still being delivered gives way to the current car,
        // which IsCarValid may then refuse.
        var car = FindSponsorsCar(raceData) ?? CarManager.Instance.CurrentPlayerCar;
        return car?.GetParams(withSubParts: true, isBoss: raceData.Variant == RaceVariant.Boss);
    }

    /// <summary>Pays for a race and makes it the current one, unless something stands in the way; then nothing is spent.</summary>
    public RaceObstacle TryStart(RaceData raceData, CarParams carParams)
    {
        if (raceData != lastRaceData)
        {
            (lastRaceData, askedAboutImpossibleRace) = (raceData, false);
        }
        // Must come before FindObstacle, so that the car is judged with the replaced sub parts. It
        // alters the caller's object, and the change stays even if the race is then refused.
        if (raceData.Variant == RaceVariant.Modified)
        {
            carParams.subPartGroup = new SubPartGroup();
            carParams.Refresh();
        }
        if (raceData.Variant == RaceVariant.Daily)
        {
            NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.RaceDaily);
        }

        var obstacle = FindObstacle(raceData, carParams);
        if (obstacle == RaceObstacle.None)
        {
            ProceedWithRace(raceData, carParams);
        }
        return obstacle;
    }

    /// <summary>The player drives a sponsor's car for the sponsor only; whatever is in use stays so.</summary>
    private static PlayerCar? FindSponsorsCar(RaceData raceData) =>
        raceData is LimitedRaceData { requiredCarId: var id }
        && CarManager.Instance.IsCarOwned(id)
        && CarManager.Instance.GetPlayerCar(id) is { IsBeingDelivered: false } car
            ? car
            : null;

    /// <summary>
    /// Gives the first obstacle only. A race that is both hopeless and takes the daily race's fuel
    /// answers Hopeless, then DailyFuel, and gets past both on the third call.
    /// </summary>
    private RaceObstacle FindObstacle(RaceData raceData, CarParams carParams)
    {
        var isMinigame = raceData.Variant == RaceVariant.Minigame;
        if (!isMinigame && !FuelTank.CanSpendFuel(raceData.fuelCost))
        {
            return RaceObstacle.Fuel;
        }
        if (!raceData.IsCarValid(carParams))
        {
            return RaceObstacle.Car;
        }
        if (isMinigame)
        {
            return RaceObstacle.None;
        }
        // The flag is set only when the warning is really given, and the retry then passes here.
        if (!askedAboutImpossibleRace && IsWarnedAbout(raceData) && RaceChances.IsHopeless(raceData, carParams))
        {
            askedAboutImpossibleRace = true;
            return RaceObstacle.Hopeless;
        }
        if (!askedAboutLastFuelDaily && TakesFuelOfDaily(raceData))
        {
            askedAboutLastFuelDaily = true;
            return RaceObstacle.DailyFuel;
        }
        return raceData is VersusRaceData versus && !PlayerData.CanSpendCurrency(CurrencyType.Versus, versus.betValue)
            ? RaceObstacle.Stake
            : RaceObstacle.None;
    }

    /// <summary>On the ladders other players are chosen to match; only bosses stay as they are.</summary>
    private static bool IsWarnedAbout(RaceData raceData) =>
        raceData.Variant is not (RaceVariant.Daily or RaceVariant.Master or RaceVariant.Versus)
        && (raceData.Variant == RaceVariant.Boss || !MultiplayerController.CanUseMultiplayer());

    /// <summary>
    /// With 3 fuel, a race costing 3 leaves nothing and warns; one costing 2 does not. Without the
    /// test for a cost above 0, a free race on an empty tank would warn too.
    /// </summary>
    private static bool TakesFuelOfDaily(RaceData raceData) =>
        raceData.Variant != RaceVariant.Daily
        && raceData.fuelCost > 0
        && PlayerData.Fuel == raceData.fuelCost
        && DailyManager.Instance.CanRace;

    private static void ProceedWithRace(RaceData raceData, CarParams carParams)
    {
        Pay(raceData);
        if (MultiplayerController.CanUseMultiplayer() && MultiplayerController.IsAgainstPlayer(raceData))
        {
            // Marked only after the checks and the payment, so a refused start uses up no
            // opponent.
            MultiplayerPlayerData.MarkOpponentAsUsed(raceData.opponent!);
            MultiplayerController.IsInMultiplayerRace = true;
        }
        else
        {
            MultiplayerController.LeaveRace();
        }
        if (raceData.Variant == RaceVariant.Zone && !TutorialManager.Instance.IsDone)
        {
            TutorialManager.Instance.TutorialEventCompleted(TutorialEvent.ZoneRaceStarted);
        }
        SetCurrentRace(raceData, carParams);
        Log.Info($"Starting game with:\n{Race.current}");
        RaceManager.Instance.MarkRaceWillStart(raceData);
    }

    /// <summary>
    /// Relies on FindObstacle having just checked stake and fuel, as the results of both spendings
    /// are dropped here.
    /// </summary>
    private static void Pay(RaceData raceData)
    {
        if (raceData is VersusRaceData versus)
        {
            PlayerData.TrySpendingCurrency(CurrencyType.Versus, versus.betValue);
        }
        if (raceData.Variant != RaceVariant.Minigame)
        {
            PlayerData.TrySpendingFuel(raceData, refresh: false);
        }
    }

    private static void SetCurrentRace(RaceData raceData, CarParams carParams)
    {
        // A daily race is set without the chosen car and returns early, so a boosted car passed
        // along spends no mechanic race.
        if (raceData.Variant == RaceVariant.Daily)
        {
            Race.SetNewDailyRace(raceData);
            DailyManager.Instance.RaceStarted();
            return;
        }
        Race.SetNew(raceData, carParams);
        if (carParams.isBoosted)
        {
            AdRewards.SpendMechanicRace();
            ProfileData.AddPowerBoost();
        }
    }
}
