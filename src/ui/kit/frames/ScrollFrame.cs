using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The window of a list that is longer than its room: it cuts the rest away and lets the finger or the wheel move it.</summary>
public sealed class ScrollFrame : Element
{
    /// <summary>Units for each frame that a notch of the wheel adds to the list's speed.</summary>
    private const float WheelSpeed = 14;

    private readonly ClipArea clip = new();
    private readonly BoxCollider cover = new();
    private ScrollbarSizeOverrider? bar;
    private Vector2 room;

    public required Element Content { get; init; }

    /// <summary>Moves what carries the content.</summary>
    public required Roller Roller { get; init; }

    private bool IsSideways => Roller is HorizontalRoller;

    /// <summary>Moves the list that lies in front, if it reaches beyond its room in this direction.</summary>
    internal static void TurnAny(Vector2 way) =>
        SceneObject.FindAll<ScrollFrame>().FirstOrDefault(frame => frame.Reaches(way) && frame.IsInFrontAt(frame.MiddleOn))?.Turn(way);

    /// <summary>Shows the list from its beginning.</summary>
    public void ScrollToStart()
    {
        if (IsSideways)
        {
            Roller.MoveToEnd();
        }
        else
        {
            Roller.MoveToStart();
        }
    }

    /// <summary>Brings what lies on the list to the middle with its neighbours; a page has all of them in view.</summary>
    internal void Reveal(Component part)
    {
        if (Roller is not PagedHorizontalRoller)
        {
            ScrollTo(part);
        }
    }

    /// <summary>Brings a part of the list to the middle, as far as the list reaches.</summary>
    public void ScrollTo(Component part)
    {
        Object.GetComponentInParent<ScreenLayout>()?.Refresh();
        var way = Transform.ToLocal(part.Transform.Position);
        Roller.currentCoord -= IsSideways ? way.X : way.Y;
        Roller.Limit();
    }

    protected override void OnCreated()
    {
        Object.AddComponent(clip);
        Object.AddComponent(cover);
        Object.AddComponent(new MenuRollerControl { roller = Roller });
        if (!IsSideways)
        {
            bar = new SceneObject("bar", Transform).AddComponent<ScrollbarSizeOverrider>();
        }
    }

    protected override Vector2 MeasureContent(Vector2 room) => Content.Measure(room);

    protected override void PlaceContent(Vector2 size, Vector2 middle)
    {
        clip.Area = new Rect(-size.X / 2, -size.Y / 2, size.X + (bar == null ? 0 : ScrollbarSizeOverrider.Room), size.Y);
        // Buttons of the list lie nearer, so they are pressed first.
        (cover.Center, cover.Size) = (new Vector3(0, 0, 1), new Vector3(size, 1));
        var own = Content.Measure(size);
        var hidden = Vector2.Max(Vector2.Zero, own - size);
        Content.Transform.LocalPosition = IsSideways
            ? new Vector3((own.X - size.X) / 2, 0, 0)
            : new Vector3(0, (size.Y - own.Y) / 2, 0);
        Content.Place(own);
        (Roller.start, Roller.end) = IsSideways ? (-hidden.X, 0f) : (0f, hidden.Y);
        Roller.camScale = ScreenLayout.HalfHeight * (IsSideways ? Screen.Aspect : 1);
        Roller.Limit();
        room = size;
        bar?.Object.SetActive(hidden.Y > 1);
        foreach (var button in Content.Object.GetComponentsInChildren<MenuButton>(includeInactive: true))
        {
            button.roller = Roller;
        }
    }

    protected override void OnFrame()
    {
        bar?.ScrollViewPosChanged(room, Roller.GetCurrentProgress());
        if (Input.Wheel != 0 && MenuInput.Enabled && IsInFrontAt(static _ => Input.Pointer))
        {
            Turn(Input.Wheel * new Vector2(-1, 1));
        }
    }

    private Vector2 MiddleOn(Camera camera)
    {
        var place = camera.WorldToScreen(Transform.Position);
        return new Vector2(place.X, place.Y);
    }

    private void Turn(Vector2 way) => Roller.Push(-WheelSpeed * Along(way));

    private float Along(Vector2 way) => IsSideways ? way.X : way.Y;

    private bool Reaches(Vector2 way) => Along(way) != 0 && Roller.start != Roller.end;

    /// <summary>Whether nothing of another screen lies between the player and the list at a place in pixels.</summary>
    private bool IsInFrontAt(Func<Camera, Vector2> place) =>
        Camera.Main is { } camera
        && PhysicsWorld.RayCast(camera.ScreenToRay(place(camera)), camera.Far, Layers.All, out var hit)
        && hit.Object.GetComponentInParent<ScrollFrame>() == this;
}
