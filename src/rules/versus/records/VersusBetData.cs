namespace VortaRun.Rules;

/// <summary>The bounds of the bet for a player whose rating lies in a range, and how the opponent bargains.</summary>
public sealed class VersusBetData
{
    public IntRange ratingRange = new();
    public IntRange betRange = new();
    public IntRange playerBetterBetRange = new();
    public IntRange opponentBetterBetRange = new();
    public IntRange ratingsCloseBetRange = new();

    /// <summary>The largest difference between two ratings that count as close.</summary>
    public int ratingsCloseLimit;

    public int buttonDelta;
    public int maxBetChangeCount;
    public IntRange allowedChange = new();

    /// <summary>The stakes that suit an opponent, by whose car is the better one.</summary>
    public IntRange GetAIBetRange(int playerRating, int replayRating) =>
        Math.Abs(playerRating - replayRating) <= ratingsCloseLimit ? ratingsCloseBetRange
        : replayRating < playerRating ? playerBetterBetRange
        : opponentBetterBetRange;
}
