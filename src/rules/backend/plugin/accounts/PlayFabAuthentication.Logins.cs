using System.Globalization;
using System.Security.Cryptography;
using VortaRun.Engine;
using VortaRun.Services;

namespace ZLT.PlayFabPhotonPlugin;

// The ways into the player's account.
public static partial class PlayFabAuthentication
{
    private const string IdLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
    private const int ShortestIdEnd = 10;
    private const int LongestIdEnd = 20;
    private const string NotAnnounced = "Set session ticket fail.";

    /// <summary>Logs in with the id that is stored on this device.</summary>
    public static void LoginWithCustomID(EmptyResult? OnSuccess, Error? OnFail)
    {
        Log("LoginWithCustomID");
        var id = StoredCustomId;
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
        LogIn(new BackendIdentity(BackendIdentityKind.CustomId, id), createAccount: true, () => OnSuccess?.Invoke(), OnFail);
    }

    /// <summary>Makes a new account and gives the id that leads to it.</summary>
    public static void CreateAccount(StringResult? OnSuccess, Error? OnFail)
    {
        Log("Create Account");
        if (!CanReach(OnFail))
        {
            return;
        }
        var id = MakeCustomId();
        Log($"Custom ID - {PlayFabHelper.Digest(id)}");
        Hosted.Backend.LogIn(new BackendIdentity(BackendIdentityKind.CustomId, id), createAccount: true).Then(call =>
        {
            if (!call.IsSuccess)
            {
                OnFail?.Invoke(ErrorType.PlayFab, call.Error!.Message);
                return;
            }
            Log($"CreateAccountSuccess, NewlyCreated - {call.Value.IsNewlyCreated}");
            if (!call.Value.IsNewlyCreated)
            {
                OnFail?.Invoke(ErrorType.Other, "Account already created");
                return;
            }
            Enter(
                call.Value,
                () =>
                {
                    CustomId = id;
                    OnSuccess?.Invoke(id);
                },
                OnFail);
        });
    }

    /// <summary>Logs in with one proof; <see cref="ErrorType.NoAccountSaved"/> says that no account belongs to it.</summary>
    public static void LoginWithCustomData(LoginData loginData, EmptyResult? OnSuccess, Error? OnFail)
    {
        Log($"LoginWithCustomData, loginType - {loginData.Type}");
        if (CanReach(OnFail))
        {
            LogIn(
                loginData,
                (_, _) => OnSuccess?.Invoke(),
                (_, error, message, _) => OnFail?.Invoke(error == ErrorType.NoAccountSaved ? error : ErrorType.PlayFab, message),
                null);
        }
    }

    /// <summary>Tries one proof after the other until one leads to an account.</summary>
    public static void LoginWithCustomData(IReadOnlyList<LoginData>? loginPriority, AccountTypeResult? OnSuccess, Error? OnFail)
    {
        Log("LoginWithCustomData");
        if (!CanReach(OnFail))
        {
            return;
        }
        if (loginPriority == null)
        {
            OnFail?.Invoke(ErrorType.Other, "Login priority not set");
            return;
        }
        Try(0);

        void Try(int position)
        {
            if (position >= loginPriority.Count)
            {
                OnFail?.Invoke(ErrorType.Other, "Non custom data succeeded");
                return;
            }
            LogIn(
                loginPriority[position],
                (type, _) => OnSuccess?.Invoke(type),
                (type, error, message, _) =>
                {
                    Log($"OnLoginCustomDataFail - {type}, {error}, {message}");
                    Try(position + 1);
                },
                null);
        }
    }

    public static void LoginWithAndroidDeviceID(
        string deviceID, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        LogIn(new AndroidDeviceLoginData(deviceID), OnSuccess, OnFail, customData);

    public static void LoginWithCustomID(
        string customID, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        LogIn(new CustomIDLoginData(customID), OnSuccess, OnFail, customData);

    public static void LoginWithEmailAddress(
        string email, string password, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        LogIn(new EmailAddressLoginData(email, password), OnSuccess, OnFail, customData);

    public static void LoginWithFacebook(
        string accessToken, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        LogIn(new FacebookLoginData(accessToken), OnSuccess, OnFail, customData);

    public static void LoginWithGameCenter(
        string playerID, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        LogIn(new GameCenterLoginData(playerID), OnSuccess, OnFail, customData);

    public static void LoginWithGoogleAccount(
        string accessToken, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        LogIn(new GoogleAccountLoginData(accessToken), OnSuccess, OnFail, customData);

    public static void LoginWithIOSDeviceID(
        string deviceID, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        LogIn(new IOSDeviceLoginData(deviceID), OnSuccess, OnFail, customData);

    public static void LoginWithKongregate(
        string kongregateID, string authTicket, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        LogIn(new KongregateLoginData(kongregateID, authTicket), OnSuccess, OnFail, customData);

    public static void LoginWithPlayFab(
        string userName, string password, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        LogIn(new PlayFabLoginData(userName, password), OnSuccess, OnFail, customData);

    public static void LoginWithSteam(
        string steamTicket, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        LogIn(new SteamLoginData(steamTicket), OnSuccess, OnFail, customData);

    public static void LoginWithTwitch(
        string accessToken, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData) =>
        LogIn(new TwitchLoginData(accessToken), OnSuccess, OnFail, customData);

    private static void LogIn(LoginData data, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData)
    {
        Log($"LoginWith{data.Type}");
        if (data.ToIdentity() is not { } identity)
        {
            OnFail?.Invoke(data.Type, ErrorType.Other, $"A login by {data.Type} needs a later version of the backend", customData);
        }
        else if (string.IsNullOrEmpty(identity.Id) || identity.Secret == "")
        {
            OnFail?.Invoke(data.Type, ErrorType.InvalidParams, "", customData);
        }
        else
        {
            LogIn(
                identity,
                createAccount: false,
                () => OnSuccess?.Invoke(data.Type, customData),
                (error, message) => OnFail?.Invoke(data.Type, error, message, customData));
        }
    }

    private static void LogIn(BackendIdentity identity, bool createAccount, EmptyResult succeeded, Error? failed) =>
        Hosted.Backend.LogIn(identity, createAccount).Then(call =>
        {
            if (call.IsSuccess)
            {
                Enter(call.Value, succeeded, failed);
                return;
            }
            // Only an account that does not exist may be replaced by a new one, so callers must be able to tell.
            var isUnknown = call.Error!.Code == BackendErrors.AccountNotFound;
            failed?.Invoke(isUnknown ? ErrorType.NoAccountSaved : ErrorType.PlayFab, call.Error.Message);
        });

    private static void Enter(BackendLogin login, EmptyResult succeeded, Error? failed) => SetUserData(
        login,
        () =>
        {
            Live.Value.LoggedIn = true;
            succeeded();
        },
        () =>
        {
            LogOut();
            failed?.Invoke(ErrorType.PlayFab, NotAnnounced);
        });

    private static bool CanReach(Error? OnFail)
    {
        var access = PlayFabHelper.CheckReach();
        if (access != ErrorType.None)
        {
            OnFail?.Invoke(access, "");
        }
        return access == ErrorType.None;
    }

    // The id alone opens the account: nobody may guess it.
    private static string MakeCustomId() =>
        GameEngine.Clock.LocalNow.ToString("yyyyMMddHHmmssfff", CultureInfo.InvariantCulture)
        + RandomNumberGenerator.GetString(IdLetters, RandomNumberGenerator.GetInt32(ShortestIdEnd, LongestIdEnd + 1));
}
