using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Something that one finger presses; where the finger is, it reads from the input itself.</summary>
public abstract class Touchable : Component
{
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
