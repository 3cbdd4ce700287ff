/*
 * Plays the opponent's turn. StartOpponentTurn takes the turn from the player and schedules
 * ChangeBetByAI after a random wait. That asks the bidder, then agrees, cancels, or lets Propose
 * put a new stake on the table and hand the turn back.
 */
using VortaRun.Engine;

namespace VortaRun.Game.Versus;

// The opponent's turns.
public sealed partial class VersusBetWindow
{
    private const int ShortestThought = 1;
    private const int LongestThought = 7;

    private VersusBidder bidder = null!;

    private void StartOpponentTurn()
    {
        isPlayerBetting = false;
        Refresh();
        StartTimer();
        Reinvoke(ChangeBetByAI, GameEngine.Random.Range(ShortestThought, LongestThought + 1));
    }

    private void ChangeBetByAI()
    {
        // The bidder counts every call as a move against its patience, so ask it once per turn.
        var answer = bidder.Answer(lastProposedBetValue);
        switch (answer.Kind)
        {
            case BidKind.Accept:
                Agree();
                break;
            case BidKind.Leave:
                CancelBetting(BetCancelReason.OpponentLeft);
                break;
            default:
                Propose(answer.Value);
                break;
        }
    }

    private void Propose(int value)
    {
        (betValue, lastProposedBetValue) = (value, value);
        RefreshSlider();
        isPlayerBetting = true;
        Refresh();
        StartTimer();
    }
}
