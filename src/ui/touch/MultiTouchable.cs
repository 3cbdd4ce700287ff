using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Something that a finger holds while other fingers hold other things; positions are pixels of the screen.</summary>
public abstract class MultiTouchable : Component
{
    public virtual void OnTouchDown(Vector2 position)
    {
    }

    public virtual void OnTouchDrag(Vector2 position)
    {
    }

    public virtual void OnTouchUp(Vector2 position)
    {
    }

    /// <summary>The touch ends although the finger is still down.</summary>
    public virtual void OnForceTouchUp()
    {
        Log.Info($"ForceTouchUp: {Object.Name}");
        OnTouchUp(Vector2.Zero);
    }
}
