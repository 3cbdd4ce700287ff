/*
 * Shows the goal of an event in one row: the shifts left, the rewards, and a claim button or a
 * check mark. GameEventDetails calls Refresh with the goal whenever it redraws itself. A claim
 * goes straight to the goal, and the row is then refreshed from that same goal.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The goal of the perfect-shift event: how many shifts are still to come, and what they pay together.</summary>
public sealed class GameEventPerfectShiftsCompletionReward : Component
{
    private const float PictureSize = 52;

    /// <summary>
    /// Set by Refresh, which has to run before a claim, since ClaimAction relies on it.
    /// </summary>
    private PerfectShiftsGoal? shown;
    /// <summary>
    /// The list the reward row was built from, kept to tell whether it must be built again.
    /// </summary>
    private List<GameEventReward>? shownRewards;

    /// <summary>Tells how many shifts the goal still asks for.</summary>
    public required Label counter { get; init; }

    public required Stack rewardItems { get; init; }

    public required ButtonElement claimButton { get; init; }

    public required Picture checkmark { get; init; }

    /// <summary>
    /// The component sits on the row it hands out, so the caller places the row and hiding the
    /// component's object hides all of it.
    /// </summary>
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

    public void Refresh(PerfectShiftsGoal goal)
    {
        shown = goal;
        // Compares the lists themselves, not their contents: the row is rebuilt for another list,
        // while rewards changed within the same one would not show.
        if (shownRewards != goal.Rewards)
        {
            shownRewards = goal.Rewards;
            CreateRewards(goal.Rewards);
        }
        counter.Text = goal.IsPerfectShiftsEventComplete
            ? LocalizationManager.GetText("you_won_new")
            : LocalizationManager.GetText("perfect_shifts_required_text", $"{goal.perfectShiftsLeft}");
        // Before the goal is reached neither the button nor the check mark is shown.
        claimButton.Object.SetActive(goal.CanClaimPerfectShiftsReward);
        checkmark.Object.SetActive(goal.isPerfectShiftsEventRewardClaimed);
    }

    private void ClaimAction()
    {
        shown!.ClaimPerfectShiftsReward();
        // The claim changes the goal, and this brings the button and the check mark in line with
        // it.
        Refresh(shown);
    }

    private void CreateRewards(List<GameEventReward> rewards)
    {
        rewardItems.Clear();
        foreach (var reward in rewards)
        {
            var prize = reward.ToPrize();
            // Money takes the colour of its currency, and other prizes a neutral one.
            rewardItems.Add(Ui.Row(
                8,
                PrizePicture.Of(prize, PictureSize),
                Ui.Text(
                    FormatHelper.FormatAmount(reward.amount),
                    TextStyles.Head.Sized(28).In(prize is MoneyPrize money ? money.Currency.Color() : Palette.Headlight))));
        }
    }
}
