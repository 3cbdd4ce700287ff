using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Makes a part act on a click also where the menu takes no touches, as while the game is loading.</summary>
/// <param name="repeats">Whether the action runs again and again while the part is held.</param>
public sealed class CanvasButton(Action action, bool repeats = false) : Component, IPointerPressHandler, IPointerClickHandler
{
    private const double BeforeRepetition = 0.4;
    private const double BetweenRepetitions = 0.06;

    private readonly PointerTarget target = new();
    private double nextRepetition = double.PositiveInfinity;
    private bool actsOnClick;

    public void OnPointerDown(PointerEvent pointer)
    {
        actsOnClick = HastyPresses.TryAccept(this, pointer.FingerId, pointer.Position);
        if (!actsOnClick)
        {
            return;
        }
        GetComponent<Pressable>()?.ShowPressed(true);
        nextRepetition = repeats ? GameEngine.Time.UnscaledNow + BeforeRepetition : double.PositiveInfinity;
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        GetComponent<Pressable>()?.ShowPressed(false);
        nextRepetition = double.PositiveInfinity;
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (actsOnClick)
        {
            action();
        }
    }

    protected override void OnCreated() => Object.AddComponent(target);

    protected override void OnFrame()
    {
        // The layout may give the part another size at any time.
        var size = GetComponent<Element>()!.Size;
        target.Area = new Rect(-size.X / 2, -size.Y / 2, size.X, size.Y);
        if (GameEngine.Time.UnscaledNow >= nextRepetition)
        {
            nextRepetition += BetweenRepetitions;
            actsOnClick = false;
            action();
        }
    }
}
