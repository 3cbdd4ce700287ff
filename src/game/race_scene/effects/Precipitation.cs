/*
 * Builds the particle effects for rain and snow under the track and hands them to a WeatherSystem,
 * which picks between them and moves them with the player. AddTo makes one parent object for each
 * weather, and AddEffect hangs the effects below it. Both parents are made whatever the map's
 * weather is, because the race may still choose another through SetWeather.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Makes the rain and the snow of a map.</summary>
public static class Precipitation
{
    /// <summary>Most of it falls before the camera, where the cars are heading.</summary>
    private const float Ahead = 11;

    /// <summary>
    /// A half turn about X puts the up axis of an effect straight down. The 100 degrees of the
    /// other one leave that axis nearly level, with a dip of 10 degrees.
    /// </summary>
    private static readonly Vector3 Down = new(180, 0, 0);
    private static readonly Vector3 TowardsCamera = new(-100, 0, 0);

    /// <param name="isRaining">The map's own weather is rain.</param>
    public static WeatherSystem AddTo(SceneObject track, Transform player, bool isRaining)
    {
        var rain = new SceneObject("Rain", track.Transform);
        AddEffect(rain, "Drops", Down, CreateRain());
        // The active state is also a message: WeatherSystem.OnStarted reads it to decide whether
        // the map's own rain has to follow the player.
        rain.SetActive(isRaining);
        var snow = new SceneObject("Snow", track.Transform);
        // The order counts, as TurnRideParticles goes by index: it stops 0 and 1 and plays 2.
        ParticleSystem[] flakes =
        [
            AddEffect(snow, "Flakes", Down, CreateFlakes(0.04f, 0.07f)),
            AddEffect(snow, "Large flakes", Down, CreateFlakes(0.07f, 0.12f)),
            AddEffect(snow, "Flying flakes", TowardsCamera, CreateRide(), height: -0.5f),
        ];
        snow.SetActive(false);
        return track.AddComponent(new WeatherSystem { playerTr = player, rain = rain, snow = snow, snowSystems = flakes });
    }

    /// <param name="height">From the weather's own place above the car.</param>
    private static ParticleSystem AddEffect(SceneObject weather, string name, Vector3 angles, ParticleSystem effect, float height = 2)
    {
        var place = new SceneObject(name, weather.Transform);
        // WeatherSystem keeps the parent 3 above the player by default, so the usual effect sits 5
        // above the car and the flying flakes 2.5.
        place.Transform.LocalPosition = new Vector3(0, height, Ahead);
        place.Transform.LocalEulerAngles = angles;
        return place.AddComponent(effect);
    }

    /// <summary>
    /// At 1700 drops a second that live 0.36 seconds on average, about 612 are in the air, just
    /// under the limit of 700. Raise rate or lifetime and the limit has to follow.
    /// </summary>
    private static ParticleSystem CreateRain() => new()
    {
        Sprite = CarGlows.Drop,
        SharedMaterial = CarGlows.Light,
        Rate = 1700,
        MaxParticles = 700,
        Area = new Vector3(26, 3, 52),
        Spread = 3,
        StartColor = new Color(0.7f, 0.8f, 0.95f, 0.45f),
        StartSpeed = ParticleRange.Between(13, 17),
        StartLifetime = ParticleRange.Between(0.3f, 0.42f),
        StartSize = ParticleRange.Between(0.016f, 0.024f),
        Stretch = 0.04f,
        AlphaOverLife = Curve.Constant(1),
    };

    private static ParticleSystem CreateFlakes(float smallest, float largest) => new()
    {
        Sprite = CarGlows.Drop,
        Rate = 190,
        MaxParticles = 620,
        Area = new Vector3(24, 5, 46),
        Spread = 25,
        StartColor = new Color(0.85f, 0.9f, 0.97f, 0.8f),
        StartSpeed = ParticleRange.Between(1, 1.8f),
        StartLifetime = ParticleRange.Between(2.6f, 3.6f),
        StartSize = ParticleRange.Between(smallest, largest),
        AlphaOverLife = Curve.Linear((0, 0), (0.1f, 1), (0.9f, 1), (1, 0)),
    };

    /// <summary>
    /// Showing the snow must not start this one, hence PlaysOnEnable is off; it waits for
    /// TurnRideParticles. Its own Y axis lies nearly along the road, which is why the long side of
    /// the area is in Y.
    /// </summary>
    private static ParticleSystem CreateRide() => new()
    {
        Sprite = CarGlows.Drop,
        SharedMaterial = CarGlows.Light,
        PlaysOnEnable = false,
        Rate = 1100,
        MaxParticles = 650,
        Area = new Vector3(18, 54, 6),
        Spread = 6,
        StartColor = new Color(0.85f, 0.9f, 0.97f, 0.6f),
        StartSpeed = ParticleRange.Between(14, 24),
        StartLifetime = ParticleRange.Between(0.4f, 0.7f),
        StartSize = ParticleRange.Between(0.08f, 0.13f),
        Stretch = 0.05f,
        AlphaOverLife = Curve.Linear((0, 0), (0.15f, 1), (0.85f, 1), (1, 0)),
    };
}
