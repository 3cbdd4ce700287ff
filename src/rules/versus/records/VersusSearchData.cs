namespace VortaRun.Rules;

/// <summary>How opponents are searched for a player whose rating lies in a range.</summary>
public sealed class VersusSearchData
{
    public IntRange ratingRange = new();

    /// <summary>Ratings of the first draw, as distances below and above the player's.</summary>
    public IntRange firstDrawRange = new();

    public int firstDrawCount;
    public IntRange secondDrawRange = new();
    public int secondDrawCount;
    public int contentDrawCount;

    public override string ToString() =>
        $"<VersusSearchData RatingRange: {ratingRange}, FirstDrawRange: {firstDrawRange}, FirstDrawCount: {firstDrawCount}, "
        + $"SecondDrawRange: {secondDrawRange}, SecondDrawCount: {secondDrawCount}, ContentDrawCount: {contentDrawCount}>";
}
