using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Something that one finger presses; where the finger is, it reads from the input itself.</summary>
public abstract class Touchable : Component
{
    /// <summary>Whether something has opened while a finger was on the item, or the item has gone; then the release asks for nothing.</summary>
    public bool IsCovered { get; internal set; }

    public virtual void OnTouchDown()
    {
    }

    public virtual void OnTouchDrag()
    {
    }

    public virtual void OnTouchUp()
    {
    }
}
