using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Services;

namespace VortaRun.Game.Versus;

/// <summary>The player's account at the social network.</summary>
public static partial class SocialMedia
{
    private static readonly string[] Permissions = ["public_profile", "email"];
    private static readonly PerRun<Session> Current = new(() => new Session());

    /// <summary>Raised when the player has logged in.</summary>
    public static GameEvent FBLoggedInEvent { get; } = new();

    /// <summary>Whether the network has confirmed that the player is logged in.</summary>
    public static bool FBIsLoggedIn => Current.Value.IsLoggedIn;

    /// <summary>Whether the player stands before the network's login.</summary>
    public static bool isFbLoggingIn => Current.Value.IsLoggingIn;

    /// <summary>Whether the network is being asked if the player is logged in.</summary>
    public static bool isConfirmingLogin => Current.Value.IsConfirming;

    /// <summary>Whether the player's id and name are still on their way.</summary>
    public static bool isRefreshingFBUserInfo => Current.Value.IsRefreshing;

    /// <summary>Whether id and name belong to the present login.</summary>
    public static bool isFBUserInfoCurrent => Current.Value.IsInfoCurrent;

    public static string fbId => Current.Value.Id;

    public static string fbName => Current.Value.Name;

    private static ISocialNetwork Network => Hosted.SocialNetwork;

    public static void Init()
    {
        SocialMediaRewardChecker.Init();
        Network.Initialize().Then(call =>
        {
            if (call.IsSuccess)
            {
                Network.ActivateApp();
                RefreshIsLoggedIn();
            }
            else
            {
                Log.Error($"The network does not start: {call.Error!.Message}");
            }
        });
    }

    /// <summary>Opens the network's login; the action runs once the network has confirmed it.</summary>
    public static void LoginToFb(Action? afterSignInAction)
    {
        Current.Value.IsLoggingIn = true;
        Current.Value.AfterLogin = afterSignInAction;
        Network.LogIn(Permissions).Then(call =>
        {
            Current.Value.IsLoggingIn = false;
            if (call.IsSuccess)
            {
                LoginSuccess();
            }
            else
            {
                Log.Info($"Login failed: {call.Error!.Message}");
                Current.Value.AfterLogin = null;
            }
        });
    }

    /// <summary>Asks the network whether the player is logged in.</summary>
    public static void RefreshIsLoggedIn()
    {
        var session = Current.Value;
        if (!Network.IsLoggedIn)
        {
            session.IsLoggedIn = false;
            return;
        }
        session.IsConfirming = true;
        Network.Get("/me").Then(call =>
        {
            (session.IsConfirming, session.IsLoggedIn) = (false, call.IsSuccess);
            var next = session.AfterLogin;
            session.AfterLogin = null;
            if (call.IsSuccess)
            {
                next?.Invoke();
            }
        });
    }

    /// <summary>Reads the player's id and name; the first name from the network replaces that of a nameless player.</summary>
    public static void RefreshFBUserInfo()
    {
        var session = Current.Value;
        (session.IsRefreshing, session.IsInfoCurrent) = (true, false);
        Network.Get("/me").Then(call =>
        {
            (session.IsRefreshing, session.IsInfoCurrent) = (false, call.IsSuccess);
            if (!call.IsSuccess)
            {
                return;
            }
            (session.Id, session.Name) = (call.Value.GetText("id") ?? "", call.Value.GetText("name") ?? "");
            if (PlayerData.Name == PlayerData.DefaultName)
            {
                PlayerData.SetName(session.Name);
            }
        });
    }

    private static void LoginSuccess()
    {
        Log.Info("Login succeeded, asking for the user info");
        RefreshFBUserInfo();
        FBLoggedInEvent.Fire();
        if (!PlayerData.ReceivedRewardForFacebook)
        {
            PlayerData.AddCurrency(CurrencyType.Premium, GameData.instance.facebookLoginReward, refresh: true);
            PlayerData.SetReceivedFacebookReward(true);
        }
        RefreshIsLoggedIn();
    }

    /// <summary>What is known of the player's login in this run.</summary>
    private sealed class Session
    {
        public bool IsLoggedIn;
        public bool IsLoggingIn;
        public bool IsConfirming;
        public bool IsRefreshing;
        public bool IsInfoCurrent;
        public bool HasSeenGifts;
        public bool? HasSeenKeys;
        public Queue<string>? OldAsks;
        public string Id = "";
        public string Name = "";
        public Action? AfterLogin;
    }
}
