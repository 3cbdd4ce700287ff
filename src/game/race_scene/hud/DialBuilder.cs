/*
 * Puts together the rev dial of the race and the words that judge a gear shift, and wires their
 * parts into the components that drive them. Create builds the pictures and texts under one dial
 * element, then passes the moving ones to a RaceClock. CreateWords does the same for a
 * ShiftDisplay, which the clock receives as well. Nothing here moves by itself: the code only sets
 * the starting state.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;
using static VortaRun.Game.HudParts;

namespace VortaRun.Game;

/// <summary>Builds the dial, and the words that fly over the road.</summary>
internal static class DialBuilder
{
    private const float WordHeight = 170;

    /// <summary>
    /// Returns the element for the layout and the clock for the race; both belong to the same
    /// object.
    /// </summary>
    public static (Element, RaceClock) Create()
    {
        var dial = Ui.Space(HudArt.DialSize, HudArt.DialSize).Named("dial");
        var place = dial.Transform;
        Picture(HudArt.Dial).Under(place);
        // Includes the last number, so there are Scale + 1 marks. Those from 8 up take the colour
        // of shift quality 5.
        for (var thousands = 0; thousands <= HudArt.Scale; thousands++)
        {
            var point = HudArt.PointAt(HudArt.AngleOf(thousands), 116);
            var color = thousands >= 8 ? Palette.Shift(5) : Palette.Soft;
            var mark = Text(TextStyles.Head.Sized(24).In(color).Centered()).Under(place, point.X, point.Y);
            mark.Text = $"{thousands}";
        }
        // The rings, the marks and the needle's limits share the angles of HudArt. Changing them
        // in one place alone would make the needle point at the wrong number.
        var revBar = CreateRing(HudArt.RevRing, HudArt.DialStart, HudArt.DialEnd).Under(place);
        var shiftBar = CreateRing(HudArt.ShiftRing, HudArt.DialStart, HudArt.DialEnd).Under(place);
        var burst = Picture(HudArt.Burst).Under(place);
        // Starts unseen through its alpha, not by being inactive, so the clock can fade it in by
        // colour alone. The needle's trail does the same.
        burst.Color = Color.White.WithAlpha(0);
        // An empty transform at the dial's centre carries both trail and needle, so one turn
        // swings them together.
        var arrow = new SceneObject("needle", place).Transform;
        var trail = Picture(HudArt.NeedleTrail).Under(arrow);
        trail.Color = Color.White.WithAlpha(0);
        // Range(-1, 3) yields -1, 0 and 1, so the three digits stand at -34, 0 and 34. Index 0 is
        // the leftmost.
        Picture(HudArt.Needle).Under(arrow);
        var pivot = new SceneObject("perfect pivot", place).Transform;
        var point2 = new SceneObject("perfect point", pivot).Transform;
        // Lies on the rim, on the X axis of the pivot. Turning the pivot therefore carries the
        // point round the dial without any sums for its position.
        point2.LocalPosition = new Vector3(HudArt.DialRadius, 0, 0);
        var notches = new SceneObject("minigame notches", place);
        Text(TextStyles.Label.Centered(), "race_prompt_keep_green").Under(notches.Transform, 0, 205);
        var clock = dial.Object.AddComponent(new RaceClock
        {
            arrow = arrow,
            arrowTrail = trail,
            arrowMinAngle = HudArt.DialStart,
            arrowMaxAngle = HudArt.DialEnd,
            gearDisplay = Text(TextStyles.Hero.Sized(118).Centered()).Under(place, 0, 25),
            speedDisplays = [.. Enumerable.Range(-1, 3).Select(digit => Text(TextStyles.Title.Sized(58).Centered()).Under(place, 34 * digit, -58))],
            revBar = revBar,
            shiftBar = shiftBar,
            perfectBurst = burst,
            perfectPoint = point2,
            perfectPointPivot = pivot,
            wheelspinGlow = CreateWheelspinSign(place),
            minigameTutorialNotches = notches,
            shiftDisplay = CreateWords(place),
        });
        Text(TextStyles.Label.Sized(20).Centered()).Under(place, 0, -95).Text = "mph";
        return (dial, clock);
    }

    private static SceneObject CreateWheelspinSign(Transform parent)
    {
        // A missing icon gives a plain white square, which still shows in the sign's colour.
        var sign = Picture(ArtFiles.Icon("tires") ?? Art.White, default, new Vector2(26, 26)).Under(parent, 0, 92);
        sign.Color = Palette.Act;
        return sign.Object;
    }

    private static ShiftDisplay CreateWords(Transform parent)
    {
        // All six words share this one object, so a change here alters the timing of each of them.
        var tween = new ShiftDisplay.TweenParams
        {
            initialMoveTargetX = 30,
            slowMoveTargetX = -30,
            initialMoveTime = 0.28f,
            initialMoveBlurDelay = 0.08f,
            slowMoveTime = 0.55f,
            endMoveTime = 0.25f,
        };
        // Above the horizon, wherever the dial stands.
        var place = new SceneObject("shift words", parent).Transform;
        // Comes to HalfHeight + 48 above the dial's centre. With that centre 122 above the lower
        // edge of the screen, the words stand WordHeight above its middle.
        place.LocalPosition = new Vector3(0, ScreenLayout.HalfHeight - 122 + WordHeight, 0);
        var sparks = CreateSparks(Color.White).Under(place);
        (sparks.Rate, sparks.Area, sparks.Spread) = (80, new Vector3(380, 70, 0), 180);
        // Each call of Word builds its own group, so the two perfect words are separate objects
        // despite the same text and colour. Word uses place and tween, which must be set before
        // this point.
        return place.Object.AddComponent(new ShiftDisplay
        {
            particles = sparks,
            early = Word("race_shift_early", 1),
            perfect = Word("race_shift_perfect", 3),
            late = Word("race_shift_late", 4),
            badMinigame = Word("race_shift_bad", 5),
            goodMinigame = Word("race_shift_good", 2),
            perfectMinigame = Word("race_shift_perfect", 3),
        });

        ShiftDisplay.ShiftDisplayData Word(string textId, int quality)
        {
            var group = new SceneObject(textId, place).Transform;
            var streaks = Picture(HudArt.Streaks(Palette.Shift(quality))).Under(group);
            var text = Text(TextStyles.Hero.Sized(110).In(Palette.Shift(quality)).Centered(), textId).Under(group);
            // Built hidden, otherwise all six words would lie over each other from the start.
            group.Object.SetActive(false);
            return new ShiftDisplay.ShiftDisplayData(group, text, streaks, tween);
        }
    }
}
