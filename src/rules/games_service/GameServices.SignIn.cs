using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Services;

namespace VortaRun.Game.GamesService;

// Who plays: signing in at the start, and whenever a screen of the service needs it.
public static partial class GameServices
{
    private const string AutoLogPrefsKey = "CanAutoLogGPS";

    private static readonly PerRun<SignInState> SignIn = new(() => new SignInState());

    /// <summary>Raised after every successful sign-in.</summary>
    public static GameEvent PlayerAuthdEvent { get; } = new();

    /// <summary>Raised when a sign-in has failed for good.</summary>
    public static GameEvent PlayerAuthFailedEvent { get; } = new();

    /// <summary>Whether the first sign-in has come to an end, well or not; the loader waits for it.</summary>
    public static bool arePrefsReady => SignIn.Value.IsDecided;

    public static bool IsAuthenticating => SignIn.Value.IsUnderWay;

    public static bool IsPlayerAuthenticated => Hosted.Games.IsSignedIn;

    /// <summary>Whether the game may sign in by itself; a player who said no is left in peace.</summary>
    public static bool CanAutoAuth
    {
        get => GameEngine.Preferences.GetInt(AutoLogPrefsKey, 1) == 1;
        set
        {
            GameEngine.Preferences.SetInt(AutoLogPrefsKey, value.ToBit());
            GameEngine.Preferences.Flush();
        }
    }

    /// <summary>Signs in silently, once in each run; if that fails, the service may ask the player once.</summary>
    public static void Init()
    {
        SignInState state = SignIn.Value;
        if (state.IsInitialized)
        {
            return;
        }

        state.IsInitialized = true;
        state.RetriesOnFail = CanAutoAuth;
        state.IsDecided = !CanAutoAuth || !useGoogleDrive;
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
        SignIn.Value.IsUnderWay = true;
        Hosted.Games.SignIn(silent).Then(call =>
        {
            PlayerAuthFinished(call);
            if (!silent)
            {
                GameAnalytics.ReportGPGSLogin(call.IsSuccess);
            }
        });
        return true;
    }

    public static void LogOut()
    {
        CanAutoAuth = false;
        Hosted.Games.SignOut();
    }

    private static void PlayerAuthFinished(ServiceCall<GamesProfile> call)
    {
        SignInState state = SignIn.Value;
        state.IsUnderWay = false;
        CanAutoAuth = call.IsSuccess;
        if (call.IsSuccess)
        {
            Log.Info("Player auth OK");
            state.IsDecided = true;
            // The first sign-in comes before everything that there is to report.
            if (AchievementManager.HasInstance)
            {
                TryReportSavedAchieves();
                TryReportSavedScores();
            }
            var afterSignIn = state.AfterSignIn;
            state.AfterSignIn = null;
            afterSignIn?.Invoke();
            PlayerAuthdEvent.Fire();
            return;
        }

        Log.Info($"Player auth failed: {call.Error!.Message}");
        if (state.RetriesOnFail)
        {
            state.RetriesOnFail = false;
            AuthenticatePlayer(silent: false);
            return;
        }

        state.AfterSignIn = null;
        state.IsDecided = true;
        PlayerAuthFailedEvent.Fire();
    }

    private sealed class SignInState
    {
        public bool IsInitialized;
        public bool IsUnderWay;
        public bool IsDecided;
        public bool RetriesOnFail;

        /// <summary>What the player wanted when the sign-in came between.</summary>
        public Action? AfterSignIn;
    }
}
