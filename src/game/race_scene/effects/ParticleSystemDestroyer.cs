using System.Collections;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Lets effects die out after a while and then removes their object.</summary>
public sealed class ParticleSystemDestroyer : Component
{
    private bool earlyStop;

    /// <summary>Seconds between which the effects end.</summary>
    public float minDuration { get; init; } = 8;

    public float maxDuration { get; init; } = 10;

    /// <summary>The last particles are waited for at least this long.</summary>
    public float maxLifetime { get; init; }

    /// <summary>Ends the effects now.</summary>
    public void Stop() => earlyStop = true;

    protected override IEnumerator StartedRoutine()
    {
        var effects = Object.GetComponentsInChildren<ParticleSystem>().ToArray();
        var lifetime = effects.Aggregate(maxLifetime, static (longest, effect) => MathF.Max(longest, effect.StartLifetime.Largest));
        var end = GameEngine.Time.Now + GameEngine.Random.Range(minDuration, maxDuration);
        yield return Wait.Until(() => earlyStop || GameEngine.Time.Now >= end);
        Log.Info($"stopping {Object.Name}");
        foreach (var effect in effects)
        {
            effect.IsEmitting = false;
        }
        Object.BroadcastMessage("Extinguish");
        yield return Wait.Seconds(lifetime);
        Object.Destroy();
    }
}
