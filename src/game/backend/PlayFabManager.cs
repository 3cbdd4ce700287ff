using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Services;

namespace VortaRun.Game.Backend;

/// <summary>The player's account at the game's own backend.</summary>
public sealed class PlayFabManager : MonoSingleton<PlayFabManager>
{
    private bool isLoggingIn;

    public bool IsLoggedIn { get; private set; }

    /// <summary>Logs in with the account that the saved game knows; without one nothing happens.</summary>
    public void LoginSilently()
    {
        if (IsLoggedIn || isLoggingIn || PlayerData.PlayfabCustomId.Length == 0)
        {
            return;
        }

        isLoggingIn = true;
        Hosted.Backend.LogIn(new BackendIdentity(BackendIdentityKind.CustomId, PlayerData.PlayfabCustomId)).Then(login =>
        {
            isLoggingIn = false;
            IsLoggedIn = login.IsSuccess;
            Log.Info(GetTag() + (login.IsSuccess ? "Logged in silently" : $"Silent login failed: {login.Error!.Message}"));
        });
    }

    protected override void Init() => SetParent(PersistentAnchor.Get());
}
