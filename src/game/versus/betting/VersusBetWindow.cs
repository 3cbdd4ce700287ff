/*
 * Runs the bargaining over a stake as a loop of two turns. Set starts the opponent's turn; after a
 * short wait ChangeBetByAI asks the VersusBidder, and Propose gives the turn to the player, whose
 * AcceptBetAction either closes the deal or starts the opponent's turn again. Both turns share
 * isPlayerBetting, betValue, lastProposedBetValue and one countdown, and Refresh derives the
 * display from them, so it has to follow each change. A bargaining ends through AcceptBet or
 * CancelBetting, which stop the timers before they tell parent; parent must therefore be set
 * before Set is called.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Lets player and opponent agree on a stake: they propose in turn until one accepts, leaves or lets the time run out.</summary>
public sealed class VersusBetWindow : Window
{
    /// <summary>
    /// Counts for the opponent's turn too. The longest thought is well below it, so the opponent
    /// answers before the countdown ends.
    /// </summary>
    private const int secondsPerPlayerAction = 15;
    private const int ShortestThought = 1;
    private const int LongestThought = 7;

    /// <summary>
    /// The caller's range with its upper end cut to what the player owns; Set replaces it for each
    /// bargaining.
    /// </summary>
    private IntRange betRange = new();
    /// <summary>
    /// True while the countdown runs, in either turn; whose turn it is stands in isPlayerBetting.
    /// </summary>
    private bool isSomeoneBetting;
    private int betSecondsRemaining;
    private int buttonChangeDelta = 10;
    /// <summary>
    /// Created by Set, as it keeps the count of moves and the risen limit of one bargaining.
    /// </summary>
    private VersusBidder bidder = null!;

    /// <summary>Told how the bargaining ended.</summary>
    public VersusPane parent = null!;

    public required VersusReplayItem item { get; init; }

    /// <summary>The player, across from the opponent.</summary>
    public required VersusReplayItem playerItem { get; init; }

    public required MenuSlider slider { get; init; }

    /// <summary>Change the stake by a step.</summary>
    public required ButtonElement lessButton { get; init; }

    public required ButtonElement moreButton { get; init; }

    public required TMProFontLabel betDisplay { get; init; }

    public required TMProFontLabel lastBetDisplay { get; init; }

    /// <summary>Hidden until somebody has proposed something.</summary>
    public required Element lastBetGroup { get; init; }

    public required Label betMinDisplay { get; init; }

    public required Label betMaxDisplay { get; init; }

    /// <summary>What the player owns, which ends the range.</summary>
    public required TMProFontLabel chipsDisplay { get; init; }

    public required Label betTimeDisplay { get; init; }

    public required TMProLocalizedLabel acceptBetButtonLabel { get; init; }

    public required ButtonElement acceptBetButton { get; init; }

    /// <summary>What the player sees in the own turn, and while the opponent thinks.</summary>
    public required Element[] playerBetGroup { get; init; }

    public required Element opponentBetGroup { get; init; }

    /// <summary>Why a bargaining came to nothing.</summary>
    public enum BetCancelReason
    {
        /// <summary>
        /// Timeout and OpponentLeft bring up a popup; the other reasons end the bargaining without
        /// one.
        /// </summary>
        Other = 0,
        Timeout = 1,
        OpponentLeft = 2,
        ConnectionLost = 3,
    }

    /// <summary>The player's candidate, or what the opponent has proposed.</summary>
    public int betValue { get; private set; }

    /// <summary>What lies on the table.</summary>
    public int lastProposedBetValue { get; private set; }

    public bool isPlayerBetting { get; private set; } = true;

    /// <summary>
    /// With 500 on the table the button accepts while the candidate is 500, turns into a new bet at
    /// 600, and accepts again once the player is back at 500.
    /// </summary>
    private bool CanAccept => betValue == lastProposedBetValue;

    /// <summary>Opens the bargaining with an opponent, who makes the first proposal. Nobody can bet more than they have.</summary>
    public void Set(
        VersusReplay replay, IntRange betRange, IntRange aiBetRange, int buttonDelta, int maxAiBetChanges, IntRange allowedBetChange)
    {
        item.Set(replay, enabled: true);
        // With a range of 100 to 5000 and 1200 owned, the player can choose from 100 to 1200; with
        // 50 owned the range shrinks to 100 to 100. A new range is made, so the caller's keeps its
        // limits. Math.Clamp throws if min is above max.
        this.betRange = new IntRange(betRange.min, Math.Clamp(PlayerData.VersusCurrency, betRange.min, betRange.max));
        bidder = new VersusBidder(aiBetRange, maxAiBetChanges, allowedBetChange);
        (betValue, lastProposedBetValue, buttonChangeDelta) = (betRange.min, 0, buttonDelta);
        slider.Progress = 0;
        StartOpponentTurn();
    }

    public void Refresh()
    {
        betDisplay.SetLabelText(isPlayerBetting ? $"[vers] {FormatHelper.FormatAmount(betValue)}" : "…");
        lastBetDisplay.SetLabelText($"[vers] {FormatHelper.FormatAmount(lastProposedBetValue)}");
        // Set puts 0 on the table, which stands for no proposal yet.
        lastBetGroup.Object.SetActive(lastProposedBetValue > 0);
        (betMinDisplay.Text, betMaxDisplay.Text) = (FormatHelper.FormatAmount(betRange.min), FormatHelper.FormatAmount(betRange.max));
        // The opponent's proposal can exceed what the player owns; the text then says so instead
        // of just naming the chips.
        chipsDisplay.SetLabelText(LocalizationManager.GetText(
            lastProposedBetValue > PlayerData.VersusCurrency ? "versus_chips_too_few" : "versus_chips_owned",
            FormatHelper.FormatAmount(PlayerData.VersusCurrency)));
        lessButton.State = betValue > betRange.min ? ButtonState.Normal : ButtonState.Disabled;
        moreButton.State = betValue < betRange.max ? ButtonState.Normal : ButtonState.Disabled;
        acceptBetButton.State = PlayerData.CanSpendCurrency(CurrencyType.Versus, betValue) ? ButtonState.Normal : ButtonState.Disabled;
        acceptBetButtonLabel.Refresh(CanAccept ? "race_vs" : "bet_vs");
        foreach (var part in playerBetGroup)
        {
            part.Object.SetActive(isPlayerBetting);
        }
        opponentBetGroup.Object.SetActive(!isPlayerBetting);
        RefreshTime();
    }

    public override void Hide()
    {
        base.Hide();
        // Without this a pending answer or tick would go on and could end the bargaining after the
        // window has closed.
        Stop();
    }

    public void RefreshTime() => betTimeDisplay.Text = isSomeoneBetting ? FormatHelper.FormatSeconds(betSecondsRemaining) : "-:--";

    public void IncrementBetAction() => StepBet(buttonChangeDelta);

    public void DecrementBetAction() => StepBet(-buttonChangeDelta);

    /// <summary>Takes what lies on the table, or proposes something else.</summary>
    public void AcceptBetAction()
    {
        // Refresh already hides or disables the button in the first two cases; the checks keep the
        // rule for a call that comes all the same.
        if (!isPlayerBetting)
        {
            Log.Warning("Trying to make a bet during the ai turn");
        }
        else if (!PlayerData.CanSpendCurrency(CurrencyType.Versus, betValue))
        {
            Log.Warning("The player can't pay the bet");
        }
        else if (CanAccept)
        {
            AcceptBet();
        }
        else
        {
            // Must be stored before the turn changes, because ChangeBetByAI hands this value to
            // the bidder and Refresh shows it.
            lastProposedBetValue = betValue;
            StartOpponentTurn();
        }
    }

    public void CancelBetAction() => CancelBetting(BetCancelReason.Other);

    public void CancelBetting(BetCancelReason reason)
    {
        // Comes first, so that no tick or late answer can end the same bargaining a second time.
        Stop();
        switch (reason)
        {
            case BetCancelReason.OpponentLeft:
                ShowOpponentLeftPopup();
                break;
            case BetCancelReason.Timeout:
                ShowTimeoutPopup();
                break;
        }
        parent.BettingCancelled();
    }

    /// <summary>Takes over where the player has moved the slider to.</summary>
    public void SliderValueChanged()
    {
        if (isPlayerBetting)
        {
            // Rounded because stakes are whole: halfway between 100 and 1200 gives 650. During the
            // opponent's turn a move of the slider changes nothing.
            betValue = (int)MathF.Round(betRange.Lerp(slider.Progress));
            Refresh();
        }
    }

    /// <summary>
    /// Added and removed as a pair, so that the handler is registered once however often the window
    /// opens.
    /// </summary>
    protected override void OnEnabled() => slider.ChangedEvent.Add(SliderValueChanged);

    protected override void OnDisabled() => slider.ChangedEvent.Remove(SliderValueChanged);

    private static void ShowTimeoutPopup() =>
        PopupManager.Ask(new Question("time_out_vs", "you_ran_out_of_time_vs", PopupButtonParams.Green("popup_ok")));

    /// <summary>Somebody who offered all there was should know what was missing.</summary>
    private void ShowOpponentLeftPopup() => PopupManager.Ask(lastProposedBetValue < bidder.LeastAccepted
        ? new Question("", "versus_bet_too_low", PopupButtonParams.Green("popup_ok"))
        {
            BodyParameters = [FormatHelper.FormatAmount(bidder.LeastAccepted)],
        }
        : new Question("", "ai_didnt_accept", PopupButtonParams.Green("popup_ok")));

    private void StepBet(int change)
    {
        if (isPlayerBetting)
        {
            // Clamped, so a last step may be shorter: 1195 + 10 ends at 1200 if that is the
            // maximum. The slider is then set from the result.
            betValue = betRange.ClampValue(betValue + change);
            RefreshSlider();
            Refresh();
        }
    }

    private void RefreshSlider() => slider.Progress = betRange.ILerp(betValue);

    private void StartOpponentTurn()
    {
        isPlayerBetting = false;
        // Reads isPlayerBetting, so the flag has to change first.
        Refresh();
        StartTimer();
        Reinvoke(ChangeBetByAI, GameEngine.Random.Range(ShortestThought, LongestThought + 1));
    }

    private void ChangeBetByAI()
    {
        // In the first turn the value is 0, and the bidder ignores it and opens with a proposal.
        // Each call uses up one move: with a patience of 3 it opens, may counter once, and at the
        // third call accepts or leaves.
        var answer = bidder.Answer(lastProposedBetValue);
        switch (answer.Kind)
        {
            case BidKind.Accept:
                AcceptBet();
                break;
            case BidKind.Leave:
                CancelBetting(BetCancelReason.OpponentLeft);
                break;
            default:
                Propose(answer.Value);
                break;
        }
    }

    /// <summary>
    /// The table keeps the full value while the candidate stays within the player's range. If 1500
    /// is proposed to somebody with 1200, betValue becomes 1200, CanAccept is false, and the button
    /// offers a bet of 1200 instead of the race.
    /// </summary>
    private void Propose(int value)
    {
        (betValue, lastProposedBetValue) = (betRange.ClampValue(value), value);
        RefreshSlider();
        // Set after the slider has moved: a change reported by that move is still ignored by
        // SliderValueChanged and can't overwrite betValue.
        isPlayerBetting = true;
        Refresh();
        StartTimer();
    }

    private void AcceptBet()
    {
        Stop();
        // Right for both sides: the player accepts only when the candidate equals this value, and
        // the opponent accepts what the player has just put there.
        parent.BettingFinished(lastProposedBetValue);
    }

    /// <summary>Nobody's turn is left to run out over another screen.</summary>
    private void Stop()
    {
        // Drops the opponent's pending answer as well as the ticking.
        CancelInvoke();
        isSomeoneBetting = false;
    }

    private void StartTimer()
    {
        (isSomeoneBetting, betSecondsRemaining) = (true, secondsPerPlayerAction);
        RefreshTime();
        // The first tick comes after one second, so the fifteenth brings the count from 15 to 0
        // and ends the bargaining.
        ReinvokeRepeating(TickDown, 1, 1);
    }

    private void TickDown()
    {
        betSecondsRemaining--;
        RefreshTime();
        if (betSecondsRemaining <= 0)
        {
            CancelBetting(BetCancelReason.Timeout);
        }
    }
}
