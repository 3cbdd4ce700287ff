using System.Security.Cryptography;
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Services;

namespace VortaRun.Game.Backend;

/// <summary>The player's account at the game's own backend.</summary>
public sealed partial class PlayFabManager : MonoSingleton<PlayFabManager>
{
    private const int IdBytes = 16;

    private BackendSession? session;

    public bool IsLoggedIn => session != null;

    /// <summary>Set from the start of a login until its outcome is known.</summary>
    public bool IsLoggingIn { get; private set; }

    /// <summary>Logs in with the account that the saved game knows; without one nothing happens.</summary>
    public void LoginSilently()
    {
        if (!IsLoggedIn && !IsLoggingIn && PlayerData.PlayfabCustomId.Length > 0)
        {
            LogIn(PlayerData.PlayfabCustomId, createAccount: false, () =>
            {
                Log.Info(GetTag() + "Logged in silently");
                ReadFacebookData();
            });
        }
    }

    /// <summary>Logs in, with a new account when the saved game knows none.</summary>
    public void Login()
    {
        if (PlayerData.PlayfabCustomId.Length > 0)
        {
            LogIn(PlayerData.PlayfabCustomId, createAccount: false, loggedIn: null);
        }
        else
        {
            CreateAccount();
        }
    }

    protected override void Init() => SetParent(PersistentAnchor.Get());

    private void CreateAccount()
    {
        var id = Convert.ToHexString(RandomNumberGenerator.GetBytes(IdBytes));
        LogIn(id, createAccount: true, () => PlayerData.SetPlayfabCustomId(id));
    }

    private void LogIn(string customId, bool createAccount, Action? loggedIn)
    {
        IsLoggingIn = true;
        Hosted.Backend.LogIn(new BackendIdentity(BackendIdentityKind.CustomId, customId), createAccount).Then(login =>
        {
            IsLoggingIn = false;
            if (login.IsSuccess)
            {
                Log.Info(GetTag() + "Login succeeded");
                session = new BackendSession(login.Value);
                session.Open();
                loggedIn?.Invoke();
            }
            else if (!createAccount && login.Error!.Code == BackendErrors.AccountNotFound)
            {
                CreateAccount();
            }
            else
            {
                Log.Info($"{GetTag()}Login failed: {login.Error!.Message}");
            }
        });
    }
}
