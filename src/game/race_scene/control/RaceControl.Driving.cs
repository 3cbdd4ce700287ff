/*
 * Advances the race by one frame: elapsed time is banked in autoraceTime and spent in whole
 * simulation steps, then the racers are read back from the simulation, placed on the track and
 * checked for the end. StartRace arms this loop and starts the revving, while the change to racing
 * is picked up from the phase of the simulation. The order in OnFrame matters, because the end
 * cameras and the finish check read the distances and flags that ProcessRacer has just written.
 * Pausing and disconnecting hold the stepping back through autoracePaused and autoraceOn.
 */
using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Game.RaceScene;

// The race itself, frame by frame.
public sealed partial class RaceControl
{
    private const float MetresPerMile = GameUtils.Miles2Meters;
    private const int SwiftSpeed = 20;
    private const float UnevenEndingDelay = 0.052f;

    private bool autoraceOn;
    private bool autoracePaused;
    /// <summary>
    /// Time that has passed but is not simulated yet. It also serves to place the cars between two
    /// steps, so movement stays smooth when frames and steps don't line up.
    /// </summary>
    private FInt autoraceTime;
    /// <summary>
    /// Set when the first racer comes within endCameraDistance, so the two are compared for a close
    /// finish only once.
    /// </summary>
    private bool endCameraEvenFinishPassed;
    private bool switchedToEndCam;

    /// <summary>The end cameras have taken over; nothing stops the race any more.</summary>
    public bool raceWillEnd { get; private set; }

    /// <summary>How good the launch was: what a shift would have been worth in the last moment before the start signal.</summary>
    public Car.ShiftType launchQuality { get; private set; }

    /// <summary>Lets the engines rev; the start signal follows by itself.</summary>
    public void StartRace()
    {
        autoraceOn = true;
        autoraceTime = FInt.ZeroF;
        simRace.StartRace();
        state = State.Revving;
    }

    /// <summary>Milliseconds since the engines began to rev.</summary>
    public int GetTotalRaceTime() => (simRace.totalTime * 1000).ToInt();

    /// <summary>The player's time so far, and at last the one of the finish.</summary>
    public int GetPlayerRaceTime() =>
        state == State.Started && !player.finished ? simRace.GetRaceTime(autoraceTime) : player.time;

    protected override void OnFrame()
    {
        if (state == State.NotStarted)
        {
            return;
        }
        if (!simRace.IsTimestepValid)
        {
            Log.Error("Time Step is invalid!");
            return;
        }
        StepSimulation();
        // The simulation decides when the signal comes. Asking for Revving as well makes this run
        // once, since RacingPhaseStarted changes the state.
        if (state == State.Revving && simRace.phase == SimRace.Phase.Racing)
        {
            RacingPhaseStarted();
        }
        ProcessRacer(PlayerIndex, player);
        player.car.SetPosition(currentTrackVariant.GetCoordinate(player.progress));
        if (!isSoloRace)
        {
            ProcessRacer(OpponentIndex, opponent);
            opponent.car.SetPosition(currentTrackVariant.GetCoordinate(opponent.progress));
        }
        CheckForMapBlur();
        CheckEndCameras();
        CheckForFinish();
    }

    private void StepSimulation()
    {
        if (!autoraceOn || autoracePaused)
        {
            return;
        }
        autoraceTime += FInt.Create(GameEngine.Time.FrameTime);
        // A slow frame gives several ticks and a quick one perhaps none. If the step were 10 ms, a
        // frame of 25 ms on top of 3 ms left over would tick twice and keep 8 ms.
        while (autoraceTime >= simRace.timeStep)
        {
            autoraceTime -= simRace.timeStep;
            simRace.Tick();
            // Overwritten after each tick that still ends in revving, so the value that stays is
            // the one from the last tick before the signal.
            if (simRace.phase == SimRace.Phase.Revving)
            {
                launchQuality = player.car.CurrentPotentialShiftType;
            }
        }
    }

    private void RacingPhaseStarted()
    {
        Log.Info("Race started");
        SetState(State.Started);
        player.car.RaceStarted();
        if (!isSoloRace)
        {
            opponent.car.RaceStarted();
        }
        cameraControl?.StartChasingMainCam();
        weatherSystem.TurnRideParticles();
    }

    private void ProcessRacer(int index, Racer racer)
    {
        var car = simRace.cars[index];
        // The position is in metres and is kept in miles, so halfway along a track of 0.25 miles
        // the distance is 0.125 and the progress 0.5. This goes on after the finish, so the car
        // rolls on beyond the line.
        racer.distance = car.GetPositionAfter(autoraceTime.ToFloat()) / MetresPerMile;
        racer.progress = racer.distance / currentTrackVariant.distance;
        if (racer.finished)
        {
            return;
        }
        // The time to 100 is looked for only once the time to 60 is noted, so at most one of them
        // is taken in a frame.
        if (racer.timeTo60 == null && car.Speed > 60)
        {
            racer.timeTo60 = simRace.GetTimeToSpeed(index, 60);
        }
        else if (racer.timeTo100 == null && car.Speed > 100)
        {
            racer.timeTo100 = simRace.GetTimeToSpeed(index, 100);
        }
        if (simRace.IsRacerFinished(index))
        {
            racer.finished = true;
            // Rounded down to a whole number, so 121.9 counts as 121 when equal times are decided
            // by speed.
            racer.finishSpeed = MathF.Floor(simRace.GetFinishSpeed(index));
            racer.time = simRace.GetFinishTime(index);
            Log.Info($"Racer {index} finished race: {racer.time}ms");
        }
    }

    private void CheckForMapBlur()
    {
        if (roadTextureSwapper is { swapped: false } && player.car.Speed > SwiftSpeed)
        {
            roadTextureSwapper.SwapTexture();
        }
    }

    private void CheckEndCameras()
    {
        if (!cameraControl.IsAlive() || switchedToEndCam)
        {
            return;
        }
        var playerWay = GetWayToFinish(player);
        var opponentWay = GetWayToFinish(opponent);
        // Needs the leader near the line and the other close to it. With a threshold of 50 and a
        // delta of 5, ways of 48 and 51 metres give the shared camera, while 48 and 60 leave the
        // choice to the solo distance below.
        if (!endCameraEvenFinishPassed && !ignoreCloseEndCam && Math.Min(playerWay, opponentWay) < cameraControl.endCameraDistance)
        {
            endCameraEvenFinishPassed = true;
            Log.Info("Passing even end camera threshold");
            if (MathF.Abs(playerWay - opponentWay) < cameraControl.endCameraDistanceDelta)
            {
                cameraControl.SwitchToEndCam();
                evenEndingAudio?.Play();
                RaceWillEnd();
                return;
            }
            Log.Info("... and cars arent close");
        }
        // Only the player's way counts here, so an opponent far ahead does not bring this camera
        // on early.
        if (playerWay < cameraControl.endCameraSoloDistance)
        {
            cameraControl.SwitchToAltEndCam();
            Invoke(PlayUnevenEnding, UnevenEndingDelay);
            RaceWillEnd();
        }
    }

    /// <summary>Metres that a racer still has before it.</summary>
    private float GetWayToFinish(Racer racer) => (currentTrackVariant.distance - racer.distance) * MetresPerMile;

    private void PlayUnevenEnding() => unevenEndingAudio?.Play();

    /// <summary>
    /// From here on pausing is refused and a lost connection no longer quits the race, so the
    /// finish is played out whatever happens.
    /// </summary>
    private void RaceWillEnd()
    {
        switchedToEndCam = true;
        ui.RaceWillEnd();
        pausable = false;
        raceWillEnd = true;
        WillEndEvent.Fire();
    }
}
