/*
 * Builds four still screens from the Ui factory methods, with the same parts side by side in fixed
 * states. Buttons, Controls, Signs and Pins are the entry points; each asks the private helpers
 * for groups of samples and hands them to Sheet, which places the first part and wraps them all in
 * a named screen. The helpers set by hand the states that a player's touch or a running game would
 * bring about. Nothing is kept between calls, so each call makes a fresh tree of elements. Many
 * captions list states in the order in which a helper sets them, so the two must be changed
 * together.
 */
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Studio;

/// <summary>Every part of the interface in all its states, to be compared with the design.</summary>
internal static class KitSheet
{
    /// <summary>
    /// Shrinks the whole row of race buttons through its transform. The box around that row in
    /// RaceButtons has a size of its own and does not follow this number.
    /// </summary>
    private const float RaceButtonScale = 0.66f;

    /// <summary>
    /// Gives one row for each state, then a row of samples that do not depend on a state: prices, a
    /// caption too long for its button, and buttons without a caption.
    /// </summary>
    public static Element Buttons()
    {
        var column = Ui.Column(16);
        // These names are compared as plain strings in ButtonRow. A misspelt one raises no error
        // there but gives a row of ordinary buttons.
        foreach (var state in new[] { "normal", "pressed", "disabled", "locked", "new" })
        {
            column.Add(ButtonRow(state));
        }
        column.Add(Ui.Row(
            32,
            Ui.Button(ButtonColor.Orange, "Buy").Priced(CurrencyType.Cash, 24000),
            Ui.Button(ButtonColor.Grey, "Buy").Priced(CurrencyType.Premium, 60),
            Ui.Button(ButtonColor.Grey, "A much longer text than fits"),
            Ui.SquareButton("settings"),
            Ui.IconButton("close")));
        // The race button must not come first, because Sheet sets the anchor of the first part and
        // would move it to the upper left corner.
        return Sheet("buttons", column, Ui.Action("Race").At(Anchor.LowerRight, -40, 36));
    }

    /// <summary>
    /// The captions over the tabs and rows name the states by position, so they hold only as long
    /// as Tabs and Rows keep their order.
    /// </summary>
    public static Element Controls() => Sheet(
        "controls",
        Ui.Row(
            34,
            Ui.Column(
                16,
                Titled("Tabs: selected, normal, new, locked", Tabs()),
                Titled("List rows: normal, pressed, disabled, selected", Rows().Wide(460))),
            Ui.Column(
                16,
                Titled("Window", DeliveryWindow()),
                Titled("Picker", Picker())),
            Ui.Column(
                16,
                Titled("Toggle", Ui.Row(20, Ui.Toggle(true), Ui.Toggle(), Unusable(Ui.Toggle()))),
                Titled("Slider", Slider()),
                Titled("Panel", Ui.Panel(Ui.Column(
                    4, Ui.Text("Best time", TextStyles.Label), Ui.Text("11.482", TextStyles.Won.Sized(58)))).Wide(330)))).Aligned(1));

    /// <summary>
    /// The two timers cover both looks named in their caption: 900 seconds is a quarter of an hour,
    /// and 43 is already within the last minute.
    /// </summary>
    public static Element Signs() => Sheet(
        "signs",
        Ui.Column(
            16,
            Titled("Cards: rarity is told by colour, by word and by six pips", Cards()),
            Ui.Row(
                64,
                Titled("Badges", Ui.Row(
                    20, Ui.Dot(38), Ui.Badge(BadgeColor.Winner, "Winner"), Ui.Badge(BadgeColor.Best, "New best"),
                    Ui.Badge(BadgeColor.Discount, "−25 %"))),
                Titled("Currency tags", Ui.Row(
                    36, Ui.Money(CurrencyType.Cash, 48250), Ui.Money(CurrencyType.Premium, 136), Ui.Money(CurrencyType.Versus, 2400),
                    Ui.Tag("fuel", "7", Palette.Fuel)))),
            Ui.Row(
                64, Titled("Sockets: fitted, empty, locked, extra", Sockets()), Titled("Steps", Steps()),
                Titled("Timers: running, last minute", Ui.Row(36, Timer(900), Timer(43)))).Aligned(1),
            Ui.Row(64, Titled("Bars", Bars()), Titled("Busy", Ui.Busy()), Titled("Empty", Ui.Nothing(
                "You own no such part yet.", Ui.Button(ButtonColor.Grey, "Open boxes")))).Aligned(1)));

    /// <summary>
    /// The empty pieces of 1 by 1 make the gaps of 240 and 80 count before the first pin too, which
    /// keeps the pins away from the corner. The icons below come from the characters of "12345",
    /// giving tier-1 to tier-5, with the boss added by name.
    /// </summary>
    public static Element Pins() => Sheet(
        "pins",
        Ui.Column(240, Ui.Space(1, 1), Ui.Row(80, Ui.Space(1, 1), Pin("Street race", PinState.Normal), Pin("Rival ladder", PinState.Selected), Boss(), Pin("Daily race", PinState.Finished))),
        Ui.Pointer("Choose a colour").At(Anchor.Right, -260, 120),
        Ui.Column(
            16,
            RaceButtons(),
            Ui.Row(16, [.. "12345".Select(tier => Ui.Icon($"tier-{tier}", 40)), Ui.Icon("tier-boss", 40)])).At(Anchor.LowerLeft, 40, 36));

    /// <summary>The driver's buttons: each moment for a shift, one pressed, the nitro ready and used up, the throttle.</summary>
    private static Pile RaceButtons()
    {
        var row = Ui.Row(12);
        // Moments 0 to 3 each appear once; the second 2 is there for the pressed button, so it can
        // be compared with the third, which has the same moment.
        foreach (var moment in new[] { 0, 1, 2, 3, 2 })
        {
            var (place, shift, _) = ThumbButtons.CreateShift();
            shift.SetState(moment);
            row.Add(place);
            // The row holds nothing but shift buttons so far, so the count reaches 5 only on the
            // last turn of the loop. A further moment, or something added to the row earlier,
            // would press a different button.
            if (row.Transform.Children.Count == 5)
            {
                // Calls the touch handler directly with an empty touch. No release is sent after
                // it, so the button stays down.
                shift.OnTouchDown(default);
            }
        }
        // Each call gives a new place, button and gauge, so disabling the second button and
        // emptying its gauge leaves the first pair as it was.
        var (nitro, _, full) = ThumbButtons.CreateNitro();
        full.Show(0.5f);
        var (used, usedButton, empty) = ThumbButtons.CreateNitro();
        usedButton.SetDisabled();
        empty.Show(0);
        row.Add(nitro);
        row.Add(used);
        row.Add(ThumbButtons.CreateThrottle().Place);
        row.Transform.LocalScale = new(RaceButtonScale);
        // The outer size is written out by hand, so a new button in the row or another scale needs
        // these numbers checked as well.
        return Ui.Over(row).Sized(1120, 170);
    }

    /// <summary>
    /// Expects at least one part, as an empty list would fail on the first index. Only that first
    /// part is placed here, replacing any anchor it had; the others must bring their own. Offsets
    /// count to the right and upwards, so 40 and -36 lead inwards from the upper left corner.
    /// </summary>
    private static Element Sheet(string name, params Element[] parts)
    {
        parts[0].At(Anchor.UpperLeft, 40, -36);
        return Ui.Screen(name, parts);
    }

    private static Stack Titled(string title, Element part) => Ui.Column(12, Ui.Text(title, TextStyles.Label.In(Palette.Muted)), part);

    /// <summary>
    /// Makes five buttons of different colours and puts them all in the state named by the string.
    /// </summary>
    private static Stack ButtonRow(string state)
    {
        ButtonElement[] buttons =
        [
            Ui.Button(ButtonColor.Grey, "No, thanks"), Ui.Button(ButtonColor.Green, "OK"), Ui.Button(ButtonColor.Orange, "Race"),
            Ui.Button(ButtonColor.Delivery, "Skip", "delivery").Priced(CurrencyType.Premium, 6), Ui.Button(ButtonColor.Ads, "Watch", "video"),
        ];
        foreach (var button in buttons)
        {
            // Only "disabled" and "locked" are values of State. "pressed" and "new" fall through
            // to Normal and show in the next two lines: "new" gives a normal button with HasNews
            // true and ShowPressed(false).
            button.State = state switch { "disabled" => ButtonState.Disabled, "locked" => ButtonState.Locked, _ => ButtonState.Normal };
            button.HasNews = state == "new";
            button.ShowPressed(state == "pressed");
        }
        return Ui.Row(32, buttons);
    }

    private static Stack Tabs()
    {
        // The array fixes the four tabs once. Left as a lazy query it could not be indexed, and
        // going through it again would create new tabs without the states set below.
        var tabs = new[] { "Colours", "Decals", "Neons", "Parts" }.Select(Ui.Tab).ToArray();
        // The second tab, at index 1, is left alone as the normal one.
        tabs[0].State = TabState.Selected;
        tabs[2].HasNews = true;
        tabs[3].State = TabState.Locked;
        return Ui.Row(8, tabs);
    }

    private static Stack Rows()
    {
        ListRow[] rows =
        [
            Ui.ListRow("tasks", "Win 3 races", "2 / 3"), Ui.ListRow("gearbox", "Shift perfectly", "8 / 10"),
            Ui.ListRow("versus", "Race in versus", "Tier 2"), Ui.ListRow("mechanic", "Fit an upgrade", "Done"),
        ];
        // The first row stays as created, to stand for the normal state.
        rows[1].ShowPressed(true);
        rows[2].State = RowState.Disabled;
        rows[3].State = RowState.Selected;
        return Ui.Column(8, rows);
    }

    /// <summary>
    /// The texts and the price are fixed samples with no running delivery behind them. The outer
    /// size of 388 by 280 is what the parts set to Fill have to share.
    /// </summary>
    private static Element DeliveryWindow() => Ui.Window("Delivery", Ui.Column(
        12,
        Ui.Row(16, Ui.Icon("turbo", 60), Ui.Column(-4, Ui.Text("It takes", TextStyles.Label.Sized(26)), Ui.Text("15:00", TextStyles.Won))).Sized(Length.Fill, Length.Fill),
        Ui.Row(12, Ui.Button(ButtonColor.Grey, "Wait").Wide(Length.Fill), Ui.Button(ButtonColor.Orange, "Skip").Priced(CurrencyType.Premium, 1).Wide(Length.Fill))
            .Wide(Length.Fill)).Sized(Length.Fill, Length.Fill)).Sized(388, 280);

    private static Stack Picker()
    {
        var dots = Ui.PageDots();
        dots.Show(2, 5);
        var many = Ui.PageDots();
        many.Show(4, 13);
        // The element goes into the layout, while its state is set through the cycler handed back
        // beside it. One arrow is enabled and the other is not, so a single picker shows both.
        var picker = Ui.Picker(300, out var cycler);
        cycler.Set("Stage 3", prevEnabled: true, nextEnabled: false);
        return Ui.Column(0, picker, dots, many).Aligned(0.5f);
    }

    private static Stack Slider()
    {
        var slider = Ui.Slider(300, out var behaviour);
        behaviour.SetProgress(0.68f);
        // The number is a separate text and is not tied to the slider, so it must be changed along
        // with the 0.68 above.
        return Ui.Row(32, slider, Ui.Text("68", TextStyles.Head));
    }

    private static Element Steps()
    {
        var row = Ui.Steps(4, out var steps);
        steps.Set(4, 2);
        return row;
    }

    private static Stack Timer(int seconds)
    {
        var row = Ui.Timer(out var timer);
        timer.Set(seconds);
        return row;
    }

    private static Stack Bars()
    {
        var level = Ui.Bar(6, Palette.Level, out var levelBar).Wide(250);
        var progress = Ui.Bar(10, Palette.Headlight, out var progressBar).Wide(250);
        var fuel = Ui.FuelBar(250, 20, 10, out var fuelBar);
        var low = Ui.FuelBar(250, 20, 10, out var lowBar);
        levelBar.Set(0.58f);
        progressBar.Set(0.72f);
        fuelBar.Set(0.7f);
        lowBar.Set(0, 0, 0.2f);
        return Ui.Column(14, level, progress, fuel, low);
    }

    /// <summary>
    /// Returns the same toggle it was given, so that the state can be set in the middle of the
    /// expression in Controls.
    /// </summary>
    private static Toggle Unusable(Toggle toggle)
    {
        toggle.IsUsable = false;
        return toggle;
    }

    private static Stack Cards()
    {
        (string Name, string Sign, string Value, string Rank)[] parts =
        [
            ("Power", "part-power", "+6", "Common"), ("Weight", "part-weight", "−18", "Uncommon"), ("Grip", "part-grip", "+90", "Rare"),
            ("Gearbox", "part-gearbox", "−24", "Epic"), ("Nitro", "part-nitro", "+16", "Legendary"), ("Power", "part-power", "+52", "Elite"),
        ];
        var row = Ui.Row(12);
        for (var i = 0; i < parts.Length; i++)
        {
            var card = Ui.Card(132, parts[i].Name, ArtFiles.Icon(parts[i].Sign), parts[i].Value, parts[i].Rank);
            // Rarity comes from the position, so the list above must run from the lowest to the
            // highest: Common at index 0 becomes 1, and Elite at index 5 becomes 6. The rank word
            // is mere text and is not checked against it.
            card.ShowRarity(i + 1);
            // Marks just the fourth card, the Epic one.
            card.IsFromVideo = i == 3;
            row.Add(card);
        }
        // Stands outside the loop because it gets its look from ShowBlueprint instead of a rarity
        // number.
        var blueprint = Ui.Card(132, "Tocari Nine", ArtFiles.Icon("blueprint"), "3 / 12", "Blueprint");
        blueprint.ShowBlueprint();
        row.Add(blueprint);
        var back = Ui.Card(132, "", null, "", "");
        back.IsFaceDown = true;
        row.Add(back);
        return row;
    }

    private static Stack Sockets()
    {
        // As with the tabs, the array is needed so that the sockets changed below are the very
        // ones put in the row. Index 1 is not touched and serves as the empty socket.
        var sockets = Enumerable.Range(0, 4).Select(_ => Ui.Socket()).ToArray();
        sockets[0].Show(ArtFiles.Icon("part-power"), rarity: 3);
        sockets[2].Show(SocketState.Locked);
        sockets[3].Show(SocketState.Extra);
        return Ui.Row(12, sockets);
    }

    private static MapPin Pin(string text, PinState state)
    {
        // Selected takes the rival icon and Finished the daily one; any other state falls back to
        // the street icon.
        var pin = Ui.MapPin(text, state == PinState.Selected ? "race-rival" : state == PinState.Finished ? "race-daily" : "race-street");
        // Only the selected pin has a note; the others get an empty text.
        pin.Note.Text = state == PinState.Selected ? "9th of 20" : "";
        pin.State = state;
        return pin;
    }

    private static MapPin Boss()
    {
        var pin = Ui.MapPin("Boss");
        pin.ShowPortrait("boss_1_docks");
        pin.HasNews = true;
        return pin;
    }
}
