/*
 * Starts the tutorial's own races and turns their course into counters and analytics events.
 * StartSoloRace and StartFirstRace choose the rival and the player's upgrades, then hand over to
 * StartRace, which sets the race and loads the map. The methods that report on a race choose their
 * branch by the current Step, so they must be called before ChangeStep moves on, or the result is
 * booked for another race or for none. Restarts and losses are added up in GameAnalytics and sent
 * as a value of the event when that race is won.
 */
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.RaceScene;
using VortaRun.Game.RaceSim;

namespace VortaRun.Game.Career;

// The races of the tutorial and what is reported about them.
public sealed partial class TutorialManager
{
    private const string PlayerCarId = "13";
    private const string RivalCarId = "11";

    /// <summary>Weak starts and lost races of the first race against an opponent.</summary>
    public int timesFailedPerfectStart;

    public int timesFailedOpponentRace;

    /// <summary>
    /// Three steps stand for one race, so a change of step between its explanation and its start
    /// does not alter how it is reported.
    /// </summary>
    private bool IsFirstStreetRace => Step is TutorialStep.ZoneRace or TutorialStep.ZoneRaceExplained or TutorialStep.ZoneRaceStarted;

    /// <summary>The first drive, alone on the road.</summary>
    public void StartSoloRace()
    {
        StartRace(rival: null, new UpgradeVals());
        Analytics.ReportEvent("race_tutorial_first_popup");
    }

    /// <summary>
    /// The nitro level goes to the player's car; the rival gets no upgrade levels here.
    /// </summary>
    public void StartFirstRace() => StartRace(
        new Opponent { baseEngineMultPercent = 70, carParams = new CarParams { id = RivalCarId, colorId = 10, neonColorId = 4 } },
        new UpgradeVals { nitro = 1 });

    /// <summary>Hears what the player has managed to do.</summary>
    public void TutorialEventCompleted(TutorialEvent completed) => Log.Info($"{GetTag()}Completed: {completed}");

    public void RaceLoaded()
    {
        if (Step == TutorialStep.SoloRace)
        {
            Analytics.ReportEvent("race_tutorial_1");
        }
        else if (Step is TutorialStep.InitialOpponentRace or TutorialStep.InitialOpponentRaceLost)
        {
            // Both steps mean the same race, so loading it again after a loss sends the same event
            // once more.
            Analytics.ReportEvent("race_tutorial_2");
        }
        else if (IsFirstStreetRace)
        {
            Analytics.ReportEvent("race_tutorial_3");
        }
    }

    public void WillQuickRestartRace()
    {
        if (Step == TutorialStep.InitialOpponentRace)
        {
            GameAnalytics.timesRestartedInitialOpponentRace++;
        }
        else if (Step == TutorialStep.SoloRace)
        {
            GameAnalytics.timesRestartedSoloRace++;
        }
    }

    public void PlayerLostRace(RaceVariant variant)
    {
        if (Step == TutorialStep.InitialOpponentRace)
        {
            // Shares its counter with the quick restarts: two restarts and one loss in this step
            // make the win report 3.
            GameAnalytics.timesRestartedInitialOpponentRace++;
        }
        else if (IsFirstStreetRace)
        {
            GameAnalytics.timesLostFirstStreetRace++;
        }
        else if (IsFirstLadderRace(variant))
        {
            GameAnalytics.timesLostFirstRankingRace++;
        }
    }

    public void PlayerWonRace(RaceVariant variant)
    {
        if (Step == TutorialStep.SoloRace)
        {
            // The solo race has no rival and no branch in PlayerLostRace, so this number holds
            // quick restarts only.
            Analytics.ReportEvent("gear_change_fail_tutorial_first_race", "repeat_tutorial_race_1", GameAnalytics.timesRestartedSoloRace);
        }
        else if (Step == TutorialStep.InitialOpponentRace)
        {
            Analytics.ReportEvent(
                "gear_change_fail_tutorial_second_race", "repeat_tutorial_race_2", GameAnalytics.timesRestartedInitialOpponentRace);
        }
        else if (IsFirstStreetRace)
        {
            Analytics.ReportEvent("tutorial_race3_win", "lose_amount_race_3_win", GameAnalytics.timesLostFirstStreetRace);
        }
        else if (IsFirstLadderRace(variant))
        {
            Analytics.ReportEvent("tutorial_ladder_win", "lose_amount_race_ladder_win", GameAnalytics.timesLostFirstRankingRace);
        }
    }

    private static void StartRace(Opponent? rival, UpgradeVals upgrades)
    {
        var race = new TutorialRaceData
        {
            Tier = 4,
            nameId = "tutorial_race_label",
            descriptionId = "tutorial_race_desc",
            opponent = rival,
        };
        // Set before the map is loaded, so that the race is already in place when the map scene
        // comes up.
        Race.SetNew(race, new CarParams { id = PlayerCarId, colorId = 2, decalId = "4", neonColorId = 1, upgradeLevels = upgrades });
        RaceLoader.LoadMap();
    }

    /// <summary>
    /// The "or" joins the two steps into one pattern, so the variant is demanded for both:
    /// InfluenceRace with another variant gives false.
    /// </summary>
    private bool IsFirstLadderRace(RaceVariant variant) =>
        Step is TutorialStep.InfluenceRace or TutorialStep.InfluenceRaceExplained && variant == RaceVariant.Influence;
}
