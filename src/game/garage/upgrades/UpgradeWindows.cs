/*
 * Builds two windows from Ui elements and hands each window object the live parts it will work on.
 * BuildQuick makes one column of level buttons for each kind in UpgradePane.upgradeOrder, beside a
 * rating, a requirement, a difficulty and stat rows. BuildMax sets two stat groups next to each
 * other above a buy button. Both follow the same order: make the parts, put them in a Frame, add
 * the window component, and only then connect the buttons, because the handlers are methods of
 * that component.
 */
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the two windows that change all upgrades of a car at once.</summary>
internal static class UpgradeWindows
{
    /// <summary>
    /// Level 0 has a button too, hence one more than the highest level.
    /// </summary>
    private const int Levels = CarUpgradeStatus.MaxLevel + 1;

    /// <summary>The grid of levels at the left, what the car is worth with them at the right.</summary>
    public static QuickUpgradesWindow BuildQuick()
    {
        // The buttons need a click handler before the window exists. The lambda captures this
        // variable and reads it at the click, so it must be assigned before a button can be
        // pressed.
        QuickUpgradesWindow? window = null;
        // ToDictionary and ToArray build each button once and at once, so the grid and the window
        // hold the same objects.
        var items = UpgradePane.upgradeOrder.ToDictionary(
            type => type,
            type => Enumerable.Range(0, Levels)
                .Select(level => QuickUpgradesWindowItem.Build(type, level, (kind, chosen) => window!.ItemClicked(kind, chosen))).ToArray());
        // This query is lazy and builds its elements when the spread below runs through it.
        // Running through it a second time would build a second set of columns around the same
        // buttons.
        var columns = items.Select(item => Ui.Column(
            6, [Ui.Over(Ui.Picture(MenuSprites.Instance.GetUpgradeIcon(item.Key), 36, 36, Palette.Soft)).Sized(74, 48), .. item.Value]));
        var rating = Ui.Text("", TextStyles.Display.Sized(64));
        var limit = Ui.Text("", TextStyles.Head.In(Palette.Act));
        var (sign, difficulty) = (Ui.Picture(null, 30, 30), Ui.Text("", TextStyles.Head));
        var stats = StatRows.Plain(250, out var group);
        // The rating sits outside the stat rows, so the group must be told of it separately.
        group.ratingDisplay = rating.Object.AddComponent(new RatingDisplay { display = rating, displayGroup = rating.Transform });
        var race = DealerScreen.UseButton("ui_race", "ui_race", out var raceButton).Sized(250, 84);
        var side = Ui.Column(
            14,
            Ui.Row(20, rating, Ui.Column(-4, Ui.Text("", TextStyles.Label.Cut()).Localized("map_req_modified_label").Wide(130), limit)),
            Ui.Row(10, sign, difficulty),
            stats,
            race).Wide(250);
        var content = Ui.Row(28, Ui.Row(6, [.. columns]), side).At(Anchor.Center);
        var frame = Frame("ui_upgrades", content, ScreenLayout.IsWide ? 1000 : 940, 650);
        window = frame.AddWindow(new QuickUpgradesWindow
        {
            statGroup = group,
            items = items,
            requirementDisplay = limit,
            raceButton = raceButton,
            difficultyDisplay = difficulty.Object.AddComponent(new TMProLocalizedLabel { localizationId = "difficulty_easy" }),
            difficultyPic = sign,
        });
        raceButton.SetAction(window.RaceAction);
        frame.CloseButton.Calls(window.EscapeButtonAction);
        return window;
    }

    /// <summary>The car now and with everything, and the one price for the way between.</summary>
    public static IAPUpgradeWindow BuildMax()
    {
        // Arguments are evaluated from left to right, so the out variable is already filled when
        // it is passed on as the last one.
        var now = Group("ui_now", StatRows.Plain(250, out var current), current);
        var full = Group("fully_upgraded_new", StatRows.Changeable(500, out var upgraded), upgraded);
        var (oldPrice, newPrice) = (Ui.Text("", TextStyles.Text.In(Palette.Muted)), Ui.Text("", TextStyles.Action));
        var buy = Ui.Action("").Saying("menu_label_buy");
        buy.Content.Add(Ui.Icon(CurrencyType.Premium.Icon(), 44, Palette.Ink));
        buy.Content.Add(newPrice);
        var content = Ui.Column(
            32,
            Ui.Row(64, now, full).Aligned(1),
            Ui.Row(32, Ui.Over(oldPrice, Ui.Block(Palette.Muted, Length.Fill, 2)), buy)).Aligned(1).At(Anchor.Center);
        var frame = Frame("ui_max_upgrade", content, 900, 650);
        var window = frame.AddWindow(new IAPUpgradeWindow
        {
            statsCurrent = current,
            statsUpgraded = upgraded,
            oldPrice = oldPrice.Object.AddComponent<TMProFontLabel>(),
            newPrice = newPrice,
        });
        buy.Calls(window.ButtonAccept);
        frame.CloseButton.Calls(window.ButtonCancel);
        return window;
    }

    /// <summary>
    /// Puts a title and a large rating above the rows and links that rating to their group, so that
    /// both belong to one set of stats.
    /// </summary>
    private static Stack Group(string textId, Stack rows, StatDisplayGroup group)
    {
        var rating = Ui.Text("", TextStyles.DisplayNumber.Sized(72));
        group.ratingDisplay = rating.Object.AddComponent(new RatingDisplay { display = rating, displayGroup = rating.Transform });
        return Ui.Column(10, Ui.Text("", TextStyles.Label.Sized(26)).Localized(textId), rating, rows);
    }

    private static WindowFrame Frame(string titleId, Element content, float width, float height)
    {
        var frame = Ui.Window("", content).Sized(width, height);
        frame.Title.Localized(titleId);
        return frame;
    }
}
