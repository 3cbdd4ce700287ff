using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.Career;

/// <summary>The town below a tier's places; it is drawn when the map first comes near it.</summary>
public sealed class MapTown : Component
{
    /// <summary>As wide as the widest screen, so that one tier's town begins where the other ends.</summary>
    public static readonly Vector2 Size = new(1840, 768);

    public required int Tier { get; init; }

    public static Sprite GetPicture(int tier) =>
        Art.Drawing($"town {tier}", Size.X, Size.Y, () => new TownSketch(tier, Size.X, Size.Y).Draw());

    protected override void OnFrame()
    {
        if (MathF.Abs(Transform.Position.X) < Size.X)
        {
            Enabled = false;
            Object.AddComponent(new SpriteRenderer(GetPicture(Tier)));
        }
    }
}
