using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A sprite as part of a layout; it keeps its proportions inside the size that is given.</summary>
public sealed class Picture : Element, ITinted
{
    public SpriteRenderer Renderer { get; } = new();

    public Sprite? Sprite
    {
        get => Renderer.Sprite;
        set
        {
            Renderer.Sprite = value;
            Invalidate();
        }
    }

    /// <summary>Fills the whole size and lets the rest stand over, as a backdrop does.</summary>
    public bool IsCovering { get; set; }

    public Color Color
    {
        get => Renderer.Color;
        set => Renderer.Color = value;
    }

    protected override void OnCreated() => Object.AddComponent(Renderer);

    protected override Vector2 MeasureContent(Vector2 room) => Sprite?.Size ?? Vector2.Zero;

    protected override void PlaceContent(Vector2 size, Vector2 middle)
    {
        if (Sprite is { } sprite && sprite.Size is { X: > 0, Y: > 0 } own)
        {
            var (wide, high) = (size.X / own.X, size.Y / own.Y);
            Renderer.Size = own * (IsCovering ? MathF.Max(wide, high) : MathF.Min(wide, high));
        }
    }
}
