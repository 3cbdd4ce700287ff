namespace ZLT.PlayFabPhotonPlugin;

/// <summary>What another account, which holds the player's social-network account, has saved.</summary>
public sealed class FacebookUserData
{
    public string? playfabID;
    public Dictionary<string, string> data = [];
}

/// <summary>A player's record in the sibling game at the same backend.</summary>
public sealed record FacebookUserSiblingData
{
    public string? playfabID;
    public string? facebookID;
    public string? soft;
    public string? avatarId;
    public string? bestTrophie;
    public string? hard;
    public int lv;
}

/// <summary>The records of friends, and whose records are still missing.</summary>
public sealed class FacebookUserSiblingDataList
{
    public List<FacebookUserSiblingData> userList = [];
    public List<string> userWithoutDataList = [];
}
