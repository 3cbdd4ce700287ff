using VortaRun.Engine;
using VortaRun.Game.LiveOps;

namespace VortaRun.Game.RaceScene;

/// <summary>The weather over the track.</summary>
public sealed class WeatherSystem : Component
{
    /// <summary>What falls from the sky; clear unless an event says otherwise.</summary>
    public WeatherTypes weather { get; private set; }

    /// <summary>The cars drive, so what falls streaks past them.</summary>
    public bool isRiding { get; private set; }

    public void SetWeather(WeatherTypes type) => weather = type;

    public void TurnRideParticles() => isRiding = true;
}
