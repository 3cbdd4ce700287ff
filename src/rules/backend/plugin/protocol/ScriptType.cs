namespace ZLT.PlayFabPhotonPlugin;

/// <summary>The families of the backend's scripts; each may run in a revision of its own.</summary>
public enum ScriptType
{
    PlayFabAuthentication = 0,
    PlayFabLeaderboards = 1,
    RegionHelper = 2,
    Helper = 3,
    ArchiveFileManager = 4,
    PlayerPrefsData = 5,
    PlayerPrefsManager = 6,
    PlayFabFriends = 7,
    PlayFabTournament = 8,
    PlayFabGuild_1 = 10,
    PlayFabGuild_2 = 11,
    PlayFabMultiplayer_v1 = 12,
    None = 13,
}
