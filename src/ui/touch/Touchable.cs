using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Something that one finger presses; where the finger is, it reads from the input itself.</summary>
public abstract class Touchable : Component
{
    /// <summary>Whether something has come between the item and the finger on it; then the release is no answer.</summary>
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
