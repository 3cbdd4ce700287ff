using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Localization;

namespace VortaRun.Game.Versus;

/// <summary>The player's account at the social network.</summary>
public static class SocialMedia
{
    private static readonly string[] Permissions = ["public_profile", "email"];
    private static readonly PerRun<State> Current = new(() => new State());

    /// <summary>Raised when the player has logged in.</summary>
    public static GameEvent FBLoggedInEvent { get; } = new();

    /// <summary>Whether a campaign of the network is on.</summary>
    public static bool isSocialPromoActive => false;

    /// <summary>Whether the player's name is still on its way.</summary>
    public static bool isRefreshingFBUserInfo => Current.Value.IsRefreshing;

    public static string fbName => Current.Value.Name;

    /// <summary>Whether friends have sent anything that the player has not seen.</summary>
    public static bool IsNewNotificationCenterNotif() => false;

    public static void LoginToFb(Action? loggedIn) => Hosted.SocialNetwork.LogIn(Permissions).Then(call =>
    {
        if (call.IsSuccess)
        {
            ReadName();
            FBLoggedInEvent.Fire();
            loggedIn?.Invoke();
        }
    });

    /// <summary>Posts that the player has reached a level; whoever is not logged in is asked to log in first.</summary>
    public static void ShareLevel(int level)
    {
        if (!Hosted.SocialNetwork.IsLoggedIn)
        {
            LoginToFb(null);
            return;
        }
        Hosted.SocialNetwork.ShareLink(
            content: null,
            LocalizationManager.GetText("levelUp_caption"),
            LocalizationManager.GetText("levelUp_description", $"{level}"),
            picture: null);
    }

    private static void ReadName()
    {
        Current.Value.IsRefreshing = true;
        Hosted.SocialNetwork.Get("/me").Then(call =>
        {
            Current.Value.IsRefreshing = false;
            Current.Value.Name = call.IsSuccess ? call.Value.GetText("name") ?? "" : "";
        });
    }

    private sealed class State
    {
        public bool IsRefreshing;
        public string Name = "";
    }
}
