using System.Numerics;

namespace VortaRun.Engine;

/// <summary>One press of a pointer on a canvas, from its beginning to its end.</summary>
public sealed class PointerEvent
{
    /// <summary>In pixels, y up.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>The way since the last frame.</summary>
    public Vector2 Movement { get; internal set; }

    public Vector2 PressPosition { get; internal init; }

    public bool IsDragging { get; internal set; }

    public int FingerId { get; init; }

    internal IPointerPressHandler? Pressed { get; init; }

    internal IPointerClickHandler? Clicked { get; init; }

    internal IDragHandler? Dragged { get; set; }

    /// <summary>Gives the running drag to another object, such as the list in which the dragged thing lies; it also gets the end of the drag.</summary>
    public void HandDragTo(SceneObject receiver)
    {
        IsDragging = true;
        Dragged = receiver.GetComponent<IDragHandler>();
        Dragged?.OnBeginDrag(this);
    }
}
