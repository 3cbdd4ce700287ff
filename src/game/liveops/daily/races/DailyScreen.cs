/*
 * Puts the screen of the daily races together and registers the template of its cards. Build
 * creates the list, the swipe area and the race button and hands them to a DailyPane, which fills
 * and moves them from then on. BuildItem lays out one blank card, which DailyListItem.CreateDaily
 * spawns by its path and SetDaily fills. Register therefore has to run before the pane is first
 * shown.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the screen of the daily races: a row of wanted people, the button on today's.</summary>
public static class DailyScreen
{
    /// <summary>
    /// Five cards with four gaps between them take 5 × 241 + 4 × 20 = 1285. DailyPane fits the
    /// bounds of the list with the same value, so both follow a change here.
    /// </summary>
    public const float Gap = 20;

    /// <summary>Five of them fill a wide screen between its margins.</summary>
    private const float CardWidth = 241;

    private const float CardHeight = 436;
    /// <summary>
    /// Moves the row 40 below the middle. The cards and the swipe area both use it, so they stay at
    /// one height.
    /// </summary>
    private const float ListHeight = -40;
    private const float FootHeight = 76;

    /// <summary>A card can be pressed too.</summary>
    private static readonly Vector3 InFrontOfCard = new(0, 0, -10);

    public static void Register() => GameEngine.Resources.RegisterTemplate(DailyListItem.DailyPrefabPath, BuildItem);

    public static DailyPane Build()
    {
        var screen = Ui.Screen(
            "Daily",
            MapTown.BuildBackdrop(0.72f),
            Ui.Column(
                2,
                Ui.Text("", TextStyles.Title.Sized(50)).Localized("ui_daily_race"),
                Ui.Text("", TextStyles.Label).Localized("ui_daily_race_rule")).At(Anchor.UpperLeft, 40, -84));
        var area = new SceneObject("area", screen.Transform);
        var carrier = new SceneObject("days", area.Transform);
        carrier.Transform.LocalPosition = new Vector3(0, ListHeight, 0);
        var glow = new SceneObject("glow", carrier.Transform);
        // About 458 by 610, so the light reaches some 108 past the card at each side and 87 above
        // and below.
        glow.AddComponent(new SpriteRenderer(Art.Glow(Palette.Act)) { Size = new Vector2(CardWidth * 1.9f, CardHeight * 1.4f) });
        var list = carrier.AddComponent(new HorizontalScrollList
        {
            slots = [new SceneObject("slot", carrier.Transform).Transform],
            elementLength = CardWidth,
            offset = Gap,
            camScale = ScreenLayout.HalfHeight,
        });
        var swipe = new SceneObject("swipe", screen.Transform);
        // Lower Z is nearer, as InFrontOfCard shows, so a Z of 5 puts this area behind the cards.
        // It is as high as a card and far wider than the row, and so takes up swipes between and
        // beside the cards too.
        swipe.Transform.LocalPosition = new Vector3(0, ListHeight, 5);
        swipe.AddComponent(new BoxCollider { Size = new Vector3(4000, CardHeight, 1) });
        swipe.AddComponent(new MenuRollerControl { roller = list });

        var group = CreateButtonGroup(out var button, out var cooldown);
        // A first place only; DailyPane.RefreshStatus adds the group to the card of the day to
        // race.
        group.Transform.SetParent(carrier.Transform);
        var pane = screen.Object.AddComponent(new DailyPane
        {
            type = PaneType.Daily,
            scrollList = list,
            raceCooldownDisplay = cooldown,
            raceButton = button,
            raceButtonGroup = group,
            glow = glow.Transform,
        });
        // Comes last because the pane needs the button to be created and the button needs the pane
        // to act.
        button.SetAction(pane.RaceAction);
        return pane;
    }

    private static Pile CreateButtonGroup(out RaceButton button, out DailyRaceCooldownDisplay cooldown)
    {
        // 241 − 32 = 209 wide, which leaves 16 free at each side of the card.
        var body = Ui.Button(ButtonColor.Orange, "").Saying("ui_race").LeadingOn().Sized(CardWidth - 32, 60).Flashing();
        button = body.Object.AddComponent(new RaceButton { body = body });
        cooldown = DailyRaceCooldownDisplay.Create(out var time, isNarrow: true);
        // Button and countdown share one place, and DailyPane.ShowCooldown shows just one of them.
        // Size and anchor equal those of the foot in BuildItem, so the group fits where the foot
        // is hidden; change them together.
        var group = Ui.Over(body, time).Sized(CardWidth, FootHeight).Named("today").At(Anchor.Bottom);
        group.Transform.LocalPosition = InFrontOfCard;
        return group;
    }

    /// <summary>The stamp of the police: a star in a ring, set down in a hurry.</summary>
    private static Sprite DrawStamp() => Art.Drawing("busted", 150, 150, () =>
    {
        var points = Enumerable.Range(0, 10).Select(point =>
        {
            // Ten corners 36 degrees apart, alternately 34 and 15 from the middle, make a star of
            // five points. Y grows downward in SVG, hence the minus: corner 0 is at 0,-34, the
            // top, and corner 1 at about 8.8,-12.1.
            var (sin, cos) = MathF.SinCos(point * MathF.PI / 5);
            var radius = point % 2 == 0 ? 34 : 15;
            return $"{radius * sin:0.#},{-radius * cos:0.#}";
        });
        // Drawn around the origin and then moved to the middle of the 150 square. The outer ring
        // reaches 66 + 3 = 69, which keeps it within the 75 to the edge.
        return $"""
            <g transform="translate(75 75) rotate(-14)" fill="none" stroke="{Art.Hex(Palette.Stop)}">
            <circle r="66" stroke-width="6"/><circle r="55" stroke-width="2.5"/><circle r="44" stroke-width="2" stroke-dasharray="3 6"/>
            <polygon points="{string.Join(' ', points)}" fill="{Art.Hex(Palette.Stop)}" stroke-linejoin="round" stroke-width="5"/></g>
            """;
    });

    private static SceneObject BuildItem()
    {
        var picture = Ui.Picture(null, 204, 238);
        // Hidden until DailyListItem finds the day completed or lets the stamp fall.
        var stamp = Ui.Picture(DrawStamp(), 112, 112).At(Anchor.Center, 42, -52).Hidden();
        var name = Ui.Text("", TextStyles.Head.Sized(30));
        var (rewardIcon, reward) = (Ui.Picture(null, 28, 28), Ui.Text("", TextStyles.Head.Sized(28)));
        var (fuelIcon, fuel) = (Ui.Icon("fuel", 24, Palette.Act), Ui.Text("", TextStyles.Text));
        var fuelGroup = Ui.Row(6, fuelIcon, fuel);
        // Starts hidden and goes to the ButtonListItem as the background of its icon;
        // DailyListItem has no hold on it.
        var light = Ui.Surface(Art.Outlined("chosen day", 12, Palette.Act.WithAlpha(0.14f), Palette.Act, 3)).Hidden();
        var mark = Ui.Picture(null, 40, 40);
        var foot = Ui.Over(mark).Sized(CardWidth, FootHeight).At(Anchor.Bottom);
        var card = Ui.Over(
            Ui.Surface(Art.Surface("day", 12, Color.Hex("1C2630E6"), Color.Hex("0C1116E6"), 0.2f)),
            light,
            Ui.Column(
                10,
                Ui.Over(picture, stamp),
                Ui.Row(8, Ui.Over(name.At(Anchor.Left)).Wide(Length.Fill), fuelGroup).Wide(CardWidth - 40),
                Ui.Row(8, rewardIcon, Ui.Over(reward.At(Anchor.Left)).Wide(Length.Fill)).Wide(CardWidth - 40)).At(Anchor.Top, 0, -14),
            foot).Sized(CardWidth, CardHeight);
        card.Object.AddComponent<ScreenLayout>();
        // As large as the card, so that a press counts anywhere on it.
        card.Object.AddComponent(new BoxCollider { Size = new Vector3(CardWidth, CardHeight, 1) });
        var button = card.Object.AddComponent<MenuButton>();
        // One label serves both components below. The text has a place for the day's number, which
        // SetDaily passes in with RefreshParams.
        var label = name.Object.AddComponent(new TMLocalizedLabel { localizationId = "ui_day" });
        var element = card.Object.AddComponent(new ButtonListItem
        {
            button = button,
            nameDisplay = label,
            iconRenderer = picture.Renderer,
            iconBgRenderer = light.Renderer,
        });
        // A press goes through the element to the action that DailyPane.CreateList gives it, so a
        // card does nothing of use before it is in the list.
        button.SetAction(element.PressedAction);
        card.Object.AddComponent(new DailyListItem
        {
            card = card,
            element = element,
            nameDisplay = label,
            rewardIcon = rewardIcon,
            rewardAmountDisplay = reward,
            fuelGroup = fuelGroup.Object,
            fuelDisplay = fuel,
            completionPic = mark,
            completionSlot = foot.Object,
            charPic = picture,
            bustedPic = stamp,
        });
        return card.Object;
    }
}
