/*
 * Create hangs an empty sprite renderer at the car's tail, and Draw makes the picture for it. Both
 * must agree in size: 44 pixels at 400 per metre are 0.11, twice HalfHeight.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The plate at a car's tail: as many bars as the car's tier, in the tier's colour.</summary>
internal static class NumberPlate
{
    private const float PixelsPerMetre = 400;
    private const float HalfHeight = 0.055f;
    private const float Gap = 0.006f;

    public static SpriteRenderer Create(Transform body, CarShape shape)
    {
        var plate = new SceneObject("Plate", body);
        float high = shape.PlateHeight + HalfHeight, low = shape.PlateHeight - HalfHeight;
        // The tail may slant either way, so the plate stands behind whichever of its two edges
        // lies further back; otherwise the body would cut through it.
        float behind = MathF.Min(shape.Rake(front: false, high), shape.Rake(front: false, low)) - Gap;
        plate.Transform.LocalPosition = new Vector3(0, shape.PlateHeight, (-shape.Length / 2) + behind);
        plate.Transform.LocalScale = new Vector3(1 / PixelsPerMetre);
        return plate.AddComponent<SpriteRenderer>();
    }

    /// <summary>
    /// Bars follow every 32 pixels; the fifth ends at 176, and a sixth would pass the plate's 200.
    /// </summary>
    public static Sprite Draw(int tier) => Art.Drawing($"plate of tier {tier}", 200, 44, () => $"""
        <rect width="200" height="44" rx="5" fill="#8C949C"/>
        <rect x="3" y="3" width="194" height="38" rx="3" fill="#12161C"/>
        {string.Concat(Enumerable.Range(0, tier).Select(bar => $"""
            <path d="M{24 + (bar * 32)} 34L{32 + (bar * 32)} 10H{48 + (bar * 32)}L{40 + (bar * 32)} 34Z" fill="{Art.Hex(Palette.TierPlate(tier))}"/>
            """))}
        """);
}
