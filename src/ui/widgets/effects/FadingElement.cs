using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Lets its picture fade and come back to draw the eye.</summary>
public sealed class FadingElement : PulsatingEffect
{
    /// <summary>The transparency at the faintest moment.</summary>
    public float maxFadeMultiplier = 0.5f;

    protected override Tween CreatePulse() => GetComponent<SpriteRenderer>()!.FadeTo(maxFadeMultiplier, scaleTime);
}
