/*
 * Builds the cameras that ride with the player's car, and the trigger volume for the stretch seen
 * from close by. Both cameras have a root that RaceCamera sets onto a point of the car, and below
 * it a shot that a clip places by the gap between the cars. CreateChase and CreateCloseChase
 * differ in their points and in what moves these, then share AddRaceCamera.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.RaceScene;

// The cameras that follow the player's car.
internal sealed partial class RaceCameraRig
{
    /// <summary>
    /// Must stay below zero, as RaceCamera divides by its negation: a lead of -10 m gives a
    /// progress of 0.5 - 0.5 * 10 / 25 = 0.3.
    /// </summary>
    private const float FarthestBehind = -25;
    private const float FarthestAhead = 20;

    /// <summary>
    /// Has to end at 0, because RaceCameraTweens keeps each finished kick in its sum and a
    /// remainder would displace the camera for good.
    /// </summary>
    private static readonly Curve ShiftPush = Curve.Smooth((0, 0), (0.35f, 1), (1, 0));

    private RaceCamera CreateChase(Transform film)
    {
        var root = new SceneObject("Chase", film);
        var turn = new SceneObject("Turn", root.Transform).Transform;
        var push = new SceneObject("Push", turn).Transform;
        var camera = AddCamera(Pose("Shot", push, Chase), 44);
        var shake = camera.Object.AddComponent(new SteadyCam
        {
            Enabled = false,
            positionShakeSpeed = 3.5f,
            positionShakeRange = new Vector3(0.035f, 0.03f, 0.05f),
            rotationShakeSpeed = 3,
            rotationShakeRange = new Vector3(0.22f, 0.16f, 0.3f),
        });
        var point = player.Transform.Find("FollowPoint")!;
        // The path leads from the root, which holds the clip player, down to the shot, so it must
        // match the names above.
        var chase = AddRaceCamera(root, camera, point, Chase.Film("Turn/Push/Shot"), shake);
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
        var camera = AddCamera(Pose("Shot", root.Transform, CloseChase), 44);
        // A point of its own, since RaceCameraTweens moves FollowPoint at each shift.
        var point = new SceneObject("ClosePoint", player.Transform).Transform;
        point.LocalPosition = player.Transform.Find("FollowPoint")!.LocalPosition;
        player.Object.AddComponent(new CarFollowPointMover
        {
            point = point,
            shiftCurve = ShiftPush,
            shiftTime = 0.7f,
            shiftAmplitude = -0.3f,
            shiftSpeed = 12,
        });
        return AddRaceCamera(root, camera, point, CloseChase.Film("Shot"), nitroShake: null);
    }

    private RaceCamera AddRaceCamera(SceneObject root, Camera camera, Transform point, AnimationClip film, SteadyCam? nitroShake)
    {
        var anim = root.AddComponent<ClipPlayer>();
        anim.Add(film);
        return root.AddComponent(new RaceCamera
        {
            cam = camera,
            anim = anim,
            player = player,
            opponent = opponent.Transform,
            followPoint = point,
            minDistance = FarthestBehind,
            maxDistance = FarthestAhead,
            nitroShake = nitroShake,
            endFlashTime = 0.16f,
        });
    }

    /// <summary>A stretch halfway down the track that is seen from close behind the car.</summary>
    private static void AddClosePassage(Transform film, RaceCameraControl control)
    {
        var passage = new SceneObject("Close passage", film);
        // With a length of 70 the volume reaches from 170 to 240.
        passage.Transform.LocalPosition = new Vector3(0, 0, 205);
        passage.AddComponent(new TriggerVolume { Center = Vector3.UnitY, Size = new Vector3(12, 2, 70) });
        passage.AddComponent(new RaceAltCameraTrigger { control = control, playerColliderName = "PlayerBody" });
    }
}
