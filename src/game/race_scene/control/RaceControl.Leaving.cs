/*
 * Stops the race for a while or ends it before the line. Pausing sets the time scale to 0 and
 * holds back the stepping of the simulation. Quitting and restarting both go through
 * RaceForfeited, which closes the race with the times it has, and then unpause so that time runs
 * again for what follows. A lost connection takes its own way out, which writes no results and is
 * ignored once the end cameras have taken over.
 */
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Simulation;

namespace VortaRun.Game.RaceScene;

// Pausing, and every way out of a race before its end.
public sealed partial class RaceControl
{
    private const float LongestHesitation = 5;

    private bool pausable;
    /// <summary>
    /// Lets the disconnect be handled once, although both a return to the game and a change of the
    /// connection can report it.
    /// </summary>
    private bool hasLostConnection;

    public bool isPaused { get; private set; }

    /// <summary>
    /// Stricter than Pause, which looks at pausable alone; whoever wants to respect the kind of
    /// race has to ask here first, as OnPause does.
    /// </summary>
    public bool CanPause() =>
        pausable && state != State.Finished && !IsMultiplayerRace() && race.RaceVariant != RaceVariant.Minigame;

    public void Pause()
    {
        if (pausable)
        {
            Log.Info("Pausing");
            SetPaused(true);
        }
    }

    /// <summary>
    /// Works without a pause before it, and PausedEvent is then fired with false all the same.
    /// </summary>
    public void Unpause()
    {
        Log.Info("Unpausing");
        SetPaused(false);
    }

    public void QuitToMain()
    {
        // The race is closed before time runs again; the other way round, a frame in between could
        // still bring it to a regular finish.
        RaceForfeited(restart: false);
        Unpause();
    }

    public void QuitToShop()
    {
        RaceForfeited(restart: false);
        race.quitToShop = true;
        Unpause();
    }

    public void RestartRace()
    {
        RaceForfeited(restart: true);
        Unpause();
    }

    /// <summary>Leaves a race against another player whose connection is lost.</summary>
    public void QuitByDisconnect()
    {
        if (hasLostConnection)
        {
            return;
        }
        hasLostConnection = true;
        // Ends the stepping but leaves the state alone, so the cars stand still where they are.
        autoraceOn = false;
        race.forfeited = true;
        race.quitByDisconnect = true;
        ui.SetInputActive(false);
        NetworkErrorMenuLoader.Create();
    }

    public void LoadMenu() => GameEngine.Scenes.LoadInBackground(
        race.RaceVariant == RaceVariant.Boss && state == State.Finished ? SceneNames.AfterBoss : SceneNames.Menu);

    /// <summary>
    /// The parameter hides the property of the same name. Coming back does not unpause a race; it
    /// stays paused until Unpause is called.
    /// </summary>
    protected override void OnPause(bool isPaused)
    {
        if (Race.current == null)
        {
            return;
        }
        if (isPaused)
        {
            if (CanPause())
            {
                Pause();
                ui.ShowPause();
            }
        }
        else if (race.RaceVariant == RaceVariant.Versus)
        {
            Log.Warning("Unpaused while playing versus");
            QuitUnlessEnding();
        }
    }

    private void ConnectionChanged(bool isConnected)
    {
        // The connection can change before a race has been loaded, hence the check for null.
        if (!isConnected && race?.RaceVariant == RaceVariant.Versus)
        {
            Log.Warning("Connection lost while playing versus");
            QuitUnlessEnding();
        }
    }

    private void QuitUnlessEnding()
    {
        if (raceWillEnd)
        {
            Log.Info("... but race is going to end anyway");
        }
        else
        {
            QuitByDisconnect();
        }
    }

    private void SetPaused(bool paused)
    {
        // Listeners are told before isPaused and the time scale change, so they have to go by the
        // argument.
        PausedEvent.Fire(paused);
        GameEngine.Time.Scale = paused ? 0 : 1;
        isPaused = autoracePaused = paused;
    }

    private void RaceForfeited(bool restart)
    {
        SetState(State.Finished);
        // Before anyone has finished both times may still be 0; one of them then becomes 1, so
        // that the stored results are never equal.
        if (player.time == opponent.time)
        {
            ResolveEqualTimes();
        }
        race.playerResult = player.GetRaceResult();
        race.opponentResult = opponent.GetRaceResult();
        race.forfeited = true;
        ui.SetInputActive(false);
        if (restart)
        {
            Restart();
        }
        else
        {
            finishedOverlay?.PlayForQuit(OverlayDelay);
            GameAnalytics.RaceWillQuit();
        }
    }

    private void Restart()
    {
        finishedOverlay?.Object.Destroy();
        PlayerData.TrySpendingFuel(race.raceData, refresh: true);
        Race.SetRestart();
        RenewBoost();
        RaceLoader.LoadMap();
        GameAnalytics.RaceWillRestart();
    }

    /// <summary>The mechanic's boost is used up by each start.</summary>
    private void RenewBoost()
    {
        var carParams = race.playerCarParams;
        if (!carParams.isBoosted)
        {
            return;
        }
        // With one mechanic race left, the first restart keeps the boost and spends it. The next
        // finds none, clears the flag, and from then on the check above ends the method at once. A
        // boss race clears the flag without spending anything.
        carParams.isBoosted = PlayerData.MechanicRaces > 0 && race.RaceVariant != RaceVariant.Boss;
        if (carParams.isBoosted)
        {
            PlayerData.SpendMechanicRace();
            ProfileData.AddPowerBoost();
        }
    }

    private void OnPlayerGearShifted(int gear, Car.ShiftType quality)
    {
        // Fired for each shift in each race; the reports below are only for the solo race of the
        // tutorial.
        PlayerGearShiftedEvent.Fire(gear, quality);
        if (TutorialManager.Instance.Step != TutorialStep.SoloRace)
        {
            return;
        }
        if (gear == 1)
        {
            Analytics.ReportEvent("first_gear_change_tutorial_input");
        }
        else if (gear == 0)
        {
            Analytics.ReportEvent("tutorial_input", "shift_name", quality switch
            {
                Car.ShiftType.VeryEarly or Car.ShiftType.Early => "early",
                Car.ShiftType.Good or Car.ShiftType.Perfect => "perfect",
                _ => "toolate",
            });
        }
    }
}
