/*
 * Lays out the upgrade screen and ties its controls to an UpgradePane. Build first has each column
 * made by its own method, which hands back the controls through out parameters, then places the
 * columns on the screen and adds the pane with those controls. Buttons that call the pane are
 * connected last, because it has to exist by then. Several sizes depend on ScreenLayout.IsWide, so
 * a change of one width has to be checked in both layouts.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the upgrade screen: the kinds at the left, the part in the middle, what it does and costs at the right.</summary>
internal static class UpgradeScreen
{
    private const float BelowBar = 92;
    /// <summary>
    /// This many displays are made whatever the kind; the surplus is hidden when the sockets are
    /// refreshed, and a kind with more sockets would need a higher number here.
    /// </summary>
    private const int MostSockets = 5;

    private static float RightWidth => ScreenLayout.IsWide ? 441 : 396;

    private static float MiddleWidth => ScreenLayout.IsWide ? 420 : 262;

    public static UpgradePane Build()
    {
        var kinds = Kinds(out var buttonGroup);
        var middle = Part(out var part);
        var stats = Stats(out var statGroup);
        var max = Ui.Button(ButtonColor.Grey, "", "up").Saying("ui_max_upgrade").Sized(Length.Fill, 60);
        var offer = Offer(out var prices, out var delivery, out var fit, out var stamp, out var importTime);
        // The picker takes the width left beside the right column: with 1600 visible in the wide
        // layout that is 1600 - 441 - 24 = 1135, less a margin on each side.
        var picker = PartPicker.Build(ScreenLayout.VisibleSize.X - RightWidth - (2 * Margin) - 24, out var parts);
        var prompt = PartPicker.BuildPrompt(out var replacePrompt);
        // An empty area that becomes the target for swipes below. MiddleX puts it left of the
        // centre, by (230 - 441) / 2 = -105.5 in the wide layout and -83 in the other.
        var swipe = Ui.Space(MiddleWidth, 400).At(Anchor.Center, MiddleX, 100);
        var screen = Ui.Screen(
            "Upgrades",
            Shade.Everywhere(0.78f),
            swipe,
            kinds.At(Anchor.UpperLeft, Margin, -BelowBar),
            middle.At(Anchor.Top, MiddleX, -BelowBar),
            Ui.Column(18, stats, max).Wide(RightWidth).At(Anchor.UpperRight, -Margin, -BelowBar),
            offer.At(Anchor.LowerRight, -Margin, Bottom),
            // The sockets below stay in sight.
            picker.At(Anchor.UpperLeft, Margin, -BelowBar),
            prompt);
        // The pane gets its controls here, sockets included, before any action is connected to it.
        var pane = screen.Object.AddComponent(new UpgradePane
        {
            type = PaneType.Upgrades,
            statDisplay = statGroup,
            upgradeNameDisplay = part.Name,
            upgradeDescDisplay = part.Description,
            pic = part.Picture,
            stageDisplay = part.Stage,
            buttonGroup = buttonGroup,
            priceButtonGroup = prices,
            deliveryButtonGroup = delivery,
            fitButton = fit,
            noImportStamp = stamp,
            importTime = importTime,
            carUpgradeButton = max.Object,
            sockets = new SubPartSockets
            {
                socketDisplays = part.Sockets,
                socketRow = part.SocketRow,
                subPartPicker = parts.Picker,
                subPartInstallButton = parts.Install.Object,
                removeButton = parts.Remove.Object,
                removeButtonText = parts.RemoveText,
                subPartReplacePrompt = replacePrompt,
            },
        });
        // Repeats the size of the swipe area, so the two have to be changed together.
        swipe.Object.AddComponent(new BoxCollider { Size = new(MiddleWidth, 400, 1), Center = new(0, 0, 4) });
        swipe.Object.AddComponent(new UpgradeSwipe { control = pane });
        max.Calls(pane.ShowMaxUpgrade);
        fit.SetAction(pane.FitAction);
        parts.Install.Calls(pane.InstallSelectedSubPartAction);
        parts.Remove.Calls(pane.RemoveSubPart);
        parts.Merge.Calls(pane.GoToCombiningLootboxWindow);
        return pane;
    }

    /// <summary>The middle of the room between the two outer columns.</summary>
    private static float MiddleX => (230 - RightWidth) / 2;

    private static Stack Kinds(out UpgradeButtonGroup group)
    {
        // ToArray builds each row once. The buttons are gone through several times below, and a
        // lazy query would make new rows each time.
        var buttons = UpgradePane.upgradeOrder.Select(type =>
        {
            var row = UpgradeRow.Build(type).Flashing();
            return row.Object.AddComponent(new UpgradeButton { upgradeType = type, row = row });
        }).ToArray();
        var column = Ui.Column(10, [.. buttons.Select(button => button.row)]);
        group = column.Object.AddComponent(new UpgradeButtonGroup { buttons = buttons });
        // The group can only be made once the column holds the buttons, so each button learns of
        // its group afterwards.
        foreach (var button in buttons)
        {
            button.group = group;
            button.SetAction(button.PressedAction);
        }
        return column;
    }

    private static Stack Part(out PartDisplay part)
    {
        var name = Ui.Text("", TextStyles.Title.Sized(52).Centered().Cut());
        var picture = Ui.Picture(null, ScreenLayout.IsWide ? 300 : 240, 260);
        var stage = Ui.Picker(ScreenLayout.IsWide ? 330 : MiddleWidth, out var cycler);
        var description = Ui.Text("", TextStyles.Body.Sized(24).Centered()).Wide(MiddleWidth);
        // The index from Range becomes the socketIndex of the display, by which the pane finds and
        // focuses a socket, so it has to start at 0 and follow the order in the row.
        var sockets = Enumerable.Range(0, MostSockets).Select(Socket).ToArray();
        var row = Ui.Row(ScreenLayout.IsWide ? 8 : 2, [.. sockets.Select(display => (Element)display.socket)]);
        // The label component is added to the description's own object, which lets the pane set
        // the text by localization key.
        part = new PartDisplay(
            name, picture, cycler, description.Object.AddComponent<TMProLocalizedLabel>(), sockets, row.Object);
        // The description sits in a box of fixed height, so that a longer text does not push the
        // row of sockets down.
        return Ui.Column(
            6, name, picture, stage, Ui.Over(description.At(Anchor.Top)).Sized(MiddleWidth, 62), row).Aligned(0.5f);
    }

    private static SubPartSocketDisplay Socket(int index)
    {
        var socket = Ui.Socket();
        // Starts hidden and goes to the display as its indicator.
        var line = Ui.Round(1.5f, Palette.Act).Sized(44, 4).At(Anchor.Bottom, 0, -10).Hidden();
        socket.Add(line);
        var display = socket.Object.AddComponent(new SubPartSocketDisplay { socketIndex = index, socket = socket, indicator = line });
        socket.Calls(display.PressedAction);
        return display;
    }

    private static Stack Stats(out StatDisplayGroup group)
    {
        var (now, next) = (Ui.Text("", TextStyles.DisplayNumber.In(Palette.Soft)), Ui.Text("", TextStyles.Hero.Sized(116)));
        // The arrow and the coming rating share a row, so that RatingDisplay gets them as one
        // upgradeGroup beside the present rating.
        var change = Ui.Row(28, Ui.Icon("next", 34, Palette.Soft), next);
        var numbers = Ui.Row(28, now, change).Sized(Length.Fill, 96);
        var rows = StatRows.Changeable(RightWidth, out group);
        // The group comes from StatRows without this display; it is attached here because its
        // labels belong to the heading above the rows.
        group.ratingDisplay = now.Object.AddComponent(
            new RatingDisplay { display = now, toDisplay = next, displayGroup = now.Transform, upgradeGroup = change.Object });
        return Ui.Column(
            10,
            Ui.Text("", TextStyles.Label.Sized(26)).Localized("ui_rating"),
            numbers,
            Ui.Trace(Length.Fill),
            rows).Wide(RightWidth);
    }

    private static Stack Offer(
        out PriceButtonGroup prices, out DeliveryButtonGroup delivery, out ToggleMenuButton fit, out SceneObject stamp, out Label importTime)
    {
        importTime = Ui.Text("", TextStyles.Label.Cut()).Wide(Length.Fill);
        var van = Ui.Icon("delivery", 26, Palette.Soft);
        stamp = van.Object;
        var note = Ui.Row(12, van, importTime).Wide(RightWidth);
        // The first figure follows the column: 441 - 156 = 285 in the wide layout, 396 - 156 = 240
        // otherwise.
        var buttons = PriceButtons.Create((RightWidth - 156, 140), out prices);
        var sale = Ui.Column(12, note, buttons).Aligned(1);
        // The whole of the price group is the column with the delivery note in it, not the buttons
        // alone.
        prices.whole = sale.Object;
        var fitButton = DealerScreen.UseButton("ui_fit", "ui_in_use", out fit);
        // No spacing, because the three are alternatives: ShowStage shows the sale, the fit button
        // or the delivery, depending on the level.
        return Ui.Column(0, sale, fitButton, DeliveryButtons.Create(RightWidth, out delivery, height: 56)).Aligned(1);
    }

    /// <summary>What shows the chosen part in the middle of the screen.</summary>
    private sealed record PartDisplay(
        Label Name,
        Picture Picture,
        OptionCycler Stage,
        TMProLocalizedLabel Description,
        SubPartSocketDisplay[] Sockets,
        SceneObject SocketRow);
}
