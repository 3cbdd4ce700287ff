namespace ZLT.PlayFabPhotonPlugin;

/// <summary>A row of a board as the backend's own service writes it.</summary>
public sealed class PlayerLeaderboardEntry
{
    public string? PlayFabId;
    public string? DisplayName;
    public int StatValue;
    public int Position;
}

/// <summary>One period of a statistic: its number, and when it begins and ends.</summary>
public sealed record PlayerStatisticVersion
{
    public string? StatisticName { get; init; }

    public uint Version { get; init; }

    public DateTime ActivationTime { get; init; }

    public DateTime? ScheduledActivationTime { get; init; }

    public DateTime? ScheduledDeactivationTime { get; init; }

    public DateTime? DeactivationTime { get; init; }
}

/// <summary>A row of any board.</summary>
public sealed record UserLeaderboardData
{
    public string? playFabId;
    public string? displayName;
    public double value;
    public int position;

    public UserLeaderboardData Copy() => this with { };
}

/// <summary>Puts the highest value first.</summary>
public sealed class UserLeaderboardDataComparer : IComparer<UserLeaderboardData>
{
    public int Compare(UserLeaderboardData? x, UserLeaderboardData? y) => x?.value > y?.value ? -1 : x?.value < y?.value ? 1 : 0;
}
