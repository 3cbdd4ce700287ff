/*
 * Lays out the profile in three columns of equal width: name and totals, best times by tier, and
 * the scrolling list of cars. Build creates the empty labels, places them and hands them to a
 * ProfilePane, which fills them later. The car rows are not made here but spawned by the pane from
 * the two templates that Register provides, so Register has to run before the pane builds its
 * list.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the profile: who the player is, the best times of each tier, and the cars.</summary>
internal static class ProfileScreen
{
    private const float BelowBar = 96;
    private const int LongestName = 16;

    /// <summary>
    /// One style for all the numbers, aligned right so that they line up under each other.
    /// </summary>
    private static readonly TextStyle Time = TextStyles.Head.Sized(28).Running().Right();

    public static ProfilePane Build()
    {
        var gap = ScreenLayout.IsWide ? 32 : 16;
        // What is left after two margins and two gaps is split in three. With a visible width of
        // 1344, margins of 40 and gaps of 32 this gives (1344 - 80 - 64) / 3 = 400.
        var column = (ScreenLayout.VisibleSize.X - (2 * Margin) - (2 * gap)) / 3;
        var name = OnScreenKeyboardField.Build(column, LongestName, TextStyles.Title.Cut(), out var nameField);
        // Has no picture yet; the pane sets the sprite of the highest unlocked tier on Refresh.
        var tier = Ui.Picture(null, 44, 44);
        name.Add(tier.At(Anchor.Right, -12));
        var (owned, quarter, half) = (Number(), Number(), Number());
        var (distance, cash, gold) = (Number(), Number(), Number());
        // Numbered from 1 for the icon names, while the array starts at 0, so tier 1 is matched
        // with the first stored entry. ToArray matters: the rows are read twice below, and a lazy
        // query would build a second set that is not on the screen.
        var tiers = Enumerable.Range(1, RaceTier.Count).Select(TierRow).ToArray();
        // Occupies the same area as the text on the next line; ProfilePane.Refresh shows just one
        // of the two.
        var times = Ui.Column(8, [TimesHead(), .. tiers]).Wide(column);
        var noTimes = Ui.Text("", TextStyles.Body).Localized("profile_no_times").Wide(column);
        var cars = Ui.Column(8).Wide(Length.Fill);
        var frame = Ui.Scroll(cars);
        var screen = Ui.Screen(
            "Profile",
            MapTown.BuildBackdrop(0.87f),
            Ui.Column(
                8,
                name,
                Ui.Space(1, 8),
                Line("garage", "ui_cars_owned", owned),
                Line("quarter", "ui_best_quarter", quarter),
                Line("half", "ui_best_half", half),
                Line("speed", "ui_distance_driven", distance),
                Line("cash", "ui_cash_earned", cash),
                Line("gold", "ui_gold_earned", gold)).Wide(column).At(Anchor.UpperLeft, Margin, -BelowBar),
            times.At(Anchor.Top, 0, -BelowBar),
            noTimes.At(Anchor.Top, 0, -BelowBar - 20),
            frame.Sized(column, ScreenLayout.VisibleSize.Y - BelowBar - 36).At(Anchor.UpperRight, -Margin, -BelowBar));
        // The rows are turned into items through the component that TierRow attaches; their order
        // must stay that of the tiers, because the pane pairs them with the times by index.
        var pane = screen.AddPane(new ProfilePane
        {
            type = PaneType.Profile,
            playerNameField = nameField,
            carsOwnedDisplay = owned,
            quarterTimeDisplay = quarter,
            halfTimeDisplay = half,
            totalDistanceDisplay = distance,
            totalCashDisplay = cash,
            totalPremiumDisplay = gold,
            unlockedTierDisplay = tier,
            times = times.Object,
            noTimes = noTimes.Object,
            carList = cars,
            carFrame = frame,
            tierItems = [.. tiers.Select(row => row.Object.GetComponent<ProfileTierItem>()!)],
        });
        name.Calls(pane.NameAction);
        return pane;
    }

    /// <summary>Makes the rows of cars loadable; every second one is lighter.</summary>
    public static void Register()
    {
        // The pane's first car takes the even template, so the list starts with the fainter
        // background.
        GameEngine.Resources.RegisterTemplate(ProfilePane.CarItemEven, () => CarRow(0.06f));
        GameEngine.Resources.RegisterTemplate(ProfilePane.CarItemOdd, () => CarRow(0.1f));
    }

    private static Label Number() => Ui.Text("", Time);

    /// <summary>
    /// The caption takes all the width the number leaves and is cut if it is too long. A block one
    /// unit high along the bottom serves as a dividing line.
    /// </summary>
    private static Element Line(string icon, string textId, Label value) => Ui.Over(
        Ui.Row(14, Ui.Icon(icon, 28, Palette.Soft), Ui.Text("", TextStyles.Text.Sized(24).In(Palette.Soft).Cut()).Localized(textId).Wide(Length.Fill), value)
            .Sized(Length.Fill, Length.Fill),
        Ui.Block(Color.White.WithAlpha(0.1f), Length.Fill, 1).At(Anchor.Bottom)).Sized(Length.Fill, 56);

    /// <summary>
    /// The empty space of 36 equals the width of the tier icon in TierRow, and the padding is the
    /// same, so the headings stand above their numbers. Change them together.
    /// </summary>
    private static Element TimesHead() => Ui.Row(
        0,
        Ui.Space(36, 1),
        Ui.Text("", TextStyles.Label.Right()).Localized("ui_quarter_mile").Wide(Length.Fill),
        Ui.Text("", TextStyles.Label.Right()).Localized("ui_half_mile").Wide(Length.Fill)).Padded((16, 0)).Sized(Length.Fill, 68);

    private static Element TierRow(int tier)
    {
        var (quarter, half) = (Number().Wide(Length.Fill), Number().Wide(Length.Fill));
        var row = Ui.Over(
            Ui.Round(8, Color.White.WithAlpha(0.06f)),
            Ui.Row(0, Ui.Icon($"tier-{tier}", 36), quarter, half).Padded((16, 0)).Sized(Length.Fill, Length.Fill)).Sized(Length.Fill, 64);
        // The item lets Build and the pane reach the two labels from the row's object alone.
        row.Object.AddComponent(new ProfileTierItem { quarterTimeDisplay = quarter, halfTimeDisplay = half });
        return row;
    }

    /// <summary>
    /// Builds one row for the list; light is the opacity of its white background. The attached
    /// ProfileCarItem is the component that CreateCarList asks for when it spawns the template.
    /// </summary>
    private static SceneObject CarRow(float light)
    {
        var name = Ui.Text("", TextStyles.Text.Cut()).Wide(Length.Fill);
        var (rating, best) = (Ui.Text("", TextStyles.Won.Sized(30)), Ui.Text("", TextStyles.Label));
        var row = Ui.Over(
            Ui.Round(8, Color.White.WithAlpha(light)),
            Ui.Row(12, Ui.Column(-2, name, best).Wide(Length.Fill), rating).Padded((18, 0)).Sized(Length.Fill, Length.Fill)).Sized(Length.Fill, 76);
        row.Object.AddComponent(new ProfileCarItem { nameDisplay = name, ratingDisplay = rating, bestTimeDisplay = best });
        return row.Object;
    }
}
