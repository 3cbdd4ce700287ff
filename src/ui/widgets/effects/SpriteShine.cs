using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Lets a light sweep across a picture now and then.</summary>
public sealed class SpriteShine : Component
{
    public required SpriteRenderer underlay;

    /// <summary>Seconds that a sweep takes.</summary>
    public float time = 1;

    /// <summary>The pause before each sweep.</summary>
    public float interval = 5;

    /// <summary>Puts the light at a place between the edges, 0 and 1.</summary>
    public void Shine(float progress) => underlay.Material.Set("_Progress", progress);

    protected override void OnStarted() =>
        Tweens.Sequence().Append(Tweens.Run(0, 1, time, Shine).After(interval)).OwnedBy(this).LoopForever();
}
