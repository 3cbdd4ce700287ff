using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.UI;

/// <summary>
/// Lets the arrow keys and Tab choose among all buttons that could be pressed. The chosen one has a ring of light around it until
/// the mouse moves, so whoever plays with the mouse never sees it.
/// </summary>
public sealed class KeyFocus : Component
{
    /// <summary>In pixels: a hand that leaves the mouse may shake it.</summary>
    private const float LeastMove = 4;

    private static readonly Key[] Keys = [Key.Up, Key.Down, Key.Left, Key.Right, Key.Tab];

    private static readonly PerRun<KeyFocus?> Live = new(() => null);

    private FocusRing? ring;
    private Vector2 pointer;

    public override int Order => -240;

    private static bool AreArrowsFree => MenuInput.Enabled && SceneObject.FindFirst<IArrowKeyTaker>() == null;

    private static SceneObject? Chosen => Live.Value?.ring is { } ring && ring.IsAlive() ? ring.Button.Object : null;

    public static void Init() => Live.Value = new SceneObject("key focus", PersistentAnchor.Get()).AddComponent<KeyFocus>();

    /// <summary>Enter presses the main button again, for a window whose last choice nobody remembers.</summary>
    public static void Forget() => Live.Value?.Choose(null);

    /// <summary>Whether the keys have led to an object.</summary>
    public static bool IsAt(SceneObject item) => Chosen == item;

    /// <summary>Whether the keys have led to a button that belongs to another object.</summary>
    public static bool HasLeft(SceneObject item) => Chosen is { } chosen && chosen != item;

    /// <summary>The chosen button, if it is still among those that can be pressed.</summary>
    internal static ButtonSpot? FindChosen(ButtonSpot[] open) =>
        Live.Value?.ring is { } ring && Array.Find(open, spot => spot.Button == ring.Button) is { Button: not null } spot ? spot : null;

    /// <summary>The button to which a key leads; none at the edge of the screen.</summary>
    internal static ButtonSpot? FindNext(Key key, ButtonSpot[] open)
    {
        if (!AreArrowsFree)
        {
            return null;
        }
        var spots = Array.FindAll(open, static spot =>
            spot.Button.GetComponent<SideKey>() == null && spot.Button.GetComponent<Pressable>() is not { Press: PressKind.Pays });
        if (FindChosen(open) is { } chosen)
        {
            return FindFrom(chosen, key, spots);
        }
        if (SideKey.Find(key, open) != null)
        {
            // Side arrows are pressed without any choice, unless a window lies over them.
            return null;
        }
        // Enter would press the main button, so that is where the way begins.
        return MainButtonKey.Find(open) is { } main ? FindFrom(main, key, spots) ?? main : spots.Cast<ButtonSpot?>().FirstOrDefault();
    }

    protected override void OnFrame()
    {
        if (!ring.IsAlive())
        {
            // It would keep the whole scene that it was in from being freed.
            ring = null;
        }
        if (Vector2.Distance(Input.Pointer, pointer) >= LeastMove)
        {
            pointer = Input.Pointer;
            Choose(null);
        }
        foreach (var key in Keys)
        {
            if (Input.WasPressed(key))
            {
                Follow(key, ButtonSpot.FindAll());
            }
        }
    }

    private void Follow(Key key, ButtonSpot[] open)
    {
        if (FindNext(key, open) is { } next)
        {
            Choose(next.Button);
            HastyPresses.Forget();
            next.Button.Object.GetComponentInParent<ScrollFrame>()?.Reveal(next.Button);
        }
        else if (key != Key.Tab && AreArrowsFree && SideKey.Find(key, open) == null)
        {
            ScrollFrame.TurnAny(WayOf(key));
        }
    }

    private static Vector2 WayOf(Key key) => key switch
    {
        Key.Up => Vector2.UnitY,
        Key.Down => -Vector2.UnitY,
        Key.Left => -Vector2.UnitX,
        _ => Vector2.UnitX,
    };

    private static ButtonSpot? FindFrom(ButtonSpot current, Key key, ButtonSpot[] spots) =>
        key == Key.Tab ? FindAfter(current, spots) : FindBeside(current.Area, spots, WayOf(key));

    private static ButtonSpot FindAfter(ButtonSpot current, ButtonSpot[] spots)
    {
        var step = Input.IsHeld(Key.LeftShift) || Input.IsHeld(Key.RightShift) ? spots.Length - 1 : 1;
        return spots[(Array.IndexOf(spots, current) + step) % spots.Length];
    }

    /// <summary>The nearest button beyond an edge, where what lies straight ahead is nearer than what lies aside.</summary>
    private static ButtonSpot? FindBeside(Rect from, ButtonSpot[] spots, Vector2 way)
    {
        ButtonSpot? best = null;
        var least = float.PositiveInfinity;
        foreach (var spot in spots)
        {
            var offset = spot.Area.Center - from.Center;
            var ahead = Vector2.Dot(offset, way);
            var aside = (offset - (ahead * way)).Length();
            var overlap = Vector2.Dot((from.Size + spot.Area.Size) / 2, Vector2.One - Vector2.Abs(way));
            var distance = ahead + (2 * MathF.Max(0, aside - overlap)) + (aside / 10);
            if (ahead > Vector2.Dot(from.Size / 2, Vector2.Abs(way)) && distance < least)
            {
                (best, least) = (spot, distance);
            }
        }
        return best;
    }

    private void Choose(Component? button)
    {
        ring?.Object.Destroy();
        ring = button == null ? null : FocusRing.Put(button);
    }
}
