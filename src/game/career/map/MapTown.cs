using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.Career;

/// <summary>The town below a tier's places. It is drawn aside when the map first comes near it, and seen once it is done.</summary>
public sealed class MapTown : Component
{
    /// <summary>As wide as the widest screen, so that one tier's town begins where the other ends.</summary>
    public static readonly Vector2 Size = new(1840, 768);

    private Sprite? picture;
    private Task? drawing;

    public required int Tier { get; init; }

    public static Sprite GetPicture(int tier) =>
        Art.Drawing($"town {tier}", Size.X, Size.Y, () => new TownSketch(tier, Size.X, Size.Y).Draw());

    /// <summary>The first town, standing back behind a screen full of things.</summary>
    public static Pile BuildBackdrop(float shade)
    {
        var town = Ui.Space(Size.X, Size.Y);
        town.Object.AddComponent(new MapTown { Tier = 1 });
        return Ui.Over(town, Shade.Everywhere(shade)).Sized(Length.Fill, Length.Fill);
    }

    protected override void OnFrame()
    {
        if (drawing == null && MathF.Abs(Transform.Position.X) < 1.5f * Size.X)
        {
            picture = GetPicture(Tier);
            var scale = Screen.Height / (2 * ScreenLayout.HalfHeight);
            drawing = picture.Texture.DrawAhead(scale);
        }
        if (drawing is { IsCompleted: true })
        {
            Enabled = false;
            Object.AddComponent(new SpriteRenderer(picture!));
        }
    }

    /// <summary>The towns next to the one that was looked at may never have been seen.</summary>
    protected override void OnDestroyed() => picture?.Texture.ForgetAhead();
}
