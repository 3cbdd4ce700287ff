/*
 * Builds two layouts of stat rows, Plain with four stats and Changeable with five, and ties each
 * to a StatDisplayGroup. Both make one row and one display for each index of the shared arrays,
 * and Join then hands the displays to the group by position. The caller gets the layout as the
 * result and the group, through which values are set, as the out parameter.
 */
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the rows in which a car's stats are shown.</summary>
internal static class StatRows
{
    /// <summary>
    /// Index i stands for the same stat here, in Icons, in IsLowerBetter and in Join, so a new
    /// order has to be made in all four.
    /// </summary>
    private static readonly string[] NameIds = ["ui_power", "ui_weight", "ui_grip", "ui_gearbox", "ui_nitro_seconds"];
    private static readonly string[] Icons = ["part-power", "part-weight", "part-grip", "part-gearbox", "nitro"];

    /// <summary>Pounds and the milliseconds of a shift are better when they are fewer.</summary>
    private static readonly bool[] IsLowerBetter = [false, true, false, true, false];

    private static readonly TextStyle Name = TextStyles.Label.Sized(26).Cut();
    private static readonly TextStyle Value = TextStyles.Head.Sized(36).Right().Running();

    /// <summary>Large figures with the bar below them, for a car that is looked at. On a narrow screen they stay above the car.</summary>
    public static Stack Plain(float width, out StatDisplayGroup group)
    {
        var (figures, gap, rowGap) = ScreenLayout.IsWide ? (Value, 4, 20) : (Value.Sized(30), 0, 9);
        // Four rows take only the first four names, which leaves nitro out.
        var rows = new Stack[4];
        var stats = new StatDisplay[4];
        for (var i = 0; i < stats.Length; i++)
        {
            var (name, value, bar) = (Ui.Text("", Name).Wide(Length.Fill), Ui.Text("", figures), CreateBar(out var parts));
            name.Localized(NameIds[i]);
            rows[i] = Ui.Column(gap, Ui.Row(14, Ui.Icon(Icons[i], 28, Palette.Soft), name, value).Wide(Length.Fill), bar).Wide(width);
            stats[i] = rows[i].Object.AddComponent(new StatDisplay { label = name, valueDisplay = value, bar = parts });
        }
        return Join(Ui.Column(rowGap, rows), stats, out group);
    }

    /// <summary>One line for each stat, nitro too, with room for what a change brings.</summary>
    public static Stack Changeable(float width, out StatDisplayGroup group)
    {
        var rows = new Stack[NameIds.Length];
        var stats = new StatDisplay[NameIds.Length];
        for (var i = 0; i < stats.Length; i++)
        {
            // Name and value have fixed widths and the bar fills the rest, so the bars line up
            // from row to row.
            var (name, value, bar) = (Ui.Text("", Name).Wide(116), Ui.Text("", Value.Sized(30)).Wide(76), CreateBar(out var parts));
            var (arrow, amount) = (Ui.Icon("up", 20), Ui.Text("", Value.Sized(28)));
            var change = Ui.Row(4, arrow, amount);
            name.Localized(NameIds[i]);
            // The change sits in a box of fixed size, which keeps its room in the row while the
            // change is hidden.
            rows[i] = Ui.Row(12, Ui.Icon(Icons[i], 26, Palette.Soft), name, bar, value, Ui.Over(change.At(Anchor.Right)).Sized(78, 36)).Wide(width);
            // With lowerIsBetter, a weight change of -50 counts as an improvement: it gets the
            // "up" arrow and the better colour, and its amount keeps the minus sign.
            stats[i] = rows[i].Object.AddComponent(new ChangeableStatDisplay
            {
                label = name,
                valueDisplay = value,
                bar = parts,
                lowerIsBetter = IsLowerBetter[i],
                changeGroup = change.Object,
                changeDisplay = amount,
                changeArrowRenderer = arrow,
            });
        }
        return Join(Ui.Column(5, rows), stats, out group);
    }

    private static Bar CreateBar(out ColoredBar parts)
    {
        var bar = new SceneObject("bar").AddComponent(new Bar { Width = Length.Fill, Height = 5 });
        // The order of meaning matters: ChangeableStatDisplay passes the part that gets better as
        // secondary and the part that gets worse as tertiary.
        parts = bar.Object.AddComponent(new ColoredBar
        {
            mainBar = bar.AddPart(Palette.Headlight),
            secondaryBar = bar.AddPart(Palette.BetterBar),
            tertiaryBar = bar.AddPart(Palette.WorseBar),
        });
        return bar;
    }

    private static Stack Join(Stack rows, StatDisplay[] stats, out StatDisplayGroup group)
    {
        // With four displays the fifth lookup gives null, and the group then skips nitro.
        group = rows.Object.AddComponent(
            new StatDisplayGroup { power = stats[0], weight = stats[1], grip = stats[2], gearbox = stats[3], nitro = stats.ElementAtOrDefault(4) });
        return rows;
    }
}
