/*
 * Once the object is created, OnCreated starts one endless linear tween for each ring, and each
 * step goes through Show, which grows the ring while it fades. The tweens are owned by this
 * element, and the static draw methods supply the shapes of the tail and ring.
 */
using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>Shows where to press; its position is the target.</summary>
public sealed class Pointer : Pile
{
    private const float PulseTime = 1.2f;
    private const float SmallestRing = 0.4f;

    public required Label Words { get; init; }

    public required Picture[] Rings { get; init; }

    internal static Sprite DrawTail() =>
        Art.Drawing("tail", 46, 26, () => $"""<path d="M0 0H46L23 26Z" fill="{Art.Hex(Palette.Headlight)}"/>""");

    internal static Sprite DrawRing() => Art.Drawing("ring", 88, 88, () => $"""
        <circle cx="44" cy="44" r="41" fill="none" stroke="{Art.Hex(Palette.Act)}" stroke-width="4"/>
        """);

    protected override void OnCreated()
    {
        for (var i = 0; i < Rings.Length; i++)
        {
            // Spreads the rings evenly over one pulse: of three rings, at progress 0.5, the first
            // stands at 0.5, the second at 0.83 and the third, wrapped round by the remainder, at
            // 0.17.
            var (ring, head) = (Rings[i], (float)i / Rings.Length);
            Tweens.Run(0, 1, PulseTime, progress => Show(ring, (progress + head) % 1)).With(Ease.Linear).LoopForever().OwnedBy(this);
        }
    }

    private static void Show(Picture ring, float progress)
    {
        // Scale runs from 0.4 to 1 while opacity falls from 1 to 0.15.
        ring.Transform.LocalScale = new(SmallestRing + ((1 - SmallestRing) * progress));
        ring.Color = Color.White.WithAlpha(1 - (0.85f * progress));
    }
}
