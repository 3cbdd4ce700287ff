/*
 * Turns what the player has done into progress along the tutorial. RaceFinished and other callers
 * hand an event to TutorialEventCompleted, which compares it with the shared Step and moves on
 * through SaveStep, so that progress survives a restart. A guarded event that comes at the wrong
 * step isn't dropped in the switch: it falls through to CompleteLesson, like the events that have
 * no case. Where a lesson starts together with a step, the lesson is set first, because one save
 * writes both.
 */
using VortaRun.Engine;
using VortaRun.Game.Core;

namespace VortaRun.Game.Career;

// What the player does leads the tutorial on.
public sealed partial class TutorialManager
{
    /// <summary>
    /// ZoneRaceStarted belongs here because the start of the race moves the step before its result
    /// arrives.
    /// </summary>
    private bool IsFirstStreetRace => Step is TutorialStep.ZoneRace or TutorialStep.ZoneRaceExplained or TutorialStep.ZoneRaceStarted;

    private bool IsFirstRivalRace => Step is TutorialStep.InfluenceRace or TutorialStep.InfluenceRaceExplained;

    /// <summary>
    /// BossRaceLost is left out, so a second defeat doesn't save that step again; the case for a
    /// win has to name it separately.
    /// </summary>
    private bool IsFirstBossRace => Step is TutorialStep.BossRace or TutorialStep.BossRaceExplained;

    /// <summary>Hears what the player has done; what the current step doesn't wait for changes nothing.</summary>
    public void TutorialEventCompleted(TutorialEvent completed)
    {
        // Cases without a guard act at whatever step they arrive, so their senders must choose the
        // moment; for finished races GetEvent does so by looking at the step.
        switch (completed)
        {
            case TutorialEvent.NameChosen:
                PlayerData.CAN_SEND_BOSS_DEFFERENCES = true;
                SaveStep(TutorialStep.Start);
                Refresh();
                break;
            case TutorialEvent.SoloRaceFinished:
                SaveStep(TutorialStep.InitialOpponentRace);
                break;
            case TutorialEvent.FirstRaceFinishedWin:
                SaveStep(TutorialStep.BuyCar);
                NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.FirstRaceFinishedWin);
                break;
            case TutorialEvent.FirstRaceFinishedLoss:
                SaveStep(TutorialStep.InitialOpponentRaceLost);
                break;
            case TutorialEvent.CarBought when ShouldBuyCar:
                CarBought();
                break;
            case TutorialEvent.ZoneRaceStarted when Step is TutorialStep.ZoneRace or TutorialStep.ZoneRaceExplained:
                // Not saved, since GetStepToSave would write ZoneRace for this step anyway.
                ChangeStep(TutorialStep.ZoneRaceStarted);
                break;
            case TutorialEvent.ZoneRaceWon when IsFirstStreetRace:
                SaveStep(TutorialStep.ZoneRaceWon);
                break;
            case TutorialEvent.ZoneRaceLost when IsFirstStreetRace:
                SaveStep(TutorialStep.ZoneRaceLost);
                break;
            case TutorialEvent.InfluenceRaceWon when IsFirstRivalRace:
                // A win waits here until InfluenceRaceCongratulated arrives, and only then leads
                // to the boss.
                SaveStep(TutorialStep.InfluenceRaceWon);
                AnnounceRewards();
                break;
            case TutorialEvent.InfluenceRaceLost when IsFirstRivalRace:
                // A loss goes straight to BossRace without a step of its own, so this flag keeps
                // what Step can no longer tell.
                wasInfluenceRaceLost = true;
                LeadToBoss();
                AnnounceRewards();
                break;
            case TutorialEvent.InfluenceRaceCongratulated when Step == TutorialStep.InfluenceRaceWon:
                LeadToBoss();
                break;
            case TutorialEvent.BossRaceWon when IsFirstBossRace || Step == TutorialStep.BossRaceLost:
                SaveStep(TutorialStep.BossRaceWon);
                break;
            case TutorialEvent.BossRaceLost when IsFirstBossRace:
                SaveStep(TutorialStep.BossRaceLost);
                break;
            case TutorialEvent.FinishedRaceAfterRanking:
                Log.Info("Changing step to daily, should check if first boss is beaten...");
                SaveStep(TutorialStep.DailyRace);
                break;
            case TutorialEvent.MechanicVisited when Step is TutorialStep.VisitMechanic or TutorialStep.VisitMechanicExplained:
                SaveStep(TutorialStep.DailyRace);
                break;
            // Two labels share one body, each with its own guard: either event ends the tutorial,
            // but only from its own pair of steps.
            case TutorialEvent.DailyRaceExplained when Step is TutorialStep.DailyRace or TutorialStep.DailyRaceExplained:
            case TutorialEvent.SavedToGoogle when Step is TutorialStep.SaveToGoogle or TutorialStep.SaveToGoogleExplained:
                SaveStep(TutorialStep.TutorialFinished);
                break;
            // These are logged and stop here, so they never reach CompleteLesson.
            case TutorialEvent.SoloRacePedalRevved or TutorialEvent.SoloRaceTimeToShift or TutorialEvent.SoloRaceShifted:
                Log.Warning("Event not found");
                break;
            default:
                CompleteLesson(completed);
                break;
        }
    }

    /// <summary>Moves on for good.</summary>
    private void SaveStep(TutorialStep step)
    {
        // The step must change first, because Save reads it through GetStepToSave.
        ChangeStep(step);
        Save();
    }

    private void CarBought()
    {
        NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.CarBought_Dealer);
        NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.CarBought_Garage);
        NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.CarBought_RacePane);
        // Set before SaveStep, which writes the lessons in the same string as the step; set
        // afterwards, it would be missing from that save.
        CustomizeStep = CustomizeTutorialStep.Started;
        SaveStep(TutorialStep.ZoneRace);
        Refresh();
    }

    /// <summary>
    /// Reached from a lost rival race at once, and from a won one after the congratulation. The
    /// mechanic's lesson is set ahead of SaveStep so that both are saved together.
    /// </summary>
    private void LeadToBoss()
    {
        MechanicStep = MechanicTutorialStep.Started;
        SaveStep(TutorialStep.BossRace);
        Refresh();
    }

    private static void AnnounceRewards()
    {
        NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.InfluenceRaceWon_FreeStuff);
        NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.InfluenceRaceWon_Vip);
    }
}
