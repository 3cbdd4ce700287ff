/*
 * Reports races from start to finish, with gear shifts, boss results and fuel. Init, called from
 * GameAnalytics.Init, subscribes the private handlers to the events of the race, the race manager
 * and the fuel tank; the public report methods are called directly. Fuel and Balance add up over
 * the run, and GameAnalytics sends both when the program ends. The count of first fuel uses lives
 * in GameAnalytics.Counts instead and is saved with it.
 */
using VortaRun.Engine;
using VortaRun.Simulation;
using static VortaRun.Rules.Analytics;

namespace VortaRun.Rules;

/// <summary>Reports races: their start, their shifts, their end and the fuel they take.</summary>
public static class RaceAnalytics
{
    private const int MAX_FUEL_ANALYTICS_VALUE = 20;

    private static readonly PerRun<int> Fuel = new(() => 0);
    /// <summary>
    /// Unlike the balance in GameSessionInfo, which starts at 0 and stops there, this one has no
    /// lower limit.
    /// </summary>
    private static readonly PerRun<int> Balance = new(() => 100);

    /// <summary>The fuel that races took since the program started.</summary>
    public static int SessionFuel => Fuel.Value;

    /// <summary>100, more for each race won since the program started and less for each one lost.</summary>
    public static int GameBalance => Balance.Value;

    public static void Init()
    {
        Race.PlayerGearShiftedEvent.Add(PlayerGearShifted);
        RaceManager.RaceWillCompleteEvent.Add(WillCompleteRace);
        RaceManager.RaceWillStartEvent.Add(WillStartRace);
        FuelTank.FuelUsedEvent.Add(FuelUsed);
    }

    /// <summary>Tells for which races the player's first fuel goes.</summary>
    public static void ReportFirstFuelUsage(RaceData raceData)
    {
        // A free race uses up no number. The limit itself still passes, so counting from 0 the
        // events run from use_fuel0 to use_fuel20 and then stop for good, as the counter is saved.
        if (raceData.fuelCost == 0 || GameAnalytics.Counts.currentFuelAnaltics > MAX_FUEL_ANALYTICS_VALUE)
        {
            return;
        }

        // Leaves the bare kind of race: map_desc_boss would become boss. A missing id is sent as
        // an empty text.
        var raceType = (raceData.DescriptionId ?? "").Replace("map_desc_", "");
        ReportEvent($"use_fuel{GameAnalytics.Counts.currentFuelAnaltics}", new EventParam(Target.EngineService, "race_type", raceType));
        GameAnalytics.Counts.currentFuelAnaltics++;
        GameAnalytics.Save();
    }

    /// <summary>
    /// A null id leaves the event name ending in the underscore. The sub values are sent as amounts
    /// spent.
    /// </summary>
    public static void ReportBossDiffStatsEvent(
        string? bossAnalyticsId,
        int earned_sum,
        int earned_sub,
        int premium_sum,
        int premium_sub,
        int versus_sum,
        int versus_sub,
        int gameplays) => ReportEvent(
            "mission_finished_" + bossAnalyticsId,
            new EventParam("soft_earned_sum", earned_sum),
            new EventParam("soft_spent_sum", earned_sub),
            new EventParam("hard_earned_sum", premium_sum),
            new EventParam("hard_spent_sum", premium_sub),
            new EventParam("versus_earned_sum", versus_sum),
            new EventParam("versus_spent_sum", versus_sub),
            new EventParam("gameplay_counter_sum", gameplays));

    public static void RaceWillQuit() => ReportTutorialRace("quit");

    public static void RaceWillRestart() => ReportTutorialRace("restart");

    private static void ReportTutorialRace(string end)
    {
        // Number 1 is the solo race and 2 the first one against an opponent, which keeps its
        // number when repeated after a loss. Outside these steps nothing is sent.
        switch (TutorialManager.Instance.Step)
        {
            case TutorialStep.SoloRace:
                ReportEvent("race_tutorial_1_" + end);
                break;
            case TutorialStep.InitialOpponentRace or TutorialStep.InitialOpponentRaceLost:
                ReportEvent("race_tutorial_2_" + end);
                break;
        }
    }

    /// <summary>
    /// Good and Perfect shifts share one event; every other shift type counts as a failure.
    /// </summary>
    private static void PlayerGearShifted(int gearIndex, Car.ShiftType shiftType) =>
        ReportEvent(shiftType is Car.ShiftType.Good or Car.ShiftType.Perfect ? "rpm_input_perfect" : "rpm_input_fail");

    private static void WillStartRace(RaceData raceData)
    {
        // Event names do not follow the variant names: Modified is sent as limited_race and
        // Limited as sponsor_race. Go by the event name when reading reports.
        switch (raceData.Variant)
        {
            case RaceVariant.Modified:
                ReportLadderRace("limited_race", raceData);
                break;
            case RaceVariant.Limited:
                ReportLadderRace("sponsor_race", raceData);
                break;
            case RaceVariant.Master:
                ReportLadderRace("master_race", raceData);
                break;
            case RaceVariant.Versus:
                ReportEvent("versus_race");
                break;
            // Needs an EventRaceData with a parent, since the id is part of both names; any other
            // race of this variant falls through without a report.
            case RaceVariant.Event when raceData is EventRaceData { parent.id: var id, step: var step }:
                ReportEvent($"event_{id}_race");
                ReportEvent($"event_{id}_race_{step}");
                break;
        }
    }

    private static void ReportLadderRace(string kind, RaceData raceData)
    {
        ReportEvent(kind);
        if (raceData is ProgressableRaceData race)
        {
            // Steps count from 0 in the data and from 1 in the name: tier 2, step 0 of a master
            // race gives tier2_master_race_1.
            ReportEvent($"tier{race.Tier}_{kind}_{race.step + 1}");
        }
    }

    private static void WillCompleteRace(RaceData raceData, bool hasWon)
    {
        if (raceData.Variant == RaceVariant.Boss)
        {
            WillCompleteBossRace(raceData.Tier, hasWon);
        }

        // Tutorial races leave the balance alone. From 100, two wins and a loss give 101.
        if (raceData.Variant != RaceVariant.Tutorial)
        {
            Balance.Value += hasWon ? 1 : -1;
        }

        if (raceData.Variant == RaceVariant.Event)
        {
            ReportEvent("event_race");
        }
    }

    private static void WillCompleteBossRace(int tier, bool hasWon)
    {
        RaceTier tierData = RaceManager.Instance.GetTierData(tier);
        BossRaceGroup bosses = tierData.bossRaceGroup;
        // Stage and boss are read from the group's current state, not from the race, so this has
        // to run before a win moves the group on.
        BossCompletion completion = bosses.GetCurrentBossCompletion();
        PlayerCar? car = CarManager.Instance.CurrentPlayerCar;
        var values = new List<EventParam>
        {
            new(Target.EngineService, "overall_amount", (float)(car?.GetRating() ?? 0)),
            new(Target.EngineService, "soft_amount", (float)PlayerData.Cash),
            new(Target.EngineService, "hard_amount", (float)PlayerData.PremiumCurrency),
            new(Target.EngineService, "car_id", car?.carId + "_s"),
        };
        // The ladder's step is added only when the boss's last stage is won.
        if (completion.isLast && hasWon)
        {
            values.Add(new EventParam(Target.EngineService, "ladder_amount", tierData.influenceRaceGroup.CurrentStep));
        }

        var end = hasWon ? "win" : "lose";
        // A loss before the last stage goes to the engine's service alone; wins and last stages go
        // to all targets. Tier 2 with CurrentBoss 0 and currentStep 2, won, gives
        // tier2_boss1_stage3_win.
        ReportEvent(
            hasWon || completion.isLast ? Target.All : Target.EngineService,
            $"tier{tier}_boss{bosses.CurrentBoss + 1}_stage{completion.currentStep + 1}_{end}",
            [.. values]);
    }

    private static void FuelUsed(int amount)
    {
        Fuel.Value += amount;
        ReportEvent("use_fuel");
        // Compares the fuel left with exact values: a tank that goes from 6 to 4 in one use sends
        // no half_fuel.
        switch (PlayerData.Fuel)
        {
            case 0:
                ReportEvent("empty_fuel");
                break;
            case 5:
                ReportEvent("half_fuel");
                break;
        }
    }
}
