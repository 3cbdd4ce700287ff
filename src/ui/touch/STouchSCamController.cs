using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Hands the one touch of the menus to the object under it.</summary>
public sealed class STouchSCamController : TouchDispatcher
{
    private Touchable? touchedObject;
    private int openedBefore;

    /// <summary>Whether something holds the current touch.</summary>
    public bool isTouched => touchedObject.IsAlive();

    /// <summary>Lets touches in or keeps them out; what is held then is let go.</summary>
    public void Toggle(bool enable)
    {
        Object.SetActive(enable);
        if (!enable)
        {
            Release();
        }
    }

    protected override void OnCreated() => Input.IsMultiTouch = false;

    protected override void OnFrame()
    {
        if (Input.Touches.Length == 0)
        {
            return;
        }
        var touch = Input.Touches[0];
        if (touch.Phase == TouchPhase.Began)
        {
            Press(touch);
        }
        else if (touch.IsOver)
        {
            Release();
        }
        else if (touch.Phase == TouchPhase.Moved && touchedObject.IsAlive())
        {
            touchedObject.OnTouchDrag();
        }
    }

    private void Press(Touch touch)
    {
        if (TryHit<Touchable>(touch, out var receiver))
        {
            (touchedObject, openedBefore) = (receiver, Backdrop.OpenedCount);
            receiver?.OnTouchDown();
        }
    }

    private void Release()
    {
        var released = touchedObject;
        touchedObject = null;
        if (released.IsAlive())
        {
            released.IsCovered = !released.Object.IsActiveInHierarchy || openedBefore != Backdrop.OpenedCount;
            released.OnTouchUp();
        }
    }
}
