using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.RaceScene;

/// <summary>Films the race: the cars on the line, the chase behind the player, and the way over the finish.</summary>
public sealed class RaceCameraControl : Component
{
    private const float IntroTime = 2.5f;
    private const float RevvingTime = 3;
    private const float ChaseDelay = 0.35f;
    private const float ChaseTime = 1.6f;
    private const float CoastTime = 1.2f;
    private const float FlashTime = 0.5f;
    private const float FastSpeed = 220;

    private static readonly Shot Presentation = new(new(-1.9f, 0.85f, 5.2f), new(0.9f, 0.6f, -2.4f), 44);
    private static readonly Shot Line = new(new(-0.4f, 1.35f, -10.4f), new(0.1f, 0.95f, 6), 42);
    private static readonly Shot Ready = new(new(-0.2f, 1.2f, -9.4f), new(0.1f, 0.95f, 6), 40);
    private static readonly Shot Chase = new(new(0.1f, 2.15f, -10.8f), new(0, 1.1f, 14), 44);

    private RaceControl? control;
    private Shot shot = Presentation;
    private Tween? move;
    private float startLine;

    /// <summary>How far the camera has caught up with the player, who leaves it behind at the start, from 0 to 1.</summary>
    private float chase;

    private float? coastedWay;

    public required Camera camera { get; init; }

    public required CarHolder player { get; init; }

    /// <summary>Metres before the line at which a close finish is recognised.</summary>
    public float endCameraDistance { get; init; } = 10;

    /// <summary>Cars nearer to each other than this finish close.</summary>
    public float endCameraDistanceDelta { get; init; } = 5;

    public float endCameraSoloDistance { get; init; } = 4;

    /// <summary>Strong cars are followed sooner.</summary>
    public float startChaseMultiplier { get; set; } = 1;

    public void Connect(RaceControl control) => this.control = control;

    public void SetupStartCam(Vector3 startPosition) => startLine = startPosition.Z;

    public void PlayCameras()
    {
        Glide(Line, IntroTime, Ease.InOutCubic);
        Invoke(IntroAnimFinished, IntroTime);
    }

    public void SkipIntroCams()
    {
        CancelInvoke(IntroAnimFinished);
        move?.Complete();
        IntroAnimFinished();
    }

    /// <summary>Comes closer while the engines rev.</summary>
    public void CountdownStarted() => Glide(Ready, RevvingTime, Ease.InOutSine);

    public void RaceWillStart() => Log.Info("[RaceCameras] Race will start");

    public void StartChasingMainCam() => Invoke(FollowPlayer, ChaseDelay * startChaseMultiplier);

    public void SwitchToEndCam() => StayBehind();

    public void SwitchToAltEndCam()
    {
        StayBehind();
        control?.ui.Flash(FlashTime);
    }

    protected override void OnLate()
    {
        var playerWay = player.Transform.Position.Z - startLine;
        var middle = new Vector3(0, 0, coastedWay ?? startLine + (playerWay * chase));
        camera.Transform.Position = middle + shot.Place;
        camera.Transform.LookAt(middle + shot.Target);
        camera.FieldOfView = shot.FieldOfView;
        if (SceneEnvironment.Current is { } surroundings)
        {
            surroundings.SpeedBlur = coastedWay == null ? Math.Clamp(player.Speed / FastSpeed, 0, 1) : 0;
        }
    }

    private void IntroAnimFinished() => control?.IntroCamerasFinished();

    private void FollowPlayer()
    {
        var time = ChaseTime * startChaseMultiplier;
        Glide(Chase, time, Ease.InOutSine);
        Tweens.Run(0, 1, time, progress => chase = progress).With(Ease.InOutSine).OwnedBy(this);
    }

    /// <summary>Comes to rest while the cars drive on.</summary>
    private void StayBehind()
    {
        var (from, speed) = (player.Transform.Position.Z, player.Speed / 3600 * 1609);
        coastedWay = from;
        Tweens.Run(0, 1, CoastTime, progress => coastedWay = from + (speed * CoastTime / 3 * progress)).With(Ease.OutCubic).OwnedBy(this);
    }

    private void Glide(Shot to, float seconds, Ease ease)
    {
        move?.Kill();
        var from = shot;
        move = Tweens.Run(0, 1, seconds, progress => shot = Shot.Mix(from, to, progress)).With(ease).OwnedBy(this);
    }

    /// <summary>Where the camera stands and looks, from the player's place on the track, and how wide it sees.</summary>
    private readonly record struct Shot(Vector3 Place, Vector3 Target, float FieldOfView)
    {
        public static Shot Mix(Shot from, Shot to, float progress) => new(
            Vector3.Lerp(from.Place, to.Place, progress),
            Vector3.Lerp(from.Target, to.Target, progress),
            from.FieldOfView + ((to.FieldOfView - from.FieldOfView) * progress));
    }
}
