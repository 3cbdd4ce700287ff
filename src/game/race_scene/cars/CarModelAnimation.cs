using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Moves the body on its springs: it leans back with the revs, kicks at the start, at each shift and at the nitro, and bobs on the road.</summary>
public sealed class CarModelAnimation : Component
{
    private const string TemplatePath = "Prefabs/ModelAnimData";
    private const float RevSharpness = 4;

    /// <summary>What each cause adds to the pitch in degrees: first the revs, then one entry for each kick.</summary>
    private readonly List<float> vals = [];

    private Transform body = null!;
    private Vector3 initialBodyTilt;
    private float initialY;
    private Tween? revInteriaTween;
    private bool wasRevvingUp;
    private bool bobbingEnabled;

    public required DataGroup rev { get; init; }

    /// <summary>How the pitch of the revs falls back when the throttle is let go.</summary>
    public required DataGroup revInteria { get; init; }

    public required DataGroup start { get; init; }

    public required DataGroup shift { get; init; }

    public required DataGroup nitro { get; init; }

    public required DataGroup bodyBobbing { get; init; }

    /// <summary>The body never leans further than this, in degrees.</summary>
    public required float tiltMax { get; init; }

    // Negative angles lift the nose.
    public static void RegisterTemplate() => GameEngine.Resources.RegisterTemplate(TemplatePath, static () =>
    {
        var data = new SceneObject("ModelAnimData");
        data.AddComponent(new CarModelAnimation
        {
            rev = new(Curve.Linear((0, 0), (0.5f, 0.35f), (1, 1)), 0.5f, -1.3f),
            revInteria = new(Curve.Smooth((0, 0), (0.45f, 1.25f), (0.75f, 0.9f), (1, 1)), 0.45f, 1),
            start = new(Curve.Smooth((0, 0), (0.12f, 1), (0.45f, 0.75f), (0.8f, -0.12f), (1, 0)), 1.4f, -2),
            shift = new(Curve.Smooth((0, 0), (0.2f, -0.7f), (0.5f, 1), (0.8f, -0.15f), (1, 0)), 0.6f, -1.1f),
            nitro = new(Curve.Smooth((0, 0), (0.15f, 1), (0.5f, 0.8f), (1, 0)), 1.2f, -1.6f),
            bodyBobbing = new(Curve.Smooth((0, 0), (0.22f, 1), (0.45f, 0.1f), (0.63f, 0.7f), (0.83f, -0.4f), (1, 0)), 0.9f, 0.007f),
            tiltMax = 2.3f,
        });
        return data;
    });

    public static CarModelAnimation? Spawn(CarModel carModel)
    {
        var animation = CreationHelper.SpawnLocal<CarModelAnimation>(TemplatePath, carModel.Transform);
        animation?.Init(carModel);
        return animation;
    }

    public void Init(CarModel carModel)
    {
        vals.Add(0);
        body = carModel.bodyGroup;
        initialBodyTilt = body.LocalEulerAngles;
        initialY = body.LocalPosition.Y;
    }

    /// <param name="rpmProgress">The revs as a part of the highest ones.</param>
    public void SetForRevUp(float rpmProgress)
    {
        if (!wasRevvingUp)
        {
            revInteriaTween?.Kill();
        }
        vals[0] = float.Lerp(vals[0], rev.At(rpmProgress), MathF.Min(GameEngine.Time.FrameTime * RevSharpness, 1));
        wasRevvingUp = true;
    }

    public void SetForRevDown()
    {
        if (wasRevvingUp)
        {
            wasRevvingUp = false;
            SettleRevs(revInteria.Time, revInteria.Curve);
        }
    }

    public void SetForStart()
    {
        Kick(start);
        SettleRevs(rev.Time, Ease.InOutSine);
    }

    public void SetForShift() => Kick(shift);

    public void SetForNitro() => Kick(nitro);

    public void EnableBobbing()
    {
        if (!bobbingEnabled)
        {
            bobbingEnabled = true;
            Tweens.Run(0, 1, bodyBobbing.Time, progress => body.LocalPosition = body.LocalPosition with { Y = initialY + bodyBobbing.At(progress) })
                .With(Ease.Linear).LoopForever().OwnedBy(this);
        }
    }

    public float TotalVal()
    {
        var sum = 0f;
        foreach (var val in vals)
        {
            sum += val;
        }
        return Math.Clamp(sum, -tiltMax, tiltMax);
    }

    protected override void OnLate() => body.LocalEulerAngles = initialBodyTilt with { X = initialBodyTilt.X + TotalVal() };

    private void SettleRevs(float seconds, Ease ease)
    {
        revInteriaTween?.Kill();
        revInteriaTween = Tweens.Run(vals[0], 0, seconds, value => vals[0] = value).With(ease).OwnedBy(this);
    }

    private void Kick(DataGroup data)
    {
        var entry = vals.Count;
        vals.Add(0);
        Tweens.Run(0, 1, data.Time, progress => vals[entry] = data.At(progress)).With(Ease.Linear).OwnedBy(this);
    }

    /// <summary>One authored movement: its course over 0 to 1, how long it lasts, and how far it goes.</summary>
    public sealed record DataGroup(Curve Curve, float Time, float Amplitude)
    {
        public float At(float progress) => Curve.Evaluate(progress) * Amplitude;
    }
}
