/*
 * Builds the shift, throttle and nitro controls, each as a fixed space with its pictures and words
 * stacked under one transform. The component that runs a control is added to the same object as
 * its touch area and, for shift and nitro, is handed the renderers it has to change. Each method
 * returns the element to be placed together with the parts that the race needs to reach later.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.Game.HudParts;

namespace VortaRun.Game;

/// <summary>Builds what lies under the driver's thumbs.</summary>
public static class ThumbButtons
{
    /// <summary>
    /// Both are offsets from the centre of a button. Its half height is 100, so the word at 47 lies
    /// on the face, while the middle of the key sign at 116 lies 16 beyond the edge.
    /// </summary>
    private const float WordPlace = -47;
    private const float KeyPlace = -116;

    private static readonly TextStyle ButtonWord = TextStyles.Won.Sized(26).In(Palette.Ink).Centered();

    /// <summary>The button, and the sign of its key.</summary>
    public static (Element Place, ShiftButton Button, SceneObject Key) CreateShift()
    {
        var place = Ui.Space(200, 200).Named("shift");
        var glow = Picture(HudArt.ShiftGlows[0], default, new Vector2(320)).Under(place.Transform);
        var face = Picture(HudArt.ShiftReleased[0]).Under(place.Transform);
        var label = Text(ButtonWord, "race_button_shift").Under(place.Transform, 0, WordPlace);
        // The button gets the very renderers made above and swaps their sprites; the pictures
        // chosen there are the plain ones of state 0, with which it starts.
        var button = place.Object.AddComponent(new ShiftButton
        {
            underlay = face,
            glowUnderlay = glow,
            label = label,
            pressedSprites = HudArt.ShiftPressed,
            releasedSprites = HudArt.ShiftReleased,
            glowSprites = HudArt.ShiftGlows,
        });
        AddTouchArea(place, HudArt.ButtonRadius);
        var key = KeyCap(LocalizationManager.GetText("race_key_shift")).At(Anchor.Center, 0, KeyPlace);
        // The sign moves with the button but is also returned as an object, so that it can be
        // handled apart from it.
        place.Add(key);
        return (place, button, key.Object);
    }

    /// <summary>Lies over the shift button until the race begins.</summary>
    public static (Element Place, RaceUIBoolButton Button) CreateThrottle()
    {
        var place = Ui.Space(200, 200).Named("throttle");
        Picture(HudArt.Throttle).Under(place.Transform);
        Text(ButtonWord, "race_button_throttle").Under(place.Transform, 0, WordPlace);
        AddTouchArea(place, HudArt.ButtonRadius);
        // Smaller depths are nearer to the viewer, so -10 brings the throttle in front of a shift
        // button in the same spot.
        place.Transform.LocalPosition = new Vector3(0, 0, -10);
        // Letters lie elsewhere on other keyboards.
        place.Add(KeyCap(Ui.Icon("up", 18)).At(Anchor.Center, 0, KeyPlace));
        return (place, place.Object.AddComponent(new RaceUIBoolButton()));
    }

    public static (Element Place, NitroButton Button, RaceNitro Gauge) CreateNitro()
    {
        var place = Ui.Space(180, 180).Named("nitro");
        var glow = Picture(Art.Glow(Palette.Shift(1)), default, new Vector2(320)).Under(place.Transform);
        var face = Picture(HudArt.NitroReleased).Under(place.Transform);
        var ring = CreateRing(HudArt.NitroRing, HudArt.NitroStart, HudArt.NitroEnd).Under(place.Transform);
        // Both colours start at 0, which leaves the first no length: the ring begins empty.
        ring.Set([new(0, Palette.Shift(1)), new(0, Color.Clear)]);
        // An empty pivot in the middle of the ring. Head and sparks sit at NitroRadius from it, so
        // turning the pivot alone carries both along the ring, and the sparks keep their angle to
        // it.
        var arrow = new SceneObject("head", place.Transform).Transform;
        var head = Picture(Art.Disc, default, new Vector2(14)).Under(arrow, HudArt.NitroRadius);
        var sparks = CreateSparks(Color.Hex("9AD4FF")).Under(arrow, HudArt.NitroRadius);
        sparks.Transform.LocalEulerAngles = new Vector3(0, 0, -90);
        sparks.Spread = 60;
        var seconds = Text(TextStyles.Head.Sized(22).In(Color.Hex("9AD4FF")).Centered()).Under(place.Transform, 0, -35);
        var button = place.Object.AddComponent(new NitroButton
        {
            underlay = face,
            pressedSprite = HudArt.NitroPressed,
            releasedSprite = HudArt.NitroReleased,
            inactiveSprite = HudArt.NitroInactive,
        });
        // The arrow gets the same two angles with which the ring was built; they must stay equal,
        // or the head would leave the end of the bar.
        var gauge = place.Object.AddComponent(new RaceNitro
        {
            arrow = arrow,
            arrowTrail = head,
            arrowMinAngle = HudArt.NitroStart,
            arrowMaxAngle = HudArt.NitroEnd,
            nitroBar = ring,
            nitroGlow = glow.Object,
            particles = sparks,
            secondsDisplay = seconds,
        });
        AddTouchArea(place, 84);
        return (place, button, gauge);
    }

    /// <summary>
    /// The area is a square around the circle, so its corners take touches as well. A radius of 84
    /// gives a side of 168, within the 180 of the nitro button.
    /// </summary>
    private static void AddTouchArea(Element place, float radius) =>
        place.Object.AddComponent(new BoxCollider { Size = new Vector3(2 * radius, 2 * radius, 1) });
}
