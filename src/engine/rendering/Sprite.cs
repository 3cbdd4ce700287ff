using System.Numerics;

namespace VortaRun.Engine;

/// <summary>The widths of a sprite's edge strips that keep their size when the sprite is stretched, in texture units.</summary>
public readonly record struct SpriteBorder(float Left, float Bottom, float Right, float Top)
{
    public SpriteBorder(float all)
        : this(all, all, all, all)
    {
    }
}

/// <summary>A part of a texture with its pivot and scale, ready to be shown by a <see cref="SpriteRenderer"/>.</summary>
public sealed class Sprite
{
    /// <param name="area">The part shown, counted from the texture's upper left corner.</param>
    /// <param name="pivot">The point that lies on the object's position: (0, 0) lower left, (1, 1) upper right.</param>
    public Sprite(Texture texture, Rect area, Vector2 pivot, float pixelsPerUnit = 1, SpriteBorder border = default)
    {
        Texture = texture;
        Area = area;
        Pivot = pivot;
        PixelsPerUnit = pixelsPerUnit;
        Border = border;
    }

    public Sprite(Texture texture, float pixelsPerUnit = 1, SpriteBorder border = default)
        : this(texture, new(0, 0, texture.Width, texture.Height), new(0.5f, 0.5f), pixelsPerUnit, border)
    {
    }

    public string Name { get; set; } = "";

    public Texture Texture { get; }

    public Rect Area { get; }

    public Vector2 Pivot { get; }

    public float PixelsPerUnit { get; }

    public SpriteBorder Border { get; }

    /// <summary>Size in units of the scene.</summary>
    public Vector2 Size => Area.Size / PixelsPerUnit;
}
