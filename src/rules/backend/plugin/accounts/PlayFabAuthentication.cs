using System.Collections;
using System.Globalization;
using VortaRun.Services;
using ZLT.Json;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>Logs the player in to the backend and keeps what the login brought.</summary>
public static class PlayFabAuthentication
{
    private const float LongestBackOff = 180;

    public static bool Initialized => Session.Initialized;

    /// <summary>Whether the backend's scripts know the player's session.</summary>
    public static bool LoggedIn => Session is { Initialized: true, LoggedIn: true };

    public static string? PlayFabId => Session.PlayFabId;

    public static string? SessionTicket => Session.SessionTicket;

    public static int Version => Session.AppVersion;

    /// <summary>The account on the social network that belongs to the player's account; none without one.</summary>
    public static FacebookInfo? FacebookInfo => Session.FacebookInfo;

    /// <summary>The length in seconds of a signed version's time step.</summary>
    public static ref int TokenValidTime => ref Session.TokenValidTime;

    public static string Name => new[] { Session.DisplayName, Session.UserName, PlayFabId }
        .FirstOrDefault(name => !string.IsNullOrEmpty(name)) ?? "";

    /// <summary>The id that leads to the player's account; it outlives the program.</summary>
    public static string? CustomId
    {
        get => Session.CustomId;
        set => Session.CustomId = value;
    }

    internal static string TokenSecretKey => Session.TokenSecretKey;

    private static PlayFabSession Session => PlayFabSession.Current;

    /// <summary>Names the game at the backend and takes the secret that signs its version.</summary>
    public static void Init(string appID, string secretKey, int version)
    {
        Hosted.Backend.TitleId = appID;
        JsonMapper.RegisterImporter<string, double>(ImportString);
        PlayFabPluginSettings.MaxRequestTime = LongestBackOff;
        (Session.TokenSecretKey, Session.AppVersion, Session.Initialized) = (secretKey, version, true);
    }

    /// <summary>A value that the game's operators have published; empty when there is none.</summary>
    public static string GetTitleDataValue(string key) => Session.TitleData.GetValueOrDefault(key, "");

    public static void LogOut() => Session.LoggedIn = false;

    public static void ExecuteCloudScript(
        string functionName, Dictionary<string, object?> parameters, CloudScriptResult? OnSuccess, CustomDataError? OnFail, object? customData) =>
        PlayFabHelper.ExecuteCloudScript(functionName, parameters, OnSuccess, OnFail, customData, ScriptType.PlayFabAuthentication);

    public static void Log(string text) => PlayFabHelper.Log(text, ScriptType.PlayFabAuthentication);

    /// <summary>Keeps what a login has brought and makes the session known to the backend's scripts.</summary>
    public static void SetUserData(BackendLogin login, EmptyResult OnSuccess, EmptyResult OnFail)
    {
        Log("SetUserData");
        Session.Take(login);
        ExecuteCloudScript("SetSessionTicket", [], (_, _) => OnSuccess(), (_, _, _) => OnFail(), null);
    }

    /// <summary>Logs in with the id that is stored on this device.</summary>
    public static void LoginWithCustomID(EmptyResult? OnSuccess, Error? OnFail)
    {
        Log("LoginWithCustomID");
        var id = PlayFabSession.StoredCustomId;
        var access = PlayFabHelper.CheckReach();
        if (access == ErrorType.None && id.Length == 0)
        {
            access = ErrorType.NoAccountSaved;
        }
        if (access != ErrorType.None)
        {
            OnFail?.Invoke(access, "");
            return;
        }
        AccountLogin.LogIn(new BackendIdentity(BackendIdentityKind.CustomId, id), createAccount: true, () => OnSuccess?.Invoke(), OnFail);
    }

    /// <summary>Logs in with one proof; <see cref="ErrorType.NoAccountSaved"/> says that no account belongs to it.</summary>
    public static void LoginWithCustomData(LoginData loginData, EmptyResult? OnSuccess, Error? OnFail)
    {
        Log($"LoginWithCustomData, loginType - {loginData.Type}");
        if (CanReach(OnFail))
        {
            AccountLogin.LogIn(
                loginData,
                (_, _) => OnSuccess?.Invoke(),
                (_, error, message, _) => OnFail?.Invoke(error == ErrorType.NoAccountSaved ? error : ErrorType.PlayFab, message),
                null);
        }
    }

    /// <summary>Makes a new account and gives the id that leads to it.</summary>
    public static void CreateAccount(StringResult? OnSuccess, Error? OnFail) => AccountLogin.Create(OnSuccess, OnFail);

    /// <summary>Tries one proof after the other until one leads to an account.</summary>
    public static void LoginWithCustomData(IReadOnlyList<LoginData>? loginPriority, AccountTypeResult? OnSuccess, Error? OnFail) =>
        AccountLogin.TryAll(loginPriority, OnSuccess, OnFail);

    public static void LoginWithAndroidDeviceID(
        string deviceID, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        AccountLogin.LogIn(new AndroidDeviceLoginData(deviceID), OnSuccess, OnFail, customData);

    public static void LoginWithCustomID(
        string customID, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        AccountLogin.LogIn(new CustomIDLoginData(customID), OnSuccess, OnFail, customData);

    public static void LoginWithEmailAddress(
        string email, string password, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        AccountLogin.LogIn(new EmailAddressLoginData(email, password), OnSuccess, OnFail, customData);

    public static void LoginWithFacebook(
        string accessToken, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        AccountLogin.LogIn(new FacebookLoginData(accessToken), OnSuccess, OnFail, customData);

    public static void LoginWithGameCenter(
        string playerID, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        AccountLogin.LogIn(new GameCenterLoginData(playerID), OnSuccess, OnFail, customData);

    public static void LoginWithGoogleAccount(
        string accessToken, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        AccountLogin.LogIn(new GoogleAccountLoginData(accessToken), OnSuccess, OnFail, customData);

    public static void LoginWithIOSDeviceID(
        string deviceID, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        AccountLogin.LogIn(new IOSDeviceLoginData(deviceID), OnSuccess, OnFail, customData);

    public static void LoginWithKongregate(
        string kongregateID, string authTicket, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        AccountLogin.LogIn(new KongregateLoginData(kongregateID, authTicket), OnSuccess, OnFail, customData);

    public static void LoginWithPlayFab(
        string userName, string password, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        AccountLogin.LogIn(new PlayFabLoginData(userName, password), OnSuccess, OnFail, customData);

    public static void LoginWithSteam(
        string steamTicket, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        AccountLogin.LogIn(new SteamLoginData(steamTicket), OnSuccess, OnFail, customData);

    public static void LoginWithTwitch(
        string accessToken, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        AccountLogin.LogIn(new TwitchLoginData(accessToken), OnSuccess, OnFail, customData);

    public static void CheckSessionTicket(EmptyResult? OnSuccess, Error? OnFail) => RunWithoutValue("CheckSessionTicket", OnSuccess, OnFail);

    public static void SetSessionTicket(EmptyResult? OnSuccess, Error? OnFail) => RunWithoutValue("SetSessionTicket", OnSuccess, OnFail);

    /// <summary>Reads the player's name and the identities that lead to the account.</summary>
    public static void GetAccountInfo(UserDataResult? OnSuccess, Error? OnFail) => CheckSessionTicket(
        () => Ask(Hosted.Backend.GetAccountInfo(), account => OnSuccess?.Invoke(UserData.From(account)), OnFail),
        OnFail);

    public static void GetTime(DateTimeResult? OnSuccess, Error? OnFail)
    {
        if (HasAccess(OnFail))
        {
            Ask(Hosted.Backend.GetTime(), time => OnSuccess?.Invoke(time), OnFail);
        }
    }

    /// <summary>Reads the published revisions of the scripts without a new login.</summary>
    public static void GetCloudScriptVersions(EmptyResult? OnSucces, Error? OnFail) => Ask(
        Hosted.Backend.GetTitleData([PlayFabSession.RevisionsKey]),
        published =>
        {
            PlayFabSession.SetRevisions(published.GetValueOrDefault(PlayFabSession.RevisionsKey, "{}"));
            OnSucces?.Invoke();
        },
        OnFail);

    /// <summary>Links one identity after the other and reports which could be linked.</summary>
    public static void LinkAccounts(IReadOnlyList<LinkData>? links, AccountTypeListResult? OnSuccess, Error? OnFail) =>
        Start(AccountLinks.Link(links, OnSuccess, OnFail));

    /// <summary>Unlinks one kind of identity after the other and reports which could be unlinked.</summary>
    public static void UnlinkAccounts(IReadOnlyList<AccountType>? unlinks, AccountTypeListResult? OnSuccess, Error? OnFail) =>
        Start(AccountLinks.Unlink(unlinks, OnSuccess, OnFail));

    /// <summary>
    /// Links the social network. When another account holds it, the player stays with the own account and hears what
    /// the other one has saved.
    /// </summary>
    public static void LinkFacebook(
        string facebookToken, List<string>? playerPrefsToShow, EmptyResult? OnSuccess, LinkFacebookError? OnFail) =>
        Start(SocialTies.Link<FacebookUserData>(
            facebookToken,
            replacesOwnLink: true,
            other => new ScriptRun(
                "GetUserData", new() { ["User"] = other, ["Keys"] = playerPrefsToShow ?? [] }, ScriptType.PlayFabAuthentication),
            (data, _) => data.data ??= [],
            () =>
            {
                // The next login brings id and name.
                Session.FacebookInfo = new FacebookInfo(null, null);
                OnSuccess?.Invoke();
            },
            (error, message, user) => OnFail?.Invoke(error, message, user)));

    /// <summary>As <see cref="LinkFacebook"/> for the sibling game, whose record of the other account is reported.</summary>
    public static void LinkFacebookAccountForSiblingTitle(string facebookToken, EmptyResult? OnSuccess, LinkFacebookSiblingError? OnFail) =>
        Start(SocialTies.Link<FacebookUserSiblingData>(
            facebookToken,
            replacesOwnLink: false,
            other => new ScriptRun("GetSiblingUserData", new() { ["User"] = other }, ScriptType.PlayFabAuthentication),
            (data, other) => (data.playfabID, data.facebookID, data.avatarId, data.bestTrophie) = (other, "", "", ""),
            () => OnSuccess?.Invoke(),
            (error, message, user) => OnFail?.Invoke(error, message, user)));

    /// <summary>Moves the social network's link, with chosen values, from the account that holds it to the player's.</summary>
    public static void OverrideFacebook(string facebookToken, List<string> prefsToCopy, EmptyResult? OnSuccess, Error? OnFail) =>
        Start(SocialTies.Override(facebookToken, replacesOwnLink: FacebookInfo != null, new() { ["Keys"] = prefsToCopy }, OnSuccess, OnFail));

    /// <summary>As <see cref="OverrideFacebook"/> for the sibling game, which copies what it wants.</summary>
    public static void OverrideFacebookAccountInSiblingTitle(string facebookToken, EmptyResult? OnSuccess, Error? OnFail) =>
        Start(SocialTies.Override(facebookToken, replacesOwnLink: false, [], OnSuccess, OnFail));

    /// <summary>Has the backend send a mail by which a forgotten password can be replaced; no login is needed.</summary>
    public static void ResetUserPassword(string email, EmptyResult? OnSuccess, Error? OnFail)
    {
        if (CanReach(OnFail))
        {
            Ask(Hosted.Backend.SendAccountRecoveryEmail(email), _ => OnSuccess?.Invoke(), OnFail);
        }
    }

    /// <summary>Gives the player another name at the backend.</summary>
    public static void SetDisplayName(string? newName, EmptyResult? OnSuccess, Error? OnFail)
    {
        if (!HasAccess(OnFail))
        {
            return;
        }
        if (string.IsNullOrEmpty(newName))
        {
            OnFail?.Invoke(ErrorType.InvalidParams, "");
            return;
        }
        CheckSessionTicket(
            () => Hosted.Backend.UpdateUserTitleDisplayName(newName).Then(call =>
            {
                if (call.IsSuccess)
                {
                    Session.DisplayName = call.Value;
                    OnSuccess?.Invoke();
                }
                else if (call.Error!.Code == BackendErrors.UsernameNotAvailable)
                {
                    OnFail?.Invoke(ErrorType.NameNotAvailable, "");
                }
                else
                {
                    OnFail?.Invoke(ErrorType.PlayFab, call.Error.Message);
                }
            }),
            OnFail);
    }

    /// <summary>Reads the player's friends on the social network with their records in the sibling game.</summary>
    public static void GetFacebookFriends(FacebookUserSiblingDataListResult? OnSuccess, Error? OnFail)
    {
        if (HasAccess(OnFail))
        {
            Start(SocialTies.CollectFriends(OnSuccess, OnFail));
        }
    }

    public static void GetUserInventory(Action<GetUserInventoryResult>? OnSuccess, Error? OnFail)
    {
        if (HasAccess(OnFail))
        {
            Ask(Hosted.Backend.GetUserInventory(), inventory => OnSuccess?.Invoke(inventory), OnFail);
        }
    }

    /// <summary>Adds to a currency that the backend keeps; the result is the new balance.</summary>
    public static void AddUserVirtualCurrencyRequest(string virtualCurrency, int amount, IntResult? OnSuccess, Error? OnFail)
    {
        if (HasAccess(OnFail))
        {
            Ask(Hosted.Backend.ChangeCurrency(virtualCurrency, amount), balance => OnSuccess?.Invoke(balance), OnFail);
        }
    }

    /// <summary>Takes from a currency that the backend keeps; the result is the new balance.</summary>
    public static void SubtractUserVirtualCurrency(string virtualCurrency, int amount, IntResult? OnSuccess, Error? OnFail) =>
        AddUserVirtualCurrencyRequest(virtualCurrency, -amount, OnSuccess, OnFail);

    /// <summary>Gives a record in which no text that is shown is missing.</summary>
    public static FacebookUserSiblingData CheckFacebookUserSiblingData(FacebookUserSiblingData data) =>
        data with { soft = data.soft ?? "", avatarId = data.avatarId ?? "", bestTrophie = data.bestTrophie ?? "" };

    internal static bool CanReach(Error? OnFail)
    {
        var access = PlayFabHelper.CheckReach();
        if (access != ErrorType.None)
        {
            OnFail?.Invoke(access, "");
        }
        return access == ErrorType.None;
    }

    internal static bool HasAccess(Error? OnFail)
    {
        var access = PlayFabHelper.CheckAccess();
        if (access != ErrorType.None)
        {
            OnFail?.Invoke(access, "");
        }
        return access == ErrorType.None;
    }

    private static double ImportString(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : -1;

    private static void RunWithoutValue(string script, EmptyResult? OnSuccess, Error? OnFail)
    {
        if (HasAccess(OnFail))
        {
            ExecuteCloudScript(script, [], (_, _) => OnSuccess?.Invoke(), (error, message, _) => OnFail?.Invoke(error, message), null);
        }
    }

    private static void Ask<T>(ServiceCall<T> question, Action<T> answered, Error? OnFail) => question.Then(call =>
    {
        if (call.IsSuccess)
        {
            answered(call.Value);
        }
        else
        {
            OnFail?.Invoke(ErrorType.PlayFab, call.Error!.Message);
        }
    });

    private static void Start(IEnumerator flow) => PlayFabHelper.PlayFabController.StartCoroutine(flow);
}
