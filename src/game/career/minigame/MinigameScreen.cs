/*
 * Puts together the whole screen in one call and wires its parts to each other. Build makes the
 * texts, buttons, dial and prize cards, hands them to a MinigamePane, then gives the wheel that
 * pane so that a finished sweep can report back. One fill scale from 0 to 1 ties the layout
 * together: FillAt gives each prize its share, Angle turns the share into degrees for the card,
 * and the same shares go to the wheel as rewardFills. Card and needle therefore agree only while
 * both go through these helpers.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the screen of the lucky race: prizes around half a dial, the score within it.</summary>
public static class MinigameScreen
{
    /// <summary>
    /// Sizes both the cards and the wheel's rewardFills. The wheel pairs those fills with the
    /// reward tiers and indexes them by reward id, so an id of 5 or more would be out of range.
    /// </summary>
    private const int PrizeCount = 5;
    private const float Radius = 204;
    /// <summary>
    /// Neighbouring cards on the outer left and right differ by half this radius in height, here
    /// 165 against a card height of 150. Below 300 those cards would overlap.
    /// </summary>
    private const float PrizeRadius = 330;

    /// <summary>The pointer's angles at the dial's ends, counted from the right and upwards.</summary>
    private const float Start = 180;

    /// <summary>
    /// Smaller than Start, so a growing fill turns the needle clockwise over the top.
    /// </summary>
    private const float End = 0;

    private static readonly Vector2 Middle = new(0, -150);

    public static MinigamePane Build()
    {
        var score = Ui.Text("", TextStyles.Hero.Centered());
        var dial = Ui.Space(2 * Radius, 2 * Radius).Named("dial");
        var wheel = CreateWheel(dial);
        var charges = Ui.Text("", TextStyles.Text);
        var timer = Ui.Text("", TextStyles.Text.Running());
        var timerRow = Ui.Row(10, Ui.Icon("clock", 30, Palette.Soft), timer);
        var hint = Ui.Text("", TextStyles.Label with { Fit = TextFit.Wrap }).Wide(ScreenLayout.IsWide ? 300 : 230);
        var race = RaceButton.Create("minigame_race");
        race.body.PaidByVideo(AdSlot.MINIGAME);
        race.body.Content.Insert(0, Ui.Icon("video", 36, Palette.Ink));
        race.body.Words.Style = race.body.Words.Style.Sized(42);
        var claim = Ui.Action("").Saying("minigame_claim");
        var screen = Ui.Screen(
            "Minigame",
            MapTown.BuildBackdrop(0.72f),
            Ui.Column(
                6,
                Ui.Text("", TextStyles.Title.Sized(50)).Localized("ui_lucky_race"),
                hint).At(Anchor.UpperLeft, 40, -92),
            dial.At(Anchor.Center, Middle.X, Middle.Y),
            Ui.Column(0, Ui.Text("", TextStyles.Label).Localized("minigame_score"), score).Aligned(0.5f).At(Anchor.Center, Middle.X, Middle.Y + 50));
        var prizes = new MinigameReward[PrizeCount];
        for (var i = 0; i < PrizeCount; i++)
        {
            // The first prize has fill 0.1 and angle 162, which puts it near (-314, -48); the
            // third has 0.5 and 90, which puts it at (0, 180), straight above the middle.
            var place = Middle + (PrizeRadius * Direction(Angle(FillAt(i))));
            screen.Add(CreatePrize(out prizes[i]).At(Anchor.Center, place.X, place.Y));
        }
        screen.Add(Ui.Column(
            10,
            Ui.Row(10, Ui.Icon("video", 30, Palette.Video), charges),
            timerRow).At(Anchor.LowerLeft, 40, 36));
        screen.Add(race.body.At(Anchor.LowerRight, -40, 36));
        // Shares its corner with the race button, so the two cover each other whenever both are
        // active.
        screen.Add(claim.At(Anchor.LowerRight, -40, 36));
        var pane = new MinigamePane
        {
            type = PaneType.Minigame,
            hint = Label(hint, "map_description_minigame"),
            timer = Label(timer, "minigame_charge_timer"),
            timerGroup = timerRow,
            chargesText = Label(charges, "minigame_charges"),
            rewards = prizes,
            raceButton = race,
            claimButton = claim.Object.AddComponent<MenuButton>(),
            scoreWheel = wheel,
            yourScoreText = score,
        };
        // Set only now because pane and wheel refer to each other: the pane's initializer requires
        // a wheel that already exists.
        wheel.pane = screen.Object.AddComponent(pane);
        race.SetAction(pane.GoRace);
        pane.claimButton.SetAction(pane.ClaimAction);
        claim.Flashing();
        new SceneObject("MinigameController").AddComponent<MinigameController>();
        return pane;
    }

    private static LocalizedLabel Label(Label label, string id) =>
        label.Object.AddComponent(new TMProLocalizedLabel { localizationId = id });

    /// <summary>
    /// Centres each prize in its equal share of the dial: 0.1, 0.3, 0.5, 0.7 and 0.9 for five. The
    /// wheel stops at the last fill it has passed, so even a huge score rests at 0.9.
    /// </summary>
    private static float FillAt(int prize) => (prize + 0.5f) / PrizeCount;

    private static float Angle(float fill) => Start + ((End - Start) * fill);

    private static Vector2 Direction(float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new Vector2(cos, sin);
    }

    private static MinigameScoreWheel CreateWheel(Element dial)
    {
        Draw(MinigameArt.Track(Radius), dial.Transform);
        var ring = Draw(MinigameArt.Ring(Radius), dial.Transform);
        ring.SharedMaterial = new Material(Shader.CircularBar, "Ring");
        var fill = ring.Object.AddComponent(new CircularColoredBar { pic = ring, baseStart = 0.25f, baseEnd = 0.75f });
        // Both colours start at 0, so no gold shows at first. The wheel moves the start of the
        // clear one, index 1, which leaves gold from 0 up to the score.
        fill.Set([new(0, Palette.Gold), new(0, Color.Clear)]);
        // An object of its own, so that the wheel can turn the drawing beneath it by setting one
        // angle.
        var arrow = new SceneObject("needle", dial.Transform).Transform;
        Draw(MinigameArt.Needle(Radius), arrow);
        return dial.Object.AddComponent(new MinigameScoreWheel
        {
            arrow = arrow,
            fill = fill,
            animationDuration = 1.2f,
            zeroRot = Start,
            fullRot = End,
            rewardFills = [.. Enumerable.Range(0, PrizeCount).Select(FillAt)],
        });
    }

    private static SpriteRenderer Draw(Sprite sprite, Transform parent) =>
        new SceneObject("drawing", parent).AddComponent(new SpriteRenderer(sprite) { Size = sprite.Size });

    /// <summary>
    /// Returns the card for placing and hands out its component for the pane. Icon and car share
    /// the column because MinigameReward.Show activates just one of them.
    /// </summary>
    private static Element CreatePrize(out MinigameReward prize)
    {
        var icon = Ui.Picture(null, 52, 52);
        var car = CarPicture.Create(Length.Fill, 66).Hidden();
        var amount = Ui.Text("", TextStyles.Head.Sized(28).Centered().Cut()).Wide(Length.Fill);
        var score = Ui.Text("", TextStyles.Label.Running());
        var tick = Ui.Icon("check", 56, Palette.Fine).At(Anchor.UpperRight, 14, 14);
        var card = Ui.Over(
            Ui.Panel(Ui.Column(4, icon, car, amount, score).Aligned(0.5f).Wide(Length.Fill)).Sized(Length.Fill, Length.Fill),
            tick).Sized(156, 150);
        prize = card.Object.AddComponent(new MinigameReward
        {
            rewardScoreRange = score,
            rewardAmount = amount,
            rewardIcon = icon,
            carPreview = car,
            achievedAnim = tick.Object,
        });
        return card;
    }
}
