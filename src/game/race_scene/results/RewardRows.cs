/*
 * Builds the column of reward lines, the comparison with and without subscription, and the totals,
 * and binds them into one ResultsRewards. Helpers make a row and attach a ResultsReward to its
 * object, so the layout and the behaviour that animates it share that object. Texts for amounts
 * start empty; ResultsRewards fills the lines a race pays for and hides the others.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the lines of what a race has paid.</summary>
internal static class RewardRows
{
    private const float RowHeight = 38;

    public static Stack Build(float width, out ResultsRewards rewards)
    {
        // ResultsRewards looks lines up by reason, so a reason that a race can pay needs an entry
        // here; a missing key throws.
        var rows = new Dictionary<PayReason, ResultsReward>
        {
            [PayReason.RaceFinish] = Row("finish", "results_finish"),
            [PayReason.IdealShifts] = Row("perfect-shift", "results_perfect_shifts"),
            [PayReason.IdealStart] = Row("perfect-start", "results_perfect_start"),
            [PayReason.BonusDecals] = Row("decal", "results_decal_bonus"),
            [PayReason.Bet] = Row("chips", "results_bet"),
        };
        var plain = Compared("results_without_vip", Palette.Soft, out var plainReward);
        var vip = Compared("results_with_vip", Palette.Gold, out var vipReward);
        var label = Ui.Text("", TextStyles.Head.Sized(30)).Localized("results_total");
        // The label's box takes the spare width and pushes the sums to the right.
        var totals = Ui.Row(
            20,
            Ui.Over(label.At(Anchor.Left)).Sized(Length.Fill, 40),
            Total(CurrencyType.Premium, 38, out var premium),
            Total(CurrencyType.Versus, 54, out var versus),
            Total(CurrencyType.Cash, 54, out var cash)).Sized(Length.Fill, 64);
        // Rule and comparison share one object, so hiding the frame hides both at once.
        var frame = Ui.Column(
            0, Ui.Over(Ui.Block(Color.White.WithAlpha(0.25f), Length.Fill, 1.5f)).Sized(Length.Fill, 16), Ui.Row(24, plain, vip)).Wide(Length.Fill);
        // The stack is found on the reward's own object because Row attached the reward there. The
        // order here is only a start: SetAnimated moves paid lines to the front.
        var column = Ui.Column(0, [.. rows.Values.Select(row => row.GetComponent<Stack>()!), frame, totals]).Wide(width);
        rewards = column.Object.AddComponent(new ResultsRewards
        {
            rows = rows,
            totalCashReward = cash,
            totalPremiumReward = premium,
            totalVersusReward = versus,
            totalCashIfVipEnabledButNotBought = plainReward,
            totalVipCashIfVipEnabledButNotBought = vipReward,
            frame = frame.Object,
            totalLabel = label,
        });
        return column;
    }

    private static ResultsReward Row(string icon, string textId)
    {
        var words = Ui.Text("", TextStyles.Text.Sized(26).In(Palette.Soft).Cut()).Localized(textId).Wide(Length.Fill);
        var (sign, amount) = (Ui.Icon(icon, 26, Palette.Soft), Ui.Text("", TextStyles.Head.Sized(28).Running()));
        // An offset of 430 starts the sign beyond the 420 wide line. As the label is passed along,
        // the sign rolls for the full animTime and uncovers the words on its way.
        return Ui.Row(13, sign, words, amount).Sized(Length.Fill, RowHeight).Object
            .AddComponent(new ResultsReward { rewardDisplay = amount, label = words, icon = sign, posOffset = 430 });
    }

    /// <summary>
    /// Leaves the label out, which shortens the roll to the half second before counting starts. The
    /// sign scales with the text: a size of 54 gives about 35.6.
    /// </summary>
    private static Stack Total(CurrencyType currency, float size, out ResultsReward reward)
    {
        var sign = Ui.Icon(currency.Icon(), size * 0.66f, currency.Color());
        var amount = Ui.Text("", TextStyles.Won.Sized(size).In(currency.Color()).Running());
        return Ui.Row(12, sign, amount)
            .Paying(new ResultsReward { rewardDisplay = amount, icon = sign, posOffset = 300 }, out reward);
    }

    /// <summary>
    /// The words stay out of the behaviour, so they are readable at once, and the sign, which
    /// stands between words and amount, travels just 36.
    /// </summary>
    private static Stack Compared(string textId, Color color, out ResultsReward reward)
    {
        var words = Ui.Text("", TextStyles.Least.In(color)).Localized(textId);
        var (sign, amount) = (Ui.Icon("cash", 18, color), Ui.Text("", TextStyles.Least.In(color).Running()));
        return Ui.Row(8, words, sign, amount)
            .Paying(new ResultsReward { rewardDisplay = amount, icon = sign, posOffset = 36 }, out reward);
    }

    /// <summary>
    /// Returns the row and passes the behaviour out, so that a line can be built right inside the
    /// list of its parent's children.
    /// </summary>
    private static Stack Paying(this Stack row, ResultsReward behaviour, out ResultsReward reward)
    {
        reward = row.Object.AddComponent(behaviour);
        return row;
    }
}
