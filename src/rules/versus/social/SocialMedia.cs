using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>A friend on the social network.</summary>
public sealed record SocialFriend(string Id, string Name);

/// <summary>The player's account at the social network, and the friends there who give and ask.</summary>
public static class SocialMedia
{
    private static readonly string[] Permissions = ["public_profile", "email"];
    private static readonly PerRun<Session> Current = new(() => new Session());
    private static readonly PerRun<SocialGift> FuelGift = new(() => new(RewardType.Fuel, "FUEL", "SAF"));
    private static readonly PerRun<SocialGift> BoostGift = new(() => new(RewardType.PowerBoost, "PB", "SAPB"));

    /// <summary>Whether the player gives or asks.</summary>
    public enum RequestType
    {
        Send = 0,
        AskFor = 1,
    }

    /// <summary>What friends can give each other.</summary>
    public enum RewardType
    {
        Fuel = 0,
        PowerBoost = 1,
        RewardKeyCode = 2,
    }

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

    /// <summary>Friends who have sent a gift that the player can return; who has got something today can get more tomorrow.</summary>
    public static IReadOnlyList<string> Donors => [.. Givers.Ids.Where(id => !FriendRequests.WasSentToday(id))];

    /// <summary>Friends who have asked for something and not got it yet.</summary>
    public static IReadOnlyList<string> Requesters => [.. Fuel.Unanswered.Union(PowerBoost.Unanswered)];

    /// <summary>Friends whose gift the player has not returned.</summary>
    internal static IdList Givers { get; } = new("Donors");

    public static SocialGift Fuel => FuelGift.Value;

    public static SocialGift PowerBoost => BoostGift.Value;

    /// <summary>Whether the player has seen what friends have sent.</summary>
    public static bool dailyNotifCenterNotifOnce
    {
        get => Current.Value.HasSeenGifts;
        set => Current.Value.HasSeenGifts = value;
    }

    /// <summary>When all friends can be sent to again.</summary>
    public static int SecondsUntilDayEnd => DailySends.SecondsUntilDayEnd;

    /// <summary>Whether the player has seen what there is about the free car.</summary>
    public static bool dailyFreeCarNotifOnce
    {
        get => KeyCodes.dailyFreeCarNotifOnce;
        set => KeyCodes.dailyFreeCarNotifOnce = value;
    }

    /// <summary>What friends answer waits until nothing else speaks to the player.</summary>
    public static bool CanInterrupt => TutorialManager.Instance.IsDone && IMenu.Current is { IsOpen: true, IsAsking: false };

    /// <summary>What friends want by themselves comes only where the player looks for it, and never over anything.</summary>
    public static bool CanBringNews =>
        TutorialManager.Instance.IsDone && IMenu.Current is { IsAtRest: true, CurrentPane: PaneType.Main or PaneType.SocialRewards };

    private static ISocialNetwork Network => Hosted.SocialNetwork;

    public static void Init()
    {
        SocialMediaRewardChecker.Init();
        Connectivity.WillAskAgain.Add(Connect);
        Connect();
    }

    /// <summary>Finds out whether the player is logged in, unless that is known or about to be.</summary>
    private static void Connect()
    {
        if (FBIsLoggedIn || isFbLoggingIn || isConfirmingLogin)
        {
            return;
        }
        if (Network.IsInitialized)
        {
            RefreshIsLoggedIn();
            return;
        }
        var session = Current.Value;
        session.IsConfirming = true;
        Network.Initialize().Then(call =>
        {
            session.IsConfirming = false;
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

    /// <summary>Tells the network what the player has done.</summary>
    public static void ReportEvent(string eventName, IReadOnlyDictionary<string, object> parameters) => Network.LogEvent(eventName, parameters);

    public static void ReportPurchaseEvent(float value, string currencyCode) => Network.LogPurchase(value, currencyCode);

    /// <summary>Opens the network's login; the action runs once the network has confirmed it, the other one when the player says no.</summary>
    public static void LoginToFb(Action? afterSignInAction, Action? declined = null)
    {
        Current.Value.IsLoggingIn = true;
        Current.Value.afterSignAction = afterSignInAction;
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
                Current.Value.afterSignAction = null;
                if (call.Error.Kind == ServiceErrorKind.Refused)
                {
                    declined?.Invoke();
                }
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
            var next = session.afterSignAction;
            session.afterSignAction = null;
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
            (session.Id, session.Name) = (call.Value.GetText("id") ?? "", PlayerName.Plain(call.Value.GetText("name")));
            if (PlayerData.Name == PlayerData.DefaultName)
            {
                PlayerData.SetName(session.Name);
            }
        });
    }

    /// <summary>Asks the network for the friends' names; those that it does not tell are left out.</summary>
    public static void FindFriends(IReadOnlyList<string> ids, Action<IReadOnlyList<SocialFriend>> found)
    {
        var friends = new SocialFriend?[ids.Count];
        var left = ids.Count;
        if (left == 0)
        {
            found([]);
        }
        for (var i = 0; i < ids.Count; i++)
        {
            var place = i;
            Network.Get(ids[place]).Then(call =>
            {
                if (call.IsSuccess && call.Value.GetText("name") is { } name)
                {
                    friends[place] = new SocialFriend(ids[place], PlayerName.Plain(name));
                }
                else
                {
                    Log.Info($"No name for {ids[place]}: {call.Error?.Message}");
                }
                if (--left == 0)
                {
                    found([.. friends.OfType<SocialFriend>()]);
                }
            });
        }
    }

    public static SocialGift GetGift(RewardType reward) => reward == RewardType.Fuel ? Fuel : PowerBoost;

    /// <summary>Whether something of the friends waits that the player has not seen.</summary>
    public static bool IsNewNotificationCenterNotif() =>
        Device.IsConnected()
        && !dailyNotifCenterNotifOnce
        && TutorialManager.Instance.IsDone
        && (Fuel.Count > 0
            || PowerBoost.Count > 0
            || (FBIsLoggedIn && (Donors.Count > 0 || Requesters.Count > 0))
            || !DailySends.IsCompleted);

    /// <summary>Whether there is something new about the free car.</summary>
    public static bool IsNewFreeCarNotif() => Device.IsConnected() && !dailyFreeCarNotifOnce && TutorialManager.Instance.IsDone;

    public static bool HasPendingKeyCodesRequests() => KeyCodes.HasPendingKeyCodesRequests;

    public static void CheckAskPopups() => KeyCodes.CheckAskPopups();

    public static void InitDaily() => DailySends.InitDaily();

    public static int GetDailyCashAmount() => DailySends.GetDailyCashAmount();

    /// <summary>Opens the network's dialog for a gift or an ask; without recipients the player picks them there.</summary>
    public static void CreateRequest(
        RequestType requestType, RewardType rewardType, IReadOnlyList<string>? recipients = null, Action<IReadOnlyList<string>>? sent = null) =>
        FriendRequests.CreateRequest(requestType, rewardType, recipients, sent);

    public static void ShareLevel(int level) => SocialPosts.ShareLevel(level);

    public static void ShareRace(Race race) => SocialPosts.ShareRace(race);

    /// <summary>Notes a gift that returns the favour of friends, or gives them what they have asked for.</summary>
    public static void MarkServed(SocialGift gift, IReadOnlyList<string> friendIds, bool isRequester)
    {
        foreach (var id in friendIds)
        {
            if (isRequester)
            {
                gift.MarkAnswered(id);
            }
            else
            {
                Givers.Remove(id);
            }
        }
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
        public string Id = "";
        public string Name = "";
        public Action? afterSignAction;
    }
}
