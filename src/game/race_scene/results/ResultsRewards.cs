using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>What the race has paid, line by line, and the sum.</summary>
public sealed class ResultsRewards : Component
{
    private const float TotalDelay = 0.7f;

    public required ResultsReward raceFinishReward { get; init; }

    public required ResultsReward idealShiftsReward { get; init; }

    public required ResultsReward idealStartReward { get; init; }

    public required ResultsReward bonusDecalsReward { get; init; }

    public required ResultsReward betReward { get; init; }

    public required ResultsReward totalCashReward { get; init; }

    public required ResultsReward totalPremiumReward { get; init; }

    public required ResultsReward totalVersusReward { get; init; }

    /// <summary>What the player got, beside what a subscriber would have got.</summary>
    public required ResultsReward totalCashIfVipEnabledButNotBought { get; init; }

    public required ResultsReward totalVipCashIfVipEnabledButNotBought { get; init; }

    public required Label totalLabel { get; init; }

    /// <summary>The line above the sum and what lies between them.</summary>
    public required SceneObject frame { get; init; }

    /// <summary>The sum's colour for subscribers.</summary>
    public Color vipTotalColor { get; init; } = Palette.Gold;

    public Reward total { get; private set; }

    /// <summary>Names the number of perfect shifts in their line.</summary>
    public void SetShiftCount(int count) =>
        idealShiftsReward.label!.Object.GetComponent<TMProLocalizedLabel>()!.RefreshParams($"{count}");

    /// <summary>Lets all lines roll in, one after the other, and the sum last.</summary>
    /// <param name="missedCash">How much more a subscriber would have got.</param>
    public void SetAnimated(
        CurrencyType currencyType,
        int raceFinishAmount,
        int idealShiftsAmount,
        int idealStartAmount,
        int bonusDecalAmount,
        int betAmount,
        Reward totalReward,
        int missedCash,
        float delay,
        RaceVariant raceVariant)
    {
        total = totalReward;
        var isCash = currencyType == CurrencyType.Cash;
        (int Amount, ResultsReward Row)[] rows =
        [
            (raceFinishAmount, raceFinishReward),
            (idealShiftsAmount, idealShiftsReward),
            (idealStartAmount, idealStartReward),
            isCash ? (bonusDecalAmount, bonusDecalsReward) : (betAmount, betReward),
        ];
        (isCash ? betReward : bonusDecalsReward).SetActive(false);
        for (var i = 0; i < rows.Length; i++)
        {
            rows[i].Row.SetCurrency(currencyType);
            rows[i].Row.SetAnimated(rows[i].Amount, delay + (i * 0.1f));
        }
        ShowTotals(missedCash, delay + TotalDelay, raceVariant);
        totalLabel.Object.SetActive(false);
        frame.SetActive(false);
        Invoke(ShowFrame, delay);
        Invoke(PlayRoll, delay + TotalDelay);
        Invoke(ForceFinish, delay + 1);
    }

    /// <summary>Says at once that the last line is the sum.</summary>
    public void ForceFinish()
    {
        CancelInvoke();
        ShowFrame();
        totalLabel.Object.SetActive(true);
    }

    private void ShowFrame() => frame.SetActive(true);

    private void PlayRoll() => MenuAudio.instance?.PlayResultsRoll();

    private static void ShowIf(bool isShown, ResultsReward row, int amount, float delay)
    {
        if (isShown)
        {
            row.SetAnimated(amount, delay);
        }
        else
        {
            row.SetActive(false);
        }
    }

    private void ShowTotals(int missedCash, float delay, RaceVariant raceVariant)
    {
        var canSubscribe = raceVariant == RaceVariant.Zone && RemoteConfig.Instance.SubscriptionEnabled;
        var hasCash = total.Cash > 0 || (total.PremiumCurrency == 0 && total.VersusCurrency == 0);
        var isCompared = canSubscribe && missedCash > 0;
        if (canSubscribe && PlayerData.isSubscriptionActive)
        {
            totalLabel.Color = vipTotalColor;
            totalCashReward.rewardDisplay.Color = vipTotalColor;
        }
        ShowIf(hasCash, totalCashReward, total.Cash, delay);
        ShowIf(isCompared, totalCashIfVipEnabledButNotBought, total.Cash, delay);
        ShowIf(isCompared, totalVipCashIfVipEnabledButNotBought, total.Cash + missedCash, delay);
        ShowIf(total.PremiumCurrency >= 1, totalPremiumReward, total.PremiumCurrency, delay + 0.1f);
        ShowIf(total.VersusCurrency != 0, totalVersusReward, total.VersusCurrency, delay);
    }
}
