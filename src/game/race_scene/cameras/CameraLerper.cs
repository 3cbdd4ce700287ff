/*
 * Glides a temporary camera from one camera to another with two tweens of equal length, one for
 * place and field of view, one for rotation. The end of the rotation tween runs Finish, which
 * moves the first camera to the target's place, calls the completion and starts the clean-up. The
 * component then destroys itself, so it serves one glide.
 */
using System.Collections;
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Carries the view from one camera to another that may be on its way itself.</summary>
public sealed class CameraLerper : Component
{
    private Camera cam = null!;
    private Camera targetCam = null!;
    private Camera newCam = null!;
    /// <summary>
    /// Where the temporary camera stood after the last step; the next step aims from here.
    /// </summary>
    private Vector3 lastPos;
    private Action? onComplete;

    /// <param name="approachCurve">How much of the way to the target's present place counts, over the time of the glide.</param>
    public void StartLerping(
        Camera from, Camera to, float time, Action completion, Curve positionCurve, Curve rotationCurve, Curve approachCurve)
    {
        (cam, targetCam, onComplete) = (from, to, completion);
        newCam = CreateCamera(from);
        from.Enabled = false;
        var (start, fieldOfView) = (from.Transform.Position, from.FieldOfView);
        lastPos = start;
        Tweens.Run(0, 1, time, Move).With(positionCurve).Late().OwnedBy(this);
        Tweens.Run(0, 1, time, Turn).With(rotationCurve).Late().OwnedBy(this).OnComplete(Finish);

        void Move(float progress)
        {
            // Early on, little of the target's own movement counts. Along one axis, with progress
            // 0.5, a curve value of 0.5, start 0, last place 2 and target 10, approach is 0.25,
            // the aim is 4 and the new place is 2.
            var approach = Math.Clamp(approachCurve.Evaluate(progress) * progress, 0, 1);
            var target = lastPos + ((targetCam.Transform.Position - lastPos) * approach);
            newCam.Transform.Position = lastPos = start + ((target - start) * progress);
            newCam.FieldOfView = fieldOfView + ((targetCam.FieldOfView - fieldOfView) * progress);
        }
    }

    private static Camera CreateCamera(Camera model)
    {
        var item = new SceneObject("LerpCam");
        var camera = item.AddComponent<Camera>();
        camera.CopyFrom(model);
        camera.IsMain = model.IsMain;
        item.AddComponent<GameCamera>();
        item.AddComponent<AudioListener>();
        item.AddComponent<SceneAudioListener>();
        return camera;
    }

    /// <summary>
    /// Both rotations are read anew at each step, so a target that turns is followed.
    /// </summary>
    private void Turn(float progress) =>
        newCam.Transform.Rotation = Quaternion.Slerp(cam.Transform.Rotation, targetCam.Transform.Rotation, progress);

    private void Finish()
    {
        newCam.Enabled = false;
        // This comes before the completion, so the callback finds the first camera already at the
        // target's place.
        cam.Transform.Position = targetCam.Transform.Position;
        cam.Transform.Rotation = targetCam.Transform.Rotation;
        onComplete?.Invoke();
        newCam.GetComponent<AudioListener>()!.Enabled = false;
        StartCoroutine(CleanUp);
    }

    private IEnumerator CleanUp()
    {
        // The temporary object outlives the completion by a frame, with its camera and listener
        // already off.
        yield return null;
        newCam.Object.Destroy();
        Destroy();
    }
}
