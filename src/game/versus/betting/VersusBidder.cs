using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>What somebody does when it is their turn to bargain.</summary>
public enum BidKind
{
    Propose,
    Accept,
    Leave,
}

/// <summary>One move of the opponent; only a proposal has a value.</summary>
public readonly record struct Bid(BidKind Kind, int Value = 0);

/// <summary>The opponent's side of the bargaining: stakes that suit, some patience, and a limit that may rise.</summary>
public sealed class VersusBidder(IntRange accepted, int patience, IntRange allowedRise)
{
    private readonly IntRange accepted = accepted.Clone();
    private readonly IntRange allowedRise = allowedRise.Clone();
    private readonly int firstLimit = accepted.max;
    private int moves;

    /// <summary>Under this stake no race comes about.</summary>
    public int LeastAccepted => accepted.min;

    /// <summary>Makes the first proposal, and later answers what the player has proposed.</summary>
    public Bid Answer(int proposed)
    {
        moves++;
        if (moves == 1)
        {
            return new(BidKind.Propose, GameEngine.Random.Range(accepted.min, Math.Max(accepted.min + 1, accepted.max)));
        }
        if (accepted.ContainsValue(proposed, inclusive: true))
        {
            return new(BidKind.Accept);
        }
        if (moves >= patience)
        {
            return new(BidKind.Leave);
        }
        if (proposed > accepted.max && allowedRise.min != allowedRise.max)
        {
            // The next rise is never smaller than this one.
            allowedRise.min = GameEngine.Random.Range(allowedRise.min, allowedRise.max + 1);
            accepted.max = firstLimit + allowedRise.min;
        }
        return new(BidKind.Propose, accepted.ClampValue(proposed));
    }
}
