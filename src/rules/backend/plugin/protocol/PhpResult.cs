namespace ZLT.PlayFabPhotonPlugin;

/// <summary>What the form endpoint is asked to do.</summary>
public enum PhpActionType
{
    ArchiveLeaderboards = 0,
    ArchiveLeaderboardsWebGl = 1,
    LeaderboardData = 2,
}

/// <summary>How the form endpoint fared.</summary>
public enum PhpResultType
{
    Success = 0,
    SecretKeyNotFound = 1,
    GetContentFail = 2,
    InternalError = 3,
    Playfab = 4,
    ConnectionFailed = 5,
}

/// <summary>The form endpoint's answer.</summary>
public struct PhpResult
{
    public PhpResultType resultType;
    public string data;
}
