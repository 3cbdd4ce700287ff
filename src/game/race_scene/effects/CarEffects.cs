/*
 * Builds and switches the particle effects and the road light of a driven car. RegisterTemplate
 * stores the nitro flame under a path from which AddTo spawns one for each exhaust end. AddTo also
 * makes the exhaust fires, the tyre smoke and the light, and keeps them in the component it
 * returns. From then on SetNitro and SetTyreSmoke switch lasting effects, while Pop and Launch
 * throw out single bursts.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Fire and smoke of a car that is driven: at its exhausts and at its driven tyres.</summary>
internal sealed class CarEffects : Component
{
    private const string NitroFlamePath = "NitroFlame";
    private const int PopSparks = 7;
    private const int LaunchPuffs = 4;
    private const float FlameRise = 25;

    /// <summary>
    /// The Drop sprite is white, so this alone gives the core its hue. Its components lie above 1,
    /// with blue the highest.
    /// </summary>
    private static readonly Color CoreColor = new(1.6f, 1.9f, 2.2f);

    private readonly List<ParticleSystem> nitroFlames = [];
    private readonly List<ParticleSystem> exhaustFires = [];
    private readonly List<ParticleSystem> tyreSmokes = [];
    /// <summary>
    /// Set by AddTo, not by a constructor, so a component that is added in another way fails in
    /// SetNitro.
    /// </summary>
    private SpriteRenderer nitroLight = null!;

    /// <summary>Effects are turned so that they blow out behind the car.</summary>
    private static readonly Quaternion Backwards = Transform.FromEuler(new Vector3(-90, 0, 0));

    public static void RegisterTemplate() => GameEngine.Resources.RegisterTemplate(NitroFlamePath, static () =>
    {
        var flame = new SceneObject(NitroFlamePath);
        flame.AddComponent(new ParticleSystem
        {
            Sprite = CarGlows.Nitro,
            SharedMaterial = CarGlows.Light,
            PlaysOnEnable = false,
            IsInWorld = false,
            Rate = 130,
            StartLifetime = ParticleRange.Between(0.1f, 0.15f),
            StartSpeed = ParticleRange.Between(8, 11),
            StartSize = ParticleRange.Between(0.35f, 0.5f),
            Spread = 5,
            SizeOverLife = Curve.Smooth((0, 0.6f), (0.3f, 1), (1, 0.2f)),
        });
        // The core is as fast as the flame around it but lives half as long, so it stays near the
        // exhaust: at most 11 * 0.08 = 0.88 against 11 * 0.15 = 1.65.
        new SceneObject("Core", flame.Transform).AddComponent(new ParticleSystem
        {
            Sprite = CarGlows.Drop,
            SharedMaterial = CarGlows.Light,
            PlaysOnEnable = false,
            IsInWorld = false,
            Rate = 70,
            StartColor = CoreColor,
            StartLifetime = ParticleRange.Between(0.05f, 0.08f),
            StartSpeed = ParticleRange.Between(8, 11),
            StartSize = ParticleRange.Between(0.12f, 0.18f),
            Spread = 2,
        });
        return flame;
    });

    /// <summary>
    /// Exhaust effects hang on the body and follow its movements; the light and the smoke hang on
    /// the ground, so that they stay at the road when the body moves on its own.
    /// </summary>
    public static CarEffects AddTo(Transform body, Transform ground, CarDesign design)
    {
        var effects = body.Object.AddComponent<CarEffects>();
        foreach (var end in design.ExhaustEnds)
        {
            var exhaust = new SceneObject("Exhaust", body);
            exhaust.Transform.LocalPosition = end;
            exhaust.Transform.LocalRotation = Backwards;
            // Without a spawned flame the exhaust still gets its fire, and SetNitro has one flame
            // less to switch.
            if (CreationHelper.SpawnLocal<ParticleSystem>(NitroFlamePath, exhaust.Transform) is { } flame)
            {
                // Seen from behind, only a flame that rises is a long one.
                flame.Transform.LocalEulerAngles = new Vector3(FlameRise, 0, 0);
                // Takes in the particle systems of the whole flame, so that the core is switched
                // along with it.
                effects.nitroFlames.AddRange(flame.Object.GetComponentsInChildren<ParticleSystem>());
            }
            effects.exhaustFires.Add(new SceneObject("Exhaust fire", exhaust.Transform).AddComponent(CreateFire()));
        }
        var shape = design.Shape;
        effects.nitroLight = CreateNitroLight(ground, shape);
        // Runs twice, for side -1 and side 1. With a HalfWidth of 0.9 the smoke sits at x -0.77
        // and 0.77, at the height of the road and one wheel radius behind the rear axle.
        for (var side = -1; side <= 1; side += 2)
        {
            var tyre = new SceneObject("Tyre smoke", ground);
            tyre.Transform.LocalPosition = new Vector3(side * (shape.HalfWidth - 0.13f), 0.08f, shape.AxleZ(front: false) - shape.WheelRadius);
            effects.tyreSmokes.Add(tyre.AddComponent(CreateSmoke()));
        }
        return effects;
    }

    public void SetNitro(bool isOn)
    {
        // The light has no particles that could die away, so it goes on and off at once.
        nitroLight.Enabled = isOn;
        foreach (var flame in nitroFlames)
        {
            if (isOn)
            {
                flame.Play();
            }
            else
            {
                flame.Stop();
            }
        }
    }

    public void SetTyreSmoke(bool isOn)
    {
        foreach (var smoke in tyreSmokes)
        {
            // Only the flow is switched here. Launch emits its puffs by a call of its own and
            // leaves this state as it is.
            smoke.IsEmitting = isOn;
        }
    }

    /// <summary>Unburnt fuel goes off in the exhausts.</summary>
    public void Pop() => exhaustFires.ForEach(static fire => fire.Emit(PopSparks));

    public void Launch() => tyreSmokes.ForEach(static smoke => smoke.Emit(LaunchPuffs));

    /// <summary>Light that hangs in the air behind a car while its nitro burns.</summary>
    public static ParticleSystem CreateNitroTrail() => new()
    {
        Sprite = CarGlows.NitroTrail,
        SharedMaterial = CarGlows.Light,
        PlaysOnEnable = false,
        Rate = 100,
        StartColor = Color.White.WithAlpha(0.25f),
        StartLifetime = ParticleRange.Between(0.2f, 0.4f),
        StartSpeed = ParticleRange.Between(0.2f, 0.8f),
        StartSize = ParticleRange.Between(1.5f, 2.3f),
        Area = new Vector3(1.2f, 0.2f, 0.6f),
    };

    /// <summary>What the flames throw on the road, under the car and behind it.</summary>
    private static SpriteRenderer CreateNitroLight(Transform ground, CarShape shape)
    {
        var pool = new SceneObject("Nitro light", ground);
        // Lies just above the road, so that the two surfaces don't coincide. A car of Length 4 has
        // it centred at z -2.8, which is 0.8 behind its tail.
        pool.Transform.LocalPosition = new Vector3(0, 0.03f, -(shape.Length / 2) - 0.8f);
        // A quarter turn about X lays the upright sprite flat, and its height then runs along the
        // road.
        pool.Transform.LocalEulerAngles = new Vector3(90, 0, 0);
        return pool.AddComponent(new SpriteRenderer(CarGlows.Nitro) { SharedMaterial = CarGlows.Light, Size = new Vector2(6.5f, 7), Enabled = false });
    }

    /// <summary>
    /// Has no Rate and doesn't play by itself: the sparks come from Emit in Pop. They move along
    /// with the car, as IsInWorld is false.
    /// </summary>
    private static ParticleSystem CreateFire() => new()
    {
        Sprite = CarGlows.Fire,
        SharedMaterial = CarGlows.Light,
        PlaysOnEnable = false,
        IsInWorld = false,
        StartLifetime = ParticleRange.Between(0.07f, 0.2f),
        StartSpeed = ParticleRange.Between(1.5f, 4),
        StartSize = ParticleRange.Between(0.16f, 0.34f),
        Spread = 14,
        SizeOverLife = Curve.Smooth((0, 0.5f), (0.3f, 1), (1, 0.3f)),
    };

    /// <summary>
    /// Starts with its flow off, until SetTyreSmoke turns it on. At 15 puffs a second that live 1.2
    /// seconds at most, a tyre has about 18 in the air, besides those of Launch. Alpha is 0 at both
    /// ends of a puff's life, so that it neither pops up nor breaks off.
    /// </summary>
    private static ParticleSystem CreateSmoke() => new()
    {
        Sprite = CarGlows.Smoke,
        IsEmitting = false,
        // Few and dense: each covers much of the picture, and a software renderer has to paint them all.
        Rate = 15,
        StartColor = Color.White.WithAlpha(0.85f),
        StartLifetime = ParticleRange.Between(0.6f, 1.2f),
        StartSpeed = ParticleRange.Between(0.4f, 1.4f),
        StartSize = ParticleRange.Between(1.3f, 2),
        Spin = ParticleRange.Between(-50, 50),
        Spread = 60,
        Pull = new Vector3(0, 0.5f, 0),
        SizeOverLife = Curve.Smooth((0, 0.35f), (1, 1.7f)),
        AlphaOverLife = Curve.Smooth((0, 0), (0.15f, 1), (1, 0)),
    };
}
