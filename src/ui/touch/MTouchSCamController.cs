using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Hands every touch of a race to the button under it; each finger holds its own.</summary>
public sealed class MTouchSCamController : TouchDispatcher
{
    private readonly Dictionary<int, MultiTouchable> touchedObjects = [];

    /// <summary>What need not be pressed anew: a finger that already rests there counts from the moment at which it can reach it.</summary>
    public MultiTouchable? pedal { get; set; }

    /// <summary>Lets touches in or keeps them out; what is held then is let go.</summary>
    public void Toggle(bool enable)
    {
        Object.SetActive(enable);
        if (!enable)
        {
            Clear();
        }
    }

    /// <summary>Lets go of everything that is held.</summary>
    public void Clear()
    {
        var held = touchedObjects.Values.ToArray();
        touchedObjects.Clear();
        foreach (var item in held)
        {
            if (item.IsAlive())
            {
                item.OnForceTouchUp();
            }
        }
    }

    protected override void OnCreated() => Input.IsMultiTouch = true;

    protected override void OnFrame()
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began)
            {
                Press(touch);
            }
            else if (touch.IsOver)
            {
                Release(touch);
            }
            else if (pedal != null && RestsOn(pedal, touch))
            {
                touchedObjects[touch.FingerId] = pedal;
                pedal.OnTouchDown(touch.Position);
            }
            else if (touch.Phase == TouchPhase.Moved)
            {
                Drag(touch);
            }
        }
    }

    private bool RestsOn(MultiTouchable item, Touch touch)
    {
        var holdsSomething = touchedObjects.TryGetValue(touch.FingerId, out var held) && held.IsAlive() && held.Object.IsActiveInHierarchy;
        return !holdsSomething
            && cam.IsAlive()
            && PhysicsWorld.RayCast(cam.ScreenToRay(touch.Position), distance, layerMask, out var hit)
            && hit.Object == item.Object;
    }

    private void Press(Touch touch)
    {
        if (MenuInput.IsHeldByAd || !TryHit<MultiTouchable>(touch, out var receiver) || receiver == null)
        {
            return;
        }
        if (touchedObjects.ContainsKey(touch.FingerId))
        {
            Log.Error($"Invalid state: Trying to use finger id {touch.FingerId} when it's still in use");
            Release(touch);
        }
        // Pressing may switch the dispatcher off, which lets go of this one too.
        touchedObjects[touch.FingerId] = receiver;
        receiver.OnTouchDown(touch.Position);
    }

    private void Drag(Touch touch)
    {
        if (touchedObjects.TryGetValue(touch.FingerId, out var held))
        {
            if (held.IsAlive())
            {
                held.OnTouchDrag(touch.Position);
            }
            else
            {
                touchedObjects.Remove(touch.FingerId);
            }
        }
    }

    private void Release(Touch touch)
    {
        if (touchedObjects.Remove(touch.FingerId, out var held) && held.IsAlive())
        {
            held.OnTouchUp(touch.Position);
        }
    }
}
