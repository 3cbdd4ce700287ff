namespace ZLT.PlayFabPhotonPlugin;

/// <summary>A player's account on the social network, as the backend keeps it.</summary>
public sealed class UserFacebookInfo
{
    public string? FacebookId;
    public string? FullName;
}

/// <summary>A player as the backend knows one.</summary>
public sealed class PlayerData
{
    public string? playfabId;
    public UserFacebookInfo? facebookInfo;
}

/// <summary>A possible opponent with the replay that others race against.</summary>
public sealed class PlayerGameData
{
    public PlayerData? playerData;

    /// <summary>The rating stored with the replay.</summary>
    public int power;

    /// <summary>The replay's text as its owner uploaded it.</summary>
    public string? game;
}

/// <summary>One row of a versus leaderboard.</summary>
public sealed class PlayerLeaderboardData
{
    public PlayerData? playerData;

    /// <summary>The place, counted from 0.</summary>
    public int position;

    public int score;
}

/// <summary>Takes the player's account on the social network; none when the backend has none.</summary>
public delegate void UserFacebookInfoResult(UserFacebookInfo? userFacebookInfo);

/// <summary>Takes possible opponents.</summary>
public delegate void PlayerGameDataListResult(List<PlayerGameData> playerList);

/// <summary>Takes the rows of a leaderboard.</summary>
public delegate void PlayerLeaderboardDataListResult(List<PlayerLeaderboardData> playerList);
