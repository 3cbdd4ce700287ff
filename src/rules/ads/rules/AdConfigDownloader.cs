using System.Collections;
using VortaRun.Engine;
using VortaRun.Rules;

namespace ZLT.Ads.Internal;

/// <summary>Brings the newest rules for advertisements that hold for this player; a document that fails changes nothing.</summary>
public sealed class AdConfigDownloader(AdConfigHandler handler)
{
    private const string ConfigKey = "AdConfig";
    private const string LocalConfigResourcePath = "AdConfig";
    private const int LongestRemoteTimeout = 10;

    /// <summary>Where the rules in force come from.</summary>
    public enum ConfigSource
    {
        Unspecified = 0,

        /// <summary>The game was built with them.</summary>
        Local = 1,

        /// <summary>An earlier start has kept them.</summary>
        Saved = 2,

        Remote = 3,
    }

    public ConfigSource currentConfigSource { get; private set; }

    /// <summary>Whether this session waits for no other document.</summary>
    public bool IsFinished { get; private set; }

    /// <summary>Goes on with the rules of the last start, or else with those that the game was built with.</summary>
    public void LoadConfig()
    {
        if (!TryUse(GameEngine.Preferences.GetText(ConfigKey), ConfigSource.Saved))
        {
            TryUse(GameEngine.Resources.Load<string>(LocalConfigResourcePath) ?? "", ConfigSource.Local);
        }
    }

    /// <summary>Fetches the document; one that comes too late holds from the next start.</summary>
    public IEnumerator DownloadNewConfig(string url)
    {
        url = url.Length > 0 ? url : handler.config.remoteConfigUrl ?? "";
        if (url.Length == 0)
        {
            IsFinished = true;
            yield break;
        }

        using WebRequest request = GameEngine.Web.Get(url);
        yield return LimitedWait.Until(() => request.IsDone, Math.Clamp(handler.config.remoteTimeout, 0, LongestRemoteTimeout));
        var isLate = !request.IsDone;
        IsFinished = isLate;
        yield return Wait.Until(() => request.IsDone);
        if (request.Error != null)
        {
            Log.Warning($"Error downloading config: {request.Error}");
        }
        else if (isLate ? IsUsable(request.Text) : TryUse(request.Text, ConfigSource.Remote))
        {
            GameEngine.Preferences.SetText(ConfigKey, request.Text);
        }

        IsFinished = true;
    }

    private static AdConfig? Read(string text, ConfigSource source)
    {
        try
        {
            return text.Length == 0 ? null : AdConfig.FromJson(text);
        }
        catch (Exception error)
        {
            Log.Error($"The {source} config is invalid: {error.Message}");
            return null;
        }
    }

    private bool IsUsable(string text) => Read(text, ConfigSource.Remote) is { } config && handler.HasRules(config);

    private bool TryUse(string text, ConfigSource source)
    {
        var isUsed = Read(text, source) is { } config && handler.TrySetConfig(config);
        if (isUsed)
        {
            currentConfigSource = source;
        }

        return isUsed;
    }
}
