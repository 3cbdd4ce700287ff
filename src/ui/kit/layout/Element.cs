using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A rectangle of a screen around its object's position: it says how large it wants to be and places what is in it.</summary>
public abstract class Element : Component
{
    private Length width = Length.Hug;
    private Length height = Length.Hug;
    private Insets padding;
    private Vector2 slide;
    private ScreenLayout? layout;
    private (int Pass, Vector2 Room, Vector2 Size) measured;

    public Length Width
    {
        get => width;
        set => Change(ref width, value);
    }

    public Length Height
    {
        get => height;
        set => Change(ref height, value);
    }

    public Insets Padding
    {
        get => padding;
        set => Change(ref padding, value);
    }

    /// <summary>Where the box hangs when its parent lays boxes over each other.</summary>
    public Vector2 Anchor { get; set; } = UI.Anchor.Center;

    /// <summary>The way from the anchor into the parent, right and up.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>How far the box is away from its place at this moment, as while it slides in.</summary>
    public Vector2 Slide
    {
        get => slide;
        set
        {
            Transform.LocalPosition += new Vector3(value - slide, 0);
            slide = value;
        }
    }

    /// <summary>The size that the last layout gave.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>The wanted size when so much room is there.</summary>
    public Vector2 Measure(Vector2 room)
    {
        // Parents ask several times in one pass, and each time their own parts would be asked again.
        if (measured.Pass != ScreenLayout.Pass || measured.Room != room)
        {
            measured = (ScreenLayout.Pass, room, FindSize(room));
        }
        return measured.Size;
    }

    /// <summary>Takes a size and places what is in the box.</summary>
    public void Place(Vector2 size)
    {
        Size = size;
        PlaceContent(size - padding.Sum, padding.Shift);
    }

    /// <summary>Asks for a new layout before the next picture.</summary>
    public void Invalidate()
    {
        if (!HasObject)
        {
            return;
        }
        if (!layout.IsAlive())
        {
            layout = Object.GetComponentInParent<ScreenLayout>();
        }
        layout?.Invalidate();
    }

    protected abstract Vector2 MeasureContent(Vector2 room);

    /// <param name="size">The room inside the padding.</param>
    /// <param name="middle">The middle of that room, from the middle of the box.</param>
    protected abstract void PlaceContent(Vector2 size, Vector2 middle);

    protected override void OnEnabled() => Invalidate();

    protected override void OnDisabled() => Invalidate();

    protected void Change<T>(ref T field, T value)
    {
        if (!EqualityComparer<T>.Default.Equals(field, value))
        {
            field = value;
            Invalidate();
        }
    }

    private Vector2 FindSize(Vector2 room)
    {
        var inner = new Vector2(width.Resolve(room.X, room.X), height.Resolve(room.Y, room.Y)) - padding.Sum;
        var content = MeasureContent(inner) + padding.Sum;
        return new Vector2(width.Resolve(content.X, room.X), height.Resolve(content.Y, room.Y));
    }
}
