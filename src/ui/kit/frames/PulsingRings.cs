using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Rings that spread from what is to be pressed; they take no room.</summary>
public sealed class PulsingRings : Pile
{
    private const float PulseTime = 1.2f;
    private const float SmallestRing = 0.4f;
    private const float Nearby = 20;

    public required Picture[] Rings { get; init; }

    public Color Color { get; set; } = Palette.Act;

    /// <summary>Whether they belong to a button, or lie over its middle while a screen of its own lends them.</summary>
    public bool PointAt(Component button)
    {
        if (Object.GetComponentInParent<Pressable>() is { } owner)
        {
            return owner.Object == button.Object;
        }
        var way = button.Transform.ToLocal(Transform.Position);
        return way.Z < 0 && new Vector2(way.X, way.Y).Length() < Nearby;
    }

    internal static Sprite DrawRing() => Art.Drawing("ring", 88, 88, () => $"""
        <circle cx="44" cy="44" r="41" fill="none" stroke="#fff" stroke-width="4"/>
        """);

    protected override void OnCreated()
    {
        for (var i = 0; i < Rings.Length; i++)
        {
            var (ring, head) = (Rings[i], (float)i / Rings.Length);
            Tweens.Run(0, 1, PulseTime, progress => Show(ring, (progress + head) % 1)).With(Ease.Linear).LoopForever().OwnedBy(this);
        }
    }

    private void Show(Picture ring, float progress)
    {
        ring.Transform.LocalScale = new(SmallestRing + ((1 - SmallestRing) * progress));
        ring.Color = Color.WithAlpha(1 - (0.85f * progress));
    }
}
