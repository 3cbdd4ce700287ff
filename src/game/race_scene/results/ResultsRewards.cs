using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>What the race has paid, line by line, and the sum.</summary>
public sealed class ResultsRewards : Component
{
    private const float TotalDelay = 0.7f;

    /// <summary>A line for each reason; a race shows those for which it pays.</summary>
    public required IReadOnlyDictionary<PayReason, ResultsReward> rows { get; init; }

    public ResultsReward raceFinishReward => rows[PayReason.RaceFinish];

    public ResultsReward idealShiftsReward => rows[PayReason.IdealShifts];

    public ResultsReward idealStartReward => rows[PayReason.IdealStart];

    public ResultsReward bonusDecalsReward => rows[PayReason.BonusDecals];

    public ResultsReward betReward => rows[PayReason.Bet];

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

    /// <summary>Lets all lines roll in, one after the other, and the sum last.</summary>
    public void SetAnimated(Race race, float delay)
    {
        // The stake left the purse at the start.
        var stake = race.GetPaidStake();
        total = race.GetTotalReward() + stake;
        idealShiftsReward.label!.Object.GetComponent<TMProLocalizedLabel>()!.RefreshParams($"{race.playerResult?.perfectShifts ?? 0}");
        foreach (var row in rows.Values)
        {
            row.SetActive(false);
        }
        foreach (var (i, (reason, amount)) in race.GetRewards().Index())
        {
            var gain = reason == PayReason.Bet ? amount + stake : amount;
            rows[reason].Transform.SiblingIndex = i;
            rows[reason].SetCurrency(race.Currency);
            rows[reason].SetAnimated(gain.GetCurrency(race.Currency), delay + (i * 0.1f));
        }
        ShowTotals(race, delay + TotalDelay);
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

    private void ShowTotals(Race race, float delay)
    {
        var missedCash = race.GetMissedSubscriberCash();
        var canSubscribe = race.RaceVariant == RaceVariant.Zone && RemoteConfig.Instance.SubscriptionEnabled;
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
