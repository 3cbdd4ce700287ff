using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>Makes a part act on a click also where the menu takes no touches, as while the game is loading.</summary>
public sealed class CanvasButton(Action action) : Component, IPointerPressHandler, IPointerClickHandler
{
    private readonly PointerTarget target = new();

    public void OnPointerDown(PointerEvent pointer) => GetComponent<Pressable>()?.ShowPressed(true);

    public void OnPointerUp(PointerEvent pointer) => GetComponent<Pressable>()?.ShowPressed(false);

    public void OnPointerClick(PointerEvent pointer) => action();

    protected override void OnCreated() => Object.AddComponent(target);

    // The layout may give the part another size at any time.
    protected override void OnFrame()
    {
        var size = GetComponent<Element>()!.Size;
        target.Area = new Rect(-size.X / 2, -size.Y / 2, size.X, size.Y);
    }
}
