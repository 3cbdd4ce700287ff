/*
 * Turns the racers' times into a result and passes it on. RaceControl calls RaceFinished when the
 * player is over the line or a result is forced, and RaceForfeited when the player leaves. Both
 * part equal times first, then write the results into the race. The race is settled at the end,
 * except when it will be driven again, by a restart or by a retry in the tutorial.
 */
using Extensions.Printables;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Who has won: it parts equal times, writes the results into the race, and tells the player and the career.</summary>
internal sealed class RaceOutcome(RaceControl control)
{
    /// <summary>
    /// Used after a win or a loss; quitting shows the overlay without delay.
    /// </summary>
    private const float OverlayDelay = 1;
    private const string Tag = "[RaceControl] ";
    private const string TryAgainText = "tutorial_opponent_try_again";

    /// <summary>
    /// Read through the control at each use, because this object is made in the control's
    /// constructor, before a race is loaded.
    /// </summary>
    private Race Race => control.race;

    private RaceControl.Racer Player => control.player;

    private RaceControl.Racer Opponent => control.opponent;

    /// <summary>Both racers have their times: the race counts and pays at once, whatever becomes of the program.</summary>
    public void RaceFinished()
    {
        // Has to come before the results and the comparison below, which both use the times it may
        // change.
        ResolveEqualTimes();
        Log.Info(Tag + "Race finished");
        Log.Info($"{Tag}Player time: {Player.time}");
        Log.Info($"{Tag}Opponent time: {Opponent.time}");
        WriteResults();
        // After the tie-break the times differ, so a strict comparison is enough.
        var hasWon = control.isSoloRace || Player.time < Opponent.time;
        control.ui.SetInputActive(false);
        control.ui.SetForFinished(hasWon);
        GameSounds.PlayToEnd(hasWon ? "Sounds/won" : "Sounds/lost");
        if (Player.car.HadPerfectRun())
        {
            AchievementManager.Instance.AddPerfectRace();
        }
        if (hasWon)
        {
            control.finishShow?.Celebrate(Player.carParams!.GetColor().bodyColor);
            control.finishedOverlay?.PlayForWin(OverlayDelay);
            TutorialManager.Instance.PlayerWonRace(Race.RaceVariant);
        }
        else
        {
            control.finishShow?.Mourn();
            TutorialManager.Instance.PlayerLostRace(Race.RaceVariant);
            if (TryAgain())
            {
                // Leaves before the settlement, so a loss that may be driven again doesn't count.
                return;
            }
            control.finishedOverlay?.PlayForLoss(OverlayDelay);
        }
        if (Race.RaceVariant == RaceVariant.Event)
        {
            GameAnalytics.ReportFirstLiveOpsFinish();
        }
        RaceSettlement.Apply(Race);
    }

    /// <summary>The player leaves before the line: the race is lost at once, unless the player drives it again.</summary>
    public void RaceForfeited(bool restart)
    {
        ResolveEqualTimes();
        Race.playerResult = Player.GetRaceResult();
        Race.opponentResult = Opponent.GetRaceResult();
        Race.forfeited = true;
        control.ui.SetInputActive(false);
        if (restart)
        {
            // No settlement on this way; the restarted race brings its own.
            Restart();
        }
        else
        {
            control.finishedOverlay?.PlayForQuit(delay: 0);
            RaceAnalytics.RaceWillQuit();
            RaceSettlement.Apply(Race);
        }
    }

    /// <summary>
    /// With equal times the one slower at the line loses: both at 12345, the player at 50 and the
    /// opponent at 52, makes the player's time 12346. With equal speeds too, chance decides.
    /// </summary>
    private void ResolveEqualTimes()
    {
        if (Player.time != Opponent.time)
        {
            return;
        }
        Log.Info(Tag + "Resolving equal times");
        var isPlayerSlower = Player.finishSpeed < Opponent.finishSpeed;
        if (Player.finishSpeed == Opponent.finishSpeed)
        {
            Log.Info(Tag + "Resolving equal speeds");
            isPlayerSlower = GameEngine.Random.Range(0, 2) == 0;
        }
        (isPlayerSlower ? Player : Opponent).time++;
    }

    private void WriteResults()
    {
        var replay = Player.GenerateRacerReplay(Race.raceData.distance);
        Log.Info($"{Tag}Inputs: {replay.inputs.ToPrintableString()}");
        Log.Info($"{Tag}Replay:\n{replay.ToJson(prettyPrint: true)}");
        Log.Info($"{Tag}Replay tsv:\n{replay.ToTSV()}");
        Race.playerResult = Player.GetRaceResult();
        // GetRaceResult comes first, since the replay is attached to the object it returns.
        Race.playerResult.replay = replay;
        Race.opponentResult = control.isSoloRace ? null : Opponent.GetRaceResult();
    }

    /// <summary>Lets a player who has lost the first race against somebody drive it again, as often as the lessons allow.</summary>
    private bool TryAgain()
    {
        // The count grows only in this tutorial step, as the first test cuts the second off. It is
        // compared before it grows: with a limit of 2, the first and second loss allow a retry and
        // the third doesn't.
        if (TutorialManager.Instance.Step != TutorialStep.InitialOpponentRace
            || TutorialManager.Instance.timesFailedOpponentRace++ >= GameVars.tutorialData.maxStreetRaceRetries)
        {
            return false;
        }
        control.ui.ShowTutorialPopup(TryAgainText);
        control.ui.SuppressFade();
        control.finishedOverlay?.Object.Destroy();
        return true;
    }

    private void Restart()
    {
        control.finishedOverlay?.Object.Destroy();
        PlayerData.TrySpendingFuel(Race.raceData, refresh: true);
        Race.SetRestart();
        // Comes before the map is loaded, because the next simulation builds the player's car from
        // these parameters.
        RenewBoost();
        RaceLoader.LoadMap();
        RaceAnalytics.RaceWillRestart();
    }

    /// <summary>The mechanic's boost is used up by each start.</summary>
    private void RenewBoost()
    {
        var carParams = Race.playerCarParams;
        if (!carParams.isBoosted)
        {
            return;
        }
        // With one mechanic race left, an ordinary race keeps the boost and uses that one up; with
        // none left, or against a boss, the car starts without it.
        carParams.isBoosted = AdRewards.MechanicRaces > 0 && Race.RaceVariant != RaceVariant.Boss;
        if (carParams.isBoosted)
        {
            AdRewards.SpendMechanicRace();
            ProfileData.AddPowerBoost();
        }
    }
}
