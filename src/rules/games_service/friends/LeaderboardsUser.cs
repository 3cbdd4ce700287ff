using VortaRun.Services;
using VortaRun.Simulation;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>One person's best time in the friends' list, as the device keeps it.</summary>
public sealed class LeaderboardsUser
{
    /// <summary>Later than any time, for people who have none.</summary>
    public const float NoTime = 1e10f;

    public string userID = "";
    public string name = "";

    /// <summary>The best time in milliseconds; 0 for a player who has not finished a race yet.</summary>
    public float score = NoTime;

    /// <summary>The player's own row.</summary>
    public bool isLocal;

    public int rank = -1;
    public int tier;
    public RaceDistance raceDistance;

    [JsonIgnore]
    public GameServicesUserProfile? profile;

    [JsonIgnore]
    public bool HasTime => score is > 0 and < NoTime;

    /// <summary>Whether the row belongs to a leaderboard.</summary>
    public bool IsOn(int tier, RaceDistance distance) => this.tier == tier && raceDistance == distance;
}
