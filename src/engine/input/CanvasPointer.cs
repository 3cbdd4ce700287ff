/*
 * Turns touches and the free pointer into calls on the handlers of canvas elements. TryTake looks
 * for the topmost element under a new touch and stores the handlers found from there in a press.
 * Follow then updates that press by finger id and leads it through Drag to End, so it needs a
 * TryTake that returned true. Hover works apart from the presses, with one event and one
 * remembered handler. FindTarget serves all three paths and gathers targets and cameras afresh for
 * each search.
 */
using System.Numerics;

namespace VortaRun.Engine;

/// <summary>Finds the canvas element under each touch and tells the components on it, or nearest above it in the tree.</summary>
internal sealed class CanvasPointer : ITouchTaker
{
    /// <summary>A press that strays less than this part of the screen's height is no drag.</summary>
    private const float DragThreshold = 0.005f;

    /// <summary>
    /// Holds one entry for each taken touch, from its beginning until Follow sees it end.
    /// </summary>
    private readonly List<PointerEvent> presses = [];
    private readonly List<PointerTarget> targets = [];
    private readonly List<Camera> cameras = [];
    private readonly PointerEvent hover = new();
    private IPointerHoverHandler? hovered;

    public bool TryTake(Touch touch)
    {
        // Without an element the touch is left to others; an element without any handler still
        // takes it.
        if (FindTarget(touch.Position) is not { } target)
        {
            return false;
        }
        // The three handlers are looked up separately and may sit on different objects. They stay
        // fixed for the whole press, wherever the finger moves.
        var press = new PointerEvent
        {
            FingerId = touch.FingerId,
            Position = touch.Position,
            PressPosition = touch.Position,
            Pressed = target.Object.GetComponentInParent<IPointerPressHandler>(),
            Clicked = target.Object.GetComponentInParent<IPointerClickHandler>(),
            Dragged = target.Object.GetComponentInParent<IDragHandler>(),
        };
        presses.Add(press);
        Tell(press.Pressed, press, static (handler, pointer) => handler.OnPointerDown(pointer));
        return true;
    }

    public void Follow(Touch touch)
    {
        var press = presses.Find(item => item.FingerId == touch.FingerId)!;
        (press.Position, press.Movement) = (touch.Position, touch.Movement);
        if (touch.Movement != Vector2.Zero)
        {
            Drag(press);
        }
        if (touch.IsOver)
        {
            // Removed before the handlers are told, so the press is no longer listed while they
            // run.
            presses.Remove(press);
            End(press, isCancelled: touch.Phase == TouchPhase.Cancelled);
        }
    }

    /// <summary>Notices what the free pointer has come to or left.</summary>
    public void Hover(Vector2 position)
    {
        var found = FindTarget(position)?.Object.GetComponentInParent<IPointerHoverHandler>();
        (hover.Movement, hover.Position) = (position - hover.Position, position);
        // Moving between two elements under the same hover handler tells it nothing.
        if (found == hovered)
        {
            return;
        }
        // The new handler is stored before either call, and the old one hears of the exit before
        // the new one hears of the entry.
        var left = hovered;
        hovered = found;
        Tell(left, hover, static (handler, pointer) => handler.OnPointerExit(pointer));
        Tell(found, hover, static (handler, pointer) => handler.OnPointerEnter(pointer));
    }

    private static void Drag(PointerEvent press)
    {
        if (!press.IsDragging)
        {
            // Measures the straight distance from the press point, not the path travelled: on a
            // screen 1000 high, a drag begins at 5. Once it has begun, the threshold no longer
            // counts.
            if (Vector2.Distance(press.Position, press.PressPosition) < DragThreshold * Screen.Height)
            {
                return;
            }
            // Without a drag handler this stays false, so a finger that strayed can still click on
            // release.
            press.IsDragging = press.Dragged != null;
            Tell(press.Dragged, press, static (handler, pointer) => handler.OnBeginDrag(pointer));
        }
        Tell(press.Dragged, press, static (handler, pointer) => handler.OnDrag(pointer));
    }

    /// <summary>
    /// The release is told even for a cancelled touch. A click needs no drag, no cancel, and a
    /// release over an element that leads to the same click handler, so pressing a button's label
    /// and releasing on its icon counts.
    /// </summary>
    private void End(PointerEvent press, bool isCancelled)
    {
        Tell(press.Pressed, press, static (handler, pointer) => handler.OnPointerUp(pointer));
        if (press.IsDragging)
        {
            Tell(press.Dragged, press, static (handler, pointer) => handler.OnEndDrag(pointer));
        }
        else if (!isCancelled && FindTarget(press.Position)?.Object.GetComponentInParent<IPointerClickHandler>() == press.Clicked)
        {
            Tell(press.Clicked, press, static (handler, pointer) => handler.OnPointerClick(pointer));
        }
    }

    private static void Tell<T>(T? handler, PointerEvent pointer, Action<T, PointerEvent> call) where T : class
    {
        // Passes over a missing handler, and one whose component has died since the press began.
        if (handler is not Component component || !component.IsAlive())
        {
            return;
        }
        try
        {
            call(handler, pointer);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, $"{component.Object.Path}: {component.GetType().Name}, pointer");
        }
    }

    /// <summary>Finds the element drawn last at a point of the screen.</summary>
    private PointerTarget? FindTarget(Vector2 point)
    {
        if (!PointerTarget.AreThereAny)
        {
            return null;
        }
        targets.Clear();
        SceneWalk.Collect(targets);
        cameras.Clear();
        SceneWalk.Collect(cameras);
        PointerTarget? top = null;
        // Places compare by camera depth first, then sorting layer, then order: depth 1 with layer
        // 0 beats depth 0 with layer 5. The lowest possible depth lets the first hit win.
        var topPlace = (float.NegativeInfinity, 0, 0);
        foreach (var target in targets)
        {
            if (FindCamera(target.Object.Layer) is not { } camera || !target.IsHitBy(camera.ScreenToRay(point)))
            {
                continue;
            }
            var canvas = target.Object.GetComponentInParent<Canvas>();
            var place = (camera.Depth, canvas?.SortingLayer ?? 0, canvas?.SortingOrder ?? 0);
            // On equal places the target collected later wins.
            if (place.CompareTo(topPlace) >= 0)
            {
                (top, topPlace) = (target, place);
            }
        }
        return top;
    }

    /// <summary>Finds the camera that draws a layer above all others.</summary>
    private Camera? FindCamera(int layer)
    {
        Camera? found = null;
        foreach (var camera in cameras)
        {
            // A camera with a Target of its own is passed over. The layer's bit must be in both
            // masks; layer 5 tests the bit 32.
            var isSeen = camera.Target == null && (camera.LayerMask & camera.EventMask & (1 << layer)) != 0;
            if (isSeen && (found == null || camera.Depth >= found.Depth))
            {
                found = camera;
            }
        }
        return found;
    }
}
