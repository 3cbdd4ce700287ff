using VortaRun.Game.Core;
using VortaRun.Services;
using ZLT.PlayFabPhotonPlugin;
using ZLT.ProjectPluginParameters;
using Log = VortaRun.Engine.Log;
using PlayerData = VortaRun.Game.Core.PlayerData;

namespace VortaRun.Game.Backend;

/// <summary>The player's account at the game's own backend.</summary>
public sealed partial class PlayFabManager : MonoSingleton<PlayFabManager>
{
    private const string TitleIdKey = "backend_title_id";
    private const int AppVersion = 0;

    private readonly string facebookToken = "";

    private bool? doesPlayerHaveFBDataSaved;

    public bool IsLoggedIn => PlayFabAuthentication.LoggedIn;

    /// <summary>Set from the start of a login until its outcome is known.</summary>
    public bool IsLoggingIn { get; private set; }

    /// <summary>Whether the backend is known to hold the player's account on the social network.</summary>
    public bool HasFBDataSaved => doesPlayerHaveFBDataSaved == true;

    public string SavedFBId { get; private set; } = "";

    /// <summary>The id of the account that the saved game knows; empty without one.</summary>
    public static string GetAccountId => PlayerData.PlayfabCustomId;

    /// <summary>Logs in with the account that the saved game knows; without one nothing happens.</summary>
    public void LoginSilently()
    {
        if (IsLoggedIn)
        {
            Log.Info("User already logged in");
        }
        else if (GetAccountId.Length > 0)
        {
            Log.Info($"Logging in silently as: {PlayFabHelper.Digest(GetAccountId)}");
            LogInWithAccount(checkIfPlayerHasFBData: true);
        }
    }

    /// <summary>Logs in, with a new account when there is none.</summary>
    public void Login()
    {
        if (GetAccountId.Length > 0)
        {
            LogInWithAccount(checkIfPlayerHasFBData: false);
            return;
        }
        IsLoggingIn = true;
        PlayFabAuthentication.LoginWithCustomID(
            () =>
            {
                // This device knew the account, but the saved game did not.
                PlayerData.SetPlayfabCustomId(PlayFabAuthentication.CustomId!);
                LoginSuccess(checkIfPlayerHasFBData: false);
            },
            CustomIDLoginFail);
    }

    /// <summary>Lets the player's account on the social network lead to the backend's account as well.</summary>
    public void LinkFacebook() => PlayFabAuthentication.LinkFacebook(facebookToken, [], null, (error, _, user) =>
    {
        if (error == ErrorType.AccountAlreadyLinked && user != null)
        {
            Login();
        }
    });

    protected override void Init()
    {
        (PlayFabPluginSettings.LogEnable, PlayFabPluginSettings.ServerLogEnable) = (true, true);
        SetParent(PersistentAnchor.Get());
        PlayFabAuthentication.Init(ParameterManager.Instance.Find(TitleIdKey) ?? "", Hosted.Backend.SigningSecret, AppVersion);
    }

    private static string ErrorToString(ErrorType error, string message) => $"{error} => {message}";

    private void LogInWithAccount(bool checkIfPlayerHasFBData)
    {
        IsLoggingIn = true;
        PlayFabAuthentication.LoginWithCustomData(
            new CustomIDLoginData(GetAccountId), () => LoginSuccess(checkIfPlayerHasFBData), CustomIDLoginFail);
    }

    private void LoginSuccess(bool checkIfPlayerHasFBData)
    {
        Log.Info($"Login succeeded: {PlayFabHelper.Digest(PlayFabAuthentication.PlayFabId)}");
        IsLoggingIn = false;
        PlayFabMultiplayer_v1.Restore();
        if (checkIfPlayerHasFBData)
        {
            PlayFabMultiplayer_v1.GetFacebookData(
                info =>
                {
                    (doesPlayerHaveFBDataSaved, SavedFBId) = (info != null, info?.FacebookId ?? "");
                    Log.Info($"Get facebook data success: {(info == null ? "null" : "id=" + PlayFabHelper.Digest(SavedFBId))}");
                },
                (error, message) => Log.Info($"Get facebook data fail: {ErrorToString(error, message)}"));
        }
    }

    /// <summary>Makes an account when there is none; any other failure may pass, and the account must outlast it.</summary>
    private void CustomIDLoginFail(ErrorType error, string message)
    {
        Log.Info($"Custom login failed: {ErrorToString(error, message)}");
        if (error != ErrorType.NoAccountSaved)
        {
            IsLoggingIn = false;
            return;
        }
        PlayFabAuthentication.CreateAccount(
            id =>
            {
                Log.Info($"Account created: {PlayFabHelper.Digest(id)}");
                PlayerData.SetPlayfabCustomId(id);
                LoginSuccess(checkIfPlayerHasFBData: false);
            },
            (failure, reason) =>
            {
                Log.Info($"Create acc failed: {ErrorToString(failure, reason)}");
                IsLoggingIn = false;
            });
    }
}
