using Extensions.Printables;
using VortaRun.Services;
using ZLT.PlayFabPhotonPlugin;
using ZLT.ProjectPluginParameters;
using Log = VortaRun.Engine.Log;

namespace VortaRun.Rules;

/// <summary>The player's account at the game's own backend.</summary>
public sealed class PlayFabManager : MonoSingleton<PlayFabManager>
{
    private const string TitleIdKey = "backend_title_id";
    private const int AppVersion = 0;
    private const int LongestReplay = 9999;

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

    /// <summary>Leaves any other account for the one that the saved game knows; without one nobody is logged in.</summary>
    public void LoginSilently()
    {
        if (IsLoggedIn && PlayFabAuthentication.CustomId == GetAccountId)
        {
            Log.Info("User already logged in");
            return;
        }
        PlayFabAuthentication.LogOut();
        if (GetAccountId.Length > 0)
        {
            Log.Info($"Logging in silently as: {PlayFabHelper.Digest(GetAccountId)}");
            Login();
        }
    }

    /// <summary>Logs in, with a new account when there is none; a login that is under way serves everyone.</summary>
    public void Login()
    {
        if (IsLoggingIn)
        {
            return;
        }
        IsLoggingIn = true;
        var known = GetAccountId;
        if (known.Length > 0)
        {
            PlayFabAuthentication.LoginWithCustomData(new CustomIDLoginData(known), () => Enter(known), Fail);
        }
        else
        {
            // This device may know the account, even if the saved game does not.
            PlayFabAuthentication.LoginWithCustomID(() => Enter(PlayFabSession.StoredCustomId), Fail);
        }

        void Enter(string id)
        {
            IsLoggingIn = false;
            if (GetAccountId != known)
            {
                // Another saved game has come meanwhile, with an account of its own.
                LoginSilently();
                return;
            }
            if (id != known)
            {
                PlayerData.SetPlayfabCustomId(id);
            }
            LoginSuccess();
        }

        // Makes an account when there is none; any other failure may pass, and the account must outlast it.
        void Fail(ErrorType error, string message)
        {
            Log.Info($"Login failed: {ErrorToString(error, message)}");
            if (error == ErrorType.NoAccountSaved)
            {
                PlayFabAuthentication.CreateAccount(Enter, Fail);
            }
            else
            {
                IsLoggingIn = false;
            }
        }
    }

    /// <summary>Lets the player's account on the social network lead to the backend's account as well.</summary>
    public void LinkFacebook() => PlayFabAuthentication.LinkFacebook(facebookToken, [], null, (error, _, user) =>
    {
        if (error == ErrorType.AccountAlreadyLinked && user != null)
        {
            Login();
        }
    });

    public void UpdateFacebookData(string id, string name, Action? SuccessCallback, Action? FailureCallback) =>
        PlayFabMultiplayer_v1.UpdateFacebookData(
            id,
            name,
            () =>
            {
                Log.Info("Facebook data updated successfully");
                (SavedFBId, doesPlayerHaveFBDataSaved) = (id, true);
                SuccessCallback?.Invoke();
            },
            (error, message) =>
            {
                Log.Info($"Facebook data update failure: {ErrorToString(error, message)}");
                FailureCallback?.Invoke();
            });

    /// <summary>Adds to the player's points on a tier's leaderboards, sooner or later.</summary>
    public void UpdateLeaderboardScore(int tier, int value) => PlayFabMultiplayer_v1.UpdateScore(value, tier);

    /// <summary>Lets others race against the player's latest drive.</summary>
    public void UpdateReplay(int rating, string serializedReplay)
    {
        if (serializedReplay.Length > LongestReplay)
        {
            Log.Error($"Failed updating replay: Replay is too long ({serializedReplay.Length})");
            return;
        }
        Log.Info($"Updating replay: {rating} | {serializedReplay.Length} characters");
        PlayFabMultiplayer_v1.UpdatePower(rating, serializedReplay);
    }

    /// <summary>Tells the backend how good the car is for which opponents are wanted.</summary>
    public void UpdateRating(int rating, Action<bool> FinishedCallback) => PlayFabMultiplayer_v1.UpdatePower(
        rating,
        () => FinishedCallback(true),
        (error, message) =>
        {
            Log.Warning($"Rating update failed: {ErrorToString(error, message)}");
            FinishedCallback(false);
        });

    /// <summary>Reads another player's replay; none after a failure.</summary>
    public void GetReplay(string playfabId, Action<string?>? FinishedCallback) => PlayFabMultiplayer_v1.GetGame(
        playfabId,
        replay =>
        {
            Log.Info($"Received replay: {replay.Length} characters");
            FinishedCallback?.Invoke(replay);
        },
        (error, message) =>
        {
            Log.Warning($"Replay receive failed: {ErrorToString(error, message)}");
            FinishedCallback?.Invoke(null);
        });

    /// <summary>Draws opponents from two ranges of ratings, which reach below and above the player's own; none after a failure.</summary>
    public void GetPlayers(
        IntRange firstRange, int firstCount, IntRange secondRange, int secondCount, Action<List<PlayerGameData>?>? FinishedCallback) =>
        PlayFabMultiplayer_v1.GetPlayers(
            firstRange.min,
            firstRange.max,
            firstCount,
            secondRange.min,
            secondRange.max,
            secondCount,
            players =>
            {
                var ids = players.ToPrintableString(player => player.playerData?.playfabId, PrintDir.Vertical);
                Log.Info($"Received players[{PlayFabHelper.Digest(PlayFabAuthentication.PlayFabId)}]: {ids}");
                FinishedCallback?.Invoke(players);
            },
            (error, message) =>
            {
                Log.Warning($"Player receive failed: {ErrorToString(error, message)}");
                FinishedCallback?.Invoke(null);
            });

    /// <summary>Reads a tier's leaderboard, either that of all time or the one that starts anew each week.</summary>
    public void GetLeaderboard(int tier, bool resettable, Action<bool, List<VersusLeaderboardPlayer>> FinishedCallback) =>
        PlayFabMultiplayer_v1.GetLeaderboad(tier, resettable, rows => HandOn(rows, FinishedCallback), Refuse(FinishedCallback));

    /// <summary>Reads a tier's leaderboard of the week that ended last.</summary>
    public void GetPreviousLeaderboard(int tier, Action<bool, List<VersusLeaderboardPlayer>> FinishedCallback) =>
        PlayFabMultiplayer_v1.GetPreviousLeaderboad(tier, rows => HandOn(rows, FinishedCallback), Refuse(FinishedCallback));

    protected override void Init()
    {
        (PlayFabPluginSettings.LogEnable, PlayFabPluginSettings.ServerLogEnable) = (true, true);
        SetParent(PersistentAnchor.Get());
        PlayFabAuthentication.Init(ParameterManager.Instance.Find(TitleIdKey) ?? "", Hosted.Backend.SigningSecret, AppVersion);
    }

    private static string ErrorToString(ErrorType error, string message) => $"{error} => {message}";

    private void LoginSuccess()
    {
        Log.Info($"Login succeeded: {PlayFabHelper.Digest(PlayFabAuthentication.PlayFabId)}");
        (doesPlayerHaveFBDataSaved, SavedFBId) = (null, "");
        PlayFabMultiplayer_v1.Restore();
        PlayFabMultiplayer_v1.GetFacebookData(
            info =>
            {
                (doesPlayerHaveFBDataSaved, SavedFBId) = (info != null, info?.FacebookId ?? "");
                Log.Info($"Get facebook data success: {(info == null ? "null" : "id=" + PlayFabHelper.Digest(SavedFBId))}");
            },
            (error, message) => Log.Info($"Get facebook data fail: {ErrorToString(error, message)}"));
    }

    private static void HandOn(List<PlayerLeaderboardData> rows, Action<bool, List<VersusLeaderboardPlayer>> FinishedCallback)
    {
        var players = rows.ConvertAll(ToPlayer);
        var lines = players.ToPrintableString(
            player => $"({player.pos}) {(player.isLocal ? PlayFabHelper.Digest(player.id) : player.id)} => {player.points}", PrintDir.Vertical);
        Log.Info($"Received leaderboard players: {lines}");
        FinishedCallback(true, players);
    }

    private static Error Refuse(Action<bool, List<VersusLeaderboardPlayer>> FinishedCallback) => (error, message) =>
    {
        Log.Info($"Failed receiving leaderboard players: {ErrorToString(error, message)}");
        FinishedCallback(false, []);
    };

    private static VersusLeaderboardPlayer ToPlayer(PlayerLeaderboardData row) => new()
    {
        id = row.playerData?.playfabId ?? "",
        facebookId = row.playerData?.facebookInfo?.FacebookId ?? "",
        name = IsLocal(row) ? PlayerData.Name : row.playerData?.facebookInfo?.FullName ?? PlayerData.DefaultName,
        pos = row.position,
        points = row.score,
        isLocal = IsLocal(row),
    };

    private static bool IsLocal(PlayerLeaderboardData row) => row.playerData?.playfabId == PlayFabAuthentication.PlayFabId;
}
