using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.RaceScene;

/// <summary>How far a racer has come: a thin line with an arrow at its head.</summary>
public sealed class RaceProgressBar : Component
{
    public required Transform indicator { get; init; }

    public required SpriteRenderer bar { get; init; }

    /// <summary>Places of the arrow on the line and at the finish.</summary>
    public required float start { get; init; }

    public required float end { get; init; }

    /// <summary>The bar's x scale at the finish.</summary>
    public float maxBarLength { get; init; } = 1;

    public void Set(float progress)
    {
        var shown = Math.Clamp(progress, 0, 1);
        indicator.LocalPosition = indicator.LocalPosition with { X = start + ((end - start) * shown) };
        bar.Transform.LocalScale = new Vector3(maxBarLength * progress, 1, 1);
    }

    public void SetBarColor(Color color) => bar.Color = color;

    protected override void OnCreated() => Set(0);
}
