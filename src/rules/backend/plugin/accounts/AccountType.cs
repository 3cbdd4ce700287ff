namespace ZLT.PlayFabPhotonPlugin;

/// <summary>The ways in which a player can be known to the backend.</summary>
public enum AccountType
{
    AndroidDeviceID = 0,
    CustomID = 1,
    EmailAddress = 2,
    Facebook = 3,
    GameCenter = 4,
    GoogleAccount = 5,
    IOSDeviceID = 6,
    Kongregate = 7,
    PlayFab = 8,
    Steam = 9,
    Twitch = 10,
}
