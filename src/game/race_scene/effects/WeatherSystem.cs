using System.Collections;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>The weather over the track: what falls stays above the player's car.</summary>
public sealed class WeatherSystem : Component
{
    private const float WetRoad = 0.85f;

    /// <summary>How much of a road's wetness snow leaves to be seen.</summary>
    private const float SnowyRoad = 0.4f;

    private Coroutine? movingCoro;

    public required Transform playerTr { get; init; }

    public required SceneObject rain { get; init; }

    public required SceneObject snow { get; init; }

    /// <summary>Metres above the car.</summary>
    public int height { get; init; } = 3;

    /// <summary>Two effects while the cars stand, and one for the ride.</summary>
    public required IReadOnlyList<ParticleSystem> snowSystems { get; init; }

    public void SetWeather(WeatherTypes type)
    {
        rain.SetActive(false);
        snow.SetActive(false);
        StopCoroutine(movingCoro);
        if (type == WeatherTypes.RAIN)
        {
            Show(rain);
            WetTheRoad();
        }
        else if (type == WeatherTypes.SNOW)
        {
            Show(snow);
            SnowBanks.AddTo(Object);
            if (SceneEnvironment.Current is { } surroundings)
            {
                (surroundings.Snow, surroundings.Wetness) = (1, surroundings.Wetness * SnowyRoad);
            }
        }
    }

    /// <summary>The cars drive off: standing snow gives way to flakes that fly past.</summary>
    public void TurnRideParticles()
    {
        snowSystems[0].Stop();
        snowSystems[1].Stop();
        snowSystems[2].Play();
    }

    protected override void OnStarted()
    {
        // The map's own weather, unless the race has chosen another.
        if (movingCoro == null && rain.IsActive)
        {
            Show(rain);
        }
    }

    private void Show(SceneObject effect)
    {
        effect.SetActive(true);
        movingCoro = StartCoroutine(Follow(effect.Transform));
    }

    private IEnumerator Follow(Transform effect)
    {
        while (true)
        {
            effect.LocalPosition = playerTr.LocalPosition + new Vector3(0, height, 0);
            yield return null;
        }
    }

    private static void WetTheRoad()
    {
        if (SceneEnvironment.Current is { } surroundings)
        {
            surroundings.Wetness = MathF.Max(surroundings.Wetness, WetRoad);
        }
    }
}
