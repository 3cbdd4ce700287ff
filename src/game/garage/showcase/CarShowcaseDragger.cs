using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The area of a screen in which the finger turns the car on the stage.</summary>
public sealed class CarShowcaseDragger : Touchable
{
    public required CarShowcase carShowcase;

    private Vector2 lastTouchPos;

    /// <summary>Swipes count the same on windows of any size.</summary>
    private static Vector2 Scale => new(1024f / Screen.Width, 768f / Screen.Height);

    public override void OnTouchDown()
    {
        lastTouchPos = Input.Pointer;
        carShowcase.Pressed();
    }

    public override void OnTouchDrag()
    {
        var way = (Input.Pointer - lastTouchPos) * Scale;
        carShowcase.Dragged(way.X, way.Y);
        lastTouchPos = Input.Pointer;
    }

    public override void OnTouchUp() => carShowcase.Released();
}
