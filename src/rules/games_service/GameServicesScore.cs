using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>One player's line on a leaderboard; rank 1 is the best.</summary>
public sealed record GameServicesScore(string UserId, int Rank, long Value, GameServicesUserProfile Profile);
