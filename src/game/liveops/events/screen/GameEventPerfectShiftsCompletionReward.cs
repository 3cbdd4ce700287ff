using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The goal of the perfect-shift event: how many shifts are still to come, and what they pay together.</summary>
public sealed class GameEventPerfectShiftsCompletionReward : Component
{
    private const float PictureSize = 52;

    private GameEventHolder? shown;

    /// <summary>Tells how many shifts the goal still asks for.</summary>
    public required Label counter { get; init; }

    public required Stack rewardItems { get; init; }

    public required ButtonElement claimButton { get; init; }

    public required Picture checkmark { get; init; }

    private static GameEventsManager Manager => GameEventsManager.Instance;

    public static GameEventPerfectShiftsCompletionReward Create(out Element row)
    {
        var words = Ui.Text("", TextStyles.Head.Cut()).Wide(Length.Fill);
        var rewards = Ui.Row(24);
        var claim = Ui.Button(ButtonColor.Green, "").Saying("events_claim_goal").Sized(260, 56);
        var check = Ui.Icon("check", 40, Palette.Fine);
        row = Ui.Row(24, Ui.Icon("perfect-shift", 40, Palette.Fine), words, rewards, claim, check).Sized(Length.Fill, 60);
        var goal = row.Object.AddComponent(new GameEventPerfectShiftsCompletionReward
        {
            counter = words,
            rewardItems = rewards,
            claimButton = claim,
            checkmark = check,
        });
        claim.Calls(goal.ClaimAction);
        return goal;
    }

    public void Refresh(GameEventHolder data)
    {
        if (shown != data)
        {
            shown = data;
            CreateRewards(data.eventCompletedRewards);
        }
        counter.Text = Manager.PerfectShifts.IsPerfectShiftsEventComplete
            ? LocalizationManager.GetText("you_won_new")
            : LocalizationManager.GetText("perfect_shifts_required_text", $"{Manager.PerfectShifts.perfectShiftsLeft}");
        claimButton.Object.SetActive(Manager.PerfectShifts.CanClaimPerfectShiftsReward);
        checkmark.Object.SetActive(Manager.PerfectShifts.isPerfectShiftsEventRewardClaimed);
    }

    private void ClaimAction()
    {
        Manager.PerfectShifts.ClaimPerfectShiftsReward();
        Refresh(shown!);
    }

    private void CreateRewards(List<GameEventReward> rewards)
    {
        rewardItems.Clear();
        foreach (var reward in rewards)
        {
            var prize = reward.ToPrize();
            rewardItems.Add(Ui.Row(
                8,
                PrizePicture.Of(prize, PictureSize),
                Ui.Text(
                    FormatHelper.FormatAmount(reward.amount),
                    TextStyles.Head.Sized(28).In(prize is MoneyPrize money ? money.Currency.Color() : Palette.Headlight))));
        }
    }
}
