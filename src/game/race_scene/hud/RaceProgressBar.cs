using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>How far a racer has come: a thin line with an arrow at its head.</summary>
public sealed class RaceProgressBar : Component
{
    private const float RoomForName = 0.3f;
    private const float NameGap = 18;

    public required Transform indicator { get; init; }

    public required SpriteRenderer bar { get; init; }

    /// <summary>Places of the arrow on the line and at the finish.</summary>
    public required float start { get; init; }

    public required float end { get; init; }

    /// <summary>The racer's name beside the arrow.</summary>
    public required TextRenderer nameDisplay { get; init; }

    /// <summary>The bar's x scale at the finish.</summary>
    public float maxBarLength { get; init; } = 1;

    public void Set(float progress)
    {
        var shown = Math.Clamp(progress, 0, 1);
        indicator.LocalPosition = indicator.LocalPosition with { X = start + ((end - start) * shown) };
        bar.Transform.LocalScale = new Vector3(maxBarLength * progress, 1, 1);
        PlaceName(isBehind: shown > RoomForName);
    }

    public void SetBarColor(Color color) => bar.Color = color;

    /// <summary>A name follows its arrow, but near the start it would run into the clock.</summary>
    private void PlaceName(bool isBehind)
    {
        if (nameDisplay.Style.Align != TextAlign.Center)
        {
            nameDisplay.Style = isBehind ? nameDisplay.Style.Right() : nameDisplay.Style with { Align = TextAlign.Left };
            nameDisplay.Transform.LocalPosition = nameDisplay.Transform.LocalPosition with { X = isBehind ? -NameGap : NameGap };
        }
    }

    protected override void OnCreated() => Set(0);
}
