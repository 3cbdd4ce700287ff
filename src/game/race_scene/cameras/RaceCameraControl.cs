using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Directs the film of a race: the presentation, the start, the chase, and the way over the line.</summary>
public sealed class RaceCameraControl : Component
{
    /// <summary>How fast time runs when the cars cross the line side by side.</summary>
    public const float SlowMotion = 0.1733f;

    private const string StartPivotName = "StartPivot";

    /// <summary>Between these powers the camera catches up with the car the sooner, the stronger it is.</summary>
    private const float WeakestPower = 200;

    private const float StrongestPower = 1400;
    private const float ShortestChaseStart = 0.55f;

    private RaceControl? control;

    /// <summary>How many of the intro cameras have had their turn.</summary>
    private int index;

    public required IReadOnlyList<CameraWithTime> introCameras { get; init; }

    public required RaceCamera standardCamera { get; init; }

    /// <summary>For stretches without room for the usual one.</summary>
    public RaceCamera? standardCloseCamera { get; init; }

    /// <summary>Films cars that cross the line side by side.</summary>
    public RaceEndCamera? endCamera { get; init; }

    /// <summary>Films a car that crosses it alone.</summary>
    public RaceEndCamera? altEndCamera { get; init; }

    /// <summary>Films a car that comes behind the winner.</summary>
    public RaceEndCamera? lostEndCamera { get; init; }

    /// <summary>Metres before the line at which a close finish is recognised.</summary>
    public float endCameraDistance { get; init; } = 10;

    /// <summary>Cars nearer to each other than this finish close.</summary>
    public float endCameraDistanceDelta { get; init; } = 5;

    public float endCameraSoloDistance { get; init; }

    /// <summary>Tells the camera at the start that the engines rev.</summary>
    public string revCameraTriggerName { get; init; } = "rev";

    /// <summary>Seconds from the start signal until the camera leaves the start, and how long it takes to reach the cars.</summary>
    public float mainCamChaseDelay { get; init; } = 1;

    public float mainCamChaseTime { get; init; } = 1;

    public Curve mainCamChaseCurve { get; init; } = Curve.Linear((0, 0), (1, 1));

    public Curve mainCamChaseRotationCurve { get; init; } = Curve.Linear((0, 0), (1, 1));

    /// <summary>How directly the camera heads for the moving cars over the time of its way.</summary>
    public Curve mainCamEaseCurve { get; init; } = Curve.Constant(1);

    /// <summary>Strong cars are followed sooner and faster.</summary>
    public float startChaseMultiplier { get; private set; } = 1;

    /// <summary>Carries the cameras of the start; the one of that name below this object unless set.</summary>
    public Transform? startPivot { get; set; }

    /// <summary>The picture comes from a camera that drives along.</summary>
    public bool IsChasing => standardCamera.IsActive || standardCloseCamera is { IsActive: true };

    public void Connect(RaceControl newControl) => control = newControl;

    public void SetupStartCam(Vector3 startPosition)
    {
        startPivot ??= Transform.Find(StartPivotName);
        if (startPivot != null)
        {
            startPivot.Position = startPosition with { Y = startPivot.Position.Y };
        }
    }

    /// <summary>Fits the start to the power of the player's car.</summary>
    public void SetForPower(float power)
    {
        var strength = Math.Clamp((power - WeakestPower) / (StrongestPower - WeakestPower), 0, 1);
        startChaseMultiplier = ((1 - strength) * (1 - ShortestChaseStart)) + ShortestChaseStart;
    }

    public void PlayCameras()
    {
        foreach (var intro in introCameras)
        {
            if (intro.Time <= 0)
            {
                // No empty picture between the loading screen and the race.
                SwitchIntroCamera();
            }
            else
            {
                Invoke(SwitchIntroCamera, intro.Time);
            }
        }
    }

    public void SkipIntroCams()
    {
        CancelInvoke(SwitchIntroCamera);
        CurrentIntro?.SetActive(false);
        index = introCameras.Count;
        CurrentIntro?.SetActive(true);
        IntroAnimFinished();
    }

    public void CountdownStarted() =>
        CurrentIntro?.Camera.Object.GetComponentInParent<StateController>()?.SetTrigger(revCameraTriggerName);

    public void RaceWillStart() => Log.Info("[RaceCameras] Race will start");

    public void StartChasingMainCam() => Invoke(AfterDelay, mainCamChaseDelay * startChaseMultiplier);

    public void SwitchToStandardCam() => Switch(standardCamera, standardCloseCamera);

    public void SwitchToStandardCloseCam()
    {
        if (standardCloseCamera != null)
        {
            Switch(standardCloseCamera, standardCamera);
        }
    }

    /// <summary>The cars finish side by side.</summary>
    public void SwitchToEndCam()
    {
        if (endCamera is { IsActive: false })
        {
            EndChase();
            endCamera.SetActive(true);
            GameEngine.Time.Scale = SlowMotion;
        }
    }

    /// <summary>The player finishes well before or after the opponent.</summary>
    public void SwitchToAltEndCam(bool hasLost = false)
    {
        var camera = hasLost ? lostEndCamera ?? altEndCamera : altEndCamera;
        if (camera is { IsActive: false })
        {
            EndChase();
            camera.SetActive(true);
        }
        else if (camera == null)
        {
            standardCamera.SpawnEndCamera();
            EndChase();
        }
    }

    protected override void OnCreated()
    {
        foreach (var intro in introCameras)
        {
            intro.SetActive(false);
        }
        StopChase();
        endCamera?.SetActive(false);
        altEndCamera?.SetActive(false);
        lostEndCamera?.SetActive(false);
    }

    private CameraWithTime? CurrentIntro => index > 0 ? introCameras[index - 1] : null;

    private void SwitchIntroCamera()
    {
        CurrentIntro?.SetActive(false);
        index++;
        CurrentIntro!.SetActive(true);
        if (CurrentIntro.Camera.Depth < 0)
        {
            IntroAnimFinished();
        }
    }

    private void IntroAnimFinished() => control?.IntroCamerasFinished();

    private void AfterDelay()
    {
        if (CurrentIntro is not { } start)
        {
            SwitchToStandardCam();
            return;
        }
        start.SetActive(false);
        if (start.Camera.GetComponent<SteadyCam>() is { } shake)
        {
            shake.Enabled = false;
        }
        var time = mainCamChaseTime * startChaseMultiplier;
        Log.Info($"[RaceCameras] Chase cam time: {time}");
        Object.AddComponent<CameraLerper>().StartLerping(
            start.Camera, standardCamera.cam, time, SwitchToStandardCam, mainCamChaseCurve, mainCamChaseRotationCurve, mainCamEaseCurve);
    }

    /// <summary>From now on the winner is looked at.</summary>
    private void EndChase()
    {
        StopChase();
        if (SceneEnvironment.Current is { } surroundings)
        {
            surroundings.IsPortrait = true;
        }
    }

    private void StopChase()
    {
        standardCamera.SetActive(false);
        standardCloseCamera?.SetActive(false);
    }

    private static void Switch(RaceCamera wanted, RaceCamera? other)
    {
        if (!wanted.IsActive)
        {
            wanted.SetActive(true);
            other?.SetActive(false);
        }
    }

    /// <summary>A camera of the presentation and when its turn comes, in seconds from the beginning; a negative depth ends the presentation.</summary>
    /// <param name="CameraRoot">Switched on and off in place of the camera's own object.</param>
    public sealed record CameraWithTime(SceneObject? CameraRoot, Camera Camera, float Time)
    {
        public void SetActive(bool active) => (CameraRoot ?? Camera.Object).SetActive(active);
    }
}
