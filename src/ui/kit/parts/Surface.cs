/*
 * Has its sprite made for the height that the layout gives, then sizes it to the whole element. It
 * asks for no room by its content, so new art needs no new layout.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A drawn background that takes whatever size the layout gives it.</summary>
public sealed class Surface : Element, ITinted
{
    private Func<float, Sprite>? art;

    public SpriteRenderer Renderer { get; } = new();

    /// <summary>Makes the picture for a height.</summary>
    public Func<float, Sprite>? Art
    {
        get => art;
        set
        {
            art = value;
            Show();
        }
    }

    public Color Color
    {
        get => Renderer.Color;
        set => Renderer.Color = value;
    }

    protected override void OnCreated() => Object.AddComponent(Renderer);

    protected override Vector2 MeasureContent(Vector2 room) => Vector2.Zero;

    protected override void PlaceContent(Vector2 size, Vector2 middle) => Show();

    private void Show()
    {
        // Art set while the height is below 1 waits for a later PlaceContent; null leaves the last
        // sprite standing.
        if (art != null && Size.Y >= 1)
        {
            Renderer.Sprite = art(Size.Y);
            Renderer.Size = Size;
        }
    }
}
