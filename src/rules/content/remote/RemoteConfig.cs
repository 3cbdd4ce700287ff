using System.Collections;
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Services;

namespace VortaRun.Game.Content;

/// <summary>Switches and numbers that the operators change without a new version of the game; fetched once in each run.</summary>
public sealed partial class RemoteConfig : MonoSingleton<RemoteConfig>
{
    private const string LastFetchAppVersionKey = "remote_app_ver";
    private const string LastSavedContentNameKey = "downoaded_conent_name";

    private static readonly TimeSpan NewVersionExpiration = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan DevelopmentExpiration = TimeSpan.FromMinutes(1);

    private bool isFetching;
    private bool isFetched;

    /// <summary>Whether nothing is under way; the values are then those in force for this run.</summary>
    public bool IsReady => !isFetching;

    /// <summary>The content package that was loaded last; empty after an update of the game.</summary>
    public string LastSavedContentName
    {
        get => GameEngine.Preferences.GetText(LastSavedContentNameKey);
        set => SavePreference(LastSavedContentNameKey, value);
    }

    private static IRemoteConfiguration Service => Hosted.RemoteConfiguration;

    private static string LastFetchAppVersion
    {
        get => GameEngine.Preferences.GetText(LastFetchAppVersionKey);
        set => SavePreference(LastFetchAppVersionKey, value);
    }

    /// <summary>Asks for new values once in each run; a negative time limit leaves the service as long as any.</summary>
    public void StartFetch(float timeout)
    {
        if (!isFetched && !isFetching)
        {
            StartCoroutine(Fetch(timeout < 0 ? LimitedWait.ServiceSeconds : timeout));
        }
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        Service.SetDefaults(GetDefaults());
        ParseFetchedValues();
    }

    private static void SavePreference(string key, string value)
    {
        GameEngine.Preferences.SetText(key, value);
        GameEngine.Preferences.Flush();
    }

    private IEnumerator Fetch(float timeLimit)
    {
        isFetching = true;
        var version = VersionChecker.ApplicationVersion;
        Log.Info(
            $"Starting fetch\nApp ver:{version} Last fetch app version: {LastFetchAppVersion}"
            + $" Last saved content name: {LastSavedContentName} App ver code: {VersionChecker.GetBundleVersionCode()}");

        var begin = GameEngine.Clock.RealTime;
        ServiceCall<bool> fetch = Service.Fetch(ChooseExpiration(version));
        yield return LimitedWait.Until(() => fetch.IsDone, timeLimit);
        Log.Info(
            $"Fetch result: Completed={fetch.IsDone} Canceled=False Faulted={fetch.Error != null}"
            + $" TimeTaken={GameEngine.Clock.RealTime - begin:0.##}/{timeLimit}");

        ServiceCall<bool> activation = Service.FetchAndActivate();
        yield return LimitedWait.Until(() => activation.IsDone);
        isFetching = false;
        isFetched = true;
        Log.Info($"Activate result: {activation.IsDone}");
        LastFetchAppVersion = version;
        Log.Info($"Updated last fetch app version: {version}");
        ParseFetchedValues();
        Log.Info("Values: " + Service.Keys.ToPrintableString(key => $"{key}=>{Service.GetText(key)}", PrintDir.Vertical));
    }

    private TimeSpan? ChooseExpiration(string version)
    {
        if (LastFetchAppVersion != version)
        {
            Log.Info("App version changed, lowering cache expiration time, resetting saved content name");
            LastSavedContentName = "";

            // The old name would come back as the default of "content_name".
            Service.SetDefaults(GetDefaults());
            return NewVersionExpiration;
        }

        if (GameEngine.Options.IsDevelopment)
        {
            Log.Info("Debug enabled, lowering cache expiration time");
            return DevelopmentExpiration;
        }

        return null;
    }
}
