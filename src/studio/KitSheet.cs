/*
 * Lays out interface parts side by side on four screens, with their states set in code instead of
 * being reached by play. Each public method arranges a body from rows and columns and passes it to
 * Sheet, which places the first part and wraps them all in a named screen. The private helpers
 * create sample parts, put them into the states that the captions name and return them. The
 * methods share no fields, so they can be called in any order.
 */
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.UI;

namespace VortaRun.Studio;

/// <summary>Every part of the interface in all its states, to be compared with the design.</summary>
internal static class KitSheet
{
    public static Element Buttons()
    {
        var column = Ui.Column(16);
        // ButtonRow compares these words as plain text and draws one it does not know as normal,
        // so a new state needs a branch there as well as a word here.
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
        return Sheet("buttons", column, Ui.Action("Race").At(Anchor.LowerRight, -40, 36));
    }

    public static Element Controls() => Sheet(
        "controls",
        Ui.Row(
            48,
            Ui.Column(
                16,
                Titled("Tabs: selected, normal, new, locked", Tabs()),
                Titled("List rows: normal, pressed, disabled, selected", Rows().Wide(524))),
            Ui.Column(
                16,
                Titled("Window", DeliveryWindow()),
                Titled("Popup with a character", Ui.Space(388, 190))),
            Ui.Column(
                16,
                Titled("Toggle", Ui.Row(20, Ui.Toggle(true), Ui.Toggle(), Unusable(Ui.Toggle()))),
                Titled("Panel", Ui.Panel(Ui.Column(
                    4, Ui.Text("Best time", TextStyles.Label), Ui.Text("11.482", TextStyles.Won.Sized(58)))).Wide(330)))).Aligned(1));

    public static Element Signs() => Sheet(
        "signs",
        Ui.Column(
            16,
            Titled("Cards: rarity is told by colour, by word and by six pips", Cards()),
            Ui.Row(
                64,
                Titled("Badges", Ui.Row(
                    20, Ui.Dot(38), Ui.Count(3), Ui.Badge(BadgeColor.Winner, "Winner"), Ui.Badge(BadgeColor.Best, "New best"),
                    Ui.Badge(BadgeColor.Discount, "−25 %"))),
                Titled("Currency tags", Ui.Row(
                    36, Ui.Money(CurrencyType.Cash, 48250), Ui.Money(CurrencyType.Premium, 136), Ui.Money(CurrencyType.Versus, 2400),
                    Ui.Tag("fuel", "7", Palette.Fuel)))),
            Ui.Row(64, Titled("Sockets: fitted, empty, locked, extra", Sockets()), Titled("Busy", Ui.Busy()))));

    /// <summary>
    /// The tiny blank elements only push the pins away from the corner: the gap of 240 moves the
    /// row down and the gap of 80 moves its first pin to the right.
    /// </summary>
    public static Element Pins() => Sheet(
        "pins",
        Ui.Column(240, Ui.Space(1, 1), Ui.Row(80, Ui.Space(1, 1), Pin("Street race", PinState.Normal), Pin("Rival ladder", PinState.Selected), Boss(), Pin("Daily race", PinState.Finished))),
        Ui.Pointer("Choose a colour").At(Anchor.Right, -260, -80));

    /// <summary>
    /// Needs at least one part, since the first is indexed without a check. Later parts keep the
    /// anchors that their callers gave them.
    /// </summary>
    private static Element Sheet(string name, params Element[] parts)
    {
        // The result of At is dropped, so this relies on At changing the element that is already
        // in the array.
        parts[0].At(Anchor.UpperLeft, 40, -36);
        return Ui.Screen(name, parts);
    }

    private static Stack Titled(string title, Element part) => Ui.Column(12, Ui.Text(title, TextStyles.Label.In(Palette.Muted)), part);

    private static Stack ButtonRow(string state)
    {
        ButtonElement[] buttons =
        [
            Ui.Button(ButtonColor.Grey, "No, thanks"), Ui.Button(ButtonColor.Green, "OK"), Ui.Button(ButtonColor.Orange, "Race"),
            Ui.Button(ButtonColor.Delivery, "Skip", "delivery").Priced(CurrencyType.Premium, 6), Ui.Button(ButtonColor.Ads, "Watch", "video"),
        ];
        foreach (var button in buttons)
        {
            // Only two of the words become a ButtonState. The others stay Normal here and are told
            // apart by the next two lines: "pressed" ends as Normal, without news, and with the
            // pressed look.
            button.State = state switch { "disabled" => ButtonState.Disabled, "locked" => ButtonState.Locked, _ => ButtonState.Normal };
            button.HasNews = state == "new";
            button.ShowPressed(state == "pressed");
        }
        return Ui.Row(32, buttons);
    }

    private static Stack Tabs()
    {
        var tabs = new[] { "Colours", "Decals", "Neons", "Parts" }.Select(Ui.Tab).ToArray();
        // The indexes follow the caption in Controls: 0 is selected, 1 stays as created, 2 is new
        // and 3 is locked. Reordering the names moves the states to other tabs.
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
        // Row 0 stays untouched as the normal one; the others follow the order of the caption in
        // Controls.
        rows[1].ShowPressed(true);
        rows[2].State = RowState.Disabled;
        rows[3].State = RowState.Selected;
        return Ui.Column(8, rows);
    }

    private static Element DeliveryWindow() => Ui.Window("Delivery", Ui.Column(
        12,
        Ui.Row(16, Ui.Icon("turbo", 60), Ui.Column(-4, Ui.Text("It takes", TextStyles.Label.Sized(26)), Ui.Text("15:00", TextStyles.Won))).Sized(Length.Fill, Length.Fill),
        Ui.Row(12, Ui.Button(ButtonColor.Grey, "Wait").Wide(Length.Fill), Ui.Button(ButtonColor.Orange, "Skip").Priced(CurrencyType.Premium, 1).Wide(Length.Fill))
            .Wide(Length.Fill)).Sized(Length.Fill, Length.Fill)).Sized(388, 280);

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
            // Rarity counts from 1 while the array starts at 0: Common at index 0 shows 1 and
            // Elite at index 5 shows 6. The entries must therefore stay in rising order of rank.
            card.ShowRarity(i + 1);
            card.IsFromVideo = i == 3;
            row.Add(card);
        }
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
        // ToArray creates the four sockets once; an unbuffered query would make new ones on each
        // pass and lose the states set below.
        var sockets = Enumerable.Range(0, 4).Select(_ => Ui.Socket()).ToArray();
        // Index 1 is left as created, which stands for the empty socket in the caption.
        sockets[0].Show(ArtFiles.Icon("part-power"), rarity: 3);
        sockets[2].Show(SocketState.Locked);
        sockets[3].Show(SocketState.Extra);
        return Ui.Row(12, sockets);
    }

    private static MapPin Pin(string text, PinState state)
    {
        // The state picks both picture and note: Selected gives "race-rival" and "9th of 20",
        // Finished gives "race-daily" and no note, and other states fall through to "race-street".
        var pin = Ui.MapPin(text, state == PinState.Selected ? "race-rival" : state == PinState.Finished ? "race-daily" : "race-street");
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
