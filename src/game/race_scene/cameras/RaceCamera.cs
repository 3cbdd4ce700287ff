using System.Collections;
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Chases the player's car; how far the cars are apart decides from where it looks.</summary>
public sealed class RaceCamera : Component
{
    private float currentShiftFOV;
    private float currentRandomFOV;
    private float? lastProgress;
    private float lastApproach;
    private int lastPlayerGear;
    private bool nitroUsed;
    private AudioListener? listener;

    public required Camera cam { get; init; }

    /// <summary>The places from which it looks, as one clip: from a player far behind, over cars level, to one far ahead.</summary>
    public required ClipPlayer anim { get; init; }

    public required CarHolder player { get; init; }

    public required Transform opponent { get; init; }

    /// <summary>Rides with the player's car; the camera keeps to it.</summary>
    public required Transform followPoint { get; init; }

    /// <summary>Metres between the cars at which the clip has come to its ends; negative for a player behind.</summary>
    public required float minDistance { get; init; }

    public required float maxDistance { get; init; }

    public float timeMin { get; init; }

    public float timeMid { get; init; } = 1;

    public float timeEnd { get; init; } = 2;

    /// <summary>How sharply the view follows the distance between the cars.</summary>
    public float speed { get; init; } = 1.5f;

    /// <summary>Degrees.</summary>
    public float fov { get; init; } = 44;

    public ShiftFOVData shiftFOV { get; init; } = new(2.2f, 0.16f, 0.5f);

    public RandomFOVChangeData randomFOVChange { get; init; } = new(new(1, 3), new(1, 2.5f), new(-0.6f, 1));

    public SpeedSense? speedSense { get; init; }

    public SteadyCam? nitroShake { get; init; }

    public float nitroShakeTime { get; init; } = 1.5f;

    /// <summary>How the last picture comes to rest.</summary>
    public Curve endSpeedFade { get; init; } = Curve.Smooth((0, 0), (1, 1));

    public float endSpeedFadeTime { get; init; } = 1.2f;

    public float endFlashTime { get; init; } = 0.5f;

    /// <summary>Metres a second, as measured in the last frame.</summary>
    public float moveSpeed { get; private set; }

    public float currentProgress { get; private set; }

    public bool IsActive => cam.Enabled;

    public void SetActive(bool active)
    {
        cam.Enabled = active;
        listener ??= cam.GetComponent<AudioListener>();
        if (listener != null)
        {
            listener.Enabled = active;
        }
    }

    /// <summary>Leaves a camera behind that comes to rest while the cars drive on.</summary>
    public void SpawnEndCamera()
    {
        var ending = new SceneObject("EndingCamera");
        ending.SetActive(false);
        var camera = ending.AddComponent<Camera>();
        camera.CopyFrom(cam);
        camera.IsMain = cam.IsMain;
        cam.Enabled = false;
        ending.AddComponent(new FlashOnEnable { time = endFlashTime });
        ending.AddComponent<GameCamera>();
        ending.AddComponent<AudioListener>();
        ending.AddComponent<SceneAudioListener>();
        ending.SetActive(true);
        Tweens.Run(moveSpeed, 0, endSpeedFadeTime, Coast).With(endSpeedFade).Late().OwnedBy(camera);

        void Coast(float way) => camera.Transform.Position += new Vector3(0, 0, way * GameEngine.Time.FrameTime);
    }

    protected override void OnStarted()
    {
        anim[anim.DefaultClip].Speed = 0;
        StartCoroutine(ChangeFOVAtRandom);
    }

    protected override void OnFrame()
    {
        if (GameEngine.Time.FrameTime > 0)
        {
            moveSpeed = (followPoint.Position.Z + lastApproach - Transform.Position.Z) / GameEngine.Time.FrameTime;
        }
        lastApproach = speedSense?.approach ?? 0;
        Transform.Position = followPoint.Position + new Vector3(0, 0, lastApproach);
        cam.FieldOfView = fov + currentShiftFOV + currentRandomFOV + (speedSense?.widening ?? 0);
        if (player.GearNum != lastPlayerGear)
        {
            lastPlayerGear = player.GearNum;
            PunchFOV();
        }
        if (player.NitroOn && !nitroUsed)
        {
            nitroUsed = true;
            if (nitroShake != null)
            {
                nitroShake.Enabled = true;
                Invoke(DisableNitroShake, nitroShakeTime);
            }
        }
    }

    protected override void OnLate()
    {
        var lead = Math.Clamp(player.Transform.Position.Z - opponent.Position.Z, minDistance, maxDistance);
        var target = 0.5f + (0.5f * lead / (lead <= 0 ? -minDistance : maxDistance));
        currentProgress = float.Lerp(lastProgress ?? target, target, MathF.Min(GameEngine.Time.FrameTime * speed, 1));
        lastProgress = currentProgress;
        anim[anim.DefaultClip].Time = currentProgress <= 0.5f
            ? float.Lerp(timeMin, timeMid, 2 * currentProgress)
            : float.Lerp(timeMid, timeEnd, 2 * (currentProgress - 0.5f));
    }

    private void DisableNitroShake() => nitroShake!.Enabled = false;

    private void PunchFOV() => Tweens.Sequence()
        .Append(Tweens.To(() => currentShiftFOV, value => currentShiftFOV = value, shiftFOV.Strength, shiftFOV.Time).With(Ease.OutBack))
        .Append(Tweens.To(() => currentShiftFOV, value => currentShiftFOV = value, 0, shiftFOV.BackTime).With(Ease.OutSine))
        .OwnedBy(this);

    private IEnumerator ChangeFOVAtRandom()
    {
        while (true)
        {
            yield return Wait.Seconds(randomFOVChange.Time.Choose());
            Tweens.To(
                () => currentRandomFOV, value => currentRandomFOV = value, randomFOVChange.Delta.Choose(), randomFOVChange.Duration.Choose())
                .OwnedBy(this);
        }
    }

    /// <summary>The view widens at each shift.</summary>
    public sealed record ShiftFOVData(float Strength, float Time, float BackTime);

    /// <summary>Small changes of the view that keep it alive.</summary>
    public sealed record RandomFOVChangeData(MinMaxPair Time, MinMaxPair Duration, MinMaxPair Delta);

    public sealed record MinMaxPair(float Min, float Max)
    {
        public float Choose() => GameEngine.Random.Range(Min, Max);
    }
}
