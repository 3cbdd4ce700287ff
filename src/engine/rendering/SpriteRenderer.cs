using System.Numerics;

namespace VortaRun.Engine;

/// <summary>The way in which a partly shown sprite grows.</summary>
public enum SpriteFill
{
    Whole,
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,
}

/// <summary>Shows a sprite in the plane of its object.</summary>
public sealed class SpriteRenderer : Renderer, ITinted
{
    private static readonly Material Plain = new(Shader.Sprite, "Sprite");

    public SpriteRenderer()
    {
    }

    public SpriteRenderer(Sprite sprite) => Sprite = sprite;

    public Sprite? Sprite { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Width and height of the picture; that of the sprite until it is set. Borders keep their widths.</summary>
    public Vector2? Size { get; set; }

    public bool IsFlippedX { get; set; }

    public bool IsFlippedY { get; set; }

    public SpriteFill Fill { get; set; }

    /// <summary>The part shown, 0 to 1, when <see cref="Fill"/> names a side.</summary>
    public float FillAmount { get; set; } = 1;

    /// <summary>The size shown, before the object's scale.</summary>
    public Vector2 ShownSize => Size ?? Sprite?.Size ?? Vector2.Zero;

    /// <summary>The picture's rectangle in the object's own space.</summary>
    public Rect Area
    {
        get
        {
            var size = ShownSize;
            var corner = -(Sprite?.Pivot ?? new(0.5f, 0.5f)) * size;
            return new(corner.X, corner.Y, size.X, size.Y);
        }
    }

    public override Bounds LocalBounds => new(new(Area.X, Area.Y, 0), new(Area.Right, Area.Top, 0));

    protected override Material DefaultMaterial => Plain;

    public override void Draw(IPainter painter)
    {
        if (Sprite is null || Color.A <= 0)
        {
            return;
        }
        Span<FlatPoint> points = stackalloc FlatPoint[SpriteShape.MaxPoints];
        var count = SpriteShape.Build(this, Sprite, points);
        if (count > 0)
        {
            painter.DrawQuads(Sprite.Texture, points[..count], Color, ShownMaterial, Overrides);
        }
    }
}
