/*
 * Builds the object tree of a race's cameras around two cars and a finish line, and returns the
 * RaceCameraControl that switches between them. Build makes the intro shots under a start pivot,
 * the chase cameras and the finish cameras, with their ways given by tables of keyed places and
 * targets. Pose puts an object at a table's first key, a clip carries it from there, and AddCamera
 * hangs the camera below it, so that shakes and clips act on different objects. In the chase the
 * gap between the cars, not passing time, picks the moment of the clip.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Sets up the cameras of a map around its two cars.</summary>
internal sealed class RaceCameraRig(CarHolder player, CarHolder opponent, Transform finishLine)
{
    /// <summary>
    /// Serves both as the moment of the cut to Rivals and as the last key of Presentation and
    /// Rivals, so the first move ends just as the picture changes.
    /// </summary>
    private const float SecondShotTime = 1.3f;
    /// <summary>
    /// Twice SecondShotTime, because Rivals begins at 1.3 s and needs another 1.3 s to reach its
    /// last key. Change the two together.
    /// </summary>
    private const float StartShotTime = 2.6f;
    private const float PastFinish = 100;

    /// <summary>How fast time runs while the winner drives out.</summary>
    private const float VictoryPace = 0.5f;

    /// <summary>
    /// For a player behind, the chase clip settles at time 1 + lead / 25: 10 m behind gives 0.6,
    /// and from 25 m on the first key holds.
    /// </summary>
    private const float FarthestBehind = -25;
    /// <summary>
    /// For a player in front, the clip settles at time 1 + lead / 20, so the Chase keys at 1.12,
    /// 1.25 and 1.5 belong to leads of 2.4, 5 and 10 m. Another value here moves all of them.
    /// </summary>
    private const float FarthestAhead = 20;

    /// <summary>
    /// Shared by the last two keys of Alone, so the camera stands still between them and only its
    /// aim moves.
    /// </summary>
    private static readonly Vector3 Roadside = new(4.6f, 0.75f, 12.2f);

    // From the start line, between the lanes.
    private static readonly CameraShots Presentation = new(
        (0, new(-0.2f, 0.55f, 4.4f), new(2.35f, 0.45f, -1.7f)), (SecondShotTime, new(1.1f, 0.8f, 5.2f), new(2.45f, 0.5f, -1.7f)));

    private static readonly CameraShots Rivals = new(
        (0, new(0.9f, 2.5f, 12), new(0, 0.1f, -2)), (SecondShotTime, new(-0.5f, 1.3f, 9), new(0, 0.2f, -2)));

    /// <summary>
    /// Two equal keys give a still picture. They also equal the first key of Revving, so the camera
    /// doesn't jump when the state changes; keep all three the same.
    /// </summary>
    private static readonly CameraShots Start = new((0, new(0.35f, 1.5f, -10.6f), new(0.35f, 0.5f, -0.7f)), (1, new(0.35f, 1.5f, -10.6f), new(0.35f, 0.5f, -0.7f)));

    private static readonly CameraShots Revving = new(
        (0, new(0.35f, 1.5f, -10.6f), new(0.35f, 0.5f, -0.7f)), (3, new(0.42f, 1.32f, -9.9f), new(0.42f, 0.45f, 0)));

    // From the middle of the player's car: far behind the opponent, level, just ahead, far ahead.
    // While an opponent falls back the camera swings away from it, or it would fill the corner of the nitro button.
    private static readonly CameraShots Chase = new(
        (0, new(-1.9f, 1.5f, -8.5f), new(-1.9f, 0.5f, 1.4f)),
        (1, new(-1.7f, 1.6f, -8.7f), new(-1.7f, 0.6f, 1.2f)),
        (1.12f, new(0, 1.9f, -10), new(-0.5f, 0.7f, 0.6f)),
        (1.25f, new(0.9f, 2, -10.6f), new(0.4f, 0.8f, 0)),
        (1.5f, new(0, 1.9f, -10), new(-0.8f, 0.8f, 0.2f)),
        (2, new(-1.75f, 1.6f, -8.9f), new(-1.75f, 0.6f, 1)));

    /// <summary>
    /// RaceCamera still moves the clip between 0 and 2, but with equal keys the view stays the same
    /// whatever the gap.
    /// </summary>
    private static readonly CameraShots CloseChase = new(
        (0, new(-1.45f, 1.3f, -7.3f), new(-1.45f, 0.6f, 0.2f)), (2, new(-1.45f, 1.3f, -7.3f), new(-1.45f, 0.6f, 0.2f)));

    // From the finish line, and behind it from the first car: far past it, on it, before it. The camera comes ever closer.
    private static readonly CameraShots SideBySide = new(
        (0, new(0.6f, 0.5f, 6.2f), new(1.4f, 0.7f, -3)),
        (0.6f, new(0.5f, 0.5f, 7), new(1.2f, 0.7f, -3)),
        (0.85f, new(0.2f, 0.5f, 9), new(0.6f, 0.8f, -2)),
        (1, new(0, 0.5f, 13), new(0, 2.1f, 0)),
        (2, new(0, 0.45f, 13), new(0, 2.1f, 0)));

    private static readonly CameraShots Alone = new(
        (0, new(4.1f, 0.6f, 3.2f), new(2.8f, 0.75f, -1.6f)),
        (0.6f, new(4.5f, 0.7f, 4.5f), new(2.7f, 0.7f, -1.8f)),
        (0.85f, new(4.8f, 0.8f, 7.2f), new(2.5f, 0.8f, -2)),
        (1, Roadside, new(1.6f, 2.2f, 0)),
        (2, Roadside, new(1.6f, 2.2f, -2)));

    // From the player's car: over its shoulder, to the one that was faster.
    private static readonly CameraShots Beaten = new(
        (0, new(1.6f, 0.95f, -8.2f), new(-0.2f, 0.75f, 4)),
        (1, new(1.7f, 1.1f, -9.6f), new(-0.2f, 0.8f, 4)),
        (2, new(1.7f, 1.2f, -10), new(-0.2f, 0.8f, 4)));

    /// <summary>
    /// Peaks after 35% of the time, about 0.25 s into a push of 0.7 s, and comes back to 0 so that
    /// what was pushed returns to its place.
    /// </summary>
    private static readonly Curve ShiftPush = Curve.Smooth((0, 0), (0.35f, 1), (1, 0));

    /// <param name="hasClosePassage">A stretch of the track is too narrow for the usual camera.</param>
    public RaceCameraControl Build(bool hasClosePassage)
    {
        var film = new SceneObject("RaceCameras");
        // RaceCameraControl finds this child by its name and moves it to the start position, and
        // the intro shots go with it.
        var pivot = new SceneObject("StartPivot", film.Transform).Transform;
        var start = Pose("Start", pivot, Start);
        // The trigger must be named like revCameraTriggerName, which keeps its default "rev" here.
        // CountdownStarted searches upwards from the camera, so the controller can sit on the
        // parent.
        start.Object.AddComponent(new StateController(
            new StateGraph().State("waiting", Start.Film()).State("revving", Revving.Film()).On("rev", "revving")));
        // The negative depth makes SwitchIntroCamera report the end of the presentation, so among
        // the intro cameras only this last one may have it.
        var startCamera = AddCamera(start, 44, depth: -1);
        // Belongs on the camera's own object, where AfterDelay looks for it to stop the shake
        // before the camera leaves for the chase.
        startCamera.Object.AddComponent(new SteadyCam
        {
            positionShakeRange = new Vector3(0.03f, 0.02f, 0.03f),
            rotationShakeSpeed = 0.16f,
            rotationShakeRange = new Vector3(0.25f, 0.3f, 0.2f),
        });
        // OnCreated of the control switches off the cameras handed over here; one left out would
        // stay as AddCamera made it. The intro list must be in order of time and end with the
        // start camera, since SkipIntroCams jumps to the last entry. SetForPower scales the chase
        // delay and time by 0.55 to 1: a power of 800 gives 0.775, so the camera leaves after
        // about 0.35 s and travels for about 1.16 s.
        var control = film.AddComponent(new RaceCameraControl
        {
            introCameras =
            [
                CreateIntro("Presentation", pivot, Presentation, 0), CreateIntro("Rivals", pivot, Rivals, SecondShotTime),
                new(start.Object, startCamera, StartShotTime),
            ],
            standardCamera = CreateChase(film.Transform),
            standardCloseCamera = hasClosePassage ? CreateCloseChase(film.Transform) : null,
            endCamera = CreateEnd(film.Transform, "Side by side", SideBySide, RaceCameraControl.SlowMotion, playerOnly: false),
            altEndCamera = CreateEnd(film.Transform, "Alone", Alone, 0.35f, playerOnly: true),
            lostEndCamera = CreateEnd(film.Transform, "Beaten", Beaten, 0.5f, playerOnly: true, ridesAlong: true),
            endCameraSoloDistance = 9,
            mainCamChaseDelay = 0.45f,
            mainCamChaseTime = 1.5f,
            mainCamChaseCurve = Curve.Smooth((0, 0), (0.5f, 0.55f), (1, 1)),
            mainCamChaseRotationCurve = Curve.Smooth((0, 0), (1, 1)),
        });
        // Same condition as for the close camera, without which SwitchToStandardCloseCam does
        // nothing.
        if (hasClosePassage)
        {
            AddClosePassage(film.Transform, control);
        }
        return control;
    }

    private RaceCamera CreateChase(Transform film)
    {
        // One object for each mover: RaceCamera places the root, RaceCameraTweens turns Turn and
        // shifts Push, and the clip carries Shot. On a shared object they would overwrite each
        // other.
        var root = new SceneObject("Chase", film);
        var turn = new SceneObject("Turn", root.Transform).Transform;
        var push = new SceneObject("Push", turn).Transform;
        var (trembling, sense) = AddSpeedSense(root, Pose("Shot", push, Chase));
        // RaceCamera sets the field of view anew in each frame from its own fov, 44 by default, so
        // a change here alone wouldn't last.
        var camera = AddCamera(trembling, 44);
        // Starts switched off; RaceCamera turns it on at the first nitro and off again after
        // nitroShakeTime.
        var shake = camera.Object.AddComponent(new SteadyCam
        {
            Enabled = false,
            positionShakeSpeed = 3.5f,
            positionShakeRange = new Vector3(0.035f, 0.03f, 0.05f),
            rotationShakeSpeed = 3,
            rotationShakeRange = new Vector3(0.22f, 0.16f, 0.3f),
        });
        var point = player.Transform.Find("FollowPoint")!;
        var chase = AddRaceCamera(root, camera, point, Chase.Film("Turn/Push/Shot"), sense, shake);
        // A shift at full strength draws the point back by 0.45 m and the camera by up to 0.25 m
        // more, and turns the view by 0.5 degrees; the nitro makes that 0.72 m, 0.4 m and 0.8
        // degrees. It must share the root with RaceCamera, which it gets by GetComponent.
        root.AddComponent(new RaceCameraTweens
        {
            shiftCurve = ShiftPush,
            shiftTime = 0.7f,
            nitroFactor = 1.6f,
            pointMove = new(point, -0.45f),
            cameraMove = new(push, -0.25f),
            cameraRootRotation = new(turn, 0.5f),
        });
        return chase;
    }

    private RaceCamera CreateCloseChase(Transform film)
    {
        var root = new SceneObject("Close chase", film);
        var (trembling, sense) = AddSpeedSense(root, Pose("Shot", root.Transform, CloseChase));
        var camera = AddCamera(trembling, 44);
        var point = new SceneObject("ClosePoint", player.Transform).Transform;
        // Copied while building, before any kick has moved FollowPoint. The car must have a child
        // of that name, or this line throws.
        point.LocalPosition = player.Transform.Find("FollowPoint")!.LocalPosition;
        player.Object.AddComponent(new CarFollowPointMover
        {
            point = point,
            shiftCurve = ShiftPush,
            shiftTime = 0.7f,
            shiftAmplitude = -0.3f,
            shiftSpeed = 12,
        });
        return AddRaceCamera(root, camera, point, CloseChase.Film("Shot"), sense, nitroShake: null);
    }

    /// <summary>Something that trembles with the player's speed, for a camera to stand on.</summary>
    private (Transform Trembling, SpeedSense Sense) AddSpeedSense(SceneObject root, Transform shot)
    {
        var tremble = new SceneObject("Tremble", shot).AddComponent(new SteadyCam
        {
            positionShakeSpeed = 4.3f,
            positionShakeRange = new Vector3(0.02f, 0.03f, 0.02f),
            rotationShakeSpeed = 3.7f,
            rotationShakeRange = new Vector3(0.12f, 0.09f, 0.25f),
        });
        // RaceCamera reads two values from the sense in each frame: approach shifts it along the
        // track, widening is added to the field of view.
        return (tremble.Transform, root.AddComponent(new SpeedSense { player = player, tremble = tremble }));
    }

    private RaceCamera AddRaceCamera(SceneObject root, Camera camera, Transform point, AnimationClip film, SpeedSense sense, SteadyCam? nitroShake)
    {
        // RaceCamera stops this clip by setting its speed to 0 and then sets its time itself.
        var anim = root.AddComponent<ClipPlayer>();
        anim.Add(film);
        // The fade shapes the camera that SpawnEndCamera leaves behind: from 50 m/s it still has
        // 48 after 2.1 s, and loses the rest in the last 1.4 s.
        return root.AddComponent(new RaceCamera
        {
            cam = camera,
            anim = anim,
            player = player,
            opponent = opponent.Transform,
            followPoint = point,
            minDistance = FarthestBehind,
            maxDistance = FarthestAhead,
            speedSense = sense,
            nitroShake = nitroShake,
            endFlashTime = 0.16f,
            // The winner stays near until the picture is covered.
            endSpeedFade = Curve.Smooth((0, 0), (0.6f, 0.04f), (1, 1)),
            endSpeedFadeTime = 3.5f,
        });
    }

    /// <summary>A stretch halfway down the track that is seen from close behind the car.</summary>
    private static void AddClosePassage(Transform film, RaceCameraControl control)
    {
        var passage = new SceneObject("Close passage", film);
        passage.Transform.LocalPosition = new Vector3(0, 0, 205);
        // The trigger can only switch to a close camera that the control already holds, so Build
        // calls this after creating the control.
        passage.AddComponent(new TriggerVolume { Center = Vector3.UnitY, Size = new Vector3(12, 2, 70) });
        passage.AddComponent(new RaceAltCameraTrigger { control = control, playerColliderName = "PlayerBody" });
    }

    private RaceEndCamera CreateEnd(Transform film, string name, CameraShots shots, float slowMotion, bool playerOnly, bool ridesAlong = false)
    {
        var place = new SceneObject(name, film);
        AddCamera(Pose("Shot", place.Transform, shots), 42);
        var anim = place.AddComponent<ClipPlayer>();
        var camera = place.AddComponent(new RaceEndCamera
        {
            anim = anim,
            player = player.Transform,
            opponent = opponent.Transform,
            end = finishLine,
            playerOnly = playerOnly,
            ridesAlong = ridesAlong,
            minDistance = PastFinish,
            maxDistance = 12,
            timeScale = slowMotion,
        });
        // Behind the line there is time to see who has won.
        var pace = Curve.Smooth((0, VictoryPace), (0.85f, VictoryPace), (0.97f, slowMotion), (2, slowMotion));
        // One clip carries both the shot and timeScale, so the tempo fits the place of the camera:
        // 0.5 up to clip time 0.85, slowMotion from 0.97. For Beaten both are 0.5 and the tempo
        // stays even.
        anim.Add(shots.Film("Shot").Value<RaceEndCamera>("", pace, end => end.timeScale, (end, value) => end.timeScale = value));
        return camera;
    }

    private static RaceCameraControl.CameraWithTime CreateIntro(string name, Transform pivot, CameraShots shots, float time)
    {
        var shot = Pose(name, pivot, shots);
        var anim = shot.Object.AddComponent(new ClipPlayer { PlaysOnStart = true });
        anim.Add(shots.Film());
        // The shot is handed over as the root, so switching it takes the clip player along with
        // the camera below it.
        return new(shot.Object, AddCamera(shot, 36), time);
    }

    /// <summary>An object that a clip carries, already at its first place.</summary>
    private static Transform Pose(string name, Transform parent, CameraShots shots)
    {
        var pose = new SceneObject(name, parent).Transform;
        pose.LocalPosition = shots.Keys[0].Place;
        // Place and target are both in the parent's space, so their difference gives a local
        // rotation. The two must differ, or there is no direction to look in.
        pose.LocalRotation = Transform.LookRotation(shots.Keys[0].Target - shots.Keys[0].Place);
        return pose;
    }

    private static Camera AddCamera(Transform place, float fieldOfView, float depth = 0)
    {
        var item = new SceneObject("Camera", place);
        var camera = item.AddComponent(new Camera
        {
            IsMain = true,
            Depth = depth,
            LayerMask = Layers.Mask(Layers.Default),
            FieldOfView = fieldOfView,
            Near = 0.1f,
        });
        item.AddComponent<GameCamera>();
        // RaceCamera.SetActive looks for the listener on the camera's own object, so that sound
        // and picture switch together.
        item.AddComponent<AudioListener>();
        item.AddComponent<SceneAudioListener>();
        return camera;
    }
}
