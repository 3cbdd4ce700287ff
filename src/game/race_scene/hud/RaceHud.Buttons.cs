/*
 * Builds the shift button, the throttle, the nitro button with its gauge, and the two progress
 * lines. Each Create method assembles its pictures under one place and returns that element for
 * the layout, together with the components that drive it later. Both lines come from CreateLine
 * and differ in arrow, name and track. Touch reaches the buttons through box colliders added by
 * AddTouchArea.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.RaceScene;

// What lies under the thumbs, and the lines that tell who is ahead.
internal static partial class RaceHud
{
    private const float LineMargin = 262;
    private const float WordPlace = -47;
    private const float KeyPlace = -116;

    private static readonly TextStyle ButtonWord = TextStyles.Won.Sized(26).In(Palette.Ink).Centered();

    private static (Element, ShiftButton, SceneObject) CreateShiftButton()
    {
        var place = Ui.Space(200, 200).Named("shift");
        var glow = Picture(HudArt.ShiftGlows[0], default, new Vector2(320)).Under(place.Transform);
        var face = Picture(HudArt.ShiftReleased[0]).Under(place.Transform);
        var label = Text(ButtonWord, "race_button_shift").Under(place.Transform, 0, WordPlace);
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
        var key = KeyCap("Space").At(Anchor.Center, 0, KeyPlace);
        place.Add(key);
        return (place, button, key.Object);
    }

    /// <summary>Lies over the shift button until the race begins.</summary>
    private static (Element, RaceUIBoolButton) CreateThrottle()
    {
        var place = Ui.Space(200, 200).Named("throttle");
        Picture(HudArt.Throttle).Under(place.Transform);
        Text(ButtonWord, "race_button_throttle").Under(place.Transform, 0, WordPlace);
        AddTouchArea(place, HudArt.ButtonRadius);
        // Negative z is the side on which the HUD camera stands, so this place lies in front of a
        // shift button at z 0 and its collider is the first that a touch meets.
        place.Transform.LocalPosition = new Vector3(0, 0, -10);
        place.Add(KeyCap("W").At(Anchor.Center, 0, KeyPlace));
        return (place, place.Object.AddComponent(new RaceUIBoolButton()));
    }

    private static (Element, NitroButton, RaceNitro) CreateNitro()
    {
        var place = Ui.Space(180, 180).Named("nitro");
        var glow = Picture(Art.Glow(Palette.Shift(1)), default, new Vector2(320)).Under(place.Transform);
        var face = Picture(HudArt.NitroReleased).Under(place.Transform);
        var ring = CreateRing(HudArt.NitroRing, HudArt.NitroStart, HudArt.NitroEnd).Under(place.Transform);
        // The second stop is the clear one. RaceNitro.Show moves that stop, number 1, to the
        // current progress, so the ring's colour reaches as far as the nitro lasts.
        ring.Set([new(0, Palette.Shift(1)), new(0, Color.Clear)]);
        // An empty pivot in the middle of the button. The disc hangs NitroRadius away from it, so
        // turning the pivot carries the disc round the ring.
        var arrow = new SceneObject("head", place.Transform).Transform;
        var head = Picture(Art.Disc, default, new Vector2(14)).Under(arrow, HudArt.NitroRadius);
        // Has no text yet; RaceNitro writes the seconds into it.
        var seconds = Text(TextStyles.Head.Sized(22).In(Color.Hex("9AD4FF")).Centered()).Under(place.Transform, 0, -35);
        var button = place.Object.AddComponent(new NitroButton
        {
            underlay = face,
            pressedSprite = HudArt.NitroPressed,
            releasedSprite = HudArt.NitroReleased,
            inactiveSprite = HudArt.NitroInactive,
        });
        var gauge = place.Object.AddComponent(new RaceNitro
        {
            arrow = arrow,
            arrowTrail = head,
            arrowMinAngle = HudArt.NitroStart,
            arrowMaxAngle = HudArt.NitroEnd,
            nitroBar = ring,
            nitroGlow = glow.Object,
            secondsDisplay = seconds,
        });
        AddTouchArea(place, 84);
        return (place, button, gauge);
    }

    /// <summary>
    /// The area is a square round the circle, one unit deep: a radius of 84 gives a side of 168, so
    /// the corners react to touch as well.
    /// </summary>
    private static void AddTouchArea(Element place, float radius) =>
        place.Object.AddComponent(new BoxCollider { Size = new Vector3(2 * radius, 2 * radius, 1) });

    private static (Element, RaceProgressBar) CreatePlayerLine()
    {
        var name = Text(TextStyles.Head.Sized(20).Centered(), "race_you");
        var (line, bar) = CreateLine("player line", HudArt.ArrowDown, arrowHeight: 16, name, hasTrack: true);
        // The name is made before the line because the bar requires it, but it can hang on the
        // arrow only once CreateLine has made the indicator. From then on it travels with the
        // arrow.
        name.Under(bar.indicator, 0, 20);
        return (line.At(Anchor.Top, 0, -62), bar);
    }

    private static (Element, RaceProgressBar) CreateOpponentLine()
    {
        // Right alignment matters beyond looks: RaceProgressBar moves a name to the other side of
        // its arrow only if it is not centred, so this one changes sides and the player's stays
        // put.
        var name = Text(TextStyles.Head.Sized(20).Right());
        var (line, bar) = CreateLine("opponent line", HudArt.ArrowUp, arrowHeight: -16, name, hasTrack: false);
        name.Under(bar.indicator, 0, -2);
        // Eight units below the player's line, which alone draws the pale track and the finish
        // icon for both.
        return (line.At(Anchor.Top, 0, -70), bar);
    }

    private static (Element, RaceProgressBar) CreateLine(string name, Sprite arrow, float arrowHeight, TextRenderer racer, bool hasTrack)
    {
        // The margin is kept free on both sides: a visible width of 1280 leaves 1280 - 524 = 756,
        // so the arrow runs from -378 to 378.
        var length = ScreenLayout.VisibleSize.X - (2 * LineMargin);
        var place = Ui.Space(length, 4).Named(name);
        if (hasTrack)
        {
            Picture(Art.White, default, new Vector2(length, 4)).Under(place.Transform).Color = Color.White.WithAlpha(0.22f);
            Picture(ArtFiles.Icon("finish") ?? Art.White, default, new Vector2(32)).Under(place.Transform, (length / 2) + 28);
        }
        // The sprite's origin is put at the middle of its left edge and the bar is placed at the
        // line's start. Scaling x therefore makes it grow to the right only, as
        // RaceProgressBar.Set needs.
        var bar = Picture(new Sprite(Art.White.Texture, Art.White.Area, new Vector2(0, 0.5f)), default, new Vector2(length, 4)).Under(place.Transform, -length / 2);
        var indicator = Picture(arrow).Under(place.Transform, 0, arrowHeight);
        return (place, place.Object.AddComponent(new RaceProgressBar
        {
            indicator = indicator.Transform,
            bar = bar,
            start = -length / 2,
            end = length / 2,
            nameDisplay = racer,
        }));
    }
}
