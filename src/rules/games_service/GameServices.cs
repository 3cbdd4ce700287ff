using System.Globalization;
using VortaRun.Engine;
using VortaRun.Services;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>The game's front to the games service: who plays there, and what is reported of the player.</summary>
public static class GameServices
{
    private const string AutoLogPrefsKey = "CanAutoLogGPS";

    /// <summary>A service that takes longer would show its question when the player is elsewhere, perhaps in a race.</summary>
    private const double LongestWaitBeforeQuestion = 3;

    private static readonly PerRun<SignInState> SignIn = new(() => new SignInState());

    /// <summary>Raised after every successful sign-in.</summary>
    public static GameEvent PlayerAuthdEvent { get; } = new();

    /// <summary>Raised when a sign-in has failed for good.</summary>
    public static GameEvent PlayerAuthFailedEvent { get; } = new();

    /// <summary>Whether the first sign-in has come to an end, well or not; the loader waits for it.</summary>
    public static bool arePrefsReady => SignIn.Value.arePrefsReady;

    public static bool IsAuthenticating => SignIn.Value.isAuthenticating;

    public static bool IsPlayerAuthenticated => Hosted.Games.IsSignedIn;

    /// <summary>Whether saved games are mirrored to the player's account.</summary>
    public static bool useGoogleDrive => true;

    /// <summary>Whether a saved game of the account has been taken over since the program started.</summary>
    public static bool wasStateLoaded => CloudSaves.WasLoaded;

    /// <summary>While the game starts, nothing is reported.</summary>
    internal static bool IsInLoader => Global.PauseEventSuppressed;

    /// <summary>Whether the game may sign in by itself; a player who said no is left in peace.</summary>
    public static bool CanAutoAuth
    {
        get => GameEngine.Preferences.GetInt(AutoLogPrefsKey, 1) == 1;
        set
        {
            GameEngine.Preferences.SetInt(AutoLogPrefsKey, value.ToBit());
        }
    }

    /// <summary>Signs in silently, now and until it has worked; if that fails, the service may ask the player.</summary>
    public static void Init()
    {
        SignInState state = SignIn.Value;
        if (state.initialized)
        {
            return;
        }

        state.initialized = true;
        Connectivity.WillAskAgain.Add(CatchUp);
        state.arePrefsReady = !CanAutoAuth || !useGoogleDrive;
        if (CanAutoAuth)
        {
            AuthenticatePlayer(silent: true);
        }
    }

    /// <summary>Starts a sign-in, whose outcome an event tells; false when the player is signed in or about to be.</summary>
    public static bool AuthenticatePlayer(bool silent)
    {
        if (IsPlayerAuthenticated || IsAuthenticating)
        {
            var reason = IsPlayerAuthenticated ? "Already authenticated" : "Is authenticating";
            Log.Warning($"Authenticating player cancelled: {reason}");
            return false;
        }

        Log.Info($"Authenticating player (silent={silent})");
        SignIn.Value.isAuthenticating = true;
        var begin = GameEngine.Clock.RealTime;
        Hosted.Games.SignIn(silent).Then(call =>
        {
            PlayerAuthFinished(call, mayAsk: silent && CanAskPlayer(GameEngine.Clock.RealTime - begin));
            if (!silent)
            {
                GameAnalytics.ReportGPGSLogin(call.IsSuccess);
            }
        });
        return true;
    }

    /// <summary>Asks a player who isn't signed in to do so, and tells whether the player is now.</summary>
    public static void SignInFirst(Action<bool> next)
    {
        if (IsPlayerAuthenticated)
        {
            next(true);
            return;
        }

        SignIn.Value.afterSignInAction = next;
        AuthenticatePlayer(silent: false);
    }

    /// <summary>The signed-in player; none before.</summary>
    public static GameServicesUserProfile? GetLocalPlayerProfile() => Hosted.Games.Player;

    public static void LogOut()
    {
        CanAutoAuth = false;
        Hosted.Games.SignOut();
        MultiplayerController.RivalsChangedEvent.Fire();
    }

    /// <summary>The name under which an achievement's number is registered.</summary>
    public static string GetAchieveBundleId(string achieveId) =>
        ((AchievID)int.Parse(achieveId, CultureInfo.InvariantCulture)).ToString();

    /// <summary>Unlocks an achievement at the service; one that doesn't arrive is reported again after a sign-in.</summary>
    public static void ReportAchiev(string achievBundleId)
    {
        if (!CloudHistory.IsPlayersOwn || !IsPlayerAuthenticated || IsInLoader)
        {
            return;
        }

        Log.Info($"Trying to report achiev: {achievBundleId}");
        Hosted.Games.UnlockAchievement(achievBundleId).Then(call =>
        {
            if (call.IsSuccess)
            {
                Log.Info($"Achiev reported: {achievBundleId}");
                AchievementManager.Instance.MarkReported(achievBundleId);
            }
            else
            {
                Log.Info($"Achiev report failed: {achievBundleId}");
            }
        });
    }

    public static void ShowLeaderboards() => OpenSignedIn(Hosted.Games.ShowLeaderboards);

    public static void ShowAchievements() => OpenSignedIn(Hosted.Games.ShowAchievements);

    public static void SaveSnapshot(GameCopy copy, UploadReason reason, Action<UploadOutcome>? finished = null) =>
        CloudSaves.Save(copy, reason, finished);

    public static void ReplaceSnapshot(GameCopy rejected, Action<UploadOutcome> finished) => CloudSaves.Replace(rejected, finished);

    public static void LoadSnapshot(Action<bool> finished) => CloudSaves.Load(finished);

    public static void LoadChosenSnapshot(Action<bool> finished) => CloudSaves.LoadChosen(finished);

    public static void ShowSelectGoogleSaveGameUI(Action<bool> finished) => CloudSaves.LetPlayerPick(finished);

    /// <summary>The best times of a tier over a distance; a tier beyond the last has those of the first.</summary>
    public static LeaderboardID GetLeaderboardBasedOnTierAndDistance(int tier, RaceDistance distance)
    {
        var first = distance == RaceDistance.Quarter ? LeaderboardID.Tier_1_BestTimeQuarterMile : LeaderboardID.Tier_1_BestTimeHalfMile;
        return tier is >= 1 and <= RaceTier.Count ? first + (2 * (tier - 1)) : first;
    }

    /// <summary>The tier whose half-mile times a leaderboard holds; none for all others.</summary>
    public static int? GetTierOfHalfMile(LeaderboardID board)
    {
        var tier = 1 + ((board - LeaderboardID.Tier_1_BestTimeHalfMile) / 2);
        return tier is >= 1 and <= RaceTier.Count && board == GetLeaderboardBasedOnTierAndDistance(tier, RaceDistance.Half) ? tier : null;
    }

    public static void TryReportCollectedCars(int carsCount) => ScoreQueue.ReportScore(LeaderboardID.CollectedCars, carsCount);

    public static void TryReportPerfetShiftsAndPerfectStarts(int idealShifts, int idealStarts)
    {
        ScoreQueue.ReportScore(LeaderboardID.AllPerfectShifts, idealShifts);
        ScoreQueue.ReportScore(LeaderboardID.AllPerfectStarts, idealStarts);
    }

    public static void TryReportTotalCash(long totalCash) => ScoreQueue.ReportScore(LeaderboardID.TotalCashEarned, totalCash);

    /// <summary>Reports a race's time in its tier, whether it is a record of the player, and all miles raced so far.</summary>
    public static void TryReportTimeAndDistance(
        int time, int tier, RaceDistance distance, float totalDistance, bool overallBest)
    {
        ScoreQueue.ReportScore(GetLeaderboardBasedOnTierAndDistance(tier, distance), time);
        ScoreQueue.ReportScore(LeaderboardID.TotalDistance, (long)MathF.Round(totalDistance * 100));
        if (overallBest)
        {
            ScoreQueue.ReportScore(
                distance == RaceDistance.Half ? LeaderboardID.PersonalBestTimeHalfMile : LeaderboardID.PersonalBestTimeQuarterMile, time);
        }
    }

    /// <summary>Whether the service's question would disturb nobody, by the seconds that its last answer took.</summary>
    private static bool CanAskPlayer(double answerTime) =>
        SignIn.Value.afterSignInAction != null
        || (answerTime <= LongestWaitBeforeQuestion && (IsInLoader || (IMenu.Current.IsAtRest && TutorialManager.Instance.IsDone)));

    private static void CatchUp()
    {
        if (IsPlayerAuthenticated)
        {
            ReportWhatWaits();
            CloudSaves.LookAgain();
        }
        else if (CanAutoAuth && !IsAuthenticating)
        {
            AuthenticatePlayer(silent: true);
        }
    }

    private static void ReportWhatWaits()
    {
        TryReportSavedAchieves();
        ScoreQueue.TryReportSavedScores();
    }

    private static void PlayerAuthFinished(ServiceCall<GameServicesUserProfile> call, bool mayAsk)
    {
        SignIn.Value.isAuthenticating = false;
        if (call.IsSuccess || call.Error!.Kind == ServiceErrorKind.Refused)
        {
            CanAutoAuth = call.IsSuccess;
        }
        if (call.IsSuccess)
        {
            PlayerAuthSuccess();
        }
        else
        {
            PlayerAuthFailure(call.Error!.Message, mayAsk);
        }
    }

    private static void PlayerAuthSuccess()
    {
        Log.Info("Player auth OK");
        SignInState state = SignIn.Value;
        state.arePrefsReady = true;
        // The first sign-in comes before everything that there is to report.
        if (AchievementManager.HasInstance)
        {
            ReportWhatWaits();
        }
        var afterSignIn = state.afterSignInAction;
        state.afterSignInAction = null;
        afterSignIn?.Invoke(true);
        PlayerAuthdEvent.Fire();
    }

    private static void PlayerAuthFailure(string reason, bool mayAsk)
    {
        Log.Info($"Player auth failed: {reason}");
        if (mayAsk)
        {
            AuthenticatePlayer(silent: false);
            return;
        }

        SignInState state = SignIn.Value;
        var afterSignIn = state.afterSignInAction;
        state.afterSignInAction = null;
        state.arePrefsReady = true;
        afterSignIn?.Invoke(false);
        PlayerAuthFailedEvent.Fire();
    }

    /// <summary>Reports every unlocked achievement that the service has not confirmed.</summary>
    private static void TryReportSavedAchieves()
    {
        foreach (var achievement in AchievementManager.Instance.achievements.Values)
        {
            if (achievement is { unlocked: true, reportedToServices: false })
            {
                achievement.TryReportToGameServices();
            }
        }
    }

    /// <summary>Opens a screen, after a sign-in if need be; without one it stays closed.</summary>
    private static void OpenSignedIn(Action open) => SignInFirst(isSignedIn =>
    {
        if (isSignedIn)
        {
            open();
            CreationHelper.SpawnScriptInstance<GameServicesAuthChecker>(PersistentAnchor.Get());
        }
    });

    private sealed class SignInState
    {
        public bool initialized;
        public bool isAuthenticating;
        public bool arePrefsReady;

        /// <summary>What the player wanted when the sign-in came between.</summary>
        public Action<bool>? afterSignInAction;
    }
}
