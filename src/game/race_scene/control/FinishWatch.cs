using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Watches the last metres of a race and hands the film over to the camera that fits its finish.</summary>
internal sealed class FinishWatch(RaceControl control)
{
    private const float UnevenEndingDelay = 0.052f;

    private bool endCameraEvenFinishPassed;

    /// <summary>The end cameras have taken over.</summary>
    public bool switchedToEndCam { get; private set; }

    /// <summary>True in the moment in which the end cameras take over.</summary>
    public bool CheckEndCameras()
    {
        if (!switchedToEndCam && control.cameraControl is { } cameras && cameras.IsAlive())
        {
            switchedToEndCam = TrySwitch(cameras);
            return switchedToEndCam;
        }
        return false;
    }

    private bool TrySwitch(RaceCameraControl cameras)
    {
        var playerWay = control.player.GetWayToFinish(control.currentTrackVariant);
        var opponentWay = control.opponent.GetWayToFinish(control.currentTrackVariant);
        if (!endCameraEvenFinishPassed && !control.ignoreCloseEndCam && Math.Min(playerWay, opponentWay) < cameras.endCameraDistance)
        {
            endCameraEvenFinishPassed = true;
            Log.Info("[RaceControl] Passing even end camera threshold");
            if (MathF.Abs(playerWay - opponentWay) < cameras.endCameraDistanceDelta)
            {
                cameras.SwitchToEndCam();
                control.evenEndingAudio?.Play();
                return true;
            }
            Log.Info("[RaceControl] ... and cars arent close");
        }
        if (playerWay >= cameras.endCameraSoloDistance)
        {
            return false;
        }
        cameras.SwitchToAltEndCam(hasLost: !control.isSoloRace && opponentWay < playerWay);
        control.unevenEndingAudio?.Invoke(control.unevenEndingAudio.Play, UnevenEndingDelay);
        return true;
    }
}
