using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Hears the touches of a list's part; on its own it does nothing with them.</summary>
public class RollerButtonComponent : Component
{
    public Roller? roller;
    public bool isInputValid;

    public virtual void Pressed()
    {
    }

    public virtual void Dragged(Vector2 touchDelta)
    {
    }

    public virtual void Released()
    {
    }
}
