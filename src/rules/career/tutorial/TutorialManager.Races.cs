/*
 * Starts the two staged races, turns finished races into tutorial events and reports progress to
 * analytics. Nearly everything here is chosen by the current Step, and RaceFinished may change it.
 * PlayerWonRace and PlayerLostRace therefore have to run before RaceFinished for the same race:
 * after a finished solo race the step is already InitialOpponentRace, and a win would be reported
 * as the second race.
 */
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.RaceScene;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Game.Career;

// The races of the tutorial and what is reported about them.
public sealed partial class TutorialManager
{
    /// <summary>
    /// StartRace puts the player in this car without looking at what they own; the two races differ
    /// in upgrades and opponent.
    /// </summary>
    private const string PlayerCarId = "13";
    private const string RivalCarId = "11";

    /// <summary>Weak starts and lost races of the first race against an opponent.</summary>
    public int timesFailedPerfectStart;

    public int timesFailedOpponentRace;

    /// <summary>The first drive, alone on the road.</summary>
    public void StartSoloRace()
    {
        StartRace(rival: null, new UpgradeVals());
        Analytics.ReportEvent("race_tutorial_first_popup");
    }

    public void StartFirstRace() => StartRace(
        new Opponent { baseEngineMultPercent = 70, carParams = new CarParams { id = RivalCarId, colorId = 10, neonColorId = 4 } },
        new UpgradeVals { nitro = 1 });

    /// <summary>Takes a finished race as what the current step waits for; it counts before the career moves on.</summary>
    public void RaceFinished(RaceVariant variant, bool hasWon)
    {
        // Once the tutorial is done, finished races no longer raise events, not even LostARace.
        if (IsDone)
        {
            return;
        }

        // No event comes back when the race isn't the one the step waits for. CurrentBoss is read
        // here, so the call must come before the career counts the win.
        if (TutorialRaces.GetEvent(Step, variant, hasWon, FirstTier.bossRaceGroup.CurrentBoss) is { } completed)
        {
            TutorialEventCompleted(completed);
        }

        // Looks at Step again after the event above may have moved it. A lost first rival race
        // leads to BossRace, so the same loss also counts as LostARace.
        if (!hasWon && StepIsDone(TutorialStep.BossRace))
        {
            // The switch has no case for LostARace, so it goes on to CompleteLesson.
            TutorialEventCompleted(TutorialEvent.LostARace);
        }
    }

    /// <summary>
    /// The second race is reported again when it is loaded after a loss, since both of its steps
    /// are accepted.
    /// </summary>
    public void RaceLoaded()
    {
        if (Step == TutorialStep.SoloRace)
        {
            Analytics.ReportEvent("race_tutorial_1");
        }
        else if (Step is TutorialStep.InitialOpponentRace or TutorialStep.InitialOpponentRaceLost)
        {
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

    /// <summary>
    /// A loss in the first race against an opponent adds to the same counter as a quick restart, so
    /// the number reported with the win holds both.
    /// </summary>
    public void PlayerLostRace(RaceVariant variant)
    {
        if (Step == TutorialStep.InitialOpponentRace)
        {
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

    /// <summary>
    /// Sends how many failed tries came before the win: with a counter that began at 0, two
    /// restarts of the solo race and then a finish report 2.
    /// </summary>
    public void PlayerWonRace(RaceVariant variant)
    {
        if (Step == TutorialStep.SoloRace)
        {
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

    /// <summary>Reports on which race a player gave up.</summary>
    public void AppWillQuit()
    {
        // Someone who leaves without having lost the race is not reported.
        if (IsFirstStreetRace && GameAnalytics.timesLostFirstStreetRace > 0)
        {
            Analytics.ReportEvent("tutorial_race3_lose", "lose_amount_race_3_lose", GameAnalytics.timesLostFirstStreetRace);
        }
        else if (IsFirstRivalRace && GameAnalytics.timesLostFirstRankingRace > 0)
        {
            Analytics.ReportEvent("tutorial_ladder_lose", "lose_amount_race_ladder_lose", GameAnalytics.timesLostFirstRankingRace);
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
        // The race has to be set before LoadMap is called, as LoadMap is given no race of its own.
        Race.SetNew(race, new CarParams { id = PlayerCarId, colorId = 2, decalId = "4", neonColorId = 1, upgradeLevels = upgrades });
        // There may be no menu, in which case this is skipped.
        MenuControl.instance?.PrepareForSceneChange();
        RaceLoader.LoadMap();
    }

    /// <summary>
    /// The variant is checked because other races, such as Limited and Modified, are open during
    /// the same steps.
    /// </summary>
    private bool IsFirstLadderRace(RaceVariant variant) =>
        IsFirstRivalRace && variant == RaceVariant.Influence;
}
