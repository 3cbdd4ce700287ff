/*
 * Settles the start-up settings from three layers: the operators' document, then the build's
 * parameters, then the constants here. Init fills the properties from the document text kept in
 * the preferences, so call it before anything reads them. Fetch then runs a coroutine that
 * downloads a newer document, and a success replaces both the properties and the kept text. When
 * all attempts fail, the values from Init stay in force.
 */
using System.Collections;
using Data.Utils;
using VortaRun.Engine;
using ZLT.ProjectPluginParameters;

namespace VortaRun.Rules;

/// <summary>Fetches the game-config document at every start; until it arrives, the last one holds.</summary>
public sealed class GameConfigFetcher : Component
{
    private const string PrefsKey = "GameConfig";
    private const string ParamsUrlKey = "config_url";
    private const string XmasParamsKey = "xmas_enabled";
    private const string RemoteTimeoutKey = "remote_timeout";
    private const string LiveopsEnabledKey = "liveops_enabled";
    private const string LiveopsMessageKey = "liveops_message";
    private const bool XmasEnabledFallback = false;
    private const bool LiveopsEnabledFallback = true;
    private const string LiveopsMessageFallback = "Currently unavailable";
    private const float RemoteTimeoutFallback = 2;
    private const float LongestRemoteTimeout = 10;
    private const int AttemptMaxCount = 2;
    private const float AttemptTimeout = 3;

    private bool isWorking;

    /// <summary>The seasonal look.</summary>
    public bool xmasEnabled { get; private set; }

    /// <summary>Seconds that the remote configuration may take at the next start.</summary>
    public float remoteTimeout { get; private set; }

    public bool liveopsEnabled { get; private set; }

    /// <summary>What the player reads while there are no live events.</summary>
    public string liveopsMessage { get; private set; } = "";

    public SNUAConfig? snuaConfig { get; private set; }

    /// <summary>
    /// True before Fetch as well, so waiting on it only means something once Fetch has been called.
    /// </summary>
    public bool IsReady => !isWorking;

    private static ParameterManager Parameters => ParameterManager.Instance;

    public void Init() => SetConfigValues(GetSavedConfig());

    public void Fetch() => StartCoroutine(Download());

    private static GameConfig? GetSavedConfig()
    {
        var saved = GameEngine.Preferences.GetText(PrefsKey);
        if (saved.Length == 0)
        {
            return null;
        }

        try
        {
            // Problems of single members are dropped here because the download that stored this
            // text has already logged them.
            return PublishedDocument.Read<GameConfig>(saved, static (_, _) => { });
        }
        catch (Exception error)
        {
            Log.Error($"Error parsing saved config: {error.Message}");
            // Removing the unreadable text keeps the next start from failing on it again; the null
            // makes SetConfigValues use parameters and constants.
            GameEngine.Preferences.Delete(PrefsKey);
            return null;
        }
    }

    private static void DownloadFailed(int attempt, string reason) =>
        Log.Warning($"Download error({attempt}): {reason}");

    private static bool GetFlag(string key, bool missing) => Parameters.Has(key) ? Parameters.GetBool(key) : missing;

    private static float GetRemoteTimeout(double? documented)
    {
        // The document comes first, then the parameter, then 2 seconds. The clamp holds for
        // whichever was chosen: 25 becomes 10 and -1 becomes 0.
        var seconds = documented
            ?? (Parameters.Has(RemoteTimeoutKey) ? DataLoaderUtils.ToFloat(Parameters.Get(RemoteTimeoutKey)) : RemoteTimeoutFallback);
        return (float)Math.Clamp(seconds, 0, LongestRemoteTimeout);
    }

    private IEnumerator Download()
    {
        Log.Info("Downloading");
        isWorking = true;
        var address = Parameters.Find(ParamsUrlKey);
        // Without an address an attempt ends at once with "No url", so a second one could only log
        // the same again.
        var attempts = string.IsNullOrEmpty(address) ? 1 : AttemptMaxCount;
        for (var attempt = 0; attempt < attempts; attempt++)
        {
            var download = new DocumentDownload<GameConfig>(address, AttemptTimeout);
            yield return download.Run();
            if (download.Document is { } config)
            {
                DownloadSucceeded(download.Text, config);
                break;
            }

            DownloadFailed(attempt, download.Error);
        }

        isWorking = false;
    }

    private void DownloadSucceeded(string text, GameConfig config)
    {
        SetConfigValues(config);
        // Stores the text as it arrived, and only after it could be read, so a failed download
        // never replaces the last good document.
        GameEngine.Preferences.SetText(PrefsKey, text);
    }

    private void SetConfigValues(GameConfig? config)
    {
        // Each member falls back on its own: a document without xmas_enabled takes the parameter,
        // not the value of the document before it.
        xmasEnabled = config?.XmasEnabled ?? GetFlag(XmasParamsKey, XmasEnabledFallback);
        remoteTimeout = GetRemoteTimeout(config?.RemoteTimeout);
        liveopsEnabled = config?.LiveopsEnabled ?? GetFlag(LiveopsEnabledKey, LiveopsEnabledFallback);
        // An empty message in the document counts as missing.
        liveopsMessage = config?.LiveopsMessage is { Length: > 0 } message
            ? message
            : Parameters.Find(LiveopsMessageKey) ?? LiveopsMessageFallback;
        snuaConfig = config?.Snua;
    }
}
