/*
 * Leads a map scene through one race. StartedRoutine takes Race.current, sets up track, cars and
 * simulation, and waits for the loader's hand-over; StartRace then sets the engines revving. From
 * there OnFrame advances the simulation, lets the cars follow it, and looks first for the end
 * cameras and then for the finish. The field state gates these steps, and RaceOutcome settles the
 * result when the player finishes or forfeits. A lost connection takes its own way out through
 * QuitByDisconnect. Pausing works through the engine's time scale, which RefreshTimeScale derives
 * from isPaused and the lessons.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Runs the race of a map scene: it leads the cars from the line over the finish, and out of the race before its end.</summary>
public sealed partial class RaceControl : Component
{
    /// <summary>Raised with whether the race stands still now.</summary>
    public static readonly GameEvent<bool> PausedEvent = new();

    /// <summary>Raised when the end cameras take over.</summary>
    public static readonly GameEvent WillEndEvent = new();

    /// <inheritdoc cref="Race.PlayerGearShiftedEvent"/>
    public static GameEvent<int, Car.ShiftType> PlayerGearShiftedEvent => Race.PlayerGearShiftedEvent;

    /// <summary>
    /// The same delay serves both ways in HandleLoader, with a loader and without one.
    /// </summary>
    private const float HandOverDelay = 1;
    private const float LongestHesitation = 5;
    private const int SwiftSpeed = 20;
    /// <summary>
    /// Looked for as a part of the active scene's name, so a longer name that contains it counts
    /// too.
    /// </summary>
    private const string CarrierScene = "Carrier";

    private readonly PlayerShifts playerShifts = new();
    private readonly FinishWatch finishWatch;
    private readonly RaceOutcome outcome;
    /// <summary>
    /// Null until LoadCurrentRace has run, and replaced by ReturnToLine; simRace and launchQuality
    /// read through it and need it to be set.
    /// </summary>
    private RaceSimulation simulation = null!;
    /// <summary>
    /// Set when the intro is over or there is none, and cleared when the end cameras take over.
    /// </summary>
    private bool pausable;
    private bool hasLostConnection;

    /// <summary>
    /// Both helpers need this instance, which field initializers can't pass. The race isn't loaded
    /// yet, so they may keep the control but not its race.
    /// </summary>
    public RaceControl() => (finishWatch, outcome) = (new FinishWatch(this), new RaceOutcome(this));

    /// <summary>What the race waits for.</summary>
    public enum State
    {
        /// <summary>
        /// OnFrame does nothing in this state, so the cars stay where the grid has put them.
        /// </summary>
        NotStarted = 0,
        /// <summary>
        /// The simulation already ticks, but its phase has not reached Racing yet.
        /// </summary>
        Revving = 1,
        Started = 2,
        /// <summary>
        /// Reached by crossing the line, by a forced result and by forfeiting alike; it bars
        /// pausing and a second finish.
        /// </summary>
        Finished = 3,
        Stopped = 4,
    }

    public override int Order => -100;

    public required TrackVariant quarterVariant { get; init; }

    /// <summary>
    /// Taken for every distance other than RaceDistance.Quarter.
    /// </summary>
    public required TrackVariant halfVariant { get; init; }

    public required Racer player { get; init; }

    /// <summary>
    /// Present in a solo race too, where it gets no simulated car and doesn't follow the
    /// simulation.
    /// </summary>
    public required Racer opponent { get; init; }

    public required RaceUI ui { get; init; }

    public required WeatherSystem weatherSystem { get; init; }

    public required EasterController easterController { get; init; }

    public RaceCameraControl? cameraControl { get; init; }

    public RoadTextureSwapper? roadTextureSwapper { get; init; }

    public SceneObject? startLine { get; init; }

    public SceneObject? finishLine { get; init; }

    public FinishShow? finishShow { get; init; }

    public ImprovedAudioSource? evenEndingAudio { get; init; }

    public ImprovedAudioSource? unevenEndingAudio { get; init; }

    /// <summary>This map has no room for the camera of a close finish.</summary>
    public bool ignoreCloseEndCam { get; init; }

    /// <summary>The race of a scene that is opened without one.</summary>
    public DebugRaceAsset? debugRaceAsset { get; init; }

    /// <summary>
    /// Null until LoadCurrentRace has run, which is why ConnectionChanged asks with a null check.
    /// </summary>
    public Race race { get; private set; } = null!;

    /// <summary>
    /// Belongs to the current simulation; after ReturnToLine a reference kept from before points to
    /// the old run.
    /// </summary>
    public SimRace simRace => simulation.simRace;

    public State state { get; private set; }

    public TrackVariant currentTrackVariant { get; private set; } = null!;

    public RaceFinishedOverlay? finishedOverlay { get; private set; }

    public bool isSoloRace { get; private set; }

    public int mapTier { get; private set; }

    public bool isPaused { get; private set; }

    /// <summary>The cars have been presented, and it is the player's turn.</summary>
    public bool isPresented => pausable;

    /// <summary>The end cameras have taken over; nothing stops the race any more.</summary>
    public bool raceWillEnd => finishWatch.switchedToEndCam;

    /// <inheritdoc cref="RaceSimulation.launchQuality"/>
    public Car.ShiftType launchQuality => simulation.launchQuality;

    /// <summary>Whether somebody from the leaderboards has taken the opponent's place.</summary>
    public bool IsOldMultiplayerRace() => MultiplayerController.IsAgainstPlayer(race.raceData);

    /// <summary>
    /// Both kinds bar pausing and start the countdown by themselves after the intro.
    /// </summary>
    public bool IsMultiplayerRace() => IsOldMultiplayerRace() || race.RaceVariant == RaceVariant.Versus;

    /// <summary>The loader has uncovered the race.</summary>
    public void LoaderHidden()
    {
        ui.SetSkipColliderActive(true);
        ui.SetInputActive(true);
        if (cameraControl.IsAlive())
        {
            ui.LeavePictureToCars();
            cameraControl.PlayCameras();
        }
        else
        {
            // Without cameras there is no intro to wait for, so the cars count as presented at
            // once.
            pausable = true;
        }
    }

    public void IntroCamerasFinished()
    {
        // Has to come before PauseForAbsentPlayer below, because CanPause refuses while this is
        // false.
        pausable = true;
        ui.FadeFromBlack();
        ui.SetSkipColliderActive(false);
        if (IsMultiplayerRace())
        {
            // Nobody may keep the other player waiting.
            ui.Invoke(ui.ManualStartCountdown, LongestHesitation);
        }
        // The focus may have gone during the intro, when pausing was still refused, so it is
        // looked at once more.
        PauseForAbsentPlayer();
    }

    public void SkipIntroCameras()
    {
        if (cameraControl.IsAlive())
        {
            Log.Info("Skipping intro");
            cameraControl.SkipIntroCams();
        }
    }

    public void CountdownStarted() => cameraControl?.CountdownStarted();

    public void CountdownAlmostFinished() => cameraControl?.RaceWillStart();

    /// <summary>Lets the engines rev; the start signal follows by itself.</summary>
    public void StartRace()
    {
        // Leaving NotStarted below lets OnFrame advance the simulation; once its phase turns to
        // Racing, OnFrame moves the state on to Started.
        simulation.Start();
        state = State.Revving;
    }

    /// <summary>Puts fresh cars with the same parameters on the line.</summary>
    public void ReturnToLine()
    {
        // Calls the cameras had planned for the last run would otherwise break into the new one.
        cameraControl?.CancelInvoke();
        SetupSimulation();
        SetState(State.NotStarted);
        ui.SetCar(player.car);
    }

    /// <summary>Milliseconds since the engines began to rev.</summary>
    public int GetTotalRaceTime() => (simRace.totalTime * 1000).ToInt();

    /// <summary>The player's time so far, and at last the one of the finish.</summary>
    public int GetPlayerRaceTime() => state == State.Started && !player.finished ? simulation.GetRaceTime() : player.time;

    /// <summary>Ends the race at once, for looking at what comes after it.</summary>
    public void ForceRaceWon() => ForceResult(20000, 21000);

    /// <summary>
    /// The player's 21000 ms against 20000 ms lose by a second. A solo race still counts as won,
    /// since RaceOutcome compares no times there.
    /// </summary>
    public void ForceRaceLost() => ForceResult(21000, 20000);

    /// <summary>Writes down all that is needed to drive this race again.</summary>
    public void CreateRaceLogFile() => RaceLogFile.Write(this);

    public bool CanPause() =>
        pausable && state != State.Finished && !IsMultiplayerRace() && race.RaceVariant != RaceVariant.Minigame;

    /// <summary>
    /// Asks only whether the cars have been presented; CanPause also weighs the state and the kind
    /// of race, and PauseForAbsentPlayer asks it first.
    /// </summary>
    public void Pause()
    {
        if (pausable)
        {
            Log.Info("Pausing");
            SetPaused(true);
        }
    }

    public void Unpause()
    {
        Log.Info("Unpausing");
        SetPaused(false);
    }

    /// <summary>Time stands still while the race is paused, and while a lesson waits for the player.</summary>
    public void RefreshTimeScale() => GameEngine.Time.Scale = isPaused || ui.lessons.isFrozen ? 0 : 1;

    /// <summary>
    /// Forfeiting comes first: it sets Finished, so CanPause already refuses when time runs again.
    /// Unpausing is still needed, or planned calls would go on standing still.
    /// </summary>
    public void QuitToMain()
    {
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
        // A network change and a return to the program can both lead here; the race must be
        // settled once.
        if (hasLostConnection)
        {
            return;
        }
        hasLostConnection = true;
        // The state stays as it is, so OnFrame goes on, but Advance now returns without a step.
        simulation.Stop();
        // Both flags are set before the settlement, which is handed this race.
        race.forfeited = true;
        race.quitByDisconnect = true;
        RaceSettlement.Apply(race);
        ui.SetInputActive(false);
        // One that still covers the race would take the way out for its own way in.
        RaceLoader.instance?.Object.Destroy();
        NetworkErrorMenuLoader.Create();
    }

    public void LoadMenu() => GameEngine.Scenes.LoadInBackground(
        race.RaceVariant == RaceVariant.Boss && state == State.Finished ? SceneNames.AfterBoss : SceneNames.Menu);

    /// <summary>
    /// The event is static and outlives the scene, so OnDestroyed has to take the handler out
    /// again.
    /// </summary>
    protected override void OnCreated() => RaceLoader.LoaderHidden.Add(LoaderHidden);

    protected override IEnumerator StartedRoutine()
    {
        // Needed when the scene is opened before the program has been set up; everything below
        // relies on that.
        if (!Global.Initialized)
        {
            yield return Global.InitCoroutine();
        }
        // Its pictures are drawn once the cars stand, or the loader would stand still for both together.
        ui.camera.Enabled = false;
        // Comes before the UI and camera calls below, which use the car, the race and the track
        // variant that it prepares.
        LoadCurrentRace();
        ui.Init();
        ui.SetInputActive(false);
        SetState(State.NotStarted);
        ui.SetCar(player.car);
        cameraControl?.Connect(this);
        AmbientAudio.EnsureCreated();
        if (GameEngine.Scenes.ActiveName.Contains(CarrierScene))
        {
            AmbientAudio.Instance.SetForCarrier();
        }
        // Leads to LoaderHidden after the delay, while this routine goes on preparing the display.
        HandleLoader();
        // The scale is global and may still be 0 from an earlier pause, which would hold up
        // planned calls.
        GameEngine.Time.Scale = 1;
        finishedOverlay = RaceFinishedOverlay.Create(race.RaceVariant == RaceVariant.Daily);
        finishedOverlay?.SetActive(false);
        TutorialManager.Instance.RaceLoaded();
        // The display has to find its places first.
        yield return null;
        ui.camera.Enabled = true;
        yield return RaceRehearsal.Run(
            ui, currentTrackVariant, [player.car, opponent.car], () => RaceLoader.instance?.background.ShowGrid(currentTrackVariant.worldCoordStart));
    }

    protected override void OnEnabled()
    {
        Connectivity.networkStateChange.Add(ConnectionChanged);
        // A picture that came late would cost the player a shift.
        SafeFile.IsWrittenBeside = true;
    }

    protected override void OnDisabled()
    {
        // Undoes OnEnabled step by step; both the event and the file flag are static and would
        // stay in force beyond this scene.
        Connectivity.networkStateChange.Remove(ConnectionChanged);
        SafeFile.IsWrittenBeside = false;
    }

    protected override void OnDestroyed()
    {
        RaceLoader.LoaderHidden.Remove(LoaderHidden);
        playerShifts.Stop();
    }

    protected override void OnFrame()
    {
        if (state == State.NotStarted)
        {
            return;
        }
        // Without a valid step nothing moves and no finish is looked for; the error is logged
        // again in each such frame.
        if (!simRace.IsTimestepValid)
        {
            Log.Error("Time Step is invalid!");
            return;
        }
        if (!isPaused)
        {
            // Comes before the phase check and Follow, so that the start signal and the new
            // positions show in this same frame.
            simulation.Advance(GameEngine.Time.FrameTime);
        }
        if (state == State.Revving && simRace.phase == SimRace.Phase.Racing)
        {
            RacingPhaseStarted();
        }
        player.Follow(simulation, RaceSimulation.PlayerIndex, currentTrackVariant);
        if (!isSoloRace)
        {
            opponent.Follow(simulation, RaceSimulation.OpponentIndex, currentTrackVariant);
        }
        CheckForMapBlur();
        // Comes before CheckForFinish, so that WillEndEvent precedes the result even if both fall
        // into one frame.
        if (finishWatch.CheckEndCameras())
        {
            ui.RaceWillEnd();
            pausable = false;
            WillEndEvent.Fire();
        }
        CheckForFinish();
    }

    /// <summary>
    /// The argument is ignored: PauseForAbsentPlayer asks the engine itself, as it also runs
    /// without a focus change.
    /// </summary>
    protected override void OnFocus(bool hasFocus) => PauseForAbsentPlayer();

    protected override void OnPause(bool isPaused)
    {
        // The parameter hides the property of the same name and means the program's pause, not the
        // race's. Race.current is asked because race may not be loaded yet.
        if (!isPaused && Race.current?.RaceVariant == RaceVariant.Versus)
        {
            Log.Warning("Unpaused while playing versus");
            QuitUnlessEnding();
        }
    }

    /// <summary>Whoever types into another window can't drive.</summary>
    private void PauseForAbsentPlayer()
    {
        if (!GameEngine.HasFocus && !isPaused && CanPause())
        {
            Pause();
            ui.ShowPause();
        }
    }

    private void LoadCurrentRace()
    {
        if (Race.current == null)
        {
            var asset = debugRaceAsset ?? new DebugRaceAsset();
            asset.RefreshForRaceTimestep(GameUtils.SimRaceTimestep);
            // A copy of the parameters goes into the race, because a race writes to them, as
            // RenewBoost does with isBoosted.
            Race.SetDebug(asset.CreateRaceData(tier: 1), asset.playerCarParams.Clone());
        }
        race = Race.current!;
        isSoloRace = race.opponent == null;
        // An override above 0 wins: override 5 with Tier 2 gives 5, override 0 with Tier 2 gives
        // 2.
        mapTier = race.raceData.mapTierOverride > 0 ? race.raceData.mapTierOverride : race.raceData.Tier;
        // The grid below takes its start coordinate from the track variant chosen here.
        SetupTrack();
        if (race.raceData is EventRaceData eventRace)
        {
            weatherSystem.SetWeather(eventRace.weatherType);
        }
        var grid = new StartingGrid(race, mapTier, debugRaceAsset, currentTrackVariant.worldCoordStart);
        grid.SetupPlayer(player);
        grid.SetupOpponent(opponent);
        SetupSimulation();
        ui.SetTime(0);
        easterController.CheckState();
    }

    private void SetupTrack()
    {
        currentTrackVariant = race.raceData.distance == RaceDistance.Quarter ? quarterVariant : halfVariant;
        Place(startLine, currentTrackVariant.worldCoordStart);
        Place(finishLine, currentTrackVariant.worldCoordEnd);
        if (cameraControl.IsAlive())
        {
            if (startLine != null)
            {
                // Reads the line's position, so the line must have been moved to its place before.
                cameraControl.SetupStartCam(startLine.Transform.Position);
            }
            cameraControl.SetForPower(race.playerCarParams.Stats.power);
        }

        // Changes z alone and skips a line the map doesn't have: (3, 0, 10) with z 50 becomes (3,
        // 0, 50).
        static void Place(SceneObject? line, float z)
        {
            if (line != null)
            {
                line.Transform.LocalPosition = line.Transform.LocalPosition with { Z = z };
            }
        }
    }

    private void SetupSimulation()
    {
        // Makes new simulated cars, so the visible cars and the shift listener must be tied to
        // them again below, or they would stay with the old run.
        simulation = new RaceSimulation(race);
        player.car.SetSimCar(simRace.cars[RaceSimulation.PlayerIndex]);
        playerShifts.ListenTo(simRace.cars[RaceSimulation.PlayerIndex], race.RaceVariant);
        if (!isSoloRace)
        {
            opponent.car.SetSimCar(simRace.cars[RaceSimulation.OpponentIndex]);
        }
    }

    private void HandleLoader()
    {
        if (RaceLoader.instance is { } loader)
        {
            loader.GameLoadedAfterDelay(HandOverDelay);
        }
        else
        {
            Invoke(LoaderHidden, HandOverDelay);
        }
    }

    private void SetState(State next)
    {
        state = next;
        ui.SetForRaceState(next);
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

    private void CheckForMapBlur()
    {
        // The pattern also fails when the map has no swapper. A speed of exactly 20 doesn't swap
        // yet.
        if (roadTextureSwapper is { swapped: false } && player.car.Speed > SwiftSpeed)
        {
            roadTextureSwapper.SwapTexture();
        }
    }

    private void ForceResult(int playerTime, int opponentTime)
    {
        // A race already finished keeps its times and isn't settled twice.
        if (state != State.Finished)
        {
            (player.time, opponent.time) = (playerTime, opponentTime);
            RaceFinished();
        }
    }

    private void CheckForFinish()
    {
        if (state == State.Finished || !player.finished)
        {
            return;
        }
        if (!isSoloRace && !opponent.finished)
        {
            // The race ends with the player's finish, so an opponent still on the way needs an
            // estimated time to be compared.
            opponent.EstimateOpponentTime(simRace, RaceSimulation.OpponentIndex);
        }
        RaceFinished();
    }

    private void SetPaused(bool paused)
    {
        // Fires before isPaused changes, so listeners must go by the argument and not by the
        // property.
        PausedEvent.Fire(paused);
        isPaused = paused;
        RefreshTimeScale();
        if (!paused)
        {
            // All planned calls have stood still with the race.
            AppStateEventDispatcher.WillRegainFocus.Fire();
        }
    }

    private void RaceFinished()
    {
        // Set before the outcome is worked out, so that the next frame's CheckForFinish doesn't
        // settle the race again.
        SetState(State.Finished);
        outcome.RaceFinished();
    }

    private void RaceForfeited(bool restart)
    {
        SetState(State.Finished);
        outcome.RaceForfeited(restart);
    }

    private void ConnectionChanged(bool isConnected)
    {
        if (!isConnected && race?.RaceVariant == RaceVariant.Versus)
        {
            Log.Warning("Connection lost while playing versus");
            QuitUnlessEnding();
        }
    }

    private void QuitUnlessEnding()
    {
        // Once the end cameras have taken over, the player keeps the result instead of losing it
        // to the connection.
        if (raceWillEnd)
        {
            Log.Info("... but race is going to end anyway");
        }
        else
        {
            QuitByDisconnect();
        }
    }
}
