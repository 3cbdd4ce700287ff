/*
 * Checks how presses, clicks and drags are shared out between canvas elements and the scene behind
 * them. Each test places elements with AddElement, moves a simulated pointer with Press, Release
 * and Click, and compares the fixture's Notes with the handler calls it expects, in order.
 * Listener writes into that same list, so tests clear it to drop the notes of their setup. A press
 * that no element takes shows up in Input.Touches instead.
 */
using System.Numerics;

namespace VortaRun.Engine.Tests;

public sealed class CanvasPointerTests : EngineFixture
{
    private static readonly Vector2 Middle = new(Screen.Width / 2, Screen.Height / 2);

    private readonly Transform canvas;

    /// <summary>
    /// With a half height of half the screen, one world unit covers one pixel and the screen's
    /// centre falls on the world origin, where the elements lie. Middle therefore hits them.
    /// </summary>
    public CanvasPointerTests()
    {
        canvas = new SceneObject("canvas").Transform;
        var camera = new SceneObject("camera").AddComponent(new Camera { IsOrthographic = true, HalfHeight = Screen.Height / 2f });
        camera.Transform.Position = new Vector3(0, 0, -100);
    }

    [Fact]
    public void The_element_on_top_takes_the_press_from_those_below_and_from_the_scene()
    {
        AddElement("below", canvas);
        var top = AddElement("top", canvas);

        Click(Middle);
        Assert.Equal(["top enter", "top down", "top up", "top click"], Notes);
        Assert.Empty(Input.Touches.ToArray());

        Notes.Clear();
        // Once top stops taking input, the pointer counts as having left it without moving, and
        // the sibling underneath receives the whole click.
        top.IsInteractable = false;
        Click(Middle);
        Assert.Equal(["top exit", "below enter", "below down", "below up", "below click"], Notes);

        // The group switches off both elements at once, so the press falls through and arrives as
        // a touch.
        canvas.Object.AddComponent<CanvasGroup>().IsInteractable = false;
        Press(Middle);
        Assert.Single(Input.Touches.ToArray());
    }

    [Fact]
    public void A_cover_without_handlers_swallows_the_press()
    {
        AddElement("button", canvas);
        // The cover has a target but no Listener, and still neither the button nor the scene hears
        // of the press.
        new SceneObject("cover", canvas).AddComponent(new PointerTarget { Area = new Rect(-50, -50, 100, 100) });

        Click(Middle);

        Assert.Empty(Notes);
        Assert.Empty(Input.Touches.ToArray());
    }

    [Fact]
    public void A_drag_can_be_handed_over_and_is_no_click()
    {
        // The list has no PointerTarget and hangs outside the canvas, so only the handover can
        // bring it drag events.
        var list = new SceneObject("list").AddComponent(new Listener(Notes, "list"));
        var card = AddElement("card", canvas).GetComponent<Listener>()!;
        card.Dragged = pointer => pointer.HandDragTo(list.Object);
        Press(Middle);
        Notes.Clear();

        // Two units stay below the drag threshold, twenty go beyond it. After the handover the
        // list gets the drag and its end, while the card, which was pressed, still gets the
        // release.
        Press(Middle + new Vector2(0, 2));
        Assert.Empty(Notes);
        Press(Middle + new Vector2(0, 20));
        Press(Middle + new Vector2(0, 30));
        Release(Middle + new Vector2(0, 30));

        Assert.Equal(["card begin", "card drag", "list begin", "list drag", "card up", "list end"], Notes);
    }

    [Fact]
    public void The_release_goes_to_who_was_pressed_wherever_the_pointer_is()
    {
        AddElement("button", canvas);
        Press(Middle);
        Notes.Clear();

        // The element reaches 50 units from the centre, so 300 lies outside. This one frame
        // carries both the move and the release: exit and drag come first, then up and end,
        // without a click.
        Release(Middle + new Vector2(300, 0));

        Assert.Equal(["button exit", "button begin", "button drag", "button up", "button end"], Notes);
    }

    private static void Press(Vector2 position)
    {
        Input.Feed(new() { Pointer = position, IsPointerDown = true });
        Frames(1);
    }

    private static void Release(Vector2 position)
    {
        Input.Feed(new() { Pointer = position });
        Frames(1);
    }

    private static void Click(Vector2 position)
    {
        Press(position);
        Release(position);
    }

    /// <summary>
    /// Elements share one square around the origin, so they overlap fully and the one added last
    /// lies on top.
    /// </summary>
    private PointerTarget AddElement(string name, Transform parent)
    {
        var item = new SceneObject(name, parent);
        item.AddComponent(new Listener(Notes, name));
        return item.AddComponent(new PointerTarget { Area = new Rect(-50, -50, 100, 100) });
    }

    private sealed class Listener(List<string> notes, string name)
        : Component, IPointerHoverHandler, IPointerPressHandler, IPointerClickHandler, IDragHandler
    {
        public Action<PointerEvent>? Dragged { get; set; }

        public void OnPointerEnter(PointerEvent pointer) => notes.Add($"{name} enter");

        public void OnPointerExit(PointerEvent pointer) => notes.Add($"{name} exit");

        public void OnPointerDown(PointerEvent pointer) => notes.Add($"{name} down");

        public void OnPointerUp(PointerEvent pointer) => notes.Add($"{name} up");

        public void OnPointerClick(PointerEvent pointer) => notes.Add($"{name} click");

        public void OnBeginDrag(PointerEvent pointer) => notes.Add($"{name} begin");

        public void OnDrag(PointerEvent pointer)
        {
            notes.Add($"{name} drag");
            // Runs after the note, so a handover made here cannot put the list's notes before the
            // card's own.
            Dragged?.Invoke(pointer);
        }

        public void OnEndDrag(PointerEvent pointer) => notes.Add($"{name} end");
    }
}
