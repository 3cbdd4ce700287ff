namespace ZLT.PlayFabPhotonPlugin;

/// <summary>Takes what the backend knows of the player's account.</summary>
public delegate void UserDataResult(UserData userData);

/// <summary>Told which way to log in succeeded.</summary>
public delegate void AccountTypeResult(AccountType accountType);

/// <summary>Told which identities could be linked or unlinked, and which could not.</summary>
public delegate void AccountTypeListResult(List<AccountType> successList, List<AccountType> failList);

/// <summary>Told that one way to log in succeeded.</summary>
public delegate void AuthenticationSuccess(AccountType linkType, object? customData);

/// <summary>Told why one way to log in failed.</summary>
public delegate void AuthenticationFail(AccountType linkType, ErrorType errorType, string msg, object? customData);

/// <summary>Told why the social network was not linked, with the data of the account that holds it already.</summary>
public delegate void LinkFacebookError(ErrorType errorType, string msg, FacebookUserData? user);

/// <summary>As <see cref="LinkFacebookError"/>, with the player's record in the sibling game.</summary>
public delegate void LinkFacebookSiblingError(ErrorType errorType, string msg, FacebookUserSiblingData? user);

/// <summary>Takes the records of friends in the sibling game.</summary>
public delegate void FacebookUserSiblingDataListResult(List<FacebookUserSiblingData> friends);
