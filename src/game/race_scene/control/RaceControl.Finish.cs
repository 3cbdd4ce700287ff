/*
 * Turns the crossing of the line into a result. CheckForFinish waits for the player only; an
 * opponent still on the road gets its time from a copy of the simulation that is driven on.
 * RaceFinished then closes the race, breaks a tie, stores the results in the race and shows the
 * win or the loss, with a retry during the tutorial as a special case. Forced results enter at
 * RaceFinished too, with fixed times in place of driven ones.
 */
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;

namespace VortaRun.Game.RaceScene;

// What happens at the finish line.
public sealed partial class RaceControl
{
    private const float OverlayDelay = 1;

    /// <summary>An opponent who never gets there, as in a drive without throttle, is not waited for any longer.</summary>
    private const int LongestRaceMillis = 5 * 60 * 1000;

    private const string TryAgainText = "tutorial_opponent_try_again";

    /// <summary>Ends the race at once, for looking at what comes after it.</summary>
    public void ForceRaceWon() => ForceResult(20000, 21000);

    /// <summary>
    /// A solo race counts as won even so, because RaceFinished doesn't compare times there.
    /// </summary>
    public void ForceRaceLost() => ForceResult(21000, 20000);

    /// <summary>The racer's drive as it can be stored and driven again.</summary>
    public SimCarReplay GenerateRacerReplay(Racer racer) => new()
    {
        version = 1,
        carDescriptor = racer.carParams!.GetDescriptor(),
        raceDistance = race.raceData.distance,
        time = racer.time,
        inputs = [.. racer.car.simCar?.inputFrames ?? []],
        playerName = racer.name,
        rating = racer.carParams.Rating,
    };

    private void ForceResult(int playerTime, int opponentTime)
    {
        // A race that is already finished keeps its result, so the results and the win or loss are
        // not handled a second time.
        if (state != State.Finished)
        {
            (player.time, opponent.time) = (playerTime, opponentTime);
            RaceFinished();
        }
    }

    private void CheckForFinish()
    {
        // RaceFinished and a forfeit both set Finished, which keeps later frames from ending the
        // race again.
        if (state == State.Finished || !player.finished)
        {
            return;
        }
        if (!isSoloRace && !opponent.finished)
        {
            // Has to come before RaceFinished, which compares the two times and would otherwise
            // use one that was not driven to the end.
            EstimateOpponentTime();
        }
        RaceFinished();
    }

    /// <summary>Drives a copy of the race to its end, since the live one is left here.</summary>
    private void EstimateOpponentTime()
    {
        // Ticking the live race instead would make the cars on the screen jump ahead.
        var rest = simRace.Clone();
        while (!rest.IsRacerFinished(OpponentIndex) && rest.GetRaceTime() < LongestRaceMillis)
        {
            rest.Tick();
        }
        // Also keeps ProcessRacer from writing over the estimate when the live car reaches the
        // line later.
        opponent.finished = true;
        opponent.finishSpeed = rest.GetFinishSpeed(OpponentIndex);
        opponent.time = rest.IsRacerFinished(OpponentIndex) ? rest.GetFinishTime(OpponentIndex) : LongestRaceMillis;
        opponent.timeTo60 = GetTimeToSpeed(60) ?? opponent.timeTo60;
        opponent.timeTo100 = GetTimeToSpeed(100) ?? opponent.timeTo100;

        // Zero or less counts as a speed that was not reached, and the caller then keeps what was
        // noted in the live race.
        int? GetTimeToSpeed(int speed) => rest.GetTimeToSpeed(OpponentIndex, speed) is > 0 and var time ? time : null;
    }

    /// <summary>
    /// Makes the slower car at the line lose by one millisecond. With 12000 ms each and speeds of
    /// 118 for the player and 121 for the opponent, the player ends at 12001. Chance decides when
    /// the speeds are equal too.
    /// </summary>
    private void ResolveEqualTimes()
    {
        Log.Info("Resolving equal times");
        var isPlayerSlower = player.finishSpeed < opponent.finishSpeed;
        if (player.finishSpeed == opponent.finishSpeed)
        {
            Log.Info("Resolving equal speeds");
            isPlayerSlower = GameEngine.Random.Range(0, 2) == 0;
        }
        (isPlayerSlower ? player : opponent).time++;
    }

    private void RaceFinished()
    {
        SetState(State.Finished);
        // Done before the results are written and the winner is chosen, so both see the same
        // times; an unbroken tie would count as a loss for the player.
        if (player.time == opponent.time)
        {
            ResolveEqualTimes();
        }
        Log.Info("Race finished");
        Log.Info($"Player time: {player.time}");
        Log.Info($"Opponent time: {opponent.time}");
        WriteResults();
        var hasWon = isSoloRace || player.time < opponent.time;
        ui.SetInputActive(false);
        ui.SetForFinished(hasWon);
        if (player.car.HadPerfectRun())
        {
            AchievementManager.Instance.AddPerfectRace();
        }
        if (hasWon)
        {
            finishedOverlay?.PlayForWin(OverlayDelay);
            TutorialManager.Instance.PlayerWonRace(race.RaceVariant);
        }
        else
        {
            RaceLost();
        }
        if (race.RaceVariant == RaceVariant.Event)
        {
            GameAnalytics.ReportFirstLiveOpsFinish();
        }
    }

    private void WriteResults()
    {
        var replay = GenerateRacerReplay(player);
        Log.Info($"Inputs: {replay.inputs.ToPrintableString()}");
        Log.Info($"Replay:\n{replay.ToJson(prettyPrint: true)}");
        Log.Info($"Replay tsv:\n{replay.ToTSV()}");
        race.playerResult = player.GetRaceResult();
        race.playerResult.replay = replay;
        race.opponentResult = isSoloRace ? null : opponent.GetRaceResult();
    }

    private void RaceLost()
    {
        TutorialManager.Instance.PlayerLostRace(race.RaceVariant);
        // The count goes up only in this step of the tutorial, and is compared before it rises.
        // With a limit of 2, the first two losses lead to a retry and the third to the usual loss.
        if (TutorialManager.Instance.Step == TutorialStep.InitialOpponentRace
            && TutorialManager.Instance.timesFailedOpponentRace++ < GameVars.tutorialData.maxStreetRaceRetries)
        {
            ui.ShowTutorialPopup(TryAgainText);
            ui.SuppressFade();
            // Neither the loss nor the fade is shown, since the player is to try again from the
            // popup.
            finishedOverlay?.Object.Destroy();
            return;
        }
        finishedOverlay?.PlayForLoss(OverlayDelay);
    }
}
