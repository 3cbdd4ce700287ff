using System.Collections;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Simulation;

namespace VortaRun.Game.RaceScene;

/// <summary>Runs the race of a map scene: it steps the simulation and shows on the track and on the screen what happens there.</summary>
public sealed partial class RaceControl : Component
{
    /// <summary>Raised with whether the race stands still now.</summary>
    public static readonly GameEvent<bool> PausedEvent = new();

    /// <summary>Raised when the end cameras take over.</summary>
    public static readonly GameEvent WillEndEvent = new();

    /// <inheritdoc cref="Race.PlayerGearShiftedEvent"/>
    public static GameEvent<int, Car.ShiftType> PlayerGearShiftedEvent => Race.PlayerGearShiftedEvent;

    private const float HandOverDelay = 1;
    private const string CarrierScene = "Carrier";

    /// <summary>What the race waits for.</summary>
    public enum State
    {
        NotStarted = 0,
        Revving = 1,
        Started = 2,
        Finished = 3,
        Stopped = 4,
    }

    public override int Order => -100;

    public required TrackVariant quarterVariant { get; init; }

    public required TrackVariant halfVariant { get; init; }

    public required Racer player { get; init; }

    public required Racer opponent { get; init; }

    public required RaceUI ui { get; init; }

    public required WeatherSystem weatherSystem { get; init; }

    public required EasterController easterController { get; init; }

    public RaceCameraControl? cameraControl { get; init; }

    public RoadTextureSwapper? roadTextureSwapper { get; init; }

    public SceneObject? startLine { get; init; }

    public SceneObject? finishLine { get; init; }

    public ImprovedAudioSource? evenEndingAudio { get; init; }

    public ImprovedAudioSource? unevenEndingAudio { get; init; }

    /// <summary>This map has no room for the camera of a close finish.</summary>
    public bool ignoreCloseEndCam { get; init; }

    /// <summary>The race of a scene that is opened without one.</summary>
    public DebugRaceAsset? debugRaceAsset { get; init; }

    public Race race { get; private set; } = null!;

    public SimRace simRace { get; private set; } = null!;

    public State state { get; private set; }

    public TrackVariant currentTrackVariant { get; private set; } = null!;

    public RaceFinishedOverlay? finishedOverlay { get; private set; }

    public bool isSoloRace { get; private set; }

    public int mapTier { get; private set; }

    /// <summary>Whether the race counts for a ladder of other players.</summary>
    public bool IsOldMultiplayerRace() => GamesService.MultiplayerController.CanUseMultiplayer(race.RaceVariant);

    public bool IsMultiplayerRace() => IsOldMultiplayerRace() || race.RaceVariant == RaceVariant.Versus;

    /// <summary>The loader has uncovered the race.</summary>
    public void LoaderHidden()
    {
        ui.SetSkipColliderActive(true);
        ui.SetInputActive(true);
        if (cameraControl.IsAlive())
        {
            cameraControl.PlayCameras();
        }
        else
        {
            pausable = true;
        }
    }

    public void IntroCamerasFinished()
    {
        pausable = true;
        ui.FadeFromBlack();
        ui.SetSkipColliderActive(false);
        if (IsMultiplayerRace())
        {
            // Nobody may keep the other player waiting.
            ui.Invoke(ui.ManualStartCountdown, LongestHesitation);
        }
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

    protected override void OnCreated() => RaceLoader.LoaderHidden.Add(LoaderHidden);

    protected override IEnumerator StartedRoutine()
    {
        if (!Global.Initialized)
        {
            yield return Global.InitCoroutine();
        }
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
        HandleLoader();
        GameEngine.Time.Scale = 1;
        finishedOverlay = RaceFinishedOverlay.Create(race.RaceVariant == RaceVariant.Daily);
        finishedOverlay?.SetActive(false);
        TutorialManager.Instance.RaceLoaded();
        // The display has to find its places first.
        yield return null;
        RaceRehearsal.Run(ui, currentTrackVariant);
    }

    protected override void OnEnabled() => Connectivity.networkStateChange.Add(ConnectionChanged);

    protected override void OnDisabled() => Connectivity.networkStateChange.Remove(ConnectionChanged);

    protected override void OnDestroyed()
    {
        RaceLoader.LoaderHidden.Remove(LoaderHidden);
        ForgetPlayerCar();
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
}
