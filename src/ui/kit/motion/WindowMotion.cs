using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Lets a window rise a little into its place while what lies behind it steps back.</summary>
public sealed class WindowMotion : Component
{
    private const float Way = 40;
    private const float Seconds = 0.2f;

    public required Element Panel { get; init; }

    public required Renderer Backdrop { get; init; }

    protected override void OnEnabled()
    {
        Panel.Slide = new Vector2(0, -Way);
        Tweens.Run(-Way, 0, Seconds, height => Panel.Slide = new Vector2(0, height)).With(Ease.OutBack).OwnedBy(this);
        Backdrop.Material.Color = Color.White.WithAlpha(0);
        Backdrop.MaterialFadeTo(1, Seconds).With(Ease.OutCubic);
    }
}
