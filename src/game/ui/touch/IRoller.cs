using System.Numerics;

namespace VortaRun.Game.UI;

/// <summary>A list that follows the finger, also when the finger is on a button that lies on it. Points are pixels.</summary>
public interface IRoller
{
    void Pressed(Vector2 touchPoint);

    void Dragged(Vector2 touchPoint);

    void Released();
}
