using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Sets off something beside the road when a car comes by.</summary>
public sealed class RaceAnimationTrigger : Component
{
    private TriggerVolume? volume;

    /// <summary>One of these plays, by chance.</summary>
    public IReadOnlyList<ClipPlayer> animations { get; init; } = [];

    /// <summary>All of these play.</summary>
    public IReadOnlyList<ParticleSystem> particleSystems { get; init; } = [];

    protected override void OnStarted()
    {
        volume = GetComponent<TriggerVolume>();
        volume?.Entered.Add(CarCame);
    }

    protected override void OnDestroyed() => volume?.Entered.Remove(CarCame);

    private void CarCame(BoxCollider car)
    {
        if (animations.Count > 0)
        {
            animations[GameEngine.Random.Range(0, animations.Count)].Play();
        }
        foreach (var effect in particleSystems)
        {
            effect.Play();
        }
    }
}
