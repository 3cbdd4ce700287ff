using VortaRun.Simulation;

namespace VortaRun.Game.GamesService;

// Which leaderboard holds the best times of a tier.
public static partial class GameServices
{
    private const int LastTier = 5;

    /// <summary>The best times of a tier over a distance; a tier beyond the last has those of the first.</summary>
    public static LeaderboardID GetTierLeaderboard(int tier, RaceDistance distance)
    {
        var first = distance == RaceDistance.Quarter ? LeaderboardID.Tier_1_BestTimeQuarterMile : LeaderboardID.Tier_1_BestTimeHalfMile;
        return tier is >= 1 and <= LastTier ? first + (2 * (tier - 1)) : first;
    }

    /// <summary>The tier whose half-mile times a leaderboard holds; none for all others.</summary>
    public static int? GetTierOfHalfMile(LeaderboardID board)
    {
        var tier = 1 + ((board - LeaderboardID.Tier_1_BestTimeHalfMile) / 2);
        return tier is >= 1 and <= LastTier && board == GetTierLeaderboard(tier, RaceDistance.Half) ? tier : null;
    }
}
