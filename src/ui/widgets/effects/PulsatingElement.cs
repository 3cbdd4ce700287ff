using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Lets its object swell and shrink to draw the eye.</summary>
public sealed class PulsatingElement : PulsatingEffect
{
    public Vector3 maxScaleMultiplier = new(1.05f, 1.05f, 1);

    protected override Tween CreatePulse() => Transform.ScaleTo(Transform.LocalScale * maxScaleMultiplier, scaleTime);
}
