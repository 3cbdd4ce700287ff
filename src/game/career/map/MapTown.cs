using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The town below a tier's places and behind other screens. It is drawn aside when it comes near, and seen once it is done.</summary>
public sealed class MapTown : Component
{
    /// <summary>As wide as the widest screen, so that one tier's town begins where the other ends.</summary>
    public static readonly Vector2 Size = new(1840, 768);

    private const float FadeTime = 0.25f;

    private readonly SpriteRenderer shown = new();
    private Sprite? picture;
    private Task? drawing;
    private int tier;
    private bool isAwaited;

    public required int Tier
    {
        get => tier;
        set
        {
            if (value != tier)
            {
                (tier, drawing) = (value, null);
            }
        }
    }

    /// <summary>A town in the middle of a screen, behind everything else there.</summary>
    public static Element Build(out MapTown town, int tier = 1)
    {
        var place = Ui.Space(Size.X, Size.Y);
        town = place.Object.AddComponent(new MapTown { Tier = tier });
        return place;
    }

    /// <summary>A town that stands back behind a screen full of things.</summary>
    public static Pile BuildBackdrop(float shade, int tier = 1) =>
        Ui.Over(Build(out _, tier), Shade.Everywhere(shade)).Sized(Length.Fill, Length.Fill);

    protected override void OnCreated() => Object.AddComponent(shown);

    protected override void OnFrame()
    {
        if (drawing == null && MathF.Abs(Transform.Position.X) < 1.5f * Size.X)
        {
            picture = Art.Drawing($"town {Tier}", Size.X, Size.Y, () => new TownSketch(Tier, Size.X, Size.Y).Draw());
            drawing = picture.Texture.DrawAhead(Screen.Height / (2 * ScreenLayout.HalfHeight));
        }
        if (drawing is { IsCompleted: true } && shown.Sprite != picture)
        {
            shown.Sprite = picture;
            // Out of the dark: what lies behind is not to be seen through it.
            Tweens.Run(isAwaited ? 0 : 1, 1, FadeTime, light => shown.Color = new Color(light, light, light)).Unscaled().OwnedBy(this);
        }
        isAwaited = shown.Sprite == null;
    }

    /// <summary>Until it is seen again, the graphics card may have let go of it.</summary>
    protected override void OnDisabled() => (drawing, shown.Sprite, isAwaited) = (null, null, false);

    /// <summary>The towns next to the one that was looked at may never have been seen.</summary>
    protected override void OnDestroyed() => picture?.Texture.ForgetAhead();
}
